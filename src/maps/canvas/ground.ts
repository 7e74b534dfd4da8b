import type {StyleSpecification} from '@maplibre/maplibre-gl-style-spec';
import type {MapKind, Provider} from './types';

/** Addresses of map pictures; a missing one leaves the ground plain. */
const tiles: Record<Provider, Partial<Record<MapKind, string>>> = {
  mapbox: {standard: process.env.EXPO_PUBLIC_MAPBOX_TILES},
  amap: {
    standard: process.env.EXPO_PUBLIC_AMAP_TILES,
    satellite: process.env.EXPO_PUBLIC_AMAP_SATELLITE_TILES,
    night: process.env.EXPO_PUBLIC_AMAP_NIGHT_TILES,
    bus: process.env.EXPO_PUBLIC_AMAP_BUS_TILES,
  },
};

const GROUND: Record<MapKind, string> = {
  standard: '#e8ecef',
  satellite: '#2d3b2f',
  night: '#1c2230',
  bus: '#e8ecef',
};

/** {z}/{x}/{y} addresses; empty for a plain ground. */
export const tilesOf = (provider: Provider, kind: MapKind): string =>
  tiles[provider][kind] || (kind === 'bus' && tiles[provider].standard) || '';

/** Who made the pictures; it has to stand on them. */
export function attributionOf(provider: Provider, kind: MapKind): string {
  if (!tilesOf(provider, kind)) return '';
  return provider === 'amap' ? '© 高德地图' : '© Mapbox © OpenStreetMap';
}

/** AMap counts its zoom by pictures half as wide. */
export const ZOOM_SHIFT: Record<Provider, number> = {mapbox: 0, amap: 1};

export const TILES = 'tiles';

/** The map without the app's own lines. */
export function groundOf(provider: Provider, kind: MapKind): StyleSpecification {
  const address = tilesOf(provider, kind);
  const ground = {
    id: 'ground',
    type: 'background',
    paint: {'background-color': GROUND[kind]},
  } as const;
  if (!address) return {version: 8, sources: {}, layers: [ground]};
  return {
    version: 8,
    sources: {[TILES]: {type: 'raster', tiles: [address], tileSize: 256, maxzoom: 18}},
    layers: [ground, {id: TILES, type: 'raster', source: TILES}],
  };
}
