import {GetPercent2, pad} from '@/shell/CommonUtil/numbers';
import {GetSecond} from '@/shell/CommonUtil/times';
import type {Lap} from '@/types/run';
import {getPaceData, getZizPace, isPaceName} from '../pace/groupPaces';

const RECOVERY = '恢复';

/**
 * How far a workout was completed. Above 100 % once every lap met its plan: then what was run farther or faster counts.
 * `lenient` takes every recovery lap as met.
 */
export function getGoalRate(laps: Lap[], lenient = false): string {
  let met = 0;
  let score = 0;
  for (const lap of laps) {
    const result = rateLap(lap, lenient);
    met += result.met;
    score += result.score;
  }
  if (met >= laps.length) return GetPercent2(score, laps.length);
  const rate = GetPercent2(met, laps.length);
  return rate === '100%' ? '99.9%' : rate;
}

function rateLap(lap: Lap, lenient: boolean): {met: number; score: number} {
  const {timeMode} = lap;
  // Old runs hold them as texts.
  const figures = [lap.distance, lap.planRunSecond, lap.realDistance, lap.realRunSecond];
  const [distance, planRunSecond, realDistance, realRunSecond] = figures.map(value => Number(value) || 0);
  if (!(realRunSecond > 0) || !realDistance) return {met: 0, score: 0};
  const part = (share: number) => ({met: share ** 2, score: 0});

  if (lap.pace === RECOVERY) {
    const isMet = timeMode ? realRunSecond >= planRunSecond : realDistance >= distance;
    if (isMet || lenient) return {met: 1, score: 1};
    return part(timeMode ? realRunSecond / planRunSecond : realDistance / distance);
  }

  const pace = realRunSecond / realDistance;
  const isMet = timeMode
    ? realRunSecond >= planRunSecond && pace <= planRunSecond / distance
    : realDistance >= distance && pace <= (planRunSecond + 0.5) / distance;
  if (isMet) {
    const farther = (realDistance - distance) / distance;
    const faster = (planRunSecond - realRunSecond) / planRunSecond;
    return {met: 1, score: 1 + farther + faster};
  }
  if (realDistance < distance) return part(realDistance / distance);
  return part(Math.min(planRunSecond / realRunSecond, realRunSecond / planRunSecond));
}

/**
 * The fastest marathon target, in steps of a minute, whose paces this run would still have met in full; the empty text
 * when even the next minute would have been too fast.
 */
export function getNewMarathonTarget(
  paceMode: string | undefined,
  target: string | undefined,
  laps: Lap[],
): string {
  if (paceMode !== 'MARATHON' || target?.length !== 3) return '';
  // A pace that is written out is the same for every target.
  if (!laps.some(({pace = ''}) => pace !== RECOVERY && isPaceName(paceMode, pace))) return '';
  let answer = '';
  for (let minutes = Number(target[0]) * 60 + Number(target.slice(1)) - 1; minutes >= 120; minutes--) {
    const faster = `${Math.floor(minutes / 60)}${pad(minutes % 60)}`;
    if (!(Number.parseFloat(getGoalRate(replan(laps, faster), true)) >= 100)) break;
    answer = faster;
  }
  return answer;
}

/** The laps as they would have been planned for another target. */
function replan(laps: Lap[], target: string): Lap[] {
  const group = getPaceData(target);
  return laps.map(lap => {
    const pace = GetSecond(getZizPace('MARATHON', group, lap.pace ?? '')) + (lap.plusMinus ?? 0);
    return lap.timeMode
      ? {...lap, distance: Math.floor(((lap.planRunSecond ?? 0) * 1000) / pace)}
      : {...lap, planRunSecond: (pace / 1000) * (lap.distance ?? 0)};
  });
}
