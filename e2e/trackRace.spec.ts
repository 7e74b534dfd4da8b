/*
 * Plays a whole race through the app's buttons, from making the list to reading the exported CSV.
 * The buttons carry bib and lap in their names, so `lap` can only press them in the order in which
 * the app offers them, and `runner` must move on between presses. What is checked at the end, the
 * rows and the CSV lines, rests on the names and bibs in `ATHLETES`.
 */
import {readFile} from 'node:fs/promises';
import {expect, type Page, test} from '@playwright/test';
import {openApp} from './app';
import {Runner} from './runner';

const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click();

const LIST = '跑道比赛计时 (工作人员用)';
/**
 * Comma, quotes and a leading equals sign each come out differently in the CSV that is read at the
 * end.
 */
const ATHLETES = [
  ['9', 'A,B'],
  ['10', '"快"'],
  ['2', '=1+1'],
  ['31', '王小明'],
];

/** All four pass the line, a second after each other. */
async function lap(page: Page, runner: Runner, no: number, bibs = ATHLETES.map(([bib]) => bib)) {
  // A lap of all four asks for 80 + 4 × 1 = 84, one of three bibs for 83.
  await runner.sleep(80);
  for (const bib of bibs) {
    await runner.rest(1);
    await press(page, `${bib} 第${no}圈`);
  }
}

test('four athletes over 5,000 m: a lap missed, one timed anew, a closed app, and their sheets', async ({
  page,
}) => {
  const runner = await Runner.with(page);
  await openApp(page);
  await page.getByRole('tab', {name: '工具'}).click();
  await press(page, LIST);
  await press(page, '新增比赛');
  for (const [index, [bib, name]] of ATHLETES.entries()) {
    // The first athlete takes the place that the form already has.
    if (index > 0) await press(page, '加名额');
    await page.getByRole('textbox', {name: `号码 ${index + 1}`}).fill(bib);
    await page.getByRole('textbox', {name: `昵称 ${index + 1}`}).fill(name);
  }
  await press(page, '确定');
  await press(page, 'OK');
  await press(page, '  发令');
  for (const no of [1, 2, 3]) await lap(page, runner, no);

  // Bib 9 was overlooked, and bib 2 pressed too early.
  await lap(page, runner, 4, ['10', '2', '31']);
  await runner.rest(10);
  await runner.hold('2 第4圈');
  await runner.sleep(70);
  await runner.hold('9 第5圈');
  for (const bib of ['10', '2', '31']) await press(page, `${bib} 第5圈`);
  await expect(page.getByRole('button', {name: '9 第6圈'})).toContainText('0:0');

  // The race is still running here, so its laps must come back from what was stored.
  await page.reload();
  await expect(page.getByRole('button', {name: '9 第6圈'})).toBeEnabled();
  for (let no = 6; no <= 12; no++) await lap(page, runner, no);
  await expect(page.getByRole('button', {name: '31 第12圈'})).toBeDisabled();
  await runner.hold('关门，结束比赛');
  await press(page, '结束');

  // The name is stored although its field is never left.
  await page.getByRole('textbox', {name: '标题'}).fill('决赛, "A" 组');
  await page.goBack();
  await expect(page.getByRole('heading', {name: LIST})).toBeVisible();
  await page.getByRole('button', {name: /决赛, "A" 组/}).click();
  await press(page, '号码');
  // The space after the bib keeps other buttons that begin with these digits out.
  const rows = page.getByRole('button', {name: /^(9|10|2|31) /});
  await expect(rows.first()).toHaveAccessibleName('9 A,B');
  await press(page, '时间');
  await expect(rows.first()).toHaveAccessibleName('31 王小明');

  // Waiting starts before the press, or a quick download could be missed.
  const download = page.waitForEvent('download');
  await press(page, 'CSV文件');
  const csv = await readFile(await (await download).path(), 'utf8');
  expect(csv.split('\n')[0]).toBe('赛事,"决赛, ""A"" 组"');
  expect(csv).toContain('\n9,"A,B",5000,');
  expect(csv).toContain('\n10,"""快""",5000,');
  // The apostrophe keeps a spreadsheet from reading the name as a formula.
  expect(csv).toContain(`\n2,'=1+1,5000,`);

  await rows.filter({hasText: 'A,B'}).click();
  await expect(page.getByText('分段配速(mm:ss/km)')).toBeVisible();
  await expect(page.getByText('5000', {exact: true}).last()).toBeVisible();
});
