/*
 * Draws a switch that keeps no state of its own. A press reports the opposite of `value`, and the
 * thumb moves only when the parent passes the new value back in.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {palette, TOUCH} from './theme';

type SwitchProps = {
  /** Its name for screen readers. */
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
};

/** On or off, at the end of a row. All of its place takes the touch. */
export const Switch = ({label, value, onValueChange, disabled = false}: SwitchProps) => (
  <Pressable
    role="switch"
    aria-label={label}
    aria-checked={value}
    disabled={disabled}
    onPress={() => onValueChange(!value)}
    style={styles.place}
  >
    <View style={[styles.track, value && styles.on, disabled && styles.disabled]}>
      <View style={styles.thumb} />
    </View>
  </Pressable>
);

/**
 * The other sizes follow from it: the track is 44 wide with a padding of 2, which leaves 40
 * inside, so the thumb of 22 travels 18.
 */
const THUMB = 22;

const styles = StyleSheet.create({
  place: {width: 48, height: TOUCH, alignItems: 'flex-end', justifyContent: 'center'},
  track: {
    width: 2 * THUMB,
    padding: 2,
    flexDirection: 'row',
    borderRadius: THUMB,
    backgroundColor: palette.off,
  },
  on: {justifyContent: 'flex-end', backgroundColor: palette.accent},
  disabled: {opacity: 0.4},
  thumb: {width: THUMB, height: THUMB, borderRadius: THUMB, backgroundColor: palette.surface},
});
