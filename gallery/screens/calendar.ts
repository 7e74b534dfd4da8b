/*
 * Shows the race calendar, the countdown and the packing list. Races and days are dated by their
 * distance from `TODAY`, so they move along when that day is changed. `stored` is not exported,
 * unlike in the calculators: it reaches only the pictures built from `calendar` or `countdown` and
 * those that name it.
 */
import type {DayMatter, OfficialRace} from '@/types/races';
import {TODAY} from '../app';
import type {Picture, Stored} from '../picture';

const DAY = 86_400_000;
/**
 * The day is the one in UTC. Negative distances lie in the past.
 */
const fromNow = (days: number) => new Date(TODAY.getTime() + days * DAY).toISOString().slice(0, 10);

/**
 * The id joins distance and name, as in `4江边10公里`, so races on one day stay apart as long as their
 * names differ.
 */
const race = (
  days: number,
  name: string,
  fullName: string,
  more: Partial<OfficialRace> = {},
): OfficialRace => ({
  objectId: `${days}${name}`,
  year: Number(fromNow(days).slice(0, 4)),
  day: fromNow(days),
  name,
  fullName,
  fireTime: '07:30',
  size: 'full 30000, half 5000',
  entryPeriod: '10.08 - 11.20',
  confirm: true,
  publish: true,
  isCancel: false,
  ...more,
});

/**
 * Three races share the fourth day: a cancelled one, a plain one and one that is not published.
 * The detail and edit pictures take `races[4]`, so a race put in before it changes what they show.
 */
const races = [
  race(0, '厦门马拉松', '2026厦门马拉松'),
  race(4, '环湖半马', '环湖半程马拉松赛', {isCancel: true}),
  race(4, '江边10公里', '江边10公里精英赛'),
  race(4, '老街夜跑', '老街城市夜跑', {publish: false}),
  race(18, '衡水湖', '衡水湖马拉松'),
  race(26, '深圳宝安', '深圳宝安马拉松'),
  race(60, '无锡马拉松', '无锡马拉松赛'),
];

const day = (days: number, name: string, more: Partial<DayMatter> = {}): DayMatter => ({
  name,
  date: fromNow(days),
  time: '07:30:00',
  fontColor: 'black',
  avatarSource: '',
  isDefault: false,
  ...more,
});
/**
 * The days cover the past, the day itself and the future. `days[2]`, with the longest name, is
 * used by the detail pictures.
 */
const days = [
  day(-10, '湖畔半程马拉松'),
  day(0, '公园定向赛'),
  day(18, '2026年衡水湖国际马拉松赛暨全国锦标赛', {isDefault: true}),
  day(140, '无锡马拉松', {fontColor: '#8B2323'}),
];

const stored: Stored = {STORAGE_KEY_OFFICIAL_RACE_SERVER_1_: races, STORAGE_KEY_DAY_MATTER_1: days};
const settings = {raceUpdateDate: '2099-01-01 09:00:00'};
/**
 * `as const` keeps the screen's name a literal; as a plain string it would not fit `Picture`. An
 * entry that spreads this and gives its own `settings` replaces these as a whole.
 */
const calendar = {
  screen: 'OfficialRace_List',
  params: {description: '赛事日历', from: 'TOOL_LIST', subTitle: '', mode: ''},
  stored,
  settings,
} as const;
const countdown = {
  screen: 'DaysMatter_List',
  params: {description: '比赛倒计日', from: 'TOOL_LIST', subTitle: '', mode: ''},
  stored,
} as const;
/**
 * Has no stored documents, so one picture fills the list by pressing buttons and the other shows
 * it empty.
 */
const checklist = {
  screen: 'RaceItemCheckList',
  params: {description: '比赛行李备忘录', from: 'TOOL_LIST', subTitle: '', mode: ''},
} as const;

export const pictures: Picture[] = [
  calendar,
  {
    ...calendar,
    name: '日期别',
    // The tab is opened first, then its groups are unfolded.
    act: async page => {
      await page.getByRole('tab', {name: '日期别'}).click();
      await page.getByRole('button', {name: '全部展开'}).click();
    },
  },
  {...calendar, name: '检索', act: page => page.getByRole('tab', {name: '检索'}).click()},
  {...calendar, name: '国际标牌', act: page => page.getByRole('tab', {name: '国际标牌'}).click()},
  {screen: 'OfficialRace_Detail', params: {data: races[4]}, settings: {isAdmin: true}},
  {screen: 'OfficialRace_Edit', params: {mode: 'EDIT', data: races[4]}, settings: {isAdmin: true}},
  {...countdown, settings: {showPast: true, isBig_DayMatter: true}},
  {...countdown, name: '列表', settings: {showPast: true, isBig_DayMatter: false}},
  {screen: 'DaysMatter_Add'},
  {screen: 'DaysMatter_Detail', params: {data: days[2]}, settings: {isDay_DayMatter: false}},
  {
    screen: 'DaysMatter_Detail',
    name: '编辑',
    params: {data: days[2], canEdit: true},
    stored,
    press: ['编辑'],
  },
  {...checklist, press: ['推荐清单', '确定']},
  {...checklist, name: '空'},
];
