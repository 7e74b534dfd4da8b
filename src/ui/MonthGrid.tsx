import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {monthWeeks} from './monthWeeks';
import {Text} from './Text';

type MonthGridProps = {
  /** "2024-02" */
  month: string;
  /** 1 is Monday, 7 is Sunday. */
  firstDay?: number;
  /** Draws the cell of a day ("2024-02-29"). */
  day: (day: string) => ReactNode;
};

const WEEKDAYS = '一二三四五六日';

/** The days of a month in rows of weeks. */
export const MonthGrid = ({month, firstDay = 1, day}: MonthGridProps) => (
  <View>
    <View style={styles.week}>
      {Array.from(WEEKDAYS, (_, index) => WEEKDAYS[(index + firstDay - 1) % 7]).map(name => (
        <Text key={name} size={11} style={styles.weekday}>
          {name}
        </Text>
      ))}
    </View>
    {monthWeeks(month, firstDay).map(week => (
      <View key={week.find(Boolean)} style={styles.week}>
        {week.map((date, column) => (
          <View key={date ?? column} style={styles.day}>
            {date && day(date)}
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  week: {flexDirection: 'row'},
  weekday: {flex: 1, textAlign: 'center', color: 'gray'},
  day: {flex: 1},
});
