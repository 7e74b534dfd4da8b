import {Pressable, StyleSheet, View} from 'react-native';
import {Icon, type IconName} from './Icon';
import {Text} from './Text';
import {palette, TOUCH} from './theme';

type ButtonWithHelpProps = {
  icon: IconName;
  /** The caption; it names the button for screen readers also while it isn't shown. */
  help: string;
  onPress: () => void;
  showHelp?: boolean;
  disabled?: boolean;
  btnSize?: number;
  borderColor?: string;
  iconSize?: number;
  iconColor?: string;
  helpSize?: number;
  helpColor?: string;
  helpMarginTop?: number;
};

const OFF = palette.off;

/** A small framed icon for toolbars, with a caption that can be shown under it. */
export function ButtonWithHelp({
  icon,
  help,
  onPress,
  showHelp = false,
  disabled = false,
  btnSize = 35,
  borderColor = palette.line,
  iconSize = 16,
  iconColor = palette.muted,
  helpSize = 9,
  helpColor = palette.muted,
  helpMarginTop = 0,
}: ButtonWithHelpProps) {
  return (
    <Pressable
      role="button"
      aria-label={help}
      disabled={disabled}
      hitSlop={(TOUCH - btnSize) / 2}
      onPress={() => onPress()}
      style={({pressed}) => [styles.button, pressed && styles.pressed]}
    >
      <View
        style={[styles.frame, {width: btnSize, height: btnSize, borderColor: disabled ? OFF : borderColor}]}
      >
        <Icon name={icon} size={iconSize} color={disabled ? OFF : iconColor} />
      </View>
      {showHelp && (
        <Text style={{fontSize: helpSize, color: disabled ? OFF : helpColor, marginTop: helpMarginTop}}>
          {help}
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {alignItems: 'center'},
  frame: {borderWidth: 1, borderRadius: 5, alignItems: 'center', justifyContent: 'center'},
  pressed: {opacity: 0.5},
});
