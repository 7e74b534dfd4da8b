/*
 * Draws a pressable gradient with an icon and a label on it and hands the press handlers on
 * unchanged. The look is split in two: the Pressable carries the width, the name and the dimming,
 * the gradient inside it the height, the corners and the colours.
 */
import {LinearGradient} from 'expo-linear-gradient';
import {Pressable, type PressableProps, StyleSheet} from 'react-native';
import {ButtonFace, type FaceProps} from './ButtonFace';
import {color, fixedFontSize, space, TOUCH} from './theme';

export type GradientButtonProps = FaceProps &
  Pick<PressableProps, 'onPress' | 'onLongPress' | 'onPressIn' | 'onPressOut' | 'disabled' | 'testID'> & {
    /** As wide as its place when left out. */
    width?: number;
    height?: number;
    borderRadius?: number;
    /** The gradient from the top left to the bottom right. */
    color1?: string;
    /**
     * Takes the value of `color1` when left out, so one colour alone gives a plain face.
     */
    color2?: string;
    /** For screen readers, where it isn't the label. */
    name?: string;
  };

/**
 * Fills both ends of the gradient while disabled, whatever colours were passed.
 */
const GRAY = '#787878';

/** The common button. */
export function GradientButton({
  width,
  height = 35,
  borderRadius = 4,
  color1 = color.myPaceInput.btn1,
  color2 = color1,
  disabled,
  icon,
  iconSize = 18,
  iconColor,
  label,
  name = label,
  fontSize = fixedFontSize(15),
  fontColor,
  ...pressing
}: GradientButtonProps) {
  // A button lower than TOUCH gets half of what it lacks above and half below, so the default one
  // gets (TOUCH - 35) / 2 on each side; a higher one gets 0, not a negative margin.
  const room = Math.max(0, (TOUCH - height) / 2);
  return (
    <Pressable
      role="button"
      aria-label={name}
      disabled={disabled}
      hitSlop={{top: room, bottom: room}}
      {...pressing}
      style={({pressed}) => [{width}, pressed && styles.pressed]}
    >
      <LinearGradient
        colors={disabled ? [GRAY, GRAY] : [color1, color2]}
        start={{x: 0, y: 0}}
        end={{x: 1, y: 1}}
        style={[styles.button, {height, borderRadius}]}
      >
        <ButtonFace {...{icon, iconSize, iconColor, label, fontSize, fontColor}} />
      </LinearGradient>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    paddingHorizontal: space.xs,
  },
  pressed: {opacity: 0.7},
});
