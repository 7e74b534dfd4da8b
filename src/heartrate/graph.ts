import {zoneOf} from '@/records/heartRate/zones';
import type {HeartRateZone} from '@/types/heartRate';
import type {ChartBar} from '@/ui/chart';

/** A shorter run has nothing to show. */
export const SHORTEST_GRAPH = 60;
/** Higher rates are drawn up to here; the axis names none above the second value. */
const HIGHEST = 220;
const HIGHEST_TICK = 210;
const NO_ZONE = '#9E9E9E';

/** A group of seconds is drawn as its lowest, its mean and its highest rate. */
const BARS = 3;

type HeartBars = {
  bars: ChartBar[];
  /** Rates that the axis names: the highest, the lowest and the average. */
  ticks: number[];
  average: number;
  /** The rates at foot and top of the bars. */
  from: number;
  to: number;
};

/** The bars of a series of one rate a second, at most about `longest` of them; null when there is nothing to draw. */
export function heartBars(
  series: readonly number[],
  zones: readonly HeartRateZone[],
  longest: number,
): HeartBars | null {
  const group = series.length > longest ? Math.floor((series.length / longest) * BARS) : 1;
  // As in a packed series, a group ends with the second at which the next one begins.
  const width = group === 1 ? 1 : group + 1;
  const bars: ChartBar[] = [];
  const rows = [...zones];
  const colors = new Map<number, string>();
  let [lowest, highest, sum, count] = [Number.POSITIVE_INFINITY, 0, 0, 0];

  function add(x: number, rate: number) {
    if (rate <= 0) return;
    let color = colors.get(rate);
    if (!color) {
      color = (rows[zoneOf(rate, rows)] ?? rows[4])?.color ?? NO_ZONE;
      colors.set(rate, color);
    }
    bars.push({x, y: Math.min(rate, HIGHEST), color});
  }

  for (let start = 0; start < series.length; start += group) {
    let [low, high, total, readings] = [Number.POSITIVE_INFINITY, 0, 0, 0];
    for (let second = start; second < start + width && second < series.length; second++) {
      const rate = series[second];
      if (rate <= 0) continue;
      low = Math.min(low, rate);
      high = Math.max(high, rate);
      total += rate;
      readings++;
    }
    if (readings === 0) continue;
    lowest = Math.min(lowest, low);
    highest = Math.max(highest, high);
    sum += total;
    count += readings;
    if (group === 1) add(start + 0.5, high);
    else {
      const rates = [low, Math.floor(total / readings), high];
      for (const [place, rate] of rates.entries()) add(start + ((place + 0.5) * group) / BARS, rate);
    }
  }
  if (count === 0) return null;
  const average = Math.round(sum / count);
  return {
    bars,
    average,
    ticks: [highest, lowest, average].filter(rate => rate <= HIGHEST_TICK),
    ...spanAround(lowest, highest),
  };
}

/** At least 120 beats, most of the missing ones above the highest rate. */
function spanAround(lowest: number, highest: number) {
  const from = lowest - 20;
  const to = Math.min(HIGHEST, highest + 20);
  const missing = Math.max(0, 120 - (to - from));
  return {from: from - missing / 5, to: to + (4 * missing) / 5};
}
