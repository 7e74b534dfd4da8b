import type {PlanDay, PlanItem} from '@/types/plan';
import type {Stored} from './picture';

const easy: PlanItem[] = [{count: 1, distance: 8000, pace: '恢复', planTime: '', rest: 0}];
const intervals: PlanItem[] = [
  {count: 1, distance: 2000, pace: '恢复', planTime: '11:00', rest: 360},
  {count: 8, distance: 800, pace: '5k', planTime: '3:15', rest: 120},
  {count: 1, distance: 2000, pace: '恢复', planTime: '11:00', rest: 0},
];
const tempo: PlanItem[] = [{count: 3, distance: 3000, pace: '节奏', planTime: '13:00', rest: 180}];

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

export const planData: Stored = {STORAGE_KEY_MY_WEEK_PLAN_LIST_1_: planDays};
