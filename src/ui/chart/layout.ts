import {scaleLinear} from 'd3-scale';
import {curveCatmullRom, curveLinear, line as pathThrough} from 'd3-shape';
import {color} from '../theme';
import {placeLabels, textWidth} from './labels';
import {evenTicks, roundTicks} from './ticks';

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

export type ChartAxis = {
  /** The ends; as far as the lines reach when left out. */
  min?: number;
  max?: number;
  /** So many equal steps from end to end; without it ticks stand at round values, as many as fit. */
  steps?: number;
  /** What stands at a tick; the plain number when left out. */
  text?: (value: number) => string;
  color?: string;
};

export type ChartProps = {
  width: number;
  height: number;
  /** The last one lies on top. */
  lines: readonly ChartLine[];
  /** Without it there are no ticks below. */
  x?: ChartAxis;
  left: ChartAxis;
  right?: ChartAxis;
};

/** The least room for a value axis with its texts. */
const MARGIN = 30;
/** The lines keep away from the ends of the axes, which leaves room for labels. */
const INSET = 25;
const TICK = 4;
const GAP = 3;

const path = pathThrough<{x: number; y: number}>(
  spot => spot.x,
  spot => spot.y,
).digits(1);

function scaleOf({min, max}: ChartAxis, values: readonly number[], from: number, to: number) {
  const low = min ?? Math.min(...values);
  const high = max ?? Math.max(...values);
  return scaleLinear(low < high ? [low, high] : [low - 1, low + 1], [from, to]);
}

/** A value axis between two heights. What lies beyond its values is drawn at its end. */
function valueAxis(axis: ChartAxis, lines: readonly ChartLine[], top: number, bottom: number, size: number) {
  const values = lines.flatMap(line => line.points.map(point => point.y));
  const scale = scaleOf(axis, values, bottom - INSET, top + INSET);
  const [min, max] = scale.domain();
  const ticks = axis.steps
    ? evenTicks(min, max, axis.steps)
    : roundTicks(min, max, bottom - top - 2 * INSET, () => 1.5 * size);
  const texts = ticks.map(axis.text ?? String);
  return {
    room: Math.max(MARGIN, TICK + 2 * GAP + Math.max(...texts.map(text => textWidth(text, size)))),
    ticks: ticks.map((value, index) => ({text: texts[index], at: scale(value)})),
    color: axis.color ?? color.axisLabel,
    heightOf: (value: number) => Math.max(top, Math.min(bottom, scale(value))),
  };
}

/** Where everything in a chart stands, in points; the sizes are those of its texts. */
export function layoutChart(
  {width, height, lines, x, left, right}: ChartProps,
  size: {tick: number; label: number},
) {
  const top = GAP;
  const bottom = height - GAP - (x ? size.tick + TICK : 0);
  const axisFor = (axis: ChartAxis, isRight: boolean) =>
    valueAxis(
      axis,
      lines.filter(line => Boolean(line.right) === isRight),
      top,
      bottom,
      size.tick,
    );
  const leftAxis = axisFor(left, false);
  const rightAxis = right && axisFor(right, true);
  const start = leftAxis.room;
  const end = width - (rightAxis?.room ?? GAP);

  const places = lines.flatMap(line => line.points.map(point => point.x));
  const across = scaleOf(x ?? {}, places, start + INSET, end - INSET);
  const [first, last] = across.domain();
  const textBelow = x?.text ?? String;
  const roomBelow = (value: number) => textWidth(textBelow(value), size.tick) + 2 * TICK;
  const ticksBelow = x ? roundTicks(first, last, end - start - 2 * INSET, roomBelow) : [];

  const drawn = lines.map(line => {
    const {heightOf} = (line.right && rightAxis) || leftAxis;
    const spots = line.points.map(({x, y, label}) => ({x: across(x), y: heightOf(y), label}));
    const curve = line.smooth ? curveCatmullRom : curveLinear;
    return {...line, spots, path: path.curve(curve)(spots) ?? ''};
  });

  const ticks = [
    ...leftAxis.ticks.map(({at}) => `M${start} ${at}h${-TICK}`),
    ...(rightAxis?.ticks.map(({at}) => `M${end} ${at}h${TICK}`) ?? []),
    ...ticksBelow.map(value => `M${across(value)} ${bottom}v${TICK}`),
  ];
  return {
    axes: `M${start} ${top}V${bottom}H${end}${rightAxis ? `V${top}` : ''}${ticks.join('')}`,
    left: {...leftAxis, x: start - TICK - GAP},
    right: rightAxis && {...rightAxis, x: end + TICK + GAP},
    below: {
      y: bottom + TICK + size.tick / 2,
      ticks: ticksBelow.map(value => ({text: textBelow(value), at: across(value)})),
    },
    lines: drawn,
    // The line on top gets its labels first.
    labels: placeLabels([...drawn].reverse(), size.label, {top: 0, right: end - GAP, bottom}),
  };
}
