import {expect, type Page} from '@playwright/test';
import {openStore} from '#server/store.mjs';
import {fillStore, openApp} from './app';
import {joinCloud} from './cloud';
import {test} from './phones';

const SHOE = 7;

const run = (day: number, name: string, km: number) => {
  const startTimeMilliSecond = new Date(2026, 10, day, 7, 30).getTime();
  const latitude = 31.2;
  return {
    kbn: 'time',
    date: `2026-11-${day}`,
    startTimeMilliSecond,
    name,
    totalSecond: km * 300,
    totalTime: `${km * 5}:00`,
    totalDistance: km.toFixed(1),
    averagePace: '5:00',
    gpsMode: true,
    shoeId: SHOE,
    shoeName: '红鞋',
    resultList: [{realDistanceGPS: km * 1000, realRunSecond: km * 300, realRestSecond: 0}],
    heartRateData: Array.from({length: km * 300}, (_, second) => 140 + (second % 10)),
    polylines: [
      Array.from({length: 50}, (_, index) => [latitude, 121 + index / 1000, startTimeMilliSecond + index]),
    ],
  };
};
const runs = [run(20, '江边晨跑', 10), run(18, '节奏跑', 8)];

const rows = (page: Page) => page.getByRole('button', {name: / \d+\.\d公里/});
const message = (page: Page) => page.getByRole('dialog', {name: 'Stridon'});
const confirm = (page: Page) => message(page).getByRole('button', {name: '确定', exact: true}).click();

async function transfer(page: Page, button: '上传' | '下载') {
  await page.getByRole('tab', {name: '数据'}).click();
  await page.getByRole('button', {name: '云端备份'}).click();
  const [from, to] = await page.getByLabel('日期', {exact: true}).all();
  await to.fill('2026-11-30');
  await from.fill('2026-11-9');
  // As on a phone, where a button can be pressed while the field is still being typed into.
  await page.getByRole('button', {name: button, exact: true}).dispatchEvent('click');
}

async function openAbout(page: Page) {
  await page.getByRole('tab', {name: '信息'}).click();
  await page.getByRole('button', {name: '关于StridonApp'}).click();
}

test('runs are backed up, a new phone takes the identity over and has them all back', async ({
  anotherPhone,
}) => {
  const store = openStore();
  const [oldPhone, newPhone] = await Promise.all(
    [1, 2].map(async () => {
      const phone = await anotherPhone();
      await joinCloud(phone, store);
      return phone;
    }),
  );

  await openApp(oldPhone);
  await fillStore(oldPhone, {
    ...Object.fromEntries(runs.map(stored => [stored.startTimeMilliSecond, stored])),
    STORAGE_KEY_MY_SHOE_LIST_1_: [
      {id: SHOE, name: '红鞋', memo: '比赛用', meter: 18_000, second: 5400, count: 2},
    ],
  });
  await oldPhone.reload();
  await transfer(oldPhone, '上传');
  await expect(message(oldPhone)).toContainText('数据上传成功! (2)');
  await confirm(oldPhone);
  await openAbout(oldPhone);
  await oldPhone.getByLabel('输入您的昵称').fill('小王');
  await oldPhone.getByRole('button', {name: '确定', exact: true}).click();
  await expect(message(oldPhone)).toContainText('昵称已经修改');
  await confirm(oldPhone);

  // A reload may have lost the answer to a first registration.
  const [old] = store.find('device', {where: {nickName: '小王'}});
  store.change('device', old.objectId, {isStridon: true});
  await openApp(newPhone);
  await openAbout(newPhone);
  await newPhone.getByRole('button', {name: 'ID说明'}).click();
  await newPhone.getByLabel('输入旧手机的[我的ID]').fill(old.objectId);
  await newPhone.getByRole('button', {name: '换手机'}).click();
  await expect(message(newPhone)).toContainText('新手机权限已经开通');
  await confirm(newPhone);
  await expect(newPhone.getByText('配速员', {exact: true})).toBeVisible();
  await newPhone.getByRole('button', {name: '返回'}).click();

  await transfer(newPhone, '下载');
  await expect(message(newPhone)).toContainText(/跑步数据下载成功!\(2\)\s*跑鞋数据下载成功!/);
  await confirm(newPhone);
  await expect(rows(newPhone)).toHaveText([/江边晨跑/, /节奏跑/]);
  await rows(newPhone).first().click();
  await expect(newPhone.getByText('10km')).toBeVisible();
});

test('the watch account brings its runs, again by other rules, until it is unlinked', async ({
  context,
  page,
}) => {
  const day = new Date(Date.now() - 3 * 86_400_000).toISOString().slice(0, 10);
  const activity = {id: 1, name: '晨跑', start: `${day} 07:00:00`, km: 5, pace: 330};
  const store = openStore({activity: [activity], watchUser: [{user_id: '77', name: '手表小王', sex: 'F'}]});
  await joinCloud(context, store);
  await openApp(page);
  await page.getByRole('tab', {name: '数据'}).click();
  await page.getByRole('button', {name: '郁金香数据下载'}).click();
  await page.getByRole('button', {name: '同意联接郁金香'}).click();
  await page.frameLocator('iframe').getByRole('link', {name: '授权并返回'}).click();
  await expect(page.getByText('手表小王')).toBeVisible();
  await page.getByRole('button', {name: '返回'}).click();

  await page.getByRole('button', {name: '郁金香数据下载'}).click();
  await page.getByRole('button', {name: '下载', exact: true}).click();
  await expect(message(page)).toContainText('数据下载成功! (1)');
  await confirm(page);
  await expect(rows(page)).toHaveCount(1);

  await rows(page).click();
  await page.getByRole('button', {name: '重读郁金香数据'}).click();
  await page.getByRole('checkbox', {name: '距离分段'}).click();
  await page.getByLabel('[快or慢跑米,慢or快跑米...]').fill('2000，700');
  let answer = () => {};
  const held = new Promise<void>(resolve => {
    answer = resolve;
  });
  await context.route(/feeddetail/, route => held.then(() => route.fallback()));
  await page.getByRole('button', {name: '重读数据'}).dispatchEvent('click');
  await expect(page.getByRole('button', {name: '重读数据'})).toHaveCount(0);
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').getByRole('button', {name: '关闭'}).click();
  await expect(page.getByRole('heading', {name: '重读郁金香数据'})).toBeVisible();
  answer();
  await expect(page.getByRole('heading', {name: '重读郁金香数据'})).toHaveCount(0);
  await expect(page.getByRole('button', {name: '重读数据'})).toHaveCount(0);
  await expect(page.getByText('700').first()).toBeVisible();
  await page.getByRole('button', {name: '返回'}).click();

  await openAbout(page);
  await page.getByRole('button', {name: '郁金香', exact: true}).click();
  await page.getByRole('button', {name: '断开郁金香'}).click();
  await expect(page.getByRole('button', {name: '同意联接郁金香'})).toBeVisible();
  expect(store.find('device').map(({yjxToken}) => yjxToken || '')).toEqual(['', '']);
});
