import type {Page} from '@playwright/test';
import type {Picture, Stored} from '../picture';
import {lakeRoute} from '../samples';

const {name, naviPolylines: polylines, wayPoints} = lakeRoute;
const lake = {polylines, hasKmMarker: true, totalDistance: 10_000};
const figures = {averagePace: '5:18', totalRunSecond: 3180, heartRate: 152};
const route = {name, totalDistance: 10_000, polylines, wayPoints};

const rows = [
  {key: '1', name, totalDistance: 10_012, shareStr: '口令', trackId: 'a1'},
  {key: '2', name: '世纪公园外圈，从三号门出发经过民生路', totalDistance: 5003, shareStr: '', trackId: ''},
];
const document = {...rows[0], polylines: polylines.map(line => line.map(Object.values)), wayPoints};

export const stored: Stored = {
  STORAGE_KEY_ALL_TRACK_LIST_1: rows,
  TRACK_DETAIL_1: document,
  TRACK_DETAIL_2: {...document, ...rows[1]},
};

/** Two points, a hundred metres or so from each other. */
async function draw(page: Page) {
  await page.locator('[data-map=ready]').waitFor();
  await page.getByRole('button', {name: '添加', exact: true}).click();
  const map = await page.locator('[data-map=ready]').boundingBox();
  if (!map) return;
  await page.mouse.move(map.x + 200, map.y + 150);
  await page.mouse.down();
  await page.mouse.move(map.x + 120, map.y + 100, {steps: 5});
  await page.mouse.up();
  await page.getByRole('button', {name: '添加', exact: true}).click();
}

const chooseSatellite = (page: Page) => page.getByRole('radio', {name: '卫星'}).click();

export const pictures: Picture[] = [
  {screen: 'MapBox_BigMapPage', params: {...lake, ...figures}, press: ['公里牌']},
  {screen: 'MapGaode_BigMapPage', params: {...lake, ...figures}, press: ['公里牌']},
  {screen: 'MapGaode_BigMapPage', name: '卫星', params: {...lake, ...figures}, act: chooseSatellite},
  {screen: 'TrackList'},
  {screen: 'TrackList', name: '没有路线', isNew: true},
  {screen: 'Track_Detail', params: {from: 'TRACK_LIST', key: '1', ...route}, press: ['路点信息']},
  {
    screen: 'Track_Detail',
    name: '计划',
    params: {from: 'TRACK_LIST', key: '1', ...route},
    press: ['加入我的计划'],
  },
  {screen: 'MapBox_Track_Add', params: {mode: 'UPDATE', ...route}, press: ['路点信息', '移动路点']},
  {
    screen: 'MapBox_Track_Add',
    name: '手绘',
    params: {mode: 'ADD', name: '手绘路线', totalDistance: 0, polylines: [], center: polylines[0][0]},
    act: draw,
  },
  {
    screen: 'MapBox_Track_WayPoint',
    params: {mode: 'MODIFY_WAY_POINT', polylines, wayPoints},
    press: ['后一个'],
  },
  {
    screen: 'MapBox_Track_WayPoint',
    name: '起点',
    params: {mode: 'RESET_START_POINT', polylines},
    press: ['后一个'],
  },
];
