import {ALPHA_MAX, CompressRouteS} from '@/records/GeoUtil';
import {getKey} from '@/records/RunDataUtil';
import {readRun} from '@/records/runStore';
import type {RunSummary} from '@/types/run';
import type {TrackLine} from '@/types/track';

/** The lines of all runs that have one, without what a map of them doesn't show. Damaged runs are left out. */
export async function readTracks(
  runs: readonly RunSummary[],
  onProgress: (done: number) => boolean,
): Promise<TrackLine> {
  const lines: TrackLine = [];
  for (const [place, run] of runs.entries()) {
    if (!onProgress(place)) break;
    if (!run.gpsMode) continue;
    const track = await readRun(getKey(run)).catch(() => null);
    for (const segment of CompressRouteS(track?.polylines ?? [], ALPHA_MAX)) {
      lines.push(segment.map(({latitude, longitude}) => ({latitude, longitude})));
    }
  }
  return lines;
}
