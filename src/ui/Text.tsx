import {useContext} from 'react';
import {type TextProps as NativeProps, Text as NativeText, type TextStyle} from 'react-native';
import {BaseFontSize, type FontSize, fontSize, titleFont} from './theme';

export type TextProps = NativeProps & {
  /** The name of a text size; it follows the user's base size. */
  size?: FontSize;
  /** Drawn in the font of titles and big figures. */
  title?: boolean;
};

const plain: TextStyle = {fontVariant: ['tabular-nums']};

export function Text({size, title, style, ...props}: TextProps) {
  useContext(BaseFontSize);
  return (
    <NativeText
      allowFontScaling={false}
      {...props}
      style={[title ? titleFont : plain, size && {fontSize: fontSize(size)}, style]}
    />
  );
}
