import {useRef} from 'react';
import {type GestureResponderEvent, Pressable} from 'react-native';
import {Disc, type DiscProps} from './Disc';

type CircularButtonProps = DiscProps & {
  /** Its name for screen readers, where it has no label. */
  name?: string;
  disabled?: boolean;
  onPress?: () => void;
  /** `onPress` when left out. */
  onLongPress?: () => void;
};

/** Points that a finger may move between touching and lifting and still press. */
const PREVENTDISTANCE = 3;

/** A round button that a sliding finger doesn't press. */
export function CircularButton({
  name,
  disabled,
  onPress,
  onLongPress = onPress,
  ...look
}: CircularButtonProps) {
  const touched = useRef({x: 0, y: 0});
  const slid = useRef(false);
  const down = ({nativeEvent}: GestureResponderEvent) => {
    touched.current = {x: nativeEvent.pageX, y: nativeEvent.pageY};
    slid.current = false;
  };
  const up = ({nativeEvent}: GestureResponderEvent) => {
    const {x, y} = touched.current;
    slid.current =
      Math.abs(nativeEvent.pageX - x) > PREVENTDISTANCE || Math.abs(nativeEvent.pageY - y) > PREVENTDISTANCE;
  };
  const off = {
    bgColorArray: look.bgColorArray.map(() => '#C0C1C1'),
    iconColor: '#E0E2E2',
    fontColor: '#E0E2E2',
  };
  return (
    <Pressable
      role="button"
      aria-label={name ?? look.label}
      disabled={disabled}
      onPressIn={down}
      onPressOut={up}
      onPress={() => !slid.current && onPress?.()}
      onLongPress={() => !slid.current && onLongPress?.()}
      style={({pressed}) => pressed && {opacity: 0.7}}
    >
      <Disc {...look} {...(disabled && off)} />
    </Pressable>
  );
}
