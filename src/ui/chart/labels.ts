import {textWidth} from '../textWidth';

type Spot = {x: number; y: number};

/** A text with its middle and its size, in points. */
export type Label = Spot & {text: string; width: number; size: number; color: string};

/** Labels stay inside these edges. */
type Area = {top: number; right: number; bottom: number};

type LabelledLine = {
  /** The line's points where they are drawn. */
  spots: readonly (Spot & {label?: string})[];
  /** How far the middle of a label stands to the right of its point and below it. */
  labelAt?: readonly [right: number, below: number];
  color: string;
};

const GAP = 4;

const overlap = (a: Label, b: Label) =>
  Math.abs(a.x - b.x) < (a.width + b.width) / 2 + GAP && Math.abs(a.y - b.y) < (a.size + b.size) / 2;

/** Whether the line from `a` to `b`, further right, runs through the label. */
function covers({x, y, width, size}: Label, a: Spot, b: Spot): boolean {
  const left = Math.max(a.x, x - width / 2);
  const right = Math.min(b.x, x + width / 2);
  if (left > right) return false;
  const slope = b.x > a.x ? (b.y - a.y) / (b.x - a.x) : 0;
  const heights = [a.y + slope * (left - a.x), b.y - slope * (b.x - right)];
  return Math.min(...heights) < y + size / 2 && Math.max(...heights) > y - size / 2;
}

/** Where there isn't room for all, the highest and the lowest point matter most. */
function mattersMost<S extends Spot>(spots: readonly S[]) {
  const byHeight = [...spots].sort((a, b) => a.y - b.y);
  return [...new Set([...byHeight.slice(0, 1), ...byHeight.slice(-1), ...spots])];
}

/**
 * Labels that can be read. One that would lie on another label, on its own line or outside the area goes to the other
 * side of its point, or is left out when there is no room either.
 */
export function placeLabels(lines: readonly LabelledLine[], size: number, area: Area): Label[] {
  const placed: Label[] = [];
  for (const {spots, labelAt = [0, -size], color} of lines) {
    const [right, below] = labelAt;
    const labelled = spots.flatMap(({x, y, label}) => (label ? {x, y, text: label} : []));
    for (const {x, y, text} of mattersMost(labelled)) {
      const width = textWidth(text, size);
      const middle = Math.min(x + right, area.right - width / 2);
      const place = [y + below, y - below]
        .map(height => ({text, x: middle, y: height, width, size, color}))
        .find(
          label =>
            label.y - size / 2 >= area.top &&
            label.y + size / 2 <= area.bottom &&
            !placed.some(other => overlap(label, other)) &&
            !spots.some((spot, index) => covers(label, spots[index - 1] ?? spot, spot)),
        );
      if (place) placed.push(place);
    }
  }
  return placed;
}
