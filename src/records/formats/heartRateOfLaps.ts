import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {HeartRateStats, HeartRateZone} from '@/types/heartRate';
import type {Lap, StoredRunDetail} from '@/types/run';
import {addHeartrate} from '../heartRate/summaries';
import {zoneOf} from '../heartRate/zones';

/** Places in a series of one value a second, both counted in. */
type Span = {from: number; to: number};
type LapSpans = {run: Span; rest: Span};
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

const noReading = (): HeartRateStats => ({total: 0, count: 0, average: '---', max: 0, min: 999});

/** Distributes a series over the laps of a run. A run without laps stays as it is. */
export function setHeartRate<Run extends {resultList?: Lap[]}>(
  run: Run,
  series: number[],
  zones: HeartRateZone[],
  spansOf: SpansOfLaps = lapByLap,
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

function gather(series: number[], spans: Span[], zones: HeartRateZone[]) {
  const zoneCount = [0, 0, 0, 0, 0];
  let top = 0;
  let secondsAtTop = 0;

  const laps = spans.map(({from, to}) => {
    const stats = {total: 0, count: 0, max: 0, min: 999};
    for (let second = from; second <= to && second < series.length; second++) {
      const bpm = Math.trunc(series[second]);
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

/** The second at which a lap or its rest ends still belongs to it; the next one goes on behind. */
function lapByLap(laps: Lap[]): LapSpans[] {
  let start = 0;
  let next = 0;
  const take = (seconds: number, end: number): Span => {
    const span = {from: next, to: seconds > 0 ? end : -1};
    next = Math.max(next, span.to + 1);
    return span;
  };
  return laps.map(lap => {
    const {run, rest} = secondsOf(lap);
    const spans = {run: take(run, start + run), rest: take(rest, start + run + rest)};
    start += run + rest;
    return spans;
  });
}

/**
 * For laps that a watch has timed itself: each takes the readings up to the start of the next one, since pauses and rounded
 * lengths would add up. Times in milliseconds.
 */
export function lapsFrom(starts: number[], startOfSeries: number): SpansOfLaps {
  const seconds = starts.map(start => Math.max(0, Math.round((start - startOfSeries) / 1000)));
  return laps =>
    laps.map((_, lap) => ({
      run: {from: seconds[lap], to: (seconds[lap + 1] ?? Number.POSITIVE_INFINITY) - 1},
      rest: {from: 0, to: -1},
    }));
}
