/*
 * Lays out figures in a row of equal columns, each with its label above, its value in the middle
 * and an optional note below.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/ui/Text';
import {color, space} from '@/ui/theme';

export type TotalFigure = {
  /**
   * Also serves as the React key, so two figures in one row must not share a label.
   */
  label: string;
  /**
   * Printed as it is, on one line, so rounding and units are up to the caller.
   */
  value: string | number;
  /** In small under the value. */
  note?: string;
};

/** Big figures side by side, such as the sums under a table. */
export const ResultTotals = ({figures}: {figures: TotalFigure[]}) => (
  <View style={styles.row}>
    {figures.map(({label, value, note}) => (
      <View key={label} style={styles.figure}>
        <Text size={10} style={styles.label}>
          {label}
        </Text>
        <Text title size={15} numberOfLines={1} style={styles.value}>
          {value}
        </Text>
        {note && (
          <Text size={9} style={styles.label}>
            {note}
          </Text>
        )}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', paddingVertical: space.s},
  figure: {flex: 1, alignItems: 'center'},
  label: {color: color.zizDetail.totalLabel},
  value: {color: color.zizDetail.font},
});
