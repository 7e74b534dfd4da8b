import {Pressable, StyleSheet, View} from 'react-native';
import {Text} from '@/ui/Text';
import {fixedFontSize, palette, space} from '@/ui/theme';
import {kindOnTile, smallTileColor} from './dayKinds';
import type {DayPresses} from './OneDay';
import {weekMetres} from './OneWeek';
import type {PlanWeek, PlanWeekDay} from './planWeeks';
import type {ShownDay} from './shownDay';

type OneWeek_V2Props<Day> = Omit<DayPresses<Day>, 'onSignUp'> & {
  week: PlanWeek<Day>;
  isVIP: boolean;
  weekNo?: number;
};

/** A week in one line. */
export const OneWeek_V2 = <Day extends ShownDay>({week, weekNo, ...day}: OneWeek_V2Props<Day>) => (
  <View style={styles.week}>
    <View style={styles.total}>
      {weekNo !== undefined && (
        <Text size={10} style={styles.number}>
          {weekNo}
        </Text>
      )}
      <Text title size={12}>
        {Math.trunc(weekMetres(week) / 1000)}
      </Text>
      <Text size={9}>km</Text>
    </View>
    {week.dayList.map(slot => (
      <OneDay_V2 key={slot.day} day={slot} {...day} />
    ))}
  </View>
);

type OneDay_V2Props<Day> = Omit<OneWeek_V2Props<Day>, 'week' | 'weekNo'> & {day: PlanWeekDay<Day>};

function OneDay_V2<Day extends ShownDay>({day, isVIP, onPress, onLongPress}: OneDay_V2Props<Day>) {
  const {plan} = day;
  return (
    <Pressable
      role="button"
      aria-label={`${day.weekDayCN} ${plan.kind}`}
      onPress={() => onPress(day)}
      onLongPress={() => onLongPress?.(day)}
      style={({pressed}) => [
        styles.day,
        {backgroundColor: smallTileColor(plan, isVIP)},
        pressed && styles.pressed,
      ]}
    >
      <Text numberOfLines={1} style={[styles.text, styles.kind]}>
        {kindOnTile(plan)}
      </Text>
      <View style={styles.rule} />
      <Text numberOfLines={4} style={[styles.text, styles.memo]}>
        {(plan.memo || plan.name || '').trim()}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  week: {flexDirection: 'row', gap: 2, marginBottom: 2, paddingRight: 2},
  total: {flex: 0.9, alignItems: 'center', justifyContent: 'center'},
  number: {
    minWidth: 18,
    paddingHorizontal: 3,
    borderRadius: 9,
    overflow: 'hidden',
    textAlign: 'center',
    color: palette.onAccent,
    backgroundColor: palette.accent,
  },
  day: {flex: 1, minHeight: 55, paddingTop: space.xs, borderRadius: 4, overflow: 'hidden'},
  pressed: {opacity: 0.7},
  text: {textAlign: 'center', color: palette.onAccent},
  // The tiles are too narrow for larger letters.
  kind: {fontSize: fixedFontSize(10)},
  memo: {fontSize: fixedFontSize(8), paddingHorizontal: 1},
  rule: {height: 1, marginHorizontal: space.s, marginVertical: 2, backgroundColor: palette.onAccent},
});
