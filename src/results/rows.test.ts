/*
 * Checks what a run shows in the results list: its label, the colour of its bar and its average
 * heart rate, and which pace groups new workouts start with. Most cases change a few fields of one
 * complete run, so the expected text depends on just those fields.
 */
import {describe, expect, test} from 'vitest';
import {DEFAULT_PACE_ZONE} from '@/shell/presets/zones';
import type {RunSummary} from '@/types/run';
import {findPaceGroups, getDayLabel, toListedRun} from './rows';

/**
 * Months count from 0, so 4 is May. The date is made in local time, as the label reads it, and
 * 7:30 holds in any time zone.
 */
const FRIDAY_MORNING = new Date(2024, 4, 3, 7, 30, 5).getTime();
const run: RunSummary = {
  kbn: 'free',
  date: '2024-05-03',
  startTimeMilliSecond: FRIDAY_MORNING,
  gpsMode: true,
  averagePace: '5:00',
};

// The double spaces are part of the label: an empty weekday or clock leaves its separator behind,
// and so does the pace group before Track. A missing gpsMode counts as no GPS.
test.each<[string, Partial<RunSummary>, string]>([
  ['interval run', {}, '2024-05-03 (五) 7:30 FreePace'],
  ['on a treadmill', {gpsMode: false, isTreadmill: true}, '2024-05-03 (五) 7:30 FreePace Treadmill'],
  [
    'pace group on a track',
    {kbn: 'ziz', colorNameE: 'Blue', gpsMode: undefined},
    '2024-05-03 (五) 7:30 Pace Blue  Track',
  ],
  [
    'joined run of a watch, indoors',
    {kbn: 'time', yjxDesc: 'Garmin', yjxIds: [1, 2], gpsMode: false},
    '2024-05-03 (五) 7:30 Garmin Indoor 合并',
  ],
  ['free run', {kbn: 'time'}, '2024-05-03 (五) 7:30 NoPace'],
  ['race without GPS', {kbn: 'race', gpsMode: false}, '2024-05-03 (五) 7:30 Race'],
  ['typed in, no start time', {kbn: 'hand-time', startTimeMilliSecond: null}, '2024-05-03 (五)  Handmade'],
  ['no real date', {date: '2024-13-03'}, '2024-13-03  7:30 FreePace'],
])('label: %s', (_, changes, label) => expect(getDayLabel({...run, ...changes})).toBe(label));

describe('a row of the list', () => {
  const list = (changes: Partial<RunSummary>) => toListedRun({...run, ...changes}, 3, DEFAULT_PACE_ZONE);

  // A missing pace is looked up as an empty text and gets the same colour as a very slow one.
  test.each([
    ['of a fast run', '3:30', '#FFD700'],
    ['of more than ten minutes', '10:05', '#CD4F39'],
    ['without a pace', undefined, '#CD4F39'],
  ])('has the colour %s', (_, averagePace, colour) => expect(list({averagePace}).leftBannar).toBe(colour));

  test('of an unknown kind keeps its place and key, without label and colour', () => {
    // Parsed from text because the type doesn't allow this kind, although stored data may hold it.
    const stored: RunSummary = JSON.parse('{"kbn": "TrackRace", "date": "2024-05-03", "key": "2024-05-037"}');
    expect(toListedRun(stored, 3, DEFAULT_PACE_ZONE)).toMatchObject({
      dayLabel: '',
      leftBannar: undefined,
      indexInLocal: 3,
      runKey: '2024-05-037',
    });
  });

  // 301 over 2 is 150.5 and rounds to 151. With a count of 0 nothing is divided and the stored
  // dashes stay.
  test('works out the average heart rate that races are stored without', () => {
    expect(list({heartRate_run: {total: 301, count: 2, max: 160}}).averageHeartRate).toBe(151);
    expect(list({heartRate_run: {total: 0, count: 0, average: '---', max: '---'}}).averageHeartRate).toBe(
      '---',
    );
  });
});

// The first match in the list wins for each mode, so Red and 400 are passed over, and the free run
// is ignored.
test('new workouts start with the groups of the newest runs', () => {
  const ziz = (colorNameE: string, paceMode?: 'MARATHON'): RunSummary => ({
    ...run,
    kbn: 'ziz',
    colorNameE,
    paceMode,
  });
  const rows = [run, ziz('330', 'MARATHON'), ziz('Blue'), ziz('Red'), ziz('400', 'MARATHON')];
  expect(findPaceGroups(rows)).toEqual({defaultColorNameE: 'Blue', defaultMarathonName: '330'});
});
