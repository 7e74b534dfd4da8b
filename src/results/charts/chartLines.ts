import type {Config} from '@/types/config';
import type {ChartLine, ChartPoint} from '@/ui/chart';
import {palette} from '@/ui/theme';

type Shape = Pick<Config, 'interpolation'>;

export const REAL = palette.plot;
/** Light blue, but dark enough for the sun. */
const LEVEL = '#4A94C4';

/** So many laps would run into a blot. */
const MANY = 100;

const smooth = ({interpolation}: Shape) => interpolation === 'catmullRom';

const labelled = (points: readonly ChartPoint[], hasLabels: boolean) =>
  hasLabels ? points : points.map(({x, y}) => ({x, y}));

/** What was run. */
export const realLine = (points: readonly ChartPoint[], hasLabels: boolean, settings: Shape): ChartLine => ({
  points: labelled(points, hasLabels),
  color: REAL,
  width: points.length > MANY ? 1 : 2,
  smooth: smooth(settings),
  labelAt: [10, -11],
});

/** What it is compared with: the plan or the average. */
export const levelLine = (points: readonly ChartPoint[], hasLabels: boolean, settings: Shape): ChartLine => ({
  points: labelled(points, hasLabels),
  color: LEVEL,
  width: 1,
  dash: [10, 5],
  smooth: smooth(settings),
  labelAt: [10, 15],
});
