import {expect, type Page, test} from '@playwright/test';
import {fillStore, openApp, readStore} from './app';
import {drop} from './drop';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});

/** 3 × 1000 m at 4:10 with rests of a minute. */
const workout = (day: number, name: string) => {
  const startTimeMilliSecond = new Date(2026, 6, day, 18, 30).getTime();
  const lap = {group: 0, oldGroup: 0, distance: 1000, planRunSecond: 250, rest: 60, realRestSecond: 60};
  return {
    kbn: 'free',
    ver: 4,
    date: `2026-07-${day}`,
    startTimeMilliSecond,
    name,
    totalSecond: 750,
    totalTime: '12:30',
    totalDistance: '3.0',
    distance: 3000,
    averagePace: '4:10',
    planList: [{count: 3, distance: 1000, pace: '4:10', planTime: '4:10', rest: 60}],
    resultList: [
      {...lap, no: '1/3', realDistance: 1000, realRunSecond: 250},
      {...lap, no: '2/3', realDistance: 1000, realRunSecond: 250},
      {...lap, no: '3/3', realDistance: 1000, realRunSecond: 250, rest: 0, realRestSecond: 0},
    ],
  };
};

async function openList(page: Page, runs: ReturnType<typeof workout>[]) {
  await openApp(page);
  await fillStore(page, Object.fromEntries(runs.map(run => [run.startTimeMilliSecond, run])));
  await page.reload();
  await page.getByRole('tab', {name: '数据'}).click();
}

test('a corrected lap changes the run in the list; a correction that cannot be stored stays', async ({
  page,
}) => {
  await openList(page, [workout(20, '间歇跑')]);
  await page.getByRole('button', {name: '间歇跑 3.0公里'}).click();

  await button(page, '编辑').click();
  await page.getByLabel('标题').fill('操场间歇');
  await page.getByLabel('距离').first().fill('1200');
  const makeRoom = await page.evaluateHandle(() => {
    const {put} = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('', 'QuotaExceededError');
    };
    return () => {
      IDBObjectStore.prototype.put = put;
    };
  });
  await button(page, '保存').click();
  await expect(page.getByRole('dialog')).toContainText('累计数据量太大');
  await makeRoom.evaluate(free => free());
  await button(page, '确定').click();
  await expect(page.getByLabel('距离').first()).toHaveValue('1200');

  // The back key asks like the arrow.
  await page.keyboard.press('Escape');
  await button(page, 'Yes，保存').click();
  const row = page.getByRole('button', {name: '操场间歇 3.2公里'});
  await expect(row).toContainText('3:54');

  await row.click();
  await expect(button(page, '实际')).toContainText('3200');
});

test('what is being changed is dropped only when the runner says so; a comment goes only after a question', async ({
  page,
}) => {
  await openList(page, [workout(20, '间歇跑'), workout(18, '长跑')]);
  await page.getByRole('button', {name: /^间歇跑/}).click();
  await button(page, '编辑').click();
  await page.getByLabel('评论', {exact: true}).fill('顺风');
  await button(page, '保存').click();
  await expect(page.getByLabel('评论', {exact: true})).toHaveCount(0);

  await button(page, '清除评论').click();
  await button(page, '取消').click();
  await expect(page.getByText('顺风')).toBeVisible();

  await button(page, '编辑').click();
  await page.getByLabel('评论', {exact: true}).fill('逆风');
  await button(page, '后一个').click();
  await expect(page.getByRole('dialog')).toContainText('正在编辑，要保存修改么？');
  await button(page, 'No').click();
  await expect(page.getByRole('heading', {name: '长跑'})).toBeVisible();
  await button(page, '前一个').click();
  await expect(page.getByText('顺风')).toBeVisible();

  await button(page, '编辑').click();
  await button(page, 'delete').click();
  await button(page, '确定').click();
  await expect(page.getByRole('button', {name: /^间歇跑/})).toHaveCount(0);
  await expect(page.getByRole('button', {name: /^长跑/})).toBeVisible();
});

test('previous and next lead through the runs that the list shows', async ({page}) => {
  const runs = [workout(20, '间歇三'), workout(18, '长跑'), workout(16, '间歇二'), workout(14, '间歇一')];
  await openList(page, runs);
  await page.getByLabel('关键字').fill('间歇');
  // The list follows the keyword when its field is left, and then its rows move.
  await page.getByLabel('关键字').blur();
  await expect(page.getByRole('button', {name: /^长跑/})).toHaveCount(0);
  await page.getByRole('button', {name: /^间歇二/}).click();

  const name = page.getByRole('heading', {name: '间歇'});
  await expect(name).toHaveText('间歇二');
  await button(page, '前一个').click();
  await expect(name).toHaveText('间歇三');
  await expect(button(page, '前一个')).toHaveCount(0);
  await button(page, '后一个').click();
  await expect(name).toHaveText('间歇二');
  await button(page, '后一个').click();
  await expect(name).toHaveText('间歇一');
  await expect(button(page, '后一个')).toHaveCount(0);

  await button(page, 'delete').click();
  await button(page, '确定').click();
  await expect(page.getByRole('button', {name: /^间歇/})).toHaveCount(2);
});

test('what is switched on in a chart is on in the next run, too', async ({page}) => {
  await openList(page, [workout(20, '间歇二'), workout(18, '间歇一')]);
  await page.getByRole('button', {name: /^间歇二/}).click();
  const labels = page.getByRole('checkbox', {name: '实际配速'});
  await labels.click();
  await button(page, '后一个').click();
  await expect(page.getByRole('heading', {name: '间歇一'})).toBeVisible();
  await expect(labels).toBeChecked();
});

test('the advice to move up stays away once the runner has deleted it', async ({page}) => {
  const run = workout(20, '间歇跑');
  const resultList = run.resultList.map(lap => ({...lap, pace: '全马', realRunSecond: 240}));
  const inGroup = {...run, kbn: 'ziz', paceMode: 'MARATHON', colorNameE: '300', resultList};
  await openList(page, [inGroup]);
  await page.getByRole('button', {name: /^间歇跑/}).click();
  await expect(page.getByText(/^建议升组 2\d\d$/)).toBeVisible();

  await button(page, '编辑').click();
  await page.getByLabel('评论', {exact: true}).fill('顺风');
  await button(page, '保存').click();
  await expect(page.getByText('顺风', {exact: true})).toBeVisible();
  await button(page, '编辑').click();
  await page.getByLabel('标题').fill('操场');
  await button(page, '保存').click();
  await expect(button(page, '编辑')).toBeVisible();
  expect(await readStore(page, /^\d+$/)).toMatchObject([{name: '操场', comment: '顺风'}]);
});

test('a run that cannot be read says so and offers to rebuild the list', async ({page}) => {
  const damaged = workout(20, '间歇三');
  await openList(page, [damaged, workout(18, '间歇二')]);
  const row = page.getByRole('button', {name: /^间歇三/});
  await expect(row).toBeVisible();
  await fillStore(page, {[damaged.startTimeMilliSecond]: 'x'});

  await row.click();
  const message = page.getByRole('dialog');
  await expect(message).toContainText('读取失败，请手工重构数据');
  await button(page, '重构数据').click();
  await expect(message).toContainText('1个跑步数据不能读取');
  await button(page, '确定').click();
  await expect(page.getByRole('button', {name: /^间歇/})).toHaveCount(2);
});

const METRES_PER_DEGREE = 111_319.5;
/** Seconds to a mark: the first 21 km at 4 metres per second, the rest at 3.5. */
const secondsTo = (metres: number) => Math.min(metres, 21_000) / 4 + Math.max(0, metres - 21_000) / 3.5;

/** 42.3 km to the north, with a point every five metres or so. */
function marathon() {
  const points: string[] = [];
  for (let metres = 0; metres <= 42_300; metres += 20) {
    const time = new Date(Date.UTC(2026, 3, 12) + 1000 * secondsTo(metres)).toISOString();
    const latitude = (28 + metres / METRES_PER_DEGREE).toFixed(7);
    points.push(`<trkpt lat="${latitude}" lon="121.4"><time>${time}</time></trkpt>`);
  }
  return `<gpx version="1.1" creator="Watch"><trk><trkseg>${points.join('')}</trkseg></trk></gpx>`;
}

test('a marathon from a file shows the time at every mark', async ({page}) => {
  await openApp(page);
  await drop(page, 'marathon.gpx', marathon());
  await button(page, 'Yes，导入数据').click();

  const mark = (name: string) => page.getByText(name, {exact: true}).locator('..');
  await expect(mark('42.195')).toBeVisible();
  const shown: [metres: number, time: string][] = [];
  for (const note of await page.getByText(/^计\d+k/).allTextContents()) {
    const [, km, time] = /^计(\d+)k (\S+)\s*@/.exec(note) ?? [];
    shown.push([1000 * Number(km), time]);
  }
  for (const name of ['21.0975', '42.195']) {
    const [, , time] = (await mark(name).innerText()).split('\n');
    shown.push([1000 * Number(name), time]);
  }

  expect(shown).toHaveLength(10);
  for (const [metres, time] of shown) {
    const seconds = time.split(':').reduce((sum, part) => 60 * sum + Number(part), 0);
    // In files each kilometre counts the seconds at both of its ends.
    const ran = secondsTo(metres) + metres / 1000;
    expect(Math.abs(seconds - ran), `${time} at ${metres} m`).toBeLessThan(3);
  }
});
