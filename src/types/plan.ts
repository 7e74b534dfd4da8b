import type {TrackLine} from './track';

/** What the runner may change in a row while its workout is being run. */
export type EditStatus = {insert: boolean; update: boolean; delete: boolean; minCount?: number};

/** A value of one row that holds for the groups up to ("LE") or from ("GE") `name`, a marathon target like 315. */
export type GroupOverride<Field extends string> = {name: number | string; op: 'LE' | 'GE'} & {
  [K in Field]?: number | string;
};

/** One row of a workout. Flags are written only when true. */
export type PlanItem = {
  /** Repetitions; on a repeat-start marker the passes of the block. Rows made in the editor hold a digit text. */
  count?: number | string;
  /** Metres of one repetition; 0 marks a rest-only row or a marker. */
  distance?: number;
  /** "m:ss" per km, or a pace label of the pace group. */
  pace?: string;
  /** The resolved pace in seconds per km; '' until it is resolved. */
  second1k?: number | '';
  time1k?: string;
  /** Planned time of one repetition. */
  planTime?: string;
  /** Seconds after each repetition; '' means none. */
  rest?: number | string;
  timeMode?: boolean;
  repeatStart?: boolean;
  repeatEnd?: boolean;
  isRepeat?: boolean;
  /** Seconds per km added to a named pace. */
  plusMinus?: number;
  teamCount?: GroupOverride<'count'>[];
  teamDistance?: GroupOverride<'distance'>[];
  teamPace?: GroupOverride<'pace'>[];
  teamRest?: GroupOverride<'rest'>[];
  teamTime?: GroupOverride<'planTime'>[];
  editStatus?: EditStatus;
  index?: number;
  key?: number;
};

export type PaceMode = 'MARATHON' | 'ZIZ';

/** "m:ss" per km for each named pace of a group. */
export type GroupPaces = {
  name?: string;
  mile?: string;
  oneK?: string;
  threeK?: string;
  fiveK?: string;
  tenK?: string;
  marathon?: string;
  half?: string;
  tempo?: string;
  home_long?: string;
  threshold?: string;
  threshold2?: string;
  hyperoxia?: string;
  aerobic?: string;
  aerobic2?: string;
  recovery?: string;
};

/** One row of a pace-group table: a colour group, a marathon target ("255" is 2:55) or the runner's own row. */
export type PaceGroup = {
  name: string;
  colorNameE: string;
  color: string;
  fontColor: string;
  zizColor?: string;
  vipColor?: string;
  isDefault?: boolean;
  mile?: string;
  threeK?: string;
  fiveK?: string;
  tenK?: string;
  half?: string;
  marathon?: string;
  pace: GroupPaces;
};

/** One row of the pace-zone table; `y` is the slot into which statistics sum a zone's distance. */
export type PaceZone = {
  x: string;
  from: string;
  to: string;
  y: number;
  color: string;
  fontColor: string;
  min: number;
  max: number;
};

/** What a plan source hands to an editor, and an editor to a run screen. */
export type Workout = {
  planDesc?: string;
  paceMode?: PaceMode;
  timeMode?: boolean;
  colorNameE?: string;
  planList?: PlanItem[];
  naviPolylines?: TrackLine;
  isTreadmill?: boolean;
  color?: string;
  name?: string;
  paceData?: PaceGroup;
};

export type PlanDayKind = 'ziz' | 'free' | 'track' | 'time' | 'race' | 'none';

/** One dated plan day. Days copied from elsewhere may carry further fields, which every reader tolerates. */
export type PlanDay = {
  /** "YYYY-MM-DD" */
  day: string;
  kind: string;
  /** Key workout. */
  point: boolean;
  kbn: PlanDayKind;
  name?: string;
  memo?: string;
  paceMode?: PaceMode;
  timeMode?: boolean;
  plan?: PlanItem[] | {paceMode?: PaceMode; timeMode?: boolean; planList: PlanItem[]};
  trackKey?: string;
  trackDistance?: number;
  targetMode?: 'NONE' | 'DIS' | 'TIME';
  targetDistance?: number | '';
  targetSecond?: number | '';
  distanceName?: string;
  inputFinish?: string;
  raceDistance?: number;
};
