import {SERVER_BMOB, SERVER_BMOB_AT_START} from '@/shell/Constants';
import {openBmob} from './bmob';
import {type AppClient, bmobApp, ownApp} from './clients/app';
import {type ArticleClient, bmobArticles, ownArticles} from './clients/articles';
import {type BackupClient, bmobBackup, orderly, ownBackup} from './clients/backup';
import {bmobCatalog, ownCatalog, type PlanCatalogClient} from './clients/catalog';
import {bmobDevices, type DeviceClient, ownDevices} from './clients/devices';
import {bmobEvents, type EventClient, ownEvents} from './clients/events';
import {bmobFeedback, type FeedbackClient, ownFeedback} from './clients/feedback';
import {bmobGroupPlans, type GroupPlanClient, ownGroupPlans} from './clients/groupPlans';
import {bmobRaces, ownRaces, type RaceCalendarClient} from './clients/races';
import {bmobShares, ownShares, type ShareClient} from './clients/shares';
import {openOwnServer} from './ownServer';
import {type Send, sender} from './request';

export {hasCloud} from './addresses';
export {type Answer, explain, hasFailed} from './answer';
export {backupId, isUploaded, seesAttendance} from './identity';

/** Everything that the app asks of the cloud, subject by subject. Both back ends answer alike, and nothing throws. */
export type Cloud = {
  app: AppClient;
  devices: DeviceClient;
  backup: BackupClient;
  shares: ShareClient;
  groupPlans: GroupPlanClient;
  catalog: PlanCatalogClient;
  feedback: FeedbackClient;
  articles: ArticleClient;
  races: RaceCalendarClient;
  events: EventClient;
};

export function openCloudClient(send: Send): Cloud {
  const bmob = openBmob(send);
  return {
    app: bmobApp(bmob),
    devices: bmobDevices(bmob),
    backup: orderly(bmobBackup(bmob)),
    shares: bmobShares(bmob),
    groupPlans: bmobGroupPlans(bmob),
    catalog: bmobCatalog(bmob),
    feedback: bmobFeedback(bmob),
    articles: bmobArticles(bmob),
    races: bmobRaces(bmob),
    events: bmobEvents(bmob),
  };
}

export function openOwnServerClient(send: Send): Cloud {
  const server = openOwnServer(send);
  return {
    app: ownApp(server),
    devices: ownDevices(server),
    backup: orderly(ownBackup(server)),
    shares: ownShares(server),
    groupPlans: ownGroupPlans(server),
    catalog: ownCatalog(server),
    feedback: ownFeedback(server),
    articles: ownArticles(server),
    races: ownRaces(server),
    events: ownEvents(server),
  };
}

const open = (isBmob: boolean, send: Send) => (isBmob ? openCloudClient(send) : openOwnServerClient(send));

/** The back end that the app started with. Its requests go on whatever screen is shown. */
export const cloud = open(SERVER_BMOB_AT_START, sender());

/** The same for a screen that may be closed before the answer is there: see `useCloud`. */
export const openCloud = (ended: AbortSignal, ready: () => Promise<void>) =>
  open(SERVER_BMOB_AT_START, sender(ended, ready));

/** The back end that administrators have switched to, for the few screens that follow at once. */
export const openCloudNow = () => open(SERVER_BMOB, sender());
