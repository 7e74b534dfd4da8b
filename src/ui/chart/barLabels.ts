import {textWidth} from '../textWidth';
import {color} from '../theme';
import type {ChartBar} from './bars';
import type {Label} from './labels';

/** Between a bar and its label. */
const ABOVE = 5;
/** Labels of neighbouring bars may stand this close. */
const GAP = 2;

/** Labels don't shrink below this size. */
const SMALLEST = 8;

const linesOf = (label: string) => label.split(/\r?\n/);

/** Bars end so far below the top of their chart that the highest one has room for its label. */
export function roomForLabels(bars: readonly ChartBar[], size: number): number {
  const lines = Math.max(...bars.map(({label}) => (label ? linesOf(label).length : 0)));
  return lines > 0 ? lines * size + ABOVE : 0;
}

type Block = {lines: string[]; left: number; right: number; top: number; bottom: number};

const overlap = (a: Block, b: Block) =>
  a.left < b.right + GAP && b.left < a.right + GAP && a.top < b.bottom && b.top < a.bottom;

/** The room for all bars, and for each of them. */
type Area = {left: number; right: number; slot: number};

/**
 * Labels above their bars, of one line or more. Large ones shrink to stand side by side; where there still isn't room for
 * all, the highest bars keep theirs.
 */
export function labelBars(bars: readonly ChartBar[], largest: number, area: Area): Label[] {
  const widest = Math.max(
    1,
    ...bars.flatMap(({label = ''}) => linesOf(label)).map(line => textWidth(line, 1)),
  );
  const size = Math.min(largest, Math.max(SMALLEST, (area.slot - GAP) / widest));
  const placed: Block[] = [];
  for (const {x, y, label} of [...bars].sort((a, b) => a.y - b.y)) {
    if (!label) continue;
    const lines = linesOf(label);
    const width = Math.max(...lines.map(line => textWidth(line, size)));
    const left = Math.max(area.left, Math.min(x - width / 2, area.right - width));
    const block = {lines, left, right: left + width, top: y - ABOVE - lines.length * size, bottom: y - ABOVE};
    if (!placed.some(other => overlap(block, other))) placed.push(block);
  }
  return placed.flatMap(({lines, left, right, top}) =>
    lines.map((text, index) => ({
      text,
      x: (left + right) / 2,
      y: top + (index + 0.5) * size,
      width: right - left,
      size,
      color: color.axisLabel,
    })),
  );
}
