import {addHeartrate, NO_MINIMUM, reading} from '@/records/heartRate/summaries';
import {GetPace, isEmpty, ToPaceFormat} from '@/shell/CommonUtil';
import type {HeartRateStats} from '@/types/heartRate';
import type {Lap, LapSplit} from '@/types/run';
import type {LapFacts} from './lapFacts';
import {toNumber} from './lapRules';
import {getPlanMarks} from './planMarks';
import type {HeartCell, LapRow, LapTableInput} from './types';

const NO_MARKS = {distanceMark: '', timeMark: '', isBelowPlan: false};
const NO_SPLIT: readonly LapSplit[] = [];

export function toLapRow(facts: LapFacts, {kind, laps, view = {}}: LapTableInput): LapRow {
  const {lap, index, isLast, distance, runSecond, restSecond, isRest} = facts;
  const {planRows = 1, curNo, isRunning, maxRunHR} = view;
  const isWorkout = kind === 'workout';
  const isOpen = isWorkout && isRunning && isEmpty(lap.realRestSecond);
  const shown = isOpen && isEmpty(lap.realDistance) ? toNumber(lap.distance) : distance;
  // An imported rest has no run seconds, and says so.
  const hasNoTime = shown === 0 && (isWorkout || runSecond > 0);
  const {split = NO_SPLIT} = lap;
  return {
    kind: 'lap',
    key: `lap${index}`,
    index,
    isLast,
    label: isWorkout ? workoutLabel(lap, planRows) : String(index + 1),
    isTimed: isWorkout && !!lap.timeMode,
    isCurrent: index === curNo && laps.length > 1,
    distance: shown > 0 ? String(shown) : '',
    pace: isRest ? '' : GetPace(runSecond, distance),
    cadence: isRest ? '' : toCadence(lap.cadence, distance, runSecond),
    runHeart: {
      ...toHeartCell(facts.heartRate),
      isHighest: !!maxRunHR && facts.heartRate?.max === maxRunHR,
    },
    time: hasNoTime || isEmpty(lap.realRunSecond) ? '' : ToPaceFormat(runSecond),
    rest: restSecond > 0 ? ToPaceFormat(restSecond) : '',
    restHeart: toRestHeart(facts),
    ...(isWorkout && !isOpen ? getPlanMarks(lap) : NO_MARKS),
    split: split.length > 1 ? split : NO_SPLIT,
    metres: distance,
    runSecond,
    restSecond,
    longestRun: runSecond + toNumber(lap.realRestSecond),
    longestRest: restSecond + (isLast ? 0 : toNumber(laps[index + 1].realRunSecond)),
  };
}

const workoutLabel = ({no = '', group = 0}: Lap, planRows: number) =>
  planRows > 1 ? `${group + 1}-${no}` : no;

/** Steps of both feet per minute, and metres per step. */
function toCadence(cadence: number | undefined, distance: number, second: number): string {
  const stepsOfOneFoot = toNumber(cadence);
  if (stepsOfOneFoot <= 0) return '';
  return `${2 * stepsOfOneFoot} / ${(distance / ((second * stepsOfOneFoot) / 30)).toFixed(2)}`;
}

const NOTHING: HeartCell = {average: '', min: '', max: ''};

function toHeartCell(stats: HeartRateStats | null | undefined): HeartCell {
  if (!stats) return NOTHING;
  const {total, count, min, max} = stats;
  const lowest = reading(min);
  const highest = reading(max);
  return {
    average: count > 0 ? String(Math.round(total / count)) : '',
    min: lowest > 0 && lowest < NO_MINIMUM ? String(Math.trunc(lowest)) : '',
    max: highest > 0 ? String(Math.trunc(highest)) : '',
  };
}

export function toRestHeart({lap, isRest, restSecond}: LapFacts): HeartCell | null {
  if (restSecond <= 0) return null;
  return toHeartCell(isRest ? addHeartrate(lap.heartRate_rest, lap.heartRate_run) : lap.heartRate_rest);
}
