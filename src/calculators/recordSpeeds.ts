import {GetSecondByFinish2} from '@/shell/CommonUtil';
import {clock, FULL} from '@/tools/page/figures';
import type {WorldRecord} from './worldRecords';

const YEARS = 10;

/** Kilometres an hour over a marathon, and back. */
const speedOf = (seconds: number) => (FULL * 3600) / seconds;

/** Month and day follow the year as decimals, which puts the records in order. */
const dateOf = (date: string) => Number(date.replace(/\.(\d\d)$/, '$1'));

/** What the chart of the records shows: their speeds by date, with the times that belong to the speeds. */
export function recordSpeeds(records: readonly WorldRecord[]) {
  const points = records
    .map(([time, date]) => ({x: dateOf(date), y: speedOf(GetSecondByFinish2(time))}))
    .reverse();
  const [first, last] = [points[0], points[points.length - 1]];
  const [firstYear, lastYear] = [first, last].map(({x}) => Math.floor(x));
  const decades = Array.from(
    {length: Math.ceil((lastYear - firstYear) / YEARS)},
    (_, at) => firstYear + YEARS * at,
  );
  return {
    points,
    years: [...decades.slice(0, -1), lastYear],
    speeds: [0, 0.25, 0.5, 0.75, 1].map(part => first.y + part * (last.y - first.y)),
    timeOf: (speed: number) => clock(speedOf(speed)),
  };
}
