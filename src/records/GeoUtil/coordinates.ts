import type {LngLat, Place} from '@/types/track';

/*
 * Positions are kept in GCJ-02, the datum of Chinese maps, inside a box round mainland China, and in WGS-84, the datum
 * of GPS files, outside it. What comes from or goes to a place with another datum is converted at that border.
 */

export function isInChina(latitude: number, longitude: number): boolean {
  return longitude >= 73.6333 && longitude <= 135 && latitude >= 3.8667 && latitude <= 53.5;
}

export function outOfChina(latitude: number, longitude: number): boolean {
  return !isInChina(latitude, longitude);
}

/** WGS-84 to GCJ-02. Files give their numbers as texts. */
export function gcj_encrypt(latitude: number | string, longitude: number | string): Place {
  return shift(Number(latitude), Number(longitude), 1);
}

/** GCJ-02 to WGS-84, good to a few metres: the offset is taken at the shifted point. */
export function gcj_decrypt(latitude: number, longitude: number): Place {
  return shift(latitude, longitude, -1);
}

/** The way back of `gcj_encrypt`, good to less than a millimetre: the offset is taken at the place that it leads to. */
export function toWgs84({latitude, longitude}: Place): Place {
  if (outOfChina(latitude, longitude)) return {latitude, longitude};
  let found = {latitude, longitude};
  for (let round = 0; round < 3; round++) {
    const offset = delta(found.latitude, found.longitude);
    found = {latitude: latitude - offset.latitude, longitude: longitude - offset.longitude};
  }
  return found;
}

export function gcj_decrypt2(longitude: number, latitude: number): LngLat {
  const place = gcj_decrypt(latitude, longitude);
  return [place.longitude, place.latitude];
}

function shift(latitude: number, longitude: number, direction: 1 | -1): Place {
  if (outOfChina(latitude, longitude)) return {latitude, longitude};
  const offset = delta(latitude, longitude);
  return {
    latitude: latitude + direction * offset.latitude,
    longitude: longitude + direction * offset.longitude,
  };
}

const SEMI_MAJOR_AXIS = 6378245;
const ECCENTRICITY_SQUARED = 0.006693421622965943;
const {PI, sin, cos, sqrt, abs} = Math;

/** By how many degrees GCJ-02 lies off WGS-84 at a place. */
export function delta(latitude: number, longitude: number): Place {
  const x = longitude - 105;
  const y = latitude - 35;
  const phi = (latitude * PI) / 180;
  const m = 1 - ECCENTRICITY_SQUARED * sin(phi) ** 2;
  const alongMeridian = (SEMI_MAJOR_AXIS * (1 - ECCENTRICITY_SQUARED)) / (m * sqrt(m));
  const alongParallel = (SEMI_MAJOR_AXIS / sqrt(m)) * cos(phi);
  return {
    latitude: (transformLat(x, y) * 180) / (alongMeridian * PI),
    longitude: (transformLon(x, y) * 180) / (alongParallel * PI),
  };
}

const firstWave = (x: number) => ((20 * sin(6 * PI * x) + 20 * sin(2 * PI * x)) * 2) / 3;
const secondWave = (at: number) => ((20 * sin(PI * at) + 40 * sin((PI / 3) * at)) * 2) / 3;

/** Metres, of degrees east of 105 and north of 35. */
export function transformLat(x: number, y: number): number {
  const thirdWave = ((160 * sin((PI / 12) * y) + 320 * sin((PI / 30) * y)) * 2) / 3;
  const plain = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * sqrt(abs(x));
  return plain + firstWave(x) + secondWave(y) + thirdWave;
}

export function transformLon(x: number, y: number): number {
  const thirdWave = ((150 * sin((PI / 12) * x) + 300 * sin((PI / 30) * x)) * 2) / 3;
  const plain = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * sqrt(abs(x));
  return plain + firstWave(x) + secondWave(x) + thirdWave;
}

const BAIDU_PI = (PI * 3000) / 180;

/** GCJ-02 to BD-09, the datum of Baidu's maps. */
export function bd_encrypt(latitude: number, longitude: number): Place {
  const z = sqrt(longitude ** 2 + latitude ** 2) + 0.00002 * sin(latitude * BAIDU_PI);
  const theta = Math.atan2(latitude, longitude) + 0.000003 * cos(longitude * BAIDU_PI);
  return {latitude: z * sin(theta) + 0.006, longitude: z * cos(theta) + 0.0065};
}
