import type {TableTotals} from './lapTable';
import type {TotalFigure} from './ResultTotals';

/** Steps of a run that counted them, metres per step and steps per minute. */
export function getStepFigures(
  step: number,
  {distance, runSecond}: Pick<TableTotals, 'distance' | 'runSecond'>,
): TotalFigure[] {
  return [
    {label: '步数', value: Math.trunc(step)},
    {label: '步幅', value: distance > 0 ? (distance / step).toFixed(2) : ''},
    {label: '步频', value: runSecond > 0 ? Math.trunc(step / (runSecond / 60)) : ''},
  ];
}
