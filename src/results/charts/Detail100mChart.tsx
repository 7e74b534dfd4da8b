import type {LapSplit} from '../../types/run';
import type {ChartProps, ChartSize} from './chartProps';

type SplitChartProps = ChartSize &
  ChartProps<'interpolation' | 'labelPlan' | 'labelReal' | 'secFlg'> & {
    splitResult?: readonly LapSplit[];
  };

/** How one lap went: each 100 m of it, or each kilometre of a long one. */
export function Detail100mChart(_props: SplitChartProps) {
  return null;
}
