/*
 * Draws one month of races as a calendar grid with a large month number behind it. RaceMonth hands
 * each day of the grid the races of that date, and RaceDay lists them as links that call onOpen.
 * The heading is also the button for the picture: it starts the capture of the view that holds
 * area, and isPhotoing changes the heading while that runs.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {useLongPicture} from '@/shell/useLongPicture';
import type {OfficialRace} from '@/types/races';
import {Icon} from '@/ui/Icon';
import {MonthGrid} from '@/ui/MonthGrid';
import {Text} from '@/ui/Text';
import {fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';

const WEEKDAYS = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];
/**
 * Sunday is counted as the seventh day, in step with its place in WEEKDAYS.
 */
const SUNDAY = 7;

type RaceMonthProps = {
  month: string;
  races: readonly OfficialRace[];
  today: string;
  onOpen: (race: OfficialRace) => void;
};

/** The races of a month in their days; a touch on its name saves it as a picture. */
export function RaceMonth({month, races, today, onOpen}: RaceMonthProps) {
  const {width} = useWindow();
  // isPhotoing blocks a second touch during the capture and takes the icon out of the heading, so
  // that it doesn't end up in the picture.
  const {area, isPhotoing, takeScreenShot} = useLongPicture();
  // Number drops the leading zero: "2024-03" becomes 2024 and 3.
  const [year, number] = month.split('-').map(Number);
  // The number moves down 50 for each full ten races, as the grid grows with them, and two digits
  // need a larger shift to the left. On a width of 400 with 23 races, March lands at top 110 and
  // left 150, November at left 100.
  const watermark = {top: 10 + 50 * Math.floor(races.length / 10), left: width / 2 - (number > 9 ? 100 : 50)};
  // collapsable={false} keeps Android from dropping this view as mere layout, which would leave
  // the ref nothing to capture. For the grid, weekend columns are a seventh of a wide window, 100
  // of 700. Otherwise they are a fifth but at most 80: 78 of 390, 80 of 480.
  return (
    <View ref={area} collapsable={false} style={styles.month}>
      <Pressable
        role="button"
        aria-label={`保存 ${year} 年 ${number} 月的图片`}
        disabled={isPhotoing}
        onPress={takeScreenShot}
        style={styles.heading}
      >
        <Text size={14} style={styles.title}>
          {`${year} 年 ${number} 月  `}
          {!isPhotoing && <Icon name="FontAwesome/file-image-o" size={14} color={palette.muted} />}
        </Text>
        <Text size={11} style={styles.total}>{`${races.length} 场`}</Text>
      </Pressable>
      <Text aria-hidden style={[styles.watermark, watermark]}>
        {number}
      </Text>
      <MonthGrid
        month={month}
        firstDay={SUNDAY}
        weekendWidth={width > 560 ? Math.floor(width / 7) : Math.min(80, Math.floor(width / 5))}
        weekdays={WEEKDAYS}
        weekdayColor={palette.line}
        day={day => (
          <RaceDay
            day={day}
            isToday={day === today}
            races={races.filter(race => race.day === day)}
            onOpen={onOpen}
          />
        )}
      />
    </View>
  );
}

type RaceDayProps = {
  day: string;
  isToday: boolean;
  races: readonly OfficialRace[];
  onOpen: (race: OfficialRace) => void;
};

function RaceDay({day, isToday, races, onOpen}: RaceDayProps) {
  // The date is both read and asked in UTC, so the phone's time zone can't move it to a
  // neighbouring day. Sunday is 0 and Saturday 6, and both leave 0 when divided by 6.
  const isWeekend = new Date(`${day}T00:00Z`).getUTCDay() % 6 === 0;
  // slice(8) takes the day from "2024-03-09", shown as 9. The small count appears from three races
  // on, at weekends.
  return (
    <View style={styles.day}>
      <Text style={[styles.number, isToday && styles.today]}>{Number(day.slice(8))}</Text>
      {isWeekend && races.length > 2 && <Text style={styles.count}>{races.length}</Text>}
      {races.map(race => (
        <Pressable
          key={`${race.fullName} ${race.objectId ?? race.raceNo}`}
          role="link"
          aria-label={race.name}
          hitSlop={{top: space.xs, bottom: space.xs}}
          onPress={() => onOpen(race)}
          style={styles.race}
        >
          <Text style={[styles.name, isWeekend && styles.wide, lookOf(race)]}>{race.name}</Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * as const keeps "line-through" and "none" as literal types, since the text style doesn't accept
 * just any string.
 */
const lookOf = ({publish, isCancel}: OfficialRace) =>
  ({
    color: !publish ? palette.heading : isCancel ? palette.muted : palette.accent,
    textDecorationLine: isCancel ? 'line-through' : 'none',
  }) as const;

/**
 * The watermark is placed absolutely and lets touches through, so it neither shifts the grid nor
 * blocks a race. overflow on month cuts off what sticks out.
 */
const styles = StyleSheet.create({
  month: {backgroundColor: palette.surface, overflow: 'hidden'},
  heading: {
    minHeight: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.page,
  },
  title: {color: palette.ink},
  total: {position: 'absolute', right: space.m, color: palette.muted},
  watermark: {
    position: 'absolute',
    fontSize: 200,
    fontWeight: 'bold',
    color: palette.raised,
    pointerEvents: 'none',
  },
  day: {alignItems: 'center', minHeight: 34, marginTop: 2, marginBottom: 5},
  number: {
    minWidth: 20,
    borderRadius: 6,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: fixedFontSize(11),
    color: 'darkgray',
  },
  today: {color: palette.onAccent, backgroundColor: palette.accent},
  count: {
    position: 'absolute',
    top: 0,
    right: 2,
    minWidth: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    textAlign: 'center',
    fontSize: fixedFontSize(9),
    color: palette.heading,
  },
  race: {minHeight: 22, justifyContent: 'center'},
  name: {fontSize: fixedFontSize(10), textAlign: 'center'},
  wide: {fontSize: fixedFontSize(12)},
});
