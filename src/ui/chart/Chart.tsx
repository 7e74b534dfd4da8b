import {Platform} from 'react-native';
import Svg, {G, Path, Text, type TextProps} from 'react-native-svg';
import {color, useFontSize} from '../theme';
import {type ChartProps, layoutChart} from './layout';

// Without a family the browser draws the texts of pictures in its serif face.
const fontFamily = Platform.select({web: 'system-ui, sans-serif'});

type MiddleProps = TextProps & {y: number; fontSize: number};

/** A text whose digits have their middle at `y`: phones know no such anchor. */
const Middle = ({y, fontSize, ...props}: MiddleProps) => (
  <Text textAnchor="middle" fontFamily={fontFamily} {...props} fontSize={fontSize} y={y + 0.36 * fontSize} />
);

/** Lines over one or two value axes. */
export function Chart(props: ChartProps) {
  const fontSize = useFontSize();
  const tick = fontSize(9);
  const {axes, left, right, below, lines, labels} = layoutChart(props, {tick, label: fontSize(11)});
  return (
    <Svg width={props.width} height={props.height}>
      <Path d={axes} stroke={color.axisColor} fill="none" />
      {left.ticks.map(({text, at}) => (
        <Middle key={at} x={left.x} y={at} textAnchor="end" fontSize={tick} fill={left.color}>
          {text}
        </Middle>
      ))}
      {right?.ticks.map(({text, at}) => (
        <Middle key={at} x={right.x} y={at} textAnchor="start" fontSize={tick} fill={right.color}>
          {text}
        </Middle>
      ))}
      {below.ticks.map(({text, at}) => (
        <Middle key={at} x={at} y={below.y} fontSize={tick} fill={color.axisLabel}>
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
