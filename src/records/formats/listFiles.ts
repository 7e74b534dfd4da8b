import {GlobalState} from '../../shell/GlobalState';
import {
  GetAllTrackJson,
  GetDayMatterJson,
  GetMyPlanList,
  GetMyShoeList,
  GetMyWeekPlanList,
  GetOtherSportsList,
  GetRaceItemCheckListJson,
  type SaveCode,
  SetDayMatter,
  SetMyPlanList_ALL,
  SetMyWeekPlanList_ALL,
  SetOtherSportsListJson,
  SetRaceItemCheckList,
} from '../../shell/LocalStore';
import type {GenericPlan} from '../../types/catalog';
import type {PlanDay} from '../../types/plan';
import type {DayMatter, RaceCheckCategory} from '../../types/races';
import type {CrossTrainingYear, Shoe} from '../../types/run';
import type {Route} from '../../types/track';
import {mergeServerShoes} from '../RunDataUtil/shoeList';
import {AddNewTrack, GetTrackDetailJson} from '../routes';
import {fits, isFlat, isId, isPoint, numbers, PLAN_ROWS, plain, type Shape, texts} from './shapes';

type ListFile<Document> = {
  /** The file's name after "Stridon_". */
  name: string;
  /** Whether an export is to include it. */
  choice: 'isCrossTrain' | 'isShoe' | 'isPlan' | 'isTrack' | 'isDayMatter' | 'isRaceItemCheck';
  shape: {[field: string]: Shape};
  /** Nothing when there is nothing to export. */
  collect: () => Promise<Document | null>;
  store: (document: Document) => Promise<SaveCode>;
};

function listFile<Document extends object>({name, choice, shape, collect, store}: ListFile<Document>) {
  const isDocument = (document: object): document is Document =>
    fits(document, shape) && Object.keys(shape).every(field => Reflect.get(document, field));
  return {
    name,
    choice,
    collect,
    /** Answers the store's code; rejects what is no such list. */
    take: async (document: object): Promise<SaveCode> => {
      if (!isDocument(document)) throw new Error(`${name} 文件格式错误`);
      return store(document);
    },
  };
}

const workout = {...texts('kbn', 'name', 'paceMode'), ...plain('key'), plan: PLAN_ROWS};
const planDay = {
  ...texts('day', 'kind', 'kbn', 'name', 'memo', 'paceMode', 'distanceName'),
  ...plain('trackKey', 'inputFinish'),
  plan: (plan: unknown) => fits(plan, PLAN_ROWS) || fits(plan, {planList: PLAN_ROWS}),
};

/** The runner's lists besides the runs, by the kind that their files name, in the order of an export. */
export const LIST_FILES = {
  crossTrain: listFile<{otherKindList: CrossTrainingYear[]}>({
    name: 'crossTrain',
    choice: 'isCrossTrain',
    shape: {otherKindList: [{...plain('year'), list: [isFlat]}]},
    collect: async () => {
      const otherKindList = await GetOtherSportsList();
      return otherKindList.length > 0 ? {otherKindList} : null;
    },
    store: async ({otherKindList}) => {
      const code = await SetOtherSportsListJson(otherKindList);
      if (code === 0) GlobalState.otherKindList = otherKindList;
      return code;
    },
  }),

  shoe: listFile<{shoeList: Shoe[]}>({
    name: 'shoe',
    choice: 'isShoe',
    shape: {
      shoeList: [{...texts('name', 'memo', 'imageName'), ...numbers('meter', 'second', 'count'), id: isId}],
    },
    collect: async () => {
      const shoeList = await GetMyShoeList();
      return shoeList.length > 0 ? {shoeList} : null;
    },
    store: ({shoeList}) => mergeServerShoes({kbn: 'shoe', shoeList}),
  }),

  plan: listFile<{planList: GenericPlan[]; weekList: PlanDay[]}>({
    name: 'plan',
    choice: 'isPlan',
    shape: {planList: [workout], weekList: [planDay]},
    collect: async () => {
      const [planList, weekList] = [await GetMyPlanList(), await GetMyWeekPlanList()];
      return planList.length + weekList.length > 0 ? {planList, weekList} : null;
    },
    store: storePlans,
  }),

  track: listFile<{detailTrackList: Route[]}>({
    name: 'track',
    choice: 'isTrack',
    shape: {
      detailTrackList: [
        {
          ...texts('name'),
          ...plain('totalDistance'),
          key: isId,
          polylines: [[isPoint]],
          wayPoints: [isPoint],
        },
      ],
    },
    collect: async () => {
      const rows = await GetAllTrackJson();
      const routes = await Promise.all(rows.map(({key}) => GetTrackDetailJson(key)));
      return rows.length > 0 ? {detailTrackList: routes.filter(isNamed)} : null;
    },
    store: async ({detailTrackList}) => {
      const known = new Set((await GetAllTrackJson()).map(({key}) => String(key)));
      for (const route of detailTrackList) {
        const code = known.has(String(route.key)) ? 0 : await AddNewTrack(route);
        if (code !== 0) return code;
      }
      return 0;
    },
  }),

  daysMatter: listFile<{dayMatterList: DayMatter[]}>({
    name: 'dayMatter',
    choice: 'isDayMatter',
    shape: {dayMatterList: [texts('name', 'date', 'time', 'fontColor')]},
    collect: async () => {
      const dayMatterList = await GetDayMatterJson();
      return dayMatterList.length > 0 ? {dayMatterList} : null;
    },
    store: ({dayMatterList}) => SetDayMatter(dayMatterList),
  }),

  raceCheck: listFile<{raceItemCheckList: {checkList: RaceCheckCategory[]}}>({
    name: 'raceCheck',
    choice: 'isRaceItemCheck',
    shape: {
      raceItemCheckList: {
        checkList: [{...texts('categoryName'), ...plain('categoryKey'), itemList: [isFlat]}],
      },
    },
    collect: async () => {
      const raceItemCheckList = await GetRaceItemCheckListJson();
      return raceItemCheckList.checkList.length > 0 ? {raceItemCheckList} : null;
    },
    store: ({raceItemCheckList}) => SetRaceItemCheckList(raceItemCheckList.checkList),
  }),
};

export const isListKind = (kind: string): kind is keyof typeof LIST_FILES => Object.hasOwn(LIST_FILES, kind);

const isNamed = (route: Partial<Route>): route is Route => !!route.name;

/** Both lists or neither. */
async function storePlans({
  planList,
  weekList,
}: {
  planList: GenericPlan[];
  weekList: PlanDay[];
}): Promise<SaveCode> {
  const before = {
    storageMyPlanJson: await GetMyPlanList(),
    storageMyWeekPlanJson: await GetMyWeekPlanList(),
    myPlanCount: GlobalState.myPlanCount,
  };
  GlobalState.storageMyPlanJson = planList.map((plan, place) => ({...plan, key: String(place)}));
  GlobalState.storageMyWeekPlanJson = weekList;
  GlobalState.myPlanCount = planList.length;
  let code = await SetMyPlanList_ALL();
  if (code === 0) code = await SetMyWeekPlanList_ALL();
  if (code !== 0) {
    Object.assign(GlobalState, before);
    await SetMyPlanList_ALL();
  }
  return code;
}
