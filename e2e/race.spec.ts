import {expect, type Page, test} from '@playwright/test';
import {openApp, readStore} from './app';
import {Disk} from './disk';
import {Runner} from './runner';

const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click();

/** The next sign comes after so many seconds. */
async function pass(page: Page, runner: Runner, sign: string, seconds: number) {
  await runner.sleep(seconds);
  await press(page, sign);
}

test('half a marathon out of my plans, with a late start, a missed sign and a corrected gun', async ({
  page,
}) => {
  const runner = await Runner.with(page);
  await openApp(page);

  // Planned for today.
  await press(page, '比赛 - 官方配速员Stridon');
  await page.getByRole('textbox', {name: '比赛名称'}).fill('杭州半马');
  await page.getByRole('radio', {name: '半马'}).click();
  await page.getByRole('textbox', {name: '完赛时间'}).fill('145');
  await press(page, ' 加入我的计划');
  await press(page, '  保存到[周间计划]');
  await press(page, '确定');
  await press(page, '返回');
  await press(page, '我的 - 训练计划');
  await page.getByRole('button', {name: /比赛日$/}).click();
  await press(page, '  比赛');
  await expect(page.getByRole('heading', {name: '1:45 Stridon'})).toBeVisible();

  await press(page, ' 发令枪响');
  await runner.sleep(120);
  await press(page, ' 过起跑线');
  for (const k of [1, 2, 3]) await pass(page, runner, `过${k}Km`, 60);
  await runner.hold('错过公里牌');
  await press(page, 'YES错过了公里牌');
  await pass(page, runner, '过5Km', 120);

  // The gun was pressed half a minute late.
  await press(page, '校正');
  await press(page, '分 +1');
  await press(page, '  确定');
  await runner.rest(20);
  await page.reload();
  await expect(page.getByRole('button', {name: '过6Km'})).toBeVisible();
  await expect(page.getByText('5Km', {exact: true})).toBeVisible();
  for (let k = 6; k <= 21; k++) await pass(page, runner, `过${k}Km`, 60);
  await pass(page, runner, '过半马', 29);

  await press(page, '跑步明细');
  await expect(page.getByText('半马用时')).toBeVisible();
  await press(page, '返回');
  await runner.hold('结束比赛');
  await press(page, '结束');
  await expect(page.getByText('分段误差(mm:ss)')).toBeVisible();
  await expect(page.getByRole('button', {name: '编辑'})).toBeHidden();
  await press(page, '返回');

  await page.getByRole('button', {name: /杭州半马/}).click();
  await press(page, '编辑');
  await page.getByRole('textbox', {name: '标题'}).fill('杭州半马 兔子');
  await press(page, '保存');
  await press(page, '返回');
  await expect(page.getByRole('button', {name: /杭州半马 兔子/})).toContainText('21.1');
  const [race] = (await readStore(page, /^\d+$/)) as {delaySecond: string; paceList: {cur1kTime: string}[]}[];
  expect(Number(race.delaySecond)).toBe(180);
  expect(race.paceList.map(({cur1kTime}) => cur1kTime).slice(2, 5)).toEqual([
    expect.stringMatching(/^1:0/),
    '',
    expect.stringMatching(/^2:0/),
  ]);
});

test('a race that finds the disk full goes on until it can be stored', async ({page}) => {
  const disk = await Disk.with(page);
  const runner = await Runner.with(page);
  await openApp(page);
  await press(page, '比赛 - 官方配速员Stridon');
  await page.getByRole('radio', {name: '10km'}).click();
  await page.getByRole('checkbox', {name: '净成绩'}).click();
  await press(page, '  比赛');
  await press(page, ' 过起跑线');
  for (let k = 1; k <= 9; k++) await pass(page, runner, `过${k}Km`, 20);
  await disk.fill();
  await runner.rest(5);
  const isFull = page.getByRole('dialog').filter({hasText: '累计数据量太大'});
  await isFull.getByRole('button', {name: '确定'}).click();
  await pass(page, runner, '过10Km', 20);
  await runner.hold('结束比赛');
  await press(page, '结束');
  await isFull.getByRole('button', {name: '确定'}).click();
  await disk.free();
  await runner.hold('结束比赛');
  await press(page, '结束');
  await press(page, '返回');
  await expect(page.getByRole('button', {name: /马拉松/})).toContainText('10.0');
});
