/*
 * Starts the jobs that rework the stored runs: packing, merging and rebuilding of results and shoe
 * totals. Each goes through `workOnRuns` to `runWork`, which lets one job run at a time and tells
 * the text that the job answers. An undefined answer ends the job without a message.
 */
import dayjs from 'dayjs';
import {showMessage} from '@/platform/message';
import {mergeSameDay, reCreateResultList, reCreateShoe} from '@/records/RunDataUtil';
import {getSysDate} from '@/shell/CommonUtil';
import {raise} from '@/shell/events';
import type {Step} from '@/shell/job';
import {runWork} from '../work';
import {zipHeartRates, zipTracks} from './compress';

const OK = '\r\nOK\n';

/** Works on the stored runs; then all who show them read again. */
const workOnRuns = (reason: string, work: (step: Step) => Promise<string | undefined>) =>
  runWork('正在处理...', async step => {
    const answer = await work(step);
    // Raised even when some runs failed, since the others have changed. If the work throws, this
    // is skipped and `runWork` tells the error.
    raise('REFRESH_RUN_RESULT_LIST', reason);
    return answer;
  });

const compress = (reason: string, zip: (step: Step) => Promise<number>) =>
  workOnRuns(reason, async step => {
    const failed = await zip(step);
    return failed === 0 ? OK : `\r\n${failed}个跑步数据没有压缩\n`;
  });

export const zipGPS = () => compress('zipGPS', zipTracks);
export const zipHeartRate = () => compress('zipHeartRate', zipHeartRates);

/** What is wrong with the days of a merge; the empty text when nothing is. Each may be left open. */
export function checkMergeDays(from: string, to: string, today: string): string {
  // Days of the form YYYY-MM-DD sort as text in the order of time, so plain comparison is enough.
  // Both 2000-01-01 and today are allowed.
  const isPossible = (day: string) =>
    dayjs(day, 'YYYY-MM-DD', true).isValid() && day >= '2000-01-01' && day <= today;
  if ([from, to].some(day => day && !isPossible(day))) {
    return '\r\n请输入2000年后的日期\n且不能是未来的日期\n';
  }
  // The same day twice is a valid period of one day.
  return from && to && from > to ? '\n期间的开始和终了相矛盾\n' : '';
}

export async function mergeRuns(from: string, to: string) {
  // Checked before the job starts, so a fault is told at once even while other work is going on.
  const fault = checkMergeDays(from, to, getSysDate());
  if (fault) showMessage(fault);
  else await workOnRuns('mergeSameDay', async () => `\r\n合并数据${await mergeSameDay(from, to)}个\n`);
}

/** The store has told why something wasn't stored. */
const okIfStored = (code: number) => (code === 0 ? OK : undefined);

export const rebuildResults = () =>
  workOnRuns('reCreateResultList', async () => okIfStored(await reCreateResultList()));

export const rebuildShoeTotals = () =>
  showMessage('\r\n将清空现在的跑鞋数据，\n重新统计跑鞋数据。\n确定？\n', [
    {text: 'No，再想想', style: 'cancel'},
    {
      text: 'Yes，确定',
      onPress: () => void workOnRuns('recreate shoe', async () => okIfStored(await reCreateShoe())),
    },
  ]);
