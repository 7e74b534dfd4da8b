import {GetSecond} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';
import {isMarker} from './laps';
import {arranged, marker, withDerived} from './rows';

/*
 * Rows as one line, for tests: "3x400@4:00/60" is 3 times 400 m at 4:00 per km with 60 s of rest, "/120" a long rest,
 * "(x2" and ")" a repeat block of two passes.
 */

function rowOf(word: string): PlanItem {
  if (word === ')') return marker('repeatEnd');
  if (word.startsWith('(')) return {...marker('repeatStart'), count: Number(word.slice(2))};
  const [run, rest] = word.split('/');
  const [count = '1', distance = '0', pace = '5:00'] = run.split(/[x@]/).filter(Boolean);
  return withDerived({
    count: Number(count),
    distance: Number(distance),
    pace,
    time1k: pace,
    second1k: GetSecond(pace),
    rest: Number(rest ?? 0),
  });
}

export const parseRows = (line: string) => arranged(line.split(' ').map(rowOf));

function wordOf(row: PlanItem): string {
  if (row.repeatEnd) return ')';
  if (row.repeatStart) return `(x${row.count}`;
  const rest = Number(row.rest) ? `/${row.rest}` : '';
  return row.distance ? `${row.count}x${row.distance}@${row.pace}${rest}` : rest || '/0';
}

export const writeRows = (rows: readonly PlanItem[]) => rows.map(wordOf).join(' ');

/** A sign for each row: * inside a repeat block, | for its ends. */
export const writeBlocks = (rows: readonly PlanItem[]) =>
  rows.map(row => (isMarker(row) ? '|' : row.isRepeat ? '*' : '.')).join('');
