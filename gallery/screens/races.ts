import type {Page} from '@playwright/test';
import type {Picture} from '../picture';

const half = {
  name: '杭州半程马拉松',
  date: '2026-06-14',
  distance: 21.0975,
  distanceName: '半马',
  finishTime: '1:45',
  isGunTime: true,
};

const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click();

/** Two minutes behind the gun, and with one sign that was missed. */
async function race(page: Page) {
  await press(page, '发令枪响');
  await page.clock.runFor(118_000);
  await press(page, '过起跑线');
  for (const sign of ['过1Km', '过2Km', '过3Km']) {
    await page.clock.runFor(297_000);
    await press(page, sign);
  }
  await page.clock.runFor(61_000);
}

export const pictures: Picture[] = [
  {screen: 'RaceAdd', params: undefined},
  {screen: 'RaceAdd', name: '加入计划', params: {raceDistance: 21_097}, press: ['加入我的计划']},
  {screen: 'StartRace', params: half},
  {screen: 'StartRace', name: '比赛中', params: half, act: race},
  {
    screen: 'StartRace',
    name: '锁定',
    params: half,
    act: async page => {
      await race(page);
      await press(page, '锁屏');
    },
  },
  {
    screen: 'StartRace',
    name: '校正',
    params: half,
    act: async page => {
      await race(page);
      await press(page, '校正');
    },
  },
  {
    screen: 'StartRace',
    name: '明细',
    params: half,
    act: async page => {
      await race(page);
      await press(page, '跑步明细');
    },
  },
];
