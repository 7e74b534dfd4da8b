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

const newPair = (id: Shoe['id'], name = ''): Shoe => ({
  id,
  name: name || unnamed(id),
  meter: 0,
  second: 0,
  count: 0,
  minDate: '',
  maxDate: '',
  maxDis: '',
  maxSec: '',
});

/** The shoes after a run in one of them, which may be one that nobody has seen yet. */
export function addShoeDistance(shoes: Shoe[], run: ShoeUse, now: number): Shoe[] {
  const id = settleShoeId(shoes, run, now);
  if (id === undefined) return shoes;
  const shoe = shoes.find(candidate => isSameShoe(candidate.id, id)) ?? newPair(id, run.shoeName);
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

/**
 * The shoes after a run or a joined one came out of the cloud or a file, in the place of its parts. Here or on another phone
 * its pair may have counted it already.
 */
export function countCopy(
  shoes: Shoe[],
  parts: ShoeUse[],
  copy: ShoeUse,
  others: readonly ShoeUse[],
  now: number,
): Shoe[] {
  if (parts.length === 1 && isSameUse(parts[0], copy)) return shoes;
  const moved = parts.filter(({shoeId}) => !isSameShoe(shoeId, copy.shoeId));
  const left = recallUse(moved.reduce(removeShoeDistance, shoes), others);
  return isEmpty(copy.shoeId) ? left : countRuns(left, [copy], [copy, ...others], now);
}

/**
 * The shoes after these runs came in, the newest first, beside all others on this phone. A pair has run at least what its
 * start and its runs here add up to; what it has beyond that stays.
 */
export function countRuns(
  shoes: Shoe[],
  added: readonly ShoeUse[],
  runs: readonly ShoeUse[],
  now: number,
): Shoe[] {
  const worn = new Map<string, Shoe>();
  for (const {shoeId, shoeName} of added) {
    if (isEmpty(shoeId) || worn.has(String(shoeId))) continue;
    const known = shoes.find(({id}) => isSameShoe(id, shoeId)) ?? newPair(shoeId, shoeName);
    worn.set(String(shoeId), {...withRuns(known, runs), lastUse: now});
  }
  return [...worn.values(), ...shoes.filter(({id}) => !worn.has(String(id)))].sort(compareShoe);
}

/** A pair with what its start and these runs add up to, unless it has run more. */
export function withRuns(shoe: Shoe, runs: readonly ShoeUse[]): Shoe {
  const own = runs.filter(({shoeId}) => isSameShoe(shoeId, shoe.id));
  const [counted] = own.reduce<Shoe[]>((sum, run) => addShoeDistance(sum, run, 0), [resetShoe(shoe)]);
  return atLeast(shoe, counted);
}

const higher = (a: unknown, b: unknown) => Math.max(Number(a) || 0, Number(b) || 0);

/** What two counts of one pair know together. */
function atLeast(shoe: Shoe, other: Shoe): Shoe {
  const days = [shoe, other].flatMap(({minDate, maxDate}) => [minDate, maxDate]).filter(Boolean);
  days.sort();
  return {
    ...shoe,
    meter: higher(shoe.meter, other.meter),
    second: higher(shoe.second, other.second),
    count: higher(shoe.count, other.count),
    minDate: days[0] ?? '',
    maxDate: days.at(-1) ?? '',
    maxDis: higher(shoe.maxDis, other.maxDis) || '',
    maxSec: higher(shoe.maxSec, other.maxSec) || '',
  };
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

/** Adds the shoes of a file that aren't known yet, with their runs here; the others keep what they have. */
export const mergeShoes = (shoes: Shoe[], others: Shoe[], runs: readonly ShoeUse[]): Shoe[] =>
  addPairs(
    shoes,
    others.map(shoe => withRuns(resetShoe(shoe), runs)),
  );

/**
 * The same with a backup, whose shoes keep what they have run before their runs are here. When it is `isNew` to this phone,
 * its pairs also take the place of those that are known from runs alone.
 */
export function restoreShoes(
  shoes: Shoe[],
  backup: Shoe[],
  runs: readonly ShoeUse[],
  isNew: boolean,
): Shoe[] {
  const isBackedUp = ({id}: Shoe) => backup.some(shoe => isSameShoe(shoe.id, id));
  const bare = shoes.filter(shoe => isNew && isBare(shoe) && isBackedUp(shoe));
  const restored = backup.map(shoe => {
    const pair = withRuns({...shoe, name: shoe.name || unnamed(shoe.id)}, runs);
    const here = bare.find(({id}) => isSameShoe(id, shoe.id));
    return here ? atLeast(pair, here) : pair;
  });
  return addPairs(
    shoes.filter(shoe => !bare.includes(shoe)),
    restored,
  );
}

/** A pair that a run has brought: nobody has said anything about it. */
const isBare = ({outKM, initMeter, initSecond, initCount, memo, imageName}: Shoe) =>
  ![outKM, initMeter, initSecond, initCount, memo, imageName].some(Boolean);

function addPairs(shoes: Shoe[], others: Shoe[]): Shoe[] {
  const known = new Set(shoes.map(({id}) => String(id)));
  const added = others
    .filter(({id}) => !known.has(String(id)))
    .map(shoe => ({
      ...shoe,
      imageName: staysInFolder(shoe.imageName ?? '') ? shoe.imageName : undefined,
    }));
  return shoes.length === 0 ? added : [...shoes, ...added].sort(compareShoe);
}
