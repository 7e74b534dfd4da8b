import {writeText} from '@/platform/files';
import {isEmpty, isNumber, sanitizing} from '@/shell/CommonUtil';
import type {Place} from '@/types/track';
import {toWgs84} from '../GeoUtil';
import type {GpxJson, GpxPoint} from './gpxJson';

const GPX = 'http://www.topografix.com/GPX/1/1';
const READINGS = 'http://www.garmin.com/xmlschemas/TrackPointExtension/v1';
const SCHEMA = 'http://www.w3.org/2001/XMLSchema-instance';

/** Writes a GPX 1.1 file, which is always in WGS-84. Rejects when it can't be written. */
export async function makeGPX(path: string, {header, wayPoint = [], route = [], track}: GpxJson) {
  const lines = [
    getGpxHeader(header),
    ...wayPoint.map(getWayPoint),
    ...route.flatMap(points => ['  <rte>', ...points.map(getRoutePoint), '  </rte>']),
    ...(track ? getTrack(header.name, track) : []),
    '</gpx>',
  ];
  await writeText(path, lines.join('\n'));
}

const getTrack = (name: string | undefined, segments: GpxPoint[][]) => [
  '  <trk>',
  `    <name>${plain(name)}</name>`,
  '    <type>running</type>',
  ...segments.flatMap(points => ['    <trkseg>', ...points.map(getTrackPoint), '    </trkseg>']),
  '  </trk>',
];

/** Plain text for the inside of an element; XML has no room for control characters. */
const plain = (text: string | undefined) => sanitizing(text?.replace(/(?![\t\n\r])\p{Cc}/gu, ''));

const getGpxHeader = ({
  name,
  creator,
  author,
  time,
}: GpxJson['header']) => `<?xml version="1.0" encoding="UTF-8"?>
<gpx version="1.1" creator="Stridon App"${' '}
  xsi:schemaLocation="${GPX} ${GPX}/gpx.xsd"
  xmlns:ns3="${READINGS}"
  xmlns="${GPX}"
  xmlns:xsi="${SCHEMA}">
  <metadata>
    <name>${plain(name || creator)}</name>
    <author>
        <name>${plain(author)}</name>
    </author>
    <time>${getTime(time)}</time>
  </metadata>`;

function at(element: string, place: Place): string {
  const {latitude, longitude} = toWgs84(place);
  return `<${element} lat="${latitude}" lon="${longitude}">`;
}

const getWayPoint = (point: NonNullable<GpxJson['wayPoint']>[number]) => `  ${at('wpt', point)}
     <ele>${plain(point.ele)}</ele>
     <name>${plain(point.name)}</name>
     <magvar>${plain(point.magvar)}</magvar>
  </wpt>`;

function getRoutePoint(point: GpxPoint): string {
  const name = point.name ? `\n         <name>${plain(point.name)}</name>` : '';
  return `      ${at('rtept', point)}${name}\n      </rtept>`;
}

function getTrackPoint(point: GpxPoint): string {
  const {ele, time, hr, cad} = point;
  const readings = [
    isEmpty(hr) ? '' : `            <ns3:hr>${hr}</ns3:hr>\n`,
    isEmpty(cad) ? '' : `            <ns3:cad>${cad}</ns3:cad>\n`,
  ].join('');
  const extensions =
    readings &&
    `        <extensions>
          <ns3:TrackPointExtension>
${readings}          </ns3:TrackPointExtension>
        </extensions>
`;
  return `      ${at('trkpt', point)}
        <ele>${ele ?? ''}</ele>
        <time>${getTime(time)}</time>
${extensions}      </trkpt>`;
}

/** Numbers, which count seconds or milliseconds, become UTC; a date-time stays as it is. */
export function getTime(value: number | string | null | undefined): string {
  if (isEmpty(value)) return '';
  if (typeof value === 'string' && !isNumber(value)) return plain(value);
  const whole = Math.trunc(Number.parseFloat(String(value)));
  return new Date(String(whole).length <= 10 ? whole * 1000 : whole).toISOString();
}
