import type {BottomTabScreenProps} from '@react-navigation/bottom-tabs';
import type {CompositeScreenProps, NavigatorScreenParams} from '@react-navigation/native';
import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import type {PaceMode, PlanDay, PlanItem, Workout} from './plan';
import type {ProcessRecord, RunDetail} from './run';
import type {TrackLine, WayPoint} from './track';

/** The tabs of the main screen; their names are their labels. */
export type Tabs = {
  工具: {processJson: ProcessRecord};
  统计: {from: 'MAIN_TAB'};
  跑步: undefined;
  数据: {processJson: ProcessRecord} | undefined;
  信息: undefined;
};

/** What a workout editor is opened with besides the workout. */
export type EditorParams = Workout & {
  /** "CREATE_MY_PLAN": the workout is written to be saved, not to be run now. */
  from?: 'CREATE_MY_PLAN';
  /** Place of the saved workout that is edited; -1 or absent for none. */
  index?: number;
  /** The plan day that the workout is for, and its kind. */
  planDay?: string;
  planKind?: string;
  /** Set while a running workout is changed; the callback takes the rows back. */
  fromScreen?: 'RUN';
  /** Laps already begun; the callback gets them back unchanged. */
  canEditMinSpeedNo?: number;
  /** Rows up to and including the one being run. */
  canEditMinGroupNo?: number;
  callbackModifyPlanlist?: (planList: PlanItem[], canEditMinSpeedNo: number) => void;
};

/** "CREATE_MY_PLAN": a plan is made for a day, and every screen on the way saves it instead of starting a run. */
export type PlanToMake = {from?: 'CREATE_MY_PLAN'; planDesc?: string; planDay?: string; planKind?: string};

/** Where a free run pauses by itself: nowhere, after some metres or after some seconds. */
export type RunTarget = Pick<PlanDay, 'targetMode' | 'targetDistance' | 'targetSecond'>;

/** What a free run is opened with. */
export type TimeRunLaunch = RunTarget & {
  showMap?: boolean;
  /** A route to follow by voice, its named points, and its name, which the run takes over. */
  naviPolylines?: TrackLine;
  wayPoints?: WayPoint[];
  name?: string;
};

/** A stored run to be shown in full, and those that "previous" and "next" lead to. */
export type RunToOpen = {
  key: string;
  keys: string[];
  /** Place of `key` in `keys`. */
  keyIdx: number;
  /** Place in the results list that opened it; absent when something else did. */
  rowId?: number;
  /** "SHOE": opened from the history of a shoe. */
  from?: string;
};

/**
 * What opened a run's details. "RESULT_LIST": a list, by way of the loader. "RUN_STOPED": the run has just been stored.
 * "RUN_STARTED" and "RUN_MAP": it is still under way; the empty text: it hasn't started. "LOAD_GPX": it was just stored out
 * of a file shared into the app.
 */
export type DetailOpener = 'RESULT_LIST' | 'RUN_STOPED' | 'RUN_STARTED' | 'RUN_MAP' | 'LOAD_GPX' | '';

/** A run as its details take it. */
export type ResultDetailParams = Omit<RunDetail, 'totalDistance' | 'paceMode'> &
  Partial<Pick<RunToOpen, 'keys' | 'keyIdx' | 'rowId'>> & {
    from: DetailOpener;
    /** Opened from the history of a shoe; "previous" and "next" stay there. */
    isFromShoe?: boolean;
    /** Whole metres; kilometres of the older typed-in runs. Absent during a run and right after it. */
    totalDistance?: number;
    /** The lap that is being run; -1 when none is. */
    curNo?: number;
    /** The table that the group of a pace-group run belongs to. */
    paceMode?: PaceMode;
  };

/** A track out of a file shared into the app, to be changed and stored as a route. */
export type ImportedRoute = {
  from: 'LOAD_GPX';
  mode: 'ADD';
  shareName?: string;
  name?: string;
  /** Metres. */
  totalDistance: number;
  polylines: TrackLine;
  wayPoints?: WayPoint[];
};

/** The screens of the stack by route name, each with what it is opened with. */
export type Routes = {
  MainTab: NavigatorScreenParams<Tabs> | undefined;
  OpenUrl: {url: string; description: string};
  Interval_Edit: EditorParams;
  Interval_Run: Workout;
  RunCourse: PlanToMake | undefined;
  SelectPlan: {isVIP: boolean};
  StridonOrRunner: undefined;
  PlanTab: {isStridon: boolean};
  MyPlan: undefined;
  ZizSpeedRun_EditPlan: EditorParams;
  /** "CLICK_MY_PLAN": an existing plan day is changed. */
  Time_Add: Omit<PlanToMake, 'from'> & RunTarget & {from?: 'CREATE_MY_PLAN' | 'CLICK_MY_PLAN'; name?: string};
  Time_Run: TimeRunLaunch;
  TrackList: Pick<PlanToMake, 'from' | 'planDay'>;
  RaceAdd: Pick<PlanToMake, 'from' | 'planDay'>;
  RunResultList: {from?: 'SHOE'; shoeId?: string} | undefined;
  LoadDetail: RunToOpen;
  Interval_Detail: ResultDetailParams;
  Interval_Detail_2: ResultDetailParams;
  Time_Detail: ResultDetailParams;
  Time_Detail_2: ResultDetailParams;
  ZizSpeedRun_ResultDetail: ResultDetailParams;
  ZizSpeedRun_ResultDetail_2: ResultDetailParams;
  RaceResult: ResultDetailParams;
  RaceResult_2: ResultDetailParams;
  HandmadeDetail: ResultDetailParams;
  HandmadeDetail_2: ResultDetailParams;
  Track_Add: ImportedRoute;
  MapBox_Track_Add: ImportedRoute;
};

export type ScreenProps<Name extends keyof Routes> = NativeStackScreenProps<Routes, Name>;

export type TabProps<Name extends keyof Tabs> = CompositeScreenProps<
  BottomTabScreenProps<Tabs, Name>,
  ScreenProps<'MainTab'>
>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends Routes {}
  }
}
