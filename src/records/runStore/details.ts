import type {SaveCode} from '@/shell/LocalStore';
import type {AnyRun} from '../storedForm/storedRun';
import {setRun} from './changes';
import {readRun} from './documents';

export const GetRunDetailJson = readRun;

/** Stores a whole run and its row in the list; answers the store's code. */
export async function SetRunDetailJson(key: string | number, run: AnyRun): Promise<SaveCode> {
  const {code} = await setRun(key, run);
  return code === 1 ? 0 : code;
}

/** Only since this version the points of a track have times. */
export const canParseGpxByDetail = (ver: number | undefined) => ver !== undefined && ver >= 4;
