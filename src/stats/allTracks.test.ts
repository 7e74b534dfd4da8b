import {expect, test} from 'vitest';
import {addRun, readList} from '@/records/runStore';
import type {RunDetail} from '@/types/run';
import {readTracks} from './allTracks';

test('a map of many runs has the lines of those that were recorded by GPS, and nothing but their places', async () => {
  const run = (day: number, more: Partial<RunDetail>): RunDetail => ({
    kbn: 'time',
    date: `2024-05-0${day}`,
    startTimeMilliSecond: Date.UTC(2024, 4, day, 4),
    totalDistance: '1.0',
    totalSecond: 300,
    ...more,
  });
  const line = [0, 1, 2].map(step => ({
    latitude: 31 + step / 1000,
    longitude: 121,
    time: 1000 * step,
    hr: 150,
  }));
  await addRun(run(1, {gpsMode: true, polylines: [line, [line[0]]]}));
  await addRun(run(2, {gpsMode: false}));
  await addRun(run(3, {gpsMode: true, polylines: [line]}));
  const runs = await readList();

  const lines = await readTracks(runs, () => true);
  expect(lines).toHaveLength(2);
  expect(lines[0][0]).toEqual({latitude: 31, longitude: 121});
  expect(await readTracks(runs, done => done < 1)).toHaveLength(1);
});
