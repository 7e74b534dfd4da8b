import {readBytes} from '@/platform/files';
import type {StoredRunDetail} from '@/types/run';
import type {ActivityPoint, YjxFeed, YjxFeedDetail} from '../activity/feed';
import {yjxToStridon} from '../activity/yjxToStridon';
import {gcj_encrypt} from '../GeoUtil';
import {SearchAddress} from '../placeSearch';
import {sumLaps} from './cutLap';
import {readElevation} from './fileValues';
import {clockOf, decodeFit, type Fit} from './fitDecoder';
import {type FitLap, isLap, readLaps} from './fitLaps';
import type {ImportSettings} from './importSettings';

type FitRecord = NonNullable<Fit['records']>[number];
type FitSession = NonNullable<Fit['sessions']>[number];

/** A FIT file as an activity of a watch's platform; the same rules make a run of both. */
type FitJson = {summary: YjxFeed; detail: YjxFeedDetail};

/** Null for the many other things that watches keep in such files: settings, sleep, workouts. */
export async function parseFit2Json(path: string): Promise<FitJson | null> {
  const fit = await decodeFit(await readBytes(path));
  const kind = fit.file_ids?.[0]?.type;
  if (!fit.activity && kind && kind !== 'activity') return null;
  if (!fit.activity) throw new Error('不是运动记录');
  return readActivity(fit);
}

export function getTrack({summary, detail}: FitJson, settings: ImportSettings): StoredRunDetail | null {
  return yjxToStridon(summary, detail, true, settings);
}

const isRunning = ({sport}: {sport?: unknown}) =>
  sport === undefined || sport === 'running' || sport === 'walking';

async function readActivity(fit: Fit): Promise<FitJson> {
  const sessions = (fit.sessions ?? []).filter(isRunning);
  const isInRun = getIsInRun(fit);
  const records = (fit.records ?? []).filter(({timestamp}) => isInRun(clockOf(timestamp)));
  const laps = readLaps((fit.laps ?? []).filter(lap => isRunning(lap) && isInRun(middleOf(lap))));
  const times = records.map(({timestamp}) => millisecondsOf(timestamp));
  const moving_time = sum(sessions.map(session => session.total_timer_time));
  const metres = sum(sessions.map(session => session.total_distance)) || sumLaps(laps.resultList).metres;

  const summary: YjxFeed = {
    ...readDevice(fit),
    moving_time,
    activity_distance: metres / 1000,
    start_date_local: millisecondsOf(sessions[0]?.start_time) ?? times.find(time => time !== undefined),
  };
  const whole = {
    realDistanceGPS: Math.trunc(metres),
    realRunSecond: Math.trunc(moving_time),
    realRestSecond: 0,
  };
  const detail: YjxFeedDetail = {
    total_distance: sessions.length > 0 ? metres / 1000 : undefined,
    location: await findAddress(sessions, records),
    ...(laps.resultList.length > 0 ? laps : {resultList: [whole].filter(isLap), lapStarts: [0]}),
    starts: sessions
      .slice(1)
      .map(
        ({start_time}) => records.filter(({timestamp}) => clockOf(timestamp) < clockOf(start_time)).length,
      ),
    map_data_list: records.map(
      (record, index): ActivityPoint => [
        record.position_lat ?? 0,
        record.position_long ?? 0,
        readElevation(record.enhanced_altitude ?? record.altitude),
        0,
        record.distance,
        record.heart_rate,
        times[index],
        record.cadence,
      ],
    ),
  };
  return {summary, detail};
}

/**
 * Tells whether a moment lies in a session of running: the swim and the ride of a triathlon stand in the same lists as its
 * run. Only the starts can tell, since a clock that is set on the way moves the ends.
 */
function getIsInRun({sessions = []}: Fit): (clock: number) => boolean {
  if (sessions.every(isRunning)) return () => true;
  const byStart = [...sessions].sort((a, b) => clockOf(b.start_time) - clockOf(a.start_time));
  return clock => isRunning(byStart.find(({start_time}) => clockOf(start_time) <= clock) ?? sessions[0]);
}

const middleOf = ({start_time, timestamp, total_elapsed_time = 0}: FitLap) =>
  clockOf(start_time ?? timestamp) + 500 * total_elapsed_time;

const sum = (values: (number | undefined)[]) =>
  values.reduce<number>((total, value) => total + (value ?? 0), 0);

/** Until a watch knows the time it counts seconds from the end of 1989 on. */
const FIRST_TIME = Date.UTC(1998, 6);

function millisecondsOf(time: Date | string | undefined): number | undefined {
  const milliseconds = time === undefined ? 0 : new Date(time).getTime();
  return milliseconds >= FIRST_TIME ? milliseconds : undefined;
}

function readDevice({device_infos: [device] = []}: Fit): Pick<YjxFeed, 'desc' | 'device'> {
  if (!device?.manufacturer) return {desc: 'fit file', device: 'Fit'};
  const maker = device.product_name?.includes('Amazfit') ? 'Amazfit' : String(device.manufacturer);
  return {desc: maker, device: maker};
}

async function findAddress(sessions: FitSession[], records: FitRecord[]) {
  const session = sessions.find(each => each.start_position_lat && each.start_position_long);
  const record = records.find(each => each.position_lat && each.position_long);
  const latitude = session?.start_position_lat ?? record?.position_lat;
  const longitude = session?.start_position_long ?? record?.position_long;
  if (!latitude || !longitude) return undefined;
  const place = gcj_encrypt(latitude, longitude);
  return SearchAddress(place.longitude, place.latitude);
}
