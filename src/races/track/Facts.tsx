/*
 * Lays out labelled values in rows of equal columns, for the head of a result sheet.
 */
import {StyleSheet, View} from 'react-native';
import {boxStyles} from '@/results/charts/boxStyles';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';

/**
 * The label doubles as the React key: it must be unique within its row, and the first label of a
 * row unique among the rows. A row therefore needs at least one fact. `note` follows the value in
 * smaller type, and `isAlarming` colours the value.
 */
type Fact = {label: string; value: string | number; note?: string; isAlarming?: boolean};

/** What is known of a race or an athlete, in rows of a few facts. */
export const Facts = ({rows}: {rows: Fact[][]}) => (
  <View style={[boxStyles.box, styles.box]}>
    {rows.map(facts => (
      <View key={facts[0].label} style={styles.row}>
        {facts.map(({label, value, note, isAlarming}) => (
          <View key={label} style={styles.fact}>
            <Text size={10} style={styles.label}>
              {label}
            </Text>
            <Text size={14} style={[styles.value, isAlarming && styles.alarm]}>
              {value}
              {note && <Text size={10}> {note}</Text>}
            </Text>
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  box: {margin: space.xs, padding: space.s, gap: space.s},
  row: {flexDirection: 'row', gap: space.s},
  fact: {flex: 1, alignItems: 'center'},
  label: {color: color.zizDetail.totalLabel},
  value: {textAlign: 'center', color: color.zizDetail.font},
  alarm: {color: palette.alarm},
});
