import {readFileSync} from 'node:fs';
import {expect, type Page, test} from '@playwright/test';
import {fillStore, openApp} from './app';
import {swipe} from './swipe';

const DAY = 86_400_000;
const TODAY = new Date(2026, 6, 22, 18);

const run = (start: Date, name: string, km: number, pace = 300) => ({
  kbn: 'time',
  date: `${start.getFullYear()}-${String(start.getMonth() + 1).padStart(2, '0')}-${String(start.getDate()).padStart(2, '0')}`,
  startTimeMilliSecond: start.getTime(),
  name,
  totalSecond: km * pace,
  totalTime: `${Math.floor((km * pace) / 60)}:00`,
  totalDistance: km.toFixed(1),
  averagePace: `${Math.floor(pace / 60)}:${String(pace % 60).padStart(2, '0')}`,
  gpsMode: true,
  resultList: Array.from({length: km}, () => ({realDistanceGPS: 1000, realRunSecond: pace})),
});

/** A run of 6 km every fifth day for two years, each a little faster, and two more in this month. */
const runs = Array.from({length: 146}, (_, place) =>
  run(
    new Date(new Date(2026, 5, 30, 7).getTime() - place * 5 * DAY),
    '慢跑',
    6,
    330 + Math.floor(place / 12),
  ),
);
const lake = {
  ...run(new Date(2026, 6, 20, 7), '西湖晨跑', 10),
  polylines: [
    [
      [30.25, 120.14],
      [30.26, 120.14],
    ],
  ],
};
runs.push(run(new Date(2026, 6, 18, 7), '节奏跑', 8), lake);

async function openStatistics(page: Page) {
  await page.clock.setSystemTime(TODAY);
  await openApp(page);
  await fillStore(page, Object.fromEntries(runs.map(stored => [stored.startTimeMilliSecond, stored])));
  await page.reload();
  await page.getByRole('tab', {name: '统计'}).click();
}

const turnTo = (page: Page, mode: string) => page.getByRole('radio', {name: mode, exact: true}).click();
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', {name}).filter({visible: true});

test('the sums of two years are paged through, and follow a run that no longer counts', async ({page}) => {
  await openStatistics(page);
  const summary = page.getByText(/^\d+km@/).filter({visible: true});
  await expect(page.getByText('跑历(2 / 31)')).toBeVisible();
  await expect(summary.first()).toContainText('18km@5:00');

  await button(page, '前月').click();
  await expect(page.getByText('跑历(6 / 30)')).toBeVisible();
  await turnTo(page, '年');
  await expect(summary.first()).toContainText('240km');
  await button(page, '2025').click();
  await expect(summary.first()).toContainText('438km');
  await turnTo(page, 'ALL');
  await expect(summary.first()).toContainText('894km');
  await turnTo(page, '日');
  await expect(page.getByText('22 / 22 页')).toBeVisible();
  await button(page, '前一页').click();
  await expect(page.getByText('21 / 22 页')).toBeVisible();
  await button(page, '我的轨迹').click();
  await expect(page.getByRole('heading', {name: '我的轨迹'})).toBeVisible();
  await expect(page.getByText('894 km')).toBeVisible();
  await button(page, '返回').click();

  await turnTo(page, '月');
  await page.getByRole('combobox', {name: '年'}).click();
  await page.getByRole('option', {name: '2026 年'}).click();
  await button(page, '次月').click();
  await button(page, /^2026-07-20/).click();
  await expect(button(page, '编辑')).toBeVisible();
  await page.goBack();

  await page.getByRole('tab', {name: '数据'}).click();
  await page.getByLabel('关键字').fill('跑');
  await page.getByLabel('关键字').blur();
  await button(page, '检索统计').click();
  await expect(page.getByText('检索结果统计')).toBeVisible();
  await expect(page.getByText('跑历(2 / 31)').filter({visible: true})).toBeVisible();
  await page.goBack();
  await swipe(page, '节奏跑', '统计对象外');
  await button(page, '检索统计').click();
  await expect(page.getByText('跑历(1 / 31)').filter({visible: true})).toBeVisible();
  await page.goBack();
  await page.getByRole('tab', {name: '统计'}).click();
  await expect(page.getByText('跑历(1 / 31)').filter({visible: true})).toBeVisible();
  await expect(summary.first()).toContainText('10km@5:00');

  // The next month begins while the app is open.
  await page.clock.setSystemTime(new Date(2026, 7, 1, 9));
  await page.getByRole('tab', {name: '跑步'}).click();
  await page.getByRole('tab', {name: '统计'}).click();
  await expect(page.getByText('跑历(0 / 31)')).toBeVisible();
  // The one after that begins while the statistics are looked at.
  await page.clock.setSystemTime(new Date(2026, 8, 1, 9));
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByText('跑历(0 / 30)')).toBeVisible();
});

test('bests are found, one is followed to its run, and the year becomes a picture of all its days', async ({
  page,
}) => {
  await openStatistics(page);
  await turnTo(page, 'ALL');
  await button(page, '我的PB').click();
  await expect(button(page, /^5000m 25:00/)).toContainText('2026-07-20');
  await page.getByLabel('任意距离', {exact: true}).fill('7000');
  await page.getByLabel('任意距离', {exact: true}).blur();
  await expect(button(page, /^7000m 35:00/)).toContainText('2026-07-20');
  await button(page, /^5000m 25:00/).click();
  await page.getByRole('tab', {name: '历史前20'}).click();
  await button(page, /^2026-07-18 25:00/).click();
  await expect(button(page, '编辑')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await page.goBack();

  await turnTo(page, '年');
  await button(page, '年度跑历').first().click();
  await expect(page.getByText('2026跑 39天 240km@5:29')).toBeVisible();
  const downloading = page.waitForEvent('download');
  await button(page, '生成图片').click();
  const picture = readFileSync(await (await downloading).path());
  expect(picture.subarray(1, 4).toString()).toBe('PNG');
  // Three months side by side, four rows of them.
  const [width, height] = [picture.readUInt32BE(16), picture.readUInt32BE(20)];
  const density = await page.evaluate(() => devicePixelRatio);
  expect(width / density).toBeGreaterThan(3 * 390 - 1);
  expect(height / density).toBeGreaterThan(4 * 300);
});
