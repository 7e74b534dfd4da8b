import {curveCatmullRom, curveLinear, line as pathThrough} from 'd3-shape';
import {textWidth} from '../textWidth';
import {color} from '../theme';
import {type ChartAxis, scaleOf, ticksOf} from './axis';
import {labelBars, roomForLabels} from './barLabels';
import {barPaths, type ChartBar, stepBetween} from './bars';
import {GAP, TICK} from './frame';
import {placeLabels} from './labels';

export type {ChartAxis, ChartBar};

export type ChartPoint = {x: number; y: number; label?: string};

export type ChartLine = {
  points: readonly ChartPoint[];
  color: string;
  width?: number;
  /** Lengths drawn and left blank, in turn. */
  dash?: readonly number[];
  /** A Catmull-Rom curve through the points in place of straight lines. */
  smooth?: boolean;
  /** Measured on the right axis. */
  right?: boolean;
  /** How far the middle of a label stands to the right of its point and below it. */
  labelAt?: readonly [right: number, below: number];
};

export type ChartProps = {
  width: number;
  height: number;
  /** The last one lies on top. */
  lines?: readonly ChartLine[];
  /** They stand on the axis below, which is 0 unless `left` says otherwise, and lie under the lines. */
  bars?: readonly ChartBar[];
  /** No bar is narrower. Without it many bars are a curve, as thin as they come. */
  leastBar?: number;
  /** Without it there are no ticks below. */
  x?: ChartAxis;
  left: ChartAxis;
  right?: ChartAxis;
};

/** The least room for a value axis with its texts. */
const MARGIN = 30;
/** Lines keep away from the ends of the axes, which leaves room for labels. */
const INSET = 25;

const path = pathThrough<{x: number; y: number}>(
  spot => spot.x,
  spot => spot.y,
).digits(1);

/** Heights on the screen: those of the axis, and within them those of its highest and its lowest value. */
type Heights = {top: number; highest: number; lowest: number; bottom: number};

/** A value axis. What lies beyond its values is drawn at its end. */
function valueAxis(axis: ChartAxis, values: readonly number[], heights: Heights, size: number) {
  const scale = scaleOf(axis, values, heights.lowest, heights.highest);
  const ticks = ticksOf(axis, scale, () => 1.5 * size).map(value => {
    const at = scale(value);
    return {text: (axis.text ?? String)(value), at, textAt: at};
  });
  // Where given ticks are close to one another, their texts move down.
  [...ticks]
    .sort((a, b) => a.at - b.at)
    .reduce((free, tick) => {
      tick.textAt = Math.max(tick.at, free);
      return tick.textAt + size;
    }, 0);
  return {
    room: Math.max(MARGIN, TICK + 2 * GAP + Math.max(...ticks.map(({text}) => textWidth(text, size)))),
    ticks,
    color: axis.color ?? color.axisLabel,
    heightOf: (value: number) => Math.max(heights.top, Math.min(heights.bottom, scale(value))),
  };
}

type Width = {start: number; end: number; inset: number};

/** The axis below. Of given ticks that are too close, some have no text. */
function axisBelow(
  axis: ChartAxis | undefined,
  values: readonly number[],
  {start, end, inset}: Width,
  size: number,
) {
  const scale = scaleOf(axis ?? {}, values, start + inset, end - inset);
  const textOf = axis?.text ?? String;
  const room = (value: number) => textWidth(textOf(value), size) + 2 * TICK;
  let free = 0;
  const ticks = (axis ? ticksOf(axis, scale, room) : []).map(value => {
    const at = scale(value);
    const half = textWidth(textOf(value), size) / 2;
    const textAt = Math.min(at, end - half);
    const fits = textAt - half >= free;
    if (fits) free = textAt + half + TICK;
    return {text: fits ? textOf(value) : '', at, textAt};
  });
  return {scale, ticks};
}

/** Where everything in a chart stands, in points; the sizes are those of its texts. */
export function layoutChart(
  {width, height, lines = [], bars = [], leastBar = 0, x, left, right}: ChartProps,
  size: {tick: number; label: number},
) {
  const hasBars = bars.length > 0;
  const top = GAP;
  const bottom = height - GAP - (x ? size.tick + TICK : 0);
  // The text at the highest value is whole, too, unless the caller chose where the axis ends.
  const aboveBars = Math.max(roomForLabels(bars, size.tick), left.max === undefined ? size.tick / 2 : 0);
  const heights = {
    top,
    highest: top + (hasBars ? aboveBars : INSET),
    lowest: bottom - (hasBars ? 0 : INSET),
    bottom,
  };
  const axisFor = (axis: ChartAxis, isRight: boolean) => {
    const measured = lines.filter(line => Boolean(line.right) === isRight);
    const values = measured.flatMap(line => line.points.map(point => point.y));
    if (hasBars && !isRight) values.push(0, ...bars.map(bar => bar.y));
    return valueAxis(axis, values, heights, size.tick);
  };
  const leftAxis = axisFor(left, false);
  const rightAxis = right && axisFor(right, true);
  const start = leftAxis.room;
  const end = width - (rightAxis?.room ?? GAP);

  const step = stepBetween(bars);
  const places = lines.flatMap(line => line.points.map(point => point.x));
  for (const bar of bars) places.push(bar.x - step / 2, bar.x + step / 2);
  const below = axisBelow(x, places, {start, end, inset: hasBars ? leastBar / 2 : INSET}, size.tick);
  const across = below.scale;
  const slot = across(step) - across(0);

  const drawn = lines.map(line => {
    const {heightOf} = (line.right && rightAxis) || leftAxis;
    const spots = line.points.map(({x, y, label}) => ({x: across(x), y: heightOf(y), label}));
    const curve = line.smooth ? curveCatmullRom : curveLinear;
    return {...line, spots, path: path.curve(curve)(spots) ?? ''};
  });
  const standing = bars.map(bar => ({...bar, x: across(bar.x), y: leftAxis.heightOf(bar.y)}));

  const ticks = [
    ...leftAxis.ticks.map(({at}) => `M${start} ${at}h${-TICK}`),
    ...(rightAxis?.ticks.map(({at}) => `M${end} ${at}h${TICK}`) ?? []),
    ...below.ticks.map(({at}) => `M${at} ${bottom}v${TICK}`),
  ];
  return {
    axes: `M${start} ${top}V${bottom}H${end}${rightAxis ? `V${top}` : ''}${ticks.join('')}`,
    left: {...leftAxis, x: start - TICK - GAP},
    right: rightAxis && {...rightAxis, x: end + TICK + GAP},
    below: {y: bottom + TICK + size.tick / 2, ticks: below.ticks},
    bars: barPaths(standing, slot, bottom, leastBar),
    lines: drawn,
    labels: [
      ...labelBars(standing, size.tick, {left: start, right: end, slot}),
      // The line on top gets its labels first.
      ...placeLabels([...drawn].reverse(), size.label, {top: 0, right: end - GAP, bottom}),
    ],
  };
}
