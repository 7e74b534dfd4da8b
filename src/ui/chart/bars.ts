export type ChartBar = {x: number; y: number; color: string; label?: string};

/** A bar where it is drawn. */
type Spot = {x: number; y: number; color: string};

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

/** Bars in slots of equal width that stand on `foot`. One path for each colour: thousands are quickly drawn. */
export function barPaths(spots: readonly Spot[], slot: number, foot: number) {
  const width = widthIn(slot);
  const paths = new Map<string, string>();
  for (const {x, y, color} of spots) {
    if (y >= foot) continue;
    const bar = `M${(x - width / 2).toFixed(2)} ${foot}V${y.toFixed(1)}h${width.toFixed(2)}V${foot}z`;
    paths.set(color, (paths.get(color) ?? '') + bar);
  }
  return Array.from(paths, ([color, path]) => ({color, path}));
}
