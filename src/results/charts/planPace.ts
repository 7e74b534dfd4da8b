import {GetSpeedByPace, parseInt as parseWholeNumber, ToPaceFormat} from '../../shell/CommonUtil';
import type {Lap} from '../../types/run';
import type {ChartAxis, ChartPoint} from '../../ui/chart';
import {paceAxis, startOfLine, withoutRepeats} from './paces';

/** A subtotal of the lap table: 5 km, or a group of the workout. Speeds in km/h, 0 without a value. */
export type PaceBlock = {
  no: number;
  distance: number;
  realDistance: number;
  planPace: string;
  planSpeed: number;
  realPace: string;
  realSpeed: number;
};

/** Pace and speed of a lap; neither without time or distance. */
function paceOf(seconds = 0, metres = 0) {
  const pace = seconds && metres ? ToPaceFormat((seconds / metres) * 1000) : '';
  return {pace, speed: Number(GetSpeedByPace(pace))};
}

export const lapBlocks = (laps: readonly Lap[]): PaceBlock[] =>
  laps.map(({distance = 0, planRunSecond, realDistance = 0, realRunSecond}, index) => {
    const plan = paceOf(planRunSecond, distance);
    const real = paceOf(realRunSecond, realDistance);
    return {
      no: index + 1,
      distance,
      realDistance,
      planPace: plan.pace,
      planSpeed: plan.speed,
      realPace: real.pace,
      realSpeed: real.speed,
    };
  });

const hasSpeed = ({y}: ChartPoint) => y > 0 && Number.isFinite(y);

/** Planned and real pace as two lines over the run; null when there is too little to see. */
export function planPaceLines(
  blocks: readonly PaceBlock[],
  byDistance: boolean,
): {plan: ChartPoint[]; real: ChartPoint[]; axis: ChartAxis} | null {
  if (blocks.length < 2) return null;
  const reached = (metres: readonly number[]) => {
    let total = 0;
    return metres.map(each => (total += parseWholeNumber(each)));
  };
  const realDistances = reached(blocks.map(({realDistance}) => realDistance));
  const start = startOfLine(blocks[0].realDistance || 1000, realDistances.at(-1) ?? 0);

  const line = (distances: readonly number[], speeds: readonly number[], paces: readonly string[]) => {
    const labels = withoutRepeats(paces);
    const points = blocks.map(({no}, index) => ({
      x: byDistance ? distances[index] : no,
      y: speeds[index],
      label: labels[index],
    }));
    return (byDistance ? [{x: start, y: speeds[0]}, ...points] : points).filter(hasSpeed);
  };
  const plan = line(
    reached(blocks.map(({distance}) => distance)),
    blocks.map(({planSpeed}) => planSpeed),
    blocks.map(({planPace}) => planPace),
  );
  const real = line(
    realDistances,
    blocks.map(({realSpeed}) => realSpeed),
    blocks.map(({realPace}) => realPace),
  );
  const speeds = [...plan, ...real].map(({y}) => y);
  if (speeds.length === 0) return null;
  // With laps missing, the plan alone decides how far down the axis reaches.
  const isWhole = blocks.every(({planSpeed, realSpeed}) => planSpeed > 0 && realSpeed > 0);
  const slowest = isWhole || plan.length === 0 ? speeds : plan.map(({y}) => y);
  return {plan, real, axis: paceAxis(speeds, Math.min(...slowest))};
}
