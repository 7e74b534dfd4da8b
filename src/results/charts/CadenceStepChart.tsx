import type {Lap} from '../../types/run';
import type {ChartProps, ChartSize} from './chartProps';

type CadenceChartProps = ChartSize &
  ChartProps<'interpolation' | 'cadence_result' | 'labelCadence' | 'labelStepLength' | 'pace_chart_x_dis'> & {
    resultList: readonly Lap[];
    gpsMode?: boolean;
    /** Offers a mark that closes the chart. */
    canClose?: boolean;
  };

/** Cadence and stride of each lap. Give it a new key when the laps have changed. */
export function CadenceStepChart(_props: CadenceChartProps) {
  return null;
}
