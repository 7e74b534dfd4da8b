import {isEmpty} from '@/shell/CommonUtil';
import {GetRunDetail} from '@/shell/LocalStore';
import type {RunSummary, StoredRunDetail} from '@/types/run';
import {getKey} from '../storedForm/keys';
import {getElapsedSecond} from '../storedForm/storedRun';
import {readRunOf, readStored, type StoredRun} from './documents';
import {holds, isJoined, mayHoldMore} from './joinedRun';
import {activitiesOf, type Facts, hasActivities, kilometresOf, MINUTE} from './recording';

/*
 * A joined run and its parts may come in by different ways. A part is known by the watch's activities that it was made of,
 * and one without any by its laps.
 */

/** The stored runs with activities of the new one; the one with the most of them comes first. */
export async function findSharing(run: StoredRunDetail, lists: RunSummary[][]): Promise<RunSummary[]> {
  const activities = new Set(activitiesOf(run));
  if (activities.size === 0) return [];
  const sharing = new Map<string, RunSummary>();
  for (const row of lists.flat()) {
    const {yjxId, yjxIds} = row;
    const isSharing = yjxIds
      ? yjxIds.some(id => activities.has(String(id)))
      : !isEmpty(yjxId) && activities.has(String(yjxId));
    if (isSharing && !sharing.has(getKey(row)) && (await GetRunDetail(getKey(row))))
      sharing.set(getKey(row), row);
  }
  return [...sharing.values()].sort((a, b) => activitiesOf(b).length - activitiesOf(a).length);
}

/** Rows of runs that aren't joined. A day may have dozens of files, and each that comes asks for all before it. */
const unjoined = new WeakSet<RunSummary>();

/** Those of a day's runs that stand in a new one, or in which it stands, and of which no activity tells that. */
export async function findJoined(run: StoredRunDetail, ofDay: RunSummary[]): Promise<RunSummary[]> {
  const joined = new Map<string, RunSummary>();
  const end = Number(run.startTimeMilliSecond) + 1000 * getElapsedSecond(run);
  for (const row of ofDay) {
    const isPart = isJoined(run) && mayHold(run, row) && Number(row.startTimeMilliSecond) < end;
    if (!isPart && (unjoined.has(row) || !mayHold(row, run))) continue;
    const here = await readRunOf(row);
    if (!here) continue;
    if (!isJoined(here)) unjoined.add(row);
    if (isPart ? holds(run, here) : holds(here, run)) joined.set(getKey(row), row);
  }
  return [...joined.values()];
}

/** Only free runs of a day are joined. Others needn't be looked into. */
const mayHold = (joined: Facts, run: Facts) =>
  joined.kbn === 'time' &&
  run.kbn === 'time' &&
  joined.date === run.date &&
  Number(run.startTimeMilliSecond) - Number(joined.startTimeMilliSecond) > -MINUTE &&
  kilometresOf(joined) > kilometresOf(run) &&
  !hasActivities(run);

/** Each distance is cut to a tenth. */
const ROUNDING = 0.15;

export const isLonger = (run: StoredRunDetail, rows: RunSummary[]) =>
  mayHoldMore(run) && kilometresOf(run) > rows.reduce((sum, row) => sum + kilometresOf(row) + ROUNDING, 0);

/** The stored runs as parts of this one; none when one of them holds anything else. */
export async function readParts(run: StoredRunDetail, rows: RunSummary[]): Promise<StoredRun[]> {
  const activities = activitiesOf(run);
  const parts: StoredRun[] = [];
  for (const row of rows) {
    const part = await readStored(getKey(row));
    const isWhollyTold = part && (!mayHoldMore(part.run) || holds(run, part.run));
    if (!isWhollyTold || activitiesOf(row).some(id => !activities.includes(id))) return [];
    parts.push(part);
  }
  return parts.sort((a, b) => Number(a.run.startTimeMilliSecond) - Number(b.run.startTimeMilliSecond));
}
