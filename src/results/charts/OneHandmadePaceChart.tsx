import type {HandmadeRow, Lap} from '../../types/run';
import type {ChartProps, ChartSize} from './chartProps';

/** 5 km, or what was run between two rests. */
export type LapGroup = {no: number; distance: number; realPace: string};

type PaceChartProps = ChartSize &
  ChartProps<'interpolation' | 'labelPlan' | 'labelReal' | 'fiveKFlg' | 'pace_chart_x_dis'> & {
    /** "m:ss" per km. */
    averagePace?: string;
    /** Offers the 5 km groups in place of the laps. */
    canFiveK?: boolean;
    resultFiveK?: readonly LapGroup[];
    resultRest?: readonly LapGroup[];
  } & (
    | {kbn: 'time'; gpsMode?: boolean; resultList: readonly Lap[]}
    | {kbn?: undefined; resultList: readonly HandmadeRow[]}
  );

/** The pace of each lap of a run without a plan. Give it a new key when the laps have changed. */
export function OneHandmadePaceChart(_props: PaceChartProps) {
  return null;
}
