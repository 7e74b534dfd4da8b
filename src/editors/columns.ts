import {StyleSheet} from 'react-native';
import {useFontSize} from '../ui/theme';
import {useWindow} from '../ui/window';

export const ROW_HEIGHT = 35;

/** What the captions above the list and its rows have in common, so that they stand in line. */
export const columns = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4, gap: 2},
  number: {width: 20},
  count: {width: 26},
  times: {width: 8, textAlign: 'center'},
  distance: {width: 62},
  pace: {width: 44},
  split: {flex: 1, textAlign: 'center'},
  time: {flex: 1.5, minWidth: 0, textAlign: 'center'},
  rest: {width: 34},
});

/** The user's text size, as far as the narrow columns have room for it. */
export function useRowFont() {
  const fontSize = useFontSize();
  const {width} = useWindow();
  return Math.min(fontSize(12), width / 28);
}
