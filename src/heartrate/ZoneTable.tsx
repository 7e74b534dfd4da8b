import {StyleSheet, View} from 'react-native';
import type {HeartRateZone} from '@/types/heartRate';
import {DropDown} from '@/ui/DropDown';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {endsOf, withEnd} from './zoneSettings';

type ZoneTableProps = {zone: HeartRateZone[]; onChange: (zone: HeartRateZone[]) => void};

/** The five zones; where one ends is chosen here, and the beats follow. */
export function ZoneTable({zone, onChange}: ZoneTableProps) {
  return (
    <View style={styles.table}>
      <View style={styles.row}>
        {['区间', '强度', '心率', '说明'].map((title, column) => (
          <Text key={title} size={12} style={[styles.text, styles.head, {flex: WIDTHS[column]}]}>
            {title}
          </Text>
        ))}
      </View>
      {zone.map(({name, color, from_bpm, to_bpm, memo}, row) => (
        <View key={name} style={styles.row}>
          <View style={[styles.name, {flex: WIDTHS[0]}]}>
            <Icon name="FontAwesome/heartbeat" size={14} color={color} />
            <Text style={[styles.text, {color}]}> {name}</Text>
          </View>
          <OneZone
            zone={zone}
            index={row}
            callbackPercent={(index, percent) => onChange(withEnd(zone, index, percent))}
          />
          <Text numberOfLines={1} style={[styles.text, styles.cell, {color, flex: WIDTHS[2]}]}>
            {from_bpm}-{to_bpm}
          </Text>
          <Text style={[styles.memo, styles.cell, {color, flex: WIDTHS[3]}]}>{memo}</Text>
        </View>
      ))}
    </View>
  );
}

type OneZoneProps = {
  zone: HeartRateZone[];
  /** 0 is the highest zone, which always ends at 100 %. */
  index: number;
  callbackPercent: (index: number, percent: number) => void;
};

/** The percentages of one zone. */
function OneZone({zone, index, callbackPercent}: OneZoneProps) {
  const {from_percent, to_percent, color} = zone[index];
  const from = Number(from_percent) === 0 ? from_percent : `${from_percent}%`;
  return (
    <View style={[styles.percent, {flex: WIDTHS[1]}]}>
      <Text style={[styles.text, {color}]}>{from}-</Text>
      {index === 0 ? (
        <Text style={[styles.text, {color}]}>{to_percent}%</Text>
      ) : (
        <DropDown
          label={`区间${zone[index].name}的上限`}
          value={String(to_percent)}
          items={endsOf(zone, index).map(String)}
          onSelect={(_, item) => callbackPercent(index, Number(item))}
          width={46}
          listWidth={80}
          fontSize={SIZE}
        />
      )}
      {index > 0 && <Text style={[styles.text, {color}]}>%</Text>}
    </View>
  );
}

const WIDTHS = [0.5, 1.6, 1, 1.1];
/** The columns have no room for larger texts. */
const SIZE = fixedFontSize(11);

const styles = StyleSheet.create({
  table: {borderWidth: 1, borderRadius: 8, borderColor: palette.line, backgroundColor: palette.surface},
  row: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.s,
  },
  text: {fontSize: SIZE},
  memo: {fontSize: fixedFontSize(9)},
  head: {textAlign: 'center', color: palette.muted},
  name: {flexDirection: 'row', alignItems: 'center'},
  percent: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  cell: {textAlign: 'center'},
});
