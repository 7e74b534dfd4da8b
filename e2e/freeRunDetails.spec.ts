import {expect, type Page, test} from '@playwright/test';
import {fillStore, openApp} from './app';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name, exact: true});

/** Five times a fast and a slow lap of about 400 m, taken by hand. */
const laps = [398, 405, 402, 391, 404, 399, 396, 407, 401, 260].map((realDistanceGPS, place) => ({
  realDistanceGPS,
  realRunSecond: place % 2 === 0 ? 80 : 120,
  realRestSecond: 0,
}));
const startTimeMilliSecond = new Date(2026, 6, 20, 18, 30).getTime();
const run = {
  kbn: 'time',
  ver: 4,
  date: '2026-07-20',
  startTimeMilliSecond,
  name: '操场',
  gpsMode: true,
  totalSecond: 1000,
  totalTime: '16:40',
  totalDistance: '3.9',
  averagePace: '4:19',
  resultList: laps,
};

test('a free run as a fartlek, with corrected times and distances', async ({page}) => {
  await openApp(page);
  await fillStore(page, {[startTimeMilliSecond]: run});
  await page.reload();
  await page.getByRole('tab', {name: '数据'}).click();
  await page.getByRole('button', {name: /^操场/}).click();
  const time = page.getByText('跑步时长', {exact: true}).locator('..');
  await expect(time).toContainText('16:40');

  // The slow laps are rests now, and nothing can be edited.
  await button(page, /法特/).click();
  await expect(time).toContainText('休 10:00');
  await expect(time).toContainText('6:40');
  await expect(button(page, '编辑')).toHaveCount(0);
  await button(page, /法特/).click();

  await button(page, '编辑').click();
  const times = page.getByLabel('时长', {exact: true});
  await times.first().fill('130');
  await page.keyboard.press('Tab');
  await expect(page.getByRole('dialog')).toContainText('不能超过原来的跑步时间+休息时间');
  await button(page, '确定').click();
  await expect(times.first()).toHaveValue('1:20');

  // The field still has the focus when the run is saved.
  await times.first().fill('110');
  await button(page, '保存').click();
  await expect(button(page, '编辑')).toBeVisible();
  await expect(time).toContainText('16:30');
  await expect(time).toContainText('休 0:10');

  // What the runner drops on the way back is gone for good.
  await button(page, '编辑').click();
  await times.first().fill('900');
  await page.goBack();
  await expect(page.getByRole('dialog')).toContainText('不能超过原来的跑步时间+休息时间');
  await button(page, '确定').click();
  await times.first().fill('105');
  await page.goBack();
  await button(page, 'No').click();
  await page.getByRole('button', {name: /^操场/}).click();
  await button(page, '编辑').click();
  await button(page, '保存').click();
  await expect(button(page, '编辑')).toBeVisible();
  await expect(time).toContainText('16:30');

  await button(page, /一键矫正/).click();
  await button(page, 'Yes，确定').click();
  await button(page, '确定').click();
  await expect(page.getByText('4000', {exact: true})).toBeVisible();
  await expect(button(page, /一键矫正/)).toHaveCount(0);
  await button(page, '返回').click();
  await expect(page.getByRole('button', {name: '操场 4.0公里'})).toContainText('4:08');
});
