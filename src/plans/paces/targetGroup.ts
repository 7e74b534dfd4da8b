import {equalRaces, targetMinutes} from '@/records/RunDataUtil';
import {GetSecond, GetSecondByTime, ToPaceFormat} from '@/shell/CommonUtil';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import {DEFAULT_PACE_ZONE} from '@/shell/presets/zones';
import type {GroupPaces, PaceGroup} from '@/types/plan';

/** Marathon targets as hours and two digits of minutes. */
const FASTEST = 200;
export const SLOWEST = 615;
export const isTarget = (target: number | string) => Number(target) >= FASTEST && Number(target) <= SLOWEST;

const [CAPTIONS, ...TABLE] = DEFAULT_paceDataMarathon;

type PaceName = Exclude<keyof GroupPaces, 'name'>;

/** A pace for a target, on the line through its neighbours in the table. */
export function getTimeByLine(target: string, pace: PaceName): string {
  const known = TABLE.find(({name}) => name === target)?.pace[pace];
  if (known) return known;
  const above = TABLE.findIndex(({name}) => name > target);
  const upper = above < 0 ? TABLE.length - 1 : Math.max(1, above);
  const [x0, x1] = [TABLE[upper - 1], TABLE[upper]].map(({name}) => targetMinutes(name));
  const [y0, y1] = [TABLE[upper - 1], TABLE[upper]].map(group => GetSecond(group.pace[pace]));
  return ToPaceFormat(Math.trunc(y0 + ((y1 - y0) / (x1 - x0)) * (targetMinutes(target) - x0)));
}

/** The paces and race times that go with a marathon target: a row of the table, or one between its rows. */
export function getPaceDataByFinishTime(target: string): PaceGroup {
  const known = TABLE.find(({name}) => name === target);
  if (known) return known;

  const {times, paces} = equalRaces(targetMinutes(target) * 60);
  const line = (pace: PaceName) => getTimeByLine(target, pace);
  const zone = DEFAULT_PACE_ZONE.find(({min, max}) => min <= Number(target) && Number(target) <= max);
  return {
    color: zone?.color ?? 'red',
    fontColor: zone?.fontColor ?? 'white',
    name: target,
    colorNameE: target,
    threeK: ToPaceFormat(3 * GetSecondByTime(line('threeK'))),
    ...times,
    pace: {
      ...paces,
      threeK: line('threeK'),
      threshold: line('threshold'),
      threshold2: line('threshold2'),
      recovery: line('recovery'),
      aerobic: line('aerobic'),
      aerobic2: line('aerobic2'),
      hyperoxia: line('hyperoxia'),
    },
  };
}

/** A target as it may be typed, with the minutes from 60 on carried over: 275 is 315. */
export function carried(target: number): number {
  const [hours, minutes] = [Math.trunc(target / 100), target % 100];
  return minutes < 60 ? target : (hours + 1) * 100 + minutes - 60;
}

/** The groups that the runner wants to see, under the captions of their table. */
export const toFocusGroups = (targets: readonly number[]): PaceGroup[] => [
  CAPTIONS,
  ...[...targets].sort((a, b) => a - b).map(target => getPaceDataByFinishTime(String(target))),
];
