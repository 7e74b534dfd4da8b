import {AMAP_WEB_KEY, AMAP_WEB_URL} from '@/shell/Constants';
import type {Place} from '@/types/track';

/*
 * AMap's web service. All its positions are GCJ-02. Without a key the app does without: no place is found, and no point
 * has an address.
 */

export type FoundPlace = {position: Place; name: string; type: string; address: string};

/** A part of an answer that the service doesn't know comes as an empty list. */
type Maybe<Value> = Value | [];

type PlaceAnswer = {
  status: string;
  count: string;
  pois: {location: string; name: string; type: Maybe<string>; address: Maybe<string>}[];
};

type AddressAnswer = {
  status: string;
  regeocode: {
    formatted_address: string | string[];
    addressComponent?: {province?: Maybe<string>; township?: Maybe<string>};
  };
};

const TIME_LIMIT = 8000;
/** After a question without an answer no address is asked for so long: an import has hundreds. */
const SILENCE = 60_000;
let silentUntil = 0;

/** The answer, or the HTTP status of a refusal. Throws when there is no answer, or none in time. */
async function ask<Answer>(path: string, query: Record<string, string>): Promise<Answer | number> {
  const stop = new AbortController();
  const limit = setTimeout(() => {
    silentUntil = Date.now() + SILENCE;
    stop.abort();
  }, TIME_LIMIT);
  try {
    const address = `${AMAP_WEB_URL}${path}?${new URLSearchParams({key: AMAP_WEB_KEY, ...query})}`;
    const response = await fetch(address, {signal: stop.signal});
    return response.ok ? await response.json() : response.status;
  } finally {
    clearTimeout(limit);
  }
}

const textOf = (part: unknown) => (typeof part === 'string' ? part : '');

/** The first place found for a keyword. When the service fails, the reason for the user; the empty text when nothing is found. */
export async function SearchMap(keyword: string): Promise<FoundPlace | string> {
  if (!AMAP_WEB_KEY) return '';
  try {
    const answer = await ask<PlaceAnswer>('/v3/place/text', {
      keywords: keyword,
      types: '',
      city: '',
      children: '1',
      offset: '1',
      page: '1',
      extensions: 'all',
    });
    if (typeof answer === 'number') return `\n服务器繁忙，请稍后再试；\r\nCode:${answer}`;
    if (Number(answer.status) === 0 || Number(answer.count) < 1) return '';
    const {location, name, type, address} = answer.pois[0];
    const [longitude, latitude] = location.split(',').map(Number);
    if (!Number.isFinite(latitude + longitude)) throw new TypeError(location);
    return {position: {latitude, longitude}, name, type: textOf(type), address: textOf(address)};
  } catch {
    return '\n网络链接失败';
  }
}

/** The short address of a point, without province and township; the empty text when it isn't known. */
export async function SearchAddress(longitude: number, latitude: number): Promise<string> {
  if (!AMAP_WEB_KEY || Date.now() < silentUntil) return '';
  try {
    const answer = await ask<AddressAnswer>('/v3/geocode/regeo', {
      location: `${longitude},${latitude}`,
      poitype: '',
      radius: '10',
      extensions: 'base',
      batch: 'false',
      roadlevel: '0',
    });
    if (typeof answer === 'number' || Number(answer.status) === 0) return '';
    const {formatted_address: address, addressComponent: parts} = answer.regeocode;
    if (Array.isArray(address)) return textOf(address[0]);
    return address.replace(textOf(parts?.province), '').replace(textOf(parts?.township), '');
  } catch {
    return '';
  }
}
