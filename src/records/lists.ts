import {GlobalState} from '@/shell/GlobalState';
import {
  GetAllTrackJson,
  GetBleDeviceList,
  GetDayMatterJson,
  GetMyPlanList,
  GetMyWeekPlanList,
  GetOtherSportsList,
  GetRaceItemCheckListJson,
  GetTrackRaceRecoderJson,
  SetAllTrack,
  SetBleDeviceListJson,
  SetMyPlanList_ALL,
  SetMyWeekPlanList_ALL,
  SetOtherSportsListJson,
  SetRaceItemCheckList,
  SetTrackRaceRecoder,
} from '@/shell/LocalStore';
import {storedList} from '@/shell/storedList';
import type {GenericPlan} from '@/types/catalog';
import type {PlanDay} from '@/types/plan';
import type {RouteRow} from '@/types/track';
import {storeCountdownDays} from './countdownDays';

/*
 * The runner's lists, each with its one owner. Screens show them with `useStoredList`; whoever changes one does it with
 * its `change`.
 */

/** Kept by the run store, since runs add to their shoes. */
export {shoeList} from './runStore';

/** A saved workout gets a number that none has had before, so that an open editor takes no other one for its own. */
export const numbered = (workout: Omit<GenericPlan, 'key'>): GenericPlan => ({
  ...workout,
  key: String(GlobalState.myPlanCount++),
});

export const savedWorkouts = storedList<GenericPlan>({
  field: 'storageMyPlanJson',
  read: async () => (await GetMyPlanList()).map(numbered),
  store: SetMyPlanList_ALL,
});

export const planDays = storedList<PlanDay>({
  field: 'storageMyWeekPlanJson',
  read: GetMyWeekPlanList,
  store: SetMyWeekPlanList_ALL,
});

export const otherSports = storedList({
  field: 'otherKindList',
  read: GetOtherSportsList,
  store: SetOtherSportsListJson,
});

/** Sorted by date; changes keep them so with `withDay` and its like. */
export const countdownDays = storedList({
  field: 'dayList',
  read: GetDayMatterJson,
  store: storeCountdownDays,
});

/** The races that were timed on the track for several athletes. */
export const trackRaces = storedList({read: GetTrackRaceRecoderJson, store: SetTrackRaceRecoder});

export const raceChecks = storedList({
  read: async () => (await GetRaceItemCheckListJson()).checkList,
  store: SetRaceItemCheckList,
});

/** A run without a name gives none to its route, and an empty row is nothing to choose. */
export const named = <Named extends RouteRow>(route: Named): Named =>
  route.name ? route : {...route, name: '路线'};

/** The rows of the routes; each route lies in a document of its own. Older versions left out what they didn't know. */
export const routeList = storedList({
  read: async () => (await GetAllTrackJson()).map(row => named({...row, trackId: row.trackId ?? ''})),
  store: rows => SetAllTrack(JSON.stringify(rows)),
});

export const heartRateStraps = storedList({
  field: 'bleDeviceList',
  read: GetBleDeviceList,
  store: SetBleDeviceListJson,
});
