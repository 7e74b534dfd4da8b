import type {StoredRunDetail} from '@/types/run';
import {getImportSettings, type ImportSettings} from './importSettings';

export type TrackFileKind = 'gpx' | 'tcx' | 'fit';

export const isTrackFileKind = (extension: string): extension is TrackFileKind =>
  ['gpx', 'tcx', 'fit'].includes(extension);

/** The recorded run, or the planned routes in the same form, which has neither date nor laps. */
type TrackFile = {run: StoredRunDetail; isPlanned: boolean};

const DAY = 86_400_000;
/** A phone whose clock says less was reset, and can't tell what lies ahead. */
const EARLIEST_NOW = Date.UTC(2024, 0);

/** Some devices write years like 7519, with which a run would lead every list for good. A clock may be off by a time zone. */
export function startsInFuture({startTimeMilliSecond}: StoredRunDetail): boolean {
  const now = Date.now();
  return now > EARLIEST_NOW && Number(startTimeMilliSecond) > now + DAY;
}

/** Reads a file from a watch or another app. Null when there is neither a run nor a route in it; rejects when it is broken. */
export async function readTrackFile(
  path: string,
  kind: TrackFileKind,
  settings: ImportSettings = getImportSettings(),
): Promise<TrackFile | null> {
  const file = await read(path, kind, settings);
  return file?.run.totalMeter ? file : null;
}

async function read(path: string, kind: TrackFileKind, settings: ImportSettings): Promise<TrackFile | null> {
  const recorded = (run: StoredRunDetail | null) => run && {run, isPlanned: false};
  switch (kind) {
    case 'gpx': {
      const {parseGPX2Json, getTrackByTrk, getTrackByRte} = await import('./GpxReader');
      const gpx = await parseGPX2Json(path);
      const run = getTrackByTrk(gpx, settings);
      return run.totalMeter ? recorded(run) : {run: getTrackByRte(gpx, settings), isPlanned: true};
    }
    case 'tcx': {
      const {parseTCX2Json, getTrack} = await import('./TcxReader');
      return recorded(await getTrack(await parseTCX2Json(path), settings));
    }
    case 'fit': {
      const {parseFit2Json, getTrack} = await import('./FitReader');
      const fit = await parseFit2Json(path);
      return fit && recorded(getTrack(fit, settings));
    }
  }
}
