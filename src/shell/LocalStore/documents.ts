import type {CatalogDay, CatalogTab, GenericPlan} from '@/types/catalog';
import type {LinkSettings} from '@/types/config';
import type {BleDevice} from '@/types/heartRate';
import type {PlanDay} from '@/types/plan';
import type {DayMatter, OfficialRace, RaceCheckCategory, TrackRaceRecord} from '@/types/races';
import type {CrossTrainingYear, Shoe} from '@/types/run';
import type {PBEntry, ToolCategory, ToolStar} from '@/types/tools';
import type {RouteRow} from '@/types/track';
import {copyJson} from '../CommonUtil/values';
import {GlobalState} from '../GlobalState';
import {flag, type Kind, list, needed, or, record, text} from '../shapes';
import {catalogDay, catalogTab} from '../tables/catalog';
import {linkSettings} from '../tables/config';
import {planDay, savedWorkout} from '../tables/plan';
import {checkCategory, countdownDay, officialRace, trackRace} from '../tables/races';
import {crossTrainingYear, shoe} from '../tables/run';
import {routeRow} from '../tables/track';
import {
  _get,
  _save,
  type Documents,
  isTooLong,
  type Key,
  readJson,
  removeItem,
  type SaveCode,
  saveAll,
  saveJson,
} from './store';

/** A document that its owner reads and writes as a text. */
const plain = (key: string) => ({get: () => _get(key), set: (document: string) => _save(key, document)});

/** A family of such documents, each under the prefix and a name of its own. */
const texts = (prefix: string) => ({
  get: (name: Key) => _get(prefix + name),
  set: (name: Key, document: string) => _save(prefix + name, document),
  remove: (name: Key) => removeItem(prefix + name),
});

const json = <Document extends object>(
  key: string,
  whenMissing: () => Document,
  kind?: Kind<Document | undefined>,
) => ({
  get: () => readJson(key, whenMissing, kind),
  set: (document: Document) => saveJson(key, document),
});

/*
 * Runs, shoes and routes have owners, who store together what must agree: `records/runStore` and `records/lists.ts`. A screen
 * that wrote with `SetRunDetail`, `SetMyShoeList_ALL`, `SetTrackDetail` or `RemoveTrackDetail` would go past them.
 */

export const {get: GetRunDetail, set: SetRunDetail} = texts('');

export const {get: GetSpeedRunPlanList, set: SetSpeedRunPlanList} = plain('STRIDON_KEY_PLAN_LIST_1');
export const {get: GetVipPlanList, set: SetVipPlanList} = plain('STORAGE_KEY_VIP_PLAN_LIST_1');

const tabsKey = (isStridon: boolean) =>
  isStridon ? 'STORAGE_KEY_PLAN_STRIDON_TAB_1' : 'STORAGE_KEY_PLAN_RUNNER_TAB_1';
export const GetPlanTabs = (isStridon: boolean) =>
  readJson<CatalogTab[]>(tabsKey(isStridon), () => [], list(catalogTab));
export const SetPlanTabs = (isStridon: boolean, tabs: CatalogTab[]) => saveJson(tabsKey(isStridon), tabs);

const PLAN_DETAIL = 'STRIDON_KEY_PLAN_DETAIL_1_';
export const GetPlanList = (planId: string) =>
  readJson<CatalogDay[]>(PLAN_DETAIL + planId, () => [], list(catalogDay));
export const SetPLanList = (planId: string, rows: CatalogDay[]) => saveJson(PLAN_DETAIL + planId, rows);
export const RemovePlanList = (planId: string) => removeItem(PLAN_DETAIL + planId);

// Lists with a living copy in `GlobalState`, which is what gets written.
const myPlans = json<GenericPlan[]>(
  'STORAGE_KEY_MY_PLAN_LIST_1',
  () => GlobalState.storageMyPlanJson || [],
  list(savedWorkout),
);
export const GetMyPlanList = myPlans.get;
/** Their keys end with the app's life; in the store each has its place for one. */
export const SetMyPlanList_ALL = () =>
  myPlans.set(GlobalState.storageMyPlanJson.map((plan, place) => ({...plan, key: String(place)})));
export function SetMyPlanList_One(plan: GenericPlan) {
  GlobalState.storageMyPlanJson.unshift(copyJson(plan));
  return SetMyPlanList_ALL();
}

const myDays = json<PlanDay[]>(
  'STORAGE_KEY_MY_WEEK_PLAN_LIST_1_',
  () => GlobalState.storageMyWeekPlanJson || [],
  list(planDay),
);
export const GetMyWeekPlanList = myDays.get;
export const SetMyWeekPlanList_ALL = () => myDays.set(GlobalState.storageMyWeekPlanJson);

export const SHOES = 'STORAGE_KEY_MY_SHOE_LIST_1_';
const shoes = json<Shoe[]>(SHOES, () => GlobalState.storageMyShoeJson || [], list(shoe));
export const GetMyShoeList = shoes.get;
export const SetMyShoeList_ALL = () => shoes.set(GlobalState.storageMyShoeJson);

export const {get: GetMyPBList, set: SetMyPBList_ALL} = json<PBEntry[]>(
  'STORAGE_KEY_MY_PB_LIST_1_',
  () => [],
);

const TRACK_RACES = 'STORAGE_KEY_TRACK_RACE_RECODER_1';
export const GetTrackRaceRecoder = () => _get(TRACK_RACES);
export const GetTrackRaceRecoderJson = () =>
  readJson<TrackRaceRecord[]>(TRACK_RACES, () => [], list(trackRace));
/** However long the list has grown: it must not keep the next race out. */
export const SetTrackRaceRecoder = (races: TrackRaceRecord[]) =>
  saveAll([[TRACK_RACES, JSON.stringify(races)]]);

const DAY_MATTER = 'STORAGE_KEY_DAY_MATTER_1';
export const GetDayMatter = () => _get(DAY_MATTER);
export const {get: GetDayMatterJson, set: SetDayMatter} = json<DayMatter[]>(
  DAY_MATTER,
  () => [],
  list(countdownDay),
);
/** The days as a document that is stored together with others. */
export const dayMatterDocument = (days: DayMatter[]): Documents[number] => [DAY_MATTER, JSON.stringify(days)];

const ALL_TRACKS = 'STORAGE_KEY_ALL_TRACK_LIST_1';
export const {get: GetAllTrack, set: SetAllTrack} = plain(ALL_TRACKS);
export const GetAllTrackJson = () => readJson<RouteRow[]>(ALL_TRACKS, () => [], list(routeRow));
const ROUTE = 'TRACK_DETAIL_';
export const {get: GetTrackDetail, set: SetTrackDetail, remove: RemoveTrackDetail} = texts(ROUTE);
/** Stores the rows with the routes that changed, by their keys, or nothing; the empty text removes one. */
export async function saveRoutes(rows: RouteRow[], routes: Documents): Promise<SaveCode> {
  if (routes.some(([, text]) => isTooLong(text))) return -2;
  const documents = routes.map(([key, text]): Documents[number] => [ROUTE + key, text]);
  return saveAll([...documents, [ALL_TRACKS, JSON.stringify(rows)]]);
}

const raceChecks = json<{checkList: RaceCheckCategory[]}>(
  'STORAGE_KEY_RACE_ITEM_CHECK_LIST_1',
  () => ({checkList: []}),
  record({checkList: value => list(checkCategory)(value) ?? []}),
);
export const GetRaceItemCheckListJson = raceChecks.get;
export const SetRaceItemCheckList = (checkList: RaceCheckCategory[]) => raceChecks.set({checkList});

const tools = json<{toolList: ToolCategory[] | ToolStar[]}>('TOOL_LIST_KEY_1', () => ({toolList: []}));
export const GetToolListJson = tools.get;
export const SetToolList = (toolList: ToolCategory[]) => tools.set({toolList});

export const {get: GetTopicTabs, set: SetTopicTabs} = plain('STRIDON_KEY_TOPIC_TAB_1');
export const {get: GetTopicList, set: SetTopicList, remove: RemoveTopicList} = texts('STRIDON_KEY_TOPIC_1_');

const LINK = 'STRIDON_KEY_ZIROREDEDO_1_';
export const {get: GetZirorededo, set: SetZirorededoJson} = json<LinkSettings>(
  LINK,
  () => copyJson(GlobalState.ZiRorEdedo),
  linkSettings,
);
/** The link as a document that is stored together with others. */
export const linkDocument = (link: LinkSettings): Documents[number] => [LINK, JSON.stringify(link)];
/** Runs whose upload began and wasn't answered, by their keys, with the backup id that they were sent to. */
export const {get: GetUnansweredUploads, set: SetUnansweredUploads} = json<Record<string, string>>(
  'STORAGE_KEY_UNANSWERED_UPLOADS_1_',
  () => ({}),
);
/** What copies in the cloud may lack of their runs, by the ids of the copies: see `cloud/copyChanges.ts`. */
export const {get: GetCopyChanges, set: SetCopyChanges} = json<Record<string, string[]>>(
  'STORAGE_KEY_COPY_CHANGES_1_',
  () => ({}),
);
export const {get: GetBleDeviceList, set: SetBleDeviceListJson} = json<BleDevice[]>(
  'STORAGE_KEY_BLE_DEVICE_1_',
  () => copyJson(GlobalState.bleDeviceList),
  list(record<BleDevice>({id: needed(text), name: or(text, ''), isDefault: flag})),
);
export const {get: GetOtherSportsList, set: SetOtherSportsListJson} = json<CrossTrainingYear[]>(
  'STORAGE_KEY_OTHER_SPORTS_1_',
  () => copyJson(GlobalState.otherKindList),
  list(crossTrainingYear),
);
export const {get: GetOfficialRaceServerList, set: SetOfficialRaceServerList} = json<OfficialRace[]>(
  'STORAGE_KEY_OFFICIAL_RACE_SERVER_1_',
  () => copyJson(GlobalState.officialRaceServerList),
  list(officialRace),
);
