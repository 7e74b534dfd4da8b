import {readFileSync} from 'node:fs';
import {expect, type Page, test} from '@playwright/test';
import {openApp} from './app';
import {Disk} from './disk';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const field = (page: Page, name: string) => page.getByRole('textbox', {name, exact: true});
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', {name}).click();

async function addShoe(page: Page, name: string, km = '') {
  await button(page, '新增跑鞋').click();
  await field(page, '跑鞋爱称').fill(name);
  await field(page, '目标里程').fill('600');
  await field(page, '已用距离').fill(km);
  await button(page, '确定').click();
}

/** Types a run of one row, by its distance and its time. */
async function typeRun(page: Page, name: string, metres: string, time: string) {
  await page.getByRole('tab', {name: '数据'}).click();
  await button(page, '手工录入').click();
  await field(page, '标题').fill(name);
  await field(page, '距离 1').fill(metres);
  await field(page, '时间 1').fill(time);
}

async function storeRun(page: Page) {
  await button(page, '确定').click();
  await answer(page, 'yes');
}

async function openShoes(page: Page) {
  await page.getByRole('tab', {name: '信息'}).click();
  await button(page, '我的跑鞋').click();
}

test('a pair counts the runs that it is chosen for, until they are gone', async ({page}) => {
  await openApp(page);
  await openShoes(page);
  await addShoe(page, '旧跑鞋', '100');
  await expect(button(page, '旧跑鞋')).toContainText('100km');
  await button(page, '返回').click();

  await typeRun(page, '晨跑', '10000', '5000');
  await storeRun(page);
  await page.getByRole('button', {name: /晨跑 10\.0公里/}).click();
  await button(page, '选择跑鞋').click();
  await button(page, '旧跑鞋').click();
  await expect(button(page, '旧跑鞋')).toContainText('110km');
  await button(page, '换跑鞋').click();
  await addShoe(page, '新跑鞋');
  await expect(button(page, '新跑鞋')).toContainText('10km');
  await button(page, '返回').click();

  await openShoes(page);
  await expect(button(page, '旧跑鞋')).toContainText('100km');
  await expect(button(page, '新跑鞋')).toContainText('1次');
  await button(page, '根据跑步数据，重构跑鞋数据').click();
  await answer(page, '确定');
  await expect(button(page, '旧跑鞋')).toContainText('100km');
  await expect(button(page, '新跑鞋')).toContainText('10km');

  await button(page, '新跑鞋').click();
  await page.getByRole('tab', {name: '跑鞋履历'}).click();
  await expect(page.getByRole('button', {name: /晨跑 10\.0公里/})).toBeVisible();
});

test('with a full disk a typed run stays on its screen, and is stored once when there is room', async ({
  page,
}) => {
  const disk = await Disk.with(page);
  await openApp(page);
  await typeRun(page, '山路', '5000', '3000');
  await field(page, '时').fill('0');
  await disk.fill();
  await storeRun(page);
  await answer(page, '确定');
  await expect(field(page, '时间 1')).toHaveValue('30:00');
  await disk.free();
  await storeRun(page);
  await expect(page.getByRole('button', {name: /山路 5\.0公里/})).toHaveCount(1);
});

test('Escape drops a word that is being composed, and only then leaves a new pair', async ({page}) => {
  await openApp(page);
  await openShoes(page);
  await button(page, '新增跑鞋').click();
  const name = field(page, '跑鞋爱称');
  await name.click();
  await page.keyboard.type('旧');
  const keyboard = await page.context().newCDPSession(page);
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', {text, selectionStart: text.length, selectionEnd: text.length});
  await compose('pao');
  await expect(name).toHaveValue('旧pao');
  // What an input method takes goes down with a code of its own.
  const key = {key: 'Escape', code: 'Escape'};
  await keyboard.send('Input.dispatchKeyEvent', {...key, type: 'rawKeyDown', windowsVirtualKeyCode: 229});
  await compose('');
  await keyboard.send('Input.dispatchKeyEvent', {...key, type: 'keyUp', windowsVirtualKeyCode: 27});
  // The form would be gone a moment later.
  await page.waitForTimeout(300);
  await expect(name).toHaveValue('旧');

  await page.keyboard.press('Escape');
  await expect(name).toHaveCount(0);
});

test('a pair keeps what was typed until its new picture finds room', async ({page}) => {
  const disk = await Disk.with(page);
  await openApp(page);
  await openShoes(page);
  await addShoe(page, '旧跑鞋');
  await button(page, '旧跑鞋').click();
  await button(page, '编辑').click();
  await field(page, '备注').fill('42码');
  const choosing = page.waitForEvent('filechooser');
  await button(page, '选择图片').click();
  await (await choosing).setFiles('assets/splash.png');
  await expect(page.locator('[style*="blob:"]')).toBeVisible();
  await disk.fill();
  await button(page, '保存').click();
  await answer(page, '确定');
  await disk.free();
  await button(page, '保存').click();
  await expect(button(page, '编辑')).toBeVisible();
  await expect(field(page, '备注')).toHaveValue('42码');
});

test('the picture for friends is sharp and square, with a photo or without', async ({page}) => {
  await openApp(page);
  await typeRun(page, '晨跑', '10000', '5000');
  await storeRun(page);
  await page.getByRole('button', {name: /晨跑 10\.0公里/}).click();
  for (const photo of [undefined, 'assets/splash.png']) {
    await button(page, '分享图片').click();
    if (photo) {
      const choosing = page.waitForEvent('filechooser');
      await button(page, '选择图片').click();
      await (await choosing).setFiles(photo);
      await expect(page.locator('img[src^="blob:"]')).toBeVisible();
    }
    const downloading = page.waitForEvent('download');
    await button(page, '确定').click();
    const picture = readFileSync(await (await downloading).path());
    await answer(page, '确定');
    const size = await page.evaluate(
      async bytes => {
        const {width, height} = await createImageBitmap(new Blob([new Uint8Array(bytes)]));
        return [width, height];
      },
      [...picture],
    );
    expect(size).toEqual([1080, 1080]);
  }
});
