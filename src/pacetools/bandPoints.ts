import {GetPaceBySpeed, GetSecondByFinish, GetSpeedByPace, ToPaceFormat} from '@/shell/CommonUtil';
import {FULL, HALF} from '@/tools/page/figures';
import type {ChartAxis, ChartPoint} from '@/ui/chart';
import type {PaceBandRow} from './paceBand';

/** Speeds in km/h that are closer than this would look like a mountain range. */
const NARROW = 0.4;

const speedOf = (pace: string) => Number(GetSpeedByPace(pace));
const cutPace = (seconds: number) => ToPaceFormat(Math.trunc(seconds));

const kmOf = ({km}: PaceBandRow) => (km === 'Full' ? FULL : km === 'Half' ? HALF : km);

function kilometrePoint(row: PaceBandRow, at: number, rows: readonly PaceBandRow[]): Required<ChartPoint> {
  const metres = row.km === 'Half' ? 97.5 : row.dis;
  const isLast = at === rows.length - 1;
  return {
    x: kmOf(row),
    y: speedOf(row.pace),
    label: isLast ? cutPace((row.second * 1000) / metres) : row.time,
  };
}

/** The average of each 5 km, and of what remains at the end. */
function splitPoint(row: PaceBandRow, distance: number): Required<ChartPoint> {
  const x = kmOf(row);
  const km = x >= FULL ? x - 40 : distance === HALF && x >= HALF ? x - 20 : 5;
  const seconds = Math.trunc(row.fiveKSecond / km);
  return {x, y: 3600 / seconds, label: ToPaceFormat(seconds)};
}

/** Of points in a row with one label only the first and the last stay. */
const thinned = (points: readonly Required<ChartPoint>[]) =>
  points.filter(
    ({label}, at) =>
      at === 0 ||
      at === points.length - 1 ||
      label !== points[at - 1].label ||
      label !== points[at + 1].label,
  );

/** The planned paces over the race, beside the even one, on an axis of speeds that reads as paces. */
export function bandPoints(
  rows: readonly PaceBandRow[],
  {distance, finishTime}: {distance: number; finishTime: string},
) {
  const kilometres = thinned(rows.map(kilometrePoint));
  const splits = rows.filter(({fiveKSecond}) => fiveKSecond > 0).map(row => splitPoint(row, distance));
  const label = cutPace(GetSecondByFinish(finishTime) / distance);
  const even = [1, distance].map(x => ({x, y: speedOf(label), label}));

  const speeds = kilometres.map(({y}) => y);
  const [low, high] = [Math.min(...speeds) - 0.01, Math.max(...speeds) + 0.01];
  const more = high - low < NARROW ? 0.2 : 0;
  const axis: ChartAxis = {min: low - more, max: high + more, steps: 4, text: GetPaceBySpeed};
  return {kilometres, splits: thinned(splits), even, axis};
}
