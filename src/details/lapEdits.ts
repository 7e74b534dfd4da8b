import {isEmpty} from '@/shell/CommonUtil';
import type {Lap} from '@/types/run';
import {lapRules, toNumber} from './lapTable/lapRules';
import type {LapKind} from './lapTable/types';

/** The laps of a run while they are corrected, and its running time as it follows from them. */
export type EditedLaps = {
  kind: LapKind;
  gpsMode: boolean;
  laps: readonly Lap[];
  totalSecond: number;
  /** The running time went on through laps without distance. */
  countsEmptyLaps: boolean;
};

export function openLaps(
  kind: LapKind,
  laps: readonly Lap[],
  {gpsMode = false, totalSecond}: {gpsMode?: boolean; totalSecond?: number},
): EditedLaps {
  const ran = laps.reduce((sum, lap) => sum + toNumber(lap.realRunSecond), 0);
  const isEmptyLap = (lap: Lap) =>
    toNumber(lap.realRunSecond) > 0 && lapRules[kind].distanceOf(lap, gpsMode) === 0;
  // Each lap's seconds are rounded.
  const countsEmptyLaps = laps.some(isEmptyLap) && toNumber(totalSecond) >= ran - laps.length;
  return {kind, gpsMode, laps, totalSecond: toNumber(totalSecond), countsEmptyLaps};
}

/** Puts changed laps in the place of others. The total moves by what enters it, leaves it or changes in it. */
function replaceLaps(edited: EditedLaps, first: number, ...changed: Lap[]): EditedLaps {
  const {kind, gpsMode, countsEmptyLaps} = edited;
  const counted = (lap: Lap) =>
    countsEmptyLaps || lapRules[kind].distanceOf(lap, gpsMode) > 0 ? toNumber(lap.realRunSecond) : 0;
  const moved = changed.map((lap, place) => counted(lap) - counted(edited.laps[first + place]));
  return {
    ...edited,
    laps: edited.laps.map((lap, index) => changed[index - first] ?? lap),
    totalSecond: moved.reduce((sum, seconds) => sum + seconds, edited.totalSecond),
  };
}

export function setDistance(edited: EditedLaps, index: number, metres: number): EditedLaps {
  const {kind, gpsMode, laps} = edited;
  if (lapRules[kind].distanceOf(laps[index], gpsMode) === metres) return edited;
  return replaceLaps(edited, index, withDistance(laps[index], metres, edited));
}

function withDistance(lap: Lap, metres: number, {kind, gpsMode}: Pick<EditedLaps, 'kind' | 'gpsMode'>): Lap {
  const {realDistance, realDistanceGPS} = lap;
  if (kind === 'workout') {
    return {...lap, realDistance: metres, ...(isEmpty(realDistance) && {distance: metres})};
  }
  if (!gpsMode && isEmpty(realDistanceGPS)) return {...lap, realDistance: metres};
  // What was typed in once would show again in the place of 0.
  return {...lap, realDistanceGPS: metres, ...(!isEmpty(realDistance) && {realDistance: metres})};
}

/** The lap's run and rest together stay as long as they were; without run seconds it has no distance either. */
export function setRunTime(edited: EditedLaps, index: number, second: number): EditedLaps {
  const lap = edited.laps[index];
  const ran = Math.trunc(toNumber(lap.realRunSecond));
  const rest = ran + Math.trunc(toNumber(lap.realRestSecond)) - second;
  if (second === ran || rest < 0) return edited;
  const changed = {...lap, realRunSecond: second, realRestSecond: rest};
  return replaceLaps(edited, index, second === 0 ? withoutDistance(changed) : changed);
}

function withoutDistance(lap: Lap): Lap {
  const isMeasured = !isEmpty(lap.realDistanceGPS);
  return {
    ...lap,
    ...(isMeasured && {realDistanceGPS: 0}),
    ...((!isMeasured || !isEmpty(lap.realDistance)) && {realDistance: 0}),
  };
}

/**
 * Sets the rest as the table shows it: of a lap without distance that is all its time, and its run seconds give way last.
 * What the rest gains or loses comes from the next lap's run.
 */
export function setRestTime(edited: EditedLaps, index: number, second: number): EditedLaps {
  const {kind, gpsMode, laps} = edited;
  const [lap, next] = laps.slice(index, index + 2);
  const ran = Math.trunc(toNumber(lap.realRunSecond));
  const ranAsRest = lapRules[kind].distanceOf(lap, gpsMode) > 0 ? 0 : ran;
  const rested = ranAsRest + Math.trunc(toNumber(lap.realRestSecond));
  const nextRun = rested + Math.trunc(toNumber(next?.realRunSecond)) - second;
  if (!next || second === rested || nextRun < 0) return edited;
  const changed = {
    ...lap,
    realRestSecond: Math.max(0, second - ranAsRest),
    ...(second < ranAsRest && {realRunSecond: second}),
  };
  return replaceLaps(edited, index, changed, {...next, realRunSecond: nextRun});
}

/** Whether a lap that isn't planned by time went another distance than planned. */
export const canCorrectToPlan = (laps: readonly Lap[]) =>
  laps.some(
    lap =>
      !lap.timeMode &&
      toNumber(lap.realRunSecond) > 0 &&
      toNumber(lap.realDistance) !== toNumber(lap.distance),
  );

/** Every lap that isn't planned by time went as far as planned. The running time stays. */
export const correctToPlan = (edited: EditedLaps): EditedLaps =>
  correctDistances(edited, lap =>
    lap.timeMode ? lap : {...lap, realDistance: toNumber(lap.realRunSecond) > 0 ? lap.distance : 0},
  );

/** Every lap taken by hand was as long as the loop. The running time stays. */
export const correctHandLaps = (edited: EditedLaps, loop: number): EditedLaps =>
  correctDistances(edited, lap => withDistance(lap, toNumber(lap.realRunSecond) > 0 ? loop : 0, edited));

function correctDistances(edited: EditedLaps, correct: (lap: Lap) => Lap): EditedLaps {
  return openLaps(edited.kind, edited.laps.map(correct), edited);
}

/**
 * Whether the laps look as if they were taken by hand on a loop, each off by less than half of it, and weren't corrected
 * yet.
 */
export function canCorrectHandLaps(laps: readonly Lap[], loop: number): boolean {
  const distances = laps.map(lap => toNumber(lap.realDistanceGPS));
  const ran = laps.flatMap((lap, index) => (toNumber(lap.realRunSecond) > 0 ? [index] : []));
  if (ran.some(index => Math.abs(distances[index] - loop) >= loop / 2)) return false;
  const repeated = ran.filter(
    index => index > 0 && index < laps.length - 1 && distances[index] === distances[index - 1],
  );
  // The last lap is often cut short.
  if (laps.length > 2) return repeated.length < laps.length - 2;
  return laps.length === 0 || ran.length < laps.length || distances.some(metres => metres !== loop);
}

export const hasSplits = (laps: readonly Lap[]) => laps.some(lap => lap.split?.length);

export const deleteSplits = (edited: EditedLaps): EditedLaps => ({
  ...edited,
  laps: edited.laps.map(({split, ...lap}) => lap),
});
