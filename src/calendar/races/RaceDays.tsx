/*
 * Lists the coming races under one head per day, with the races of a day shown once it is
 * unfolded. The set of open days is the state that drives the drawing: it decides which sections
 * get their rows, which way the arrows point and, through folds, what the round button does.
 * Touching a head changes one day in the set, and the round button fills or empties it in one go.
 */
import {useRef, useState} from 'react';
import {Pressable, SectionList, StyleSheet, View} from 'react-native';
import type {OfficialRace} from '@/types/races';
import {CircularButton} from '@/ui/CircularButton';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {countdownColors, stateOf} from '../countdown';
import {RaceRow} from './RaceRow';
import {type DaySection, GetDaySectionList} from './races';

type RaceDaysProps = {
  races: readonly OfficialRace[];
  today: string;
  onOpen: (race: OfficialRace) => void;
};

/** Races by day; a touch on a day unfolds it. */
export function RaceDays({races, today, onOpen}: RaceDaysProps) {
  const {height} = useWindow();
  const list = useRef<SectionList<OfficialRace, DaySection>>(null);
  // Days are remembered by date, not by position, so a new list of races doesn't unfold the wrong
  // ones. The set starts empty, with each day folded.
  const [open, setOpen] = useState<ReadonlySet<string>>(new Set());
  const sections = GetDaySectionList(races, today);
  // Without sections this is true as well, 0 being equal to 0, which is why the check below also
  // asks for an open day.
  const areAllOpen = open.size === sections.length;
  // What the round button does next stays until all days are alike.
  const [folds, setFolds] = useState(false);
  // State is set while drawing, which React allows when a condition ends it: each line fires just
  // when folds has the other value. With three days, opening one or two leaves the button on
  // unfolding, the third turns it to folding, and it turns back when the last one is closed.
  if (open.size === 0 && folds) setFolds(false);
  if (areAllOpen && open.size > 0 && !folds) setFolds(true);

  // The set is copied because React would take the same object for no change. delete answers false
  // for a day that wasn't open, and that day is then added.
  function flip(day: string) {
    const next = new Set(open);
    if (!next.delete(day)) next.add(day);
    setOpen(next);
  }

  // scrollToLocation needs a section to go to, hence the check. The list's empty
  // onScrollToIndexFailed has to stay: without a handler, React Native throws when the target
  // hasn't been measured yet.
  function flipAll() {
    setOpen(new Set(folds ? [] : sections.map(({day}) => day)));
    if (sections.length > 0) list.current?.scrollToLocation({sectionIndex: 0, itemIndex: 0, animated: false});
  }

  // A folded day keeps its section but gets empty data, so its head stays visible. The number in
  // the head is therefore counted from races, not from the section's data.
  return (
    <View style={styles.page}>
      <SectionList<OfficialRace, DaySection>
        ref={list}
        sections={sections.map(section => (open.has(section.day) ? section : {...section, data: []}))}
        keyExtractor={race => `${race.day} ${race.fullName} ${race.objectId ?? race.raceNo}`}
        stickySectionHeadersEnabled={false}
        onScrollToIndexFailed={() => {}}
        renderSectionHeader={({section: {day, weekday, diff}}) => (
          <DayHead
            day={`${day} ${weekday}`}
            days={diff}
            count={races.filter(race => race.day === day).length}
            isOpen={open.has(day)}
            onPress={() => flip(day)}
          />
        )}
        renderItem={({item}) => <RaceRow race={item} today={today} onOpen={onOpen} hidesDays />}
        ListFooterComponent={<View style={{height: height / 3}} />}
      />
      {sections.length > 0 && (
        <View style={styles.button}>
          <CircularButton
            name={folds ? '全部收起' : '全部展开'}
            icon={folds ? 'Entypo/chevron-up' : 'Entypo/chevron-down'}
            iconSize={24}
            iconColor={palette.onAccent}
            size={46}
            bgColorArray={['#1874CD', '#1874CD']}
            onPress={flipAll}
          />
        </View>
      )}
    </View>
  );
}

type DayHeadProps = {day: string; days: number; count: number; isOpen: boolean; onPress: () => void};

/**
 * days picks the colours: one for the bar, another for the box with the days to go.
 */
function DayHead({day, days, count, isOpen, onPress}: DayHeadProps) {
  const {count: bar, date} = countdownColors[stateOf(days)];
  return (
    <Pressable
      role="button"
      aria-label={day}
      aria-expanded={isOpen}
      onPress={onPress}
      style={[styles.head, {backgroundColor: bar}]}
    >
      <Text size={13} style={styles.day}>
        {`${day} \u3000\u3000${count} `}
        <Text size={9}>场</Text>
      </Text>
      <Icon
        name={isOpen ? 'Entypo/chevron-with-circle-up' : 'Entypo/chevron-with-circle-down'}
        size={18}
        color={palette.onAccent}
      />
      <Text size={13} style={[styles.days, {backgroundColor: date}]}>
        {`${days}  `}
        <Text size={9}>天</Text>
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: TOUCH,
    marginBottom: space.xs,
    paddingLeft: space.m,
  },
  day: {flex: 1, color: palette.onAccent},
  days: {
    minWidth: 60,
    height: '100%',
    lineHeight: TOUCH,
    textAlign: 'center',
    color: palette.onAccent,
  },
  button: {position: 'absolute', right: space.l, bottom: space.xl},
});
