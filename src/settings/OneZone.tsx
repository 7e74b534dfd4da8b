/*
 * Draws one row of the pace zones: a dot in the zone's colour, its name, its start as plain text
 * and its end in a dropdown. The row keeps no state: a picked end goes up through onEnd, and the
 * changed zone comes back as a prop.
 */
import {StyleSheet, View} from 'react-native';
import type {PaceZone} from '@/types/plan';
import {DropDown} from '@/ui/DropDown';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH, useFontSize} from '@/ui/theme';

type OneZoneProps = {
  zone: PaceZone;
  /** The fastest zone begins anywhere. */
  isFirst: boolean;
  color: string;
  /** Where it may end; the slowest zone ends nowhere. */
  ends: readonly string[];
  /**
   * Gets the picked text from ends, not its place there.
   */
  onEnd: (pace: string) => void;
};

/** A zone with the pace up to which it goes. */
export function OneZone({zone: {x, from, to}, isFirst, color, ends, onEnd}: OneZoneProps) {
  const fontSize = useFontSize();
  // Made from the font size, so that a pace still fits when text grows. The column for the end is
  // 30 wider and is kept even without a dropdown, so the rows line up.
  const width = {width: 3.4 * fontSize(14)};
  return (
    <View style={styles.row}>
      <View style={[styles.dot, {backgroundColor: color}]} />
      <Text size={14} style={styles.name}>
        {x}
      </Text>
      <Text size={14} style={[styles.pace, width]}>
        {!isFirst && from}
      </Text>
      <Text size={14}>-</Text>
      <View style={{width: width.width + 30}}>
        {ends.length > 0 && (
          <DropDown
            label={`${x} 配速区间`}
            value={to}
            items={ends}
            size={14}
            width={width.width + 30}
            height={34}
            onSelect={(_, pace) => onEnd(pace)}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', gap: space.s},
  dot: {width: 18, height: 18, borderRadius: 9},
  name: {flex: 1, color: palette.ink},
  pace: {textAlign: 'right', color: palette.ink},
});
