import {Pressable} from 'react-native';
import {Disc, type DiscProps} from './Disc';
import {palette} from './theme';
import {useHold} from './useHold';

type CircularProcessProps = Omit<DiscProps, 'tintWidth' | 'fill' | 'borderWidth'> & {
  disabled?: boolean;
  /** Called once when the button has been held for 0.82 s. */
  onPress: () => void;
};

/** A round button that must be held; the ring around it shows how long. */
export function CircularProcess({disabled, onPress, ...look}: CircularProcessProps) {
  const {part, pressing} = useHold({full: 500, done: 820}, onPress, disabled);
  return (
    <Pressable role="button" aria-label={look.label} {...pressing}>
      <Disc
        {...look}
        tintWidth={2}
        fill={part * 100}
        {...(disabled && {bgColorArray: look.bgColorArray.map(() => palette.muted)})}
      />
    </Pressable>
  );
}
