/*
 * Registers the calendar's screens with the navigator and declares the parameters each one takes.
 * Each screen is wrapped by lazyScreen around a dynamic import, so its module isn't imported along
 * with this list. A screen's name has to agree in three places: the key in Routes, the name in the
 * stack and the name passed to navigate.
 */
import type {DayMatter, OfficialRace} from '@/types/races';
import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

/**
 * This merges into the Routes interface of that module, which lets ScreenProps check route
 * parameters by screen name.
 */
declare module '@/types/routes' {
  interface Routes {
    OfficialRace_List: ToolPageParams;
    OfficialRace_Detail: {data: OfficialRace};
    /** "ADD": a new race; "EDIT": one that the calendar has. */
    OfficialRace_Edit: {mode: 'ADD' | 'EDIT'; data: Partial<OfficialRace>};
    DaysMatter_List: ToolPageParams;
    /**
     * undefined marks a screen that is opened without parameters.
     */
    DaysMatter_Add: undefined;
    /** Whoever doesn't come from the list only looks. */
    DaysMatter_Detail: {data: DayMatter; canEdit?: boolean};
    RaceItemCheckList: ToolPageParams;
  }
}

/**
 * The modules export their screens by name, so each loader picks the component out of the imported
 * module.
 */
const OfficialRace_List = lazyScreen(
  async () => (await import('./races/OfficialRace_List')).OfficialRace_List,
);
const OfficialRace_Detail = lazyScreen(
  async () => (await import('./races/OfficialRace_Detail')).OfficialRace_Detail,
);
const OfficialRace_Edit = lazyScreen(
  async () => (await import('./races/OfficialRace_Edit')).OfficialRace_Edit,
);
const DaysMatter_List = lazyScreen(async () => (await import('./days/DaysMatter_List')).DaysMatter_List);
const DaysMatter_Add = lazyScreen(async () => (await import('./days/DaysMatter_Add')).DaysMatter_Add);
const DaysMatter_Detail = lazyScreen(
  async () => (await import('./days/DaysMatter_Detail')).DaysMatter_Detail,
);
const RaceItemCheckList = lazyScreen(
  async () => (await import('./checklist/RaceItemCheckList')).RaceItemCheckList,
);

export const calendarScreens = (
  <>
    <Stack.Screen name="OfficialRace_List" component={OfficialRace_List} />
    <Stack.Screen name="OfficialRace_Detail" component={OfficialRace_Detail} />
    <Stack.Screen name="OfficialRace_Edit" component={OfficialRace_Edit} />
    <Stack.Screen name="DaysMatter_List" component={DaysMatter_List} />
    <Stack.Screen name="DaysMatter_Add" component={DaysMatter_Add} />
    <Stack.Screen name="DaysMatter_Detail" component={DaysMatter_Detail} />
    <Stack.Screen name="RaceItemCheckList" component={RaceItemCheckList} />
  </>
);
