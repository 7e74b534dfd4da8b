import {View} from 'react-native';
import {loadLater} from '../loadLater';
import type {ChartProps} from './layout';

export type {ChartAxis, ChartLine, ChartPoint, ChartProps} from './layout';

/** Its code loads when the first chart is drawn; until then there is just its room. */
export const Chart = loadLater<ChartProps>(
  async () => (await import('./Chart')).Chart,
  ({width, height}) => <View style={{width, height}} />,
);
