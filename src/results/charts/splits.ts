import {GetPace, GetPaceBySpeed} from '@/shell/CommonUtil';
import type {LapSplit} from '@/types/run';
import type {ChartAxis, ChartPoint} from '@/ui/chart';
import {hasPace, speedOfPace} from './paces';

/** A piece of the lap, with the metres and seconds at its end. */
type Split = {end: LapSplit; seconds: number; pace: string};

/** Metres for which whole seconds still tell a pace. */
const SHORTEST = 20;

/** Long laps are looked at by kilometres. */
export const isByKilometre = (splits: readonly LapSplit[]) => (splits.at(-1)?.dis ?? 0) >= 2000;

function piecesOf(splits: readonly LapSplit[]): Split[] {
  const kilometre = (index: number) => Math.floor((splits[index]?.dis ?? 0) / 1000);
  const marks = isByKilometre(splits)
    ? splits.filter((_, index) => kilometre(index) > kilometre(index - 1) || index === splits.length - 1)
    : splits;
  // A lap ended by hand goes on for a few metres, which belong to the piece before.
  const last = marks.length - 1;
  const hasRemnant = last > 1 && marks[last].dis - marks[last - 1].dis < SHORTEST;
  const ends = marks.filter((_, index) => !hasRemnant || index !== last - 1);
  return ends
    .map((end, index) => {
      const start = ends[index - 1] ?? {dis: 0, sec: 0};
      const seconds = end.sec - start.sec;
      return {end, seconds, pace: GetPace(seconds, end.dis - start.dis)};
    })
    .filter(({pace}) => hasPace(pace));
}

/** Equal values in a row become a level stretch from the first to the last of them, with one label. */
function withoutSteps(points: ChartPoint[]): ChartPoint[] {
  return points.flatMap((point, index) => {
    if (point.label !== points[index - 1]?.label) return point;
    return point.label === points[index + 1]?.label ? [] : {...point, label: ''};
  });
}

/** The splits of a lap and its average, as seconds or as paces; null when there is too little to see. */
export function splitLines(
  splits: readonly LapSplit[],
  inSeconds: boolean,
): {real: ChartPoint[]; average: ChartPoint[]; axis: ChartAxis} | null {
  const pieces = piecesOf(splits);
  const end = pieces.at(-1)?.end;
  if (!end) return null;
  const point = (x: number, seconds: number, pace: string): ChartPoint =>
    inSeconds ? {x, y: seconds, label: String(seconds)} : {x, y: speedOfPace(pace), label: pace};

  const real = withoutSteps(pieces.map(({end, seconds, pace}) => point(end.dis, seconds, pace)));
  if (real.length < 2) return null;
  const seconds = Math.round((10 * end.sec) / pieces.length) / 10;
  const pace = GetPace(end.sec, end.dis);
  return {
    real,
    average: [pieces[0].end.dis, end.dis].map(x => point(x, seconds, pace)),
    axis: inSeconds ? {} : {text: GetPaceBySpeed},
  };
}
