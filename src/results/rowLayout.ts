import type {Config} from '@/types/config';
import type {FontSize} from '@/ui/theme';
import type {ListedRun} from './rows';

type Shown = Pick<Config, 'heartRate_result' | 'cadence_result'>;
type SizeOf = (name: FontSize) => number;

/** The figures of a run that the user wants to see and that it has. */
export function figuresOf({summary, averageHeartRate}: ListedRun, {heartRate_result, cadence_result}: Shown) {
  const {heartRate_run, cadence, stepLength} = summary;
  return {
    heartRate: heartRate_result && averageHeartRate !== '---' ? heartRate_run : undefined,
    hasCadence: Boolean(cadence_result && cadence && stepLength),
  };
}

/** Room above and below a row, and between its lines. */
export const PADDING = 6;
export const GAP = 2;

/** The height of a line of text, the same on all systems. */
export const lineHeight = (size: number) => Math.ceil(size * 1.35);

/** Pace and time come first and larger. */
export const figureSize = (place: number): FontSize => (place === 0 ? 15 : 12);

function heightOf(figures: number, sizeOf: SizeOf): number {
  const line = (size: FontSize) => lineHeight(sizeOf(size));
  let column = 0;
  for (let place = 0; place < figures; place++) {
    column += (place > 0 ? GAP : 0) + line(9) + line(figureSize(place));
  }
  const distance = line(22) + line(9);
  return 2 * PADDING + line(10) + GAP + line(13) + GAP + Math.max(distance, column);
}

/** Where each row begins, and last where the list ends: so it can be scrolled anywhere without drawing what lies between. */
export function rowTops(runs: ListedRun[], shown: Shown, sizeOf: SizeOf): number[] {
  const heights = [1, 2, 3].map(figures => heightOf(figures, sizeOf));
  const tops = [0];
  for (const run of runs) {
    const {heartRate, hasCadence} = figuresOf(run, shown);
    tops.push(tops[tops.length - 1] + heights[Number(!!heartRate) + Number(hasCadence)]);
  }
  return tops;
}
