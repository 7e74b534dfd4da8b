import {expect, type Page, test} from '@playwright/test';
import {openApp} from './app';

const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click();

async function openEditor(page: Page) {
  await page.getByRole('tab', {name: '跑步'}).click();
  await press(page, '跑步 - 自由设定配速');
  await expect(page.getByRole('heading', {name: '编辑训练计划'})).toBeVisible();
}

const fields = (page: Page, name: string) => page.getByRole('textbox', {name, exact: true});

const typed = (page: Page, name: string) =>
  fields(page, name).evaluateAll((inputs: HTMLInputElement[]) => inputs.map(({value}) => value));

async function choose(page: Page, row: number, metres: string) {
  await page.getByRole('combobox', {name: '距离'}).nth(row).click();
  await page.getByRole('option', {name: metres, exact: true}).click();
}

test('a workout is written, saved for a day, and goes to another phone as a code', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openApp(page);
  await openEditor(page);

  await fields(page, '个数').fill('5');
  await fields(page, '配速').fill('410');
  await fields(page, '休息').fill('90');
  await press(page, 'repeat');
  await press(page, '距离');
  await choose(page, 1, '400');
  await fields(page, '配速').nth(1).fill('33');
  await expect(page.getByText('请结束重复')).toBeVisible();
  await press(page, 'repeat');
  await expect(page.getByText('距离 5800米')).toBeVisible();
  expect(await typed(page, '配速')).toEqual(['4:10', '3:30']);

  await press(page, 'save');
  await press(page, '  保存到[周间计划]');
  await expect(page.getByText('请输入计划的说明', {exact: false})).toBeVisible();
  await press(page, '确定');
  await page.getByRole('radio', {name: '间歇'}).click();
  await fields(page, '计划的说明').fill('五个一千');
  await press(page, '下个月');
  await page.getByRole('button', {name: /-15$/}).click();
  await press(page, '  保存到[周间计划]');
  await expect(page.getByText('计划已保存')).toBeVisible();
  await press(page, '确定');

  await press(page, 'copy');
  await expect(page.getByText('计划已经拷贝')).toBeVisible();
  await press(page, '确定');

  await press(page, '返回');
  await openEditor(page);
  await press(page, 'Yes，加在最后');
  expect(await typed(page, '个数')).toEqual(['1', '5', '2', '1']);
  expect(await typed(page, '配速')).toEqual(['5:00', '4:10', '3:30']);
  await expect(page.getByText('距离 6800米')).toBeVisible();
});

test('on a slow line nothing jumps away from the finger, and without the code for swiping rows are there', async ({
  page,
}) => {
  const swiping = /gestureViews/;
  const requested = page.waitForRequest(swiping);
  let giveUp = () => {};
  await page.route(swiping, route => {
    giveUp = () => void route.abort();
  });
  await openApp(page);
  await openEditor(page);
  const run = page.getByRole('button', {name: '  跑步', exact: true});
  await requested;
  const before = await run.boundingBox();
  await expect(fields(page, '配速')).toHaveCount(0);
  giveUp();
  await expect(fields(page, '配速')).toHaveValue('5:00');
  expect(await run.boundingBox()).toEqual(before);

  await page.unroute(swiping);
  await page.route(swiping, route => route.abort());
  await press(page, '返回');
  await press(page, '我的 - 训练计划');
  await page.getByRole('tab', {name: '泛用计划'}).click();
  await expect(page.getByRole('button', {name: '20*400@5k'})).toBeVisible();
});
