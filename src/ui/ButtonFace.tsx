import {Icon, type IconName} from './Icon';
import {Text} from './Text';
import {palette} from './theme';

export type FaceProps = {
  icon?: IconName;
  iconSize?: number;
  iconColor?: string;
  label?: string;
  fontSize?: number;
  fontColor?: string;
};

/** What stands on a button: a glyph, a text, or one after the other. */
export const ButtonFace = ({
  icon,
  iconSize,
  iconColor = palette.onAccent,
  label,
  fontSize,
  fontColor = palette.onAccent,
}: FaceProps) => (
  <>
    {icon && <Icon name={icon} size={iconSize} color={iconColor} />}
    {label && (
      <Text title style={{fontSize, color: fontColor, textAlign: 'center'}}>
        {label.trim()}
      </Text>
    )}
  </>
);
