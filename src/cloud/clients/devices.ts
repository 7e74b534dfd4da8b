import {getSysDateTime, isEmpty} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {flag, id, isRecord, type Kind, line, list, needed, number, record, type Table} from '@/shell/shapes';
import type {Config} from '@/types/config';
import {type Answer, firstOf, hasFailed, map, none, readAs} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';

/** What the cloud knows of one installation. */
export type DeviceRecord = {
  /** The installation's identity. */
  id: string;
  os?: string;
  version?: string;
  /** After a move to another phone "<nickname> --> <its id>". */
  memo?: string;
  /** Starts of the app, and the last of them. */
  count?: number;
  dami?: string;
  isAdmin?: boolean;
  isStridon?: boolean;
  isMorvel?: boolean;
  nickName?: string;
  /** The id under which the runner's backups lie, and that of the shoes among them. */
  uploadId?: string;
  shoe?: string;
  /** The watch account. */
  yjxUserId?: string;
  yjxUserName?: string;
  yjxToken?: string;
  /** The record whose rights this one took over. */
  oldId?: string;
};

export type DeviceClient = {
  /** Registers an installation with the rights and names of some settings, and answers its new id. */
  GetDeviceId(os: string, settings?: Readonly<Config>): Promise<Answer<string>>;
  GetDeviceInfo(id: string): Promise<Answer<DeviceRecord>>;
  /** Writes rights, names and ids of `record` into another; what it lacks stays as it is there. */
  SetAuthrityByDeviceId(id: string, record: Partial<DeviceRecord>): Promise<Answer<unknown>>;
  /** Marks the installation as in use, and binds it to the watch account that is linked now. */
  SetActiveDayByDeviceId(id: string): Promise<Answer<unknown>>;
  /** The runner's sign-ups for events follow. */
  SetNickName(id: string, nickName: string): Promise<Answer<unknown>>;
  DeleteDeviceById(id: string): Promise<Answer<unknown>>;
  /** The newest installation that is bound to a watch account. */
  GetAuthByUserId(yjxUserId: string): Promise<Answer<DeviceRecord>>;
};

/** Taken for absent, an odd one would cut the runner off from all backups: then the record is none. */
const backup: Kind<string | undefined> = value =>
  isEmpty(value) ? undefined : needed(id)(typeof value === 'string' ? value : undefined);

const FIELDS: Table<Omit<DeviceRecord, 'id'>> = {
  os: line,
  version: line,
  memo: line,
  count: number,
  dami: line,
  isAdmin: flag,
  isStridon: flag,
  isMorvel: flag,
  nickName: line,
  uploadId: backup,
  shoe: backup,
  yjxUserId: line,
  yjxUserName: line,
  yjxToken: line,
  oldId: line,
};
const bmobRecord = record({...FIELDS, objectId: needed(id)});
const ownRecord = record({...FIELDS, deviceId: needed(id)});
const signUps = list(record({objectId: needed(id), userName: line}));

const CARRIED = [
  ...(['isAdmin', 'isStridon', 'isMorvel', 'nickName', 'memo', 'dami', 'count', 'uploadId', 'shoe'] as const),
  ...(['yjxUserId', 'yjxUserName', 'yjxToken'] as const),
];
/** What a phone takes over from another one. Back ends send more, such as how old that one is. */
const toCarriedFields = (record: Partial<DeviceRecord>) => ({
  ...Object.fromEntries(CARRIED.filter(name => name in record).map(name => [name, record[name]])),
  oldId: record.id,
});

function activityFields() {
  const {config, VersionNo, ZiRorEdedo} = GlobalState;
  const {token, userInfo} = ZiRorEdedo;
  return {
    dami: getSysDateTime(),
    version: VersionNo,
    // A phone that took another one's identity over is bound to its account, without a link of its own.
    ...(userInfo.user_id && {
      yjxToken: token,
      yjxUserId: String(userInfo.user_id),
      yjxUserName: userInfo.name,
    }),
    shoe: config.objectId_shoe,
    nickName: config.nickName || userInfo.name,
  };
}

const fromBmob = (answer: Answer<unknown>): Answer<DeviceRecord> =>
  map(readAs(answer, bmobRecord), ({objectId, ...record}) => ({...record, id: objectId}));

const fromOwnServer = (answer: Answer<unknown>): Answer<DeviceRecord> =>
  map(readAs(answer, ownRecord), ({deviceId, ...record}) => ({...record, id: deviceId}));

export const bmobDevices = (bmob: Bmob): DeviceClient => ({
  GetDeviceId(os, settings = GlobalState.config) {
    const {VersionNo, buildVersion} = GlobalState;
    const {isAdmin, isStridon, isMorvel, nickName, deviceId_upload} = settings;
    return bmob.create('device', {
      os,
      count: 1,
      memo: `${VersionNo} ${buildVersion}`,
      dami: getSysDateTime(),
      isAdmin,
      isStridon,
      isMorvel,
      nickName,
      uploadId: deviceId_upload,
    });
  },
  GetDeviceInfo: async id => fromBmob(await bmob.read('device', id)),
  SetAuthrityByDeviceId: (id, record) => bmob.change('device', id, toCarriedFields(record)),
  SetActiveDayByDeviceId: id =>
    bmob.change('device', id, {...activityFields(), count: {__op: 'Increment', amount: 1}}),
  async SetNickName(id, nickName) {
    const answer = await bmob.change('device', id, {nickName});
    if (answer.is !== 'found') return answer;
    const query = {where: {userId: id}, limit: 1000, keys: 'objectId,userName'};
    const entries = readAs(await bmob.findAll('entry', query), signUps);
    if (entries.is !== 'found') return entries;
    for (const {objectId, userName} of entries.value) {
      if (userName === nickName) continue;
      const changed = await bmob.change('entry', objectId, {userName: nickName});
      if (hasFailed(changed)) return changed;
    }
    return answer;
  },
  DeleteDeviceById: id => bmob.remove('device', id),
  async GetAuthByUserId(yjxUserId) {
    // All installations without an account have the empty one.
    if (!yjxUserId) return none;
    const answer = await bmob.find('device', {
      where: {yjxUserId},
      order: '-createdAt',
      limit: 1,
      keys: 'objectId,nickName,isMorvel,isStridon,isAdmin,count,shoe,uploadId',
    });
    return fromBmob(firstOf(answer));
  },
});

export const ownDevices = (server: OwnServer): DeviceClient => ({
  GetDeviceId: async os =>
    map(fromOwnServer(await server.get('/createDevice', {os, version: GlobalState.VersionNo})), ({id}) => id),
  GetDeviceInfo: async deviceId => fromOwnServer(await server.get('/getDevice', {deviceId})),
  SetAuthrityByDeviceId: (deviceId, record) => server.change('/setAuth', {deviceId}, toCarriedFields(record)),
  SetActiveDayByDeviceId: deviceId => server.change('/setActive', {deviceId}, activityFields()),
  SetNickName: (deviceId, nickName) => server.change('/setNickName', {deviceId}, {nickName}),
  DeleteDeviceById: deviceId => server.get('/deleteDevice', {deviceId}),
  async GetAuthByUserId(yjxUserId) {
    const answer = await server.get('/getAuth', {yjxUserId});
    // This server answers a record without an id when nobody is bound to the account.
    const isNobody = answer.is === 'found' && isRecord(answer.value) && !answer.value.deviceId;
    return isNobody ? none : fromOwnServer(answer);
  },
});
