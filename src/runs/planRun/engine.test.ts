/*
 * Plays whole workouts through the engine with a simulated runner and checks the laps, metres,
 * prompts, questions and stored results that come out. `start` gets a TestWorkout running, `go`
 * lets seconds pass at a speed in metres per second, and `press` works the buttons; `now` and
 * `metres` are moved by hand where an event must fall between two seconds. These calls change one
 * shared `runner.state`, so their order tells the course of the run. Expected GPS distances are
 * intervals between fixes times speed times 0.995. After a start by hand the first fix measures
 * nothing, so 27 seconds give 26 intervals.
 */
import {describe, expect, test} from 'vitest';
import {forGroup} from '@/records/workout';
import {parseRows, writeRows} from '@/records/workout/notation';
import {GetProcessJson} from '@/shell/LocalStore';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import {Journal, readJournal} from '../journal';
import {workoutToEdit} from './edit';
import {TestWorkout} from './testWorkout';
import {buttonsOf, figuresOf} from './view';

/**
 * Taken from the constructor, so that a changed setup of TestWorkout shows up here as a type
 * error.
 */
type Setup = ConstructorParameters<typeof TestWorkout>[1];

/**
 * The fix must come before the start, since by GPS `canStart` refuses until the place is known.
 * 'lock' toggles, so it is pressed only when the run is locked; otherwise it would lock an open
 * one.
 */
function start(rows: string, setup: Setup = {}) {
  const runner = new TestWorkout(rows, setup);
  runner.fix();
  runner.press('start');
  if (runner.state.locked) runner.press('lock');
  return runner;
}

/**
 * Asks for the stored result without ending the run, so a test may call it in the middle and go
 * on.
 */
const detail = (runner: TestWorkout) => runner.engine.finish(runner.state, runner.settings).detail;
const distance = ({state, settings}: TestWorkout) => figuresOf(state, settings.config).distance;
/** "running seconds+rest seconds metres" of the laps so far. */
const laps = ({state}: TestWorkout) =>
  state.speedList
    .slice(0, state.curNo + 1)
    .map(lap => `${lap.realRunSecond}+${lap.realRestSecond} ${Math.round(lap.realDistance)}`);

describe('laps by distance', () => {
  // At 4 m/s the 26th second stands at 99.5 metres and the 27th at 103.48, so the first lap ends
  // at 27 seconds with exactly 100; before a rest the surplus is dropped. Between the second and
  // third laps there is no rest, so there the surplus is carried over.
  test('end on their mark before a rest, and hand what lies beyond to the next lap', () => {
    const runner = start('1x100@4:00/60 1x100@4:00 1x100@4:00');
    runner.go(27, 4);
    expect(laps(runner)).toEqual(['27+0 100']);
    expect(distance(runner)).toBe(100);
    runner.go(60, 0);
    runner.go(26, 4);
    expect(laps(runner)).toEqual(['27+60 100', '26+0 100', '0+0 0']);
    // After a rest that ended by itself each of the 26 seconds counts: 103.48 metres, of which
    // 3.48 open the third lap.
    expect(runner.state.curLapDistance).toBeCloseTo(26 * 4 * 0.995 - 100);
    runner.go(10, 4);
    expect(distance(runner) - 100).toBeCloseTo(36 * 4 * 0.995);
    // A lap change without a rest doesn't break the line: the second one holds its starting point
    // and 36 fixes from two laps.
    expect(runner.state.polylines.map(line => line.length)).toEqual([27, 37]);
  });

  // 40 intervals make 159.2 metres, and the press keeps them although the plan said 100.
  test('go on past their mark when the runner wants to end them', () => {
    const runner = start('2x100@4:00/60', {config: {autoPause_PLAN: false}});
    runner.go(41, 4);
    runner.press('rest');
    expect(laps(runner)).toEqual(['41+0 159']);
  });

  test.each([
    ['a rest', '1x100@4:00/60 1x100@4:00'],
    ['the next lap', '2x100@4:00'],
  ])('keep all that was run past their mark when the app is told to end them, before %s', (_, rows) => {
    // Automatic ends are off at first, so the lap runs far beyond 100 metres. Switched on, the
    // very next fix ends it, and the surplus of 63 metres stays in this lap instead of filling the
    // next one.
    const runner = start(rows, {config: {autoPause_PLAN: false}});
    runner.go(41, 4);
    runner.settings.config.autoPause_PLAN = true;
    runner.go(1, 4);
    expect(laps(runner)[0]).toBe('42+0 163');
    expect(runner.state.curLapDistance).toBe(0);
  });

  // The press comes at second 243, the fix arrives at 244 but was made at 242.5. It therefore
  // still belongs to the lap and adds the last 8 metres, which makes 242 intervals.
  test('take fixes that come after their end but were made before it', () => {
    const runner = start('2x1000@4:00/60');
    runner.go(241, 4);
    runner.metres += 8;
    runner.now += 2000;
    runner.press('rest');
    runner.now += 1000;
    runner.fix({late: 1500});
    expect(laps(runner)).toEqual([`243+0 ${Math.round(242 * 4 * 0.995)}`]);
  });
});

// 100 metres at 4:00 take 24 seconds. The ticks come 1290 and 700 ms apart, so hardly one falls on
// a full second, yet laps and rests must not drift: 24 + 10 + 24 + 10 = 68 of the 89.55 seconds
// passed.
test('a treadmill keeps the plan to the second, however late its ticks', () => {
  const runner = start('3x100@4:00/10', {isTreadmill: true});
  for (let tick = 0; tick < 90; tick++) {
    runner.now += tick % 2 ? 700 : 1290;
    runner.happen({kind: 'tick', at: runner.now});
  }
  expect(laps(runner)).toEqual(['24+10 100', '24+10 100', '0+0 0']);
  // A single tick after a long silence: the lap's time has to follow the clock and not the number
  // of ticks.
  runner.now += 30_000;
  runner.happen({kind: 'tick', at: runner.now});
  expect(runner.state.speedList[2].realRunSecond).toBeGreaterThan(40);
});

describe('undo', () => {
  const HEART = {bpm: 150};

  test('a rest: the runner never stopped', () => {
    const runner = start('1x1000@4:00/60 1x400@4:00');
    runner.go(60, 4, HEART);
    // The 'yes' is needed because about 235 of 1000 metres look like a mistake, which the run asks
    // about first.
    runner.press('rest', 'yes');
    runner.go(12, 4, HEART);
    expect(buttonsOf(runner.state)).toEqual(['end', 'run', 'undo']);
    runner.press('undo', 'yes');
    // Nobody wants to hear of a rest that isn't one.
    expect(runner.effects.slice(-5, -2)).toEqual([
      {kind: 'vibrate'},
      {kind: 'hush'},
      {kind: 'say', text: '撤销误操作，回到跑步'},
    ]);
    runner.go(60, 4, HEART);
    // The 12 seconds of the undone rest turn back into running: 60 + 12 + 60 = 132 heartbeats
    // belong to the run, none to the rest, and the metres cover 131 intervals.
    expect(runner.state).toMatchObject({mode: 'running', curNo: 0, zoneCountRest: [0, 0, 0, 0, 0]});
    expect(runner.state.speedList[0].heartRate_run.count).toBe(132);
    expect(distance(runner)).toBeCloseTo(131 * 4 * 0.995);
    // After an undo the app leaves the next switch to the runner.
    runner.go(150, 4);
    expect(runner.state.curNo).toBe(0);
    // Second 253 is the first beyond 1000 metres: 252 intervals make 1002.96, 251 only 998.98.
    expect(runner.said).toContainEqual([253, '请手工操作Stridon']);
    runner.press('rest');
    expect(detail(runner)).toMatchObject({
      totalSecond: 282,
      resultList: [{realRunSecond: 282}, {realRunSecond: 0}],
    });
    // 281 intervals are 1118 metres: a split at each of eleven hundreds, then the end of the lap,
    // which also rounds down to 11.
    expect(detail(runner).resultList?.[0].split?.map(({dis}) => Math.floor(dis / 100))).toEqual([
      1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 11,
    ]);
  });

  test('a start that was too early: the rest goes on, and its metres count nowhere', () => {
    const runner = start('2x200@4:00/90');
    runner.go(52, 4, HEART);
    runner.go(30, 0, HEART);
    runner.press('run', 'yes');
    runner.go(8, 4, HEART);
    runner.press('undo', 'yes');
    // The 8 seconds of the false start are added to the 30 of the rest, for the time as well as
    // for the heartbeats.
    expect(runner.state).toMatchObject({mode: 'resting', curNo: 0, curSecond: 38, curLapDistance: 0});
    expect(runner.state.speedList[0].heartRate_rest.count).toBe(38);
    // The next start is left to the runner, who hears when it is time.
    runner.go(55, 0);
    expect(runner.said.at(-1)?.[1]).toBe('可以开始下一组了，请手工操作Stridon');
    runner.press('run');
    runner.go(10, 4);
    // The rest lasts 30 + 8 + 55 = 93 seconds, beyond the planned 90, because nothing starts by
    // itself after an undo.
    expect(laps(runner)[0]).toBe('52+93 200');
    expect(distance(runner) - 200).toBeCloseTo(9 * 4 * 0.995);
    // The false start keeps its line of 8 points on the map although its metres are not counted.
    expect(runner.state.polylines.map(line => line.length)).toEqual([52, 8, 10]);
  });

  test.each([
    ['by GPS', {}, 0],
    ['on a track', {}, 1],
  ])('a lap change: the lap goes on, %s', (_, setup, isTrack) => {
    // Built without `start`, because the switch to the track has to come before the start here.
    const runner = new TestWorkout('1x400@4:00 1x400@3:20', setup);
    runner.fix();
    if (isTrack) runner.press('gps');
    runner.press('start');
    runner.go(50, 4);
    runner.press('next');
    // By GPS 195 of 400 metres raise a question; on the track nothing is measured that could raise
    // it.
    if (!isTrack) runner.press('yes');
    runner.go(10, 4);
    // On the track a finished lap counts with its planned 400 metres and the lap under way with
    // none, so the undo takes the total back to 0. By GPS the metres simply run on.
    expect(distance(runner)).toBeCloseTo(isTrack ? 400 : 59 * 4 * 0.995);
    runner.press('undo', 'yes');
    runner.go(10, 4);
    expect(distance(runner)).toBeCloseTo(isTrack ? 0 : 69 * 4 * 0.995);
    runner.press('next', 'yes');
    expect(laps(runner)).toEqual([`70+0 ${isTrack ? 400 : 275}`, '0+0 0']);
  });

  test('a start that went on for a while: the next one has all its splits', () => {
    const runner = start('1x200@4:00/60 1x600@4:00');
    runner.go(60, 4);
    // The undone start passes 100 metres as well. Were its split remembered, the lap started after
    // it would lack its first one; 29 intervals, or 115 metres, must give a split at 100 and one
    // at the end.
    for (const button of ['run', 'undo', 'run'] as const) {
      runner.press(button, 'yes');
      runner.go(30, 4);
    }
    runner.press('rest', 'yes');
    expect(detail(runner).resultList?.[1].split?.map(({dis}) => Math.floor(dis / 100))).toEqual([1, 1]);
  });

  // The lap ends by itself at 200 metres in second 52, so there is no press to take back.
  test('is not offered for a lap that was run as planned', () => {
    const runner = start('2x200@4:00/90');
    runner.go(52, 4);
    expect(buttonsOf(runner.state)).toEqual(['end', 'run']);
  });
});

test('taps on the plan stay silent after what tells the same, and after no other prompt', () => {
  const runner = start('1x400@4:00/60 1x400@4:00', {config: {autoPause_PLAN: false, speakDistance: 500}});
  // Tells whether a tap brought any effect, by comparing the number of effects before and after
  // it.
  const answers = () => {
    const before = runner.effects.length;
    runner.press('sayNext');
    return runner.effects.length > before;
  };
  expect(answers()).toBe(false);
  runner.go(6, 4);
  // The first tap is answered and thereby silences the second, which comes at the same moment.
  expect([answers(), answers()]).toEqual([true, false]);
  // The lap is over, and each fix asks the runner to end it.
  runner.go(106, 4);
  expect(runner.effects.at(-1)).toEqual({kind: 'say', text: '请手工操作Stridon'});
  expect(answers()).toBe(true);
});

// While running, the metronome is switched off and on again to take up new settings. The lap ends
// in second 102, so after 110 seconds the runner rests and there is no beat to restart.
test('changed settings start the beat anew, but never in a rest', () => {
  const runner = start('1x400@4:00/60 1x400@4:00');
  const change = () => {
    const before = runner.effects.length;
    runner.happen({kind: 'settings', at: runner.now});
    return runner.effects.slice(before);
  };
  expect(change()).toEqual([
    {kind: 'metronome', on: false},
    {kind: 'metronome', on: true},
  ]);
  runner.go(110, 4);
  expect(change()).toEqual([]);
});

// Showing heart rates in the result is switched off, and still the average must be stored.
test('heart rates are kept although the runner does not want to see them', () => {
  const runner = start('1x400@4:00', {config: {heartRate_result: false, heartRate_running: true}});
  runner.go(110, 4, {bpm: 150});
  expect(detail(runner)).toMatchObject({heartRate_run: {average: 150}});
});

test('questions come before steps that may be mistakes, and close by themselves', () => {
  const runner = start('2x400@4:00/120');
  // 69 intervals are 274.6 metres, below the 300 under which `isCutShort` doubts a lap of 400, so
  // the press only asks. The question stays for 9 seconds and is gone with the tenth. By then
  // 314.4 metres are run, and the same press goes through at once.
  runner.go(70, 4);
  runner.press('rest');
  expect(runner.state).toMatchObject({mode: 'running', question: 'rest'});
  runner.go(9, 4);
  expect(runner.state.question).toBe('rest');
  runner.go(1, 4);
  expect(runner.state.question).toBeNull();
  runner.press('rest');
  expect(runner.state.mode).toBe('resting');
  runner.go(30, 0);
  runner.press('end');
  expect(runner.effects.some(({kind}) => kind === 'end')).toBe(false);
  // The next lap begins by itself and takes the question away.
  runner.go(85, 0);
  runner.press('end');
  runner.go(5, 0);
  expect(runner.state).toMatchObject({mode: 'running', question: null});
});

test('a workout changed in the middle of a lap', () => {
  const runner = start('1x200@4:00/60 3x400@4:00/60 1x1000@5:00');
  runner.go(52, 4);
  runner.go(60, 0);
  runner.go(50, 4);
  const {canEditMinSpeedNo, planList} = workoutToEdit(runner.state);
  // Lap 1 is under way, so laps can be edited from 2 on, and the row it comes from can't be
  // deleted, unlike the row behind it.
  expect(canEditMinSpeedNo).toBe(2);
  expect(planList.map(({editStatus}) => editStatus?.delete)).toEqual([false, false, true]);
  const edited = parseRows('1x200@4:00/60 2x600@4:00/60');
  runner.happen({kind: 'press', at: runner.now, press: {button: 'edit', planList: edited}});
  // The 50 seconds already run count towards the new length: the lap reaches 600 metres after 151
  // seconds, and the last second of these 102 belongs to the rest.
  runner.go(102, 4);
  expect(laps(runner)).toEqual(['52+60 200', '151+0 600']);
  expect(runner.said.at(-1)?.[1]).toBe('休息60秒,，下一个600米，配速4分');
  const {planList: stored = [], resultList} = detail(runner);
  expect(writeRows(stored)).toBe('1x200@4:00/60 2x600@4:00/60');
  // The laps are numbered by the new rows. A lap that was not run has no splits at all, not an
  // empty list.
  expect(resultList?.map(lap => [lap.no, lap.split?.length])).toEqual([
    ['1/1', 2],
    ['1/2', 6],
    ['2/2', undefined],
  ]);
});

// 792 metres are behind the runner when the lap shrinks to 600. It ends with the next fix, and
// nothing is cut off or handed on.
test('a lap cut down to less than what was run of it ends with all its metres', () => {
  const runner = start('1x1000@4:00/60 1x400@4:00');
  runner.go(200, 4);
  const planList = parseRows('1x600@4:00/60 1x400@4:00');
  runner.happen({kind: 'press', at: runner.now, press: {button: 'edit', planList}});
  runner.go(1, 4);
  expect(laps(runner)).toEqual(['201+0 796']);
});

/**
 * The `!` only satisfies the type checker: a code that is not among the presets would pass
 * undefined on to the run.
 */
const group = (code: string) => DEFAULT_paceDataMarathon.find(({name}) => name === code)!;

test('another group in the middle of a block: the runner stays in the lap, and what is over keeps its plan', () => {
  const runner = start('(x2 2x400@4:00/30 1x400@5:00/30 )', {
    isTreadmill: true,
    paceMode: 'MARATHON',
    paceData: group('300'),
    name: '300',
  });
  // One pass takes 96 + 30 + 96 + 30 + 120 + 30 = 402 seconds and the next lap with its rest 126,
  // so at 540 the runner is 12 seconds into lap 4.
  runner.go(540, 0);
  const {curNo} = runner.state;
  expect(curNo).toBe(4);
  const {planList, canEditMinGroupNo} = workoutToEdit(runner.state);
  const named = planList.map(row => ({
    ...row,
    pace: '5k',
    teamCount: [{name: 600, op: 'LE' as const, count: 1}],
  }));
  const paceData = group('400');
  const rows = forGroup(named, {paceMode: 'MARATHON', group: paceData}, canEditMinGroupNo);
  runner.happen({
    kind: 'press',
    at: runner.now,
    press: {button: 'edit', planList: rows, paceData},
  });
  expect(runner.effects).toContainEqual({kind: 'say', text: '后续计划按4 0 0组跑'});
  expect(runner.state.curNo).toBe(curNo);
  // Laps 0 to 3 are over and keep their paces; lap 4, though begun, takes the new 300 instead of
  // 240. There are still six laps, so the count of 1 in `teamCount` has not shortened the block
  // under way.
  expect(runner.state.speedList.map(lap => lap.second1k)).toEqual([240, 240, 300, 240, 300, 300]);
  expect(detail(runner)).toMatchObject({kbn: 'ziz', colorNameE: '400', name: '300完赛组 间歇跑'});
});

test('from GPS to the track and back: no metre counts twice', () => {
  const runner = start('2x400@4:00/60 1x400@4:00');
  runner.go(51, 4);
  runner.press('gps');
  runner.go(50, 4);
  runner.press('rest');
  // The lap was begun by GPS and ended on the track. It counts as its planned 400, not as 400 on
  // top of the 199 measured before.
  expect(distance(runner)).toBe(400);
  runner.press('gps');
  runner.go(60, 0);
  runner.go(51, 4);
  expect(distance(runner) - 400).toBeCloseTo(51 * 4 * 0.995);
  runner.press('gps');
  expect(runner.effects.filter(({kind}) => kind === 'location')).toEqual(
    [false, true, false].map(on => ({kind: 'location', on})),
  );
  // One stretch by GPS is enough for the result to say `gpsMode`, although the run is on the track
  // by now.
  expect(detail(runner)).toMatchObject({gpsMode: true, polylines: [{length: 51}, {length: 52}]});
});

// The track lap could still be undone, but `switchGps` clears `undo`, since the lap would go on
// with another way of measuring.
test('a lap run on the track is closed once GPS measures', () => {
  const runner = start('2x400@4:00/60');
  runner.press('gps');
  runner.go(90, 4);
  runner.press('rest');
  expect(buttonsOf(runner.state)).toContain('undo');
  runner.press('gps');
  expect(buttonsOf(runner.state)).not.toContain('undo');
});

describe('the stored run', () => {
  test('ends with its last lap, and knows what was planned beyond', () => {
    // The stored name turns the line break into two spaces and is cut after 21 characters.
    const runner = start('3x200@4:00/60', {planDesc: `${'长'.repeat(15)}\r\n${'短'.repeat(15)}`});
    runner.go(52, 4, {bpm: 160});
    runner.go(60, 0, {bpm: 120});
    runner.go(51, 4, {bpm: 160});
    runner.go(40, 0, {bpm: 120});
    // The 40 seconds of rest after the last lap run are left out: 52 + 51 = 103 seconds in total,
    // and 52 + 60 + 51 = 163 heart rates. The third lap stays in the list with zeros.
    expect(detail(runner)).toMatchObject({
      kbn: 'free',
      name: `${'长'.repeat(15)}  ${'短'.repeat(4)}`,
      totalSecond: 103,
      distance: 400,
      zoneCountRest: [0, 0, 0, 0, 59],
      resultList: [
        {realDistance: 200, realRunSecond: 52, realRestSecond: 60, heartRate_rest: {max: 120}},
        {realDistance: 200, realRunSecond: 51, realRestSecond: 0},
        {distance: 200, realDistance: 0, realRunSecond: 0, realRestSecond: 0},
      ],
    });
    expect(detail(runner).heartRateData).toHaveLength(163);
  });

  // No fix arrives in the first 30 seconds, so they are added to the 60 of the rest, and only the
  // 51 seconds of the second lap count as run.
  test('takes a lap without a fix for a rest', () => {
    const runner = start('1x200@4:00/60 1x200@4:00/60 1x200@4:00');
    runner.go(30, 0, {fixEvery: 0});
    runner.press('rest', 'yes');
    runner.go(60, 0);
    runner.go(51, 4);
    expect(detail(runner)).toMatchObject({
      totalSecond: 51,
      resultList: [{realRunSecond: 0, realRestSecond: 90}, {realRunSecond: 51}, {}],
    });
  });

  test('of a treadmill is named after it', () => {
    const runner = start('1x400@4:00', {isTreadmill: true, planDesc: '晨跑', config: {autoStop_PLAN: true}});
    // 400 metres at 4:00 take 96 seconds, and time alone ends the lap: there are neither metres
    // nor fixes.
    runner.go(96, 0, {fixEvery: 0});
    expect(runner.effects.at(-1)).toEqual({kind: 'end'});
    expect(detail(runner)).toMatchObject({name: '跑步机', isTreadmill: true, gpsMode: false, distance: 400});
  });
});

test('the journal brings back all of it', async () => {
  const runner = start('2x400@4:00/60 1x400@4:00');
  const journal = new Journal(runner.engine.kbn);
  // The state is kept after each round, so later writes have to replace or extend what earlier
  // ones stored, also across an undo. The empty last round keeps a lap in full swing.
  for (const buttons of [['rest'], ['undo', 'yes'], ['rest', 'yes'], ['run', 'yes'], []] as const) {
    runner.go(80, 4, {bpm: 150});
    runner.press(...buttons);
    await journal.keep(runner.state, runner.now);
  }
  const kept = await readJournal(await GetProcessJson());
  // The fresh state supplies the fields that the journal doesn't hold. Had nothing been kept, it
  // would stand alone and differ from the run.
  expect({...runner.engine.create({}, runner.settings), ...kept?.state}).toEqual(runner.state);
});

test.each([
  ['goes on after some hours', true, 'running', []],
  ['ended when it was last heard of', false, 'resting', ['end']],
])('an interrupted run %s', (_, goesOn, mode, expected) => {
  const runner = start('1x1000@4:00/60 1x400@4:00');
  runner.go(100, 4);
  const keptAt = runner.now;
  runner.now += 5 * 3_600_000;
  // `keptAt` is when the run was last heard of, five hours before `now`. A run that doesn't go on
  // ends at that moment, with 100 seconds and 394 metres.
  const effects = runner.engine.restore(runner.state, keptAt, goesOn, runner.now);
  expect(effects.map(({kind}) => kind).filter(kind => kind !== 'metronome')).toEqual(expected);
  expect(runner.state.mode).toBe(mode);
  if (mode === 'resting') {
    expect(detail(runner)).toMatchObject({totalSecond: 100, distance: 394});
  } else {
    const before = distance(runner);
    runner.go(11, 4);
    // 11 seconds give 10 intervals: the first fix after the gap only sets a new starting point, so
    // the way covered in between isn't counted.
    expect(distance(runner) - before).toBeCloseTo(10 * 4 * 0.995);
    // The last prompt dates from before the interruption: going on brings no flood of overdue
    // ones.
    expect(runner.said.at(-1)?.[0]).toBeLessThan(100);
  }
});
