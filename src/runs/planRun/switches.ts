import type {Config} from '@/types/config';
import {countDownSeconds} from '../countDown';
import type {RunEffect, RunSettings} from '../engine';
import {paceOf} from '../pace';
import type {PlanLap} from './laps';
import {lapStart, RESULT_SECONDS, restStart, speakResultString} from './prompts';
import {afterSwitch, isByHand, type PlanRunState, runMode, silenceTaps, startClock} from './state';
import {rememberStep} from './undo';

/** Seconds or metres from the plan within which a step is meant, and can't be undone. */
const NEAR = 10;

/** What ended a lap. An `overrun` one stays longer than planned; `restInstead` rests although the plan doesn't. */
type LapEnd = 'distance' | 'overrun' | 'time' | 'button' | 'restInstead';

/** Closes the books of the current lap with so many metres. */
export function closeLap(state: PlanRunState, at: number, realDistance: number): PlanLap {
  const {speedList, curNo, clickTimeMilliSecond} = state;
  const realRunSecond = Math.max(0, at - clickTimeMilliSecond) / 1000;
  const realPace = paceOf(realRunSecond, realDistance);
  speedList[curNo] = {...speedList[curNo], realDistance, realRunSecond, realPace, ranUntil: at};
  state.runDistance += realDistance;
  state.totalRunSecond += realRunSecond;
  state.mode = 'resting';
  startClock(state, at);
  return speedList[curNo];
}

/** Metres of a finished lap that became known late. */
export function addToLap(state: PlanRunState, place: number, metres: number) {
  const lap = state.speedList[place];
  const realDistance = lap.realDistance + metres;
  state.speedList[place] = {...lap, realDistance, realPace: paceOf(lap.realRunSecond, realDistance)};
  state.runDistance += metres;
}

const isNearPlan = ({timeMode, realRunSecond, planRunSecond, realDistance, distance}: PlanLap) =>
  timeMode ? realRunSecond >= planRunSecond - NEAR : realDistance >= distance - NEAR;

/** Up to the count-down there is time for the lap's result alone. */
function isBrief(state: PlanRunState, config: Config): boolean {
  const {rest} = state.speedList[state.curNo];
  const endsByClock = rest > 0 && !!state.speedList[state.curNo + 1] && !isByHand(state, 'run', config);
  return endsByClock && rest - countDownSeconds(config) < RESULT_SECONDS;
}

/** A lap ends, and its rest begins; without a rest the next lap does. */
export function endLap(state: PlanRunState, at: number, end: LapEnd, settings: RunSettings): RunEffect[] {
  const {speedList, curNo, gpsMode, curLapDistance} = state;
  const isLast = !speedList[curNo + 1];
  const rests = speedList[curNo].rest > 0 || isLast || end === 'restInstead';
  const step = rememberStep(state, rests ? '休息' : '变速跑');

  const {distance} = speedList[curNo];
  const measured = end === 'distance' ? Math.min(curLapDistance, distance) : curLapDistance;
  const lap = closeLap(state, at, gpsMode ? measured : distance);
  state.curLapDistance = curLapDistance - measured;
  state.undo = gpsMode && isNearPlan(lap) ? null : step;
  afterSwitch(state, at);
  silenceTaps(state, at);

  const result = speakResultString(state);
  const effects: RunEffect[] = [{kind: 'vibrate'}];
  if (result) effects.push({kind: 'say', text: `${result} `});
  if (!rests) {
    beginLap(state, at);
    return [...effects, {kind: 'say', text: lapStart(state)}, {kind: 'keep'}];
  }
  effects.push({kind: 'metronome', on: false});
  if (!result || !isBrief(state, settings.config)) effects.push({kind: 'say', text: restStart(state)});
  effects.push({kind: 'keep'});
  const isOver = isLast && settings.config.autoStop_PLAN && runMode(state) !== 'track';
  return isOver ? [...effects, {kind: 'end'}] : effects;
}

/** The next lap begins after a rest, or the first one at the start. */
export function run(state: PlanRunState, at: number): RunEffect[] {
  const {speedList, curNo, gpsMode} = state;
  if (!speedList[curNo + 1]) return [];
  const step = rememberStep(state, '跑步');
  const lap = speedList[curNo];
  state.undo = null;
  if (lap) {
    const realRestSecond = Math.max(0, at - state.clickTimeMilliSecond) / 1000;
    speedList[curNo] = {...lap, realRestSecond};
    if (!gpsMode || realRestSecond < lap.rest - NEAR) state.undo = step;
  }
  beginLap(state, at);
  afterSwitch(state, at);
  silenceTaps(state, at);
  state.isAfterRest = true;
  state.preZoneCountRest = state.zoneCountRest;
  return [
    {kind: 'vibrate'},
    {kind: 'metronome', on: true},
    {kind: 'say', text: lapStart(state)},
    {kind: 'keep'},
  ];
}

function beginLap(state: PlanRunState, at: number) {
  state.curNo++;
  state.speedList[state.curNo] = {...state.speedList[state.curNo], startedAt: at};
  state.mode = 'running';
  state.isOverrun = false;
  startClock(state, at);
}
