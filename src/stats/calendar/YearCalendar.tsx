/*
 * Shows a year month by month, with arrows to the neighbouring years and a bar of weekday totals
 * below. The statistics are loaded first; from them the shown year is taken, and the title, the
 * months and the bar all draw on that one object. Marks, touches and the popup come from useDays,
 * which is called once for all months. For a picture, the months are laid out a second time in a
 * wide view that exists only while it is being taken.
 */
import {useMemo, useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {ToPaceFormat} from '@/shell/CommonUtil';
import {useSettings} from '@/shell/settings';
import {useLongPicture} from '@/shell/useLongPicture';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {Loading} from '@/ui/Loading';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {Arrow} from '../PeriodBar';
import {parseNumber} from '../series';
import {elapsedPace, isRun, type StatsMonth, type StatsYear, yearOf} from '../sums';
import {type Statistics, useStatistics} from '../useStatistics';
import {weekdaySums} from '../weeks';
import {RunMonth} from './RunMonth';
import {type Days, useDays} from './useDays';

/** All days of a year with what was done on them. */
export function YearCalendar({route: {params}}: ScreenProps<'YearCalendar'>) {
  // The calendar is a component of its own because its hooks need the statistics, and hooks must
  // not follow an early return.
  const statistics = useStatistics(params.keys);
  if (!statistics) return <Loading />;
  return <Calendar statistics={statistics} firstYear={params.curYear} />;
}

function Calendar({statistics: {years, bounds}, firstYear}: {statistics: Statistics; firstYear: number}) {
  const [chosen, choose] = useState(firstYear);
  // The wish is limited at each render instead of being corrected in the state. With bounds from
  // 2019 to 2024, a first year of 2030 shows 2024. The arrows step from the shown year, so one
  // press is enough to reach 2023.
  const shown = Math.max(bounds.first.year, Math.min(chosen, bounds.last.year));
  // Taking a picture or opening the popup renders again, but keeps the same year object.
  const year = useMemo(() => yearOf(years, shown), [years, shown]);
  // The popup is split off so that the rest can be spread onto the months, while the popup itself
  // stands once on the screen.
  const {popup, ...days} = useDays();
  const {width} = useWindow();
  const {area, isPhotoing, takeScreenShot} = useLongPicture('png');
  const title = titleOf(year);

  // The picture can't be taken of the list, which draws only some months at a time; so it gets all
  // of them, three side by side in three window widths. The key on the list builds it anew for
  // another year, which puts it back at the top. An arrow at the bounds stays visible but has no
  // action.
  return (
    <View style={styles.screen}>
      <AppTitle
        title="年度跑历"
        next={{icon: 'FontAwesome/file-image-o', label: '生成图片', onPress: takeScreenShot}}
      />
      {isPhotoing && (
        <View ref={area} style={[styles.picture, {width: 3 * width}]}>
          <Text title size={30} style={styles.headline}>
            {title}
          </Text>
          <View style={styles.months}>
            {year.months.map(month => (
              <Month key={month.month} year={year} month={month} {...days} />
            ))}
          </View>
        </View>
      )}
      <View style={styles.bar}>
        <Arrow
          side="left"
          label={String(shown - 1)}
          isShown
          onPress={shown > bounds.first.year ? () => choose(shown - 1) : undefined}
        />
        <Text size={13} style={styles.title}>
          {title}
        </Text>
        <Arrow
          side="right"
          label={String(shown + 1)}
          isShown
          onPress={shown < bounds.last.year ? () => choose(shown + 1) : undefined}
        />
      </View>
      <FlatList
        key={shown}
        data={year.months}
        keyExtractor={({month}) => String(month)}
        initialNumToRender={2}
        maxToRenderPerBatch={2}
        renderItem={({item}) => <Month year={year} month={item} {...days} />}
        style={styles.list}
      />
      <WeekdayBar year={year} />
      {popup}
    </View>
  );
}

/**
 * Counts days, not runs: two runs on one day are one.
 */
const runDaysIn = ({days}: StatsMonth) => days.filter(isRun).length;

/** "2024跑 120天 1520km@5:12" */
function titleOf(year: StatsYear): string {
  const days = year.months.reduce((sum, month) => sum + runDaysIn(month), 0);
  // Without running days the title is the bare year, and no pace is worked out from nothing.
  if (days === 0) return String(year.year);
  return `${year.year}跑 ${days}天 ${parseNumber(year.totalDistance)}km@${ToPaceFormat(elapsedPace(year))}`;
}

/** Filled, and a letter, not a coloured picture. */
const HEART = '♥\uFE0E';

type MonthProps = Pick<Days, 'marksOf' | 'onDayPress'> & {year: StatsYear; month: StatsMonth};

function Month({year, month, ...days}: MonthProps) {
  // Each month is exactly one window wide, in the list as in the picture; the three columns of the
  // picture rest on this.
  const {width} = useWindow();
  return (
    <View style={[styles.month, {width}]}>
      <Text title style={styles.number}>
        {month.month}
      </Text>
      <View style={styles.bar}>
        <Text size={11} style={styles.note}>
          跑步 {runDaysIn(month)} 天
        </Text>
        <Text size={13} role="heading">
          {year.year} 年 {month.month} 月
        </Text>
        <Text size={11} style={[styles.note, styles.right]}>
          {month.totalDistance > 1 &&
            `${parseNumber(month.totalDistance)} km @ ${ToPaceFormat(elapsedPace(month))}`}
        </Text>
      </View>
      <RunMonth year={year} month={month.month} paceOf={elapsedPace} heart={HEART} {...days} />
    </View>
  );
}

/** How the running days fall on the weekdays. */
function WeekdayBar({year}: {year: StatsYear}) {
  const {calendar_week, firstDayOfWeek} = useSettings();
  const weekdays = weekdaySums(year, Number(firstDayOfWeek));
  // Whole percents: 30 of 120 km are 25%. Through rounding the columns need not add up to 100. The
  // check keeps a year without distance from dividing by zero.
  const share = (km: number) =>
    year.totalDistance > 0 ? `${Math.round((100 * km) / year.totalDistance)}%` : '0 %';
  const columns = weekdays.map(({label, days, sums}) => ({
    label,
    days,
    km: sums.totalDistance,
    share: share(sums.totalDistance),
  }));
  if (calendar_week) {
    // Both totals must be taken before the new column is put in front, or it would count itself.
    // Its share is a space, which keeps the column at four lines like the others.
    const days = columns.reduce((sum, column) => sum + column.days, 0);
    const km = columns.reduce((sum, column) => sum + column.km, 0);
    columns.unshift({label: 'Year', days, km, share: ' '});
  }
  return (
    <View style={styles.weekdays}>
      {columns.map(({label, days, km, share}) => (
        <Text key={label} style={styles.weekday}>
          {`${label}\n${days} 天\n${parseNumber(km)} km\n${share}`}
        </Text>
      ))}
    </View>
  );
}

/**
 * The huge number of a month is placed absolutely and comes first among its children, so the bar
 * and the grid are drawn over it; the bar is transparent to let it show through.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  // Under everything that is seen.
  picture: {position: 'absolute', top: 0, left: 0, zIndex: -1, backgroundColor: palette.surface},
  headline: {padding: space.l, textAlign: 'center'},
  months: {flexDirection: 'row', flexWrap: 'wrap'},
  bar: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: 'transparent',
  },
  title: {flex: 1, textAlign: 'center', color: palette.accent},
  list: {backgroundColor: palette.surface},
  month: {borderTopWidth: 1, borderColor: color.zizDetail.border, paddingBottom: space.s},
  number: {
    position: 'absolute',
    top: 70,
    left: 0,
    right: 0,
    textAlign: 'center',
    fontSize: 210,
    color: '#F0F8FF',
  },
  note: {flex: 1, paddingHorizontal: space.s, color: palette.muted},
  right: {textAlign: 'right'},
  weekdays: {
    flexDirection: 'row',
    borderTopWidth: 1,
    borderColor: color.zizDetail.border,
    backgroundColor: palette.raised,
  },
  weekday: {flex: 1, paddingVertical: space.xs, fontSize: 10, textAlign: 'center'},
});
