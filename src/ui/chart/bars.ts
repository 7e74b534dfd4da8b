export type ChartBar = {x: number; y: number; color: string; label?: string};

/** A bar where it is drawn. A shorter one may hide it up to `foot`. */
type Spot = {x: number; y: number; color: string; foot?: number};

/** A lonely bar shouldn't fill the chart. */
const WIDEST = 36;
/** Bars in narrower slots have no gaps. */
const NARROW = 4;

/** How far the bars stand apart: the least distance between two of them. */
export function stepBetween(bars: readonly ChartBar[]): number {
  const places = bars.map(({x}) => x).sort((a, b) => a - b);
  const steps = places.slice(1).map((x, index) => x - places[index]);
  const apart = steps.filter(step => step > 0);
  return apart.length > 0 ? Math.min(...apart) : 1;
}

const widthIn = (slot: number) => (slot < NARROW ? slot : Math.min(WIDEST, 0.8 * slot));

/** Puts bars into columns of the given width, where the shorter ones stand before the longer ones. */
function shareColumns(spots: readonly Spot[], width: number): Spot[] {
  const first = Math.min(...spots.map(({x}) => x));
  const tops = new Map<number, number>();
  const fromShortest = [...spots].sort((a, b) => b.y - a.y);
  return fromShortest.map(({x, y, color}) => {
    const column = Math.round((x - first) / width);
    const foot = tops.get(column);
    tops.set(column, y);
    return {x: first + column * width, y, color, foot};
  });
}

/**
 * Bars in slots of equal width that stand on `foot`, none of them narrower than `least`. One path for each colour: thousands
 * are quickly drawn.
 */
export function barPaths(spots: readonly Spot[], slot: number, foot: number, least: number) {
  const width = Math.max(least, widthIn(slot));
  const bars = slot < least ? shareColumns(spots, width) : spots;
  const paths = new Map<string, string>();
  for (const {x, y, color, foot: low = foot} of bars) {
    if (y >= low) continue;
    const from = low.toFixed(1);
    const bar = `M${(x - width / 2).toFixed(2)} ${from}V${y.toFixed(1)}h${width.toFixed(2)}V${from}z`;
    paths.set(color, (paths.get(color) ?? '') + bar);
  }
  return Array.from(paths, ([color, path]) => ({color, path}));
}
