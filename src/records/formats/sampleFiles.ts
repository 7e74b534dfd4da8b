import {FitBaseType, FitEncoder, type FitEncoderField} from 'fit-file-parser/encoder';
import {writeBytes, writeText} from '@/platform/files';

/** Files as other makers write them, for tests and benchmarks: runs straight north, 3 metres every second. */

export const START = Date.parse('2021-05-01T12:00:00Z');
const DEGREE = (6378137 * Math.PI) / 180;

export const timeAt = (second: number) => new Date(START + second * 1000).toISOString().replace('.000', '');
/** Paris: outside the box in which coordinates are shifted. */
const latitudeAt = (second: number) => (48.85 + (3 * second) / DEGREE).toFixed(9);
const seconds = (from: number, to: number) => Array.from({length: to - from}, (_, index) => from + index);

function gpxPoint(second: number, inside = `<ele>35.2</ele><time>${timeAt(second)}</time>`): string {
  return `<trkpt lat="${latitudeAt(second)}" lon="2.35">${inside}</trkpt>\n`;
}

export function gpxSegment(from: number, to: number, inside?: (second: number) => string): string {
  return `<trkseg>${seconds(from, to)
    .map(second => gpxPoint(second, inside?.(second)))
    .join('')}</trkseg>`;
}

export const withHeartRate = (second: number) =>
  `<ele>35.2</ele><time>${timeAt(second)}</time><extensions><ns3:TrackPointExtension><ns3:hr>${140 + (second % 20)}</ns3:hr></ns3:TrackPointExtension></extensions>`;

export const gpx = (content: string, attributes = 'version="1.1" creator="Garmin Connect"') =>
  `<?xml version="1.0" encoding="UTF-8"?>\n<gpx ${attributes} xmlns="http://www.topografix.com/GPX/1/1">${content}</gpx>`;

export const tcx = (laps: string, {sport = 'Running', inside = ''} = {}) =>
  `<?xml version="1.0"?><TrainingCenterDatabase><Activities><Activity Sport="${sport}"><Id>1</Id>${laps}${inside}</Activity></Activities></TrainingCenterDatabase>`;

type TcxLapOptions = {
  metres?: number;
  duration?: number;
  point?: (second: number) => string;
  tracks?: [number, number][];
};

export const tcxPoint = (second: number, bpm = 150) =>
  `<Trackpoint><Time>${timeAt(second)}</Time><Position><LatitudeDegrees>${latitudeAt(second)}</LatitudeDegrees><LongitudeDegrees>2.35</LongitudeDegrees></Position><HeartRateBpm><Value>${bpm}</Value></HeartRateBpm></Trackpoint>`;

export function tcxLap(from: number, to: number, options: TcxLapOptions = {}): string {
  const {metres = 3 * (to - from), duration = to - from, point = tcxPoint, tracks = [[from, to]]} = options;
  const points = tracks
    .map(
      ([start, end]) =>
        `<Track>${seconds(start, end)
          .map(second => point(second))
          .join('')}</Track>`,
    )
    .join('');
  return `<Lap StartTime="${timeAt(from)}"><TotalTimeSeconds>${duration}</TotalTimeSeconds><DistanceMeters>${metres}</DistanceMeters>${points}</Lap>`;
}

const number = (id: number, baseType: FitBaseType, size: number, value: number): FitEncoderField => ({
  number: id,
  baseType,
  size,
  value,
});
const uint32 = (id: number, value: number) => number(id, FitBaseType.Uint32, 4, Math.round(value));
const uint16 = (id: number, value: number) => number(id, FitBaseType.Uint16, 2, Math.round(value));
const uint8 = (id: number, value: number) => number(id, FitBaseType.Enum, 1, value);
const semicircles = (id: number, degrees: number) =>
  number(id, FitBaseType.Sint32, 4, Math.round((degrees * 2 ** 31) / 180));
const RUNNING = 1;
const CYCLING = 2;

type FitOptions = {
  sport?: 'running' | 'cycling';
  laps?: {from: number; to: number; timer?: number; metres?: number; speed?: number}[];
  device?: {manufacturer?: number; product: string};
  indoor?: boolean;
  /** Metres of the whole run by its summary; else those of its seconds. */
  total?: number;
  /** From which second to which one the runner rode, as in a duathlon; its laps name no sport. */
  ride?: [number, number];
  /** The second at which the run began by its summary; the watch writes from 0 on. */
  begun?: number;
  /** Seconds without a position, between which the watch goes on measuring. */
  lost?: [number, number];
  bpm?: (second: number) => number;
  /** Seconds until the watch knows the time. */
  clockless?: number;
};

export function fitFile(length: number, options: FitOptions = {}): Uint8Array {
  const {sport = 'running', laps = [], device, indoor, ride, begun, lost, clockless = 0} = options;
  const {bpm = () => 150, total} = options;
  const time = (id: number, second: number) => {
    const clock = FitEncoder.toFitTimestamp(new Date(START + second * 1000));
    return uint32(id, second < clockless ? second : clock);
  };
  const file = new FitEncoder();
  file.writeMessage(0, [uint8(0, 4), time(4, 0)]);
  if (device) {
    const name = FitEncoder.string(device.product);
    file.writeMessage(23, [
      uint16(2, device.manufacturer ?? 0xffff),
      {number: 27, baseType: FitBaseType.String, size: name.length, value: name},
    ]);
  }
  for (const second of seconds(0, length)) {
    const isLost = indoor || (lost && second > lost[0] && second < lost[1]);
    const place = isLost ? [] : [semicircles(0, Number(latitudeAt(second))), semicircles(1, 2.35)];
    file.writeMessage(20, [
      time(253, second),
      ...place,
      uint32(5, second * 300),
      uint16(2, (123.4 + 500) * 5),
      number(3, FitBaseType.Uint8, 1, bpm(second)),
      number(4, FitBaseType.Uint8, 1, 88),
    ]);
  }
  for (const {from, to, timer = to - from, metres, speed} of laps) {
    file.writeMessage(19, [
      time(253, to),
      time(2, from),
      uint32(7, (to - from) * 1000),
      uint32(8, timer * 1000),
      ...(metres === undefined ? [] : [uint32(9, metres * 100)]),
      ...(speed === undefined ? [] : [uint16(13, speed * 1000)]),
      ...(ride ? [] : [uint8(25, sport === 'running' ? RUNNING : CYCLING)]),
    ]);
  }
  const session = (sportId: number, from: number, to: number) =>
    file.writeMessage(18, [
      time(253, to),
      time(2, from),
      uint8(5, sportId),
      uint32(7, (to - from) * 1000),
      uint32(8, (to - from) * 1000),
      uint32(9, 100 * (total ?? 3 * (to - from))),
    ]);
  const [rideStart, rideEnd] = ride ?? [0, 0];
  if (rideStart > 0) session(RUNNING, 0, rideStart);
  if (ride) session(CYCLING, rideStart, rideEnd);
  session(sport === 'running' ? RUNNING : CYCLING, begun ?? rideEnd, length);
  file.writeMessage(34, [time(253, length), uint32(0, length * 1000), uint16(1, 1)]);
  return file.close();
}

/** Puts a file where the app finds it; answers its path. */
export async function put(name: string, content: string | Uint8Array): Promise<string> {
  const path = `/cache/samples/${name}`;
  await (typeof content === 'string' ? writeText(path, content) : writeBytes(path, content));
  return path;
}
