import {isIOS} from '@/platform/system';
import {bd_encrypt} from '@/records/GeoUtil';

const query = (fields: Record<string, string | number>) =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

/** Links that show a place in the map apps of China. Places are held as the maps there draw them. */
export function baiduLink(latitude: number, longitude: number, name: string): string {
  const place = bd_encrypt(latitude, longitude);
  return `baidumap://map/marker?${query({
    src: 'webapp',
    location: `${place.latitude},${place.longitude}`,
    zoom: 16,
    title: '黑练',
    content: name,
  })}`;
}

export const gaodeLink = (lat: number, lon: number, poiname: string): string =>
  `${isIOS ? 'iosamap' : 'androidamap'}://viewMap?${query({sourceApplication: 'webapp', lat, lon, poiname, dev: 0})}`;
