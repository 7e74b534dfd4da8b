import {GetSecondByFinish, pad} from '@/shell/CommonUtil';
import {FULL, HALF} from '@/shell/marathon';

/** What a race is run for. */
export type RaceTarget = {
  name: string;
  /** Kilometres. */
  distance: number;
  distanceName: string;
  /** "h:mm" */
  finishTime: string;
  /** The target counts from the gun; otherwise from the start line. */
  isGunTime: boolean;
};

export const DISTANCES = [
  {label: '全马', value: String(FULL)},
  {label: '半马', value: String(HALF)},
  {label: '10km', value: '10'},
] as const;

export const nameOfDistance = (km: number): string =>
  DISTANCES.find(({value}) => Number(value) === km)?.label ?? '';

/** Plan days keep whole metres, which cut a half marathon short. */
export function kilometresOf(raceDistance: number | undefined): number {
  if (!raceDistance) return FULL;
  return raceDistance === 21_097 ? HALF : raceDistance / 1000;
}

export const toRaceDistance = (km: number) => Math.trunc(km * 1000 + 1e-6);

/** "300" is three hours, "39" are 39 minutes. Nothing was typed as long as it adds up to nothing. */
export function typedFinish(digits: string): string | null {
  const [hour, ...minutes] = pad(digits, 3);
  const finishTime = `${hour}:${minutes.join('')}`;
  return GetSecondByFinish(finishTime) > 0 ? finishTime : null;
}

/** "2:05" as the race is announced: each digit by itself, without an hour that isn't there. */
export function spokenTarget({distance, finishTime, isGunTime}: RaceTarget): string {
  const [hour, tens, units] = finishTime.replace(':', '');
  const mode = isGunTime ? '枪声成绩' : '净成绩';
  return `${distance}公里 ${hour === '0' ? '' : hour} ${tens} ${units} Stridon  跑${mode}`;
}
