import type {LinkSettings} from '@/types/config';
import {GlobalState} from './GlobalState';
import {GetZirorededo, type SaveCode, SetZirorededoJson} from './LocalStore';

/*
 * The link to the watch account and the rules for imported laps. Everybody reads them in `GlobalState.ZiRorEdedo`; whoever
 * changes one does it here.
 */

let reading: Promise<boolean> | undefined;

/**
 * Reads the stored record, once. False when it can't be read: then the link in memory is an empty one, which says nothing
 * of the account.
 */
export function loadLinkSettings(): Promise<boolean> {
  reading ??= read();
  return reading;
}

async function read(): Promise<boolean> {
  try {
    GlobalState.ZiRorEdedo = await GetZirorededo();
    return true;
  } catch {
    // The store has told the user. The next who asks tries again.
    reading = undefined;
    return false;
  }
}

export function saveLinkSettings(changes: Partial<LinkSettings> = {}): Promise<SaveCode> {
  Object.assign(GlobalState.ZiRorEdedo, changes);
  return SetZirorededoJson(GlobalState.ZiRorEdedo);
}
