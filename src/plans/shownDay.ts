import {getDayPlanDistance} from '@/records/RunDataUtil';
import {copyJson, Substr} from '@/shell/CommonUtil';
import {inJson} from '@/shell/shapes';
import {rowsOrWorkout} from '@/shell/tables/plan';
import type {PaceGroup, PlanDayKind, PlanItem, Workout} from '@/types/plan';

/** What tiles and calendars show of a day: one of the runner's own, one of the catalogue, or an event of the group. */
export type ShownDay = {
  day?: string;
  kind?: string;
  kbn?: PlanDayKind;
  name?: string;
  memo?: string;
  /** Key workout. */
  point?: boolean;
  isCancel?: boolean;
  /** Only events have one. */
  startTime?: string;
  paceMode?: Workout['paceMode'];
  timeMode?: boolean;
  /** Rows alone, a workout around them, or the text of one. */
  plan?: PlanItem[] | Workout | string;
};

/** The workout of a day with the pace mode that goes with it; its rows are free to be changed. */
export function workoutOf({plan, paceMode, timeMode}: ShownDay): Workout & {planList: PlanItem[]} {
  const workout = read(plan);
  return {
    paceMode: paceMode ?? workout.paceMode,
    timeMode: timeMode ?? workout.timeMode,
    planList: copyJson(workout.planList ?? []),
  };
}

function read(plan: ShownDay['plan']): Workout {
  const workout = typeof plan === 'string' ? inJson(rowsOrWorkout)(plan) : plan;
  return Array.isArray(workout) ? {planList: workout} : (workout ?? {});
}

/** Metres that a day asks of a runner of the group. */
export const plannedMetres = (day: ShownDay, group: PaceGroup): number =>
  getDayPlanDistance({...day, plan: read(day.plan)}, group);

const TITLE_WIDTH = 40;

/** A text in one line, as long as a title may be. */
export const toTitle = (text: string) => Substr(text.replace(/[\r\n]/g, ' '), 0, TITLE_WIDTH);

const KINDS = [
  ['恢复', '放松跑'],
  ['放松', '放松跑'],
  ['有氧', '有氧跑'],
  ['配速', '节奏跑'],
  ['间歇', '间歇跑'],
  ['速度', '间歇跑'],
  ['节奏', '节奏跑'],
  ['耐力', '耐力跑'],
  ['比赛', '耐力跑'],
];

/** The kind under which a workout of that title is saved. */
export const kindOfTitle = (title: string): string => KINDS.find(([word]) => title.includes(word))?.[1] ?? '';

/** A day of strength training is done with another app. */
export const isStrength = ({kind}: ShownDay) => Boolean(kind?.includes('力量'));

export function strengthHint({memo = ''}: ShownDay): string {
  const what = /训练|练习/.test(memo) ? memo : `${memo}训练`;
  return `\r\n请打开微信NTC小程序\n做《${what}》\n`;
}
