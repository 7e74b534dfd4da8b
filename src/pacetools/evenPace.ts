/*
 * Lists the times of a marathon or half marathon run at one pace, as a printable page, a plain
 * text and a workout. `timeAt` multiplies the pace by the distance and supplies the times of both
 * lists. The page takes its rows from `columnsOf`, while the text pairs kilometres 21 apart on one
 * line. The finish time is printed as given and not checked against the pace, so callers have to
 * pass a pair that matches.
 */
import {lpad, pad, ToPaceFormat, ToPaceFormat2} from '@/shell/CommonUtil';
import {exact, FULL, HALF} from '@/tools/page/figures';
import type {PlanItem} from '@/types/plan';
import {block, cell, fileTime, page, row} from './printable';

/** A marathon, or half of it, at one pace. */
export type EvenPace = {
  /** Per km, with its fraction. */
  paceSecond: number;
  finishTime: string;
  isFull: boolean;
};

/** Rows in a column; a marathon has two. */
const ROWS = 21;
/**
 * The numbers 1 to 21; adding `ROWS` gives 22 to 42 for the second half.
 */
const kilometres = Array.from({length: ROWS}, (_, at) => at + 1);

/**
 * Starts from the pace with its fraction for each distance, so that rounding doesn't add up over
 * the kilometres.
 */
export const timeAt = (paceSecond: number, km: number) => ToPaceFormat2(exact(paceSecond * km));

export type TableRow = {label: string; time: string};

/** Times at every kilometre, by columns; the half marathon and the finish stand below. */
export function columnsOf({paceSecond, isFull}: EvenPace): TableRow[][] {
  // `from` is the number of kilometres before the column. The entry for `end` comes after the 21
  // kilometres, at index `ROWS`, where `createHtml` looks for it.
  const column = (from: number, name: string, end: number) => [
    ...kilometres.map(km => ({
      label: `${pad(km + from)}km`,
      time: timeAt(paceSecond, km + from),
    })),
    {label: name, time: timeAt(paceSecond, end)},
  ];
  // The half marathon's column is also the first one of a marathon.
  return [column(0, 'Half', HALF), ...(isFull ? [column(ROWS, 'Full', FULL)] : [])];
}

export function createHtml(race: EvenPace): string {
  const finish = row(cell(race.finishTime, {size: 33, align: 'center'}, 3));
  const blank = row(cell('&nbsp;', {size: 25}, 3));
  const blocks = columnsOf(race).map((column, at) =>
    block(280, [
      blank,
      row(cell('Marathon&nbsp;&nbsp;', {size: 28}, 3)),
      row(cell('PACE', {size: 35, align: 'center'}, 3)),
      finish,
      ...column.slice(0, ROWS).map(({time}, line) => {
        const look = {size: 28, isBlue: line % 2 === 1};
        // Numbers run on across blocks: the first line of the second block is 1 * 21 + 0 + 1 = 22.
        return row(
          cell(String(at * ROWS + line + 1), look),
          cell('-', look),
          cell(time, {...look, align: 'left'}),
        );
      }),
      row(
        cell(at === 0 ? 'half' : 'full', {size: at === 0 ? 18 : 20, isBlue: true}),
        cell('-', {size: 25, isBlue: true}),
        cell(column[ROWS].time, {size: 25, isBlue: true, align: 'left'}),
      ),
      finish,
      blank,
    ]),
  );
  return page(...blocks);
}

export const pdfName = ({finishTime}: EvenPace) => `PaceBand_${fileTime(finishTime)}`;

export function createTxt({paceSecond, finishTime, isFull}: EvenPace): string {
  const at = (km: number) => timeAt(paceSecond, km);
  const lines = [
    `${isFull ? 'Full' : 'Half'} Marathon`,
    'PACE',
    finishTime,
    ...kilometres.map(
      km =>
        `${lpad(String(km), ' ', 4)} - ${at(km)} ${isFull ? `      ${km + ROWS} - ${at(km + ROWS)}` : ''}`,
    ),
    `half - ${at(HALF)} ${isFull ? `     full- ${at(FULL)}` : ''}`,
  ];
  return lines.map(line => `${line}\n`).join('');
}

/** The race as a workout: its whole kilometres, then what remains. */
export function toWorkout({paceSecond, finishTime, isFull}: EvenPace) {
  const pace = ToPaceFormat(exact(paceSecond));
  // `distance` is in metres while the pace is per kilometre, hence the division by 1000.
  const leg = (count: number, distance: number): PlanItem => ({
    count: String(count),
    distance,
    pace,
    second1k: paceSecond,
    planTime: ToPaceFormat(exact((paceSecond * distance) / 1000)),
    rest: '',
  });
  return {
    planDesc: `${isFull ? '全马' : '半马'} ${finishTime}`,
    planList: isFull ? [leg(42, 1000), leg(1, 195)] : [leg(21, 1000), leg(1, 98)],
  };
}
