/*
 * Turns laps into two lines, cadence and step length, with an axis for each and averages over the
 * run. One pass over the laps sums distance, steps and seconds and collects the points; both lines
 * are then built from those points. Laps that are skipped early do not move the x position, those
 * skipped later do.
 */
import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {Lap} from '@/types/run';
import type {ChartAxis, ChartPoint} from '@/ui/chart';
import {hasDistance, lapDistance} from './lapPace';
import {withoutRepeats} from './paces';

type CadenceLines = {
  /** Steps per minute and metres per step, over the whole run. */
  average: {cadence: number; stepLength: string};
  cadence: {points: ChartPoint[]; axis: ChartAxis};
  stepLength: {points: ChartPoint[]; axis: ChartAxis};
};

/**
 * Room round the values, in their own unit. The wider parts are added only when the span is still
 * below least.
 */
type Room = {above: number; below: number; least: number; widerAbove: number; widerBelow: number};

function axisOf(values: readonly number[], room: Room, text: ChartAxis['text']): ChartAxis {
  const min = Math.min(...values) - room.below;
  const max = Math.max(...values) + room.above;
  // Step lengths of 1.20 throughout give 1.19 to 1.201, under 0.04, and so become 1.18 to 1.211.
  const isFlat = max - min < room.least;
  return {
    min: isFlat ? min - room.widerBelow : min,
    max: isFlat ? max + room.widerAbove : max,
    steps: 4,
    text,
  };
}

const CADENCE = {above: 0.1, below: 1, least: 4, widerAbove: 2, widerBelow: 1};
const STEP_LENGTH = {above: 0.001, below: 0.01, least: 0.04, widerAbove: 0.01, widerBelow: 0.01};

/** Cadence and stride of the laps as two lines; null when fewer than two laps have a cadence. */
export function cadenceLines(
  laps: readonly Lap[],
  {gpsMode = false, byDistance}: {gpsMode?: boolean; byDistance: boolean},
): CadenceLines | null {
  const points: {x: number; cadence: number; stepLength: number}[] = [];
  let total = 0;
  let counted = 0;
  let steps = 0;
  let seconds = 0;
  let no = 0;
  for (const lap of laps) {
    const {realRunSecond = 0, cadence} = lap;
    // A cadence of exactly 0 drops the lap with its number and metres; an undefined one passes
    // here and leaves a gap below.
    if (!hasDistance(lap) || !realRunSecond || cadence === 0) continue;
    no++;
    const distance = lapDistance(lap, gpsMode);
    total += parseWholeNumber(distance);
    // A lap without cadence leaves a gap.
    if (!cadence) continue;
    counted += parseWholeNumber(distance);
    // Two steps for each stride of one foot.
    const lapSteps = (2 * cadence * realRunSecond) / 60;
    const stepLength = Math.round((100 * distance) / lapSteps) / 100;
    // In GPS mode a lap without GPS metres ends here with step length 0: it keeps its number but
    // adds no steps or seconds.
    if (stepLength <= 0) continue;
    steps += lapSteps;
    seconds += realRunSecond;
    points.push({x: byDistance ? total : no, cadence: 2 * cadence, stepLength});
  }
  // Two points also ensure that steps and seconds are above 0 for the divisions below.
  if (points.length < 2) return null;

  const line = (key: 'cadence' | 'stepLength', room: Room, text: (value: number) => string) => {
    const values = points.map(point => point[key]);
    const labels = withoutRepeats(values.map(text));
    return {
      points: points.map(({x}, index) => ({x, y: values[index], label: labels[index]})),
      axis: axisOf(values, room, text),
    };
  };
  // Sums are divided, not lap values averaged, so a long lap weighs more than a short one.
  return {
    average: {cadence: Math.trunc((60 * steps) / seconds), stepLength: (counted / steps).toFixed(2)},
    cadence: line('cadence', CADENCE, value => String(Math.trunc(value))),
    stepLength: line('stepLength', STEP_LENGTH, value => value.toFixed(2)),
  };
}
