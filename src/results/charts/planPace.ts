import {GetPace, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {Lap} from '@/types/run';
import type {ChartAxis, ChartPoint} from '@/ui/chart';
import {paceAxis, speedOf, startOfLine, withoutRepeats} from './paces';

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
const paceOf = (seconds = 0, metres = 0) => ({
  pace: seconds ? GetPace(seconds, metres) : '',
  speed: speedOf(seconds, metres),
});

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
  const total = blocks.reduce((sum, {realDistance}) => sum + parseWholeNumber(realDistance), 0);
  const start = startOfLine(blocks[0].realDistance || 1000, total);

  const line = (parts: {metres: number; speed: number; pace: string}[]) => {
    const labels = withoutRepeats(parts.map(({pace}) => pace));
    let reached = 0;
    const points: ChartPoint[] = parts.map(({metres, speed}, index) => {
      reached += parseWholeNumber(metres);
      return {x: byDistance ? reached : blocks[index].no, y: speed, label: labels[index]};
    });
    return (byDistance ? [{x: start, y: parts[0].speed}, ...points] : points).filter(hasSpeed);
  };
  const plan = line(
    blocks.map(({distance, planSpeed, planPace}) => ({metres: distance, speed: planSpeed, pace: planPace})),
  );
  const real = line(
    blocks.map(({realDistance, realSpeed, realPace}) => ({
      metres: realDistance,
      speed: realSpeed,
      pace: realPace,
    })),
  );
  const speeds = [...plan, ...real].map(({y}) => y);
  return speeds.length === 0 ? null : {plan, real, axis: paceAxis(speeds)};
}
