import {getElevation} from '@/records/RunDataUtil';
import type {ElevationSummary, PackedLine, TrackLine} from '@/types/track';

/** The stored summary, else that of the track; null when nothing was measured. */
export function elevationsOf(stored?: ElevationSummary | null, line?: TrackLine | PackedLine) {
  const ele = stored || getElevation(line);
  return Number(ele.max ?? 0) === 0 && Number(ele.min ?? 0) === 0 ? null : ele;
}
