import {delNoNumberComma, GetSpeedByPace} from '@/shell/CommonUtil';
import {typedTime} from '@/shell/typing';
import type {LinkSettings} from '@/types/config';

/** Typed digits as the pace below which a runner rests: 1200 is 12:00, 90 is 1:30; none when nothing was typed. */
export function typedSlowPace(digits: string): Pick<LinkSettings, 'lapSlowPace' | 'lapSlowSpeed'> {
  const lapSlowPace = Number(digits) > 0 ? typedTime(digits) : '';
  return {lapSlowPace, lapSlowSpeed: lapSlowPace && GetSpeedByPace(lapSlowPace)};
}

/** The lengths of a fartlek's laps, without those that are too short for a lap. */
export const typedLoop = (text: string, shortest: number): string =>
  delNoNumberComma(text)
    .split(',')
    .map(Number)
    .filter(length => length > 0 && length >= shortest)
    .join(',');

const NO_FARTLEK = {isFartletSec: false, isFartletDis: false};
const NO_OTHER = {isLapSlowSpeed: false, isLapOrignal: false, isLapDistance: false};

/** A fartlek has laps of its own: it and the other rules switch each other off. */
export const toggleRule = (name: 'isLapSlowSpeed' | 'isLapOrignal' | 'isLapDistance', isOn: boolean) => ({
  ...NO_FARTLEK,
  [name]: isOn,
});
export const toggleFartlek = (name: 'isFartletSec' | 'isFartletDis', isOn: boolean) => ({
  ...NO_FARTLEK,
  ...NO_OTHER,
  [name]: isOn,
});
