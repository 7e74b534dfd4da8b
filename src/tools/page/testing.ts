/*
 * Runs calculators without drawing them, so that tests can look at their answers as plain text.
 * Typed texts are laid over the start texts, passed to the calculator's own functions, and the
 * rows, tables and notes that come back are flattened to strings. The search for nonsense repeats
 * this over many inputs, once with the record as it is and once with a nearly empty one.
 */
import {GlobalState} from '@/shell/GlobalState';
import type {Calculator, Cell, Piece, Texts} from './calculator';
import {startTexts} from './useCalculator';

const filled = <Found>(calculator: Calculator<Found>, typed: Texts) => ({
  ...startTexts(calculator),
  ...typed,
});

/** What a calculator answers to what was typed. */
export const answer = <Found>(calculator: Calculator<Found>, typed: Texts, before?: Found) =>
  calculator.calculate(filled(calculator, typed), before);

/**
 * Fields and choices give an empty text here; what they hold is in the texts, which a page's text
 * lists separately.
 */
const ofPiece = (piece: Piece): string =>
  typeof piece === 'string' ? piece : 'result' in piece ? piece.result : '';

function ofCell(cell: Cell): string {
  if (typeof cell === 'string') return cell;
  if ('pieces' in cell) return cell.pieces.map(ofPiece).join('');
  return cell.isMarked ? `[${cell.text}]` : cell.text;
}

/** The rows of a table after a calculation, cells parted by blanks, marked ones in brackets. */
export function tableOf<Found>(calculator: Calculator<Found>, typed: Texts, table = 0): string[] {
  const texts = filled(calculator, typed);
  // A calculator without tables, or without one at this index, gives an empty list instead of
  // failing.
  const {rows = []} = calculator.tables?.(texts, calculator.calculate(texts)?.found)[table] ?? {};
  return rows.map(cells => cells.map(ofCell).join(' ').replaceAll('\u00a0', ' ').trim());
}

/** All that a page shows. */
function pageText<Found>(calculator: Calculator<Found>, texts: Texts, found?: Found): string {
  const rows = [...calculator.rows(texts, found), ...(calculator.results?.(texts, found) ?? [])];
  const tables = calculator.tables?.(texts, found) ?? [];
  const notes = calculator.notes?.(texts, found) ?? [];
  return [
    ...rows.flatMap(({label = '', pieces}) => [label, ...pieces.map(ofPiece)]),
    ...tables.flatMap(({title = '', head, rows: cells}) => [title, ...head, ...cells.flat().map(ofCell)]),
    ...notes.flat().map(part => (typeof part === 'string' ? part : part.link)),
    ...Object.values(texts),
  ].join('\n');
}

/**
 * Matches anywhere in a line and minds the case, so "[object Object]" and "NaN:NaN" are both
 * found.
 */
const NONSENSE = /NaN|Infinity|undefined|null|object/;

/** Types the same into all fields: nothing, zeros, as much as they hold, and what makes no sense. */
const FILLINGS = [() => '', () => '0', (digits: number) => '9'.repeat(digits), () => '.', () => '-1x'];

/** Runs with a record of kept inputs that lacks nearly all. */
function withOldRecord<Result>(run: () => Result): Result {
  // The shared object is emptied and refilled in place, so that code holding a reference to it
  // sees the old record too. The run has to be synchronous, because the kept values return as soon
  // as it does.
  const {toolData} = GlobalState;
  const kept = {...toolData};
  for (const key of Object.keys(toolData)) Reflect.deleteProperty(toolData, key);
  Object.assign(toolData, {age: 38, sex: 'woman', pace_minutes: '5'});
  try {
    return run();
  } finally {
    Object.assign(toolData, kept);
  }
}

/** What no user should see, whatever is kept, chosen and typed. */
export const findNonsense = (calculator: Calculator<unknown>): string[] => [
  ...nonsenseOf(calculator),
  ...withOldRecord(() => nonsenseOf(calculator)),
];

/**
 * Gathers the offending lines in a set, as the same line tends to turn up under many fillings.
 */
function nonsenseOf(calculator: Calculator<unknown>): Set<string> {
  const seen = new Set<string>();
  const look = (texts: Texts, found?: unknown) => {
    for (const line of pageText(calculator, texts, found).split('\n'))
      if (NONSENSE.test(line)) seen.add(line);
  };

  // Fields and choices are collected once, from the page as it opens without a result, and from
  // table cells as well as rows.
  const start = startTexts(calculator);
  const rows = calculator.rows(start).flatMap(({pieces}) => pieces);
  const cells = (calculator.tables?.(start) ?? []).flatMap(table => table.rows.flat());
  const parts = [
    ...rows,
    ...cells.flatMap(cell => (typeof cell === 'object' && 'pieces' in cell ? cell.pieces : [])),
  ];
  const choices = parts.flatMap(piece => (typeof piece === 'object' && 'choice' in piece ? piece : []));
  // One choice is changed at a time, not every combination: choices with two and five options give
  // 1 + 2 + 5 = 8 starting points, not ten.
  const chosen: Texts[] = [
    start,
    ...choices.flatMap(({choice, options}) => options.map(([value]) => ({...start, [choice]: value}))),
  ];

  for (const base of chosen) {
    look(base);
    for (const fill of FILLINGS) {
      const typed = parts.map(piece =>
        typeof piece === 'object' && 'field' in piece ? {[piece.field]: fill(piece.digits)} : {},
      );
      const texts: Texts = Object.assign({}, base, ...typed);
      const outcome = calculator.calculate(texts);
      look({...texts, ...outcome?.texts}, outcome?.found);
      // The second calculation gets the first one's texts and result, as when a user calculates
      // again, so calculators that build on what was found before are covered.
      const again = calculator.calculate({...texts, ...outcome?.texts}, outcome?.found);
      look({...texts, ...again?.texts}, again?.found);
      // The times are handed on for saving and needn't stand on the page, so they are checked
      // apart from it.
      for (const time of Object.values(outcome?.times ?? {})) if (NONSENSE.test(time)) seen.add(time);
    }
  }
  return seen;
}
