import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {monthWeeks} from './monthWeeks';
import {Text} from './Text';
import {fixedFontSize, palette} from './theme';

type MonthGridProps = {
  /** "2024-02" */
  month: string;
  /** 1 is Monday, 7 is Sunday. */
  firstDay?: number;
  /** Draws the cell of a day ("2024-02-29"). */
  day: (day: string, isOfMonth: boolean) => ReactNode;
  /** The days of neighbouring months in the first and the last week are drawn, too. */
  showsNeighbours?: boolean;
  /** Draws the cell in front of a week from its seven days, also where some belong to a neighbouring month. */
  week?: (days: readonly string[]) => ReactNode;
  /** Of the columns of Saturday and Sunday; without it all columns are equally wide. */
  weekendWidth?: number;
  /** What stands above the columns, from Monday on. */
  weekdays?: readonly string[];
  weekdayColor?: string;
};

const WEEKDAYS = Array.from('一二三四五六日');

/** The days of a month in rows of weeks, as wide as the place where it stands. */
export function MonthGrid({
  month,
  firstDay = 1,
  day,
  showsNeighbours = false,
  week,
  weekendWidth,
  weekdays = WEEKDAYS,
  weekdayColor = palette.muted,
}: MonthGridProps) {
  const columns = weekdays.map((_, index) => {
    const weekday = (index + firstDay - 1) % 7;
    const isWide = weekendWidth !== undefined && weekday >= 5;
    return {name: weekdays[weekday], style: isWide ? {width: weekendWidth} : styles.column};
  });
  return (
    <View>
      <View style={styles.row}>
        {week && <Text style={[styles.column, styles.head, styles.week]}>Week</Text>}
        {columns.map(({name, style}) => (
          <Text key={name} style={[style, styles.head, {color: weekdayColor}]}>
            {name}
          </Text>
        ))}
      </View>
      {monthWeeks(month, firstDay).map(days => (
        <View key={days[0]} style={styles.row}>
          {week && <View style={styles.column}>{week(days)}</View>}
          {days.map((date, column) => {
            const isOfMonth = date.startsWith(month);
            return (
              <View key={date} style={columns[column].style}>
                {(isOfMonth || showsNeighbours) && day(date, isOfMonth)}
              </View>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  column: {flex: 1},
  head: {fontSize: fixedFontSize(11), textAlign: 'center'},
  week: {color: palette.line},
});
