import {isInChina} from '@/records/GeoUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {Place} from '@/types/track';
import type {Provider} from './canvas/types';

/** The map that the user chose; AMap knows mainland China only. */
export function providerFor(place?: Place | null): Provider {
  if (GlobalState.config.isMapBox) return 'mapbox';
  return place && !isInChina(place.latitude, place.longitude) ? 'mapbox' : 'amap';
}

export const firstPoint = (line: readonly Place[][] = []): Place | undefined =>
  line.find(({length}) => length > 0)?.[0];

/** Each map screen has a name for either provider. */
export const screenOf = {
  page: {mapbox: 'MapBox_BigMapPage', amap: 'MapGaode_BigMapPage'},
  editor: {mapbox: 'MapBox_Track_Add', amap: 'Track_Add'},
  wayPoints: {mapbox: 'MapBox_Track_WayPoint', amap: 'Track_WayPoint'},
} as const;

export const providerOfScreen = (name: string): Provider => (name.startsWith('MapBox_') ? 'mapbox' : 'amap');
