import {expect, type Page, test} from '@playwright/test';
import {samples} from '#server/samples.mjs';
import {openStore} from '#server/store.mjs';
import {openApp} from './app';
import {joinCloud} from './cloud';
import {Runner} from './runner';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const field = (page: Page, name: string) => page.getByRole('textbox', {name, exact: true});

/** Fewer repetitions for groups slower than 3:00. */
async function giveSlowerGroupsLess(page: Page) {
  const box = await field(page, '个数').boundingBox();
  const y = (box?.y ?? 0) + 38;
  await page.mouse.move(300, y);
  await page.mouse.down();
  await page.mouse.move(120, y, {steps: 10});
  await page.mouse.up();
  await page.clock.runFor(1000);
  await button(page, '配速±').click();
  await page.getByRole('tab', {name: '个数'}).click();
  await button(page, '加组 个数').click();
  await field(page, '个数2').fill('2');
  await button(page, '  确定').click();
}

test('a workout by pace group: paces and counts follow the group, which changes on the way and is advised to move up', async ({
  page,
}) => {
  const runner = await Runner.with(page);
  await openApp(page);
  await button(page, '跑步 - 马拉松成绩分组').click();
  await field(page, '我的全马完赛目标').fill('400');
  await button(page, '  确定').click();
  await button(page, 'reload').click();
  await expect(button(page, '我组')).toHaveAttribute('aria-selected', 'true');

  await field(page, '个数').fill('3');
  await page.getByRole('combobox', {name: '距离'}).click();
  await page.getByRole('option', {name: '400', exact: true}).click();
  await page.getByRole('combobox', {name: '配速'}).click();
  await page.getByRole('option', {name: '5k', exact: true}).click();
  await field(page, '休息').fill('30');
  await expect(page.getByText('5:00', {exact: true})).toBeVisible();
  await giveSlowerGroupsLess(page);
  await expect(page.getByText('距离 800米')).toBeVisible();

  await button(page, '300组').click();
  await expect(page.getByText('3:45', {exact: true})).toBeVisible();
  await expect(page.getByText('1:30', {exact: true}).first()).toBeVisible();
  await expect(page.getByText('距离 1200米')).toBeVisible();

  await button(page, '  跑步').click();
  await button(page, '怼').click();
  await button(page, '关闭').click();
  await page.getByRole('switch', {name: 'GPS'}).click();
  await button(page, '关闭').click();
  await button(page, '开始训练').click();
  await runner.rest(82);
  await button(page, '休息').click();
  await runner.rest(30);
  await button(page, '跑步').click();
  await runner.rest(20);

  await button(page, '编辑训练计划').click();
  await button(page, '330组').click();
  await button(page, '  跑步').click();
  await expect(page.getByText('2 / 3')).toBeVisible();
  await expect(page.getByText('@4:22', {exact: false}).first()).toBeVisible();
  await runner.rest(60);
  await button(page, '休息').click();
  await runner.rest(30);
  await button(page, '跑步').click();
  await runner.rest(84);
  await button(page, '休息').click();
  await runner.hold('长按结束');

  await expect(page.getByText('Pace330', {exact: false})).toBeVisible();
  await expect(page.getByText(/^建议升组 2\d\d$/)).toBeVisible();
  await button(page, '返回').click();
  await expect(page.getByRole('button', {name: '1.2公里'})).toBeVisible();
});

test('a workout that comes late from the cloud has the paces of the group chosen meanwhile, and replaces no typed rows unasked', async ({
  page,
  context,
}) => {
  await joinCloud(context, openStore(samples()));
  await openApp(page);
  await button(page, '跑步 - 马拉松成绩分组').click();
  await field(page, '我的全马完赛目标').fill('400');
  await button(page, '  确定').click();

  let arrive = () => {};
  const waiting = new Promise<void>(resolve => {
    arrive = resolve;
  });
  await page.route(/\.invalid\//, async route => {
    await waiting;
    await route.fallback();
  });
  await page.getByRole('heading', {name: '编辑训练计划'}).click();
  await expect(page.getByText('VIP计划 loading')).toBeVisible();
  await button(page, '300组').click();
  arrive();
  await expect(page.getByText('请享受黑练计划', {exact: false})).toBeVisible();
  await expect(page.getByRole('combobox', {name: '配速'})).toContainText('节奏4:');
  await button(page, '确定').click();

  const count = field(page, '个数').first();
  const planned = await count.inputValue();
  await count.fill('7');
  await button(page, '330组').click();
  await page.getByRole('heading', {name: '编辑训练计划'}).click();
  await button(page, 'No').click();
  await expect(count).toHaveValue('7');
  await page.getByRole('heading', {name: '编辑训练计划'}).click();
  await button(page, 'Yes，整体覆盖').click();
  await expect(count).toHaveValue(planned);
});
