/*
 * What lists and details change in stored runs. A run is named by its key, or by its start time right after a run or an
 * import. Each change happens once, whoever is on screen, and answers when it is stored: an edit is over only with code 0.
 * Then every open list and detail hears "RUN_CHANGED" and reads the run again.
 */
import {showMessage} from '@/platform/message';
import {deleteSources} from '@/records/formats/importedFiles';
import {changeShoe, setCadenceStep2ZIZ} from '@/records/RunDataUtil';
import {changeRun, type RunAnswer, readRun, removeRun} from '@/records/runStore';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {keepActivitiesAway} from '@/shell/linkSettings';
import type {StoredRunDetail} from '@/types/run';
import {followAll, followDeletion, followExclusion, followLaps, followName, followShoe} from './cloudCopies';
import {offerRebuild} from './offerRebuild';
import {editHeartRate, editRun, type HeartRateEdit, type RunEdit} from './runEdits';

export type {HeartRateEdit, RunAnswer, RunEdit};

type RunKey = string | number;

/** Corrects laps, name and comment, and the totals when the running time has changed. */
export async function modifyRun(run: RunKey, edit: RunEdit): Promise<RunAnswer> {
  const answer = await change(run, stored => editRun(stored, edit), 'delete');
  if (answer.code === 0 && edit.totals) await handCadenceOver(edit.totals);
  if (answer.code === 0) void followLaps(answer.key, !!edit.totals);
  return answer;
}

export async function modifyRunName(run: RunKey, name: string, comment: string): Promise<RunAnswer> {
  const answer = await change(run, stored => ({...stored, name, comment}));
  if (answer.code === 0) void followName(answer.key);
  return answer;
}

/** The empty id takes the run off its shoe. Code 1: it wears that shoe already, or has no distance or time to count. */
export async function selectShoe(run: RunKey, shoeId: number | string, shoeName: string): Promise<RunAnswer> {
  const answer = announce(run, await changeShoe(run, shoeId, shoeName));
  if (answer.code === 0) void followShoe(answer.key);
  return answer;
}

/**
 * Replaces the heart rate or clears it. A new start time moves the run to a new key, which the answer names. Code 1:
 * another run starts at that time, so nothing has changed.
 */
export async function resetHeartRate(run: RunKey, edit: HeartRateEdit): Promise<RunAnswer> {
  const answer = await change(run, stored => editHeartRate(stored, edit, GlobalState.config.zone), 'delete');
  if (answer.code === 1) showMessage('\r\n另一次跑步也在这个时间开始，没有修改。');
  if (answer.code === 0) void followAll(answer.key);
  return answer;
}

/** Leaves a run out of the statistics, or takes it back. The list offers this, so opening the run from it is no help. */
export async function exceptRunResult(run: RunKey, isExcept: boolean): Promise<RunAnswer> {
  const except = (stored: Readonly<StoredRunDetail>) => ({...stored, isExcept: isExcept || undefined});
  const answer = await change(run, except, 'except', offerRebuild);
  if (answer.code === 0) void followExclusion(answer.key);
  return answer;
}

/** Forgets the file that a run was imported from. */
export const dropFilePath = (run: RunKey): Promise<RunAnswer> =>
  change(run, stored => ({...stored, filePath: undefined}));

/** Deletes a run for good, with the files that it was imported from. Whoever calls this has asked the user. */
export async function deleteRun(run: RunKey): Promise<RunAnswer> {
  const stored = await readRun(run).catch(() => null);
  const answer = await removeRun(run);
  if (answer.code !== 0) return answer;
  await deleteSources(answer.key, stored?.filePath).catch(() => {});
  raise('RUN_CHANGED', String(run), null);
  raise('REFRESH_CHART', 'delete');
  // The import at the next start would bring the run back.
  await keepActivitiesAway(stored?.yjxIds ?? [stored?.yjxId].filter(id => id !== undefined));
  followDeletion(stored);
  return answer;
}

async function change(
  run: RunKey,
  edit: (stored: Readonly<StoredRunDetail>) => ReturnType<typeof editRun>,
  chartReason?: 'delete' | 'except',
  tellMissing?: () => void,
): Promise<RunAnswer> {
  return announce(run, await changeRun(run, edit), chartReason, tellMissing);
}

function announce(
  run: RunKey,
  answer: RunAnswer,
  chartReason?: 'delete' | 'except',
  tellMissing = () => showMessage('\r\n请从数据一览重新进入明细，再次修改\n\n'),
): RunAnswer {
  if (answer.code === -1) tellMissing();
  if (answer.code === 0) {
    raise('RUN_CHANGED', String(run), answer.key);
    if (chartReason) raise('REFRESH_CHART', chartReason);
  }
  return answer;
}

/** An activity that was read again from a watch gives its cadence to the run that the phone recorded meanwhile. */
async function handCadenceOver(activity: NonNullable<RunEdit['totals']>) {
  const run = await setCadenceStep2ZIZ(activity);
  if (!run?.startTimeMilliSecond) return;
  const key = String(run.startTimeMilliSecond);
  raise('RUN_CHANGED', key, key);
  if (run.name && run.name !== activity.name) showMessage(`\n步频数据已同步到[${run.name}]\n`);
}
