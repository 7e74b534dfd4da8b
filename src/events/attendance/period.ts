import {getSysDate, pad} from '@/shell/CommonUtil';

/** Months as "01" to "12", or "--" for all; the year with four digits. */
export type PeriodChoice = {year: string; month1: string; month2: string};

const ALL = '--';
const FIRST_YEAR = 2023;

export const thisMonth = (): PeriodChoice => {
  const [year, month] = getSysDate().split('-');
  return {year, month1: month, month2: month};
};

/** From this year back to the first one. */
export function yearsOffered(): string[] {
  const year = Number(getSysDate().slice(0, 4));
  return Array.from({length: year - FIRST_YEAR + 1}, (_, back) => String(year - back));
}

export function GetMonthList(year: string): string[] {
  const today = getSysDate();
  const months = year === today.slice(0, 4) ? Number(today.slice(5, 7)) : 12;
  return [ALL, ...Array.from({length: months}, (_, index) => pad(index + 1))];
}

/** A choice in order: no month of the future, and no end before its start. */
export function settlePeriod({year, month1, month2}: PeriodChoice): PeriodChoice {
  if (month1 === ALL && month2 === ALL) return {year, month1, month2};
  const last = GetMonthList(year).at(-1) ?? ALL;
  const bound = (month: string) => (month > last ? last : month);
  const from = bound(month1 === ALL ? '01' : month1);
  const to = bound(month2 === ALL ? last : month2);
  return {year, month1: from, month2: [from, to].sort()[1]};
}

export const toPeriod = ({year, month1, month2}: PeriodChoice) => ({
  year,
  from: month1 === ALL ? '01' : month1,
  to: month2 === ALL ? '12' : month2,
});
