import type {HeartRateStats, HeartRateZone} from '@/types/heartRate';
import type {
  CrossTrainingDay,
  CrossTrainingYear,
  HandmadeRow,
  Lap,
  LapSplit,
  RaceKmRow,
  Shoe,
  StoredRunDetail,
} from '@/types/run';
import type {ElevationSummary} from '@/types/track';
import {isEmpty} from '../CommonUtil/values';
import {
  anything,
  day,
  figure,
  flag,
  id,
  type Kind,
  key,
  list,
  needed,
  number,
  numberOrBlank,
  oneOf,
  or,
  plain,
  record,
  type Table,
  text,
} from '../shapes';
import {planRows} from './plan';
import {markers, trackLine, wayPoints} from './track';

export const rate: Kind<number | '---' | undefined> = value => (value === '---' ? value : number(value));

const heartRate = record<HeartRateStats>({
  total: or(number, 0),
  count: or(number, 0),
  average: rate,
  max: or(rate, '---'),
  min: rate,
});

const lap = record<Lap>({
  timeMode: flag,
  group: number,
  oldGroup: number,
  plusMinus: number,
  no: text,
  distance: number,
  pace: text,
  rest: number,
  planRunSecond: number,
  realDistance: number,
  realDistanceGPS: number,
  realRunSecond: number,
  realRestSecond: number,
  heartRate_run: heartRate,
  heartRate_rest: heartRate,
  cadence: number,
  split: list(record<LapSplit>({dis: or(number, 0), sec: or(number, 0)})),
});

const raceKilometre: Table<RaceKmRow> = {
  Nk: or(number, 0),
  name: text,
  realTime: or(text, ''),
  realSecond: number,
  cur1kTime: text,
  planSecond: number,
  planTime: text,
  delay: text,
  delayFlag: text,
  beforeEndSpeakFlg: flag,
  totalTime: text,
  averagePace: text,
};

/** Seconds in each zone, or readings: their places count. */
export const counts = list(or(number, 0));

export const runKind = oneOf('ziz', 'free', 'time', 'race', 'hand-time', 'handmade');
/** Typed-in runs are stored with null for one; 0 is none either. */
export const startTime: Kind<number | null | undefined> = value =>
  value === null ? value : number(value) || undefined;

const run: Table<StoredRunDetail> = {
  ver: number,
  kbn: needed(runKind),
  name: text,
  comment: text,
  date: needed(text),
  startTimeMilliSecond: startTime,
  totalSecond: number,
  totalTime: text,
  step: number,
  distance: number,
  totalMeter: number,
  totalDistance: figure,
  averagePace: text,
  planList: planRows,
  resultList: list(lap),
  paceList: list(record(raceKilometre)),
  runList: list(
    record<HandmadeRow>({
      distance: or(number, 0),
      pace: or(text, ''),
      realTime: or(text, ''),
      heartRate_run: heartRate,
    }),
  ),
  timeMode: flag,
  restSecond: number,
  color: text,
  fontColor: text,
  colorNameE: text,
  paceMode: oneOf('MARATHON'),
  max_cadence: number,
  distanceName: text,
  finishTime: text,
  curK: number,
  fireTime: plain,
  startTime: plain,
  paceSecond: text,
  delaySecond: text,
  delayPaceSecond: text,
  averagePaceSecond: text,
  last1k: record(raceKilometre),
  modifyHistory: list(anything),
  gpsMode: flag,
  polylines: trackLine,
  gpsCompressed: flag,
  ele: record<ElevationSummary>({max: text, min: text, average: text, asc: text, desc: text}),
  kmMarkers: markers,
  wayPoint: wayPoints,
  heartRateData: counts,
  heartRateGroup: number,
  heartRateLength: number,
  maxHRList: list(record({val: or(number, 0), sec: or(number, 0)})),
  heartRate_run: heartRate,
  heartRate_rest: heartRate,
  zoneCountRun: counts,
  zoneCountRest: counts,
  zone: list(
    record<HeartRateZone>({
      name: or(text, ''),
      from_percent: or(text, ''),
      to_percent: or(text, ''),
      from_bpm: or(text, ''),
      to_bpm: or(text, ''),
      color: or(text, ''),
      memo: or(text, ''),
    }),
  ),
  maxHeartSecond_run: number,
  maxHeartSecond_rest: number,
  shoeId: key,
  shoeName: text,
  isTreadmill: flag,
  isExcept: flag,
  yjxId: key,
  yjxIds: list(key),
  yjxDesc: text,
  canReloadYJX: flag,
  imported: record({name: text, comment: text}),
  author: text,
  trackName: text,
  filePath: text,
  objectId: id,
  deviceId: id,
  copiesOfParts: list(id),
};

export const storedRun = record(run);
/** Day and start make the key of a run that comes from elsewhere: they may never name another document. */
export const foreignRun = record<StoredRunDetail>({
  ...run,
  startTimeMilliSecond: value => (isEmpty(value) || value === 0 ? undefined : needed(number)(value)),
});
/** For those who look at thousands of runs: the long lists stay unread. */
export const runWithoutTrack = record<StoredRunDetail>({
  ...run,
  polylines: anything as Kind<StoredRunDetail['polylines']>,
  heartRateData: anything as Kind<StoredRunDetail['heartRateData']>,
});

export const shoe = record<Shoe>({
  id: needed(key),
  name: or(text, ''),
  outKM: number,
  meter: or(number, 0),
  second: or(number, 0),
  count: or(number, 0),
  initMeter: number,
  initSecond: number,
  initCount: number,
  minDate: or(day, ''),
  maxDate: or(day, ''),
  maxDis: numberOrBlank,
  maxSec: numberOrBlank,
  lastUse: number,
  imageName: text,
  memo: text,
  out: flag,
});

export const crossTrainingYear = record<CrossTrainingYear>({
  year: needed(text),
  list: needed(
    list(
      record<CrossTrainingDay>({
        day: needed(text),
        kind: value => text(value) ?? null,
        time: value => text(value) ?? null,
      }),
    ),
  ),
});
