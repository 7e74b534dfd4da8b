import FitParser from 'fit-file-parser';
import {readBytes} from '@/platform/files';
import type {StoredRunDetail} from '@/types/run';
import type {ActivityPoint, YjxFeed, YjxFeedDetail} from '../activity/feed';
import {yjxToStridon} from '../activity/yjxToStridon';
import {gcj_encrypt} from '../GeoUtil';
import {SearchAddress} from '../placeSearch';
import type {CutLap} from './cutLap';
import {readElevation} from './fileValues';
import type {ImportSettings} from './importSettings';

type Fit = Awaited<ReturnType<FitParser['parseAsync']>>;
type FitLap = NonNullable<Fit['laps']>[number];
type FitRecord = NonNullable<Fit['records']>[number];
type FitSession = NonNullable<Fit['sessions']>[number];

/** A FIT file as an activity of a watch's platform; the same rules make a run of both. */
type FitJson = {summary: YjxFeed; detail: YjxFeedDetail};

export async function parseFit2Json(path: string): Promise<FitJson> {
  const fit = await new FitParser({mode: 'list', force: true}).parseAsync(
    withSoundHeader(await readBytes(path)),
  );
  if (!fit.activity) throw new Error('不是运动记录');
  return readActivity(fit);
}

export function getTrack({summary, detail}: FitJson, settings: ImportSettings): StoredRunDetail | null {
  return yjxToStridon(summary, detail, true, settings);
}

const MARK = [0x2e, 0x46, 0x49, 0x54];

/**
 * Watches that were switched off too soon leave a header without the mark or with a wrong size. The data are good all
 * the same.
 */
function withSoundHeader(bytes: Uint8Array): ArrayBuffer {
  const head = bytes[0] === 12 ? 12 : 14;
  if (bytes.length < head + 2) throw new Error('不是 FIT 文件');
  const mended = bytes.slice();
  const view = new DataView(mended.buffer);
  const end = head + view.getUint32(4, true);
  // Two bytes of check sum follow the data, and then perhaps another file.
  const isSound =
    end === bytes.length || end + 2 === bytes.length || MARK.every((mark, i) => bytes[end + 10 + i] === mark);
  if (!isSound) view.setUint32(4, bytes.length - head - 2, true);
  mended[0] = head;
  mended.set(MARK, 8);
  return mended.buffer;
}

const isRunning = ({sport}: {sport?: unknown}) =>
  sport === undefined || sport === 'running' || sport === 'walking';

async function readActivity(fit: Fit): Promise<FitJson> {
  const sessions = (fit.sessions ?? []).filter(isRunning);
  const records = withoutOtherSports(fit);
  const moving_time = sum(sessions.map(session => session.total_timer_time));
  const metres = sum(sessions.map(session => session.total_distance));

  const summary: YjxFeed = {
    ...readDevice(fit),
    moving_time,
    activity_distance: metres / 1000,
    start_date_local: millisecondsOf(sessions[0]?.start_time),
  };
  const laps = readLaps((fit.laps ?? []).filter(isRunning));
  const whole = {
    realDistanceGPS: Math.trunc(metres),
    realRunSecond: Math.trunc(moving_time),
    realRestSecond: 0,
  };
  const detail: YjxFeedDetail = {
    total_distance: sessions.length > 0 ? metres / 1000 : undefined,
    location: await findAddress(sessions, records),
    resultList: laps.length > 0 ? laps : [whole].filter(isLap),
    map_data_list: records.map(
      (record): ActivityPoint => [
        record.position_lat ?? 0,
        record.position_long ?? 0,
        readElevation(record.enhanced_altitude ?? record.altitude),
        0,
        record.distance,
        record.heart_rate,
        millisecondsOf(record.timestamp),
        record.cadence,
      ],
    ),
  };
  return {summary, detail};
}

/** The swim and the ride of a triathlon lie in the same list as its run. */
function withoutOtherSports({records = [], sessions = []}: Fit): FitRecord[] {
  const others = sessions
    .filter(session => !isRunning(session))
    .map(({start_time, total_elapsed_time = 0}) => {
      const start = millisecondsOf(start_time) ?? 0;
      return {start, end: start + 1000 * total_elapsed_time};
    });
  if (others.length === 0) return records;
  return records.filter(({timestamp}) => {
    const time = millisecondsOf(timestamp) ?? 0;
    return !others.some(({start, end}) => time >= start && time < end);
  });
}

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

const isLap = ({realDistanceGPS, realRunSecond}: CutLap) => realDistanceGPS > 0 && realRunSecond > 0;

/** A pause within a lap counts as the rest before it. */
function readLaps(fitLaps: FitLap[]): CutLap[] {
  const laps: CutLap[] = [];
  let last = {run: 0, rest: 0, metres: 0};
  for (const lap of fitLaps) {
    const {run, rest} = secondsOf(lap) ?? last;
    const metres = metresOf(lap, run) ?? last.metres;
    last = {run, rest, metres};
    const before = laps.at(-1);
    if (before && rest > 1) before.realRestSecond = rest;
    const next = {realDistanceGPS: metres, realRunSecond: run, realRestSecond: 0};
    if (isLap(next)) laps.push(next);
  }
  return laps;
}

function secondsOf({total_elapsed_time: elapsed, total_timer_time, total_moving_time}: FitLap) {
  if (!elapsed) return null;
  const running = total_timer_time || total_moving_time || elapsed;
  return {run: Math.trunc(running), rest: Math.trunc(elapsed - running)};
}

function metresOf({total_distance, avg_speed, enhanced_avg_speed}: FitLap, seconds: number): number | null {
  const speed = avg_speed ?? enhanced_avg_speed;
  if (total_distance) return Math.trunc(total_distance);
  return speed && seconds > 0 ? Math.trunc(speed * seconds) : null;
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
