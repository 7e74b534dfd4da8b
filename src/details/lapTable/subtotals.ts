/*
 * Decides which sort of subtotal a run gets, cuts its laps into blocks accordingly and returns the
 * figures for the charts together with the rows for the table. The rows are keyed by the index of
 * the last lap of their block, which is how getLapTable finds them while it walks through the
 * laps. The lists of the sorts not chosen stay empty.
 */
import {canDispGroup} from '@/records/RunDataUtil';
import {
  type Block,
  cutIntoBlocks,
  endsAtRest,
  endsFiveK,
  endsGroup,
  groupNumber,
  toFiveK,
  toSubtotal,
} from './blocks';
import type {LapFacts} from './lapFacts';
import {lapRules, toNumber} from './lapRules';
import {toFiveKRow, toGroupRow, toRestRow} from './subtotalRows';
import type {LapTable, LapTableInput, TableRow} from './types';

type Subtotals = Pick<LapTable, 'groups' | 'fiveK' | 'rests'> & {
  /** The row of a subtotal by the index of the lap that it follows. */
  rows: Map<number, TableRow | undefined>;
  /**
   * Tells getLapTable to leave laps without distance out of the search for marathon marks too.
   */
  isByFiveK: boolean;
};

/**
 * Shared by all calls, its map included, so nobody may write to it; the builders below spread it
 * and put in a map of their own.
 */
const NONE: Subtotals = {groups: [], fiveK: [], rests: [], rows: new Map(), isByFiveK: false};

/** A table has subtotals of one sort: by group, else by 5 km, else by rest. */
export function getSubtotals(laps: readonly LapFacts[], input: LapTableInput): Subtotals {
  const {kind, run, settings, view = {}} = input;
  const hasGroups = kind === 'workout' && canDispGroup([...input.laps], settings);
  // A run with groups never falls through to the other sorts: with one plan row, or an unknown
  // number, it has no subtotals at all.
  if (hasGroups) return (view.planRows ?? 1) > 1 ? byGroup(laps, input) : NONE;
  // Exactly 5000 m isn't enough, and here too rests aren't tried instead.
  if (view.canFiveK) return (run.totalDistance ?? 0) > 5000 ? byFiveK(laps, input) : NONE;
  return settings.result_rest && !view.isFartlek ? byRest(laps, input) : NONE;
}

const rowsBehind = (blocks: readonly Block[], toRow: (block: Block, place: number) => TableRow | undefined) =>
  new Map(blocks.map((block, place) => [block.last.index, toRow(block, place)]));

function byGroup(laps: readonly LapFacts[], input: LapTableInput): Subtotals {
  const blocks = cutIntoBlocks(laps, endsGroup);
  const groups = blocks.map(block => toSubtotal(block, groupNumber(block)));
  return {...NONE, groups, rows: rowsBehind(blocks, block => toGroupRow(block, input))};
}

function byFiveK(laps: readonly LapFacts[], input: LapTableInput): Subtotals {
  // Laps without distance belong to no block, but the others keep their index in the full list, so
  // the rows still land behind the right lap.
  const blocks = cutIntoBlocks(
    laps.filter(lap => lap.distance > 0),
    endsFiveK(input.run.totalDistance ?? 0),
  );
  const planMetres = input.laps.reduce((metres, lap) => metres + toNumber(lap.distance), 0);
  const fiveK = toFiveK(blocks, planMetres);
  return {
    ...NONE,
    fiveK,
    rows: rowsBehind(blocks, (block, place) => toFiveKRow(block, fiveK[place], input)),
    isByFiveK: true,
  };
}

function byRest(laps: readonly LapFacts[], input: LapTableInput): Subtotals {
  const blocks = cutIntoBlocks(laps, endsAtRest(lapRules[input.kind].emptyLapsAreRests));
  // Rest blocks are numbered by their place from 1, whereas a group takes its number from
  // groupNumber.
  const rests = blocks.map((block, place) => toSubtotal(block, place + 1));
  return {...NONE, rests, rows: rowsBehind(blocks, (block, place) => toRestRow(block, rests[place], input))};
}
