/*
 * Builds the plans that the app finds in its store: the runner's own days, three downloaded plans
 * and a list of group events. A few lists of plan items serve them all, and `groupWorkout` too, by
 * reference, so changing `intervals` changes each place that shows it. The dates are written out,
 * not counted from a clock, and have to be moved by hand if the day of the pictures moves.
 */
import type {CatalogDay, EventRecord} from '@/types/catalog';
import type {PaceGroup, PlanDay, PlanItem, Workout} from '@/types/plan';
import type {Stored} from './picture';

const easy: PlanItem[] = [{count: 1, distance: 8000, pace: '恢复', planTime: '', rest: 0}];
const intervals: PlanItem[] = [
  {count: 1, distance: 2000, pace: '恢复', planTime: '11:00', rest: 360},
  {count: 8, distance: 800, pace: '5k', planTime: '3:15', rest: 120},
  {count: 1, distance: 2000, pace: '恢复', planTime: '11:00', rest: 0},
];
const tempo: PlanItem[] = [{count: 3, distance: 3000, pace: '节奏', planTime: '13:00', rest: 180}];

/**
 * `point` follows from the kind: 放松跑 gives false, 间歇跑 gives true. `more` is spread last, so the
 * race day can replace the `kbn` set here.
 */
const day = (date: string, kind: string, name: string, more: Partial<PlanDay>): PlanDay => ({
  day: date,
  kind,
  point: !/放松|有氧/.test(kind),
  kbn: 'ziz',
  name,
  paceMode: 'MARATHON',
  ...more,
});

/** A runner's plans around the day of the pictures, newest first. */
const planDays: PlanDay[] = [
  day('2026-08-02', '比赛日', '湖畔半程马拉松', {kbn: 'race', raceDistance: 21097}),
  day('2026-07-26', '耐力跑', '周日长距离，和大家一起', {
    kbn: 'time',
    targetMode: 'DIS',
    targetDistance: 24000,
  }),
  day('2026-07-24', '节奏跑', '3 × 3000 @ 节奏', {plan: tempo}),
  day('2026-07-22', '间歇跑', '8 × 800 含热身和放松', {plan: intervals}),
  day('2026-07-20', '放松跑', '轻松跑八公里', {plan: easy}),
  day('2026-07-16', '间歇跑', '8 × 800', {plan: intervals}),
  day('2026-07-13', '放松跑', '放松', {plan: easy}),
];

export const group330: PaceGroup = {
  name: '330',
  colorNameE: '330',
  color: '#912CEE',
  fontColor: 'white',
  pace: {},
};

/** A workout at the paces of a group, as an editor gets it. */
export const groupWorkout = {
  planDesc: '8 × 800 含热身和放松',
  paceMode: 'MARATHON',
  colorNameE: '330',
  planList: [
    intervals[0],
    {repeatStart: true, count: 4, distance: 0},
    {
      ...intervals[1],
      count: 2,
      plusMinus: -5,
      teamCount: [
        {name: 315, op: 'LE', count: 3},
        {name: 330, op: 'GE', count: 2},
      ],
    },
    {repeatEnd: true, distance: 0},
    intervals[2],
  ],
} satisfies Workout;

/**
 * A bare date is parsed as midnight UTC and printed in UTC again, so the time zone of the machine
 * doesn't matter. Place 27 from 2026-07-06 gives 2026-08-02.
 */
const dayFrom = (first: string, place: number) =>
  new Date(Date.parse(first) + place * 86_400_000).toISOString().slice(0, 10);

/**
 * Monday to Sunday, as the three first days passed to `catalogPlan` are Mondays. There must be
 * seven rows, because the place is taken modulo 7. The long run copies the easy item, so that its
 * 20000 metres don't reach the other plans.
 */
const WEEK = [
  {kind: '有氧恢复', memo: '轻松跑，能聊天的速度', planList: easy},
  {kind: '间歇训练', memo: '8 × 800，热身和放松各两公里', planList: intervals, point: true},
  {kind: '休息', memo: '休息', planList: []},
  {kind: '节奏训练', memo: '3 × 3000 @ 节奏', planList: tempo, point: true},
  {kind: '力量训练', memo: '核心', planList: []},
  {kind: '休息', memo: '休息', planList: []},
  {kind: '耐力训练', memo: '周末长距离', planList: [{...easy[0], distance: 20000}], point: true},
];

/** Four weeks of a downloaded plan. */
const catalogPlan = (planId: string, first: string): CatalogDay[] =>
  Array.from({length: 28}, (_, place) => {
    // `planList` moves under `plan` and the rest of the row stays on top. Place 8 of plan `a`
    // takes row 1, the intervals, and becomes `a8` with `no` 9.
    const {planList, ...day} = WEEK[place % 7];
    return {
      ...day,
      planId: `${planId}${place}`,
      no: place + 1,
      day: dayFrom(first, place),
      week: '',
      plan: {paceMode: 'MARATHON', planList},
    };
  });

/**
 * Unlike in `day`, only the exact kind 放松跑 is without `point`.
 */
const event = (no: number, day: string, kind: string, memo: string, planList: PlanItem[]): EventRecord => ({
  eventId: `event${no}`,
  no,
  day,
  kind,
  memo,
  week: '备赛期',
  commit: true,
  point: kind !== '放松跑',
  startTime: `${day} 19:00:00`,
  plan: {paceMode: 'MARATHON', planList},
});

/**
 * The end of each detail key is a `planId` of the tab list, so the two must change together.
 * `reverse` turns round a fresh array, which puts just the runner's own plan newest first. `max`
 * and `min` are the highest and lowest `no` among the events.
 */
export const planData: Stored = {
  STORAGE_KEY_MY_WEEK_PLAN_LIST_1_: planDays,
  STORAGE_KEY_PLAN_RUNNER_TAB_1: [
    {planId: 'runner2026', planName: '当前计划'},
    {planId: 'half', planName: '半马四周', isReStart: true},
    {planId: 'full', planName: '全马备赛'},
  ],
  STRIDON_KEY_PLAN_DETAIL_1_runner2026: catalogPlan('a', '2026-07-06').reverse(),
  STRIDON_KEY_PLAN_DETAIL_1_half: catalogPlan('b', '2026-07-13'),
  STRIDON_KEY_PLAN_DETAIL_1_full: catalogPlan('c', '2024-03-04'),
  STORAGE_KEY_VIP_PLAN_LIST_1: {
    updateDate: '2026-07-22 9:00:00',
    max: 3,
    min: 1,
    plans: [
      event(3, '2026-07-23', '间歇跑', '8 × 800，一起跑', intervals),
      event(2, '2026-07-21', '节奏跑', '3 × 3000', tempo),
      event(1, '2026-07-14', '放松跑', '聊着跑', easy),
    ],
  },
};
