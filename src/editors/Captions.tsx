import {StyleSheet, View} from 'react-native';
import {Text} from '@/ui/Text';
import {color} from '@/ui/theme';
import {columns, useRowFont} from './columns';
import type {RowProps} from './useFields';

/** The names of the columns, in line with the rows. */
export function Captions({
  isTreadmill,
  m100,
  m200,
  m400,
  middleSplit = 200,
  pacing,
}: Pick<RowProps, 'isTreadmill' | 'm100' | 'm200' | 'm400' | 'middleSplit' | 'pacing'>) {
  const text = {fontSize: useRowFont(Boolean(pacing)), color: color.zizEdit.title};
  const splits = isTreadmill ? ['時速'] : [m100 && '100m', m200 && `${middleSplit}m`, m400 && '400m'];
  return (
    <View style={[columns.row, styles.captions]}>
      <Text style={[columns.number, text]}>No.</Text>
      <View style={columns.count} />
      <View style={columns.times} />
      <Text style={[columns.distance, text]}>距离</Text>
      <Text style={[pacing ? columns.namedPace : columns.pace, styles.centre, text]}>配速</Text>
      {splits.map(
        caption =>
          caption && (
            <Text key={caption} style={[columns.split, text]}>
              {caption}
            </Text>
          ),
      )}
      <Text style={[columns.time, text]}>时间</Text>
      <Text style={[columns.rest, styles.centre, text]}>休息</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  captions: {
    height: 28,
    borderLeftWidth: 4,
    borderLeftColor: 'transparent',
    borderBottomWidth: 1,
    borderBottomColor: color.zizEdit.border,
  },
  centre: {textAlign: 'center'},
});
