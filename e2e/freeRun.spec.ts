import {expect, type Page, test} from '@playwright/test';
import {Disk} from './disk';
import {endRun, startFreeRun} from './runner';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});

test('a run with laps and a pause outlives a closed app and ends in the list', async ({page}) => {
  const runner = await startFreeRun(page);
  for (const lap of [2, 3]) {
    await expect(button(page, '分段 记时')).toBeDisabled();
    await runner.run(27);
    await button(page, '分段 记时').click();
    await expect(button(page, `当前第 ${lap} 个分段`)).toBeVisible();
  }
  await runner.run(20);
  await button(page, '休息').click();
  await runner.rest(10);
  await expect(page.getByText('休息时间')).toBeVisible();

  await page.reload();
  await expect(button(page, '当前第 3 个分段')).toBeVisible();
  await button(page, '跑步').click();
  await runner.run(20);
  await button(page, '休息').click();
  await endRun(page, runner);

  await expect(page.getByText('分段配速(mm:ss/km)')).toBeVisible();
  await button(page, '返回').click();
  await expect(page.getByRole('button', {name: '0.4公里'})).toContainText('NoPace');
});

test('a run that finds the disk full stays in its rest until it can be stored', async ({page}) => {
  const disk = await Disk.with(page);
  const runner = await startFreeRun(page);
  await runner.run(30);
  await button(page, '休息').click();

  const isFull = page.getByRole('dialog').filter({hasText: '累计数据量太大'});
  await disk.fill();
  await runner.rest(5);
  await isFull.getByRole('button', {name: '确定'}).click();
  await endRun(page, runner);
  // The way to more room, and back to the run.
  await isFull.getByRole('button', {name: '去清理'}).click();
  await expect(page.getByText('压缩跑步记录的GPS轨迹')).toBeVisible();
  await disk.free();
  await button(page, '返回').click();
  await expect(page.getByText('休息时间')).toBeVisible();

  await endRun(page, runner);
  await button(page, '返回').click();
  await expect(page.getByRole('button', {name: '0.1公里'})).toBeVisible();
});

test('a run is stored although the browser has dropped the connection to the store', async ({page}) => {
  const runner = await startFreeRun(page);
  await runner.run(30);
  // As Safari does in the background. Only a new frame in the page gets another one.
  await page.evaluate(() => {
    IDBDatabase.prototype.transaction = () => {
      throw new DOMException('The database connection is closing.', 'InvalidStateError');
    };
    IDBFactory.prototype.open = () => {
      throw new DOMException('Connection to Indexed Database server lost.', 'UnknownError');
    };
  });
  await runner.run(30);
  await button(page, '休息').click();
  await endRun(page, runner);
  await button(page, '返回').click();
  await expect(page.getByRole('button', {name: '0.2公里'})).toBeVisible();
});

test('who comes back late is asked whether the run went on, and no key drops the question', async ({
  page,
}) => {
  const runner = await startFreeRun(page);
  await runner.run(10);
  await page.goto('/favicon.ico');
  await runner.sleep(1200);
  await page.goto('/');
  const goOn = button(page, '继续跑步');
  for (let time = 0; time < 4; time++) {
    await expect(goOn).toBeVisible();
    await page.keyboard.press('Escape');
  }
  await goOn.click();
  await expect(button(page, '休息')).toBeVisible();
});

test('a failure while drawing leaves the run under way', async ({page}) => {
  const runner = await startFreeRun(page);
  await runner.run(10);
  // The ring that unlocks is the first drawing on this screen.
  await page.evaluate(() => {
    document.createElementNS = () => {
      throw new Error('no drawings');
    };
  });
  await button(page, '锁屏').click();
  await expect(page.getByText('请截屏发给作者')).toBeVisible();
  await button(page, '确定').click();
  await runner.run(20);
  await page.evaluate(() => Reflect.deleteProperty(document, 'createElementNS'));
  await button(page, '重试').click();
  await expect(page.getByRole('heading', {name: /^(0:[3-5]|1:)/})).toBeVisible();
  await runner.hold('长按解锁');
  await expect(button(page, '当前第 1 个分段')).toBeVisible();
});
