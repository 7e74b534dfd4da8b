/*
 * Checks what is left of a run once it is stored. A minimal timed run takes the changes of a case,
 * goes through toStoredRun and then through JSON text, and the outcome is compared with what the
 * store would hold. Some tests store a result a second time, since storing again must not cost the
 * run anything more. The last cases check the ranking of heart rates on its own.
 */
import {expect, test} from 'vitest';
import {BATCH_IMPORT_DIR, GPX_DIR, STORAGE_MAX_LENGTH} from '@/shell/Constants';
import type {StoredRunDetail} from '@/types/run';
import type {PackedLine} from '@/types/track';
import {getMaxHRList} from '../heartRate/summaries';
import {DecompressGPSLine_Array2Json} from '../track/line';
import {type AnyRun, type StoringSettings, toStoredRun} from './storedRun';

const settings: StoringSettings = {
  compressPolyline: true,
  compressHeartRate: true,
  longestSeries: 600,
  gpsDistanceAccuracy: 0.01,
};
const run: AnyRun = {kbn: 'time', date: '2024-05-01'};
/**
 * The way through JSON drops undefined members, so the result has just what would be written. The
 * arrays in `changes` and `before` reach toStoredRun uncopied, which its comparisons by identity
 * need.
 */
const store = (changes: Partial<AnyRun>, before?: StoredRunDetail, other?: Partial<StoringSettings>) =>
  JSON.parse(JSON.stringify(toStoredRun({...run, ...changes}, {...settings, ...other}, before)));

/**
 * The total of 0 alone makes a summary count as empty.
 */
const none = {total: 0, count: 0, max: 0, min: 999};
const some = {total: 300, count: 2, max: 160, min: 140};

test('working values, empty summaries and what belongs to a missing series are not stored', () => {
  const lap = {realDistanceGPS: 1000, realRunSecond: 300, heartRate_run: none, paceSec: 300};
  const left = {realDistanceGPS: 1000, realRunSecond: 300};
  const working = {route: [[1]], weather: {}, author: '', isTreadmill: false, heartRate_rest: none};
  // An empty series counts as a missing one: the zones and the second go with it, while the
  // summary in heartRate_run stays.
  const ofSeries = {zoneCountRun: [1, 0, 0, 0, 0], zone: [], maxHeartSecond_run: 3, heartRateData: []};
  expect(store({...working, ...ofSeries, heartRate_run: some, resultList: [lap]})).toEqual({
    ...run,
    heartRate_run: some,
    resultList: [left],
  });
  const row = {distance: 1000, pace: '5:00', realTime: '5:00'};
  const byHand = {kbn: 'handmade' as const, runList: [{...row, paceSec: 1}]};
  expect(store(byHand)).toEqual({...run, kbn: 'handmade', runList: [row]});
});

test.each([
  ['in the import folder', `${BATCH_IMPORT_DIR}2020/run.gpx`, '2020/run.gpx'],
  ['opened with the app', `${GPX_DIR}/run.gpx`, undefined],
  ['outside, as somebody else wrote it', '../../databases/store.db', undefined],
  ['nowhere near', '/etc/hosts', undefined],
])('a source %s', (_, filePath, stored) => {
  expect(store({filePath}).filePath).toBe(stored);
});

/** Some 25 m a second to the north. */
const straight = (points: number): PackedLine => [
  Array.from({length: points}, (_, i) => [39 + i * 0.000225, 116, 1_600_000_000_000 + i * 1000, 20]),
];

test('a new track is simplified once and marked at each kilometre, a packed one is not marked', () => {
  const polylines = straight(100).map(segment =>
    segment.map(([latitude, longitude]) => ({latitude, longitude})),
  );
  const stored = store({polylines});
  // Of a straight line only two points are left. They have no time, so each packs to latitude and
  // longitude.
  expect(stored).toMatchObject({gpsCompressed: true, polylines: [[[39, 116], expect.anything()]]});
  // 99 steps of some 25 m make almost 2.5 km, so two whole kilometres.
  expect(stored.kmMarkers).toHaveLength(2);
  expect(store({polylines: straight(100)}).kmMarkers).toBeUndefined();

  const plain = store({polylines}, undefined, {compressPolyline: false});
  expect(plain.polylines[0]).toHaveLength(100);
  // The first storing left gpsCompressed false, not undefined. So the track counts as stored
  // before and keeps its 100 points, although compression is on this time.
  expect(store(plain).polylines[0]).toHaveLength(100);
});

test('a line that is too long for the store loses every second point, but not once more each time', () => {
  const polylines = straight(80_000);
  const stored = store({polylines}, undefined, {compressPolyline: false});
  expect(stored.polylines[0]).toHaveLength(40_000);
  // Points make a longer text than their packed form. As gpsCompressed is set, they are packed
  // without a limit, and only the packed text is measured, which fits by now. Measuring the points
  // could thin the line again.
  expect(store({...stored, polylines: DecompressGPSLine_Array2Json(stored.polylines)}).polylines).toEqual(
    stored.polylines,
  );
});

test('a track and a heart rate of half a day fit into the store together', () => {
  const heartRateData = Array(58_000).fill(150);
  const plain = {compressPolyline: false, compressHeartRate: false};
  // toStoredTrack reserves 58,000 * 4 = 232,000 characters for the series and measures the line
  // against what remains.
  const stored = store({polylines: straight(58_000), heartRateData}, undefined, plain);
  expect(stored.heartRateData).toHaveLength(58_000);
  expect(JSON.stringify(stored).length).toBeLessThan(STORAGE_MAX_LENGTH);
});

test('a new heart-rate series is packed, one that a change leaves alone stays', () => {
  const heartRateData = Array.from({length: 3600}, (_, second) => 120 + (second % 50));
  const packed = store({heartRateData, totalSecond: 3600});
  expect(packed).toMatchObject({heartRateGroup: 18, heartRateLength: 3600});
  expect(packed.heartRateData).toHaveLength(603);
  // The values climb from 120 to 169 every 50 seconds, so 3600 seconds hold 72 rounds with one 169
  // each.
  expect(packed.maxHRList[0]).toEqual({val: 169, sec: 72});
  // Without a `before` the series goes through the packing again, which must leave a packed one as
  // it is.
  expect(store(packed)).toEqual(packed);

  const plain = store({heartRateData, totalSecond: 3600}, undefined, {compressHeartRate: false});
  // The spread hands on the very array of `plain`, so the series counts as untouched and stays
  // unpacked, though the settings ask for packing.
  expect(store({...plain, isExcept: true}, plain)).toEqual({...plain, isExcept: true});
});

// Pairs of a value and its seconds, highest first. A 0 is ranked like other readings, and of six
// different values the lowest drops out.
test.each([
  [
    [150, 150, 0, 149],
    [
      [150, 2],
      [149, 1],
      [0, 1],
    ],
  ],
  [
    [1, 2, 3, 4, 5, 6, 6],
    [
      [6, 2],
      [5, 1],
      [4, 1],
      [3, 1],
      [2, 1],
    ],
  ],
  [[], []],
])('the highest values of %j', (series, highest) => {
  expect(getMaxHRList(series).map(({val, sec}) => [val, sec])).toEqual(highest);
});
