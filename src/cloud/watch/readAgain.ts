import {exists} from '@/platform/files';
import type {ActivityRun} from '@/records/activity/feed';
import {yjxToStridon} from '@/records/activity/yjxToStridon';
import {isTrackFileKind, readTrackFile} from '@/records/formats';
import {staysInFolder} from '@/records/RunDataUtil';
import {GetFileExt2} from '@/shell/CommonUtil';
import {BATCH_IMPORT_DIR, STRIDON_RUN_EXT} from '@/shell/Constants';
import type {LinkSettings} from '@/types/config';
import type {RunDetail} from '@/types/run';
import {explain, hasFailed} from '../answer';
import {readActivities, withToken} from './importActivities';
import {toImportSettings} from './options';
import {explainWatch, YjxClient} from './YjxClient';

/** Where a run came from. */
export type Source = Pick<RunDetail, 'yjxId' | 'yjxIds' | 'filePath'>;

/** Why there is no run, in words for the user. */
export class NoRun extends Error {}

/** The file of a run; nothing when it would lie outside the import folder. */
export const sourcePath = (filePath = '') =>
  staysInFolder(filePath) ? BATCH_IMPORT_DIR + filePath : undefined;

/** The run made anew from its source, by other rules. Rejects with `NoRun` when that gives none. */
export async function readAgain(
  source: Source,
  movingTime: number,
  options: LinkSettings,
): Promise<ActivityRun> {
  const run =
    source.yjxId || source.yjxIds
      ? await fromWatch(source, movingTime, options)
      : await fromFile(source, options);
  const laps = run?.resultList ?? [];
  // The watch was stopped a moment after its last lap.
  const resultList = laps.at(-1)?.realDistanceGPS === 0 ? laps.slice(0, -1) : laps;
  if (!run || !(Number(run.totalDistance) > 0)) throw new NoRun('\r\n没有轨迹数据');
  return {...run, resultList};
}

async function fromWatch({yjxId, yjxIds}: Source, movingTime: number, options: LinkSettings) {
  // Details alone don't tell that the token has run out.
  const user = await withToken(YjxClient.getUserInfo);
  if (user.is !== 'found') throw new NoRun(explainWatch(user));
  const ids = yjxIds ?? [yjxId];
  // The time is that of the whole run, and the times of its activities are added up.
  const feeds = ids.map((activity_id, index) => ({
    activity_id,
    moving_time: index === 0 ? movingTime : 0,
    desc: '',
  }));
  const activity = await readActivities(feeds);
  if (hasFailed(activity)) throw new NoRun(explain(activity));
  if (activity.is !== 'found') return null;
  return yjxToStridon(activity.value.feed, activity.value.detail, false, toImportSettings(options));
}

async function fromFile({filePath = ''}: Source, options: LinkSettings) {
  const path = sourcePath(filePath);
  if (!path || !(await exists(path))) throw new NoRun('\r\n文件不存在');
  const kind = GetFileExt2(filePath);
  if (kind === STRIDON_RUN_EXT) throw new NoRun('\r\npace文件不需要重读，只重读gpx/tcx/fit文件');
  return isTrackFileKind(kind) ? (await readTrackFile(path, kind, toImportSettings(options)))?.run : null;
}
