import {isEmpty} from '@/shell/CommonUtil';
import {GetRunDetail} from '@/shell/LocalStore';
import type {Lap, RunSummary, StoredRunDetail} from '@/types/run';
import {getKey} from '../storedForm/keys';
import {readRunOf, readStored, type StoredRun} from './documents';
import {activitiesOf, type Facts, hasActivities, kilometresOf, MINUTE, mayHoldMore} from './sameRun';

/*
 * A joined run and its parts may come in by different ways. A part is known by the watch's activities that it was made of,
 * and one without any by its laps.
 */

/** The stored runs with activities of the new one; the one with the most of them comes first. */
export async function findSharing(run: StoredRunDetail, rows: RunSummary[]): Promise<RunSummary[]> {
  const activities = new Set(activitiesOf(run));
  if (activities.size === 0) return [];
  const sharing = new Map<string, RunSummary>();
  for (const row of rows) {
    const {yjxId, yjxIds} = row;
    const isSharing = yjxIds
      ? yjxIds.some(id => activities.has(String(id)))
      : !isEmpty(yjxId) && activities.has(String(yjxId));
    if (isSharing && !sharing.has(getKey(row)) && (await GetRunDetail(getKey(row))))
      sharing.set(getKey(row), row);
  }
  return [...sharing.values()].sort((a, b) => activitiesOf(b).length - activitiesOf(a).length);
}

const DAY = 24 * 60 * MINUTE;

/** The stored runs that a new one was joined of, or into, and of which no activity tells that. */
export async function findJoined(run: StoredRunDetail, rows: RunSummary[]): Promise<RunSummary[]> {
  const joined = new Map<string, RunSummary>();
  for (const row of rows) {
    const isPart = mayHoldMore(run) && mayHold(run, row);
    if (!isPart && !mayHold(row, run)) continue;
    const here = await readRunOf(row);
    if (here && (isPart ? holds(run, here) : holds(here, run))) joined.set(getKey(row), row);
  }
  return [...joined.values()];
}

/** Only free runs of a day are joined. Other runs needn't be looked into. */
function mayHold(whole: Facts, part: Facts): boolean {
  const later = Number(part.startTimeMilliSecond) - Number(whole.startTimeMilliSecond);
  const isWithin = later >= 0 && later < DAY && kilometresOf(whole) > kilometresOf(part);
  return isWithin && whole.kbn === 'time' && part.kbn === 'time' && !hasActivities(part);
}

/** Whether a run was joined of this one and others: its laps stand there in a row, and at their time. */
function holds(whole: StoredRunDetail, part: StoredRunDetail): boolean {
  const [laps, own] = [whole, part].map(({resultList = []}) => resultList);
  if (!mayHoldMore(whole) || own.length === 0) return false;
  let untilPart = Number(part.startTimeMilliSecond) - Number(whole.startTimeMilliSecond);
  for (const [index, {realRunSecond, realRestSecond}] of laps.entries()) {
    const isItsTime = Math.abs(untilPart) <= MINUTE;
    if (isItsTime && own.every((lap, after) => isSameLap(lap, laps[index + after]))) return true;
    untilPart -= 1000 * ((Number(realRunSecond) || 0) + (Number(realRestSecond) || 0));
  }
  return false;
}

/** The rest may have grown by the pause between two parts. */
const isSameLap = (a: Lap, b: Lap | undefined) =>
  metresOf(a) === metresOf(b) && a.realRunSecond === b?.realRunSecond;
const metresOf = (lap: Lap | undefined) => lap?.realDistanceGPS ?? lap?.realDistance;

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
