import {getZoom} from '@/shell/CommonUtil';
import type {Place} from '@/types/track';
import {ZOOM_SHIFT} from './canvas/ground';
import type {Insets, MapCamera, Provider, Size} from './canvas/types';

/** Points of the whole world's width at zoom 0 of the engine. */
const WORLD = 512;
/** For lines whose corners lie 2,000 km or more apart. */
const FAR = 3.8;
const EMPTY: MapCamera = {center: {latitude: 0, longitude: 0}, zoom: 15};

type Pixel = {x: number; y: number};

/** Where a place lies on the whole world's map, in points. */
export function toPixel({latitude, longitude}: Place, zoom: number): Pixel {
  const world = WORLD * 2 ** zoom;
  const phi = (latitude * Math.PI) / 180;
  return {
    x: (world * (longitude + 180)) / 360,
    y: (world * (1 - Math.log(Math.tan(phi) + 1 / Math.cos(phi)) / Math.PI)) / 2,
  };
}

function toPlace({x, y}: Pixel, zoom: number): Place {
  const world = WORLD * 2 ** zoom;
  return {
    latitude: (Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / world))) * 180) / Math.PI,
    longitude: (360 * x) / world - 180,
  };
}

/** The corners of the box round a line; null for a line without points. */
function cornersOf(line: readonly Place[][]): {northEast: Place; southWest: Place} | null {
  let [north, east, south, west] = [-90, -180, 90, 180];
  for (const segment of line) {
    for (const {latitude, longitude} of segment) {
      north = Math.max(north, latitude);
      south = Math.min(south, latitude);
      east = Math.max(east, longitude);
      west = Math.min(west, longitude);
    }
  }
  if (north < south) return null;
  return {northEast: {latitude: north, longitude: east}, southWest: {latitude: south, longitude: west}};
}

type View = {
  provider: Provider;
  size: Size;
  /** What the view takes from the zoom on this provider's map. */
  offset?: number;
  insets?: Partial<Insets>;
};

/** The camera that opens on a line: the zoom for its length, but never so near that a part is out of sight. */
export function fitCamera(line: readonly Place[][], {provider, size, offset = 0, insets}: View): MapCamera {
  const corners = cornersOf(line);
  if (!corners) return EMPTY;
  const {northEast, southWest} = corners;
  const {top, right, bottom, left} = {top: 0, right: 0, bottom: 0, left: 0, ...insets};
  const [end, start] = [toPixel(northEast, 0), toPixel(southWest, 0)];
  const widest = Math.log2(Math.max(1, size.width - left - right) / Math.max(1e-9, end.x - start.x));
  const highest = Math.log2(Math.max(1, size.height - top - bottom) / Math.max(1e-9, start.y - end.y));
  const shift = ZOOM_SHIFT[provider];
  const zoom = Math.min((getZoom(northEast, southWest) ?? FAR) - offset, widest + shift, highest + shift);

  // What covers the edges isn't even, so the middle of the line isn't that of the map.
  const middle = toPixel(
    {
      latitude: (northEast.latitude + southWest.latitude) / 2,
      longitude: (northEast.longitude + southWest.longitude) / 2,
    },
    zoom - shift,
  );
  const [ends, starts] = [toPixel(northEast, zoom - shift), toPixel(southWest, zoom - shift)];
  const center = {x: middle.x + (right - left) / 2, y: (ends.y + starts.y) / 2 + (bottom - top) / 2};
  return {center: toPlace(center, zoom - shift), zoom};
}

/** Points from one sign to the next so that both can be read. */
const SIGN = 26;

/** Old runs hold markers without a place; the others keep their numbers. */
const isKnown = ({latitude, longitude}: Place) => Number.isFinite(latitude) && Number.isFinite(longitude);

/**
 * Those of numbered signs that don't cover each other at a zoom, by their places in the list. Round numbers come first,
 * so that a long run keeps each tenth or fifth. Pins stand on the `taken` places.
 */
export function signsToShow(signs: readonly Place[], zoom: number, taken: readonly Place[] = []): number[] {
  const rank = (index: number) => [50, 10, 5, 1].findIndex(step => (index + 1) % step === 0);
  const shown = taken.map(place => ({index: -1, at: toPixel(place, zoom)}));
  const known = signs.map((_, index) => index).filter(index => isKnown(signs[index]));
  const order = known.sort((a, b) => rank(a) - rank(b) || a - b);
  for (const index of order) {
    const at = toPixel(signs[index], zoom);
    if (shown.every(({at: other}) => Math.hypot(other.x - at.x, other.y - at.y) >= SIGN))
      shown.push({index, at});
  }
  return shown
    .map(({index}) => index)
    .filter(index => index >= 0)
    .sort((a, b) => a - b);
}
