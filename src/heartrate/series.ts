import {readShareCode, writeShareCode} from '@/shell/shareCode';

/** A heart-rate series with the time of its first second. */
export type TimedSeries = {startTimeMilliSecond: number; heartRateData: number[]};

const MOST_SECONDS = 10 * 86_400;

/** The series of a run as a text for the clipboard. */
export const heartRateCode = ({startTimeMilliSecond, heartRateData}: TimedSeries): string =>
  writeShareCode('heartRate', {kbn: 'HR', startTimeMilliSecond, heartRateData});

const isRate = (value: unknown) => Number.isInteger(value) && Number(value) >= 0 && Number(value) <= 999;

/** What such a text holds, null when it is none. Throws when not all of it is there, or when it can't be a heart rate. */
export function readHeartRateCode(text: string): TimedSeries | null {
  const payload = readShareCode('heartRate', text);
  if (payload === undefined) return null;
  const {kbn, startTimeMilliSecond, heartRateData} = Object(payload);
  if (kbn !== 'HR') return null;
  const isWhole =
    Number.isFinite(startTimeMilliSecond) &&
    startTimeMilliSecond > 0 &&
    Array.isArray(heartRateData) &&
    heartRateData.length <= MOST_SECONDS &&
    heartRateData.every(isRate);
  if (!isWhole) throw new Error('no heart rates');
  return {startTimeMilliSecond, heartRateData};
}

/** What of a copied series falls into a run, second by second; null when they don't overlap. */
export function seriesFor(
  {startTimeMilliSecond, heartRateData}: TimedSeries,
  start: number,
  totalSecond: number,
): number[] | null {
  const ahead = (startTimeMilliSecond - start) / 1000;
  if (ahead >= totalSecond || ahead + heartRateData.length <= 0) return null;
  const before = Math.max(0, Math.ceil(ahead));
  const skipped = Math.max(0, Math.trunc(-ahead));
  return Array.from({length: totalSecond + 1}, (_, second) =>
    second < before ? 0 : (heartRateData[second - before + skipped] ?? 0),
  );
}

/** Takes the rates from one bound to the other out of a series. */
export function withoutRates(series: readonly number[], one: number, other: number): number[] {
  const [lowest, highest] = [Math.min(one, other), Math.max(one, other)];
  return series.map(rate => (rate >= lowest && rate <= highest ? 0 : rate));
}

/**
 * One rate a second out of samples in the order of their times. Watches write them now and then: between two of them lies a
 * straight line. Null when there is none.
 */
export function seriesOfSamples(
  samples: readonly {bpm: number; time: number}[],
  start: number,
  totalSecond: number,
): number[] | null {
  const series: number[] = [];
  for (const {bpm, time} of samples) {
    const second = Math.floor((time - start) / 1000);
    // Of two devices at once, the first in a second counts.
    if (second < series.length || second > totalSecond) continue;
    const last = series.length - 1;
    const from = series[last] ?? bpm;
    while (series.length < second) {
      series.push(Math.trunc(from + ((bpm - from) * (series.length - last)) / (second - last)));
    }
    series.push(bpm);
  }
  if (series.length === 0) return null;
  const end = series[series.length - 1];
  while (series.length < totalSecond) series.push(end);
  return series;
}
