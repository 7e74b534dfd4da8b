/** A countdown day. */
export type DayMatter = {
  name: string;
  /** "YYYY-MM-DD" */
  date: string;
  /** "HH:mm:ss" */
  time?: string;
  fontColor?: string;
  avatarSource?: {uri: string} | '';
  /** Shown at start; at most one day has it. */
  isDefault?: boolean;
};

/** One race of the official calendar. */
export type OfficialRace = {
  objectId?: string;
  raceNo?: number | string;
  year: number;
  name: string;
  fullName: string;
  day: string;
  fireTime?: string;
  size?: string;
  entryPeriod?: string;
  webUrl?: string;
  logoURL?: string;
  confirm?: boolean;
  publish?: boolean;
  isCancel?: boolean;
  canBaike?: boolean;
};

export type RaceCheckItem = {itemName: string; itemKey: number; edit?: boolean; checked?: boolean};
export type RaceCheckCategory = {
  categoryName: string;
  categoryKey: number;
  edit?: boolean;
  open?: boolean;
  itemList: RaceCheckItem[];
};

/** One lap of an athlete on the track; all zero until it is recorded. Seconds count from the gun. */
export type TrackLap = {
  lapNo: number;
  realRunLap: number;
  totalSecond: number;
  lapSecond: number;
  lapTime: string;
  lapPace: string;
};

export type TrackAthlete = {
  bibNo: string;
  name: string;
  totalSecond: number;
  totalDistance: number;
  averagePace: string;
  lapList: TrackLap[];
  curLapNo: number;
  preTotalSecond: number;
};

/** A track race that was timed for several athletes. */
export type TrackRaceRecord = {
  day: string;
  raceName: string;
  distance: number;
  lapDistance: number;
  lapCount: number;
  /** Metres beyond the whole laps, run inside lap 1. */
  remainder: number;
  fireTime: string;
  fireTimeMillisecond: number;
  stopTime: string;
  athletList: TrackAthlete[];
  objectId?: string;
  deviceId?: string;
};
