/*
 * Runs workouts through a simulated runner second by second and compares what the voice says, and
 * when, with fixed lists. One full run is played by GPS, one on a treadmill and one on a track,
 * because a lap ends differently in each: at its distance, by the clock, or at a press. The tables
 * below then isolate single prompts of laps and rests, and the last tests check results and how
 * prompts queue behind each other. The expected seconds follow from pace, distance and rest, so a
 * changed offset in the prompts shows up here.
 */
import {describe, expect, test} from 'vitest';
import type {Config} from '@/types/config';
import {TestWorkout} from './testWorkout';

/** Runs each lap at its pace and stands still in the rests, until so many seconds after the last lap. */
function runAll(runner: TestWorkout, after: number) {
  // The state before the start is resting as well, with `curNo` at -1, so the mode alone would end
  // the loop at once.
  const isOver = () =>
    runner.state.mode === 'resting' && runner.state.curNo + 1 === runner.state.speedList.length;
  // Ends only if laps and rests end by themselves; with automatic pause off, or on a track, it
  // would go on forever.
  while (!isOver()) {
    const {mode, speedList, curNo} = runner.state;
    // A pace of 5:00 is 300 seconds per kilometre, hence 3.33 metres a second. Only the first lap
    // has a pulse, so the heart rate must vanish from the later splits.
    runner.go(1, mode === 'running' ? 1000 / speedList[curNo].second1k : 0, {bpm: curNo === 0 ? 140 : 0});
  }
  runner.go(after, 0);
}

const heard = (runner: TestWorkout) => runner.said.map(([second, text]) => `${second} ${text}`);

describe('a whole workout by voice', () => {
  test('with GPS: laps end at their distance, rests by the clock', () => {
    // The bracket with x2 unrolls into two groups of their own, heard as the third and the fourth.
    const runner = new TestWorkout('1x400@5:00 2x200@4:00/75 (x2 1x200@3:20/20 )', {
      config: {countDown: 3, heartRate_running: true, heartRate_speak: true},
    });
    runner.happen({kind: 'open', at: runner.now});
    runner.fix();
    runner.press('start');
    // The last lap ends at 470, so 61 seconds more are enough to hear the first rested minute at
    // 530.
    runAll(runner, 61);
    // The first lap is planned for 120 seconds, so the cheer comes at 120 - 11 = 109. GPS has only
    // 394 metres at 120, and the lap ends at 121. The rest of 75 seconds from 169 gives its
    // warning at 169 + 75 - 16 = 228 and ends at 244.
    expect(heard(runner)).toEqual([
      '0 GPS模式，按计划自动休息\n\n按计划自动跑步\n',
      '0 3',
      '0 2',
      '0 1',
      '0 第1组，400米，配速5分',
      '30 30秒，计划100米，实际96米 ，配速5分13秒心率140，强度64%，',
      '60 1分，计划200米，实际195米 ，配速5分8秒心率140，强度64%，',
      '90 1分30秒，计划300米，实际294米 ，配速5分6秒心率140，强度64%，',
      '109 加油，加油',
      '120 2分，计划400米，实际394米 ，配速5分5秒心率140，强度64%，',
      '121 ，实际配速5分3秒 ',
      '121 第2组的第1个，200米，配速4分',
      '145 24秒，计划100米，实际96米 ，配速4分10秒',
      '158 加油，加油',
      '169 48秒，计划200米，实际195米 ，配速4分6秒',
      '169 ，实际配速4分 ',
      '169 休息75秒,，下一个200米，配速4分',
      '184 还有1分钟',
      '228 准备下一组',
      '241 3',
      '242 2',
      '243 1',
      '244 第2组的第2个，200米，配速4分',
      '268 24秒，计划100米，实际95米 ，配速4分13秒',
      '281 加油，加油',
      '292 48秒，计划200米，实际195米 ，配速4分6秒',
      '293 ，实际配速4分5秒 ',
      '293 休息75秒,，下一个200米，配速3分20秒',
      '308 还有1分钟',
      '352 准备下一组',
      '365 3',
      '366 2',
      '367 1',
      '368 第3组，200米，配速3分20秒',
      '388 20秒，计划100米，实际94米 ，配速3分33秒',
      '397 加油，加油',
      '408 40秒，计划200米，实际194米 ，配速3分26秒',
      '409 ，实际配速3分25秒 ',
      '409 休息20秒,，下一个200米，配速3分20秒',
      '413 准备下一组',
      '426 3',
      '427 2',
      '428 1',
      '429 第4组，200米，配速3分20秒',
      '449 20秒，计划100米，实际94米 ，配速3分33秒',
      '458 加油，加油',
      '469 40秒，计划200米，实际194米 ，配速3分26秒',
      '470 ，实际配速3分25秒 ',
      '470 完成训练',
      '530 已休息1分钟',
    ]);
  });

  test('on a treadmill: everything by the clock, with speeds to set', () => {
    // No rest follows the first lap and the pace changes, so its cheer at 96 - 11 = 85 is replaced
    // by the next speed. The 400 metres at 96 aren't announced, since the clock ends the lap
    // there.
    const runner = new TestWorkout('1x400@4:00 1x400@3:20/70 1x1000@5:00', {
      isTreadmill: true,
      config: {countDown: 3, speakDistance: 200},
    });
    runner.happen({kind: 'open', at: runner.now});
    runner.press('start');
    runAll(runner, 0);
    expect(heard(runner)).toEqual([
      '0 跑步机，按计划自动休息\n\n按计划自动跑步\n',
      '0 3',
      '0 2',
      '0 1',
      '0 第1组，400米，时速15.00',
      '48 200米，48秒，',
      '85 请10秒后条整时速 18.00',
      '96 第2组，400米，时速18.00',
      '136 200米，40秒，',
      '165 加油，加油',
      '176 休息70秒,，下一个1000米，时速12.00',
      '186 还有1分钟',
      '230 准备下一组，时速 12.00',
      '243 3',
      '244 2',
      '245 1',
      '246 第3组，1000米，时速12.00',
      '306 200米，1分，',
      '366 400米，2分，',
      '426 600米，3分，',
      '486 800米，4分，',
      '535 加油，加油',
      '546 完成训练',
    ]);
  });

  test('on a track: the runner switches', () => {
    const runner = new TestWorkout('1x400@4:00/130 2x200@3:20', {config: {countDown: 0}});
    runner.press('gps', 'start');
    // The seconds add up over the presses: 120, 320, 358 and 397. Without GPS an early press
    // raises no question, so no `yes` is needed.
    const press = (seconds: number, button: 'rest' | 'run' | 'next') => {
      runner.go(seconds, 0, {fixEvery: 0});
      runner.press(button);
    };
    press(120, 'rest');
    press(200, 'run');
    press(38, 'next');
    press(39, 'rest');
    expect(heard(runner)).toEqual([
      '0 跑道模式',
      '0 第1组，400米，配速4分',
      '24 100米，24秒，',
      '48 200米，48秒，',
      '72 300米，1分12秒，',
      '85 加油，加油',
      '96 400米，1分36秒，',
      '116 超时20秒，',
      '120 休息130秒,，下一个200米，配速3分20秒',
      '130 还有2分钟',
      '190 还有1分钟',
      '234 准备下一组',
      '250 可以开始下一组了',
      '300 已休息3分钟',
      '320 第2组的第1个，200米，配速3分20秒',
      '340 100米，20秒，',
      '349 加油，加油',
      '358 第2组的第2个，200米，配速3分20秒',
      '378 100米，20秒，',
      '387 加油，加油',
      '397 完成训练',
    ]);
  });
});

const BY_HAND = {autoPause_PLAN: false, autoResume_PLAN: false};

// Seconds count from the start of the first lap. The last case plans 50 metres at 4:00, which is
// 12 seconds, so the overtime prompt is due at 12 + 20 = 32 and the next one, at 52, lies beyond
// the 45 seconds run.
test.each<[string, Partial<Config>, rows: string, seconds: number, string[]]>([
  [
    'splits as far apart as the runner wants',
    {speakDistance: 200},
    '1x1000@4:00',
    100,
    ['48 200米，48秒，', '96 400米，1分36秒，'],
  ],
  ['no cheers in a lap of ten seconds', {}, '1x50@3:20 1x50@3:20', 9, []],
  [
    'a lap that the runner has to end',
    BY_HAND,
    '1x50@4:00',
    45,
    ['12 50米，12秒，', '32 超时20秒，，请手工操作Stridon'],
  ],
])('%s', (_, config, rows, seconds, expected) => {
  const runner = new TestWorkout(rows, {isTreadmill: true, config});
  runner.press('start');
  runner.go(seconds, 0);
  // The first prompt announces the lap itself and is left out.
  expect(heard(runner).slice(1)).toEqual(expected);
});

// Seconds count from the start of the rest. With 150 planned, two minutes are left at 30, one at
// 90, and the warning comes at 150 - 16 = 134. A count-down of 10 in a rest of 8 is still spoken
// in full, so the lap begins at 11.
test.each<[string, Partial<Config>, rows: string, seconds: number, string[]]>([
  [
    'a long rest',
    {},
    '1x400@4:00/150 1x200@4:00',
    135,
    ['30 还有2分钟', '90 还有1分钟', '134 准备下一组，时速 15.00'],
  ],
  [
    'a rest that the runner has to end',
    BY_HAND,
    '1x400@4:00/40 1x200@4:00',
    61,
    [
      '24 准备下一组，时速 15.00，请手工操作Stridon',
      '40 可以开始下一组了，请手工操作Stridon',
      '60 已休息1分钟，请手工操作Stridon',
    ],
  ],
  [
    'a count-down longer than the rest',
    {countDown: 10},
    '1x400@4:00/8 1x200@4:00',
    12,
    ['1 10', '2 9', '3 8', '4 7', '5 6', '6 5', '7 4', '8 3', '9 2', '10 1', '11 第2组，200米，时速15.00'],
  ],
  ['after the last lap', {}, '1x400@4:00/90', 121, ['60 已休息1分钟', '120 已休息2分钟']],
])('%s', (_, config, rows, seconds, expected) => {
  const runner = new TestWorkout(rows, {isTreadmill: true, config});
  runner.press('start');
  runner.go(20, 0);
  runner.press('rest');
  const before = runner.said.length;
  // The press has just announced the rest, so the second of that last prompt is where the rest
  // began.
  const [start] = runner.said[before - 1];
  runner.go(seconds, 0);
  expect(runner.said.slice(before).map(([second, text]) => `${second - start} ${text}`)).toEqual(expected);
});

test.each([
  ['broken off early', 20, '，实际75米，配速4分24秒 '],
  ['ended a little early', 95, '，实际374米，配速4分14秒，矫正距离400米, 矫正配速3分58秒, '],
])('a lap that was %s', (_, seconds, expected) => {
  const runner = new TestWorkout('1x400@4:00/60 1x400@4:00');
  runner.fix();
  runner.press('start');
  runner.go(seconds, 4);
  // Breaking off early by GPS opens a question first, which `yes` confirms.
  runner.press('rest', 'yes');
  // The last prompt announces the rest, and the lap's result is the one before it.
  expect(runner.said.at(-2)?.[1]).toBe(expected);
});

test.each([
  ['by itself', true],
  ['when the runner presses', false],
])(
  'laps that end %s are heard to the end of their results, and short rests end in time',
  (_, autoPause_PLAN) => {
    // A rest of 10 less a count-down of 3 leaves 7 seconds, below `RESULT_SECONDS`, so only the
    // result is said; 20 leaves 17, enough for the announcement too.
    const runner = new TestWorkout('3x400@4:00/10 3x400@4:30/20 3x400@4:00/60', {
      config: {autoPause_PLAN, countDown: 3, autoStop_PLAN: true},
    });
    runner.fix();
    runner.press('start');
    while (runner.effects.at(-1)?.kind !== 'end') {
      const {mode, speedList, curNo, curLapDistance} = runner.state;
      // Before the start `curNo` is -1, which has no lap.
      const lap = speedList[Math.max(0, curNo)];
      runner.go(1, mode === 'running' ? 1000 / lap.second1k : 0);
      // Reached only when the runner has to end the lap; an automatic end comes at the planned
      // distance. Some 40 metres take about ten seconds, too few for an overtime prompt, whose
      // text would match the filter below.
      if (curLapDistance > lap.distance + 40) runner.press('rest');
    }
    // A lap ended at its exact distance gives a result with the pace alone. In the other case the
    // text matched is the split at the planned 400 metres.
    const results = runner.spoken.filter(({text}) =>
      text.includes(autoPause_PLAN ? '，实际配速' : '400米，实际'),
    );
    expect(results).toHaveLength(9);
    expect(results.filter(({isCut}) => isCut)).toEqual([]);
    const numbers = runner.spoken.filter(({text}) => text === '3');
    // One count-down before the start and one in each of the eight rests between nine laps.
    expect(numbers).toHaveLength(9);
    expect(Math.max(...numbers.map(({wait}) => wait))).toBeLessThan(2500);
  },
);
