import {View} from 'react-native';
import {loadLater} from '../loadLater';
import type {ChartProps} from './layout';
import type {PieProps} from './Pie';

export {heightAround} from './frame';
export type {ChartAxis, ChartBar, ChartLine, ChartPoint, ChartProps} from './layout';
export type {PieSlice} from './pieLayout';

/** Its code loads when the first chart is drawn; until then there is just its room. */
export const Chart = loadLater<ChartProps>(
  async () => (await import('./Chart')).Chart,
  ({width, height}) => <View style={{width, height}} />,
);

/** Loads in the same way. */
export const Pie = loadLater<PieProps>(
  async () => (await import('./Pie')).Pie,
  ({width, height}) => <View style={{width, height}} />,
);
