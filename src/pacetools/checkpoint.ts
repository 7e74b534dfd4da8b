import {ToPaceFormat} from '@/shell/CommonUtil';
import {clock, exact, FULL, round} from '@/tools/page/figures';
import {block, cell, fileTime, page, row} from './printable';

/** A late point of a marathon at which the runner looks whether the target is still within reach. */
export type Checkpoint = {
  /** Of the target. */
  seconds: number;
  km: number;
  /** So many minutes earlier and later are listed. */
  range: number;
};

export type Arrival = {time: string; soFar: string; after: string; isEven: boolean};

/** The arrival at an even pace, and whole minutes around it as long as they leave time for the rest. */
export function arrivalsAt({seconds, km, range}: Checkpoint): Arrival[] {
  const pace = seconds / FULL;
  const arrivals: Arrival[] = [];
  for (let minutes = -range; minutes <= range; minutes++) {
    const arrival = exact(km * pace + 60 * minutes);
    const time = minutes === 0 ? arrival : arrival - (arrival % 60);
    const rest = exact(FULL * pace - time);
    if (minutes > 0 && round(rest) <= 0) break;
    if (time < 0) continue;
    arrivals.push({
      time: clock(time),
      soFar: clock(time / km),
      after: clock(rest / (FULL - km)),
      isEven: minutes === 0,
    });
  }
  return arrivals;
}

const finishOf = ({seconds}: Checkpoint) => ToPaceFormat(seconds);

export const pdfName = (checkpoint: Checkpoint) => `BackupPaceBand2_${fileTime(finishOf(checkpoint))}`;

export function createHtml(checkpoint: Checkpoint): string {
  const blank = row(cell('&nbsp;', {size: 23}, 3));
  const target = row(cell(`${finishOf(checkpoint)} ${checkpoint.km}km`, {size: 28, align: 'center'}, 3));
  return page(
    block(300, [
      blank,
      row(cell('Marathon', {size: 23, align: 'center'}, 3)),
      row(cell('PACE', {size: 30, align: 'center'}, 3)),
      target,
      ...arrivalsAt(checkpoint).map(({time, soFar, after}, at) => {
        const look = {size: 23, isBlue: at % 2 === 1, isBold: at % 2 === 1};
        return row(cell(`${time} (${soFar})`, look), cell('-', look), cell(after, {...look, align: 'left'}));
      }),
      target,
      blank,
    ]),
  );
}

export const createTxt = (checkpoint: Checkpoint) =>
  [
    `Marathon ${finishOf(checkpoint)}`,
    `${checkpoint.km}km的信念配速表`,
    '时间(配速)        之后配速',
    ...arrivalsAt(checkpoint).map(({time, soFar, after}) => `${time} (${soFar})    ${after}`),
  ]
    .map(line => `${line}\n`)
    .join('');
