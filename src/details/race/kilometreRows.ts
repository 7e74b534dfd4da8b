import {GetSecondByTime, ToPaceFormat} from '@/shell/CommonUtil';
import type {ResultDetailParams} from '../detailParams';

export type KilometreRow = {
  distance: string;
  planTime: string;
  realTime: string;
  split: string;
  delay: string;
};

/**
 * The signs of a race as its table shows them. The first split counts from the gun, one behind a missed sign from the last
 * recorded one.
 */
export function kilometreRows(
  {paceList = [], distance = 0, distanceName = ''}: ResultDetailParams,
  inFiveKm: boolean,
): KilometreRow[] {
  let last = 0;
  const rows = paceList.map(row => {
    const {Nk, planTime = '', realTime = '', realSecond = 0, cur1kTime, delay = '', delayFlag = ''} = row;
    const split = realSecond > 0 ? realSecond - last : GetSecondByTime(cur1kTime);
    if (realSecond > 0) last = realSecond;
    return {
      Nk,
      distance: Nk < distance ? `${Nk}km` : distanceName || `${Nk}km`,
      planTime,
      realTime,
      split: realTime === '' ? '' : ToPaceFormat(split),
      delay: delayFlag + delay,
    };
  });
  return rows.filter(({Nk}, index) => !inFiveKm || Nk % 5 === 0 || index === rows.length - 1);
}

/** "21 Km", to which the time belongs that was run so far. */
export const reachedOf = ({curK, last1k}: ResultDetailParams): string =>
  curK === 1 || !last1k?.name ? '0 Km' : last1k.name.replace('Km', ' Km');
