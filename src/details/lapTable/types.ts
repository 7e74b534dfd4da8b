import type {Config} from '@/types/config';
import type {HeartRateStats} from '@/types/heartRate';
import type {Lap, LapSplit} from '@/types/run';

/** "workout": laps with a plan. "free": free runs, imports and laps typed by hand. */
export type LapKind = 'workout' | 'free';

/** What the laps alone don't tell. */
export type TableRun = {
  gpsMode?: boolean;
  /** Detail version of the stored run; the oldest have none, and their laps without a distance went as planned. */
  ver?: number | string;
  /** Whole metres. Absent during a run and right after it: then there are no 5 km, rest or marathon rows. */
  totalDistance?: number;
  /** Running seconds as they stand now, edits included. */
  totalSecond?: number;
};

export type TableSettings = Pick<
  Config,
  'heartRate_result' | 'cadence_result' | 'result_group' | 'result_rest' | 'result_half' | 'result_full'
>;

export type TableView = {
  /** Only subtotals, numbered, if there are any. */
  isOnlyShowGroup?: boolean;
  /** The laps add up to full 5 km again and again; asked when the screen opens and when its edit mode changes. */
  canFiveK?: boolean;
  /** Rows of the workout. */
  planRows?: number;
  /** The lap that is being run. */
  curNo?: number;
  /** The run is under way: laps without a rest, not even one of 0 s, aren't over, and can't have missed their plan. */
  isRunning?: boolean;
  /** The laps are those of a fartlek, slow ones folded into rests. */
  isFartlek?: boolean;
  /** The run's highest heart rate, which stands out in the lap that holds it. */
  maxRunHR?: HeartRateStats['max'];
};

/** Texts of a heart-rate cell; empty where there was no reading. */
export type HeartCell = {average: string; min: string; max: string; isHighest?: boolean};

export type LapRow = {
  kind: 'lap';
  key: string;
  /** Place in the list of laps. */
  index: number;
  label: string;
  /** Planned by time. */
  isTimed: boolean;
  isCurrent: boolean;
  distance: string;
  pace: string;
  /** Steps per minute and metres per step. */
  cadence: string;
  runHeart: HeartCell;
  time: string;
  rest: string;
  restHeart: HeartCell | null;
  /** How the lap differs from its plan, in metres and in time. */
  distanceMark: string;
  timeMark: string;
  isBelowPlan: boolean;
  split: readonly LapSplit[];
  /** What the fields of the edit mode start from. */
  metres: number;
  runSecond: number;
  restSecond: number;
  /** The most that can be typed there. */
  longestRun: number;
  longestRest: number;
  isLast: boolean;
};

export type SubtotalRow = {
  kind: 'group' | 'fiveK' | 'rest';
  key: string;
  label: string;
  distance: string;
  pace: string;
  runHeart: string;
  time: string;
  rest: string;
  restHeart: string;
  /** Stands in the place of both rest cells. */
  note: string;
  isShaded: boolean;
  isCurrent: boolean;
};

/** Half or full marathon. */
export type MarkRow = {
  kind: 'half' | 'full';
  key: string;
  label: string;
  distance: string;
  pace: string;
  runHeart: string;
  time: string;
  note: string;
};

/** Between groups that need no row. */
export type LineRow = {kind: 'line'; key: string};

export type TableRow = LapRow | SubtotalRow | MarkRow | LineRow;

/** A subtotal as the charts take it. Speeds in km/h, 0 without a value. */
export type Subtotal = {
  no: number;
  /** Metres: the planned ones of a workout. */
  distance: number;
  realDistance: number;
  realPace: string;
  realSpeed: number;
  realTime: string;
  planPace: string;
  planSpeed: number;
  /** Running seconds; of 5 km blocks all since the start. */
  second: number;
  bpm: number | '';
};

export type TableTotals = {
  distance: number;
  runSecond: number;
  restSecond: number;
  averagePace: string;
  /** Of single laps; empty without any. */
  slowestPace: string;
  fastestPace: string;
  heartRate_run: HeartRateStats;
  heartRate_rest: HeartRateStats;
};

export type LapTable = {
  rows: TableRow[];
  /** Only subtotals stand in it. Where there are none, the laps stay. */
  isOnlyShowGroup: boolean;
  canViewHeartRate: boolean;
  canViewCadence: boolean;
  groups: Subtotal[];
  fiveK: Subtotal[];
  rests: Subtotal[];
  totals: TableTotals;
};

export type LapTableInput = {
  kind: LapKind;
  laps: readonly Lap[];
  run: TableRun;
  settings: TableSettings;
  view?: TableView;
};
