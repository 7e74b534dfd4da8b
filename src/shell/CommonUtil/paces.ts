import {type NumberLike, parseInt as parseWholeNumber} from './numbers';
import {GetSecond, GetSecondByFinish2, ToPaceFormat} from './times';

/** Whether pace A is as slow as pace B or slower. */
export function IsPaceLTE(paceA: string, paceB: string): boolean {
  const digits = (pace: string) => parseWholeNumber(pace.replace(':', ''));
  return digits(paceA) >= digits(paceB);
}

/** The pace of a distance, "4:10"; `none` stands where there is no distance. */
export function GetPace(seconds: number, metres: number, none = ''): string {
  // Divided last: an exact half second would come out just below, and be rounded down.
  return metres === 0 ? none : ToPaceFormat((seconds * 1000) / metres);
}

export function GetPaceByFinishHHMMSS(finish: string | null | undefined, km: number): string {
  return ToPaceFormat(GetSecondByFinish2(finish) / km);
}

export function GetPaceBySpeed(kmh: number | string): string {
  if (kmh === '' || kmh === 0) return '0:00';
  return ToPaceFormat(3600 / Number.parseFloat(String(kmh)));
}

/** Speed in km/h of a pace in seconds per km. */
export function GetSpeedBySecond(secondsPerKm: number): string {
  return secondsPerKm === 0 ? '' : (Math.round(36000 / secondsPerKm) / 10).toFixed(2);
}

export function GetSpeedByPace(pace: string | null | undefined): string {
  return GetSpeedBySecond(GetSecond(pace));
}

/** "999 米", "1.24 km". */
export function GetDistanceFormat(metres: NumberLike): string {
  const whole = parseWholeNumber(metres);
  return whole < 1000 ? `${whole} 米` : `${Math.round(whole / 10) / 100} km`;
}

/** Kilometres with two decimals, cut, not rounded. */
export function toKM(metres: NumberLike): string {
  return (Math.trunc(parseWholeNumber(metres) / 10) / 100).toFixed(2);
}

/** Like `toKM`, but whole kilometres from 100 km on, where the room is short. */
export function toKM_int(metres: NumberLike): string | number {
  const km = toKM(metres);
  return parseWholeNumber(metres) > 100_000 ? parseWholeNumber(km) : km;
}
