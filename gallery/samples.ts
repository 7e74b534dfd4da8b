/*
 * Computes a runner's stored runs from a few distances and times. `kilometres` and `intervals`
 * make lists of efforts, and `record` turns a list into laps, heart rates, totals and a track that
 * agree with each other. Variation comes from sines and remainders, never from chance, so that a
 * picture changes only when code or data do. `sampleData` holds the runs by start time, and
 * `settings` makes the document of the runner's choices that goes with them.
 */
import type {Config} from '@/types/config';
import type {HeartRateStats} from '@/types/heartRate';
import type {PlanItem} from '@/types/plan';
import type {Lap, StoredRunDetail} from '@/types/run';
import type {PackedPoint} from '@/types/track';
import type {Stored} from './picture';

/** What a runner has stored after some weeks: the data that every picture shows. */

const clock = (second: number) => {
  // Fractions of a second are cut off, which lets a computed pace be passed: 318.1 gives `5:18`.
  // Hours appear only when there are some: 3181 gives `53:01`, 3661 gives `1:01:01`.
  const [hours, minutes, seconds] = [second / 3600, (second / 60) % 60, second % 60].map(Math.floor);
  const rest = String(seconds).padStart(2, '0');
  return hours > 0 ? `${hours}:${String(minutes).padStart(2, '0')}:${rest}` : `${minutes}:${rest}`;
};

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/**
 * Needs at least one value: for an empty list the average would be NaN and the maximum minus
 * infinity. That is why `record` leaves out `heartRate_rest` for a lap without a pause.
 */
function heartRates(values: number[]): HeartRateStats {
  const [total, count] = [sum(values), values.length];
  return {
    total,
    count,
    average: Math.round(total / count),
    max: Math.max(...values),
    min: Math.min(...values),
  };
}

/**
 * Lower bounds, hardest zone first. The falling order matters, as `zoneCounts` takes the entry
 * before as the upper bound: 170 is at least 169 and below 175, so it counts in the third zone.
 * Values under 50 count nowhere.
 */
const ZONES = [184, 175, 169, 155, 50];
const zoneCounts = (values: number[]) =>
  ZONES.map(
    (from, zone) => values.filter(value => value >= from && (zone === 0 || value < ZONES[zone - 1])).length,
  );

/** Laps round a lake, with a small hill on its far side. */
function track(metres: number, second: number, start: number): PackedPoint[] {
  // One point for every 25 metres, so 10000 metres give 400. The angle is in radians for a radius
  // of 1500 metres, which makes a lap about 9425 metres long. Time is spread evenly over the
  // points in whole seconds. The height runs from 2 to 14, the limits that `record` writes into
  // `ele`.
  return Array.from({length: Math.ceil(metres / 25)}, (_, place) => {
    const angle = (place * 25) / 1500;
    return [
      30.245 + 0.0135 * Math.cos(angle),
      120.145 + 0.0155 * Math.sin(angle),
      start + Math.round((place * 25 * second) / metres) * 1000,
      Math.round(80 - 60 * Math.cos(angle)) / 10,
    ];
  });
}

/**
 * `row`, `no` and `plan` are there for efforts that follow a plan; `kilometres` leaves them out.
 */
type Effort = {metres: number; second: number; rest?: number; row?: number; no?: string; plan?: PlanItem};

/** A recorded run with heart rate, cadence and, out of doors, its track. */
function record(
  day: string,
  name: string,
  kbn: 'time' | 'free' | 'ziz',
  efforts: Effort[],
  more: Partial<StoredRunDetail> = {},
): StoredRunDetail {
  // The offset is written out so that the start, and with it the key in the store, is the same in
  // any time zone.
  const startTimeMilliSecond = Date.parse(`${day}T07:00:00+08:00`);
  // Filled as a side effect of the `map` below, run and pause in turn, so it may be read only
  // after `resultList` is built.
  const heartRateData: number[] = [];
  const resultList = efforts.map(({metres, second, rest = 0, row = 0, no, plan}, place): Lap => {
    // How far the heart rate climbs depends on speed. 1000 metres in 250 seconds are 4 m/s, which
    // gives 60: the rate rises from 118 towards 178, most of it in the first minutes, and falls
    // from 170 towards 110 in the pause. Each lap adds 0.4 for tiredness.
    const effort = (metres / second - 2) * 30;
    const run = Array.from({length: second}, (_, at) =>
      Math.round(118 + effort * (1 - Math.exp(-at / 60)) + place * 0.4 + 3 * Math.sin(at / 17)),
    );
    const pause = Array.from({length: rest}, (_, at) => Math.round(110 + effort * Math.exp(-at / 40)));
    heartRateData.push(...run, ...pause);
    // The planned values exist just for efforts with a plan: 400 metres at 225 seconds a kilometre
    // give a `planRunSecond` of 90.
    return {
      ...(plan && {
        group: row,
        oldGroup: row,
        no,
        distance: plan.distance,
        pace: plan.pace,
        rest: Number(plan.rest ?? 0),
        planRunSecond: Math.round((Number(plan.distance) * Number(plan.second1k)) / 1000),
        realDistance: metres,
      }),
      ...(kbn === 'time' && {realDistanceGPS: metres}),
      realRunSecond: second,
      realRestSecond: rest,
      heartRate_run: heartRates(run),
      ...(rest > 0 && {heartRate_rest: heartRates(pause)}),
      cadence: 87 + (place % 4),
    };
  });
  const metres = sum(efforts.map(effort => effort.metres));
  // Pauses are not in this sum, so total time, average pace and the times of the track are those
  // of running alone.
  const second = sum(efforts.map(effort => effort.second));
  // `more` comes last, so a run can replace what was computed, or remove it with `undefined` as
  // the treadmill does with its track.
  return {
    kbn,
    ver: 4,
    date: day,
    startTimeMilliSecond,
    name,
    distance: metres,
    totalDistance: (metres / 1000).toFixed(1),
    totalSecond: second,
    totalTime: clock(second),
    averagePace: clock((1000 * second) / metres),
    gpsMode: true,
    resultList,
    heartRateData,
    heartRate_run: heartRates(heartRateData),
    zoneCountRun: zoneCounts(heartRateData),
    maxHRList: [5, 10, 30, 60].map((sec, place) => ({val: Math.max(...heartRateData) - place, sec})),
    polylines: [track(metres, second, startTimeMilliSecond)],
    ele: {max: '14.0', min: '2.0', average: '8.0', asc: '36.5', desc: '35.0'},
    ...more,
  };
}

/**
 * Shifts each kilometre by -5 to 5 seconds. With 318 the first three take 313, 320 and 316.
 */
const kilometres = (count: number, second: number): Effort[] =>
  Array.from({length: count}, (_, place) => ({metres: 1000, second: second + ((place * 7) % 11) - 5}));

/**
 * `NAMED` picks its pace names by row, so a row added here needs a name there. Durations come from
 * `second1k`, not from the text in `pace`.
 */
const INTERVALS: PlanItem[] = [
  {count: 1, distance: 2000, pace: '5:30', second1k: 330, time1k: '5:30', planTime: '11:00', rest: 120},
  {count: 5, distance: 1000, pace: '4:10', second1k: 250, time1k: '4:10', planTime: '4:10', rest: 90},
  {count: 4, distance: 400, pace: '3:45', second1k: 225, time1k: '3:45', planTime: '1:30', rest: 60},
  {count: 1, distance: 1500, pace: '6:00', second1k: 360, time1k: '6:00', planTime: '9:00', rest: 0},
];

/** The same at the paces of a group. */
const NAMED = INTERVALS.map((row, place) => ({
  ...row,
  pace: ['恢复', '10k', '5k', '恢复'][place],
  ...(place === 2 && {plusMinus: -5}),
}));

/**
 * One effort for each repetition. The second row gives five, from `1/5` to `5/5`, whose times are
 * 248, 250, 252, 249 and 251 seconds. `row` keeps the place of the plan's row, which becomes the
 * `group` of the lap.
 */
const intervals = (planList: PlanItem[]): Effort[] =>
  planList.flatMap((plan, row) =>
    Array.from({length: Number(plan.count)}, (_, place) => ({
      metres: Number(plan.distance) + ((place * 3) % 5),
      second: Math.round((Number(plan.distance) * Number(plan.second1k)) / 1000) + ((place * 2) % 5) - 2,
      rest: Number(plan.rest),
      row,
      no: `${place + 1}/${plan.count}`,
      plan,
    })),
  );

export const workout = {planDesc: '5 × 1000 + 4 × 400', planList: INTERVALS};

/**
 * Newest first. The detail pictures pass the keys on in this order.
 */
export const runs = {
  intervals: record('2026-07-21', '操场间歇跑', 'free', intervals(INTERVALS), {
    planList: INTERVALS,
    comment: '最后两组有点吃力',
  }),
  easy: record('2026-07-19', '西湖晨跑', 'time', kilometres(10, 318), {comment: '天气凉快，跑得很舒服'}),
  group: record('2026-07-16', '315完赛组', 'ziz', intervals(NAMED), {
    planList: NAMED,
    color: '#4169E1',
    colorNameE: '315',
    fontColor: 'white',
    paceMode: 'MARATHON',
  }),
  marathon: record('2026-06-28', '杭州马拉松 带着兔子跑完全程，最后五公里加速', 'time', [
    ...kilometres(42, 298),
    {metres: 260, second: 74},
  ]),
  treadmill: record('2026-06-25', '跑步机', 'time', kilometres(6, 345), {
    isTreadmill: true,
    gpsMode: false,
    polylines: undefined,
    ele: undefined,
  }),
};

/** The run's key in the store and the results list. */
export const keyOf = ({startTimeMilliSecond}: StoredRunDetail) => String(startTimeMilliSecond);

/**
 * The start time is the key and each run starts at 07:00, so two runs on one day would leave just
 * the later entry.
 */
export const sampleData: Stored = Object.fromEntries(Object.values(runs).map(run => [keyOf(run), run]));

/** The app fills in what is missing. */
const CHOSEN: Partial<Config> = {
  firtTimeOpen: false,
  speak: true,
  vibrate: true,
  maxHR: '190',
  restHR: '50',
  myFinishTime: '315',
};

/**
 * `changes` win over `CHOSEN`. All of it is one document under one key.
 */
export const settings = (changes: Partial<Config>): Stored => ({
  STORAGE_KEY_CONFIG_SPEED_1: {...CHOSEN, ...changes},
});

/** The lake as a route, with a name at its far side. */
const lake = (runs.easy.polylines ?? []).map(segment =>
  segment.filter((_, place) => place % 12 === 0).map(([latitude, longitude]) => ({latitude, longitude})),
);
/**
 * Keeps every twelfth point of the easy run, 300 metres apart, so that run must have a track. `i`
 * and `j` repeat the indexes of `lake[0][6]`, 1800 metres along, and must change with them.
 */
export const lakeRoute = {
  name: '西湖一圈',
  naviPolylines: lake,
  wayPoints: [{i: 0, j: 6, name: '断桥', ...lake[0][6]}],
};
