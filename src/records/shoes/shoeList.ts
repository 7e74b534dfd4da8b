import {GlobalState} from '@/shell/GlobalState';
import type {SaveCode} from '@/shell/LocalStore';
import type {Shoe} from '@/types/run';
import {changeRun, changeShoes, type RunAnswer, readList, rebuildShoes} from '../runStore';
import {isSameShoe, mergeShoes, metresOf, restoreShoes, secondsOf} from './totals';

export const getShoe = (id: Shoe['id'] | null | undefined): Shoe | null =>
  GlobalState.storageMyShoeJson.find(shoe => isSameShoe(shoe.id, id)) ?? null;

/**
 * Gives a run another shoe, or none when the id is empty. The answer is 1 when it wears that shoe already, and when a run
 * without distance or time, which no shoe could count, is to get one.
 */
export function changeShoe(
  run: string | number,
  shoeId: Shoe['id'] | null,
  shoeName: string,
): Promise<RunAnswer> {
  return changeRun(run, stored => {
    const canWear = metresOf(stored) > 0 && secondsOf(stored) > 0;
    if (isSameShoe(stored.shoeId, shoeId) || (shoeId && !canWear)) return null;
    return {...stored, shoeId: shoeId || undefined, shoeName: shoeId ? shoeName : undefined};
  });
}

/** Adds up every shoe anew from the stored runs. */
export async function reCreateShoe(): Promise<SaveCode> {
  return (await rebuildShoes()).code;
}

/** Takes the shoes of a file that this phone doesn't know yet, with what their stored runs add up to. */
export async function mergeServerShoes({
  kbn,
  shoeList,
}: {
  kbn?: string;
  shoeList?: Shoe[];
}): Promise<SaveCode> {
  if (kbn !== 'shoe' || !Array.isArray(shoeList)) return -1;
  const runs = await readList();
  return changeShoes(shoes => mergeShoes(shoes, shoeList, runs));
}

/** Takes the shoes of a backup that this phone doesn't know yet, with all that they have run. */
export async function takeShoes(backup: Shoe[], isNew: boolean): Promise<SaveCode> {
  const runs = await readList();
  return changeShoes(shoes => restoreShoes(shoes, backup, runs, isNew));
}
