import {expect, type Page, test} from '@playwright/test';
import {openStore} from '#server/store.mjs';
import {fillStore, openApp} from './app';
import {joinCloud} from './cloud';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});

async function openTool(page: Page, name: string) {
  await openApp(page);
  await page.getByRole('tab', {name: '工具'}).click();
  await button(page, name).click();
}

test('a race of the calendar becomes a countdown day, with which the app then opens', async ({page}) => {
  const store = openStore({
    marathon: [
      {
        year: 2099,
        day: '2099-05-01',
        name: '江边马拉松',
        fullName: '江边国际马拉松赛',
        confirm: true,
        publish: true,
      },
    ],
  });
  await joinCloud(page.context(), store);
  await openTool(page, '赛事日历');
  await button(page, '确定').click();
  await expect(page.getByRole('button', {name: '保存 2099 年 5 月的图片'})).toBeVisible();
  await page.getByRole('link', {name: '江边马拉松'}).click();
  await button(page, '倒计日').click();
  await button(page, '确定').click();
  await expect(button(page, '倒计日')).toBeHidden();
  await button(page, '返回').click();
  await button(page, '返回').click();

  await button(page, '比赛倒计日').click();
  await page.getByRole('button', {name: /江边国际马拉松赛/}).click();
  await button(page, '编辑').click();
  await page.getByRole('textbox', {name: '比赛名称'}).fill('我的第一个全马');
  const minutes = page.getByRole('textbox', {name: '分', exact: true});
  await minutes.tap();
  await expect(minutes).toHaveJSProperty('selectionStart', 0);
  await page.keyboard.type('45');
  await expect(minutes).toHaveValue('45');
  await page.getByRole('switch', {name: 'APP启动时'}).click();
  await button(page, '保存').click();
  await expect(page.getByRole('heading', {name: '我的第一个全马'})).toBeVisible();

  await page.reload();
  await expect(page.getByRole('heading', {name: '我的第一个全马'})).toBeVisible();
  await expect(button(page, '编辑')).toBeHidden();
});

test("a race's website doesn't take the place of the app unasked", async ({page}) => {
  const race = {year: 2099, day: '2099-05-01', name: '江边马拉松', confirm: true, publish: true};
  await joinCloud(page.context(), openStore({marathon: [{...race, url: 'race.test'}]}));
  await page.route('https://race.test/**', route =>
    route.fulfill({contentType: 'text/html', body: '<a href="/entry" target="_top">Entry</a>'}),
  );
  await openTool(page, '赛事日历');
  await button(page, '确定').click();
  await page.getByRole('link', {name: '江边马拉松'}).click();
  const question = page.waitForEvent('dialog').then(dialog => dialog.dismiss());
  await page.frameLocator('iframe').getByRole('link', {name: 'Entry'}).click();
  await question;
  await expect(button(page, '倒计日')).toBeVisible();
});

test('the bag is packed from a list that can be changed and restored', async ({page}) => {
  await openTool(page, '比赛行李备忘录');
  await button(page, '推荐清单').click();
  await button(page, '确定').click();
  await page.getByRole('checkbox', {name: '证件-原件'}).click();
  await expect(page.getByText('领取装备用  1/4')).toBeVisible();
  await button(page, '改名 证件-复印件').click();
  await page.getByRole('textbox', {name: '物品名'}).fill('参赛包');
  await button(page, '删除 体检合格证明').click();
  await expect(page.getByText('领取装备用  1/3')).toBeVisible();
  await expect(page.getByRole('checkbox', {name: '参赛包'})).toBeVisible();

  await page.reload();
  await page.getByRole('tab', {name: '工具'}).click();
  await button(page, '比赛行李备忘录').click();
  await expect(page.getByRole('checkbox', {name: '证件-原件'})).toBeChecked();
  await expect(page.getByRole('checkbox', {name: '参赛包'})).toBeVisible();
  await button(page, '清除选择').click();
  await expect(page.getByText('领取装备用  0/3')).toBeVisible();
});

test('the days to a race go on counting while the app stays open over night', async ({page}) => {
  await page.clock.install({time: new Date(2026, 6, 31, 12)});
  await openApp(page);
  await fillStore(page, {STORAGE_KEY_DAY_MATTER_1: [{name: '江边马拉松', date: '2026-08-10'}]});
  await page.reload();
  await page.getByRole('tab', {name: '工具'}).click();
  await button(page, '比赛倒计日').click();
  await expect(button(page, '江边马拉松 10 天')).toBeVisible();
  await page.clock.fastForward('18:00:00');
  await expect(button(page, '江边马拉松 9 天')).toBeVisible();
});

test('over night the race calendar leaves out what is over, and counts the days to the others anew', async ({
  page,
}) => {
  await page.clock.install({time: new Date(2026, 6, 31, 12)});
  const race = {year: 2026, confirm: true, publish: true};
  const store = openStore({
    marathon: [
      {...race, day: '2026-07-31', name: '厦门', fullName: '厦门马拉松'},
      {...race, day: '2026-08-10', name: '上海', fullName: '上海马拉松'},
    ],
  });
  await joinCloud(page.context(), store);
  await openTool(page, '赛事日历');
  await button(page, '确定').click();
  const row = (name: string) => button(page, name).filter({visible: true});
  await page.getByRole('tab', {name: '国际标牌'}).click();
  await expect(row('上海马拉松')).toContainText('10天');
  await page.getByRole('tab', {name: '检索'}).click();
  await expect(row('厦门马拉松')).toBeVisible();
  await page.clock.fastForward('18:00:00');
  await expect(row('厦门马拉松')).toBeHidden();
  await expect(row('上海马拉松')).toContainText('9天');
  await page.getByRole('tab', {name: '国际标牌'}).click();
  await expect(row('上海马拉松')).toContainText('9天');
});
