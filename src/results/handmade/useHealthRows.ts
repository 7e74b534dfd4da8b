import dayjs from 'dayjs';
import {useState} from 'react';
import {healthStore} from '@/platform/healthStore';
import {showMessage} from '@/platform/message';
import type {TypedClock} from '@/shell/ClockFields';
import {sleep} from '@/shell/CommonUtil';
import {type EntryRow, rowsOfMinutes} from './rows';

/** Milliseconds; a late answer is no result. */
const LONGEST = 15_000;

/** Proposes the rows of a day from what the phone's health store recorded. Rows that were typed stay when it has none. */
export function useHealthRows(
  date: string,
  clock: TypedClock,
  take: (found: {rows: EntryRow[]; start: number}) => void,
) {
  const [isSplit, setIsSplit] = useState(true);
  const [isLoading, setIsLoading] = useState(false);

  async function readMinutes(): Promise<number[]> {
    const midnight = dayjs(date).startOf('day');
    const [hours, minutes] = clock.map(Number);
    const metres = await healthStore?.readMinutes(midnight.toDate());
    // What lies before the typed start isn't part of the run.
    return (metres ?? []).map((distance, minute) => (minute < hours * 60 + minutes ? 0 : distance));
  }

  async function readDistance() {
    setIsLoading(true);
    const minutes = await Promise.race([readMinutes(), sleep(LONGEST).then(() => [])]).catch(() => []);
    setIsLoading(false);
    const {rows, start} = rowsOfMinutes(minutes, isSplit);
    if (rows.length > 0 && start !== undefined) take({rows, start});
    else showMessage('\r\n 从 [健康app] 没有读到跑步数据 ');
  }

  return {isSplit, setIsSplit, isLoading, readDistance};
}
