import {arc, type PieArcDatum, pie} from 'd3-shape';
import {roomFor} from '../textWidth';

export type PieSlice = {value: number; color: string; label?: string};

/** From the edge of the pie to the labels. */
const LEAD = 12;
const GAP = 4;
/** However long its labels are, a pie takes this part of its height. */
const LEAST = 0.5;
/** Before their letters are smaller than this, labels take more lines, for which larger letters are too high. */
const SMALLEST = 10;
const LARGEST_BROKEN = 12;
/** Slices go clockwise from the left. */
const START = 1.5 * Math.PI;

const slicesOf = pie<PieSlice>()
  .sort(null)
  .value(({value}) => value)
  .startAngle(START)
  .endAngle(START + 2 * Math.PI);

const linesOf = ({label}: PieSlice, atBreak: '' | '\n') =>
  label?.trimEnd().replaceAll('\u200b', atBreak).split(/\r?\n/) ?? [];

type Block = {y: number; height: number};

/** Moves blocks down, and from the bottom up again, until none lies on another. */
function pushApart(blocks: readonly Block[], bottom: number) {
  const order = [...blocks].sort((a, b) => a.y - b.y);
  let edge = 0;
  for (const block of order) {
    block.y = Math.max(block.y, edge + block.height / 2);
    edge = block.y + block.height / 2 + GAP;
  }
  edge = bottom;
  for (const block of order.reverse()) {
    block.y = Math.min(block.y, edge - block.height / 2);
    edge = block.y - block.height / 2 - GAP;
  }
}

/** A pie with its labels on both sides. Slices without a value are left out. */
export function layoutPie(slices: readonly PieSlice[], width: number, height: number, largestSize: number) {
  const shown = slicesOf([...slices]).filter(({value}) => value > 0);
  const beside = width / 2 - LEAD;
  const measure = (atBreak: '' | '\n', largest: number) => {
    const texts = shown.map(({data}) => linesOf(data, atBreak));
    const widest = Math.max(1, ...texts.flat().map(line => roomFor(line, 1)));
    return {texts, widest, size: Math.min(largest, (beside - (LEAST * height) / 2) / widest)};
  };
  const whole = measure('', largestSize);
  const isSmall = whole.size < Math.min(SMALLEST, largestSize);
  const {texts, widest, size} = isSmall ? measure('\n', Math.min(LARGEST_BROKEN, largestSize)) : whole;
  const radius = Math.min(height / 2 - size, beside - size * widest);
  const shape = arc<PieArcDatum<PieSlice>>().innerRadius(0).outerRadius(radius).digits(1);

  const labels = shown.map(({startAngle, endAngle}, place) => {
    const middle = (startAngle + endAngle) / 2;
    const [right, down] = [Math.sin(middle), -Math.cos(middle)];
    const lines = texts[place];
    return {
      lines,
      side: right < 0 ? -1 : 1,
      edge: [width / 2 + right * radius, height / 2 + down * radius],
      y: height / 2 + down * (radius + size),
      height: lines.length * size,
    };
  });
  for (const side of [-1, 1]) {
    const beside = labels.filter(label => label.side === side && label.lines.length > 0);
    pushApart(beside, height);
  }
  return {
    size,
    slices: shown.map((slice, place) => {
      const {lines, side, edge, y, height: room} = labels[place];
      const x = width / 2 + side * (radius + LEAD);
      return {
        index: slices.indexOf(slice.data),
        color: slice.data.color,
        path: shape(slice) ?? '',
        leader: lines.length > 0 ? `M${edge}L${x - (side * LEAD) / 3} ${y}H${x - side * 2}` : '',
        anchor: side < 0 ? ('end' as const) : ('start' as const),
        texts: lines.map((text, line) => ({text, x, y: y - room / 2 + (line + 0.5) * size})),
      };
    }),
  };
}
