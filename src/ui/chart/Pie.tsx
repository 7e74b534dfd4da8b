import {scaleLinear} from 'd3-scale';
import Svg, {G, Path} from 'react-native-svg';
import {color, useFontSize} from '../theme';
import {layoutPie, type PieSlice} from './pieLayout';
import {Middle} from './svgText';

export type PieProps = {
  width: number;
  height: number;
  /**
   * Clockwise from the left. A label may have several lines, and a zero-width space where one of them may break; it stands
   * beside the pie in the colour of its slice.
   */
  slices: readonly PieSlice[];
  /** Takes the place of the touched slice in `slices`. */
  onPress?: (index: number) => void;
};

/** Mixed with ink, or nobody could read a yellow label in the sun. */
const readable = (own: string) => scaleLinear([own, color.axisLabel])(0.5);

export function Pie({width, height, slices, onPress}: PieProps) {
  const fontSize = useFontSize();
  const {size, slices: drawn} = layoutPie(slices, width, height, fontSize(11));
  return (
    <Svg width={width} height={height}>
      {drawn.map(({index, color: own, path, leader, anchor, texts}) => (
        <G key={index} onPress={onPress && (() => onPress(index))}>
          <G x={width / 2} y={height / 2}>
            <Path d={path} fill={own} stroke="white" strokeWidth={0.5} />
          </G>
          <Path d={leader} stroke={own} fill="none" />
          {texts.map(text => (
            <Middle key={text.y} {...text} textAnchor={anchor} fontSize={size} fill={readable(own)}>
              {text.text}
            </Middle>
          ))}
        </G>
      ))}
    </Svg>
  );
}
