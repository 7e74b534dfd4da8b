import {View} from 'react-native';
import {GradientButton, type GradientButtonProps} from './GradientButton';
import {ProgressBar} from './ProgressBar';
import {useHold} from './useHold';

type GradientProgressProps = Omit<GradientButtonProps, 'onLongPress' | 'onPressIn' | 'onPressOut'> & {
  width: number;
  progressColor: string;
  disabled?: boolean;
  /** Called once when the button has been held for 0.21 s. */
  onPress: () => void;
};

/** A button that must be held for a moment; the bar above it shows how long. */
export function GradientProgress({progressColor, onPress, disabled, ...look}: GradientProgressProps) {
  const {part, pressing} = useHold({full: 200, done: 210}, onPress, disabled);
  return (
    <View>
      <ProgressBar part={part} width={look.width} barColor={progressColor} />
      <GradientButton {...look} {...pressing} />
    </View>
  );
}
