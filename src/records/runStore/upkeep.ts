import {tellAfterRun} from '@/shell/afterRun';
import {isEmpty} from '@/shell/CommonUtil';
import {DamagedDocumentError} from '@/shell/LocalStore';
import type {RunSummary} from '@/types/run';
import {changeRun} from './changes';
import {readList, runKeys} from './documents';
import {rebuildList} from './rebuild';
import {MINUTE} from './recording';

type Start = number | null | undefined;

/** False when a run of the list has exactly this start time. */
export const checkStartTime = (list: RunSummary[], start: Start): boolean =>
  isEmpty(start) || !list.some(row => row.startTimeMilliSecond === start);

/** Looks for a run that starts within a minute of this time. */
export function checkStartTime_10min(list: RunSummary[], start: Start) {
  const row = isEmpty(start)
    ? undefined
    : list.find(({startTimeMilliSecond: other}) => other && Math.abs(other - start) <= MINUTE);
  return {key: row?.startTimeMilliSecond ?? null, same: row !== undefined};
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
