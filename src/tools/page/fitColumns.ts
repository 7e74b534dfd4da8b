import {textWidth} from '@/ui/textWidth';

const GAP = 0.9;
/** Still parts two columns, where a text would take one more line otherwise. */
const NARROW_GAP = 0.3;
/** Longer texts may go into a second line, as long as no number is torn apart. */
const LINE = 5;

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
const widest = (texts: readonly string[]) => Math.max(0, ...texts.map(text => textWidth(text, 1)));

const inOneLine = (text: string) => widest(text.split('\n'));
const atLeast = (text: string) =>
  Math.max(widest(text.split(/[\s\u2e80-\uffff]/u)), Math.min(LINE, inOneLine(text)));

/**
 * Columns as wide as their texts need. When all of them don't fit into the room, they move closer together; then texts take
 * more lines, and then the letters get smaller.
 */
export function fitColumns(rows: readonly (readonly string[])[], room: number, fontSize: number) {
  const widths = (need: (text: string) => number) =>
    rows[0].map((_, column) => Math.max(...rows.map(cells => need(cells[column] ?? ''))));
  const [wide, high] = [widths(inOneLine), widths(atLeast)];
  const size = Math.min(fontSize, Math.floor((10 * room) / (sum(high) + GAP * high.length)) / 10);
  const gap = Math.min(GAP, (room / size - sum(wide)) / wide.length);
  const columns = gap < NARROW_GAP ? high.map(width => width + GAP) : wide.map(width => width + gap);
  return {columns, fontSize: size};
}
