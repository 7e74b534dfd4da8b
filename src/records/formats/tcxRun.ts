import {GlobalState} from '@/shell/GlobalState';
import type {StoredRunDetail} from '@/types/run';
import type {PackedPoint, Place} from '@/types/track';
import {SearchAddress} from '../placeSearch';
import {type CutLap, sumLaps} from './cutLap';
import {readTime} from './fileValues';
import {lapsApart, setHeartRate} from './heartRateOfLaps';
import {getHeartRateSeries} from './heartRateSeries';
import {getStart, getTotals, nameByStart} from './importedRun';
import type {ImportSettings} from './importSettings';
import {splitLaps} from './splitLaps';
import {getSecond} from './steps';

export type TcxPoint = {
  /** Null for a point that only has a heart rate. */
  place: Place | null;
  time: number | null;
  ele: number | null;
  hr: number;
};

type TcxLap = {startTime: string; totalTimeSeconds: number; distanceMeters: number; points: TcxPoint[]};

/** The first activity of a TCX file. */
export type TcxJson = {
  sport: string;
  author: string;
  creator: string;
  /** What exports of Nike+ know besides. */
  extension: {name: string; shoe: string; temperature: string; weather: string};
  laps: TcxLap[];
};

const wholeSeconds = (from: PackedPoint, to: PackedPoint) => Math.trunc(getSecond(from, to));

/** The run or bicycle ride in a TCX file; null for any other sport. */
export async function getTrack(
  tcx: TcxJson | undefined,
  settings: ImportSettings,
): Promise<StoredRunDetail | null> {
  const isRide = tcx?.sport === 'Biking';
  if (!tcx || !(isRide || tcx.sport === 'Running')) return null;
  const {author, creator, extension, laps: ownLaps} = tcx;
  const {rules, gpsDistanceAccuracy: accuracy, zone} = settings;

  const segments = ownLaps.map(({points}) => points.flatMap(packPlaced)).filter(points => points.length > 0);
  const cut = rules.isCut
    ? splitLaps(segments, rules, {accuracy, getSecond: wholeSeconds})
    : {laps: [], lines: segments.filter(points => points.length > 1)};
  const isCut = cut.laps.length > 0;
  const laps = isCut ? cut.laps : ownLaps.map(toLap);
  const firstPoint = ownLaps.flatMap(({points}) => points)[0]?.time;
  const start = (!isCut && readTime(ownLaps[0]?.startTime ?? '')) || firstPoint;

  const place = cut.lines[0]?.[0];
  const name =
    extension.name ||
    (place && (await SearchAddress(place[1], place[0]))) ||
    `${isRide ? '自行车' : ''} ${nameByStart(start)}`;
  const {metres, seconds} = sumLaps(laps);
  const temperature = extension.temperature && `${extension.temperature}℃`;
  const run: StoredRunDetail = {
    ver: GlobalState.DETAIL_DATA_VER,
    kbn: 'time',
    name,
    yjxDesc: creator || author || 'TCX',
    gpsMode: cut.lines.length > 0,
    ...getStart(start),
    author,
    trackName: name,
    comment: [`tcx ${creator}`, temperature, extension.weather].join('\n'),
    shoeName: extension.shoe || undefined,
    ...getTotals(metres, seconds),
    resultList: laps,
    polylines: cut.lines,
  };
  const series = getHeartRateSeries(ownLaps.map(({points}) => points.map(pack)));
  return series.length > 0 ? setHeartRate(run, series, zone, lapsApart) : run;
}

const pack = ({place, time, ele, hr}: TcxPoint): PackedPoint => [
  place?.latitude ?? 0,
  place?.longitude ?? 0,
  time,
  ele,
  hr,
];
const packPlaced = (point: TcxPoint) => (point.place ? [pack(point)] : []);

const toLap = ({distanceMeters, totalTimeSeconds}: TcxLap): CutLap => ({
  realDistanceGPS: Math.trunc(distanceMeters),
  realRunSecond: Math.ceil(totalTimeSeconds),
  realRestSecond: 0,
});
