/*
 * Builds the row that closes a block of laps in the table: a group, a 5 km stretch or a stretch
 * between rests. The exported functions choose the label, note and rest texts of their kind, and
 * toRow adds the cells that all kinds share. A group or rest block that needs no figures of its
 * own becomes a bare line instead, or nothing at the end of the list.
 */
import {GetPace, ToPaceFormat} from '@/shell/CommonUtil';
import {type Block, groupNumber, toSubtotal} from './blocks';
import {toRestHeart} from './lapRow';
import {lapRules, toNumber} from './lapRules';
import type {LapTableInput, LineRow, Subtotal, SubtotalRow} from './types';

type Texts = Partial<SubtotalRow> & Pick<SubtotalRow, 'kind' | 'label'>;

/** Everything that the rows of the three kinds of subtotal have in common. */
function toRow(
  block: Block,
  subtotal: Subtotal,
  {view = {}, laps}: LapTableInput,
  texts: Texts,
): SubtotalRow {
  // The caller's texts are spread last, so they replace the defaults above them, as the workout's
  // 5 km row does with isShaded.
  return {
    key: `${texts.kind}${block.last.index}`,
    distance: String(block.metres),
    pace: subtotal.realPace,
    runHeart: String(subtotal.bpm),
    time: subtotal.realTime,
    rest: '',
    restHeart: '',
    note: '',
    isShaded: !view.isOnlyShowGroup,
    isCurrent: block.last.index === view.curNo && laps.length > 1,
    ...texts,
  };
}

/** A single lap has a row already: where it is a group of its own, a line is enough. */
const toLine = ({last}: Block): LineRow | undefined =>
  last.isLast ? undefined : {kind: 'line', key: `line${last.index}`};

/** The rest behind a block is shown only where its last lap isn't. */
const closingRest = ({last}: Block, second: number, {view = {}}: LapTableInput) =>
  view.isOnlyShowGroup
    ? {rest: second > 0 ? ToPaceFormat(second) : '', restHeart: toRestHeart(last)?.average ?? ''}
    : {};

export function toGroupRow(block: Block, input: LapTableInput): SubtotalRow | LineRow | undefined {
  // In the group view the laps have no rows, so even a group of one lap needs its figures here.
  if (!input.view?.isOnlyShowGroup && block.first === block.last) return toLine(block);
  const no = groupNumber(block);
  // Cut to whole seconds first, so that a rest of 0.6 s leaves the cell empty.
  return toRow(block, toSubtotal(block, no), input, {
    kind: 'group',
    label: `第${no}组`,
    ...closingRest(block, Math.trunc(toNumber(block.last.lap.realRestSecond)), input),
  });
}

export function toFiveKRow(block: Block, subtotal: Subtotal, input: LapTableInput): SubtotalRow {
  const {no, second} = subtotal;
  const isFull = block.metres >= 5000;
  // The seconds of a 5 km subtotal run from the start, so the pace needs all metres so far: 2710 s
  // at no 2 are divided by 10000 m, which gives 4:31.
  const [time, pace] = [ToPaceFormat(second), GetPace(second, 5000 * no)];
  if (input.kind === 'workout') {
    return toRow(block, subtotal, input, {
      kind: 'fiveK',
      label: ` 第${no}个`,
      note: isFull ? `计${5 * no}k  ${time}\r\n@ ${pace}` : '',
      isShaded: true,
    });
  }
  return toRow(block, subtotal, input, {
    kind: 'fiveK',
    label: input.view?.isOnlyShowGroup ? String(no) : '',
    note: isFull ? `计${5 * no}k ${time}@${pace}` : '',
  });
}

export function toRestRow(
  block: Block,
  subtotal: Subtotal,
  input: LapTableInput,
): SubtotalRow | LineRow | undefined {
  const {kind, laps, run, view = {}} = input;
  const {last, metres, second} = block;
  // A block as long as the whole run would only repeat the totals. An unknown total counts as 0,
  // which no block can stay below.
  const isPart =
    metres > 0 && metres < (run.totalDistance ?? 0) && second > 0 && second < (run.totalSecond ?? 0);
  // True if the last lap followed its predecessor without a rest of 1 s or more. The index check
  // comes first because the first lap has no predecessor.
  const followsLap = last.index > 0 && toNumber(laps[last.index - 1].realRestSecond) < 1;
  if (!isPart || !(view.isOnlyShowGroup || followsLap)) return toLine(block);
  const restSecond = lapRules[kind].emptyLapsAreRests ? last.restSecond : toNumber(last.lap.realRestSecond);
  return toRow(block, subtotal, input, {
    kind: 'rest',
    label: view.isOnlyShowGroup ? String(subtotal.no) : '',
    ...closingRest(block, restSecond, input),
  });
}
