import type {Page} from '@playwright/test';
import type {Picture} from '../picture';
import {group330} from '../planSamples';
import {lakeRoute, workout} from '../samples';

const target = {targetMode: 'NONE', targetDistance: '', targetSecond: ''} as const;

const closeSettings = (page: Page) => page.getByRole('button', {name: '关闭', exact: true}).click();

/** Half a minute into the run, with its buttons unlocked. */
async function run(page: Page) {
  await closeSettings(page);
  await page.getByRole('button', {name: '开始训练'}).click();
  await page.clock.runFor(30_000);
  await page.getByRole('button', {name: '长按解锁'}).hover();
  await page.mouse.down();
  await page.clock.runFor(1000);
  await page.mouse.up();
}

async function runOnMap(page: Page) {
  await run(page);
  await page.getByRole('button', {name: '地图', exact: true}).click();
}

/** The same with a chest strap. */
async function runWithStrap(page: Page) {
  await page.getByRole('button', {name: '关闭', exact: true}).click();
  await page.getByRole('button', {name: '心率'}).click();
  await page.getByRole('button', {name: '搜索蓝牙'}).click();
  await page.clock.runFor(1100);
  await page.getByRole('button', {name: '开始训练'}).click();
  await page.clock.runFor(90_000);
  // He stands still.
  await page.getByRole('button', {name: '确定'}).click();
}

const withHeartRate = {heartRate_running: true};

export const pictures: Picture[] = [
  {screen: 'Time_Add', params: target},
  {screen: 'Time_Run', params: target},
  {screen: 'Time_Run', name: '跑步中', params: target, act: run},
  {
    screen: 'Time_Run',
    name: '路线地图',
    params: {...target, ...lakeRoute, showMap: true},
    act: closeSettings,
  },
  {screen: 'Time_Run', name: '跑步中 地图', params: {...target, ...lakeRoute, showMap: true}, act: run},
  {screen: 'Interval_Run', name: '跑步中 地图', params: workout, act: runOnMap},
  {screen: 'Time_Run', name: '心率', params: target, settings: withHeartRate, act: runWithStrap},
  {
    screen: 'Time_Run',
    name: '心率区间',
    params: target,
    settings: withHeartRate,
    act: async page => {
      await runWithStrap(page);
      await page.getByRole('button', {name: '心率'}).click();
    },
  },
  {
    screen: 'Time_Run',
    name: '心率 地图',
    params: {...target, showMap: true},
    settings: withHeartRate,
    act: runWithStrap,
  },
  {screen: 'Interval_Run', params: workout},
  {screen: 'Interval_Run', name: '跑步中', params: workout, act: run},
  {screen: 'Interval_Run', name: '心率', params: workout, settings: withHeartRate, act: runWithStrap},
  {screen: 'Interval_Run', name: '设置', params: workout, press: ['关闭', '设置']},
  {screen: 'Time_Run', name: '设置', params: target, press: ['关闭', '设置']},
  {
    screen: 'ZizSpeedRun_DoPlan',
    name: '跑步中',
    params: {...workout, paceMode: 'MARATHON', paceData: group330},
    act: run,
  },
];
