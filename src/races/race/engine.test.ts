/*
 * Plays races against raceEngine on a simulated clock and checks the table, the spoken texts, the
 * effects and the state. Racer turns gun, line, signs and corrections into events stamped with its
 * own time, and atTheLine brings most tests to the same point, 120 seconds after the gun. Times in
 * the expectations are therefore mostly seconds since the gun, with 120 of them spent before the
 * line.
 */
import {describe, expect, test} from 'vitest';
import {EngineRunner} from '@/runs/testRunner';
import type {Config} from '@/types/config';
import {type RacePress, raceEngine} from './engine';
import {kilometreSecond, neededPace} from './figures';
import type {RaceState} from './state';
import type {RaceTarget} from './target';

class Racer extends EngineRunner<RaceState, Partial<RaceTarget>, RacePress> {
  constructor(target: Partial<RaceTarget>, config: Partial<Config> = {}) {
    super(raceEngine, target, {config});
  }

  press(button: Exclude<RacePress['button'], 'correct'>) {
    this.happen({kind: 'press', at: this.now, press: {button}});
  }

  /**
   * The next sign stays the current one unless a test names another; the default is read at the
   * moment of the call.
   */
  correct(moved: 'gun' | 'line', delay: number, nextK = this.state.curK) {
    this.happen({
      kind: 'press',
      at: this.now,
      press: {button: 'correct', correction: {moved, delay, nextK}},
    });
  }

  wait(seconds: number, bpm = 0) {
    this.go(seconds, 0, {fixEvery: 0, bpm});
  }

  /** Signs that come so many seconds after each other. */
  run(...splits: number[]) {
    // Splits add up: run(300, 200) presses at 300 and at 500 seconds from now.
    for (const seconds of splits) {
      this.wait(seconds);
      this.press('sign');
    }
  }

  /**
   * Can be asked in mid-race, as finish only reads the state. While endedAt is 0 the table still
   * shows signs that were taken back.
   */
  result() {
    return raceEngine.finish(this.state, this.settings).detail;
  }

  /**
   * Takes k from 1. Gives the time since the gun, the split, and the flag joined to the delay; a
   * sign without a time yields three empty strings.
   */
  row(k: number) {
    const {realTime, cur1kTime, delay, delayFlag} = this.result().paceList?.[k - 1] ?? {};
    return [realTime, cur1kTime, `${delayFlag}${delay}`];
  }
}

/** By gun time, with two minutes up to the line. */
function atTheLine(target: Partial<RaceTarget> = {distance: 10, finishTime: '0:52'}) {
  // With the default target 3120 - 120 = 3000 seconds are left for 10 km, so the needed pace is a
  // round 300.
  const racer = new Racer(target);
  racer.press('gun');
  racer.wait(120);
  racer.press('line');
  return racer;
}

// A marathon has 43 signs, the last at 42.195 km. Sign 42 is planned at 10800 / 42.195 * 42 =
// 10750 seconds, or 2:59:10.
test.each([
  [42.195, '3:00', 43, 43, '3:00:00', '全马'],
  [42.195, '3:00', 43, 42, '2:59:10', '42Km'],
  [21.0975, '1:25', 22, 22, '1:25:00', '半马'],
  [10, '0:39', 10, 10, '39:00', '10Km'],
])('%s km in %s', (distance, finishTime, count, k, planTime, name) => {
  const rows = new Racer({distance, finishTime}).result().paceList;
  expect(rows).toHaveLength(count);
  expect(rows?.[k - 1]).toMatchObject({planTime, name});
});

// The plan is 3120 / 10 = 312 seconds per kilometre. Sign 1 comes at 120 + 300 = 420, which is 108
// late, and ten splits of 300 make that up exactly: 120 + 3000 = 3120.
test('a race by gun time, from the first sign to the last', () => {
  const racer = atTheLine();
  expect(racer.said.at(-1)?.[1]).toBe('晚起跑2分。后1km配速5分');
  racer.run(300);
  // The split counts from the line, the plan from the gun.
  expect(racer.row(1)).toEqual(['7:00', '5:00', '慢 1:48']);
  expect(racer.said.at(-1)?.[1]).toBe('第1 公里5分。比计划慢  1分48秒。。平均配速5分。。后1km配速5分');
  racer.run(...Array(9).fill(300));
  expect(racer.row(10)).toEqual(['52:00', '5:00', '★ 0:00']);
  expect(racer.said.at(-1)?.[1]).toBe('第10 公里5分。刚刚好，太棒了。。平均配速5分。');
  racer.press('end');
  expect(racer.effects.at(-1)).toEqual({kind: 'end'});
  expect(racer.result()).toMatchObject({
    kbn: 'race',
    startTimeMilliSecond: racer.state.gun + 120_000,
    totalSecond: 3120,
    totalDistance: '10.0',
    averagePace: '5:00',
    delaySecond: '120.00',
  });
});

// The sign pressed before the line is ignored, so the only text heard is that of the line.
test('by net time the line is the gun', () => {
  const racer = new Racer({distance: 10, finishTime: '0:50', isGunTime: false});
  racer.press('sign');
  racer.press('line');
  expect(racer.said).toEqual([[0, '晚起跑0秒。后1km配速5分']]);
  racer.run(300);
  expect(racer.row(1)).toEqual(['5:00', '5:00', '★ 0:00']);
});

// Moving `now` by hand skips the ticks. The first sign still gets 120 + 300.4 seconds; the second,
// 3 seconds later, falls into the 4.5 second pause and leaves curK at 2.
test('a press counts when it comes, not when the phone last woke', () => {
  const racer = atTheLine();
  racer.now += 300_400;
  racer.press('sign');
  racer.now += 3000;
  racer.press('sign');
  expect(racer.result().paceList?.[0].realSecond).toBe(420.4);
  expect(racer.state.curK).toBe(2);
});

describe('missed and mistaken signs', () => {
  test('the split behind a missed sign covers both kilometres, and begins at the line', () => {
    const racer = atTheLine();
    racer.press('skip');
    racer.run(600);
    expect(racer.row(1)).toEqual(['', '', '']);
    expect(racer.row(2).slice(0, 2)).toEqual(['12:00', '10:00']);
    racer.press('skip');
    racer.run(600);
    expect(racer.row(4).slice(0, 2)).toEqual(['22:00', '10:00']);
  });

  // Sign 2 moves from 620 to 720 seconds, so its split grows from 200 to 300. Of the three undos
  // at the end the last does nothing, because curK is already 1.
  test('a sign that was taken back is recorded anew', () => {
    const racer = atTheLine();
    racer.run(300, 200);
    racer.press('undo');
    expect(racer.row(2)[1]).toBe('3:20');
    expect(racer.result()).toMatchObject({totalDistance: '1.0', averagePace: '5:00'});
    racer.run(100);
    expect(racer.row(2)[1]).toBe('5:00');
    racer.press('undo');
    racer.press('undo');
    racer.press('undo');
    expect(racer.state.curK).toBe(1);
  });

  // Sign 2, taken back at 450, must not shift the warning: sign 1 at 420 plus 300 makes 720, less
  // 15 is 705. Later the line may go to 430, behind the old sign 1, since no sign counts any more.
  // The restore ends the race, so that the table lists counted signs only.
  test('a sign that was taken back counts nowhere', () => {
    const racer = atTheLine();
    racer.run(300, 30);
    racer.press('undo');
    const {said} = racer;
    racer.wait(270);
    expect(said.slice(-1)).toEqual([[705, '注意公里牌！注意公里牌！']]);
    racer.press('skip');
    expect(racer.row(2)).toEqual(['', '', '']);
    racer.run(300);
    expect(racer.row(3)[1]).toBe('10:00');
    for (const _ of [3, 2, 1]) racer.press('undo');
    racer.correct('line', 430);
    expect(racer.state.line - racer.state.gun).toBe(430_000);
    raceEngine.restore(racer.state, 0, false, racer.now);
    expect(racer.result().paceList?.filter(({realTime}) => realTime)).toEqual([]);
  });

  // curK stays at 2 after the last sign, so undo leads back to 1. The press at 720 is then sign 1,
  // which can't end the race, and sign 2 follows at 1020.
  test('a last sign that was taken back is still to come', () => {
    const racer = atTheLine({distance: 2, finishTime: '0:12'});
    racer.run(300, 200);
    racer.press('undo');
    racer.run(100);
    racer.press('end');
    expect(racer.state.endedAt).toBe(0);
    racer.run(300);
    racer.press('end');
    expect(racer.row(2)[1]).toBe('5:00');
  });

  // The first 'end' comes with one sign of two and has no effect. Sign 2 is recorded at 720 and
  // overwritten at 730: 730 - 420 = 310 seconds.
  test('the last sign can be recorded again, and ends the race only when it was', () => {
    const racer = atTheLine({distance: 2, finishTime: '0:12'});
    racer.run(300);
    racer.press('end');
    racer.run(300, 10);
    expect(racer.state.curK).toBe(2);
    expect(racer.row(2)[1]).toBe('5:10');
    racer.press('end');
    expect(racer.effects.filter(({kind}) => kind === 'end')).toHaveLength(1);
  });
});

describe('the warning before a sign', () => {
  const heardAt = ({said}: Racer) => said.filter(([, text]) => text.startsWith('注意')).map(([at]) => at);

  // Sign 1 is due at 420 and its warning at 405, but the clock jumps from 400 to 408, so the tick
  // at 409 gives it.
  test('counts from the line, comes once, also when ticks are late, and not before the last sign', () => {
    const racer = atTheLine({distance: 3, finishTime: '0:17'});
    racer.wait(280);
    racer.now += 8000;
    racer.wait(12);
    racer.press('sign');
    racer.run(300, 300);
    expect(heardAt(racer)).toEqual([409, 705]);
  });

  // With sign 1 skipped, sign 2 is due two kilometres after the line: 120 + 2 * 300 = 720.
  test('comes after a missed sign, too', () => {
    const racer = atTheLine();
    racer.press('skip');
    racer.run(600);
    expect(heardAt(racer)).toEqual([705]);
  });
});

// The target is 300 seconds and sign 1 comes at 420, which leaves -120 seconds for the last
// kilometre.
test('a target out of reach needs the speed of light', () => {
  const racer = atTheLine({distance: 2, finishTime: '0:05'});
  racer.run(300);
  expect(neededPace(racer.state)).toBeLessThan(0);
  expect(racer.said.at(-1)?.[1]).toMatch(/后1km配速光速$/);
});

describe('corrections', () => {
  // Moving the gun from 60 to 120 seconds before the line adds 60 to each time since the gun and
  // puts 60 zeros in front of the heart rates. Moving it to 30 cuts the first 30 values off.
  test('of the gun move times, plan and heart rate, and leave the splits', () => {
    const racer = new Racer({distance: 10, finishTime: '0:52'});
    racer.press('gun');
    racer.wait(60, 150);
    racer.press('line');
    racer.run(300, 300);
    const first = racer.state.startTimeMilliSecond;
    racer.correct('gun', 120);
    expect(racer.row(1)).toEqual(['7:00', '5:00', '慢 1:48']);
    expect(racer.row(2).slice(0, 2)).toEqual(['12:00', '5:00']);
    racer.run(300);
    expect(racer.row(3)).toEqual(['17:00', '5:00', '慢 1:24']);
    expect(racer.result().heartRateData?.findIndex(bpm => bpm > 0)).toBe(61);
    // The name of the journal.
    expect(racer.state.startTimeMilliSecond).toBe(first);
    racer.correct('gun', 30);
    expect(racer.result().heartRateData?.slice(0, 3)).toEqual([150, 150, 150]);
  });

  // The line at 90 makes the first split 420 - 90 = 330. At 450 seconds a line at 460 lies in the
  // future, and one at 425 lies behind sign 1; both are refused and change nothing.
  test('of the line change the first split, and keep it in front of the signs', () => {
    const racer = atTheLine();
    racer.run(300);
    racer.correct('line', 90);
    expect(racer.row(1).slice(0, 2)).toEqual(['7:00', '5:30']);
    racer.wait(30);
    for (const refused of [460, 425]) racer.correct('line', refused);
    expect(racer.effects.filter(({kind}) => kind === 'message')).toHaveLength(2);
    expect(racer.row(1)[1]).toBe('5:30');
    expect(racer.state.curK).toBe(2);
  });

  // The pace is 3000 / 10 = 300 again, not the (3120 - 480) / 9 that sign 1 would ask for.
  // Recording sign 10 is enough to end the race, even with signs 2 to 9 left out.
  test('choose the next sign, and plan from the line until it comes', () => {
    const racer = atTheLine();
    racer.run(360);
    racer.correct('gun', 120, 10);
    expect(neededPace(racer.state)).toBe(300);
    racer.run(300);
    racer.press('end');
    expect(racer.effects.at(-1)).toEqual({kind: 'end'});
    expect(racer.result().modifyHistory?.join()).toMatch(/校正发令时间---,发令 .* \(晚 2:00\) 当前第10,/);
  });
});

test('back after the app was closed, the clocks have run on', () => {
  const racer = atTheLine();
  racer.run(300);
  racer.now += 1_200_000;
  expect(raceEngine.isOver?.(racer.state, racer.now)).toBe(false);
  expect(raceEngine.restore(racer.state, 0, true, racer.now)).toEqual([]);
  expect(kilometreSecond(racer.state)).toBe(1200);
  racer.now = racer.state.gun + 28_801_000;
  expect(raceEngine.isOver?.(racer.state, racer.now)).toBe(true);
  expect(raceEngine.restore(racer.state, 0, false, racer.now).map(({kind}) => kind)).toEqual([
    'message',
    'end',
  ]);
});
