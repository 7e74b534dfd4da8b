import {isEmpty} from '@/shell/CommonUtil/values';
import type {ElevationSummary, PackedLine, TrackLine} from '@/types/track';

/**
 * Highest, lowest and mean elevation of a line, and all its ascents and descents. Points without an elevation are passed
 * over, and so is each segment's last point.
 */
export function getElevation(line: TrackLine | PackedLine = []): ElevationSummary {
  let max = Number.NEGATIVE_INFINITY;
  let min = Number.POSITIVE_INFINITY;
  let sum = 0;
  let count = 0;
  let asc = 0;
  let desc = 0;
  for (const segment of line) {
    let before: number | null = null;
    for (let i = 0; i < segment.length - 1; i++) {
      const point = segment[i];
      const measured = Array.isArray(point) ? point[3] : point.ele;
      if (isEmpty(measured)) continue;
      // Old documents hold some elevations as texts.
      const ele = Number(measured);
      max = Math.max(max, ele);
      min = Math.min(min, ele);
      sum += ele;
      count++;
      if (before !== null && ele > before) asc += ele - before;
      if (before !== null && ele < before) desc += before - ele;
      before = ele;
    }
  }
  if (count === 0) return {};
  return {
    max: oneDecimal(max),
    min: oneDecimal(min),
    average: oneDecimal(sum / count),
    asc: oneDecimal(asc),
    desc: oneDecimal(desc),
  };
}

const oneDecimal = (metres: number) => metres.toFixed(1).replace(/^-0\.0$/, '0.0');
