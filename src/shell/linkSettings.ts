import {onTabNews} from '@/platform/acrossTabs';
import type {Config, LinkSettings} from '@/types/config';
import {GlobalState} from './GlobalState';
import {GetZirorededo, linkDocument, type SaveCode, SetZirorededoJson} from './LocalStore';
import {changeSettings, saveSettings} from './settings';

/*
 * The link to the watch account and the rules for imported laps. Everybody reads them in `GlobalState.ZiRorEdedo`; whoever
 * changes one does it here.
 */

/** The identity, which hangs on the link, reaches the app's other tabs with the settings. */
const tellTabs = onTabNews('link', (link: LinkSettings) => {
  GlobalState.ZiRorEdedo = link;
});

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

export async function saveLinkSettings(changes: Partial<LinkSettings> = {}): Promise<SaveCode> {
  Object.assign(GlobalState.ZiRorEdedo, changes);
  const code = await SetZirorededoJson(GlobalState.ZiRorEdedo);
  if (code === 0) tellTabs(GlobalState.ZiRorEdedo);
  return code;
}

/** The import looks 30 days back, at most. */
const MOST_KEPT_AWAY = 300;

/** The import at the start of the app leaves these activities out. When the runner asks for them, they come. */
export async function keepActivitiesAway(ids: (number | string)[]) {
  if (ids.length === 0 || !(await loadLinkSettings())) return;
  const {deletedIds = []} = GlobalState.ZiRorEdedo;
  await saveLinkSettings({deletedIds: [...new Set([...deletedIds, ...ids])].slice(-MOST_KEPT_AWAY)});
}

/**
 * Changes the link and the identity that hangs on it, both or neither: half of it would bind the account to the wrong
 * installation.
 */
export async function saveLinkAndIdentity(
  link: Partial<LinkSettings>,
  identity: Partial<Config>,
): Promise<SaveCode> {
  const before = {...GlobalState.config};
  const linked = {...GlobalState.ZiRorEdedo, ...link};
  const code = await saveSettings(identity, [linkDocument(linked)]);
  if (code === 0) {
    GlobalState.ZiRorEdedo = linked;
    tellTabs(linked);
  } else changeSettings(before);
  return code;
}
