/*
 * Shows planned days as a list of month calendars with sums per week and month. The days are
 * indexed once, by day, week and month, and all months read from that index. A press on a day goes
 * out to the caller, while copying and deleting are handled here: copying opens one dialog that
 * the months share, deleting asks first. No days are kept in state, so a change to the plans shows
 * when the caller passes a new `dayList`.
 */
import dayjs from 'dayjs';
import {useMemo, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {getMyCurrentPaceData} from '@/records/RunDataUtil';
import {getSysDate} from '@/shell/CommonUtil';
import {useSettings} from '@/shell/settings';
import {useToday} from '@/shell/useToday';
import type {PlanDay} from '@/types/plan';
import {MonthGrid} from '@/ui/MonthGrid';
import {Text} from '@/ui/Text';
import {fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {CopyDialog} from './CopyDialog';
import {kindInMonth} from './dayKinds';
import {type IndexedDays, indexDays, type MonthChoice, shownMonths} from './months';
import {HeadButton} from './OneWeek';
import {PlanList, type PlanListParts} from './PlanList';
import {deletePlanDays, monthCopies} from './planCopies';
import {placeOfNext} from './planWeeks';
import type {ShownDay} from './shownDay';

/** Of a month with five weeks and hardly a note. */
const MONTH_HEIGHT = 360;

/** A date without a plan. */
const noPlan = (day: string) => ({day, kbn: 'none' as const, name: '', kind: '', point: false});

type Cells<Day> = {
  isShowMemo: boolean;
  /** Leaves the days of neighbouring months out. */
  isHideExtraDays: boolean;
  onPress: (day: Day | PlanDay) => void;
  onLongPress?: (day: Day | PlanDay) => void;
};

/**
 * `today` is left out of the month options because the calendar finds it out by itself.
 */
type CalendarListProps<Day> = Cells<Day> &
  Pick<PlanListParts, 'list' | 'refreshControl' | 'footer'> &
  Omit<MonthChoice, 'today'> & {
    dayList: readonly Day[];
    /** These are the runner's own plan days, which can be deleted. */
    isMine?: boolean;
  };

/** Planned days as calendars of their months. */
export function Calendar_List<Day extends ShownDay>({
  dayList,
  isMine = false,
  list,
  refreshControl,
  footer,
  isDesc,
  isOnlyShowFutrue,
  canShowEmptyCurMonth,
  ...cells
}: CalendarListProps<Day>) {
  // The month whose copy dialog is open; undefined while it is closed.
  const [copied, setCopied] = useState<string>();
  const today = useToday();
  // The result is dropped: the hook is called for the render that a change of settings brings, in
  // which `group` is read anew.
  useSettings();
  const group = getMyCurrentPaceData();
  // Compared by reference, so a caller that builds a new `dayList` on every render has the index
  // rebuilt every time.
  const index = useMemo(() => indexDays(dayList, group), [dayList, group]);
  const months = shownMonths(index.ofMonth.keys(), {
    isDesc,
    isOnlyShowFutrue,
    canShowEmptyCurMonth,
    today,
  });
  // While the dialog is closed the current month stands in, so that the texts and dates below can
  // be built in any case.
  const month = copied ?? today.slice(0, 7);
  // Gives both the end of the range and its length: for 2024-02 that is 2024-02-29 and 29 days.
  const last = dayjs(`${month}-01`).endOf('month');

  // The dialog stands beside the list and not inside a month, so one is enough and it stays when
  // its month scrolls out of the list.
  return (
    <>
      <PlanList
        list={list}
        refreshControl={refreshControl}
        footer={footer}
        rows={months}
        keyOf={shown => shown}
        opensAt={placeOfNext(months, today.slice(0, 7))}
        rowHeight={MONTH_HEIGHT}
        renderRow={shown => (
          <PlannedMonth
            {...cells}
            month={shown}
            index={index}
            isMine={isMine}
            onCopy={() => setCopied(shown)}
          />
        )}
      />
      <CopyDialog
        visible={copied !== undefined}
        title={`整月复制${isMine ? '' : '到[我的计划]'}`}
        what={`把${month}-01 〜 ${last.format('YYYY-MM-DD')}的计划`}
        length={`开始的${last.date()}天`}
        copiesFrom={day => monthCopies(dayList, month, day)}
        onClose={() => setCopied(undefined)}
      />
    </>
  );
}

type MonthProps<Day extends ShownDay> = Cells<Day> & {
  /**
   * "YYYY-MM"; it serves as the key into the index and as the beginning of the dates to delete.
   */
  month: string;
  /**
   * The index of the whole list, not of this month, so days and weeks that reach into a
   * neighbouring month find their plans too.
   */
  index: IndexedDays<Day>;
  isMine: boolean;
  onCopy: () => void;
};

function PlannedMonth<Day extends ShownDay>({month, index, isMine, onCopy, ...cells}: MonthProps<Day>) {
  // `Number` drops the leading zero: "2024-05" is shown as 2024 and 5.
  const [year, number] = month.split('-').map(Number);
  // Undefined means that the index has no such month, as with an empty current one, and there is
  // nothing to copy or delete. A sum of 0 is different and keeps the buttons, hence the comparison
  // with undefined.
  const metres = index.ofMonth.get(month);

  const askToDelete = () =>
    showMessage(`\r\n确定要删除${year}-${number}的计划么？\n\n`, [
      {text: '取消', style: 'cancel'},
      {
        text: '确定',
        style: 'destructive',
        // Day 31 serves for short months too where dates are compared as text: "2024-02-31" comes
        // after all days of February and before "2024-03-01". The "OK" appears only when the
        // deletion reports success.
        onPress: async () => (await deletePlanDays(`${month}-01`, `${month}-31`)) && showMessage('\r\nOK\n'),
      },
    ]);

  // A week's sum is looked up by the first of its days, so the grid has to pass them with Monday
  // in front. Metres are cut, not rounded: 12,900 m show as 12 km.
  return (
    <View style={styles.month}>
      <View style={styles.head}>
        <Text title size={16}>{`${year} 年 ${number} 月`}</Text>
        {metres !== undefined && (
          <HeadButton icon="MaterialCommunityIcons/content-copy" label="复制整月" onPress={onCopy} />
        )}
        {metres !== undefined && isMine && (
          <HeadButton
            icon="MaterialCommunityIcons/delete-outline"
            label="删除整月"
            isAlarming
            onPress={askToDelete}
          />
        )}
        <Text title size={14} style={styles.metres}>
          {Math.trunc((metres ?? 0) / 1000)} km
        </Text>
      </View>
      <MonthGrid
        month={month}
        showsNeighbours={!cells.isHideExtraDays}
        week={([monday]) => <WeekCell metres={index.ofWeek.get(monday) ?? 0} />}
        day={(day, isOfMonth) => (
          <DayCell {...cells} day={day} isOfMonth={isOfMonth} plans={index.ofDay.get(day) ?? []} />
        )}
      />
    </View>
  );
}

/**
 * Below 1000 m the cell stays empty instead of showing "0 km"; 10,900 m give "10 km".
 */
const WeekCell = ({metres}: {metres: number}) => (
  <Text size={10} style={styles.week}>
    {metres >= 1000 && `${Math.trunc(metres / 1000)} km`}
  </Text>
);

type DayCellProps<Day> = Cells<Day> & {day: string; isOfMonth: boolean; plans: readonly Day[]};

function DayCell<Day extends ShownDay>({
  day,
  isOfMonth,
  plans,
  isShowMemo,
  onPress,
  onLongPress,
}: DayCellProps<Day>) {
  // All plans of a day are drawn, but a press can hand over just one: the last.
  const shown = plans.at(-1) ?? noPlan(day);
  // The style for today comes last in the array, so today keeps its colours even where it is drawn
  // as a day of a neighbouring month.
  const isToday = day === getSysDate();
  return (
    <Pressable
      role="button"
      aria-label={`${day} ${shown.kind ?? ''}`.trim()}
      onPress={() => onPress(shown)}
      onLongPress={() => onLongPress?.(shown)}
      style={({pressed}) => [styles.day, pressed && styles.pressed]}
    >
      <Text size={12} style={[styles.number, !isOfMonth && styles.other, isToday && styles.today]}>
        {Number(day.slice(-2))}
      </Text>
      {plans.map((plan, place) => {
        const {label, color} = kindInMonth(plan);
        // The name goes before the memo. A text that is empty or merely "休息" isn't drawn, and the
        // label above stands alone.
        const text = plan.name || plan.memo || '';
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: plans of one day have nothing else
          <View key={place}>
            <Text style={[styles.kind, {color}]}>{label}</Text>
            {isShowMemo && text !== '休息' && text !== '' && (
              <Text numberOfLines={8} style={styles.name}>
                {text}
              </Text>
            )}
          </View>
        );
      })}
    </Pressable>
  );
}

/**
 * Days have a minimum height and no fixed one, so a cell can grow with its notes; the automatic
 * margin pushes the month's kilometres to the right edge.
 */
const styles = StyleSheet.create({
  month: {padding: space.s, paddingBottom: space.l, borderBottomWidth: 1, borderColor: palette.hairline},
  head: {flexDirection: 'row', alignItems: 'center', minHeight: TOUCH},
  metres: {marginLeft: 'auto', color: palette.accent},
  week: {paddingTop: space.s, textAlign: 'center', color: palette.accent},
  day: {
    minHeight: 54,
    alignItems: 'center',
    paddingVertical: space.xs,
    borderTopWidth: 1,
    borderColor: palette.hairline,
  },
  pressed: {backgroundColor: palette.raised},
  number: {minWidth: 22, textAlign: 'center', color: '#524A4A'},
  other: {color: 'pink'},
  today: {color: palette.onAccent, backgroundColor: palette.accent, borderRadius: 5, overflow: 'hidden'},
  // The columns are too narrow for larger letters.
  kind: {fontSize: fixedFontSize(10), textAlign: 'center'},
  name: {
    fontSize: fixedFontSize(8),
    textAlign: 'center',
    color: palette.muted,
    // Without room between them the notes of neighbouring days read as one line.
    paddingHorizontal: 2,
  },
});
