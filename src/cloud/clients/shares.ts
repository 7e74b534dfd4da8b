import {GlobalState} from '@/shell/GlobalState';
import {anything, inJson, isRecord} from '@/shell/shapes';
import {type Answer, check, map, none} from '../answer';
import type {Bmob} from '../bmob';
import {backupId} from '../identity';
import type {OwnServer} from '../ownServer';

export type ShareClient = {
  /** The shared workout or route behind a code, as a document; who reads it must test its form. */
  GetSharePlanAndRoute(id: string): Promise<Answer<object>>;
  /** Shares a route, given as JSON text, and answers the id that its code carries. */
  AddPlanOrRoute(day: string, plan: string, memo: string, kind: 'track'): Promise<Answer<string>>;
  /** Keeps the code with what it stands for. */
  UpdateShareRoute(id: string, shareText: string): Promise<Answer<unknown>>;
  /** "none" when the share was gone already. */
  DeleteShareRoute(id: string): Promise<Answer<unknown>>;
};

const document = inJson(anything);

/** A record without a document is no share. */
function documentOf(answer: Answer<unknown>, field: 'plan' | 'data'): Answer<object> {
  const shared = map(answer, share => document(Reflect.get(Object(share), field)));
  return shared.is === 'found' && !shared.value ? none : check(shared, isRecord);
}

const ROUTE = -2;

export const bmobShares = (bmob: Bmob): ShareClient => ({
  GetSharePlanAndRoute: async id => documentOf(await bmob.read('shareRoute', id), 'plan'),
  AddPlanOrRoute: async (day, plan, memo) => {
    const deviceId = backupId(GlobalState.config);
    return deviceId ? bmob.create('shareRoute', {day, plan, memo, no: ROUTE, deviceId}) : none;
  },
  UpdateShareRoute: (id, share) => bmob.change('shareRoute', id, {share}),
  async DeleteShareRoute(id) {
    const answer = await bmob.remove('shareRoute', id);
    return answer.is === 'refused' && answer.status === 400 ? none : answer;
  },
});

export const ownShares = (server: OwnServer): ShareClient => ({
  GetSharePlanAndRoute: async shareId => documentOf(await server.get('/getShare', {shareId}), 'data'),
  async AddPlanOrRoute(day, plan, memo) {
    const deviceId = backupId(GlobalState.config);
    const fields = {day, kbn: 'route', data: plan, shareStr: '', memo};
    return server.put('/addShare', {deviceId, ...fields}, 'shareId');
  },
  UpdateShareRoute: (shareId, shareStr) => server.change('/updateShareStr', {shareId}, {shareStr}),
  DeleteShareRoute: async shareId => {
    const answer = await server.get('/deleteShare', {shareId});
    return answer.is === 'refused' && answer.status === 400 ? none : answer;
  },
});
