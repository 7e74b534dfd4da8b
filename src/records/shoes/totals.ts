import {GetSecondByTime, isEmpty} from '@/shell/CommonUtil';
import type {RunSummary, Shoe} from '@/types/run';
import {staysInFolder} from '../storedForm/filePaths';

/*
 * What runs add to their shoes and take from them again. The run store (`changes.ts`) applies it whenever it stores,
 * changes or removes a run, and stores both or neither.
 */

type ShoeId = Shoe['id'] | null | undefined;

/** What a run, or its row in the list, says about its shoe. */
export type ShoeUse = Pick<RunSummary, 'shoeId' | 'date' | 'totalDistance' | 'totalSecond' | 'totalTime'> & {
  shoeName?: string;
};

/** Ids come as numbers and as texts; nothing and the empty text are no id. */
export const isSameShoe = (a: ShoeId, b: ShoeId) => String(a ?? '') === String(b ?? '');

const unnamed = (id: ShoeId) => `未命名${id}`;

export const metresOf = ({totalDistance}: ShoeUse) => Math.round(Number(totalDistance) * 1000) || 0;
export const secondsOf = ({totalSecond, totalTime}: ShoeUse) =>
  Math.trunc(Number(totalSecond) || GetSecondByTime(totalTime));

/** The shoe used last comes first. */
export const compareShoe = (a: Shoe, b: Shoe) => (b.lastUse ?? 0) - (a.lastUse ?? 0);

/** The id of a run's shoe. One known by its name alone is looked up, and gets a new id when nobody has that name. */
export function settleShoeId(
  shoes: Shoe[],
  {shoeId, shoeName}: ShoeUse,
  now: number,
): Shoe['id'] | undefined {
  if (!isEmpty(shoeId)) return shoeId;
  if (!shoeName) return undefined;
  const known = shoes.find(shoe => shoe.name === shoeName);
  if (known) return known.id;
  let id = now;
  while (shoes.some(shoe => isSameShoe(shoe.id, id))) id++;
  return id;
}

/** The shoes after a run in one of them, which may be one that nobody has seen yet. */
export function addShoeDistance(shoes: Shoe[], run: ShoeUse, now: number): Shoe[] {
  const id = settleShoeId(shoes, run, now);
  if (id === undefined) return shoes;
  const shoe = shoes.find(candidate => isSameShoe(candidate.id, id)) ?? {
    id,
    name: run.shoeName || unnamed(id),
    meter: 0,
    second: 0,
    count: 0,
    minDate: '',
    maxDate: '',
    maxDis: '',
    maxSec: '',
  };
  const metres = metresOf(run);
  const seconds = secondsOf(run);
  const used: Shoe = {
    ...shoe,
    meter: shoe.meter + metres,
    second: shoe.second + seconds,
    count: shoe.count + 1,
    minDate: (shoe.minDate || '2999-12-31') > run.date ? run.date : shoe.minDate,
    maxDate: (shoe.maxDate || '1900-01-01') < run.date ? run.date : shoe.maxDate,
    maxDis: Math.max(shoe.maxDis || 0, metres),
    maxSec: Math.max(shoe.maxSec || 0, seconds),
    lastUse: now,
  };
  return [used, ...shoes.filter(other => other !== shoe)].sort(compareShoe);
}

/** The shoes after a run has been taken back. What was known from that run alone gets empty: see `recallUse`. */
export function removeShoeDistance(shoes: Shoe[], run: ShoeUse): Shoe[] {
  const shoe = shoes.find(({id}) => !isEmpty(run.shoeId) && isSameShoe(id, run.shoeId));
  if (!shoe) return shoes;
  const metres = metresOf(run);
  const seconds = secondsOf(run);
  const left: Shoe = {
    ...shoe,
    meter: shoe.meter - metres,
    second: shoe.second - seconds,
    count: shoe.count - 1,
    minDate: shoe.minDate === run.date ? '' : shoe.minDate,
    maxDate: shoe.maxDate === run.date ? '' : shoe.maxDate,
    maxDis: shoe.maxDis === metres ? '' : shoe.maxDis,
    maxSec: shoe.maxSec === seconds ? '' : shoe.maxSec,
  };
  return shoes.map(other => (other === shoe ? left : other));
}

/** Finds the first and last day and the longest run, where a pair has lost them, among the runs that it still has. */
export function recallUse(shoes: Shoe[], runs: readonly ShoeUse[]): Shoe[] {
  return shoes.map(shoe => {
    const {id, minDate, maxDate, maxDis, maxSec} = shoe;
    if (![minDate, maxDate, maxDis, maxSec].some(isEmpty)) return shoe;
    const worn = runs.filter(({shoeId}) => isSameShoe(shoeId, id));
    if (worn.length === 0) return shoe;
    const days = worn.map(({date}) => date).sort();
    return {
      ...shoe,
      minDate: minDate || days[0],
      maxDate: maxDate || days[days.length - 1],
      maxDis: isEmpty(maxDis) ? Math.max(...worn.map(metresOf)) : maxDis,
      maxSec: isEmpty(maxSec) ? Math.max(...worn.map(secondsOf)) : maxSec,
    };
  });
}

/** The shoes after runs were changed or joined into one. `others` are all runs but these. */
export function moveShoeDistance(
  shoes: Shoe[],
  before: ShoeUse[],
  after: ShoeUse,
  others: readonly ShoeUse[],
  now: number,
): Shoe[] {
  if (before.length === 1 && isSameUse(before[0], after)) return shoes;
  const left = recallUse(before.reduce(removeShoeDistance, shoes), others);
  const wornBefore = before.some(({shoeId}) => isSameShoe(shoeId, after.shoeId));
  const worn = shoes.find(({id}) => isSameShoe(id, after.shoeId));
  // A deleted shoe would come back with this one run; only adding up all runs brings it back.
  if (wornBefore && !worn && !isEmpty(after.shoeId)) return left;
  const lastUse = wornBefore && worn?.lastUse;
  return addShoeDistance(left, after, lastUse || now);
}

const isSameUse = (a: ShoeUse, b: ShoeUse) =>
  isSameShoe(a.shoeId, b.shoeId) &&
  metresOf(a) === metresOf(b) &&
  secondsOf(a) === secondsOf(b) &&
  a.date === b.date;

/** A shoe as it was when it was added, before any run. */
export function resetShoe(shoe: Shoe): Shoe {
  return {
    ...shoe,
    name: shoe.name || unnamed(shoe.id),
    meter: shoe.initMeter ?? 0,
    second: shoe.initSecond ?? 0,
    count: shoe.initCount ?? 0,
    minDate: '',
    maxDate: '',
    maxDis: '',
    maxSec: '',
  };
}

/** Adds the shoes of a backup or a file that aren't known yet, with their runs; the others keep what they have. */
export function mergeShoes(shoes: Shoe[], others: Shoe[], runs: ShoeUse[]): Shoe[] {
  const known = new Set(shoes.map(({id}) => String(id)));
  const added = others
    .filter(({id}) => !known.has(String(id)))
    .map(shoe => {
      const imageName = staysInFolder(shoe.imageName ?? '') ? shoe.imageName : undefined;
      const worn = runs.filter(({shoeId}) => isSameShoe(shoeId, shoe.id));
      const lastUse = shoe.lastUse ?? 0;
      const unworn: Shoe = {...resetShoe(shoe), imageName};
      return worn.reduceRight<Shoe[]>((sum, run) => addShoeDistance(sum, run, lastUse), [unworn])[0];
    });
  return shoes.length === 0 ? added : [...shoes, ...added].sort(compareShoe);
}
