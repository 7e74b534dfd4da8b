/*
 * Draws one month of a year as a grid of day cells, with week totals when the calendar_week
 * setting is on. RunMonth looks up the sums of a date, takes its pace from the caller's paceOf and
 * adds the marks that marksOf gives for it. The cell chooses its look from these and hands a touch
 * back through onDayPress together with the countdown. Nothing here holds state: what is drawn
 * follows from the props and the settings.
 */
import {memo} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {getColorByPace, getHeartRateColor} from '@/records/RunDataUtil';
import {pad, ToPaceFormat} from '@/shell/CommonUtil';
import {useSettings} from '@/shell/settings';
import type {DayMatter} from '@/types/races';
import type {CrossTrainingDay} from '@/types/run';
import {Icon} from '@/ui/Icon';
import {MonthGrid} from '@/ui/MonthGrid';
import {Text} from '@/ui/Text';
import {fixedFontSize, palette, TOUCH} from '@/ui/theme';
import {parseNumber} from '../series';
import {elapsedPace, heartRateOf, isRun, type StatsDay, type StatsYear, type Sums} from '../sums';
import {dayOf, weekNumber, weekSums} from '../weeks';
import {iconOf} from './sports';
import type {Days} from './useDays';

type RunMonthProps = Pick<Days, 'marksOf' | 'onDayPress'> & {
  year: StatsYear;
  /** 1 to 12 */
  month: number;
  /** Seconds per kilometre that a day shows. */
  paceOf: (sums: Sums) => number;
  /** In front of a day's heart rate. */
  heart?: string;
};

/** The runs, other sports, rests and countdown days of a month. */
export function RunMonth({year, month, paceOf, heart, marksOf, onDayPress}: RunMonthProps) {
  const {firstDayOfWeek, calendar_week} = useSettings();
  // The grid and the week numbers must start from the same weekday, or a number would not belong
  // to the days it stands with.
  const firstDay = Number(firstDayOfWeek);
  return (
    <MonthGrid
      month={`${year.year}-${pad(month)}`}
      firstDay={firstDay}
      week={
        calendar_week
          ? days => <WeekCell number={weekNumber(days, firstDay)} sums={weekSums(year, days)} />
          : undefined
      }
      day={date => {
        // A date for which dayOf finds nothing stays empty. The marks are spread into single props
        // because marksOf builds a new object on each call; passed whole, it would defeat the memo
        // of the cell.
        const day = dayOf(year, date);
        return (
          day && (
            <DayCell day={day} pace={paceOf(day)} heart={heart} {...marksOf(date)} onDayPress={onDayPress} />
          )
        );
      }}
    />
  );
}

type DayCellProps = {
  day: StatsDay;
  pace: number;
  heart?: string;
  isPast: boolean;
  sport: CrossTrainingDay | null;
  countdown?: DayMatter;
  onDayPress: Days['onDayPress'];
};

/**
 * The memo compares props by identity, so it saves work only while the day, the marks and
 * onDayPress stay the same objects between renders.
 */
const DayCell = memo(function DayCell({
  day,
  pace,
  heart,
  isPast,
  sport,
  countdown,
  onDayPress,
}: DayCellProps) {
  const {paceZone, heartRate_result_calendar} = useSettings();
  // Time decides whether there was a run, not distance. A day with 1800 seconds and no kilometres
  // gets the running icon, but no distance, pace or heart rate.
  const hasRun = day.totalSecond > 0;
  const km = parseNumber(day.totalDistance);
  // The colour is looked up from the very text that is shown, so the two can't disagree through
  // rounding.
  const paceText = ToPaceFormat(pace);
  const {color, icon} = getColorByPace(paceZone, paceText);
  const heartRate = heartRateOf(day);
  const tint = {color};
  // A run wins over another sport, and that over the bed for rest; a day to come without either
  // gets no icon. Days to come can be pressed only if they have a countdown. The number is cut
  // from the date: "2024-05-07" gives "07", then 7.
  return (
    <Pressable
      role="button"
      aria-label={`${day.dateL}${km > 0 ? ` ${km}km` : ''}`}
      disabled={!isPast && !countdown}
      onPress={() => onDayPress(day, countdown)}
      style={styles.day}
    >
      <Text style={styles.number}>{Number(day.dateL.slice(8))}</Text>
      {hasRun ? (
        <View style={styles.icons}>
          <Icon
            name={`MaterialCommunityIcons/${icon === 'run' ? 'run' : 'run-fast'}`}
            size={18}
            color={color}
          />
          {day.isTreadmill && <Text style={[styles.treadmill, tint]}>__|</Text>}
          {day.count > 1 && <Text style={[styles.text, tint]}>{day.count}</Text>}
        </View>
      ) : sport?.kind ? (
        <Icon name={iconOf(sport.kind)} size={18} color={SPORT} />
      ) : (
        isPast && <Icon name="MaterialCommunityIcons/bed" size={18} color={REST} />
      )}
      {hasRun && km > 0 && (
        <Text style={[styles.text, tint]}>
          {km}km{'\n'}@{paceText}
        </Text>
      )}
      {hasRun && km > 0 && heartRate > 0 && heartRate_result_calendar && (
        <HeartRate value={heartRate} heart={heart} />
      )}
      {!hasRun && sport?.time && <Text style={[styles.text, {color: SPORT}]}>{sport.time}</Text>}
      {countdown && (
        <Text numberOfLines={2} style={[styles.text, styles.countdown]}>
          {countdown.name}
        </Text>
      )}
    </Pressable>
  );
});

/** What was run in a week, as far as it lies in the shown year. */
function WeekCell({number, sums}: {number: number; sums: Sums}) {
  const {paceZone} = useSettings();
  const pace = ToPaceFormat(elapsedPace(sums));
  // Unlike in a day's cell, the setting heartRate_result_calendar has no say here.
  const heartRate = heartRateOf(sums);
  return (
    <View style={styles.week}>
      <Text style={styles.text}>{number} 周</Text>
      {isRun(sums) && (
        <>
          <Text style={[styles.text, {color: getColorByPace(paceZone, pace).color}]}>
            {parseNumber(sums.totalDistance)}km{'\n'}@{pace}
          </Text>
          {heartRate > 0 && <HeartRate value={heartRate} />}
        </>
      )}
    </View>
  );
}

/**
 * An undefined heart falls back to the outline, so a caller may pass on an optional one unchecked.
 */
function HeartRate({value, heart = '♡'}: {value: number; heart?: string}) {
  const color = getHeartRateColor(value, useSettings());
  return <Text style={[styles.text, {color}]}>{heart + value}</Text>;
}

const SPORT = 'darkgray';
const REST = 'lavender';

const styles = StyleSheet.create({
  day: {minHeight: TOUCH + 24, alignItems: 'center', paddingTop: 2},
  number: {fontSize: fixedFontSize(11)},
  icons: {flexDirection: 'row', alignItems: 'center'},
  treadmill: {position: 'absolute', left: 2, bottom: -2, fontSize: 9},
  text: {fontSize: 9, textAlign: 'center'},
  countdown: {color: palette.accent},
  week: {alignItems: 'center', paddingTop: 4},
});
