import dayjs, {type ConfigType} from 'dayjs';
import {isIOS} from '@/platform/system';
import {FIT_EXT, GPX_EXT, STRIDON_RUN_EXT, TCX_EXT} from '../Constants';

const TRACK_EXTENSIONS = [STRIDON_RUN_EXT, GPX_EXT, TCX_EXT, FIT_EXT];

export function GetFileName(path: string): string {
  return path.slice(path.lastIndexOf('/') + 1);
}

/** In lower case; a path without a point is returned whole. */
export function GetFileExt(path: string): string {
  return path.slice(path.lastIndexOf('.') + 1).toLowerCase();
}

/** Sees through what a messenger hangs on to a file: "run.gpx.txt" is a GPX file. */
export function GetFileExt2(path: string): string {
  const last = GetFileExt(path);
  if (TRACK_EXTENSIONS.includes(last)) return last;
  const name = GetFileName(path).toLowerCase();
  return TRACK_EXTENSIONS.find(extension => name.indexOf(`.${extension}.`) > 0) ?? last;
}

const sixDigits = () => 100_000 + Math.floor(Math.random() * 900_000);

export function GetGpxFileName(time: ConfigType): string {
  const name = `StridonApp_${dayjs(time).format('YYYYMMDD_HHmmss')}`;
  return isIOS ? `${name}.gpx` : `${name}_${sixDigits()}.gpx`;
}

export function GetCsvFileName(kind: string, time: ConfigType): string {
  return `StridonApp_${kind}_${dayjs(time).format('YYYYMMDD')}_${sixDigits()}.csv`;
}
