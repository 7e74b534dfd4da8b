import type {CatalogDay, EventRecord} from '@/types/catalog';
import type {PlanDay, PlanItem} from '@/types/plan';

export type PlanWeekDay<Day = PlanDay> = {
  /** "周一" */
  weekDayCN: string;
  day: string;
  /** "3.20" */
  shortDay: string;
  plan: Day;
};

/** One week from Monday to Sunday, as screens show it. */
export type PlanWeek<Day = PlanDay> = {
  year: number;
  /** Week 1 holds 2 January. */
  weekNo: number;
  /** The label that a downloaded plan gives its weeks. */
  week?: string;
  /** Published. */
  commit: boolean;
  isCancel?: boolean;
  start: string;
  end: string;
  /** Seven days, Monday first. */
  dayList: PlanWeekDay<Day>[];
};

const A_DAY = 86_400_000;

/** Dates are counted in UTC: it takes no time even for a year of them, and no day there lacks an hour. */
export const toDay = (milliseconds: number) => new Date(milliseconds).toISOString().slice(0, 10);

/** The Monday and the Sunday around a day. */
export function getWeekStartEnd(day: string): {start: string; end: string} {
  const date = new Date(day);
  const start = date.getTime() - ((date.getUTCDay() + 6) % 7) * A_DAY;
  return {start: toDay(start), end: toDay(start + 6 * A_DAY)};
}

/** Monday is 1, Sunday 7. */
export const getWeekDayCN = (weekday: number) => `周${'一二三四五六日'[weekday - 1]}`;

/** Of weeks, told by their last days, or of months: the place of the current one, or else of the next. None when all are over. */
export function placeOfNext(ends: readonly string[], now: string): number | undefined {
  const [next] = ends.filter(end => end >= now).sort();
  return next === undefined ? undefined : ends.indexOf(next);
}

export function isDate(day: string): boolean {
  const date = /^\d{4}-\d\d-\d\d$/.test(day) ? Date.parse(day) : Number.NaN;
  return !Number.isNaN(date) && toDay(date) === day;
}

/** Of the week that begins on that Monday. */
function weekNumber(monday: number): number {
  // A week belongs to the year of its Saturday: only then it can hold a 2 January.
  const saturday = monday + 5 * A_DAY;
  const newYear = Date.parse(toDay(saturday).slice(0, 4));
  return Math.floor((saturday - newYear) / (7 * A_DAY)) + 1;
}

/** The week around a day, with a rest day in each place. */
function emptyWeek<Day>(day: string, restDay: (day: string) => Day): PlanWeek<Day> {
  const {start, end} = getWeekStartEnd(day);
  const monday = Date.parse(start);
  return {
    year: Number(day.slice(0, 4)),
    weekNo: weekNumber(monday),
    commit: true,
    start,
    end,
    dayList: Array.from({length: 7}, (_, index) => {
      const slot = toDay(monday + index * A_DAY);
      const [month, date] = slot.slice(5).split('-').map(Number);
      return {
        weekDayCN: getWeekDayCN(index + 1),
        day: slot,
        shortDay: `${month}.${date}`,
        plan: restDay(slot),
      };
    }),
  };
}

type Label = Partial<Pick<PlanWeek, 'week' | 'commit' | 'isCancel'>>;

/** Puts each day into its week, in the order of the days. The first day of a week tells what the week is called. */
function toWeeks<Day extends {day: string}>(
  days: readonly Day[],
  restDay: (day: string) => Day,
  labelOf: (day: Day) => Label = () => ({}),
  weekOf = (day: Day) => getWeekStartEnd(day.day).start,
): PlanWeek<Day>[] {
  const weeks = new Map<string, PlanWeek<Day>>();
  for (const plan of days) {
    const key = weekOf(plan);
    const week = weeks.get(key) ?? {...emptyWeek(plan.day, restDay), ...labelOf(plan)};
    weeks.set(key, week);
    const slot = week.dayList.find(({day}) => day === plan.day);
    if (slot) slot.plan = {...plan};
  }
  return [...weeks.values()];
}

const noPlan = (day: string): PlanDay => ({
  day,
  point: false,
  kbn: 'none',
  kind: '躺平日',
  memo: '没有计划\r\n自己躺平',
});

/** The runner's plan days, newest first, as weeks. The current week stands on top when nothing newer is planned. */
export function changePlan2Week(days: readonly PlanDay[], today: string): PlanWeek[] {
  const weeks = toWeeks(
    days.filter(({day}) => isDate(day)),
    noPlan,
  );
  const isPast = weeks.length === 0 || getWeekStartEnd(today).start > weeks[0].start;
  return isPast ? [emptyWeek(today, noPlan), ...weeks] : weeks;
}

const REST: PlanItem[] = [{count: 1, distance: 0, pace: '恢复', planTime: '0:00', rest: 0}];
const restWorkout = () => ({paceMode: 'MARATHON' as const, planList: REST});

/** The days of a catalogue plan as weeks, `from` the week of that day on. */
export function catalogWeeks(days: readonly CatalogDay[], from = ''): PlanWeek<CatalogDay>[] {
  const first = from && getWeekStartEnd(from).start;
  return toWeeks(
    days.filter(({day}) => isDate(day) && day >= first),
    () => ({day: '', point: false, kind: '躺平日', memo: '没有计划\r\n自己卷吧', plan: restWorkout()}),
    ({week}) => ({week: week?.replace('Stridon', '')}),
  );
}

/**
 * The events of the running group, newest first, as weeks; one week under two labels is two. Of two events on one day the
 * older shows. Behind an event without a date nothing is known.
 */
export function groupWeeks(events: readonly EventRecord[]): PlanWeek<EventRecord>[] {
  const end = events.findIndex(({day}) => !isDate(day));
  return toWeeks(
    end < 0 ? events : events.slice(0, end),
    () => ({day: '', kind: '黑练日', memo: '没有团练\r\n自己黑练', plan: restWorkout()}),
    ({week, commit, isCancel}) => ({week, commit, isCancel}),
    ({day, week}) => `${getWeekStartEnd(day).start} ${week}`,
  );
}
