import {speedOf} from '@/results/charts/paces';
import {GetPace, parseInt as parseWholeNumber, ToPaceFormat} from '@/shell/CommonUtil';
import type {LapFacts} from './lapFacts';
import {toNumber} from './lapRules';
import type {Subtotal} from './types';

/** Laps that are added up to one subtotal. */
export type Block = {
  first: LapFacts;
  last: LapFacts;
  metres: number;
  second: number;
  planMetres: number;
  planSecond: number;
  heartTotal: number;
  heartCount: number;
};

export const startBlock = (lap: LapFacts): Block => ({
  first: lap,
  last: lap,
  metres: 0,
  second: 0,
  planMetres: 0,
  planSecond: 0,
  heartTotal: 0,
  heartCount: 0,
});

export function addLap(block: Block, facts: LapFacts) {
  const {lap, distance, runSecond, heartRate} = facts;
  block.last = facts;
  block.metres += distance;
  if (distance > 0) block.second += runSecond;
  block.planMetres += toNumber(lap.distance);
  block.planSecond += toNumber(lap.planRunSecond);
  block.heartTotal += toNumber(heartRate?.total);
  block.heartCount += toNumber(heartRate?.count);
}

/** Cuts the laps behind each one that closes its block. What no lap closes is left out. */
export function cutIntoBlocks(
  laps: readonly LapFacts[],
  closes: (block: Block, before: readonly Block[]) => boolean,
): Block[] {
  const blocks: Block[] = [];
  let open: Block | undefined;
  for (const lap of laps) {
    open ??= startBlock(lap);
    addLap(open, lap);
    if (closes(open, blocks)) {
      blocks.push(open);
      open = undefined;
    }
  }
  return blocks;
}

/** The last lap of its group is its n-th of n. */
export const endsGroup = ({last}: Block) => {
  const [place, count] = (last.lap.no ?? '').split('/');
  return place === count;
};

/** The last block may be shorter, but there is none that holds the whole run. */
export const endsFiveK =
  (totalDistance: number) =>
  ({last, metres, second}: Block, before: readonly Block[]) =>
    metres > 0 &&
    metres < totalDistance &&
    second > 0 &&
    (metres >= 5000 || (last.isLast && before.length > 0));

export const endsAtRest =
  (emptyLapsAreRests: boolean) =>
  ({last, metres}: Block) =>
    (emptyLapsAreRests ? last.restSecond : toNumber(last.lap.realRestSecond)) > 1 ||
    (last.isLast && metres > 0);

export const meanHeartRate = ({heartTotal, heartCount}: Block) =>
  heartCount > 0 ? Math.round(heartTotal / heartCount) : '';

export function toSubtotal(block: Block, no: number): Subtotal {
  const {metres, second, planMetres, planSecond} = block;
  return {
    no,
    distance: planMetres || metres,
    realDistance: metres,
    realPace: GetPace(second, metres),
    realSpeed: speedOf(second, metres),
    realTime: ToPaceFormat(second),
    planPace: GetPace(planSecond, planMetres),
    planSpeed: speedOf(planSecond, planMetres),
    second,
    bpm: meanHeartRate(block),
  };
}

/** Of a workout each block has its part of the planned distance, and all count their seconds from the start. */
export function toFiveK(blocks: readonly Block[], planMetres: number): Subtotal[] {
  let second = 0;
  return blocks.map((block, place) => {
    second += block.second;
    const subtotal = toSubtotal(block, place + 1);
    const distance = planMetres > 0 ? Math.min(5000, planMetres - 5000 * place) : block.metres;
    return {...subtotal, distance, second};
  });
}

export const groupNumber = ({last}: Block) => parseWholeNumber(last.lap.group) + 1;
