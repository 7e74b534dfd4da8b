/*
 * Turns the result of `layoutChart` into SVG. All places, paths and tick texts are worked out
 * there; here they only get their colours and their order.
 */
import Svg, {G, Path} from 'react-native-svg';
import {color, useFontSize} from '../theme';
import {tickSize} from './frame';
import {type ChartProps, layoutChart} from './layout';
import {Middle} from './svgText';

/** Lines over one or two value axes, and bars. */
export function Chart(props: ChartProps) {
  const fontSize = useFontSize();
  const tick = tickSize();
  // The layout gets the text sizes because the room for texts depends on them. Ticks must be drawn
  // with the same `tick`, while each label brings its own `size`.
  const {axes, left, right, below, bars, lines, labels} = layoutChart(props, {tick, label: fontSize(11)});
  // SVG paints later elements over earlier ones: bars lie at the back, then axes and their texts,
  // then lines, with labels on top. Inside the loops over bars, lines and labels, `color` is the
  // item's own and hides the theme's.
  return (
    <Svg width={props.width} height={props.height}>
      {bars.map(({color, path}) => (
        <Path key={color} d={path} fill={color} />
      ))}
      <Path d={axes} stroke={color.axisColor} fill="none" />
      {left.ticks.map(({text, at, textAt}) => (
        <Middle key={at} x={left.x} y={textAt} textAnchor="end" fontSize={tick} fill={left.color}>
          {text}
        </Middle>
      ))}
      {right?.ticks.map(({text, at, textAt}) => (
        <Middle key={at} x={right.x} y={textAt} textAnchor="start" fontSize={tick} fill={right.color}>
          {text}
        </Middle>
      ))}
      {below.ticks.map(({text, at, textAt}) => (
        <Middle key={at} x={textAt} y={below.y} fontSize={tick} fill={color.axisLabel}>
          {text}
        </Middle>
      ))}
      {lines.map(({path, color, width = 1, dash}) => (
        <Path
          key={path}
          d={path}
          stroke={color}
          strokeWidth={width}
          strokeDasharray={dash?.slice()}
          fill="none"
        />
      ))}
      {labels.map(({text, color, size, x, y}) => (
        <G key={`${x} ${y}`}>
          {/* The white edge keeps a label readable where a line runs through it. */}
          <Middle x={x} y={y} fontSize={size} stroke="white" strokeWidth={3} strokeLinejoin="round">
            {text}
          </Middle>
          <Middle x={x} y={y} fontSize={size} fill={color}>
            {text}
          </Middle>
        </G>
      ))}
    </Svg>
  );
}
