import {makeQueue} from '@/platform/queue';
import {GetCopyChanges, SetCopyChanges} from '@/shell/LocalStore';
import type {RunDetail, StoredRunDetail} from '@/types/run';
import {cloud} from '.';
import {type Answer, malformed, none} from './answer';
import {type CloudRun, toCloudRun} from './cloudRun';

/*
 * What copies in the cloud lack of their runs. A change is noted before it goes to the copy, and stays noted until it has
 * arrived: what didn't goes with the next backup. A copy that was deleted lacks all, should its run come back out of a file.
 */

export type CopyChange = 'name' | 'shoe' | 'laps' | 'all';

/** The changes that each copy may lack. Notes that can't be read keep nothing from the cloud. */
export const readChanges = () => GetCopyChanges().catch((): Record<string, string[]> => ({}));

const inTurn = makeQueue();

const setChanges = (copy: string, set: (noted: string[]) => string[]) =>
  inTurn(async () => {
    const {[copy]: noted = [], ...others} = await readChanges();
    const changes = set(noted);
    if (changes.length === noted.length) return;
    await SetCopyChanges(changes.length > 0 ? {...others, [copy]: changes} : others);
  });

export const noteChange = (copy: string, change: CopyChange) => setChanges(copy, noted => [...noted, change]);

/** The first changes have arrived, or all. Those that came while they were on their way stay noted. */
export const forgetChanges = (copy: string, count = Number.POSITIVE_INFINITY) =>
  setChanges(copy, noted => noted.slice(count));

type Copied = Pick<StoredRunDetail, 'date' | 'deviceId'>;

/** A server in trouble may know of nothing: a copy is missing when the list of its day is there and lacks it. */
async function confirmMissing(
  answer: Answer<unknown>,
  copy: string,
  {date, deviceId = ''}: Copied,
): Promise<Answer<unknown>> {
  if (answer.is !== 'none') return answer;
  const day = {fromDay: date, toDay: date};
  const ids = await cloud.backup.GetDataTransfer_objectID_list({deviceId, kind: 'normalRun', ...day});
  if (ids.is !== 'found') return ids;
  return ids.value.includes(copy) ? malformed : none;
}

/** Deletes a copy of a run or of one of its parts. */
export async function deleteCopy(copy: string, run: Copied): Promise<Answer<unknown>> {
  await noteChange(copy, 'all');
  return confirmMissing(await cloud.backup.DeleteDataTransfer(copy), copy, run);
}

/** A run that is longer than an item of the cloud can be. */
export type TooLong = {is: 'tooLong'; date: string; length: number};

/** Brings these changes into a copy, and leaves the rest as it lies there. */
export async function changeCopy(
  copy: string,
  run: RunDetail,
  changes: string[],
): Promise<Answer<unknown> | TooLong> {
  const isWhole = changes.includes('all');
  let fields: Partial<CloudRun> = {};
  if (isWhole || changes.includes('laps')) {
    const {data, length, fits} = toCloudRun(run);
    if (!fits) return {is: 'tooLong', date: run.date, length};
    if (isWhole)
      return confirmMissing(await cloud.backup.UpdateDataTransfer_DataDetail(copy, data), copy, run);
    const {name, comment, resultList, distance, totalMeter, totalDistance} = data;
    const {totalSecond, totalTime, averagePace} = data;
    const metres = {distance, totalMeter, totalDistance};
    fields = {name, comment, resultList, ...metres, totalSecond, totalTime, averagePace};
  }
  if (changes.includes('name')) fields = {...fields, name: run.name, comment: run.comment};
  if (changes.includes('shoe')) {
    fields = {...fields, shoeId: run.shoeId ?? '', shoeName: run.shoeName ?? ''};
  }
  return confirmMissing(await cloud.backup.UpdateDataTransfer(copy, fields), copy, run);
}
