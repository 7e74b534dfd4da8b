/*
 * Draws the headings of the row table from the shared `columns` styles. `useRowLook` decides from
 * the same settings as the rows have how large the text is and whether the splits need a line of
 * their own; they then move below the others.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/ui/Text';
import {color} from '@/ui/theme';
import {columns, useRowLook} from './columns';
import type {RowProps} from './useFields';

type CaptionsProps = Pick<RowProps, 'isTreadmill' | 'm100' | 'm200' | 'm400' | 'middleSplit' | 'pacing'>;

/** The names of the columns, in line with the rows. */
export function Captions(props: CaptionsProps) {
  const {isTreadmill, m100, m200, m400, middleSplit = 200, pacing} = props;
  const {fontSize, secondLine} = useRowLook(props);
  const text = {fontSize, color: color.zizEdit.title};
  // A treadmill has one caption for speed in place of the splits. With only `m100` and `m400` on,
  // the middle place is falsy and React draws nothing there.
  const splits = (isTreadmill ? ['時速'] : [m100 && '100m', m200 && `${middleSplit}m`, m400 && '400m']).map(
    caption =>
      caption && (
        <Text key={caption} style={[columns.split, text]}>
          {caption}
        </Text>
      ),
  );
  // The two empty views hold the places of columns without a name, so the captions after them
  // don't shift.
  return (
    <View style={styles.captions}>
      <View style={[columns.row, styles.line]}>
        <Text style={[columns.number, text]}>No.</Text>
        <View style={columns.count} />
        <View style={columns.times} />
        <Text style={[columns.distance, text]}>距离</Text>
        <Text style={[pacing ? columns.namedPace : columns.pace, styles.centre, text]}>配速</Text>
        {!secondLine && splits}
        <Text style={[columns.time, text]}>时间</Text>
        <Text style={[columns.rest, styles.centre, text]}>休息</Text>
      </View>
      {secondLine > 0 && <View style={[columns.secondLine, {height: secondLine}]}>{splits}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  captions: {
    borderLeftWidth: 4,
    borderLeftColor: 'transparent',
    borderBottomWidth: 1,
    borderBottomColor: color.zizEdit.border,
  },
  line: {height: 27},
  centre: {textAlign: 'center'},
});
