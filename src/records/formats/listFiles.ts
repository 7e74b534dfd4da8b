import {
  GetAllTrackJson,
  GetDayMatterJson,
  GetMyPlanList,
  GetMyShoeList,
  GetMyWeekPlanList,
  GetOtherSportsList,
  GetRaceItemCheckListJson,
  type SaveCode,
} from '@/shell/LocalStore';
import {type Kind, list, needed, record, type Table} from '@/shell/shapes';
import {planDay, savedWorkout} from '@/shell/tables/plan';
import {checkCategory, countdownDay} from '@/shell/tables/races';
import {crossTrainingYear, shoe} from '@/shell/tables/run';
import {route} from '@/shell/tables/track';
import type {GenericPlan} from '@/types/catalog';
import type {PlanDay} from '@/types/plan';
import type {DayMatter, RaceCheckCategory} from '@/types/races';
import type {CrossTrainingYear, Shoe} from '@/types/run';
import type {Route} from '@/types/track';
import {replaceCountdownDays} from '../countdownPictures';
import {numbered, otherSports, planDays, raceChecks, savedWorkouts} from '../lists';
import {AddNewTrack, GetTrackDetailJson} from '../routes';
import {mergeServerShoes} from '../shoes/shoeList';

type ListFile<Document> = {
  /** The file's name after "Stridon_". */
  name: string;
  /** Whether an export is to include it. */
  choice: 'isCrossTrain' | 'isShoe' | 'isPlan' | 'isTrack' | 'isDayMatter' | 'isRaceItemCheck';
  table: Table<Document>;
  /** Nothing when there is nothing to export. */
  collect: () => Promise<Document | null>;
  store: (document: Document) => Promise<SaveCode>;
};

function listFile<Document extends object>({name, choice, table, collect, store}: ListFile<Document>) {
  const kind = record(table);
  /** Answers the store's code; rejects what is no such list. */
  const take = async (document: object, storeIt = store): Promise<SaveCode> => {
    const read = kind(document);
    if (!read) throw new Error(`${name} 文件格式错误`);
    return storeIt(read);
  };
  return {name, choice, collect, take};
}

/** A list of which nothing can be read would leave nothing of the one that is there. */
const given = <Row>(kind: Kind<Row | undefined>) =>
  needed((value: unknown) => {
    const read = list(kind)(value);
    return read?.length === 0 && Array.isArray(value) && value.length > 0 ? undefined : read;
  });

/** The runner's lists besides the runs, by the kind that their files name, in the order of an export. */
export const LIST_FILES = {
  crossTrain: listFile<{otherKindList: CrossTrainingYear[]}>({
    name: 'crossTrain',
    choice: 'isCrossTrain',
    table: {otherKindList: given(crossTrainingYear)},
    collect: async () => {
      const otherKindList = await GetOtherSportsList();
      return otherKindList.length > 0 ? {otherKindList} : null;
    },
    store: ({otherKindList}) => otherSports.change(() => otherKindList),
  }),

  shoe: listFile<{shoeList: Shoe[]}>({
    name: 'shoe',
    choice: 'isShoe',
    table: {shoeList: given(shoe)},
    collect: async () => {
      const shoeList = await GetMyShoeList();
      return shoeList.length > 0 ? {shoeList} : null;
    },
    store: ({shoeList}) => mergeServerShoes({kbn: 'shoe', shoeList}),
  }),

  plan: listFile<{planList: GenericPlan[]; weekList: PlanDay[]}>({
    name: 'plan',
    choice: 'isPlan',
    table: {planList: given(savedWorkout), weekList: given(planDay)},
    collect: async () => {
      const [planList, weekList] = [await GetMyPlanList(), await GetMyWeekPlanList()];
      return planList.length + weekList.length > 0 ? {planList, weekList} : null;
    },
    store: storePlans,
  }),

  track: listFile<{detailTrackList: Route[]}>({
    name: 'track',
    choice: 'isTrack',
    table: {detailTrackList: given(route)},
    collect: async () => {
      const rows = await GetAllTrackJson();
      const routes = await Promise.all(rows.map(({key}) => GetTrackDetailJson(key)));
      return rows.length > 0 ? {detailTrackList: routes.filter(isThere)} : null;
    },
    store: async ({detailTrackList}) => {
      const known = new Set((await GetAllTrackJson()).map(({key}) => String(key)));
      // Each goes in front of those before it.
      for (const route of [...detailTrackList].reverse()) {
        const code = known.has(String(route.key)) ? 0 : await AddNewTrack(route);
        if (code !== 0) return code;
      }
      return 0;
    },
  }),

  daysMatter: listFile<{dayMatterList: DayMatter[]}>({
    name: 'dayMatter',
    choice: 'isDayMatter',
    table: {dayMatterList: given(countdownDay)},
    collect: async () => {
      const dayMatterList = await GetDayMatterJson();
      return dayMatterList.length > 0 ? {dayMatterList} : null;
    },
    store: ({dayMatterList}) => replaceCountdownDays(dayMatterList),
  }),

  raceCheck: listFile<{raceItemCheckList: {checkList: RaceCheckCategory[]}}>({
    name: 'raceCheck',
    choice: 'isRaceItemCheck',
    table: {raceItemCheckList: needed(record({checkList: given(checkCategory)}))},
    collect: async () => {
      const raceItemCheckList = await GetRaceItemCheckListJson();
      return raceItemCheckList.checkList.length > 0 ? {raceItemCheckList} : null;
    },
    store: ({raceItemCheckList}) => raceChecks.change(() => raceItemCheckList.checkList),
  }),
};

export const isListKind = (kind: string): kind is keyof typeof LIST_FILES => Object.hasOwn(LIST_FILES, kind);

const isThere = (route: Partial<Route>): route is Route => route.key !== undefined;

/** Both lists or neither. */
async function storePlans({
  planList,
  weekList,
}: {
  planList: GenericPlan[];
  weekList: PlanDay[];
}): Promise<SaveCode> {
  let before: readonly GenericPlan[] = [];
  const code = await savedWorkouts.change(workouts => {
    before = workouts;
    return planList.map(numbered);
  });
  if (code !== 0) return code;
  const daysCode = await planDays.change(() => weekList);
  if (daysCode !== 0) await savedWorkouts.change(() => [...before]);
  return daysCode;
}
