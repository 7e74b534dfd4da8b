import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import {type CutLap, sumLaps} from '../formats/cutLap';
import type {YjxFeed, YjxFeedDetail} from './feed';

/** Laps of the kilometres that the watch's platform lists, the last one as long as what is left of the time. */
export function lapsOfSplits(
  splits: NonNullable<YjxFeedDetail['split_info']>,
  movingTime: YjxFeed['moving_time'],
  metresInAll: number,
): CutLap[] {
  const laps: CutLap[] = [];
  splits.forEach(({KM, PACE}, index) => {
    const pace = parseWholeNumber(PACE);
    const isLast = index === splits.length - 1;
    const kilometres = parseWholeNumber(KM) - parseWholeNumber(splits[index - 1]?.KM);
    const realRunSecond = isLast ? parseWholeNumber(movingTime) - sumLaps(laps).seconds : pace;
    const realDistanceGPS =
      isLast && pace > 0 ? Math.trunc((1000 * realRunSecond) / pace) : kilometres * 1000;
    laps.push({realDistanceGPS, realRunSecond, realRestSecond: 0});
  });
  return stretch(laps, metresInAll, 100);
}

/** Pulls laps that miss the run's distance by more than some metres to that length. */
export function stretch(laps: CutLap[], metresInAll: number, tolerance: number): CutLap[] {
  const {metres} = sumLaps(laps);
  if (Math.abs(metres - metresInAll) <= tolerance) return laps;
  const others = laps.slice(0, -1).map(lap => ({
    ...lap,
    realDistanceGPS: Math.trunc((lap.realDistanceGPS * metresInAll) / metres),
  }));
  const rest = Math.trunc(metresInAll) - sumLaps(others).metres;
  return [...others, ...laps.slice(-1).map(lap => ({...lap, realDistanceGPS: rest}))];
}
