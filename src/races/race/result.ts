/*
 * Builds the detail record of a race from its state, for a race under way as well as for a
 * finished one. Both go through soFar, and endedAt decides whether signs that were taken back
 * still show in the table. Heart rates are shifted to begin at the corrected gun.
 */
import {getRaceResult} from '@/records/ResultBuilder';
import type {FinishedRun, RunSettings} from '@/runs/engine';
import {getTime} from '@/shell/CommonUtil';
import type {RunDetail} from '@/types/run';
import {averagePace, delayPace, delaySecond, kilometresOfRace} from './figures';
import {finishOf, type RaceState} from './state';

export const finish = (state: RaceState, settings: RunSettings): FinishedRun => ({
  detail: soFar(state, 0, settings),
  isNamedByPlace: false,
});

export function soFar(state: RaceState, _: number, {config}: RunSettings): RunDetail {
  const {target, gun, line, curK, lastK, endedAt, modifyHistory, speedList, zoneCountRun} = state;
  // Signs after lastK lose their time here, so totals rest only on what counts.
  const counted = {...state, signs: state.signs.map((sign, index) => (index < lastK ? sign : 0))};
  const {name, distance, distanceName, finishTime} = target;
  const detail = getRaceResult({
    startTimeMilliSecond: line || null,
    name,
    distance,
    distanceName,
    finishTime,
    paceList: kilometresOfRace(counted),
    curK,
    fireTime: getTime(gun),
    startTime: getTime(line),
    paceSecond: finishOf(target) / distance,
    delaySecond: delaySecond(state),
    delayPaceSecond: delayPace(state),
    averagePaceSecond: averagePace(state),
    modifyHistory: endedAt ? [...modifyHistory, `---${getTime(endedAt)}---结束`] : modifyHistory,
    heartRate_run: speedList[0].heartRate_run,
    heartRateData: heartRateSinceGun(state),
    zoneCountRun,
    zone: config.zone,
  });
  // Until its sign is recorded anew, the table of a race under way shows what was taken back.
  return endedAt ? detail : {...detail, paceList: kilometresOfRace(state)};
}

/** The series was begun at the first press of the gun; a corrected one moves it. */
function heartRateSinceGun({heartRateData, startTimeMilliSecond, gun}: RaceState): number[] {
  // Positive when the gun was moved back. A gun 60 seconds earlier puts 60 zeros in front; one 30
  // seconds later gives -30 and drops 30 values.
  const earlier = Math.round(((startTimeMilliSecond ?? gun) - gun) / 1000);
  if (heartRateData.length === 0) return [];
  return earlier < 0 ? heartRateData.slice(-earlier) : [...Array(earlier).fill(0), ...heartRateData];
}
