/*
 * Drives the engine of the track race with presses at a clock of its own and checks the laps that
 * come out. `Timer` wraps the engine for two athletes, and `laps` moves the clock on before each
 * press, so the seconds in the tests are gaps and not times since the gun. Results are read
 * through `soFar`, which works them out from the presses.
 */
import {describe, expect, test} from 'vitest';
import {EngineRunner} from '@/runs/testRunner';
import type {TrackRaceRecord} from '@/types/races';
import {lapsOf, offeredLaps, type TrackRaceSetup} from './athletes';
import {type TrackRacePress, type TrackRaceState, trackRaceEngine} from './engine';

/** Athletes 0 and 1 over some metres, on laps of 400 m. */
class Timer extends EngineRunner<TrackRaceState, Partial<TrackRaceSetup>, TrackRacePress, TrackRaceRecord> {
  constructor(distance = 5000) {
    const athletList = ['甲', '乙'].map((name, index) => ({bibNo: String(12 + index), name}));
    const race = {day: '2026-05-01', raceName: '运动会', distance, lapDistance: 400, athletList};
    // For 5000 m `lapsOf` gives 12 laps and 200 m left over, which the first lap takes on.
    super(trackRaceEngine, {...race, ...lapsOf(distance, 400)}, {});
  }

  press(press: TrackRacePress) {
    this.happen({kind: 'press', at: this.now, press});
  }

  /** Presses of the first athlete, each so many seconds after the one before. */
  laps(...presses: [lap: number, seconds: number][]) {
    for (const [lap, seconds] of presses) {
      this.now += seconds * 1000;
      this.press({button: 'lap', athlete: 0, lap});
    }
  }

  get athlete() {
    return trackRaceEngine.soFar(this.state, this.now, this.settings).athletList[0];
  }

  lap(lapNo: number) {
    const {lapTime, lapPace, totalSecond} = this.athlete.lapList[lapNo - 1];
    return [lapTime, lapPace, totalSecond];
  }
}

function start(distance?: number) {
  const timer = new Timer(distance);
  // A lap before the gun, on purpose: it must leave no trace in any test that begins here.
  timer.press({button: 'lap', athlete: 0, lap: 1});
  timer.press({button: 'gun'});
  return timer;
}

test('the first lap is as long as what is left over makes it', () => {
  const timer = start();
  timer.laps([1, 95], [2, 80]);
  // Lap 1 is 400 + 200 = 600 m: 95 s over it make 158 s per km, or 2:38. Lap 2 is 400 m: 80 s make
  // 200 s per km, or 3:20.
  expect([timer.lap(1), timer.lap(2)]).toEqual([
    ['1:35', '2:38', 95],
    ['1:20', '3:20', 175],
  ]);
  expect(timer.athlete).toMatchObject({
    totalDistance: 1000,
    totalSecond: 175,
    averagePace: '2:55',
    curLapNo: 3,
  });
  // Two announcements and not three, so the lap before the gun wasn't spoken either.
  expect(timer.said.map(([, text]) => text)).toEqual(['12 甲完成1圈', '12 甲完成2圈']);
});

describe('mistakes', () => {
  test('a second tap records nothing, not even the last lap', () => {
    const timer = start(800);
    // The first tap comes 0.4 s after the gun and the last one 0.3 s after lap 1. Both are under a
    // second, so only lap 1 at 80.4 s counts.
    timer.laps([1, 0.4], [1, 80], [2, 0.3]);
    expect(timer.athlete.curLapNo).toBe(2);
    // Lap 2 ends at 80.7 + 79.7 = 160.4 s, which is 80 s after lap 1. That completes the 800 m, so
    // the tap 60 s later changes nothing.
    timer.laps([2, 79.7], [2, 60]);
    expect(timer.lap(2)).toEqual(['1:20', '3:20', 160.4]);
  });

  test('a missed lap counts in the next one', () => {
    const timer = start();
    timer.laps([1, 95], [2, 80], [4, 160]);
    expect(timer.lap(3)).toEqual(['', '', 0]);
    // The split reaches back to lap 2 at 175 s: 160 s over the 800 m of laps 3 and 4, hence 3:20
    // per km.
    expect(timer.lap(4)).toEqual(['2:40', '3:20', 335]);
    expect(timer.athlete.totalDistance).toBe(1800);
  });

  test('a lap that is timed anew takes those behind it back', () => {
    const timer = start();
    for (let lap = 1; lap <= 11; lap++) timer.laps([lap, 80]);
    expect(offeredLaps(timer.state.race, timer.athlete)).toEqual([10, 11, 12]);
    timer.laps([10, 5]);
    // The new lap 10 ends at 11 * 80 + 5 = 885 s. Lap 9 ended at 720 s, which leaves 165 s, or
    // 2:45.
    expect(timer.lap(10)[0]).toBe('2:45');
    expect(timer.lap(11)).toEqual(['', '', 0]);
    expect(timer.athlete.curLapNo).toBe(11);
  });

  test('only the laps that are offered can be recorded', () => {
    const timer = start();
    // In lap 1 only the laps 1 to 3 are on offer.
    timer.laps([4, 95]);
    expect(timer.state.presses).toEqual([]);
  });
});

// Distance, current lap and the laps on offer. At both ends of the race the window stops moving,
// and 300 m hold no full lap, so nothing is offered.
test.each([
  [400, 1, [1]],
  [800, 2, [1, 2]],
  [5000, 1, [1, 2, 3]],
  [5000, 2, [1, 2, 3]],
  [5000, 5, [4, 5, 6]],
  [5000, 13, [10, 11, 12]],
  [300, 1, []],
])('over %s m in lap %s', (distance, curLapNo, expected) => {
  const timer = new Timer(distance);
  expect(offeredLaps(timer.state.race, {...timer.athlete, curLapNo})).toEqual(expected);
});

test('after a day the race is over, and what was timed is kept', () => {
  const timer = start();
  timer.laps([1, 95]);
  const gun = timer.state.startTimeMilliSecond ?? 0;
  // The limit itself still belongs to the race; one millisecond more ends it.
  expect([86_400_000, 86_400_001].map(after => trackRaceEngine.isOver?.(timer.state, gun + after))).toEqual([
    false,
    true,
  ]);
  const effects = trackRaceEngine.restore(timer.state, 0, false, gun + 86_400_001);
  expect(effects.map(({kind}) => kind)).toEqual(['message', 'end']);
  const {detail} = trackRaceEngine.finish(timer.state, timer.settings);
  expect(detail).toMatchObject({fireTimeMillisecond: gun, day: '2026-05-01', lapCount: 12, remainder: 200});
  // `restore` has set the end, so `finish` must come after it to have a stop time.
  expect(detail.stopTime).not.toBe('');
});
