import {GlobalState} from '@/shell/GlobalState';
import type {StoredRunDetail} from '@/types/run';
import type {PackedLine, PackedPoint} from '@/types/track';
import {sumLaps} from './cutLap';
import {CREATOR, type GpxJson, type GpxPoint} from './gpxJson';
import {setHeartRate} from './heartRateOfLaps';
import {getHeartRateSeries} from './heartRateSeries';
import {getMakerName, getStart, getTotals, isRide, nameByStart} from './importedRun';
import type {ImportSettings} from './importSettings';
import {splitLaps} from './splitLaps';
import {getDistance} from './steps';

/** The run that was recorded as the tracks of a GPX file. */
export function getTrackByTrk(gpx: GpxJson, settings: ImportSettings): StoredRunDetail {
  const segments = pack(gpx.track).map(withoutLate);
  const start = segments[0]?.[0][2];
  // Without times there is no telling running from resting.
  const {rules, gpsDistanceAccuracy: accuracy} = settings;
  // Of a run that this app exports, often only the corners are left.
  const hasCornersOnly = gpx.header.creator === CREATOR;
  const {laps, lines} = start
    ? splitLaps(segments, rules, {accuracy, hasCornersOnly})
    : {laps: [], lines: []};
  const run = makeRun(gpx, start);
  if (laps.length === 0) return {...run, ...drawnLine(segments, settings)};

  const {metres, seconds} = sumLaps(laps);
  const withLaps = {...run, ...getTotals(metres, seconds), resultList: laps, polylines: lines};
  const readings = (gpx.track ?? []).flat().map(({time, hr}) => ({time: Number(time ?? 0), bpm: hr}));
  const series = getHeartRateSeries(readings);
  return series.length > 0 ? setHeartRate(withLaps, series, settings.zone) : withLaps;
}

/** The routes of a GPX file in the form of a run, which has neither times nor laps. */
export function getTrackByRte(gpx: GpxJson, settings: ImportSettings): StoredRunDetail {
  return {...makeRun(gpx), ...drawnLine(pack(gpx.route), settings), wayPoint: gpx.wayPoint};
}

const pack = (segments: GpxPoint[][] = []): PackedLine =>
  segments.map(points =>
    points.map(({latitude, longitude, time, ele, hr}) => [
      latitude,
      longitude,
      typeof time === 'number' ? time : null,
      ele ?? null,
      hr ?? 0,
    ]),
  );

/** More points than ever come late in a row. From more on, the clock was set back. */
const MOST_LATE = 60;

/** Sensors that deliver late add points with an earlier time. Their heart rate counts, but they are no steps. */
function withoutLate(points: PackedPoint[]): PackedPoint[] {
  let last = 0;
  return points.filter(([, , time], index) => {
    const goesOn = ([, , next]: PackedPoint) => (next ?? 0) >= last;
    if (time && time < last && points.slice(index + 1, index + 1 + MOST_LATE).some(goesOn)) return false;
    last = time ?? last;
    return true;
  });
}

function makeRun({header, sport = ''}: GpxJson, start?: number | null): StoredRunDetail {
  const {creator = '', author = ''} = header;
  const name = header.name || nameByStart(start);
  const maker = getMakerName(creator || author);
  return {
    ver: GlobalState.DETAIL_DATA_VER,
    kbn: 'time',
    name,
    // Files written by this app carry no label.
    yjxDesc: /stridon app/i.test(maker) ? '' : maker || 'GPX',
    gpsMode: true,
    isExcept: isRide(sport),
    ...getStart(start),
    author,
    trackName: name,
    comment: `gpx导入 ${creator} ${author}`,
    resultList: [],
    wayPoint: [],
  };
}

/** Just the places: enough to look at and to follow. */
function drawnLine(segments: PackedLine, {gpsDistanceAccuracy}: ImportSettings) {
  const lines = segments
    .filter(points => points.length > 1)
    .map(points => points.map(([latitude, longitude]): PackedPoint => [latitude, longitude]));
  let metres = 0;
  for (const line of lines) {
    for (let next = 1; next < line.length; next++) {
      metres += getDistance(line[next - 1], line[next], gpsDistanceAccuracy);
    }
  }
  return {...getTotals(metres, 0), averagePace: ' ', polylines: lines};
}
