import {expect, type Page, test} from '@playwright/test';
import {openApp} from './app';
import {Runner} from './runner';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const field = (page: Page, name: string) => page.getByRole('textbox', {name, exact: true});

/** Writes a workout of one row and opens its run. */
async function openWorkout(page: Page, {count = '1', metres = '1000', rest = '0'}) {
  const runner = await Runner.with(page);
  await openApp(page);
  await button(page, '跑步 - 自由设定配速').click();
  await field(page, '个数').fill(count);
  await page.getByRole('combobox', {name: '距离'}).click();
  await page.getByRole('option', {name: metres, exact: true}).click();
  await field(page, '配速').fill('400');
  await field(page, '休息').fill(rest);
  await button(page, '  跑步').click();
  await button(page, '关闭').click();
  return runner;
}

test('a workout on the track: a step is undone, the plan grows on the way, and the run is listed', async ({
  page,
}) => {
  const runner = await openWorkout(page, {count: '2', metres: '400', rest: '60'});
  await page.getByRole('switch', {name: 'GPS'}).click();
  await button(page, '关闭').click();
  await button(page, '开始训练').click();
  await runner.rest(60);

  await button(page, '休息').click();
  await expect(page.getByText('休息时间')).toBeVisible();
  await runner.hold('长按撤消');
  await button(page, 'YES，撤销').click();
  await expect(page.getByText('休息时间')).toBeHidden();
  await runner.rest(40);
  await button(page, '休息').click();
  await expect(page.getByText('已完成400米，剩余400米')).toBeVisible();
  await runner.rest(60);
  await button(page, '跑步').click();
  await runner.rest(10);
  await expect(page.getByText('2 / 2')).toBeVisible();

  await button(page, '编辑训练计划').click();
  await field(page, '个数').fill('3');
  await button(page, '  跑步').click();
  await expect(page.getByText('2 / 3')).toBeVisible();
  await runner.rest(90);
  await button(page, '休息').click();
  await expect(page.getByText('已完成800米，剩余400米')).toBeVisible();

  await runner.hold('长按结束');
  await button(page, 'YES，结束').click();
  await expect(page.getByText('3*400')).toBeVisible();
  await button(page, '返回').click();
  await expect(page.getByRole('button', {name: '0.8公里'})).toBeVisible();
});

test('by GPS a lap of 200 m and the rest after it end by themselves, whatever is open', async ({page}) => {
  const runner = await openWorkout(page, {count: '2', metres: '200', rest: '20'});
  await button(page, '开始训练').click();
  await runner.rest(3);
  await runner.run(45);
  await expect(page.getByText('休息时间')).toBeHidden();
  await runner.run(10);
  await expect(page.getByText('休息时间')).toBeVisible();
  await expect(page.getByRole('combobox', {name: '前段距离 m 200'})).toBeVisible();

  await runner.hold('长按解锁');
  await button(page, '编辑训练计划').click();
  await runner.rest(20);
  await expect(page.getByText('2 / 2')).toBeVisible();

  await button(page, '休息').click();
  await button(page, 'YES，休息').click();
  await runner.hold('长按结束');
  await button(page, '返回').click();
  await expect(page.getByRole('button', {name: '0.2公里'})).toBeVisible();
});
