import {expect, type Page, test} from '@playwright/test';
import {fillStore, openApp, readStore} from './app';
import {Runner} from './runner';
import {withStrap} from './strap';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const field = (page: Page, name: string) => page.getByRole('textbox', {name, exact: true});

type StoredRun = {heartRateData?: number[]; zoneCountRun?: number[]};

const storedRun = async (page: Page) => (await readStore(page, /^\d{13}$/))[0] as StoredRun;

async function openStraps(page: Page) {
  await page.getByRole('tab', {name: '信息'}).click();
  await button(page, '蓝牙心率设备').click();
}

const switchOn = (page: Page) => page.getByRole('switch', {name: '记录实时心率'}).click();

/** Writes a workout of a kilometre for the track and opens its run. */
async function openTrackRun(page: Page) {
  await page.getByRole('tab', {name: '跑步'}).click();
  await button(page, '跑步 - 自由设定配速').click();
  await field(page, '个数').fill('1');
  await field(page, '配速').fill('400');
  await button(page, '  跑步').click();
  await button(page, '关闭').click();
  await page.getByRole('switch', {name: 'GPS'}).click();
  await button(page, '关闭').click();
}

test('a strap is lost for a minute and comes back by itself, whatever the runner looks at', async ({
  page,
}) => {
  const runner = await Runner.with(page);
  await withStrap(page);
  await openApp(page);
  await openStraps(page);
  await switchOn(page);
  await button(page, '心率 ---').click();
  await page.evaluate(() => window.strap.closeList());
  await button(page, '搜索蓝牙').click();
  await expect(page.getByText('Error')).toBeHidden();
  await button(page, '搜索蓝牙').click();
  await runner.rest(3);
  await button(page, '关闭').click();
  await expect(button(page, 'Belt 7 ✔\uFE0F')).toBeVisible();
  await expect(button(page, '心率 150')).toBeVisible();
  await button(page, '返回').click();

  await openTrackRun(page);
  await button(page, '开始训练').click();
  await runner.rest(93);
  await button(page, '心率 150').click();
  await expect(page.getByRole('tab', {name: '图形'})).toBeVisible();
  await page.getByRole('tab', {name: '跑步'}).click();
  await button(page, '关闭').click();
  await button(page, '跑步明细').click();
  await runner.rest(5);
  await button(page, '返回').click();
  await button(page, '编辑训练计划').click();
  await runner.rest(5);
  await button(page, '返回').click();

  await page.evaluate(() => window.strap.lose());
  await runner.rest(60);
  await expect(button(page, '心率 ---')).toBeVisible();
  await page.evaluate(() => window.strap.comeBack());
  await runner.rest(75);
  await expect(button(page, '心率 150')).toBeVisible();
  await button(page, '休息').click();
  await runner.hold('长按结束');

  await expect(page.getByText('心率(bpm)')).toBeVisible();
  await expect(page.getByText('50-154')).toBeVisible();
  const {heartRateData = []} = await storedRun(page);
  const silent = heartRateData.flatMap((bpm, second) => (bpm === 0 ? [second] : []));
  expect(heartRateData.length).toBeGreaterThan(230);
  expect(silent.length).toBeGreaterThanOrEqual(57);
  expect(silent.length).toBeLessThanOrEqual(63);
  expect((silent.at(-1) ?? 0) - silent[0]).toBe(silent.length - 1);
});

test('a browser without Bluetooth says so once, and the run goes on', async ({page}) => {
  const runner = await Runner.with(page);
  await page.addInitScript(() => Object.defineProperty(navigator, 'bluetooth', {value: undefined}));
  await openApp(page);
  const message = page.getByRole('dialog').filter({hasText: '不支持蓝牙'});
  await openStraps(page);
  await message.getByRole('button').click();
  await switchOn(page);
  await button(page, '返回').click();
  await page.getByRole('tab', {name: '跑步'}).click();
  await button(page, '跑步 - 无配速计划').click();
  await button(page, '跑步').click();
  await message.getByRole('button').click();
  await button(page, '关闭').click();
  await button(page, '开始训练').click();
  await runner.rest(3);
  await runner.run(10);
  await expect(message).toHaveCount(0);
  await expect(page.getByRole('heading', {name: /^0:1/})).toBeVisible();
});

test('limits for the heart rate count as they were typed, whichever way the screen is left', async ({
  page,
}) => {
  await openApp(page);
  await page.getByRole('tab', {name: '信息'}).click();
  await button(page, '心率区间').click();
  await page.getByRole('switch', {name: '超过时提示'}).click();
  await field(page, '超过该心率则提示').fill('170');
  await page.keyboard.press('Escape');
  await page.getByRole('tab', {name: '跑步'}).click();
  await button(page, '跑步 - 无配速计划').click();
  await expect(page.getByText('目标心率区间')).toContainText('170');
  await button(page, '设置心率区间').click();
  await page.getByRole('combobox', {name: '区间4的上限'}).click();
  await page.getByRole('option', {name: '90', exact: true}).click();
  await expect(page.getByText('91%-100%')).toBeVisible();
  await button(page, '设置').click();
  await page.reload();
  await page.getByRole('tab', {name: '信息'}).click();
  await button(page, '心率区间').click();
  await expect(page.getByText('91%-100%')).toBeVisible();
});

/** A run of five minutes whose strap sent 150, or nothing. */
const run = (minute: number, name: string, bpm: number) => {
  const startTimeMilliSecond = new Date(2026, 6, 20, 7, minute).getTime();
  return {
    kbn: 'time',
    ver: 4,
    date: '2026-07-20',
    startTimeMilliSecond,
    name,
    totalSecond: 300,
    totalTime: '5:00',
    totalDistance: '1.0',
    averagePace: '5:00',
    resultList: [{realDistance: 1000, realRunSecond: 300, realRestSecond: 0}],
    ...(bpm > 0 && {heartRateData: Array.from({length: 300}, (_, second) => (second < 30 ? 240 : bpm))}),
  };
};

test('a series is cut, handed to another run and cleared', async ({page, context}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openApp(page);
  const [worn, bare] = [run(0, '戴着', 150), run(2, '没戴', 0)];
  await fillStore(page, {[worn.startTimeMilliSecond]: worn, [bare.startTimeMilliSecond]: bare});
  await page.reload();
  await page.getByRole('tab', {name: '数据'}).click();
  const stored = async (day: typeof worn) =>
    (await readStore(page, new RegExp(`^${day.startTimeMilliSecond}$`)))[0] as StoredRun;

  await page.getByRole('button', {name: /^戴着/}).click();
  await button(page, '重读心率').click();
  await field(page, '最低心率').fill('250');
  await field(page, '最高心率').fill('200');
  await button(page, '删除心率').click();
  await button(page, '确定').click();
  await button(page, '使用重读心率').click();
  await button(page, '是的，确定').click();
  await expect.poll(async () => (await stored(worn)).heartRateData?.slice(28, 32)).toEqual([0, 0, 150, 150]);
  await expect(page.getByText('跑步心率')).toBeVisible();
  await button(page, '关闭').click();
  await expect(page.getByText('跑步心率')).toBeHidden();

  await button(page, '重读心率').click();
  await page.getByRole('button', {name: /拷贝当时心率/}).click();
  await button(page, '确定').click();
  await button(page, '返回').click();
  await button(page, '返回').click();
  await page.getByRole('button', {name: /^没戴/}).click();
  await button(page, '重读心率').click();
  await button(page, 'Yes，确定').click();
  await button(page, '使用重读心率').click();
  await button(page, '是的，确定').click();
  // It began two minutes later.
  await expect.poll(async () => (await stored(bare)).zoneCountRun).toEqual([0, 0, 0, 0, 180]);

  await button(page, '重读心率').click();
  await button(page, 'No，再想想').click();
  await page.getByRole('radio', {name: '整体心率'}).click();
  await button(page, '删除心率').click();
  await button(page, '是的，确定').click();
  await expect.poll(async () => (await stored(bare)).heartRateData).toBeUndefined();
});
