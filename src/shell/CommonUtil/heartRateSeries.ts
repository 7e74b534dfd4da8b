import type {StoredRunDetail} from '@/types/run';
import {pad} from './numbers';

/**
 * The heart rate of a run: one value a second, or packed. Packed, each group of seconds is three values: the lowest,
 * the mean and the highest reading; three zeros for a group without one.
 */
export type HeartRateSeries = Pick<StoredRunDetail, 'heartRateData' | 'heartRateGroup' | 'heartRateLength'>;

const plain = (heartRateData: number[] | undefined): HeartRateSeries => ({
  heartRateData,
  heartRateGroup: undefined,
  heartRateLength: undefined,
});

const packedLength = (length: number, group: number) => 3 * (Math.floor(length / group) + 1);
const groupSize = (seconds: number, longest: number) => Math.floor((seconds / longest) * 3);

function isInTriples(values: number[]): boolean {
  return (
    values.length % 3 === 0 &&
    values.every((value, index) => index % 3 === 0 || Math.trunc(values[index - 1]) <= value)
  );
}

/**
 * Older versions stored packed series without a mark: they are much shorter than the run, in ordered triples.
 * `elapsedSeconds` is the time from start to end, rests included.
 */
export function isPacked(
  {heartRateData: values = [], heartRateGroup: group, heartRateLength: length}: HeartRateSeries,
  elapsedSeconds: number,
): boolean {
  if (group && length) return group >= 2 && values.length === packedLength(length, group);
  return values.length <= elapsedSeconds * 0.75 + 3 && values.length < elapsedSeconds && isInTriples(values);
}

function packGroup(readings: number[]): [number, number, number] {
  const real = readings.filter(value => value > 0);
  if (real.length === 0) return [0, 0, 0];
  const sum = real.reduce((total, value) => total + value, 0);
  return [Math.min(...real), Math.floor(sum / real.length), Math.max(...real)];
}

/**
 * Packs a series of more than `longest` values into little more than that, if this makes it shorter. A packed one
 * stays as it is. Spread the answer over the run: it also clears marks that no longer hold.
 */
export function zipHeartGraphData(
  series: HeartRateSeries,
  elapsedSeconds: number,
  longest: number,
): HeartRateSeries {
  const values = series.heartRateData;
  if (!values || values.length === 0) return plain(values);
  if (isPacked(series, elapsedSeconds)) {
    const {heartRateData, heartRateGroup, heartRateLength} = series;
    return {heartRateData, heartRateGroup, heartRateLength};
  }
  const group = groupSize(values.length, longest);
  if (values.length <= longest || packedLength(values.length, group) > values.length) return plain(values);
  const packed: number[] = [];
  for (let start = 0; start <= values.length; start += group) {
    packed.push(...packGroup(values.slice(start, start + group + 1)));
  }
  return {heartRateData: packed, heartRateGroup: group, heartRateLength: values.length};
}

/** One value a second again, whether the series was packed or not; an empty list when there is none. */
export function recoveryZipHR(elapsedSeconds: number, series: HeartRateSeries, longest: number): number[] {
  const {heartRateData: values, heartRateGroup, heartRateLength} = series;
  if (!values) return [];
  if (!isPacked(series, elapsedSeconds)) return values;
  const group = heartRateGroup || Math.max(2, groupSize(elapsedSeconds, longest));
  const wide: number[] = [];
  for (let index = 0; index + 2 < values.length; index += 3) {
    wide.push(values[index]);
    for (let second = 2; second < group; second++) wide.push(values[index + 1]);
    wide.push(values[index + 2]);
  }
  return heartRateLength ? wide.slice(0, heartRateLength) : wide;
}

/** Two hexadecimal digits for each value: the form of the cloud copies. */
export function compressHeart2(values: number[]): string {
  return values.map(value => pad(value.toString(16))).join('');
}

/** What is no value stands for a second without a reading. */
export const decompressHeart2 = (text: string): number[] =>
  (text.match(/../gs) ?? []).map(pair => (/^[0-9a-f]{2}$/i.test(pair) ? Number.parseInt(pair, 16) : 0));
