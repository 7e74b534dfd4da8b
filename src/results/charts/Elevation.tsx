import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ElevationSummary, PackedLine, TrackLine} from '@/types/track';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {boxStyles} from './boxStyles';
import {CloseMark} from './CloseMark';
import type {ChartProps} from './chartProps';
import {elevationsOf} from './elevations';

type ElevationProps = ChartProps<'elevation'> & {
  /** The run's stored summary; without one it is worked out from the track. */
  ele?: ElevationSummary;
  polylines?: TrackLine | PackedLine;
};

const COLUMNS = [
  {key: 'min', name: '最低', flex: 0.8},
  {key: 'max', name: '最高', flex: 0.8},
  {key: 'average', name: '平均', flex: 0.8},
  {key: 'desc', name: '累计下降', flex: 1},
  {key: 'asc', name: '累计爬升', flex: 1},
] as const;

/** The elevations of a run with GPS. Give it a new key when the run has changed. */
export function Elevation({settings, isPhotoing, ele, polylines}: ElevationProps) {
  const [isShown, setShown] = useState(settings.elevation);
  const [elevations] = useState(() => isShown && elevationsOf(ele, polylines));
  if (!isShown || !elevations) return null;
  return (
    <View style={[boxStyles.box, styles.box]}>
      <View style={styles.head}>
        <Text size={9} style={boxStyles.title}>
          海拔(m)
        </Text>
        {!isPhotoing && (
          <View style={styles.mark}>
            <CloseMark onPress={() => setShown(false)} />
          </View>
        )}
      </View>
      <View style={styles.row}>
        {COLUMNS.map(({key, name, flex}) => (
          <View key={key} style={[styles.column, {flex}]}>
            <Text title size={12} numberOfLines={1} style={boxStyles.title}>
              {elevations[key]}
            </Text>
            <Text size={9} style={styles.caption}>
              {name}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {minHeight: 50, paddingVertical: space.xs},
  head: {flexDirection: 'row', alignItems: 'center', paddingLeft: space.s},
  // The figures below need no touches: the mark's area reaches over them.
  mark: {marginVertical: -space.l},
  row: {flexDirection: 'row', pointerEvents: 'none'},
  column: {alignItems: 'center'},
  caption: {color: palette.muted},
});
