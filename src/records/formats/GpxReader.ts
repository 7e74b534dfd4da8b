import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {Place} from '@/types/track';
import {fillTimes, readElevation, readHeartRate, readPlace, readTime} from './fileValues';
import type {GpxJson, GpxPoint} from './gpxJson';
import {childOf, readXmlFile, textOf, type XmlElement} from './xml';

export {getTrackByRte, getTrackByTrk} from './gpxRun';

/** Reads GPX 1.0 and 1.1. A point without a place is left out, and so is a track or route without points. */
export async function parseGPX2Json(path: string): Promise<GpxJson> {
  const header: GpxJson['header'] = {author: ''};
  const wayPoint: GpxJson['wayPoint'] = [];
  const track: GpxPoint[][] = [];
  const route: GpxPoint[][] = [];
  let sport = '';
  const isVersion = (version: string) => header.version === version;
  /** Names of the tracks; the first may have none. */
  const trackNames: string[] = [];

  await readXmlFile(path, {
    begun: {
      gpx: ({version, creator}) => {
        if (version === '1.0' || version === '1.1') Object.assign(header, {version, creator, name: ''});
      },
      'gpx/trk': () => trackNames.push(''),
      'gpx/trk/trkseg': () => track.push([]),
      'gpx/rte': () => route.push([]),
    },
    read: {
      'gpx/name': ({text}) => {
        if (isVersion('1.0')) header.name ||= text.trim();
      },
      'gpx/author': ({text}) => {
        if (isVersion('1.0')) header.author ||= text.trim();
      },
      'gpx/metadata': metadata => {
        if (!isVersion('1.1')) return;
        header.name ||= textOf(metadata, 'name');
        header.author ||= textOf(childOf(metadata, 'author'), 'name');
        header.time ||= textOf(metadata, 'time');
      },
      'gpx/wpt': element => {
        const place = placeOf(element);
        const [name, ele, magvar] = ['name', 'ele', 'magvar'].map(child => textOf(element, child));
        if (place) wayPoint.push({...place, name, ele, magvar});
      },
      'gpx/trk/name': ({text}) => {
        trackNames[trackNames.length - 1] ||= text.trim();
      },
      'gpx/trk/type': ({text}) => {
        sport ||= text.trim();
      },
      'gpx/trk/trkseg/trkpt': element => {
        const place = placeOf(element);
        if (place) track[track.length - 1].push(readPoint(place, element));
      },
      'gpx/rte/rtept': element => {
        const place = placeOf(element);
        if (place) route.at(-1)?.push({...place, name: textOf(element, 'name')});
      },
    },
  });

  fillTimes(track.flat());
  if (header.name === '') header.name = trackNames[0] ?? '';
  const hasPoints = (points: GpxPoint[]) => points.length > 0;
  return {header, sport, wayPoint, track: track.filter(hasPoints), route: route.filter(hasPoints)};
}

const placeOf = ({attributes: {lat, lon, lng}}: XmlElement) => readPlace(lat, lng || lon);

function readPoint({latitude, longitude}: Place, element: XmlElement): GpxPoint {
  const point: GpxPoint = {
    latitude,
    longitude,
    time: readTime(textOf(element, 'time')),
    ele: readElevation(textOf(element, 'ele')),
  };
  // Every maker has names of his own for heart rate and cadence, alone or within an element of his own.
  for (const extension of childOf(element, 'extensions')?.children ?? []) {
    for (const {name, text} of extension.children.length > 0 ? extension.children : [extension]) {
      if (name.includes('hr')) point.hr = readHeartRate(text);
      if (name.includes('cad')) point.cad = parseWholeNumber(text);
    }
  }
  return point;
}
