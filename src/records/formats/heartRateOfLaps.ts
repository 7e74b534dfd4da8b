import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {HeartRateStats, HeartRateZone} from '@/types/heartRate';
import type {Lap, StoredRunDetail} from '@/types/run';
import type {PackedPoint, TrackPoint} from '@/types/track';
import {addHeartrate, NO_MINIMUM} from '../heartRate/summaries';
import {zoneOf} from '../heartRate/zones';
import {getLongGap} from './longGap';

/** Places in a series of one value a second, both counted in. */
type Span = {from: number; to: number};
type LapSpans = {run: Span[]; rest: Span[]};
type SpansOfLaps = (laps: Lap[]) => LapSpans[];

type HeartRateOfRun = Pick<
  StoredRunDetail,
  | 'heartRate_run'
  | 'heartRate_rest'
  | 'zoneCountRun'
  | 'zoneCountRest'
  | 'heartRateData'
  | 'maxHeartSecond_run'
  | 'maxHeartSecond_rest'
>;

const noReading = (): HeartRateStats => ({total: 0, count: 0, average: '---', max: 0, min: NO_MINIMUM});

/** Distributes a series, which begins with the run, over its laps. A run without laps stays as it is. */
export function setHeartRate<Run extends {resultList?: Lap[]} & Track>(
  run: Run,
  series: number[],
  zones: HeartRateZone[],
  spansOf = lapByLap(run),
): Run & HeartRateOfRun {
  const laps = run.resultList;
  if (!laps?.length) return run;
  const spans = spansOf(laps);
  const running = gather(
    series,
    spans.map(span => span.run),
    zones,
  );
  const resting = gather(
    series,
    spans.map(span => span.rest),
    zones,
  );
  return {
    ...run,
    resultList: laps.map((lap, index) => ({
      ...lap,
      heartRate_run: running.laps[index],
      heartRate_rest: resting.laps[index],
    })),
    heartRate_run: running.all,
    heartRate_rest: resting.all,
    zoneCountRun: running.zoneCount,
    zoneCountRest: resting.zoneCount,
    heartRateData: series,
    maxHeartSecond_run: running.secondsAtTop,
    maxHeartSecond_rest: resting.secondsAtTop,
  };
}

function gather(series: number[], spansOfLaps: Span[][], zones: HeartRateZone[]) {
  const zoneCount = [0, 0, 0, 0, 0];
  let top = 0;
  let secondsAtTop = 0;

  const laps = spansOfLaps.map(spans => {
    const stats = {total: 0, count: 0, max: 0, min: NO_MINIMUM};
    for (const value of spans.flatMap(({from, to}) => series.slice(from, to + 1))) {
      const bpm = Math.trunc(value);
      if (bpm <= 0) continue;
      stats.total += bpm;
      stats.count++;
      stats.max = Math.max(stats.max, bpm);
      stats.min = Math.min(stats.min, bpm);
      const zone = zoneOf(bpm, zones);
      if (zone >= 0) zoneCount[zone]++;
      if (bpm >= top) secondsAtTop = bpm > top ? 1 : secondsAtTop + 1;
      top = Math.max(top, bpm);
    }
    return {
      ...noReading(),
      ...stats,
      ...(stats.count > 0 && {average: Math.round(stats.total / stats.count)}),
    };
  });
  const all = laps.reduce<HeartRateStats | null>(addHeartrate, null) ?? noReading();
  return {laps, all, zoneCount, secondsAtTop};
}

const secondsOf = ({realRunSecond, realRestSecond}: Lap) => ({
  run: Math.max(0, parseWholeNumber(realRunSecond)),
  rest: Math.max(0, parseWholeNumber(realRestSecond)),
});

type Track = Pick<StoredRunDetail, 'startTimeMilliSecond' | 'gpsCompressed'> & {
  polylines?: (PackedPoint | TrackPoint)[][];
};

const timeOf = (point: PackedPoint | TrackPoint) => (Array.isArray(point) ? point[2] : point.time) ?? 0;

/** Where a track has no points. A compressed one has few anywhere: there only the breaks between its lines tell. */
function getGaps({polylines = [], gpsCompressed, startTimeMilliSecond}: Track): Span[] {
  const lines = polylines.map(points => points.map(timeOf));
  const longGap = gpsCompressed ? Number.POSITIVE_INFINITY : getLongGap(lines);
  const start = startTimeMilliSecond ?? 0;
  const gaps: Span[] = [];
  let last = 0;
  for (const times of lines) {
    times.forEach((time, index) => {
      const isGap = last > 0 && (index === 0 || time - last >= 1000 * longGap);
      if (isGap) gaps.push({from: Math.round((last - start) / 1000), to: Math.round((time - start) / 1000)});
      last = time;
    });
  }
  return gaps;
}

/** The gaps in which a lap rested, in their order. The longest are the first to be rests: a stop at a light is short. */
function findRests(gaps: Span[], secondsInAll: number) {
  let left = secondsInAll;
  const byLength = [...gaps].sort((a, b) => b.to - b.from - (a.to - a.from));
  const rests = byLength.map(({from, to}) => {
    const seconds = Math.min(left, to - from);
    left -= seconds;
    return {from: to - seconds, seconds};
  });
  // A single second is what rounding leaves over.
  return rests.filter(({seconds}) => seconds > 1).sort((a, b) => a.from - b.from);
}

/**
 * The rest of a lap lies where the track has no points, what is left of it at the lap's end. The second at which running
 * or resting ends still belongs to it; what follows goes on behind.
 */
export function lapByLap(track: Track = {}): SpansOfLaps {
  return laps => {
    const gaps = getGaps(track);
    let now = 0;
    let next = 0;
    return laps.map(lap => {
      const left = secondsOf(lap);
      const end = now + left.run + left.rest;
      const spans: LapSpans = {run: [], rest: []};
      const take = (kind: 'run' | 'rest', seconds: number) => {
        if (seconds <= 0) return;
        now += seconds;
        left[kind] -= seconds;
        spans[kind].push({from: next, to: now});
        next = now + 1;
      };
      const own: Span[] = [];
      while (gaps[0]?.from < end) own.push(...gaps.splice(0, 1));
      for (const {from, seconds} of findRests(own, left.rest)) {
        take('run', Math.min(left.run, from - now));
        take('rest', seconds);
      }
      take('run', left.run);
      take('rest', left.rest);
      return spans;
    });
  };
}

/**
 * For laps that a watch has timed itself: each takes the readings up to the start of the next one, since pauses and rounded
 * lengths would add up. Times in milliseconds.
 */
export function lapsFrom(starts: number[], startOfSeries: number): SpansOfLaps {
  const seconds = starts.map(start => Math.max(0, Math.round((start - startOfSeries) / 1000)));
  return laps =>
    laps.map((_, lap) => ({
      run: [{from: seconds[lap], to: (seconds[lap + 1] ?? Number.POSITIVE_INFINITY) - 1}],
      rest: [],
    }));
}
