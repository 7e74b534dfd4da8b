import {tellAfterRun} from '@/shell/afterRun';
import {isEmpty} from '@/shell/CommonUtil';
import {DamagedDocumentError} from '@/shell/LocalStore';
import type {RunSummary, StoredRunDetail} from '@/types/run';
import {getFreeResult, getRaceResult, getTimeResult, getZizResult} from '../ResultBuilder';
import type {AnyRun} from '../storedForm/storedRun';
import {getSummaryResult} from '../storedForm/summary';
import {type AddRun, addRun, changeRun, type StoringChoices} from './changes';
import {readList, runKeys} from './documents';
import {rebuildList} from './rebuild';
import {type FindTwin, takeWords} from './sameRun';
import {hasOwnWords} from './words';

type Start = number | null | undefined;

/** False when a run of the list has exactly this start time. */
export const checkStartTime = (list: RunSummary[], start: Start): boolean =>
  isEmpty(start) || !list.some(row => row.startTimeMilliSecond === start);

const MINUTE = 60_000;

/** Looks for a run that starts within a minute of this time. */
export function checkStartTime_10min(list: RunSummary[], start: Start) {
  const row = isEmpty(start)
    ? undefined
    : list.find(({startTimeMilliSecond: other}) => other && Math.abs(other - start) <= MINUTE);
  return {key: row?.startTimeMilliSecond ?? null, same: row !== undefined};
}

/**
 * Two recordings of one run start within a minute. So does a run after a false start, but then the first is over when the
 * second begins.
 */
function isRecordedTwice(a: RunSummary, b: RunSummary): boolean {
  if (!a.startTimeMilliSecond || !b.startTimeMilliSecond) return false;
  const gap = b.startTimeMilliSecond - a.startTimeMilliSecond;
  const first = gap < 0 ? b : a;
  return gap === 0 || (Math.abs(gap) <= MINUTE && Math.abs(gap) < 1000 * Number(first.totalSecond));
}

/** Without a start time two runs are the same when they agree in all that the list shows of them. */
const findImported: FindTwin = (list, run) => {
  const summary = getSummaryResult(run);
  if (!isEmpty(run.startTimeMilliSecond)) return list.find(row => isRecordedTwice(row, summary));
  const {date, kbn, totalDistance, totalSecond} = summary;
  return list.find(
    row =>
      row.date === date &&
      row.kbn === kbn &&
      Number(row.totalDistance) === Number(totalDistance) &&
      Number(row.totalSecond) === Number(totalSecond),
  );
};

/**
 * Adds a run that comes from a file or from another app. 0: added. 1: it was there already, and has got what it lacked of
 * name, note and shoe. -2: not stored.
 */
export async function saveDetail2LocalResult(run: AnyRun): Promise<0 | 1 | -2> {
  return (await importRun(run)).code;
}

/** The same, within a batch too; answers also where the run lies. */
export async function importRun(
  run: AnyRun,
  add: AddRun = addRun,
  choices?: StoringChoices,
): Promise<{code: 0 | 1 | -2; key: string}> {
  const copy = {...choices, isCopy: true};
  const {code, key} = await add(isEmpty(run.totalDistance) ? withTotals(run) : run, findImported, copy);
  if (code === 1 && hasOwnWords(run)) await changeRun(key, stored => withNews(stored, run), copy);
  return {code: code < 0 ? -2 : code === 0 ? 0 : 1, key};
}

/** Of another recording of the same minutes a run takes the shoe alone. */
function withNews(run: Readonly<StoredRunDetail>, {polylines, ...file}: AnyRun): StoredRunDetail | null {
  const {shoeId, shoeName} = file;
  const isShod = run.shoeId || !(shoeId || shoeName);
  return takeWords(run, file) ?? (isShod ? null : {...run, shoeId, shoeName});
}

/** Some run files hold what the run screen recorded, before anybody added it up. */
function withTotals(run: AnyRun): AnyRun {
  if (run.kbn === 'ziz') return {...run, ...getZizResult(run)};
  const build = {free: getFreeResult, time: getTimeResult, race: getRaceResult};
  if (run.kbn !== 'free' && run.kbn !== 'time' && run.kbn !== 'race') return run;
  const built = build[run.kbn](run);
  return {...run, ...built, name: run.name || built.name};
}

/** Makes the results list anew from the stored runs. */
export async function reCreateResultList() {
  const {code, damaged} = await rebuildList();
  if (damaged.length > 0) {
    tellAfterRun(`\r\n${damaged.length}个跑步数据不能读取，在列表中保留原来的记录\n\n${damaged.join('\n')}`);
  }
  return code;
}

/** All rows of the results list. One that is lost or damaged is made anew from the runs; a failed read is an error. */
export async function readOrRebuildList(): Promise<RunSummary[]> {
  const list = await readWhole();
  if (list.length > 0) return list;
  await reCreateResultList();
  return readWhole();
}

async function readWhole(): Promise<RunSummary[]> {
  try {
    return await readList();
  } catch (error) {
    if (error instanceof DamagedDocumentError) return [];
    throw error;
  }
}

/** Forgets where runs were imported from; answers how many had a file and lost it, and how many couldn't be changed. */
export async function deleteResultFilePath(progress?: (no: number, max: number) => void) {
  const outcome = {count: 0, failed: 0};
  const keys = await runKeys();
  for (const [index, key] of keys.entries()) {
    progress?.(index + 1, keys.length);
    const {code} = await changeRun(key, run => (run.filePath ? {...run, filePath: undefined} : null));
    if (code === 0) outcome.count++;
    else if (code < 0) outcome.failed++;
  }
  return outcome;
}
