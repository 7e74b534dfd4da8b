import {StyleSheet} from 'react-native';
import {useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import type {RowProps} from './useFields';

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
  // Begins below the distance.
  secondLine: {flexDirection: 'row', paddingLeft: 36},
});

/** Points for all but the splits and the time, without the gaps before the splits. */
const FIXED = 242;
/** Larger digits wouldn't fit into the distance. */
const LARGEST = 14;
/** Smaller ones are hard to read, unless the runner wants them. */
const SMALLEST = 10.8;
const SECOND_LINE = 22;

type Shown = Pick<RowProps, 'isTreadmill' | 'm100' | 'm200' | 'm400' | 'pacing'>;

/**
 * The user's text size, as far as the columns have room for it. Where it would get too small the split times stand in a
 * second line, whose height is 0 otherwise.
 */
export function useRowLook({isTreadmill, m100, m200, m400, pacing}: Shown) {
  const fontSize = useFontSize();
  const {width} = useWindow();
  const wanted = Math.min(fontSize(12), LARGEST, width / 28);
  const fixed = FIXED + (pacing ? columns.namedPace.width - columns.pace.width : 0);
  // "100m" is up to 2.9 times as wide as its letters are high. Phones would break it.
  const fitting = (splits: number) =>
    (width - fixed - splits * columns.row.gap) / (splits + 1.5 + 2 * 0.3) / 2.9;

  const splits = isTreadmill ? 1 : [m100, m200, m400].filter(Boolean).length;
  const isSplit = splits > 0 && fitting(splits) < Math.min(wanted, SMALLEST);
  return {
    fontSize: Math.min(wanted, fitting(isSplit ? 0 : splits)),
    secondLine: isSplit ? SECOND_LINE : 0,
  };
}
