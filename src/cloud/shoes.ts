import {makeQueue} from '@/platform/queue';
import {LIST_FILES} from '@/records/formats/listFiles';
import {takeShoes} from '@/records/shoes/shoeList';
import {BMOB_MAX_LENGTH} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {GetMyShoeList, type SaveCode} from '@/shell/LocalStore';
import {saveSettings} from '@/shell/settings';
import type {Shoe} from '@/types/run';
import {cloud} from '.';
import {type Answer, hasFailed, notStored, type Obstacle} from './answer';
import type {ShoeBackup} from './clients/backup';
import {backupId} from './identity';

/** Below 0 nothing was sent, and `msg` tells why. */
export type ShoeAnswer = {status: 0 | -1 | -2 | -3; msg: string};

const inTurn = makeQueue();
const done: ShoeAnswer = {status: 0, msg: ''};
const unread = (): ShoeAnswer => ({status: -1, msg: '\n跑鞋数据读取失败\n'});
const refused = (status: -2 | -3): ShoeAnswer => ({status, msg: '\n网络链接失败!请稍候再试\n'});

/** The shoes as they are backed up: without what only a screen needs, and without empty fields. */
function toBackup(shoes: (Shoe & {oldIndex?: number})[]): ShoeBackup {
  const shoeList = shoes.map(({oldIndex, imageName, memo, ...shoe}) => ({
    ...shoe,
    ...(imageName && {imageName}),
    ...(memo && {memo}),
  }));
  return {kbn: 'shoe', shoeList};
}

/** Takes in the shoes of the cloud that this phone doesn't have. "none" when there are none in the cloud. */
export const restoreShoes = () => inTurn(takeIn);

async function takeIn(): Promise<Answer<unknown> | Obstacle> {
  const {objectId_shoe, knownShoeBackup} = GlobalState.config;
  const backup = await cloud.backup.GetDataTransfer_By_ObjectID(objectId_shoe);
  if (backup.is !== 'found') return backup;
  const isNew = objectId_shoe !== knownShoeBackup;
  const take = ({shoeList}: {shoeList: Shoe[]}) => takeShoes(shoeList, isNew);
  const code = await LIST_FILES.shoe.take(backup.value, take).catch((): SaveCode => -1);
  if (code !== 0) return notStored(code);
  await saveSettings({knownShoeBackup: objectId_shoe});
  return backup;
}

/** Backs the list of shoes up. Each call sends the newest list, after those before it. */
export const uploadShoes = (): Promise<ShoeAnswer> =>
  inTurn(async () => {
    const answer = await send().catch(unread);
    const hasUnsentShoes = answer.status < 0;
    if (hasUnsentShoes !== !!GlobalState.config.hasUnsentShoes) await saveSettings({hasUnsentShoes});
    return answer;
  });

async function send(): Promise<ShoeAnswer> {
  const {objectId_shoe, knownShoeBackup} = GlobalState.config;
  if (objectId_shoe && objectId_shoe !== knownShoeBackup) {
    // The backup of another phone would be replaced by a list that lacks its shoes.
    const restored = await takeIn();
    if (hasFailed(restored)) return refused(-3);
  }
  const shoes = await GetMyShoeList();
  if (shoes.length === 0) return {status: 0, msg: '没有跑鞋数据'};
  const backup = toBackup(shoes);
  const {length} = JSON.stringify(backup.shoeList);
  if (length > BMOB_MAX_LENGTH) {
    return {status: -1, msg: `\r\n数据太大，不能上传，请反馈！谢谢\n\n${length}`};
  }
  if (objectId_shoe) {
    const replaced = await cloud.backup.UpdateDataTransfer_DataDetail(objectId_shoe, backup);
    if (hasFailed(replaced)) return refused(-3);
    if (replaced.is === 'found') return done;
  }
  const added = await cloud.backup.AddDataTransfer(backupId(GlobalState.config), 'shoe', '', backup);
  if (added.is !== 'found') return refused(-2);
  await saveSettings({objectId_shoe: added.value, knownShoeBackup: added.value});
  // The installation's record leads other phones to the shoes.
  await cloud.devices.SetActiveDayByDeviceId(GlobalState.config.deviceId_init);
  return done;
}
