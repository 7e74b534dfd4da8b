import {GetSecond, GetSecondByTime, ToPaceFormat} from '@/shell/CommonUtil';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import {DEFAULT_PACE_ZONE} from '@/shell/presets/zones';
import type {GroupPaces, PaceGroup} from '@/types/plan';

/** Marathon targets as hours and two digits of minutes. */
const FASTEST = 200;
export const SLOWEST = 615;
export const isTarget = (target: number | string) => Number(target) >= FASTEST && Number(target) <= SLOWEST;

const [CAPTIONS, ...TABLE] = DEFAULT_paceDataMarathon;

/** "250" is 170 minutes. */
const minutesOf = GetSecond;

type PaceName = Exclude<keyof GroupPaces, 'name'>;

/** A pace for a target, on the line through its neighbours in the table. */
export function getTimeByLine(target: string, pace: PaceName): string {
  const known = TABLE.find(({name}) => name === target)?.pace[pace];
  if (known) return known;
  const above = TABLE.findIndex(({name}) => name > target);
  const upper = above < 0 ? TABLE.length - 1 : Math.max(1, above);
  const [x0, x1] = [TABLE[upper - 1], TABLE[upper]].map(({name}) => minutesOf(name));
  const [y0, y1] = [TABLE[upper - 1], TABLE[upper]].map(group => GetSecond(group.pace[pace]));
  return ToPaceFormat(Math.trunc(y0 + ((y1 - y0) / (x1 - x0)) * (minutesOf(target) - x0)));
}

/** Riegel's formula: what a marathon takes, the shorter races take these parts of. */
const partOfMarathon = (km: number) => (km / 42.195) ** 1.06;

/** The paces and race times that go with a marathon target: a row of the table, or one between its rows. */
export function getPaceDataByFinishTime(target: string): PaceGroup {
  const known = TABLE.find(({name}) => name === target);
  if (known) return known;

  const marathon = minutesOf(target) * 60;
  const second1k = marathon / 42.195;
  const race = (km: number) => {
    const seconds = marathon * partOfMarathon(km);
    return {time: ToPaceFormat(seconds), pace: ToPaceFormat(seconds / km)};
  };
  const [fiveK, tenK, half] = [5, 10, 21.0975].map(race);
  const line = (pace: PaceName) => getTimeByLine(target, pace);
  const zone = DEFAULT_PACE_ZONE.find(({min, max}) => min <= Number(target) && Number(target) <= max);
  return {
    color: zone?.color ?? 'red',
    fontColor: zone?.fontColor ?? 'white',
    name: target,
    colorNameE: target,
    threeK: ToPaceFormat(3 * GetSecondByTime(line('threeK'))),
    fiveK: fiveK.time,
    tenK: tenK.time,
    half: half.time,
    marathon: ToPaceFormat(marathon),
    pace: {
      mile: ToPaceFormat(second1k / 1.3),
      threeK: line('threeK'),
      fiveK: fiveK.pace,
      tenK: tenK.pace,
      half: half.pace,
      marathon: ToPaceFormat(second1k),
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
