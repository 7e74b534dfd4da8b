import type {RunLaps} from '@/records/runStore';
import {GetSecondByFinish2, GetSecondByTime, isEmpty, ToPaceFormat} from '@/shell/CommonUtil';
import {FULL_METRES, HALF} from '@/shell/marathon';
import {paceData} from '@/shell/presets/colorGroups';
import type {HeartRateStats} from '@/types/heartRate';
import type {PaceZone} from '@/types/plan';
import type {Lap, RaceKmRow, RunSummary} from '@/types/run';
import {parseNumber} from './series';
import {paceOf, secondsOf} from './sums';

/** A run or a lap: what goes into a pace zone as a whole. Its pace is in seconds per kilometre. */
export type Effort = {
  km: number;
  seconds: number;
  pace: number;
  heart?: Pick<HeartRateStats, 'total' | 'count'>;
};

export const runEffort = (row: RunSummary): Effort => ({
  km: Number(row.totalDistance) || 0,
  seconds: secondsOf(row),
  pace: paceOf(row),
  heart: row.heartRate_run,
});

const effort = (metres: number, seconds: number, heart?: Effort['heart']): Effort => ({
  km: metres / 1000,
  seconds,
  pace: Math.round((seconds * 1000) / metres),
  heart,
});

/** Where a sign stands, in metres. */
const signOf = ({name = ''}: RaceKmRow, place: number) =>
  ({半马: 1000 * HALF, 全马: FULL_METRES})[name] ?? 1000 * (place + 1);

/** The time at a sign is that since the last one that was recorded. */
function raceEfforts(rows: readonly RaceKmRow[]): Effort[] {
  let last = 0;
  return rows.flatMap((row, place) => {
    const seconds = GetSecondByTime(row.cur1kTime);
    if (!seconds) return [];
    const metres = signOf(row, place) - last;
    last += metres;
    return effort(metres, seconds);
  });
}

/** Imported runs have one of the two distances alone. */
function metresOf({realDistance = 0, realDistanceGPS = 0}: Lap, {kbn, gpsMode, yjxId, yjxIds}: RunSummary) {
  if (kbn === 'ziz' || kbn === 'free') return realDistance;
  const byGps = gpsMode || !isEmpty(yjxId) || !isEmpty(yjxIds) || kbn === 'hand-time';
  return byGps ? realDistanceGPS : realDistance || realDistanceGPS;
}

export function lapEfforts(row: RunSummary, laps: RunLaps | undefined): Effort[] {
  if (!laps) return [];
  if (laps.kbn === 'race') return raceEfforts(laps.rows);
  if (laps.kbn === 'handmade') {
    return laps.rows.map(({distance, realTime, pace, heartRate_run: heart}) => ({
      km: distance / 1000,
      seconds: GetSecondByTime(realTime),
      pace: GetSecondByFinish2(pace),
      heart,
    }));
  }
  return laps.rows.map(lap => effort(metresOf(lap, row), lap.realRunSecond ?? 0, lap.heartRate_run));
}

/** A pace zone with what was run in it. */
export type PaceBin = {
  from: string;
  to: string;
  color: string;
  /** As shown: whole kilometres, below one with a decimal. */
  km: number;
  /** Percent of the whole distance. */
  share: number;
  /** "m:ss", the mean of all that is in it. */
  pace: string;
  /** 0 without readings. */
  heartRate: number;
};

/** Sorts what was run into the pace zones; the first and the last one are open. */
export function paceBins(zones: readonly PaceZone[], efforts: Iterable<Effort>): PaceBin[] {
  const bins = zones.map(({from, to}, place) => ({
    from,
    to,
    color: paceData[place + 1].color,
    fastest: place === 0 ? 0 : GetSecondByFinish2(from),
    slowest: place === zones.length - 1 ? Number.POSITIVE_INFINITY : GetSecondByFinish2(to),
    km: 0,
    seconds: 0,
    beats: 0,
    readings: 0,
  }));
  let whole = 0;
  for (const {km, seconds, pace, heart} of efforts) {
    if (!(km > 0 && seconds > 0 && pace > 0)) continue;
    const bin = bins.find(({fastest, slowest}) => fastest <= pace && pace <= slowest);
    if (!bin) continue;
    whole += km;
    bin.km += km;
    bin.seconds += seconds;
    if (heart && heart.total > 0 && heart.count > 0) {
      bin.beats += heart.total;
      bin.readings += heart.count;
    }
  }
  return bins.map(({from, to, color, km, seconds, beats, readings}) => ({
    from,
    to,
    color,
    km: parseNumber(km),
    share: whole > 0 ? Math.round((100 * km) / whole) : 0,
    pace: km > 0 ? ToPaceFormat(seconds / km) : '',
    heartRate: readings > 0 ? Math.trunc(beats / readings) : 0,
  }));
}
