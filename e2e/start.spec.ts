import {expect, type Page, test} from '@playwright/test';
import {fillStore, openApp} from './app';
import {BUTTONS, leaveRoomFor} from './bars';

test('the first start asks for consent, later ones go straight to the tabs', async ({page}) => {
  await page.goto('/');
  await page.getByRole('button', {name: '同意'}).click();
  await expect(page.getByRole('dialog', {name: 'Stridon'})).toContainText('请确认隐私政策，并勾选复选框');
  await page.getByRole('button', {name: '确定'}).click();

  await page.getByRole('checkbox').press('Space');
  await page.getByRole('button', {name: '同意'}).press('Space');
  await expect(page.getByRole('tab', {name: '跑步', selected: true})).toBeVisible();

  await page.reload();
  await expect(page.getByRole('tab')).toHaveText([/工具/, /统计/, /跑步/, /数据/, /信息/]);
  await expect(page.getByRole('heading', {name: '隐私政策'})).toHaveCount(0);
});

test('refusing closes the app, and the question comes back', async ({page}) => {
  await page.goto('/');
  await page.getByRole('checkbox').click();
  await page.getByRole('button', {name: '拒绝'}).click();
  await expect(page.getByText('Stridon 已关闭')).toBeVisible();

  await page.getByRole('link', {name: '重新打开'}).click();
  await expect(page.getByRole('heading', {name: '隐私政策'})).toBeVisible();
});

test("the browser's back button leads from a tab to the first one, as the back key does", async ({page}) => {
  await openApp(page);
  await expect(page.getByRole('heading', {name: '隐私政策'})).toHaveCount(0);
  await page.getByRole('tab', {name: '信息'}).click();
  await page.goBack();
  await expect(page.getByRole('tab', {name: '跑步', selected: true})).toBeVisible();
});

test('a tab opens even if it is touched in the very moment in which it appears', async ({page}) => {
  await openApp(page);
  await expect(page.getByRole('heading', {name: '隐私政策'})).toHaveCount(0);
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      const tab = document.querySelector<HTMLElement>('[role="tab"][aria-label="信息"]');
      if (!tab) return;
      observer.disconnect();
      tab.click();
    }).observe(document, {childList: true, subtree: true});
  });
  await page.reload();
  await expect(page.getByRole('tab', {name: '信息', selected: true})).toBeVisible();
});

test('the app starts with settings that nobody could work with, and reads those of older versions', async ({
  page,
}) => {
  await openApp(page);
  await expect(page.getByRole('heading', {name: '隐私政策'})).toHaveCount(0);
  const settings = {firtTimeOpen: false, zone: 'x', myPaceData: null, paceZone: 5, firstDayOfWeek: '7'};
  await fillStore(page, {STORAGE_KEY_CONFIG_SPEED_1: settings});
  await page.reload();
  await page.getByRole('tab', {name: '信息'}).click();
  await page.getByRole('button', {name: '批量导入导出'}).click();
  await page.getByRole('button', {name: '选择日期'}).first().click();
  await expect(page.getByRole('dialog')).toContainText('日一二三四五六');
});

test("under large letters on a small phone every button stays clear of the system's bars", async ({page}) => {
  const window = {width: 320, height: 568};
  await page.setViewportSize(window);
  await leaveRoomFor(page, BUTTONS);
  await page.goto('/');
  await expect(page.getByRole('heading', {name: '隐私政策'})).toBeVisible();
  await fillStore(page, {STORAGE_KEY_CONFIG_SPEED_1: {firtTimeOpen: true, base_font_size: 15}});
  await page.reload();
  /** Once the page has been laid out. */
  const roomUnder = (found: ReturnType<Page['getByRole']>) =>
    expect.poll(async () => {
      const {y, height} = (await found.boundingBox()) ?? {y: Number.NaN, height: 0};
      return window.height - BUTTONS.bottom - y - height;
    });

  await roomUnder(page.getByRole('button', {name: '同意'})).toBeGreaterThanOrEqual(0);
  await page.getByRole('checkbox').click();
  await page.getByRole('button', {name: '同意'}).click();
  await roomUnder(page.getByRole('tablist')).toBe(-BUTTONS.bottom);
  await roomUnder(page.getByRole('tab', {name: '数据'})).toBe(0);

  await page.getByRole('tab', {name: '数据'}).click();
  await page.getByRole('button', {name: '手工录入'}).click();
  const confirm = page.getByRole('button', {name: '确定'});
  // Kept free once, not by the screen and its buttons.
  await roomUnder(confirm).toBeLessThan(BUTTONS.bottom);
  await roomUnder(confirm).toBeGreaterThanOrEqual(0);
});
