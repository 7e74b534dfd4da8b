/*
 * Shows one month as a grid of days, with arrows to turn to the months beside it. The month shown
 * is the only state; the chosen day belongs to the caller, who gets a pressed day through
 * `onSelect` and passes it back as `selected`. Months and days are compared as texts, which
 * follows the calendar only because year, month and day have fixed widths with leading zeros.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from './Icon';
import {MonthGrid} from './MonthGrid';
import {addMonths} from './monthWeeks';
import {Text} from './Text';
import {palette, space, TOUCH} from './theme';
import {useWindow} from './window';

type MonthPickerProps = {
  /** Days are texts such as "2024-02-29". */
  selected: string;
  /**
   * Both ends of the range are included; days outside it are drawn in the `off` colour and can't
   * be pressed.
   */
  firstDayOffered: string;
  lastDayOffered: string;
  firstDayOfWeek?: number;
  /** Without it the month is only looked at. */
  onSelect?: (day: string) => void;
  /** The day whose month is shown first, in place of the chosen one. */
  opensAt?: string;
  /** Gets a dot. */
  marked?: string;
};

/** A month calendar to choose a day from. */
export function MonthPicker({
  selected,
  firstDayOffered,
  lastDayOffered,
  firstDayOfWeek,
  onSelect,
  opensAt = selected,
  marked,
}: MonthPickerProps) {
  const first = firstDayOffered.slice(0, 7);
  // With 2024-02-10 to 2024-05-01 offered and `opensAt` 2023-12-05, the sorted months are 2023-12,
  // 2024-02 and 2024-05, so 2024-02 is shown. This is worked out on the first render only: a later
  // `selected` doesn't turn the page.
  const last = lastDayOffered.slice(0, 7);
  // That of the day, or the nearest that is offered: the middle one of the three.
  const [month, setMonth] = useState(() => [first, opensAt.slice(0, 7), last].sort()[1]);
  // On a small phone the whole month still has to stand in a popup.
  const side = useWindow().height > 700 ? 42 : 34;
  const [year, number] = month.split('-').map(Number);

  // MonthGrid calls this for the days of the month alone, as `showsNeighbours` isn't passed.
  // Without `onSelect` every day is disabled, but those offered keep their normal colour.
  const day = (date: string) => {
    const chosen = date === selected;
    const offered = date >= firstDayOffered && date <= lastDayOffered;
    return (
      <Pressable
        role="button"
        aria-label={date}
        aria-selected={chosen}
        disabled={!offered || !onSelect}
        onPress={() => onSelect?.(date)}
        style={[styles.day, {height: side}]}
      >
        <View style={[styles.dot, chosen && styles.chosen]}>
          <Text style={[styles.number, !offered && styles.off, chosen && styles.chosenNumber]}>
            {Number(date.slice(8))}
          </Text>
          {date === marked && <View style={styles.mark} />}
        </View>
      </Pressable>
    );
  };

  return (
    <View style={styles.picker}>
      <View style={styles.head}>
        <Arrow icon="Entypo/chevron-left" label="上个月" disabled={month <= first} onPress={() => turn(-1)} />
        <Text role="heading" style={styles.month}>
          {year}年 {number}月
        </Text>
        <Arrow icon="Entypo/chevron-right" label="下个月" disabled={month >= last} onPress={() => turn(1)} />
      </View>
      <MonthGrid month={month} firstDay={firstDayOfWeek} day={day} />
    </View>
  );

  // Needs no check of the range: each arrow is disabled once the month reaches the end it leads
  // to.
  function turn(months: number) {
    setMonth(addMonths(month, months));
  }
}

type ArrowProps = {
  icon: 'Entypo/chevron-left' | 'Entypo/chevron-right';
  label: string;
  disabled: boolean;
  onPress: () => void;
};

const Arrow = ({icon, label, disabled, onPress}: ArrowProps) => (
  <Pressable role="button" aria-label={label} disabled={disabled} onPress={onPress} style={styles.arrow}>
    <Icon name={icon} color={disabled ? palette.off : palette.accent} />
  </Pressable>
);

/**
 * Fits into the lower of the two cell heights, 34; half of it as the radius makes a circle.
 */
const DOT = 32;

const styles = StyleSheet.create({
  picker: {paddingHorizontal: space.s},
  head: {flexDirection: 'row', alignItems: 'center'},
  month: {flex: 1, textAlign: 'center', fontSize: 16, fontWeight: '600'},
  arrow: {width: TOUCH, height: 40, alignItems: 'center', justifyContent: 'center'},
  day: {alignItems: 'center', justifyContent: 'center'},
  dot: {width: DOT, height: DOT, borderRadius: DOT / 2, alignItems: 'center', justifyContent: 'center'},
  chosen: {backgroundColor: palette.accent},
  number: {fontSize: 15},
  mark: {
    position: 'absolute',
    bottom: 2,
    width: 5,
    height: 5,
    borderRadius: 3,
    backgroundColor: palette.alarm,
  },
  off: {color: palette.off},
  chosenNumber: {color: palette.onAccent, fontWeight: '600'},
});
