/*
 * Times what the statistics screens work out from 5,000 runs against plain reads of the same
 * store. The test first stores a detail for each run and the list of their summaries, goes through
 * the laps once and adds one more run, all untimed. `reckon` then takes the path of a screen: from
 * the list to yearly sums, laps of the shown runs, pace bins and points of the graph. At the end
 * all bests are set against reading every run in full.
 */
import {test} from 'vitest';
import {getKey} from '@/records/RunDataUtil';
import {addRun, readLaps, readList, readRun} from '@/records/runStore';
import {GlobalState} from '@/shell/GlobalState';
import {SetAllRunResult, SetRunDetail} from '@/shell/LocalStore';
import {addRun as addToBests, noBests} from '@/stats/bests/bests';
import {lapEfforts, paceBins} from '@/stats/paceBins';
import {seriesOf} from '@/stats/series';
import {sumRuns} from '@/stats/sums';
import type {RunSummary, StoredRunDetail} from '@/types/run';
import {compare} from './compare';

const DAY = 86_400_000;
const FIRST = Date.UTC(2012, 0, 1, 12);

/** 5 to 24 km in kilometre laps, with a track of a point every 30 m and a heart rate every 5 seconds. */
function run(place: number): StoredRunDetail {
  // Repeats every 20 runs: place 0 has 5 km, place 19 has 24 km and place 20 has 5 km again.
  const km = 5 + (place % 20);
  const startTimeMilliSecond = FIRST + place * DAY;
  const heartRate_run = {total: 45_000, count: 300, average: 150, max: 171} as const;
  return {
    ver: 4,
    kbn: 'time',
    name: `上海市黄浦区中山东一路 ${place}`,
    date: new Date(startTimeMilliSecond).toISOString().slice(0, 10),
    startTimeMilliSecond,
    totalDistance: km.toFixed(1),
    totalSecond: 300 * km,
    totalTime: '50:00',
    averagePace: '5:00',
    gpsMode: true,
    gpsCompressed: true,
    heartRate_run,
    zoneCountRun: [0, 300, 900, 300, 0],
    heartRateData: Array.from({length: 60 * km}, (_, second) => 140 + (second % 20)),
    resultList: Array.from({length: km}, (_, lap) => ({
      realDistance: 1000,
      realDistanceGPS: 1000,
      realRunSecond: 290 + ((place + lap) % 20),
      cadence: 90,
      heartRate_run,
    })),
    polylines: [
      Array.from({length: 33 * km}, (_, point) => [
        31.2 + Math.sin(point / 50) / 100,
        121.4 + Math.cos(point / 70) / 100,
        startTimeMilliSecond + 9000 * point,
      ]),
    ],
  };
}

test('the statistics of 5,000 runs', async () => {
  const rows: RunSummary[] = [];
  // Counts down, so that the list is stored newest first.
  for (let place = 4999; place >= 0; place--) {
    // Takes the long fields off; what is left in `row` is the summary for the list, while the
    // detail keeps everything.
    const {polylines, heartRateData, resultList, ...row} = run(place);
    await SetRunDetail(row.startTimeMilliSecond ?? '', JSON.stringify(run(place)));
    rows.push(row);
  }
  await SetAllRunResult(rows);
  // An untimed first pass over the laps that the measured work asks for again.
  await readLaps(rows);
  // One day after the newest row, with 5 km. It makes the list 5,001 long, while `rows` stays at
  // 5,000.
  await addRun(run(5000));

  const {paceZone} = GlobalState.config;
  // The month counts from 0, so 7 is August, the same month that `reckon` picks by the start of
  // the date.
  const place = {month: {year: 2025, month: 7}, days: {page: 1, from: 1, to: 7}, lastYear: 2025};
  /** What a screen works out from the store whenever a run has changed. */
  async function reckon(mode: '月' | 'ALL') {
    const list = await readList();
    // The sums need the whole list in either mode; only laps and bins are limited to the shown
    // runs.
    const years = sumRuns(list);
    const shown = mode === '月' ? list.filter(({date}) => date.startsWith('2025-08')) : list;
    const laps = await readLaps(shown);
    const bins = paceBins(
      paceZone,
      shown.flatMap(row => lapEfforts(row, laps.get(getKey(row)))),
    );
    // Fails when no bin has any distance or the graph has no points, since an empty result would
    // be quick to get.
    if (!bins.some(({km}) => km > 0) || !seriesOf(years, {...place, mode}).points.length) throw new Error();
  }
  await compare(
    'the month after a run against reading the list',
    3,
    () => readList(),
    () => reckon('月'),
    21,
  );
  await compare(
    'all years after a run against reading the list',
    6,
    () => readList(),
    () => reckon('ALL'),
    21,
  );

  const readAll = async () => {
    for (const row of rows) await readRun(getKey(row));
  };
  const findAll = async () => {
    const laps = await readLaps(rows);
    const bests = noBests(0);
    // Goes from the oldest run to the newest. `reverse` works in place, so it gets a copy and
    // `rows` keeps its order for the next go.
    for (const row of [...rows].reverse()) addToBests(bests, row, laps.get(getKey(row)), {includeRest: true});
    if (bests.distances[6].sec <= 0) throw new Error();
  };
  // Here the subject has to be the faster one: all bests may take a fifth of the time of reading
  // the runs one by one.
  await compare('all bests against reading the runs', 0.2, readAll, findAll, 3);
}, 300_000);
