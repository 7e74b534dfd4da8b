/*
 * Plays runs of random presses, ticks and positions, and checks that the laps still add up to the
 * totals of the run. A seed decides the dice, the dice decide the settings and all that happens,
 * and the state at the end is compared with the clock of the runner. The free run and the workout
 * share the same loop and differ in their buttons and in where the rests are summed.
 */
import {expect, test} from 'vitest';
import type {RunState} from './engine';
import {TestWorkout} from './planRun/testWorkout';
import {type EngineRunner, TestRunner} from './testRunner';

/** Dice that fall the same way whenever the tests run. */
function dice(seed: number) {
  let state = seed * 7919;
  const roll = () => {
    // The remainder stays below 2147483648, so a roll is at least 0 and less than 1, and pick
    // can't reach past the last item.
    state = (state * 1103515245 + 12345) % 2147483648;
    return state / 2147483648;
  };
  return {roll, pick: <Item>(items: readonly Item[]) => items[Math.floor(roll() * items.length)]};
}
type Dice = ReturnType<typeof dice>;

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
const elapsed = ({now, state}: EngineRunner<RunState, never, never>) =>
  (now - (state.startTimeMilliSecond ?? 0)) / 1000;

/** Late ticks, fixes that come late or never, and a runner who presses whatever is there. */
function runAnyhow(runner: TestRunner | TestWorkout, {roll}: Dice, press: () => void) {
  for (let second = 0; second < 400; second++) {
    // A tick comes after 970 to 1030 ms; about one in fifty is up to 20 s later still.
    const milliseconds = Math.round(970 + 60 * roll() + (roll() < 0.02 ? 20_000 * roll() : 0));
    runner.now += milliseconds;
    runner.metres += (runner.state.mode === 'running' ? 4 : 0.1) * (milliseconds / 1000);
    runner.happen({kind: 'tick', at: runner.now});
    if (roll() < 0.95) runner.fix({late: roll() < 0.3 ? Math.round(4000 * roll()) : 0});
    if (roll() < 0.05) press();
  }
  // A press in the last round comes after the tick of that round, so one more tick at the same
  // moment follows before anything is compared.
  runner.happen({kind: 'tick', at: runner.now});
}

function runFreely(seed: number) {
  const {roll, pick} = dice(seed);
  // These rolls come from the same dice as the run itself: adding or reordering one changes what
  // each seed plays.
  const config = {
    lapDistance: pick([100, 1000]),
    isRDP: roll() < 0.5,
    autoRestAfterLap: roll() < 0.3,
    noLapAfterHandPause: roll() < 0.5,
    autoPause_NOPLAN: roll() < 0.5,
  };
  const runner = new TestRunner({launch: {targetMode: pick(['NONE', 'DIS']), targetDistance: 400}, config});
  runner.press('start');
  runAnyhow(runner, {roll, pick}, () => runner.press(pick(['rest', 'run', 'lap'])));
  if (runner.state.mode === 'running') runner.press('rest');
  // A run that is still running after that press is left out, and its seed checks nothing.
  if (runner.state.mode === 'running') return;
  const {speedList, distanceGPS, totalRunSecond, totalRestSecond, curSecond} = runner.state;
  // One digit allows a difference of less than 0.05; the seconds below, with the default of two
  // digits, less than 0.005.
  expect(sum(speedList.map(lap => lap.realDistanceGPS))).toBeCloseTo(distanceGPS, 1);
  expect(sum(speedList.map(lap => lap.realRunSecond))).toBeCloseTo(totalRunSecond);
  expect(totalRunSecond + totalRestSecond + curSecond).toBeCloseTo(elapsed(runner));
}

function runWorkout(seed: number) {
  const {roll, pick} = dice(seed);
  const rows = pick(['3x400@4:00/60 1x1000@4:00', '2x200@4:00 (x2 1x200@4:00 1x100@5:00/20 )']);
  const runner = new TestWorkout(rows, {isTreadmill: roll() < 0.3, config: {countDown: pick([0, 3])}});
  runner.fix();
  runner.press('start');
  const steps = ['rest', 'next', 'restInstead', 'run', 'undo', 'gps'] as const;
  runAnyhow(runner, {roll, pick}, () => runner.press(pick(steps), 'yes'));
  const {speedList, runDistance, totalRunSecond, curSecond} = runner.state;
  expect(sum(speedList.map(lap => lap.realDistance))).toBeCloseTo(runDistance);
  expect(sum(speedList.map(lap => lap.realRunSecond))).toBeCloseTo(totalRunSecond);
  // Here the rests are summed from the laps, where the free run reads a total.
  const rested = sum(speedList.map(lap => lap.realRestSecond));
  expect(totalRunSecond + rested + curSecond).toBeCloseTo(elapsed(runner));
}

test.each([
  ['a free run', runFreely],
  ['a workout', runWorkout],
])('whatever happens, %s is the sum of its laps and rests', (_, run) => {
  for (let seed = 1; seed <= 60; seed++) run(seed);
});
