import {GlobalState} from '@/shell/GlobalState';
import {id, isRecord, list} from '@/shell/shapes';
import type {TrackRaceRecord} from '@/types/races';
import type {RunKind, Shoe} from '@/types/run';
import {type Answer, check, map, none} from '../answer';
import type {Bmob} from '../bmob';
import type {CloudRun} from '../cloudRun';
import {inTurn} from '../inTurn';
import type {OwnServer} from '../ownServer';

export type ShoeBackup = {kbn: 'shoe'; shoeList: Shoe[]};
export type BackupItem = CloudRun | ShoeBackup | TrackRaceRecord;

type Search = {
  /** The id under which the backups lie. */
  deviceId: string;
  kind: 'normalRun' | 'TrackRace';
  /** Days, both included. */
  fromDay?: string;
  toDay?: string;
  /** Items that nobody needs to hear of. */
  exclude?: string[];
};

export type BackupClient = {
  /** Stores an item under a backup id and answers its own. */
  AddDataTransfer(
    deviceId: string,
    kbn: RunKind | 'shoe' | 'TrackRace',
    day: string,
    data: BackupItem,
  ): Promise<Answer<string>>;
  /** Replaces an item whole. */
  UpdateDataTransfer_DataDetail(id: string, data: BackupItem): Promise<Answer<unknown>>;
  /** Changes some fields of a run and leaves the others as they lie there. */
  UpdateDataTransfer(id: string, changes: Partial<CloudRun>): Promise<Answer<unknown>>;
  DeleteDataTransfer(id: string): Promise<Answer<unknown>>;
  /** What lies in an item; who reads it must test its form. */
  GetDataTransfer_By_ObjectID(id: string): Promise<Answer<object>>;
  /** The ids of all items that match, oldest day first. */
  GetDataTransfer_objectID_list(search: Search): Promise<Answer<string[]>>;
};

const isRun = (value: unknown): value is object => isRecord(value) && !!value.kbn;
const dataOf = (record: unknown): unknown => Reflect.get(Object(record), 'data');

/** Ids alone, or records with theirs. */
const idsOf = list(row => id(isRecord(row) ? row.objectId : row));

const PAGE = 30;
/** More ids don't fit into an address. */
const MOST_EXCLUDED = 81;

export const bmobBackup = (bmob: Bmob): BackupClient => ({
  AddDataTransfer: async (deviceId, kbn, day, data) => {
    const {nickName} = GlobalState.config;
    return deviceId ? bmob.create('dataTransfer', {deviceId, kbn, day, data, nickName}) : none;
  },
  UpdateDataTransfer_DataDetail: (id, data) =>
    bmob.change('dataTransfer', id, {data, nickName: GlobalState.config.nickName}),
  UpdateDataTransfer(id, changes) {
    const fields = Object.entries(changes).map(([name, value]) => [`data.${name}`, value ?? null]);
    return bmob.change('dataTransfer', id, {
      ...Object.fromEntries(fields),
      nickName: GlobalState.config.nickName,
    });
  },
  DeleteDataTransfer: id => bmob.remove('dataTransfer', id),
  GetDataTransfer_By_ObjectID: async id =>
    check(map(await bmob.read('dataTransfer', id, 'data'), dataOf), isRecord),

  async GetDataTransfer_objectID_list({deviceId, kind, fromDay, toDay, exclude = []}) {
    if (!deviceId) return none;
    const where = {
      deviceId,
      ...(kind === 'TrackRace' && {kbn: kind}),
      ...((fromDay || toDay) && {day: {...(fromDay && {$gte: fromDay}), ...(toDay && {$lte: toDay})}}),
      ...(exclude.length > 0 && {objectId: {$nin: exclude.slice(0, MOST_EXCLUDED)}}),
    };
    const query = {where, order: 'day,createdAt', keys: 'objectId', limit: PAGE};
    const rows = await bmob.findAll('dataTransfer', query);
    return map(rows, items => (idsOf(items) ?? []).filter(id => !exclude.includes(id)));
  },
});

/** The server wants a day; no search finds an item with this one. */
const NO_DAY = '1999-09-09';

export const ownBackup = (server: OwnServer): BackupClient => {
  const read = async (objectId: string) => check(await server.get('/getResult', {objectId}), isRecord);
  const replace = (objectId: string, data: object) =>
    server.change('/updateResult', {objectId}, {data, nickName: GlobalState.config.nickName});

  return {
    AddDataTransfer(deviceId, kbn, day, data) {
      const fields = {kbn, day: day || NO_DAY, data, userName: GlobalState.config.nickName};
      return server.put('/addResult', {deviceId, ...fields}, 'objectId');
    },
    UpdateDataTransfer_DataDetail: replace,
    async UpdateDataTransfer(id, changes) {
      // This server takes whole items only: what isn't a run would be all that is left of it.
      const stored = check(await read(id), isRun);
      return stored.is === 'found' ? replace(id, {...stored.value, ...changes}) : stored;
    },
    DeleteDataTransfer: objectId => server.get('/deleteResult', {objectId}),
    GetDataTransfer_By_ObjectID: read,
    async GetDataTransfer_objectID_list({deviceId, kind, fromDay, toDay, exclude = []}) {
      const answer = await server.getList('/getResultList', {
        deviceId,
        ...(kind === 'TrackRace' && {kbn: kind}),
        ...(fromDay && {from: fromDay}),
        ...(toDay && {to: toDay}),
      });
      return map(answer, items => (idsOf(items) ?? []).filter(id => !exclude.includes(id)));
    },
  };
};

/** The same client, which changes an item only after every earlier change of it has been answered. */
export const orderly = (client: BackupClient): BackupClient => ({
  ...client,
  UpdateDataTransfer_DataDetail: (id, data) =>
    inTurn(id, () => client.UpdateDataTransfer_DataDetail(id, data)),
  UpdateDataTransfer: (id, changes) => inTurn(id, () => client.UpdateDataTransfer(id, changes)),
  DeleteDataTransfer: id => inTurn(id, () => client.DeleteDataTransfer(id)),
});
