/*
 * Takes back the last switch between a lap and a rest, or between two laps. `rememberStep` keeps
 * the figures, up to two laps from the current one on and the number of heart rate readings;
 * `undoStep` puts them back and counts in what was measured since. It finds the record in
 * `state.undo` and clears it, so a second call changes nothing.
 */
import type {RunEffect, RunSettings} from '../engine';
import {countReading} from '../heartRate';
import {afterSwitch, distanceSoFar, type PlanRunState, type Standing, type Undo} from './state';

/**
 * Keyed by the step taken back, so the text names the opposite: undoing 休息 says that the runner is
 * running again.
 */
const SPOKEN: Record<Undo['step'], string> = {
  休息: '撤销误操作，回到跑步',
  跑步: '撤销误操作，回到休息',
  变速跑: '撤销误操作，回到前一组',
};

const standingOf = ({
  mode,
  curNo,
  clickTimeMilliSecond,
  curLapDistance,
  runDistance,
  totalRunSecond,
  zoneCountRun,
  zoneCountRest,
  preZoneCountRest,
  maxHeartRate_run,
  maxHeartRate_rest,
  maxHeartSecond_run,
  maxHeartSecond_rest,
}: PlanRunState): Standing => ({
  mode,
  curNo,
  clickTimeMilliSecond,
  curLapDistance,
  runDistance,
  totalRunSecond,
  zoneCountRun,
  zoneCountRest,
  preZoneCountRest,
  maxHeartRate_run,
  maxHeartRate_rest,
  maxHeartSecond_run,
  maxHeartSecond_rest,
});

/** To be called before a switch changes anything. */
export const rememberStep = (state: PlanRunState, step: Undo['step']): Undo => ({
  step,
  before: standingOf(state),
  laps: state.speedList.slice(Math.max(0, state.curNo), state.curNo + 2),
  readings: state.heartRateData.length,
});

/** As if the last switch had never been: what happened since then belongs to the lap or rest before it. */
export function undoStep(state: PlanRunState, at: number, {config}: RunSettings): RunEffect[] {
  const {undo} = state;
  if (!undo) return [];
  // Has to come before the old figures are put back. With 1000 m run before the lap and 1450 m by
  // now, the resumed lap gets 450 m.
  const metres = distanceSoFar(state) - undo.before.runDistance;
  Object.assign(state, undo.before);
  // `curNo` is the old one again, so the laps land where they were taken from: with 3 they fill
  // places 3 and 4.
  state.speedList.splice(state.curNo, undo.laps.length, ...undo.laps);
  if (state.gpsMode && state.mode === 'running') state.curLapDistance = metres;
  // The restored counts end at the switch, so later readings are added to them; zeros are left
  // out.
  for (const bpm of state.heartRateData.slice(undo.readings)) {
    if (bpm > 0) countReading(state, state.curNo, bpm, config.zone);
  }
  // The clock goes on from the old start: a switch at 60 s undone 5 s later gives 65 s.
  // `spokenSecond` must follow, since `tick` asks for the prompts between it and the present
  // second.
  state.curSecond = (at - state.clickTimeMilliSecond) / 1000;
  state.spokenSecond = state.curSecond;
  state.undo = null;
  afterSwitch(state, at);
  state.canAuto = false;
  // Undoing 变速跑 leads from one lap to another, so the metronome needs no change.
  return [
    {kind: 'vibrate'},
    {kind: 'hush'},
    {kind: 'say', text: SPOKEN[undo.step]},
    ...(undo.step === '变速跑' ? [] : [{kind: 'metronome' as const, on: state.mode === 'running'}]),
    {kind: 'keep'},
  ];
}
