import {Platform} from 'react-native';
import {Text, type TextProps} from 'react-native-svg';

// Without a family the browser draws the texts of pictures in its serif face.
const fontFamily = Platform.select({web: 'system-ui, sans-serif'});

type MiddleProps = TextProps & {y: number; fontSize: number};

/** A text whose digits have their middle at `y`: phones know no such anchor. */
export const Middle = ({y, fontSize, ...props}: MiddleProps) => (
  <Text textAnchor="middle" fontFamily={fontFamily} {...props} fontSize={fontSize} y={y + 0.36 * fontSize} />
);
