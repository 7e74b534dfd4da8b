import {GetPace, ToPaceFormat} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';
import type {Lap} from '@/types/run';
import {toNumber} from './lapTable/lapRules';

/** A row of the planned workout: what is to be run, or one end of a repeat block. */
export type PlanRow = {key: string; what: string} & (
  | {kind: 'run'; isTimed: boolean; pace: string; plusMinus: string; time: string; rest: string}
  | {kind: 'repeatStart' | 'repeatEnd'}
);

/** What a name like "节奏" meant for the group stands beside it. */
export const hasNamedPace = ({pace, time1k}: PlanItem) => Boolean(time1k && pace !== time1k);

export function toPlanRow(item: PlanItem, index: number): PlanRow {
  const key = `row${index}`;
  const {count, pace = '', planTime = '', plusMinus} = item;
  if (item.repeatStart) return {key, kind: 'repeatStart', what: `重复 ${count}次`};
  if (item.repeatEnd) return {key, kind: 'repeatEnd', what: '重复结束'};
  const distance = Number(item.distance) || 0;
  const restSecond = Number(item.rest) || 0;
  const rest = restSecond > 0 ? ToPaceFormat(restSecond) : '';
  // Only a rest.
  if (distance === 0) {
    return {key, kind: 'run', what: '', isTimed: false, pace: '', plusMinus: '', time: '', rest};
  }
  const what = `${count}*${distance}`;
  return {
    key,
    kind: 'run',
    what,
    isTimed: !!item.timeMode,
    pace: hasNamedPace(item) ? `${item.time1k} ${pace}` : pace,
    plusMinus: plusMinus ? ` ${plusMinus > 0 ? '+' : ''}${plusMinus}秒` : '',
    time: planTime,
    rest,
  };
}

/** The plan of all laps, so that every pass of a repeat block counts. */
export function getPlanTotals(laps: readonly Lap[]) {
  const sum = (of: (lap: Lap) => number | undefined) =>
    laps.reduce((total, lap) => total + Math.trunc(toNumber(of(lap))), 0);
  const distance = sum(lap => lap.distance);
  const second = sum(lap => lap.planRunSecond);
  return {
    distance,
    pace: GetPace(second, distance),
    time: ToPaceFormat(second),
    rest: ToPaceFormat(sum(lap => lap.rest)),
  };
}
