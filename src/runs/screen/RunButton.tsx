import {StyleSheet, View} from 'react-native';
import {CircularButton} from '@/ui/CircularButton';
import {CircularProcess} from '@/ui/CircularProcess';
import {Disc} from '@/ui/Disc';
import {Icon, type IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, fixedFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';

const {run, rest, font, bg, trackColor, tintBgColor} = color.zizRun;
const WAITING = '#5b6b8c';

/** A button is smaller on a narrow window, and when it isn't the one that a runner needs most. */
function useSizes(size: number) {
  const isNarrow = useWindow().width <= 320;
  const isSmall = size < 80;
  return {
    size: isNarrow ? size - 20 : size,
    iconSize: (isSmall ? 20 : 30) - (isNarrow ? 5 : 0),
    fontSize: fixedFontSize(isSmall ? (isNarrow ? 7 : 10) : isNarrow ? 12 : 15),
  };
}

type RunButtonProps = {
  label: string;
  icon: IconName;
  onPress: () => void;
  /** `onPress` when left out. */
  onLongPress?: () => void;
  isRest?: boolean;
  disabled?: boolean;
  /** A pointing hand tells that the app won't do it by itself. */
  byHand?: boolean;
  /** The sign of a treadmill tells that its speed is the runner's to set. */
  onTreadmill?: boolean;
  size?: number;
};

/** What a runner presses in full run. */
export function RunButton({
  isRest = false,
  byHand = false,
  onTreadmill = false,
  disabled = false,
  size = 100,
  ...button
}: RunButtonProps) {
  const sizes = useSizes(size);
  return (
    <View style={disabled && styles.off}>
      {disabled ? (
        <Waiting {...sizes} icon={button.icon} label={button.label} />
      ) : (
        <CircularButton {...sizes} bgColorArray={[isRest ? rest : run]} {...button} />
      )}
      {byHand && (
        <View style={[styles.badge, styles.hand]}>
          <Icon name="FontAwesome/hand-o-up" size={15} color={bg} />
        </View>
      )}
      {onTreadmill && (
        <View style={[styles.badge, styles.treadmill]}>
          <Text style={styles.sign}>__|</Text>
        </View>
      )}
    </View>
  );
}

/** Can't be pressed now. The light gray of other screens would be the brightest thing on this one. */
const Waiting = (look: ReturnType<typeof useSizes> & {icon: IconName; label: string}) => (
  <View role="button" aria-label={look.label} aria-disabled>
    <Disc {...look} bgColorArray={[WAITING]} />
  </View>
);

type StartButtonProps = Pick<RunButtonProps, 'onPress' | 'disabled' | 'onTreadmill' | 'size'> & {
  /** There is no position yet. */
  isLocating: boolean;
  /** There will be none: the runner has to allow it, and a press asks again. */
  isRefused: boolean;
  onAllow: () => void;
};

/** While the runner waits for a position, the button says so, clearer than other buttons that can't be pressed. */
export const StartButton = ({isLocating, isRefused, onAllow, size = 100, ...button}: StartButtonProps) => {
  const sizes = useSizes(size);
  if (isLocating && isRefused) {
    return (
      <CircularButton
        {...sizes}
        bgColorArray={[rest]}
        icon="MaterialCommunityIcons/crosshairs-off"
        label="允许定位"
        onPress={onAllow}
      />
    );
  }
  return isLocating ? (
    <Waiting {...sizes} icon="MaterialCommunityIcons/crosshairs-gps" label="定位中" />
  ) : (
    <RunButton {...button} size={size} icon="MaterialCommunityIcons/run" label="开始训练" />
  );
};

type HoldRingProps = {label: string; icon: IconName; onPress: () => void; size?: number};

/** What must not happen by accident. */
export const HoldRing = ({size = 100, ...ring}: HoldRingProps) => (
  <CircularProcess
    {...useSizes(size)}
    bgColorArray={[font]}
    fontColor={bg}
    iconColor={bg}
    trackColor={trackColor}
    tintBgColor={tintBgColor}
    {...ring}
  />
);

const styles = StyleSheet.create({
  off: {opacity: 0.5},
  badge: {
    position: 'absolute',
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: font,
    pointerEvents: 'none',
  },
  hand: {right: 0, top: 0},
  treadmill: {left: -10, bottom: -6},
  sign: {fontSize: 11, fontWeight: 'bold', color: bg},
});
