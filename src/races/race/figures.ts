import {ToPaceFormat} from '@/shell/CommonUtil';
import type {RaceKmRow} from '@/types/run';
import {finishOf, type RaceState, signBefore, signsOf} from './state';

/** Seconds between two instants. */
const between = (from: number, to: number) => (to - from) / 1000;

export const gunSecond = ({gun, now}: RaceState) => (gun ? between(gun, now) : 0);
export const delaySecond = ({gun, line}: RaceState) => (line ? between(gun, line) : 0);
export const netSecond = ({line, now}: RaceState) => (line ? Math.max(0, between(line, now)) : 0);

/** The pace at which the target is met from the start line on. */
export const delayPace = (race: RaceState) =>
  (finishOf(race.target) - delaySecond(race)) / race.target.distance;

/** Seconds since the last sign; of the first kilometre since the gun. */
export function kilometreSecond(race: RaceState): number {
  const last = signBefore(race, race.curK);
  return last ? between(race.signs[last - 1], race.now) : gunSecond(race);
}

/** The pace that the rest of the race needs. Below 0 no pace meets the target any more. */
export function neededPace(race: RaceState): number {
  const {target, signs, plannedFrom, gun} = race;
  if (!plannedFrom) return delayPace(race);
  if (plannedFrom >= target.distance) return 0;
  return (finishOf(target) - between(gun, signs[plannedFrom - 1])) / (target.distance - plannedFrom);
}

/** When the next sign should come. */
export function dueAt(race: RaceState): number {
  const {curK, signs, line} = race;
  const last = signBefore(race, curK);
  return (last ? signs[last - 1] : line) + neededPace(race) * (curK - last) * 1000;
}

/** Net, up to the last sign. */
export function averagePace({lastK, signs, line, target}: RaceState): number | '' {
  return lastK ? between(line, signs[lastK - 1]) / signsOf(target.distance)[lastK - 1].Nk : '';
}

/** Since the sign before, or since the line. A sign that was taken back and is still to come keeps its old time. */
export function splitSecond(race: RaceState, k: number): number {
  const {signs, line} = race;
  const at = signs[k - 1];
  const before = signBefore(race, k, at);
  return between(before ? signs[before - 1] : line, at);
}

/** Seconds ahead of the plan. */
export const aheadOfPlan = ({gun, signs}: RaceState, k: number, planSecond: number) =>
  planSecond - between(gun, signs[k - 1]);

/** The signs as they are stored and shown. */
export function kilometresOfRace(race: RaceState): Required<Omit<RaceKmRow, 'totalTime' | 'averagePace'>>[] {
  const {target, signs, gun, warned} = race;
  return signsOf(target.distance).map(({Nk, name}, index) => {
    const k = index + 1;
    const planSecond = (finishOf(target) / target.distance) * Nk;
    const planned = {
      Nk,
      name,
      planSecond,
      planTime: ToPaceFormat(planSecond),
      beforeEndSpeakFlg: warned.includes(k),
    };
    if (!signs[index]) {
      return {...planned, realSecond: 0, realTime: '', cur1kTime: '', delay: '', delayFlag: ''};
    }
    const realSecond = between(gun, signs[index]);
    const ahead = planSecond - realSecond;
    const delay = ToPaceFormat(ahead);
    return {
      ...planned,
      realSecond,
      realTime: ToPaceFormat(realSecond),
      cur1kTime: ToPaceFormat(splitSecond(race, k)),
      delay,
      delayFlag: delay === '0:00' ? '★ ' : ahead > 0 ? '快 ' : '慢 ',
    };
  });
}
