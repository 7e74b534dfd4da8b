import {expect, type Page, test} from '@playwright/test';
import {fillStore, openApp} from './app';
import {serveTiles} from './tiles';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const map = (page: Page) => page.locator('[data-map=ready]').last();

/** Once round a block in Shanghai, in 20 minutes. */
const startTimeMilliSecond = new Date(2026, 6, 20, 7, 0).getTime();
const run = {
  kbn: 'time',
  ver: 4,
  date: '2026-07-20',
  startTimeMilliSecond,
  name: '晨跑',
  gpsMode: true,
  totalSecond: 1200,
  totalTime: '20:00',
  totalDistance: '4.0',
  distance: 4000,
  averagePace: '5:00',
  resultList: [{realDistanceGPS: 4000, realRunSecond: 1200, realRestSecond: 0}],
  polylines: [
    Array.from({length: 400}, (_, place) => [
      31.23 + 0.0058 * Math.sin(place / 64),
      121.47 + 0.0067 * Math.cos(place / 64),
      startTimeMilliSecond + place * 3000,
    ]),
  ],
};

async function openRun(page: Page) {
  await openApp(page);
  await fillStore(page, {[startTimeMilliSecond]: run});
  await page.reload();
  await page.getByRole('tab', {name: '数据'}).click();
  await page.getByRole('button', {name: /^晨跑/}).click();
}

test('a run is on the map, with its kilometres, and has a page for itself', async ({page}) => {
  await serveTiles(page);
  await openRun(page);
  await map(page).waitFor();
  await button(page, '公里牌').click();
  await expect(page.getByText('3', {exact: true}).first()).toBeVisible();
  await button(page, '放大地图').click();
  await expect(page.getByRole('heading', {name: '地图'})).toBeVisible();
  await map(page).waitFor();
  await button(page, '缩小地图').click();
  await expect(page.getByRole('heading', {name: '晨跑'})).toBeVisible();
  await expect(page.getByText('地图图片没有取到')).toHaveCount(0);
});

test('without map pictures the track is there; without WebGL everything else is', async ({page}) => {
  await openRun(page);
  await map(page).waitFor();
  await expect(page.getByText('地图图片没有取到，请检查网络')).toBeVisible();

  await page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await page.reload();
  await page.getByRole('tab', {name: '数据'}).click();
  await page.getByRole('button', {name: /^晨跑/}).click();
  await expect(page.getByText('这里显示不了地图')).toBeVisible();
  await button(page, '编辑').click();
  await expect(page.getByLabel('标题')).toHaveValue('晨跑');
});
