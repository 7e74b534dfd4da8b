import {expect, test} from 'vitest';
import type {RunSummary} from '@/types/run';
import {newestFirst, putRow} from './list';

test('runs of one day stand in the order of their starts, also when the phone is elsewhere by now', () => {
  const row = (date: string, start?: string) =>
    ({date, startTimeMilliSecond: start && Date.parse(start)}) as RunSummary;
  const rows = [
    row('2026-11-02', '2026-11-02T06:00:00+08:00'),
    // After the marathon of New York, where it is 20 o'clock: 9 o'clock of the next day at home.
    row('2026-11-01', '2026-11-01T20:00:00-05:00'),
    row('2026-11-01', '2026-11-01T09:10:00-05:00'),
    row('2026-11-01'),
    row('2026-10-31', '2026-10-31T18:00:00-04:00'),
  ];
  expect(newestFirst(rows.toReversed())).toEqual(rows);
  for (const one of rows) {
    const others = rows.filter(other => other !== one);
    expect(putRow(others, one, [])).toEqual(rows);
  }
});
