import {GetSecondByFinish2} from '@/shell/CommonUtil';
import type {Cell} from '@/tools/page/calculator';

/**
 * Grades from the highest down, each with its name and its times. The best one that `seconds` reach in a column is marked;
 * without a column none is.
 */
export function gradeRows(
  grades: readonly {name: string; times: readonly string[]}[],
  column: number,
  seconds: number,
  show: (time: string, column: number) => string = time => time,
): Cell[][] {
  const reached = grades.findIndex(({times}) => GetSecondByFinish2(times[column]) >= seconds);
  return grades.map(({name, times}, at) => [
    {text: name, isMarked: column >= 0 && at === reached},
    ...times.map((time, place) => ({
      text: show(time, place),
      isMarked: place === column && at === reached,
    })),
  ]);
}
