import {readFileSync} from 'node:fs';
import {expect, type Page} from '@playwright/test';
import {strToU8, zipSync} from 'fflate';
import {samples} from '#server/samples.mjs';
import {openStore} from '#server/store.mjs';
import {show} from '../gallery/app';
import {runs as recorded, sampleData, workout} from '../gallery/samples';
import {fillStore, openApp, readStore} from './app';
import {joinCloud} from './cloud';
import {dropAll} from './drop';
import {test} from './phones';
import {endRun, startFreeRun} from './runner';

const DAY = 86_400_000;
const FIRST = Date.UTC(2025, 0, 1, 22);

/** A run of ten minutes on the given day, as watches write it. */
function gpx(day: number) {
  const points = Array.from({length: 120}, (_, step) => {
    const time = new Date(FIRST + day * DAY + step * 5000).toISOString();
    return `<trkpt lat="${(31.2 + step * 0.00015).toFixed(6)}" lon="121.4"><time>${time}</time></trkpt>`;
  });
  return `<gpx version="1.1" creator="Watch"><trk><name>第${day}天</name><trkseg>${points.join('')}</trkseg></trk></gpx>`;
}

const runs = (from: number, to: number) =>
  Object.fromEntries(Array.from({length: to - from}, (_, i) => [`${from + i}.gpx`, gpx(from + i)]));
const zip = (files: Record<string, string | Uint8Array>) =>
  Buffer.from(
    zipSync(
      Object.fromEntries(
        Object.entries(files).map(([name, file]) => [name, typeof file === 'string' ? strToU8(file) : file]),
      ),
    ),
  );

const openRow = async (page: Page, row: string) => {
  await page.getByRole('tab', {name: '信息'}).click();
  await page.getByRole('button', {name: row}).click();
};
const message = (page: Page) => page.getByRole('dialog', {name: 'Stridon'});

/** Notes every percentage that the page shows. */
const watchProgress = (page: Page) =>
  page.evaluate(() => {
    const parts: number[] = [];
    Object.assign(window, {parts});
    new MutationObserver(() => {
      const part = /([\d.]+)%/.exec(document.body.textContent ?? '')?.[1];
      if (part && parts.at(-1) !== Number(part)) parts.push(Number(part));
    }).observe(document.body, {subtree: true, childList: true, characterData: true});
  });
const progress = (page: Page): Promise<number[]> => page.evaluate(() => Reflect.get(window, 'parts'));

const starts = async (page: Page) =>
  (await readStore(page, /^\d{13}$/)).map(
    run => (run as {startTimeMilliSecond: number}).startTimeMilliSecond,
  );

test('hundreds of files come in, and a closed tab costs none of them', async ({page, context}) => {
  await openApp(page);
  const files = {
    ...runs(0, 150),
    'export.zip': zip({...runs(150, 220), 'inner.zip': zip(runs(220, 250)), 'readme.txt': 'no run'}),
    'broken.gpx': gpx(300).slice(0, 3000),
    'broken.zip': 'no archive',
  };
  await dropAll(page, files);
  await page.getByRole('button', {name: '去导入'}).click();
  await expect(page.getByText('已选153个文件')).toBeVisible();
  const start = page.getByRole('button', {name: '批量导入', exact: true});
  await expect(start).toBeInViewport({ratio: 1});
  await start.click();
  await expect.poll(async () => (await starts(page)).length, {timeout: 30_000}).toBeGreaterThan(20);

  // Closed in the middle.
  await page.close();
  const again = await context.newPage();
  await again.goto('/');
  await openRow(again, '批量导入导出');
  await watchProgress(again);
  await again.getByRole('button', {name: '批量导入', exact: true}).click();
  await expect(message(again).filter({hasText: 'broken.zip解压失败'})).toBeVisible();
  const end = message(again).filter({hasText: '成功导入文件'});
  await expect(end).toContainText(/没能导入:.*broken\.gpx/s, {timeout: 90_000});
  const parts = await progress(again);
  expect(parts.length).toBeGreaterThan(20);
  expect(parts).toEqual([...parts].sort((a, b) => a - b));
  const stored = await starts(again);
  expect(stored).toHaveLength(250);
  const [list] = (await readStore(again, /^STORAGE_KEY_ALL_RUN/)) as {sT: number}[][];
  expect(new Set(list.map(({sT}) => sT))).toEqual(new Set(stored));
  expect(list).toHaveLength(250);
});

test('a run begins and ends while files come in', async ({page}) => {
  const runner = await startFreeRun(page);
  await dropAll(page, runs(0, 300));
  await page.getByRole('button', {name: '去导入'}).click();
  await page.getByRole('button', {name: '批量导入', exact: true}).click();
  await page.getByRole('button', {name: '在后台继续'}).click();
  await page.getByRole('button', {name: '返回'}).click();
  // The import may end first.
  await page.addLocatorHandler(message(page).filter({hasText: '成功导入文件'}), told =>
    told.getByRole('button').click(),
  );
  await runner.run(5);
  await page.getByRole('button', {name: '休息', exact: true}).click();
  await endRun(page, runner);
  const rows = async () => (await readStore(page, /^STORAGE_KEY_ALL_RUN/)) as unknown[][];
  await expect.poll(async () => (await rows())[0]?.length, {timeout: 30_000}).toBe(301);
  expect(await starts(page)).toHaveLength(301);
});

async function importFiles(page: Page, files: Record<string, string | Buffer>, outcome: string) {
  await dropAll(page, files);
  await expect(page.getByText(`已选${Object.keys(files).length}个文件`)).toBeVisible();
  await page.getByRole('button', {name: '批量导入', exact: true}).click();
  await expect(message(page)).toContainText(outcome);
  await page.getByRole('button', {name: '确定', exact: true}).click();
}

const lists = {
  STORAGE_KEY_OTHER_SPORTS_1_: [{year: '2026', list: [{day: '2026-07-20', kind: 'swim', time: '30'}]}],
  STORAGE_KEY_MY_SHOE_LIST_1_: [
    {id: 7, name: '红鞋', meter: 30_000, second: 0, count: 0, initMeter: 30_000, minDate: '', maxDate: ''},
  ],
  STORAGE_KEY_MY_PLAN_LIST_1: [{kbn: 'free', key: '0', name: '间歇', plan: workout.planList}],
  STORAGE_KEY_MY_WEEK_PLAN_LIST_1_: [
    {day: '2026-08-01', kind: '放松跑', point: false, kbn: 'time', name: '西湖', targetMode: 'NONE'},
  ],
  STORAGE_KEY_ALL_TRACK_LIST_1: [{key: 5, name: '西湖', totalDistance: 900, shareStr: '', trackId: ''}],
  TRACK_DETAIL_5: {
    key: 5,
    name: '西湖',
    totalDistance: 900,
    shareStr: '',
    trackId: '',
    polylines: [
      [
        [30.25, 120.15],
        [30.258, 120.15],
      ],
    ],
  },
  STORAGE_KEY_DAY_MATTER_1: [
    {
      name: '杭马',
      date: '2026-11-01',
      time: '07:30:00',
      fontColor: '#000000',
      avatarSource: '',
      isDefault: true,
    },
  ],
  STORAGE_KEY_RACE_ITEM_CHECK_LIST_1: {
    checkList: [
      {categoryName: '证件', categoryKey: 1, open: true, itemList: [{itemName: '身份证', itemKey: 2}]},
    ],
  },
};
const KEPT = new RegExp(`^(\\d{13}|${Object.keys(lists).join('|')})$`);

test('all that goes out of one phone comes in on the next, and changes nothing the second time', async ({
  page,
  anotherPhone,
}) => {
  const worn = Object.entries(sampleData).map(([key, run]) => {
    const document = JSON.stringify({...(run as object), shoeId: 7});
    return [`${key}.pace`, Buffer.from(document).toString('base64')];
  });
  await openApp(page);
  await fillStore(page, lists);
  await page.reload();
  await openRow(page, '批量导入导出');
  await importFiles(page, Object.fromEntries(worn), `成功导入文件( ${worn.length} )`);
  await page.getByRole('tab', {name: '批量导出'}).click();
  const [archive] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', {name: '批量导出'}).click(),
  ]);
  await expect(message(page)).toContainText(`导出文件( ${worn.length + 6} )`);
  const before = await readStore(page, KEPT);
  expect(before).toHaveLength(worn.length + Object.keys(lists).length);

  const next = await anotherPhone();
  await openApp(next);
  await openRow(next, '批量导入导出');
  for (const outcome of [`成功导入文件( ${worn.length + 6} )`, `同一时间已存在( ${worn.length} )`]) {
    await importFiles(next, {[archive.suggestedFilename()]: readFileSync(await archive.path())}, outcome);
    expect(withoutUse(await readStore(next, KEPT))).toEqual(withoutUse(before));
  }
});

/** When a shoe was last used is the time of its last change. */
const withoutUse = (documents: unknown[]) =>
  JSON.parse(JSON.stringify(documents, (name, value) => (name === 'lastUse' ? undefined : value)));

test('each row of the tab opens its page', async ({page, context}) => {
  await joinCloud(context, openStore(samples()));
  await openApp(page);
  await page.getByRole('tab', {name: '信息'}).click();
  const rows = {
    干货文章: '怎样开始跑步',
    一般设置: '语音播报',
    '我的目标成绩→ZIZ训练配速': '',
    '我的目标成绩→跑力训练配速': '',
    饼图的配速区间: '',
    节拍器: '',
    心率区间: '',
    蓝牙心率设备: '',
    我的跑鞋: '',
    联接郁金香运动: '',
    '压缩・合并・重构・清除数据': '重构跑鞋',
    批量导入导出: '选择文件',
    意见反馈: '提交反馈几天后',
    StridonApp二维码: 'iOS版下载',
    众筹: '----2025----',
    关于StridonApp: '',
  };
  const list = page.getByRole('button', {name: '关于StridonApp'});
  // The browser of the tests has no Bluetooth, and says so.
  await page.addLocatorHandler(message(page), told => told.getByRole('button').first().click());
  for (const [row, content] of Object.entries(rows)) {
    await test.step(row, async () => {
      await page.getByRole('button', {name: row}).click();
      await expect(list).toBeHidden();
      if (content) await expect(page.getByText(content).first()).toBeVisible();
      await page.getByRole('button', {name: '返回'}).last().click();
      await expect(list).toBeVisible();
    });
  }
  await page.removeLocatorHandler(message(page));
  await page.getByRole('button', {name: '使用说明'}).click();
  await expect(message(page)).toContainText('没有提供网址');
});

test('feedback is sent under a nickname, and the reply to it counts as read once it was shown', async ({
  page,
  context,
}) => {
  const store = openStore(samples());
  await joinCloud(context, store);
  await openApp(page);
  const told = async (text: string) => {
    await expect(message(page)).toContainText(text);
    await message(page).getByRole('button').click();
  };
  const field = page.getByRole('textbox', {name: '意见反馈'});
  await openRow(page, '意见反馈');
  await field.fill('希望有深色模式');
  await page.getByRole('button', {name: '提交'}).click();
  await told('设置您的昵称');
  await page.getByRole('button', {name: '返回'}).click();
  await openRow(page, '关于StridonApp');
  await page.getByLabel('输入您的昵称').fill('小王');
  await page.getByRole('button', {name: '确定', exact: true}).click();
  await told('昵称已经修改');
  await page.getByRole('button', {name: '返回'}).click();

  await openRow(page, '意见反馈');
  await field.fill('希望有深色模式');
  await page.getByRole('button', {name: '提交'}).click();
  await told('您的反馈已经提交');
  await openRow(page, '意见反馈');
  await expect(field).toHaveValue('希望有深色模式');
  await expect(page.getByText('请等待作者的回答')).toBeVisible();
  await page.getByRole('button', {name: '返回'}).click();

  const [{objectId}] = store.find('comment', {where: {nickName: '小王', data: '希望有深色模式'}});
  store.change('comment', objectId, {answer: '下个版本会有'});
  await openRow(page, '意见反馈');
  await expect(page.getByText('下个版本会有')).toBeVisible();
  await expect.poll(() => store.read('comment', objectId)?.readDate).toMatch(/^\d{4}-\d\d-\d\d \d/);
});

test('an administrator puts a single run into the cloud', async ({page, context}) => {
  const store = openStore({device: []});
  await joinCloud(context, store);
  await openApp(page);
  await expect.poll(() => store.find('device')).toHaveLength(1);
  store.change('device', store.find('device')[0].objectId, {isAdmin: true});
  await Promise.all([page.waitForResponse(/classes\/device\//), page.reload()]);
  await page.getByRole('tab').first().waitFor();

  // No button leads here.
  await show(page, {screen: 'UploadBMOB', params: {description: '上传测试'}});
  await page.getByLabel('json').fill('{"kbn": "time"');
  await page.getByRole('button', {name: '上传'}).click();
  await expect(message(page)).toContainText('json error');
  await message(page).getByRole('button').click();
  await page.getByLabel('json').fill(JSON.stringify(recorded.easy));
  await page.getByRole('button', {name: '上传'}).click();
  await expect(message(page)).toContainText('ID：');
  const [{data, ...item}] = store.find('dataTransfer');
  expect(item).toMatchObject({kbn: 'time', day: recorded.easy.date});
  expect(data).toMatchObject({name: recorded.easy.name, resultList: recorded.easy.resultList});
  expect(data.heartRateData).toMatch(/^[\da-f]+$/);
});
