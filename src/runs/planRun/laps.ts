import {inRunningOrder} from '@/records/workout';
import {GetSecondByTime, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';
import type {Lap} from '@/types/run';
import {type LapHeartRate, newLapHeartRate} from '../heartRate';
import {NO_PACE} from '../pace';

type PlannedLap = Pick<Lap, 'timeMode' | 'pace' | 'no'> & {
  /** Place of its row in the workout. */
  oldGroup: number;
  /** A row outside repeat blocks is one group, and so is each pass through a block. */
  group: number;
  /** Place within the group, from 1. */
  speakNo: number;
  /** Repetition of the row and pass through its repeat block, from 1. */
  loopNo_1plan: number;
  loopNo_1group: number;
  distance: number;
  rest: number;
  /** Planned seconds per km, and for the lap. */
  second1k: number;
  planRunSecond: number;
};

/** What is planned of a lap and what became of it. */
export type PlanLap = PlannedLap &
  LapHeartRate & {
    realDistance: number;
    realRunSecond: number;
    realRestSecond: number;
    /** "m:ss" per km. */
    realPace: string;
    /** When it began and ended; null until then. */
    startedAt: number | null;
    ranUntil: number | null;
  };

const NOT_RUN = {
  ...newLapHeartRate(),
  realDistance: 0,
  realRunSecond: 0,
  realRestSecond: 0,
  realPace: NO_PACE,
  startedAt: null,
  ranUntil: null,
};

type Place = Pick<PlannedLap, 'oldGroup' | 'group' | 'loopNo_1plan' | 'loopNo_1group'>;

const planLap = (row: PlanItem, place: Place): PlannedLap => ({
  ...place,
  speakNo: 0,
  timeMode: Boolean(row.timeMode),
  distance: row.distance ?? 0,
  pace: row.pace,
  second1k: Number(row.second1k ?? 0),
  planRunSecond: GetSecondByTime(row.planTime),
  rest: parseWholeNumber(row.rest),
});

/**
 * The workout lap by lap. A row without distance lengthens the rest before it, and behind the last lap there is none.
 * The first laps keep what became of them when they have been `run`, and those that are `finished` their plan as well.
 */
export function getSpeedList(
  rows: readonly PlanItem[],
  run: readonly PlanLap[] = [],
  finished = 0,
): PlanLap[] {
  const laps: PlannedLap[] = [];
  let groupBefore = '';
  let group = -1;
  for (const {row, index, block, pass} of inRunningOrder(rows)) {
    const before = laps.at(-1);
    if (!row.distance) {
      if (before) before.rest += parseWholeNumber(row.rest);
      continue;
    }
    const ownGroup = `${block < 0 ? index : block} ${pass}`;
    if (ownGroup !== groupBefore) group++;
    groupBefore = ownGroup;
    for (let repetition = 1; repetition <= parseWholeNumber(row.count); repetition++) {
      laps.push(planLap(row, {oldGroup: index, group, loopNo_1plan: repetition, loopNo_1group: pass}));
    }
  }
  numberWithinGroups(laps);
  const last = laps.at(-1);
  if (last) last.rest = 0;
  return laps.map((lap, place) => ({
    ...NOT_RUN,
    ...run[place],
    ...lap,
    ...(place < finished && effortOf(run[place])),
  }));
}

/** What a runner was asked for in a lap. */
const effortOf = ({timeMode, distance, pace, second1k, planRunSecond}: PlanLap) => ({
  timeMode,
  distance,
  pace,
  second1k,
  planRunSecond,
});

function numberWithinGroups(laps: PlannedLap[]) {
  const sizes: number[] = [];
  for (const lap of laps) {
    sizes[lap.group] = (sizes[lap.group] ?? 0) + 1;
    lap.speakNo = sizes[lap.group];
  }
  for (const lap of laps) lap.no = `${lap.speakNo}/${sizes[lap.group]}`;
}

export const isFarFrom = (value: number, planned: number, tolerance: number) =>
  value < Math.min(planned * 0.9, planned - tolerance);

/** A lap that is ended now lacks so much that it may be a mistake. */
export const isCutShort = (
  {timeMode, planRunSecond, distance}: PlannedLap,
  seconds: number,
  metres: number,
) => (timeMode ? isFarFrom(seconds, planRunSecond, 15) : isFarFrom(metres, distance, 100));

/** Metres into a lap, and the whole seconds after which the plan wants the runner there. */
export type PlannedSplit = {planDis: number; time: number};

/** Metres between two planned splits; the end of the lap is one, too. */
const STEP = 50;

const splitAt = ({distance, second1k, planRunSecond}: PlanLap, metres: number): PlannedSplit =>
  metres < distance
    ? {planDis: metres, time: Math.trunc((second1k * metres) / 1000)}
    : {planDis: distance, time: planRunSecond};

/** The first planned split after that second of the lap. Once the lap should be over, its end stays the next split. */
export function splitAfter(lap: PlanLap, second: number): PlannedSplit {
  const due = Math.floor(Math.max(0, second)) + 1;
  return splitAt(lap, Math.ceil((due * 1000) / STEP / lap.second1k) * STEP);
}

export const splitBehind = (lap: PlanLap, {planDis}: PlannedSplit): PlannedSplit | null =>
  planDis < lap.distance ? splitAt(lap, planDis + STEP) : null;
