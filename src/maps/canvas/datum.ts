import {gcj_encrypt, toWgs84} from '@/records/GeoUtil';
import type {Place} from '@/types/track';
import type {Datum, Provider} from './types';

const same = ({latitude, longitude}: Place): Place => ({latitude, longitude});
const toGcj02 = ({latitude, longitude}: Place) => gcj_encrypt(latitude, longitude);

/** Places are drawn as they are held. */
export const asHeld: Datum = {toMap: same, fromMap: same};
/** Stored places on a map in WGS-84. */
export const storedOnWgs84: Datum = {toMap: toWgs84, fromMap: toGcj02};
/** Places that were stored in WGS-84 by mistake, on a map in GCJ-02. */
export const wgs84OnGcj02: Datum = {toMap: toGcj02, fromMap: toWgs84};

/** What stored places need: AMap has their datum. */
export const datumOf = (provider: Provider): Datum => (provider === 'amap' ? asHeld : storedOnWgs84);
