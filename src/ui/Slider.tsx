import NativeSlider from '@react-native-community/slider';
import {palette, TOUCH} from './theme';

type SliderProps = {
  /** Its name for screen readers. */
  label: string;
  value: number;
  from: number;
  to: number;
  step: number;
  /** Gets the value where the finger is lifted. */
  onChange: (value: number) => void;
  width?: number;
};

export const Slider = ({label, value, from, to, step, onChange, width = 120}: SliderProps) => (
  <NativeSlider
    accessibilityLabel={label}
    value={value}
    minimumValue={from}
    maximumValue={to}
    step={step}
    onSlidingComplete={onChange}
    minimumTrackTintColor={palette.accent}
    style={{width, height: TOUCH}}
  />
);
