import {describe, expect, test} from 'vitest';
import type {RunLaps} from '@/records/runStore';
import type {RunSummary} from '@/types/run';
import type {PBResult} from '@/types/tools';
import {addRun, freeEntry, noBests, withFreeDistance} from './bests';
import {placesOf, resultAxis, timeAxis} from './history';

const date = (day: number) => new Date(Date.UTC(2024, 0, 1 + day)).toISOString().slice(0, 10);

/** A run over so many kilometres at one pace. */
function add(bests: ReturnType<typeof noBests>, day: number, km: number, pace: number) {
  const run: RunSummary = {
    kbn: 'time',
    date: date(day),
    key: `run${day}`,
    name: `第${day}天`,
    totalDistance: km.toFixed(1),
    totalSecond: km * pace,
  };
  const laps: RunLaps = {
    kbn: 'time',
    rows: Array.from({length: km}, () => ({realDistanceGPS: 1000, realRunSecond: pace})),
  };
  addRun(bests, run, laps, {});
}

describe('bests', () => {
  test('belong to the newer of two equal runs, and both are remembered', () => {
    const bests = noBests(2000);
    add(bests, 1, 5, 300);
    add(bests, 2, 5, 310);
    add(bests, 3, 5, 300);
    add(bests, 4, 4, 280);
    const of = (name: string) => bests.distances.find(row => row.name === name);
    expect(of('5000m')).toMatchObject({sec: 1500, time: '25:00', pace: '5:00', key: 'run3', date: date(3)});
    expect(of('5000m')?.his.map(({key}) => key)).toEqual(['run1', 'run3']);
    expect(of('5000m')?.best10.map(({key}) => key)).toEqual(['run3', 'run1', 'run2']);
    expect(of('5000m')?.worst10.map(({key}) => key)).toEqual(['run2', 'run3', 'run1']);
    expect(of('2000m')).toMatchObject({isFreeDis: true, sec: 560, key: 'run4'});
    expect(of('10km')).toMatchObject({key: '', his: []});
    expect(bests.farthest).toMatchObject({dist: 5, key: 'run3'});
    expect(bests.longest).toMatchObject({sec: 1550, key: 'run2'});

    expect(withFreeDistance(bests.distances, 2000)).toEqual(bests.distances);
    expect(withFreeDistance(bests.distances, 0).at(-1)).toEqual(freeEntry(0));
  });

  test('have the twenty best and the twenty slowest results', () => {
    const bests = noBests(0);
    for (let day = 0; day < 25; day++) add(bests, day, 1, 200 + ((day * 7) % 25));
    const [row] = bests.distances.filter(({dist}) => dist === 1000);
    const twenty = Array.from({length: 20}, (_, place) => place);
    expect(row.best10.map(({sec}) => sec)).toEqual(twenty.map(place => 200 + place));
    expect(row.worst10.map(({sec}) => sec)).toEqual(twenty.map(place => 224 - place));
  });
});

const result = (sec: number, day = 0, more: Partial<PBResult> = {}): PBResult => ({
  title: '',
  dist: 1000,
  name: '1000m',
  sec,
  time: '',
  pace: '',
  date: date(day),
  value: Date.UTC(2024, 0, 1 + day),
  key: '',
  speed: 3_600_000 / sec,
  ...more,
});

test('equal results share a medal, and behind the medals a place', () => {
  const seconds = [280, 290, 290, 300, 310, 310, 320];
  expect(placesOf(seconds.map(sec => result(sec)))).toEqual([1, 2, 2, 3, 5, 5, 7]);
});

test('a history of 81 days has some of them under its chart, the last one among them', () => {
  const axis = timeAxis(Array.from({length: 81}, (_, day) => result(300 - day, day)));
  const days = axis.ticks.map(tick => (tick - Date.UTC(2024, 0, 1)) / 86_400_000);
  expect(days).toEqual([0, 11, 22, 33, 44, 55, 66, 80]);
});

test('better results stand higher; equal ones lie in the middle', () => {
  const {heightOf, text, min, ticks} = resultAxis([result(300), result(240)]);
  expect([text(min), text(ticks[4])]).toEqual(['5:00', '4:00']);
  expect(heightOf(result(240))).toBe(ticks[4]);
  const far = resultAxis([
    result(0, 0, {name: '最远距离', dist: 21}),
    result(0, 1, {name: '最远距离', dist: 21}),
  ]);
  expect(far.ticks.map(far.text)).toEqual(['16', '18', '21', '23', '26', '27']);
});
