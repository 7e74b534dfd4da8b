/*
 * Shows the pace groups as a scrolling bar of buttons, and under it the race times of the group in
 * pacing. The list, the chosen place and the scroll offset are worked out again at each render
 * from the props and the runner's own pace data in the settings. A tap only reports the group
 * through onChoose; the highlight moves once the parent hands back a new pacing.group. A change
 * that didn't come from a tap also scrolls the bar to the chosen group, and a ref to the tapped
 * group tells the two cases apart.
 */
import {useEffect, useRef} from 'react';
import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import type {Pacing} from '@/records/workout';
import {useSettings} from '@/shell/settings';
import type {PaceGroup} from '@/types/plan';
import {Text} from '@/ui/Text';
import {color, fixedFontSize, palette, space, TOUCH} from '@/ui/theme';

type GroupButtonsProps = {
  pacing: Pacing;
  /**
   * Has to be in ascending order of colorNameE for marathon pacing, as withOwn looks for the first
   * group that isn't below the runner's own.
   */
  offered: readonly PaceGroup[];
  /** A plan of the running group, which has colours of its own. */
  isVIP: boolean;
  onChoose: (group: PaceGroup) => void;
  /** A long press on the runner's own group. */
  onSetOwn: () => void;
  onLongPressRaces: () => void;
};

/** The groups with the runner's own in its place among the targets. */
function withOwn(groups: readonly PaceGroup[], own: PaceGroup): PaceGroup[] {
  // With groups a, c, e and an own d, the first one not below d is at 2, which gives a, c, d, e.
  // An equal group comes after the own one, and -1 (all are lower, or the list is empty) puts the
  // own one at the end.
  const slower = groups.findIndex(({colorNameE}) => colorNameE >= own.colorNameE);
  const place = slower < 0 ? groups.length : slower;
  return [...groups.slice(0, place), own, ...groups.slice(place)];
}

/** One button for each pace group; the colours of the chosen one fill it. */
export function GroupButtons({
  pacing,
  offered,
  isVIP,
  onChoose,
  onSetOwn,
  onLongPressRaces,
}: GroupButtonsProps) {
  const {myPaceData} = useSettings();
  const bar = useRef<ScrollView>(null);
  const tapped = useRef<PaceGroup>(undefined);
  const isMarathon = pacing.paceMode === 'MARATHON';
  const groups = isMarathon ? withOwn(offered, myPaceData) : offered;
  // Finds the first match. If an offered group has the same colorNameE as the runner's own, both
  // buttons are filled, but the bar scrolls to the own one, which stands first.
  const chosen = groups.findIndex(({colorNameE}) => colorNameE === pacing.group.colorNameE);

  // Leaves two buttons visible to the left of the chosen one: place 5 scrolls to 3 * 48 = 144. It
  // also runs when the content size changes, since the buttons must be laid out before there is
  // anything to scroll.
  const showChosen = () => bar.current?.scrollTo({x: (chosen - 2) * WIDTH, animated: false});
  // Whoever taps a group sees it.
  useEffect(() => {
    // Compares by identity, so the bar stays still only if the parent passes back the very object
    // that onChoose got. The ref is emptied afterwards so that a later change from elsewhere to
    // the same group does scroll.
    if (pacing.group !== tapped.current) showChosen();
    tapped.current = undefined;
  }, [pacing.group]);

  return (
    <View>
      <ScrollView
        ref={bar}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.bar}
        onContentSizeChange={showChosen}
      >
        {groups.map((group, place) => {
          const isChosen = group.colorNameE === pacing.group.colorNameE;
          // By identity too: withOwn puts in the settings object itself, so an offered group with
          // equal values doesn't get the long press.
          const isOwn = group === myPaceData;
          const ground = (isVIP ? group.vipColor : group.zizColor) ?? group.color;
          return (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: the runner may want to see a group twice
              key={`${group.name}${place}`}
              role="button"
              aria-label={`${group.name}组`}
              aria-selected={isChosen}
              onPress={() => {
                // Must be noted before onChoose, whose new pacing.group sets off the effect that
                // reads it.
                tapped.current = group;
                onChoose(group);
              }}
              onLongPress={isOwn ? onSetOwn : undefined}
              style={styles.place}
            >
              <View style={[styles.button, isChosen && [styles.chosen, {backgroundColor: ground}]]}>
                <Text style={[styles.label, isChosen && [styles.chosenLabel, {color: group.fontColor}]]}>
                  {group.name}
                </Text>
              </View>
            </Pressable>
          );
        })}
      </ScrollView>
      <Pressable onLongPress={onLongPressRaces}>
        <Races {...pacing} />
      </Pressable>
    </View>
  );
}

/** What the group runs in races. */
function Races({paceMode, group}: Pacing) {
  // Without these defaults a group that lacks a time would show the word "undefined"; now only the
  // label stays. The texts also serve as keys, and their different labels keep them distinct.
  const {colorNameE, fiveK = '', tenK = '', half = '', marathon = ''} = group;
  const races =
    paceMode === 'MARATHON'
      ? [`5k ${fiveK}`, `10k ${tenK}`, `半马 ${half}`, `全马 ${marathon}`]
      : [colorNameE, `5km  ${fiveK}`, `全马  ${marathon}`];
  return (
    <View style={styles.races}>
      {races.map(race => (
        <Text key={race} size={11} style={styles.race}>
          {race}
        </Text>
      ))}
    </View>
  );
}

/**
 * The least width of a button's place and the step of showChosen, so the two have to change
 * together. A longer name can make a place wider, and the offset is then approximate.
 */
const WIDTH = 48;
const {border} = color.zizEdit;

const styles = StyleSheet.create({
  bar: {flexGrow: 1, justifyContent: 'space-evenly', paddingHorizontal: space.xs},
  place: {minWidth: WIDTH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  button: {
    minWidth: 40,
    height: 28,
    paddingHorizontal: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: palette.aside,
  },
  chosen: {minWidth: 46, height: 34, borderWidth: 1, borderColor: palette.line},
  label: {fontSize: fixedFontSize(12), color: palette.ink},
  chosenLabel: {fontSize: fixedFontSize(15), fontWeight: '600'},
  races: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-evenly',
    columnGap: space.s,
    paddingVertical: space.xs,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: border,
  },
  race: {color: palette.ink},
});
