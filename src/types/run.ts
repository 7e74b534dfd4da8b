import type {HeartRateStats, HeartRateZone} from './heartRate';
import type {PlanItem} from './plan';
import type {ElevationSummary, LatLng, PackedLine, TrackLine, WayPoint} from './track';

/**
 * ziz: workout against a pace group; free: interval workout; time: free run and every import;
 * race: road race timed by kilometres; hand-time: typed in, with laps; handmade: the older typed-in form.
 */
export type RunKind = 'ziz' | 'free' | 'time' | 'race' | 'hand-time' | 'handmade';

/** Whole metres and running seconds from the start of the lap. */
export type LapSplit = {dis: number; sec: number};

/** One lap, in running order. Which fields it has depends on who wrote it. */
export type Lap = {
  timeMode?: boolean;
  /** The workout row, or a whole repeat block, that the lap belongs to. */
  group?: number;
  /** Index of the workout row. */
  oldGroup?: number;
  /** Seconds per km added to a named pace. */
  plusMinus?: number;
  /** Place within the group: "2/5". */
  no?: string;
  /** Planned metres. */
  distance?: number;
  /** Planned pace: "m:ss" per km or a pace's name. */
  pace?: string;
  /** Planned seconds of rest after the lap. */
  rest?: number;
  planRunSecond?: number;
  realDistance?: number;
  realDistanceGPS?: number;
  realRunSecond?: number;
  realRestSecond?: number;
  heartRate_run?: HeartRateStats;
  heartRate_rest?: HeartRateStats;
  /** Strides of one foot per minute. */
  cadence?: number;
  split?: LapSplit[];
};

/** One kilometre of a race; a half or full marathon ends with a row for its last metres, named "半马" or "全马". */
export type RaceKmRow = {
  Nk: number;
  name?: string;
  /** Time since the gun, as text and in seconds; empty and 0 when the sign was missed. */
  realTime: string;
  realSecond?: number;
  /** Time since the sign before. */
  cur1kTime?: string;
  /** The plan for this sign, and how far from it the runner was: "快 ", "慢 " or "★ " and "m:ss". */
  planSecond?: number;
  planTime?: string;
  delay?: string;
  delayFlag?: string;
  /** The warning before the sign was given. */
  beforeEndSpeakFlg?: boolean;
  totalTime?: string;
  averagePace?: string;
};

/** A row of the older typed-in runs. */
export type HandmadeRow = {
  distance: number;
  pace: string;
  realTime: string;
  heartRate_run?: HeartRateStats;
};

type RunDocument<Line> = {
  ver?: number;
  kbn: RunKind;
  name?: string;
  comment?: string;
  /** Local date of the start, "YYYY-MM-DD". */
  date: string;
  /** Absent or null for a run without a start time. */
  startTimeMilliSecond?: number | null;
  /** Running time, rests excluded. */
  totalSecond?: number;
  totalTime?: string;
  /** Steps of the whole run, as some devices count them. */
  step?: number;
  /** Metres; for a race kilometres. */
  distance?: number;
  /** Metres of imported and joined runs. */
  totalMeter?: number;
  /** Kilometres with one decimal, as shown everywhere; the number 0 when unknown. */
  totalDistance?: string | number;
  /** "m:ss" per km; " " when the distance is 0. */
  averagePace?: string;

  planList?: PlanItem[];
  resultList?: Lap[];
  paceList?: RaceKmRow[];
  runList?: HandmadeRow[];
  timeMode?: boolean;
  restSecond?: number;
  color?: string;
  fontColor?: string;
  colorNameE?: string;
  paceMode?: 'MARATHON';
  max_cadence?: number;

  /** Races only. */
  distanceName?: string;
  finishTime?: string;
  curK?: number;
  fireTime?: number | string;
  startTime?: number | string;
  paceSecond?: string;
  delaySecond?: string;
  delayPaceSecond?: string;
  averagePaceSecond?: string;
  /** The last sign that was reached; before the first one only `Nk` 0 and empty texts. */
  last1k?: Pick<RaceKmRow, 'Nk'> & Partial<RaceKmRow>;
  modifyHistory?: unknown[];

  gpsMode?: boolean;
  polylines?: Line;
  gpsCompressed?: boolean;
  ele?: ElevationSummary;
  /** A point at every full kilometre. */
  kmMarkers?: LatLng[];
  wayPoint?: WayPoint[];

  /** One value a second, 0 without a reading; or packed, see `heartRateGroup`. */
  heartRateData?: number[];
  /** Seconds in each packed group and length of the series before packing; absent when the series is plain. */
  heartRateGroup?: number;
  heartRateLength?: number;
  maxHRList?: {val: number; sec: number}[];
  heartRate_run?: HeartRateStats;
  heartRate_rest?: HeartRateStats;
  zoneCountRun?: number[];
  zoneCountRest?: number[];
  zone?: HeartRateZone[];
  maxHeartSecond_run?: number;
  maxHeartSecond_rest?: number;

  shoeId?: number | string;
  shoeName?: string;
  isTreadmill?: boolean;
  isExcept?: boolean;
  yjxId?: number | string;
  yjxIds?: (number | string)[];
  yjxDesc?: string;
  canReloadYJX?: boolean;
  /** Name and note as an import wrote them: what differs from these is the runner's own. */
  imported?: {name?: string; comment?: string};
  author?: string;
  trackName?: string;
  /** Source file, relative to the import folder. */
  filePath?: string;
  /** The copy in the cloud, and the backup id under which it lies. */
  objectId?: string;
  deviceId?: string;
  /** In place of `objectId` in a run that was joined and not backed up since: the copies of its parts. */
  copiesOfParts?: string[];
};

/** One run with everything known about it. */
export type RunDetail = RunDocument<TrackLine>;
/** The same as it lies in the store. */
export type StoredRunDetail = RunDocument<PackedLine>;

/** One row of the results list, newest first. Whatever the list shows is in the row. */
export type RunSummary = {
  key?: string;
  kbn: RunKind;
  name?: string;
  date: string;
  startTimeMilliSecond?: number | null;
  totalDistance?: string | number;
  totalSecond?: number;
  totalTime?: string;
  averagePace?: string;
  comment?: string;
  objectId?: string;
  deviceId?: string;
  gpsMode?: boolean;
  isExcept?: boolean;
  isTreadmill?: boolean;
  shoeId?: number | string;
  /** Steps per minute. */
  cadence?: number;
  /** Metres. */
  stepLength?: number;
  /** Lives in memory only. */
  max_cadence?: number;
  heartRate_run?: HeartRateStats;
  zoneCountRun?: number[];
  colorNameE?: string;
  paceMode?: 'MARATHON';
  yjxId?: number | string;
  yjxIds?: (number | string)[];
  yjxDesc?: string;
};

export type Shoe = {
  id: number | string;
  name: string;
  /** Target distance in km. */
  outKM?: number;
  meter: number;
  second: number;
  count: number;
  initMeter?: number;
  initSecond?: number;
  initCount?: number;
  minDate: string;
  maxDate: string;
  /** Metres and seconds of the longest run: empty when it was lost, absent before the first run. */
  maxDis?: number | '';
  maxSec?: number | '';
  /** Milliseconds; the list's sort key. */
  lastUse?: number;
  /** A file in the folder of shoe pictures. */
  imageName?: string | null;
  memo?: string;
  /** Retired. */
  out?: boolean;
};

/** The days of one year on which another sport was done. */
export type CrossTrainingYear = {year: string; list: CrossTrainingDay[]};
export type CrossTrainingDay = {day: string; kind: string | null; time: string | null};

/** The one record of a run in progress: the screen that owns it, its state, and what it needs to reopen. */
export type ProcessKind = 'freeSpeed' | 'zizSpeed' | 'time' | 'race' | 'trackRace' | 'null';
export type ProcessRecord = {kbn: ProcessKind; state: unknown; props: unknown};
