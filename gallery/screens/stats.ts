import type {Picture, Stored} from '../picture';
import {keyOf, runs} from '../samples';

const tab = {screen: 'MainTab', params: {screen: '统计'}} as const;
const turnTo = (mode: string): Pick<Picture, 'act'> => ({
  act: page => page.getByRole('radio', {name: mode, exact: true}).click(),
});
const result = (day: number, sec: number) => ({
  title: '环湖节奏跑',
  dist: 5000,
  name: '5000m',
  sec,
  time: `${Math.floor(sec / 60)}:${String(sec % 60).padStart(2, '0')}`,
  pace: '5:00',
  date: `2026-07-${day}`,
  value: new Date(2026, 6, day).getTime(),
  key: String(day),
  speed: (5000 * 3600) / sec,
});
const results = [result(10, 1620), result(14, 1580), result(19, 1580), result(21, 1495)];
const best = [...results].reverse();

/** The morning run once more, some days earlier and in another place. */
function elsewhere(days: number, north: number, east: number): Stored {
  const {polylines = []} = runs.easy;
  const start = Number(keyOf(runs.easy)) - days * 86_400_000;
  const run = {
    ...runs.easy,
    date: `2026-07-${String(19 - days).padStart(2, '0')}`,
    startTimeMilliSecond: start,
    polylines: polylines.map(line =>
      line.map(([latitude, longitude, ...more]) => [latitude + north, longitude + east, ...more]),
    ),
  };
  return {[start]: run};
}

export const pictures: Picture[] = [
  {...tab, name: '统计 月'},
  {...tab, name: '统计 日', ...turnTo('日')},
  {...tab, name: '统计 年', ...turnTo('年')},
  {...tab, name: '统计 ALL', ...turnTo('ALL')},
  {...tab, name: '统计 没有数据', isNew: true},
  {
    ...tab,
    name: '月度轨迹',
    stored: {...elsewhere(2, 0.03, 0.02), ...elsewhere(5, -0.05, 0.06)},
    press: ['月度轨迹'],
    act: page => page.locator('[data-map=ready]').waitFor(),
  },
  {
    ...tab,
    name: '我的轨迹 两地',
    stored: elsewhere(2, 9, -5),
    act: async page => {
      await page.getByRole('radio', {name: 'ALL', exact: true}).click();
      await page.getByRole('button', {name: '我的轨迹'}).filter({visible: true}).first().click();
      await page.locator('[data-map=ready]').waitFor();
    },
  },
  {...tab, name: '交叉训练', act: page => page.getByRole('button', {name: '2026-07-20'}).click()},
  {screen: 'Chart', params: {from: 'RESULT_LIST', keys: []}},
  {screen: 'YearCalendar', params: {curYear: 2026}},
  {screen: 'MyPB', params: {description: '我的PB'}},
  {screen: 'MyPB_History', params: {his: results, best10: best, worst10: results, subTitle: ''}},
];
