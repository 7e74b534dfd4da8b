import type {Lap} from '../../types/run';
import type {ChartProps, ChartSize} from './chartProps';

/** A subtotal of the lap table: 5 km, or a group of the workout. Speeds in km/h, 0 without a value. */
export type PaceBlock = {
  no: number;
  distance: number;
  realDistance: number;
  planPace: string;
  planSpeed: number;
  realPace: string;
  realSpeed: number;
};

type PaceChartProps = ChartSize &
  ChartProps<'interpolation' | 'labelPlan' | 'labelReal' | 'fiveKFlg' | 'pace_chart_x_dis'> & {
    resultList: readonly Lap[];
    resultFiveK?: readonly PaceBlock[];
    /** Offers the blocks in place of the laps. */
    canFiveK?: boolean;
    /** What the switch calls the blocks and the laps. */
    title1: string;
    title2: string;
  };

/** Planned and real pace of a workout. Give it a new key when the laps have changed. */
export function OneDetailPaceChart(_props: PaceChartProps) {
  return null;
}
