import dayjs, {type Dayjs} from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import type {PlanDay} from '@/types/plan';

dayjs.extend(customParseFormat);

export type PlanWeekDay = {
  /** "周一" */
  weekDayCN: string;
  day: string;
  /** "3.20" */
  shortDay: string;
  plan: PlanDay;
};

/** One week from Monday to Sunday, as screens show it. */
export type PlanWeek = {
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
  dayList: PlanWeekDay[];
};

const DATE = 'YYYY-MM-DD';
const monday = (date: Dayjs) => date.subtract((date.day() + 6) % 7, 'day');

/** The Monday and the Sunday around a day. */
export function getWeekStartEnd(day: string): {start: string; end: string} {
  const start = monday(dayjs(day, DATE));
  return {start: start.format(DATE), end: start.add(6, 'day').format(DATE)};
}

/** Monday is 1, Sunday 7. */
export const getWeekDayCN = (weekday: number) => `周${'一二三四五六日'[weekday - 1]}`;

function weekNumber(date: Dayjs): number {
  // A week belongs to the year of its Saturday: only then it can hold a 2 January.
  const saturday = monday(date).add(5, 'day');
  return Math.floor(saturday.diff(saturday.startOf('year'), 'day') / 7) + 1;
}

/** The week around a day, with a rest day in each place. */
function emptyWeek(day: string, restDay: (day: string) => PlanDay): PlanWeek {
  const date = dayjs(day, DATE);
  return {
    year: date.year(),
    weekNo: weekNumber(date),
    commit: true,
    ...getWeekStartEnd(day),
    dayList: Array.from({length: 7}, (_, index) => {
      const slot = monday(date).add(index, 'day');
      return {
        weekDayCN: getWeekDayCN(index + 1),
        day: slot.format(DATE),
        shortDay: slot.format('M.D'),
        plan: restDay(slot.format(DATE)),
      };
    }),
  };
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
  const dated = days.filter(({day}) => dayjs(day, DATE, true).isValid());
  const weeks: PlanWeek[] = [];
  if (dated.length === 0 || getWeekStartEnd(today).start > getWeekStartEnd(dated[0].day).start) {
    weeks.push(emptyWeek(today, noPlan));
  }
  for (const plan of dated) {
    let week = weeks.find(({start, end}) => start <= plan.day && plan.day <= end);
    if (!week) {
      week = emptyWeek(plan.day, noPlan);
      weeks.push(week);
    }
    week.dayList = week.dayList.map(slot => (slot.day === plan.day ? {...slot, plan: {...plan}} : slot));
  }
  return weeks;
}
