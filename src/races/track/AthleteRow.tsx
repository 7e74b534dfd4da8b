/*
 * Draws one athlete's line in the running race: who it is, three lap buttons and the totals so
 * far. The row holds no state. It works out the look of its buttons from the athlete, the course
 * and the seconds since the gun, and reports a press by the athlete's index and the lap number.
 * The parent records the lap and passes the changed athlete back. Column widths are fixed except
 * for the laps, which share what is left of the window.
 */
import {memo} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {subKanjiStr, ToPaceFormat} from '@/shell/CommonUtil';
import type {TrackAthlete} from '@/types/races';
import {GradientButton} from '@/ui/GradientButton';
import {GradientProgress} from '@/ui/GradientProgress';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {type Course, distanceAt, hasFinished, offeredLaps} from './athletes';

type AthleteRowProps = {
  /**
   * The athlete's place in the parent's list, handed back unchanged by `onRecord`. With it one
   * callback can serve all rows.
   */
  index: number;
  athlete: TrackAthlete;
  course: Course;
  /** Since the gun. */
  second: number;
  started: boolean;
  onRecord: (index: number, lapNo: number) => void;
  onOpen: (athlete: TrackAthlete) => void;
};

/**
 * These widths are used three times: in the styles, in `columns` and in the width of a lap button.
 * A part added to the row must be subtracted there as well, or the buttons no longer fit.
 */
const NAME = 52;
const TOTALS = 50;
const ARROW = 20;
const HEIGHT = 76;
const SILVER = '#c9ced6';

/** The widths of name, lap buttons and totals. */
export const columns = [{width: NAME}, {flex: 1}, {width: TOTALS + ARROW}];

/**
 * An athlete with the three laps that can be recorded. The white one is being run and takes a tap; its neighbours, which
 * mend a mistake, must be held. Drawn again only when a second passes or this athlete was pressed.
 */
export const AthleteRow = memo(function AthleteRow(props: AthleteRowProps) {
  // `memo` compares the props by identity. Callbacks made anew on each render of the parent would
  // redraw each row each time, and an athlete changed in place would not show until another prop
  // changes.
  const {index, athlete, course, second, started, onRecord, onOpen} = props;
  const {bibNo, name, lapList, curLapNo, preTotalSecond, totalDistance, totalSecond, averagePace} = athlete;
  const {width: window} = useWindow();
  // What remains after the fixed columns, the row's padding on both sides and the two gaps,
  // divided by three. In a window of 360 with gaps of 4, that is 360 - 122 - 16 = 222, so 74 for
  // each button. Rounding down keeps the three from outgrowing the row.
  const width = Math.floor((window - NAME - TOTALS - ARROW - 2 * space.xs - 2 * GAP) / 3);
  // No lap can be recorded before the gun or after the athlete has finished.
  const disabled = !started || hasFinished(course, athlete);
  return (
    <View style={styles.row}>
      <View style={styles.name}>
        <Text title numberOfLines={1} style={styles.bib}>
          {bibNo}
        </Text>
        <Text numberOfLines={1} style={styles.small}>
          {subKanjiStr(name, 4)}
        </Text>
      </View>
      <View style={styles.laps}>
        {offeredLaps(course, athlete).map(lapNo => {
          const isCurrent = lapNo === curLapNo;
          // Laps count from 1 and the list from 0, so lap 1 is entry 0.
          const {lapTime, lapPace} = lapList[lapNo - 1];
          // The current lap has no stored time yet, so it shows the time since the previous one
          // ended: at second 200, with 95 seconds behind the athlete, 105 seconds. The floor of 0
          // keeps a negative time off the button if the recorded total is ahead of the clock.
          const time = isCurrent ? ToPaceFormat(Math.max(0, second - preTotalSecond)) : lapTime;
          // Shared by both kinds of button, so that they differ in colour and in how they are
          // pressed but not in size or text. The current lap leaves its pace blank.
          const look = {
            width,
            name: `${bibNo} 第${lapNo}圈`,
            label: [`第${lapNo}圈`, `${distanceAt(course, lapNo)}米`, time, isCurrent ? '' : lapPace].join(
              '\n',
            ),
            height: HEIGHT,
            fontSize: fixedFontSize(10),
            fontColor: disabled ? palette.onAccent : palette.heading,
            disabled,
            onPress: () => onRecord(index, lapNo),
          };
          return isCurrent ? (
            <View key={lapNo} style={styles.current}>
              <GradientButton {...look} color1={palette.surface} />
            </View>
          ) : (
            <GradientProgress key={lapNo} {...look} color1={SILVER} progressColor={color.zizRun.trackColor} />
          );
        })}
      </View>
      <Pressable
        role="button"
        aria-label={`${bibNo} 成绩单`}
        onPress={() => onOpen(athlete)}
        style={styles.totals}
      >
        <View style={styles.figures}>
          {[totalDistance, ToPaceFormat(totalSecond), averagePace].map((figure, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a figure is its place
            <Text key={place} numberOfLines={1} style={styles.small}>
              {figure}
            </Text>
          ))}
        </View>
        <Icon name="Entypo/chevron-right" size={16} color={palette.muted} />
      </Pressable>
    </View>
  );
});

/**
 * Read above inside the component, at render time, when this constant already has its value.
 */
const GAP = space.xs;

/**
 * The frame around the current lap is 1 wide and has a margin of -1, so it takes no extra room and
 * the three buttons stay in line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: HEIGHT + space.l,
    paddingHorizontal: space.xs,
    borderBottomWidth: 1,
    borderColor: palette.hairline,
  },
  name: {width: NAME, alignItems: 'center'},
  bib: {fontSize: fixedFontSize(14), color: palette.ink},
  small: {fontSize: fixedFontSize(10), color: palette.ink},
  laps: {flex: 1, flexDirection: 'row', alignItems: 'flex-end', gap: GAP},
  current: {borderWidth: 1, borderColor: palette.accent, borderRadius: 5, margin: -1},
  totals: {width: TOTALS + ARROW, minHeight: TOUCH, flexDirection: 'row', alignItems: 'center'},
  figures: {flex: 1, alignItems: 'center'},
});
