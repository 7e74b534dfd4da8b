/*
 * Draws a table with one row for each heart-rate zone: name, percent range, a bar with the range
 * in beats and the time, and the share of the total. The counts are matched to the zones by
 * position alone, so both lists need the same order. It keeps no state; all figures are worked out
 * anew from the props on each render.
 */
import {StyleSheet, View} from 'react-native';
import {ToPaceFormat} from '@/shell/CommonUtil';
import type {HeartRateZone} from '@/types/heartRate';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, useFontSize} from '@/ui/theme';

type RealZoneProps = {
  /**
   * The name of a zone is the key of its row, so names have to differ within one list.
   */
  zone: readonly HeartRateZone[];
  /** Seconds in each zone, in the order of the zones. */
  zoneCount?: readonly number[];
  borderWidth?: number;
  borderColor?: string;
};

/** The time in each heart-rate zone, and its share of the whole. */
export function RealZone({zone, zoneCount, borderWidth = 0, borderColor}: RealZoneProps) {
  // Column widths are multiples of the scaled font size. They grow with the lettering, and since
  // they don't depend on the text, the columns line up from row to row.
  const fontSize = useFontSize();
  // Counts of 300, 600 and 100 make 1000. Without counts the total is 0 and the table stays empty.
  const total = zoneCount?.reduce((sum, seconds) => sum + seconds, 0) ?? 0;
  return (
    <View style={[styles.table, {borderWidth, borderColor}]}>
      {zoneCount &&
        zone.map(({name, color, from_percent, to_percent, from_bpm, to_bpm}, row) => {
          // A list of counts shorter than the list of zones leaves the remaining zones at 0
          // seconds.
          const seconds = zoneCount[row] ?? 0;
          // 300 of 1000 seconds give 30. With a total of 0 the division would yield NaN, which is
          // no width for the bar. Each share is rounded by itself, so they needn't add up to 100:
          // three equal zones show 33% each.
          const share = total > 0 ? Math.round((100 * seconds) / total) : 0;
          const lettering = {color, fontWeight: '600'} as const;
          return (
            <View key={name} style={styles.row}>
              <View style={[styles.name, {width: fontSize(11) + 20}]}>
                <Icon name="FontAwesome/heartbeat" size={12} color={color} />
                <Text size={11} style={lettering}>
                  {name}
                </Text>
              </View>
              <Text size={10} style={[lettering, {width: 6.2 * fontSize(10)}]}>
                {from_percent}%-{to_percent}%
              </Text>
              <View style={[styles.track, {minHeight: fontSize(9) + 6}]}>
                <View style={[styles.share, {width: `${share}%`, backgroundColor: color}]} />
                <Text size={9} style={styles.figure}>
                  {from_bpm}-{to_bpm}
                </Text>
                <Text size={9} style={[styles.figure, styles.time]}>
                  {ToPaceFormat(seconds)}
                </Text>
              </View>
              <Text size={11} style={[lettering, styles.percent, {width: 3 * fontSize(11)}]}>
                {share}%
              </Text>
            </View>
          );
        })}
    </View>
  );
}

/**
 * The bar lies absolutely positioned behind the figures, so its width doesn't move them, and
 * overflow cuts it off at the round corners of the track.
 */
const styles = StyleSheet.create({
  table: {borderRadius: 6, paddingHorizontal: space.s, paddingVertical: space.xs},
  row: {minHeight: 25, paddingVertical: 2, flexDirection: 'row', alignItems: 'center', gap: space.xs},
  name: {flexDirection: 'row', alignItems: 'center', gap: space.xs},
  track: {
    flex: 1,
    flexDirection: 'row',
    // Hours of a whole year go under the range on a narrow phone.
    flexWrap: 'wrap',
    columnGap: space.xs,
    alignItems: 'center',
    paddingHorizontal: space.xs,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: '#ECECEC',
  },
  share: {position: 'absolute', left: 0, top: 0, bottom: 0},
  figure: {color: palette.heading},
  time: {marginLeft: 'auto'},
  percent: {textAlign: 'right'},
});
