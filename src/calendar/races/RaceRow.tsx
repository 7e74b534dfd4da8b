/*
 * Draws one race as a touchable row for the day, search and label lists. The days from today to
 * the race pick the colours of the date and of the countdown box. Two switches fit the row to its
 * list: hidesDays drops the box under a heading that already shows the number, and showsMedal
 * marks races that are announced and not cancelled. The row is memoised, so callers should pass
 * the same race object and onOpen while nothing has changed.
 */
import {memo} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import type {OfficialRace} from '@/types/races';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {countdownColors, daysBetween, stateOf} from '../countdown';
import {LevelBadge} from './LevelBadge';
import {RaceLogo} from './RaceLogo';
import {levelOf, nameOf} from './races';

type RaceRowProps = {
  race: OfficialRace;
  today: string;
  onOpen: (race: OfficialRace) => void;
  /** Under a heading that tells the days. */
  hidesDays?: boolean;
  showsMedal?: boolean;
};

/** One race of a list: its logo, name and day, its label, and the days to go. */
export const RaceRow = memo(function RaceRow({race, today, onOpen, hidesDays, showsMedal}: RaceRowProps) {
  const {day, publish, isCancel} = race;
  // From 2024-03-09 to 2024-03-10 this is 1.
  const days = daysBetween(today, day);
  const {count, date} = countdownColors[stateOf(days)];
  // This is false for a race that takes place, and React Native skips false in a style list. It
  // stands last in those lists so that its grey wins over the colours before it.
  const cancelled = isCancel && styles.cancelled;
  // A name without a label gives an empty level, and the badge is left out.
  const level = levelOf(race);
  return (
    <Pressable
      role="button"
      aria-label={nameOf(race)}
      onPress={() => onOpen(race)}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <RaceLogo race={race} size={TOUCH - space.s} />
      <View style={styles.texts}>
        <Text size={13} style={[styles.name, cancelled]}>
          {nameOf(race)}
        </Text>
        <Text size={9} style={[{color: hidesDays ? countdownColors.ahead.date : date}, cancelled]}>
          {day}
        </Text>
      </View>
      {showsMedal && publish && !isCancel && (
        <Icon name="MaterialCommunityIcons/medal" size={18} color="#D4A017" />
      )}
      {level && <LevelBadge level={level} size={hidesDays ? 30 : 22} />}
      {!hidesDays && (
        <View style={[styles.days, {backgroundColor: count}]}>
          <Text size={14} style={[styles.count, cancelled]}>
            {days}
          </Text>
          <Text size={9} style={[styles.unit, {backgroundColor: date}, cancelled]}>
            天
          </Text>
        </View>
      )}
    </Pressable>
  );
});

/**
 * days stretches over the height of the row, and count takes what unit leaves, so the two colours
 * fill the box from top to bottom.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: TOUCH,
    marginHorizontal: space.s,
    marginBottom: space.xs,
    paddingLeft: space.xs,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: palette.aside,
  },
  pressed: {opacity: 0.6},
  texts: {flex: 1, minWidth: 0, paddingVertical: space.xs},
  name: {color: palette.heading},
  cancelled: {color: palette.muted, textDecorationLine: 'line-through'},
  days: {alignSelf: 'stretch', width: 52, justifyContent: 'space-between'},
  count: {flex: 1, marginTop: space.xs, textAlign: 'center', fontWeight: '600', color: palette.onAccent},
  unit: {textAlign: 'center', color: palette.onAccent},
});
