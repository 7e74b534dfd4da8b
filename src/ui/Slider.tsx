import NativeSlider from '@react-native-community/slider';
import type {DimensionValue} from 'react-native';
import {palette, TOUCH} from './theme';

type SliderProps = {
  /** Its name for screen readers. */
  label: string;
  value: number;
  from: number;
  to: number;
  step: number;
  /** Gets the value where the finger is lifted. */
  onChange?: (value: number) => void;
  /** Gets each value under the finger. */
  onSlide?: (value: number) => void;
  width?: DimensionValue;
};

export const Slider = ({label, value, from, to, step, onChange, onSlide, width = 120}: SliderProps) => (
  <NativeSlider
    accessibilityLabel={label}
    value={value}
    minimumValue={from}
    maximumValue={to}
    step={step}
    onValueChange={onSlide}
    onSlidingComplete={onChange}
    minimumTrackTintColor={palette.accent}
    thumbTintColor={palette.accent}
    style={{width, height: TOUCH}}
  />
);
