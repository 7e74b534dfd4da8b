import {GetMyShoeList, StoreReadError} from '@/shell/LocalStore';
import {knownRows} from '@/shell/storedList';
import type {Shoe} from '@/types/run';

export const knownShoes = knownRows<Shoe>({field: 'storageMyShoeJson', read: GetMyShoeList});

/** Damaged shoes have been kept aside; what the runs say about them comes back with the next rebuild. */
export async function newestShoes(): Promise<Shoe[]> {
  await knownShoes.load();
  if (knownShoes.state() === 'failed') throw new StoreReadError('shoes');
  return knownShoes.rows();
}
