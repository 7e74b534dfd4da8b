import type {EventParams} from '@/plans/openDownloaded';
import type {EventRecord, EventVenue} from '@/types/catalog';
import type {PlanItem} from '@/types/plan';
import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {PeriodChoice} from './attendance/period';

type VenueToShow = {location: EventVenue};
type VenueToPick = {
  /** Without a place it gives only its name. */
  location?: Partial<EventVenue>;
  callbackSetLocation?: (venue: EventVenue) => void;
};

declare module '@/types/routes' {
  interface Routes {
    Entry: EventParams;
    /** A new event with this workout, or the one that is given. */
    AddEvent: {planList: readonly PlanItem[]; event?: EventRecord};
    /** "GOTO_ENTRY": the member goes on to the event. */
    MyInfo: {from: 'GOTO_ENTRY'; data: EventParams} | undefined;
    EntryStatistics: undefined;
    EventList: PeriodChoice & {eventList: EventRecord[]};
    /** A member is found by the id, or where there is none by the name. */
    UserActiveList: PeriodChoice & {userId?: string; userName: string};
    ConfirmVIP: ToolPageParams;
    ShowEventMap: VenueToShow;
    MapBox_ShowEventMap: VenueToShow;
    EditEventMap: VenueToPick;
    MapBox_EditEventMap: VenueToPick;
  }
}

const Entry = lazyScreen(async () => (await import('./evening/Entry')).Entry);
const AddEvent = lazyScreen(async () => (await import('./evening/AddEvent')).AddEvent);
const MyInfo = lazyScreen(async () => (await import('./MyInfo')).MyInfo);
const ConfirmVIP = lazyScreen(async () => (await import('./ConfirmVIP')).ConfirmVIP);
const EntryStatistics = lazyScreen(
  async () => (await import('./attendance/EntryStatistics')).EntryStatistics,
);
const EventList = lazyScreen(async () => (await import('./attendance/EventList')).EventList);
const UserActiveList = lazyScreen(async () => (await import('./attendance/UserActiveList')).UserActiveList);
const ShowEventMap = lazyScreen(async () => (await import('./venues/ShowEventMap')).ShowEventMap);
const EditEventMap = lazyScreen(async () => (await import('./venues/EditEventMap')).EditEventMap);

/** A swipe from the edge would leave a map that is being moved. */
const options = {gestureEnabled: false};

export const eventScreens = (
  <>
    <Stack.Screen name="Entry" component={Entry} />
    <Stack.Screen name="AddEvent" component={AddEvent} />
    <Stack.Screen name="MyInfo" component={MyInfo} />
    <Stack.Screen name="EntryStatistics" component={EntryStatistics} />
    <Stack.Screen name="EventList" component={EventList} />
    <Stack.Screen name="UserActiveList" component={UserActiveList} />
    <Stack.Screen name="ConfirmVIP" component={ConfirmVIP} />
    <Stack.Screen name="ShowEventMap" component={ShowEventMap} options={options} />
    <Stack.Screen name="MapBox_ShowEventMap" component={ShowEventMap} options={options} />
    <Stack.Screen name="EditEventMap" component={EditEventMap} options={options} />
    <Stack.Screen name="MapBox_EditEventMap" component={EditEventMap} options={options} />
  </>
);
