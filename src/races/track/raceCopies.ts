import {cloud, explain, hasFailed, isUploaded} from '@/cloud';
import {notStored, unfit} from '@/cloud/answer';
import {goThrough, type Outcome} from '@/cloud/goThrough';
import {missedOf, openBackup, tell} from '@/cloud/transferSteps';
import {trackRaces} from '@/records/lists';
import {BMOB_MAX_LENGTH} from '@/shell/Constants';
import {makeJob} from '@/shell/job';
import {trackRace} from '@/shell/tables/races';
import type {TrackRaceRecord} from '@/types/races';
import {changeRace, has, insertRace} from './myRaces';

/* The copies of track races in the cloud. Both ways go on while their dialog is hidden, and end in one message. */

const job = makeJob();
export const useRaceTransfer = job.useProgress;
type Step = Parameters<Parameters<typeof job.run>[0]>[0];

/** The list as it is stored; null when it can't be read, of which the store has told. */
async function readRaces(): Promise<readonly TrackRaceRecord[] | null> {
  if (trackRaces.state() !== 'read') await trackRaces.load();
  return trackRaces.state() === 'failed' ? null : trackRaces.rows();
}

/** Sends every race that has no copy under this runner's backup id yet, the oldest first. */
export const upload = () => job.run(uploadRaces);

async function uploadRaces(step: Step) {
  const backup = await openBackup();
  const races = backup && (await readRaces());
  if (!races) return;
  const missing = races.filter(race => !isUploaded(race, backup)).reverse();
  const sum = await goThrough(missing, race => uploadRace(race, backup), step);
  tell(
    sum.done > 0 ? `数据上传成功! (${sum.done})` : sum.missed === 0 && '没有新的数据需要上传!',
    missedOf(sum, '没有上传'),
  );
}

async function uploadRace(race: TrackRaceRecord, backup: string): Promise<Outcome> {
  const {day, raceName, fireTimeMillisecond: gun} = race;
  if (JSON.stringify(race).length > BMOB_MAX_LENGTH) {
    return unfit(`数据太大，不能上传：${day} ${raceName}`);
  }
  const copy = await cloud.backup.AddDataTransfer(backup, 'TrackRace', day, race);
  if (copy.is !== 'found') return copy.is === 'none' ? 'passed' : copy;
  const code = await changeRace(gun, {objectId: copy.value, deviceId: backup});
  if (code !== 0) return notStored(code);
  if (has(trackRaces.rows(), race)) return 'done';
  // Deleted on this phone meanwhile.
  await cloud.backup.DeleteDataTransfer(copy.value);
  return 'passed';
}

/** Takes the races that are in the cloud and not on this phone. */
export const download = () => job.run(downloadRaces);

async function downloadRaces(step: Step) {
  const deviceId = await openBackup();
  const races = deviceId && (await readRaces());
  if (!races) return;
  const exclude = races.flatMap(({objectId}) => objectId || []);
  const ids = await cloud.backup.GetDataTransfer_objectID_list({deviceId, kind: 'TrackRace', exclude});
  if (hasFailed(ids)) return tell(explain(ids));
  if (ids.is === 'none' || ids.value.length === 0) return tell('没有可下载的数据！');

  const sum = await goThrough(ids.value, id => downloadRace(id, deviceId), step);
  tell(
    (sum.done > 0 || sum.missed === 0) && `数据下载成功!(${sum.done})`,
    sum.there > 0 && `手机上已有：${sum.there}`,
    missedOf(sum, '没有下载'),
  );
}

async function downloadRace(objectId: string, deviceId: string): Promise<Outcome> {
  const item = await cloud.backup.GetDataTransfer_By_ObjectID(objectId);
  if (hasFailed(item)) return item;
  if (item.is === 'none') return 'passed';
  const copy = trackRace(item.value);
  if (!copy) return unfit('数据格式错误');
  const race = {...copy, objectId, deviceId};
  const known = trackRaces.rows().find(({fireTimeMillisecond: gun}) => gun === race.fireTimeMillisecond);
  if (known) {
    // Otherwise it would be sent a second time.
    if (!isUploaded(known, deviceId)) await changeRace(known.fireTimeMillisecond, {objectId, deviceId});
    return 'there';
  }
  const code = await insertRace(race);
  return code === 0 ? 'done' : notStored(code);
}
