/*
 * Brings a finished pace plan into three forms: a printable page of strips, a text with aligned
 * columns, and a workout for the plan list. All of them take the rows as they are, in running
 * order, and give the last one special care, because it covers the metres beyond the whole
 * kilometres. For a full marathon the page reads the rows of 21 and 22 km by their places, so the
 * rows must be complete and belong to the same settings.
 */
import {GetSecond, GetSecondByFinish2, lpad, ToPaceFormat} from '@/shell/CommonUtil';
import {exact, FULL} from '@/tools/page/figures';
import type {PlanItem} from '@/types/plan';
import {createMessage, type PaceBandRow, type PaceBandSettings} from './paceBand';
import {block, cell, page, row} from './printable';

/** A pace band on its way out of the app: printed, pasted, or run. */

const isLast = (rows: readonly PaceBandRow[], at: number) => at === rows.length - 1;

/**
 * The last row may hold "Full" or "Half" instead of a number, so it goes without the unit; the
 * fifth row with the unit "k" becomes "5k".
 */
export const labelOf = (rows: readonly PaceBandRow[], at: number, unit: string) =>
  isLast(rows, at) ? String(rows[at].km) : `${rows[at].km}${unit}`;

/** Between 21 and 22 km, from the texts on the band. */
function halfLine({time, totalTime}: PaceBandRow): string[] {
  return ['Half', time, '', ToPaceFormat(exact(GetSecond(time) * 0.0975 + GetSecondByFinish2(totalTime)))];
}

/** The summary stands on the paper only where `withSummary`. */
export function createHtml(
  settings: PaceBandSettings,
  rows: readonly PaceBandRow[],
  {withSummary = false} = {},
): string {
  // The last line shows its pace, since its time would not compare with the kilometres above: at
  // 5:00 per km, 195 m take just 58.5 s.
  const lines = rows.map(({time, pace, fiveKTime, totalTime}, at) => [
    labelOf(rows, at, 'k'),
    isLast(rows, at) ? pace : time,
    fiveKTime,
    totalTime,
  ]);
  // A full marathon has 43 rows. The left strip takes 21 of them and the line for the half, the
  // right strip the other 22, so both are 22 lines long.
  const columns =
    settings.distance === FULL ? [[...lines.slice(0, 21), halfLine(rows[20])], lines.slice(21)] : [lines];

  const title = (text: string, size: number) => row(cell(text, {size, align: 'center'}, 4));
  // The non-breaking space gives the row its height; an empty cell would have no line of text to
  // do so.
  const blank = row(cell('&nbsp;', {size: 20}, 4));
  const blocks = columns.map(column =>
    block(380, [
      blank,
      title('Marathon', 28),
      title('PACE', 35),
      title(settings.finishTime, 33),
      row(...['km', 'pace', '5k', 'time'].map(text => cell(text, {size: 28, isBold: false}))),
      ...column.map((texts, at) => {
        const isBlue = at % 2 === 1 || texts[0] === 'Half';
        return row(...texts.map(text => cell(text, {size: 28, isBlue, isBold: isBlue})));
      }),
      blank,
    ]),
  );
  // HTML shows a line break in the text as a space, hence the `<br/>`. The summary takes the width
  // that the strips leave free.
  const summary = `<div style="flex:1;min-width:0;overflow-wrap:anywhere;font-size:18px;line-height:1.4">${createMessage(settings, rows).msg.replaceAll('\n', '<br/>')}</div>`;
  return page(...blocks, ...(withSummary ? [summary] : []));
}

/**
 * One colon is replaced, which is enough for "h:mm": "3:30" gives PaceBand_3h30m.
 */
export const pdfName = ({finishTime}: PaceBandSettings) => `PaceBand_${finishTime.replace(':', 'h')}m`;

export const createTxt = ({finishTime}: PaceBandSettings, rows: readonly PaceBandRow[]) =>
  [
    `Marathon PACE ${finishTime}`,
    ...rows.map(({pace, totalTime, fiveKTime}, at) => {
      // "Full" and "Half" already fill the four places that the other labels are padded to.
      const label = labelOf(rows, at, 'k');
      return [
        isLast(rows, at) ? label : lpad(label, ' ', 4),
        lpad(pace, ' ', 7),
        lpad(totalTime, ' ', 10),
        fiveKTime && `(${fiveKTime})`,
      ].join('');
    }),
  ]
    .map(line => `${line}\n`)
    .join('');

/** A repetition for each kilometre. */
export const toWorkout = ({distanceName, finishTime}: PaceBandSettings, rows: readonly PaceBandRow[]) => ({
  planDesc: `${distanceName} ${finishTime}`,
  planList: rows.map(({dis, second, time}): PlanItem => {
    // Scaled to 1000 m, so that the short last row compares with the rest: 58.5 s for 195 m are
    // 300 s per km.
    const second1k = (second / dis) * 1000;
    return {
      count: '1',
      distance: dis,
      pace: ToPaceFormat(exact(second1k)),
      second1k,
      planTime: time,
      rest: '',
    };
  }),
});
