/*
 * Plays whole free runs through `TestRunner` on a clock that the tests move, and compares all that
 * is spoken with exact lists of seconds and texts. Presses and stretches of so many seconds at so
 * many metres a second drive the engine, and its words gather in `runner.said`. A prompt that is
 * missing, doubled or a second off therefore fails a test.
 */
import {expect, test} from 'vitest';
import {placeAt, TestRunner} from '../testRunner';

test('laps by distance and by hand, a rest, and the heart rate', () => {
  const runner = new TestRunner({config: {countDown: 3, heartRate_running: true, heartRate_speak: true}});
  runner.happen({kind: 'open', at: runner.now});
  runner.press('start');
  runner.go(3, 0);
  runner.go(420, 4, {bpm: 150});
  runner.press('rest');
  runner.go(130, 0);
  runner.press('run');
  // The lap held 168 seconds when the rest began (420 − 252), so its third minute is full 12
  // seconds into this stretch, at 562.
  runner.go(60, 4);
  runner.press('lap');
  // This gives about 80 metres, below the 100 that a lap by hand needs: the next press does
  // nothing, and the lap runs on to 710.
  runner.go(20, 4);
  runner.press('lap');
  runner.go(80, 4);
  runner.press('lap');
  expect(runner.said).toEqual([
    [0, '每 1000 米自动计圈\n\n'],
    [0, '3'],
    [0, '2'],
    [0, '1'],
    [0, '开始跑步'],
    [60, '分段时间1分钟，距离234米，配速4分16秒心率150，强度71%，'],
    [120, '分段时间2分钟，距离473米，配速4分13秒心率150，强度71%，'],
    [180, '分段时间3分钟，距离712米，配速4分13秒心率150，强度71%，'],
    [240, '分段时间4分钟，距离951米，配速4分12秒心率150，强度71%，'],
    [252, '累计1公里, 时间4分12秒心率150，强度71%，'],
    [312, '分段时间1分钟，距离237米，配速4分12秒心率150，强度71%，'],
    [372, '分段时间2分钟，距离476米，配速4分12秒心率150，强度71%，'],
    [420, '跑步已暂停'],
    [480, '已休息1分钟'],
    [540, '已休息2分钟'],
    [550, '开始跑步'],
    // The lap goes on after the rest, and so do its minutes.
    [562, '分段时间3分钟，距离711米，配速4分13秒'],
    [610, '累计1.9公里, 时间8分，配速4分12秒，当前906米，时间3分48秒，配速4分12秒'],
    [670, '分段时间1分钟，距离234米，配速4分16秒'],
    [710, '累计2.3公里, 时间9分40秒，配速4分12秒，当前398米，时间1分40秒，配速4分11秒'],
  ]);
});

test('an iPhone that pauses by itself, rests after laps, corrected laps, and a distance to reach', () => {
  const runner = new TestRunner({
    phone: 'ios',
    launch: {targetMode: 'DIS', targetDistance: 1500},
    config: {autoRestAfterLap: true, noLapAfterHandPause: false, isHandLapCorrect: true, speakInterval: 2},
  });
  runner.happen({kind: 'open', at: runner.now});
  runner.press('start');
  runner.go(100, 3);
  // Standing still brings the app's own pause. The lap after it is new, so the press at 210 ends
  // one of 99 seconds, which over 400 metres is 4:08 per km.
  runner.go(10, 0);
  runner.go(100, 3);
  runner.press('lap');
  // The target is passed at 516. Moving on doesn't end that rest; only the press at 550 does.
  runner.go(340, 3);
  runner.press('run');
  runner.go(120, 3);
  expect(runner.said).toEqual([
    [
      0,
      '每 1000 米自动计圈\n\n自动计圈后休息\n\n手工暂停时计圈\n\n太慢时自动暂停\n\n手工按分段计时的矫正距离为 400 米\n\n',
    ],
    [0, '开始跑步'],
    [101, '跑步已暂停'],
    [111, '开始跑步'],
    [210, '累计0.58公里, 时间3分20秒，配速5分40秒，当前292米，时间1分39秒，配速5分38秒'],
    [210, '矫正距离400米, 矫正配速4分8秒,'],
    [330, '分段时间2分钟，距离355米，配速5分38秒'],
    [450, '分段时间4分钟，距离713米，配速5分36秒'],
    [516, '到达目标距离 1500 米'],
    [516, '跑步已暂停'],
    [550, '开始跑步'],
    [670, '分段时间2分钟，距离352米，配速5分41秒'],
  ]);
});

test('along a route, with a time to reach', () => {
  const corners = [placeAt([0, 0]), placeAt([0, 500]), placeAt([400, 500]), placeAt([400, 900])];
  const runner = new TestRunner({
    path: metres => [0, metres],
    launch: {naviPolylines: [corners], targetMode: 'TIME', targetSecond: 150},
  });
  runner.press('start');
  // The corner at 500 metres stays ahead throughout. The time target needs more than 150 whole
  // seconds, hence 151.
  runner.go(160, 3);
  expect(runner.said).toEqual([
    [0, '开始跑步'],
    [2, '490米后右转'],
    [60, '分段时间1分钟，距离173米，配速5分47秒，320米后右转'],
    [113, '160米后右转'],
    [120, '分段时间2分钟，距离352米，配速5分41秒，140米后右转'],
    [151, '到达目标时间 2分30秒'],
    [151, '跑步已暂停'],
  ]);
});

test('minutes are spoken however late the ticks come with the screen off', () => {
  const runner = new TestRunner();
  runner.press('start');
  for (let minute = 1; minute <= 3; minute++) {
    for (let second = 0; second < 60; second++) {
      runner.now += 1000;
      runner.metres += 3;
      runner.fix();
    }
    // The clock stands at 77: one minute is spoken, but the pace is taken over all 77 seconds. The
    // second tick at the same moment must add nothing.
    runner.now += 17_000;
    runner.happen({kind: 'tick', at: runner.now});
    runner.happen({kind: 'tick', at: runner.now});
  }
  expect(runner.said.slice(1).map(([second, text]) => `${second} ${text}`)).toEqual([
    '77 分段时间1分钟，距离176米，配速7分17秒',
    expect.stringMatching(/^154 分段时间2分钟/),
    expect.stringMatching(/^231 分段时间3分钟/),
  ]);
});
