import {StyleSheet} from 'react-native';
import {useSettings} from '@/shell/settings';
import {useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';

export const ROW_HEIGHT = 44;

/** What the captions above the list and its rows have in common, so that they stand in line. */
export const columns = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4, gap: 2},
  // As wide as the mark over it.
  number: {width: 30},
  count: {flexGrow: 0.3, flexBasis: 32, minWidth: 0},
  times: {width: 8, textAlign: 'center'},
  distance: {width: 68},
  pace: {width: 44},
  namedPace: {width: 54},
  split: {flex: 1, textAlign: 'center'},
  time: {flex: 1.5, minWidth: 0, textAlign: 'center'},
  rest: {flexGrow: 0.3, flexBasis: 36, minWidth: 0},
});

/** Points for all but the splits and the time. */
const FIXED = 244;
/** Larger digits wouldn't fit into the distance. */
const LARGEST = 14;

/** The user's text size, as far as the columns that are shown have room for it. */
export function useRowFont(hasNames = false) {
  const fontSize = useFontSize();
  const {width} = useWindow();
  const {m100, m200, m400} = useSettings();
  const splits = [m100, m200, m400].filter(Boolean).length;
  const fixed = FIXED + (hasNames ? columns.namedPace.width - columns.pace.width : 0);
  const split = (width - fixed) / (splits + 1.5 + 2 * 0.3);
  // "100m" is 2.8 times as wide as its letters are high.
  return Math.min(fontSize(12), LARGEST, width / 28, split / 2.8);
}
