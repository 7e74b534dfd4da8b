import {LinearGradient} from 'expo-linear-gradient';
import {StyleSheet, View} from 'react-native';
import Svg, {Circle} from 'react-native-svg';
import {ButtonFace, type FaceProps} from './ButtonFace';
import {color, fixedFontSize, palette} from './theme';

export type DiscProps = FaceProps & {
  size: number;
  /** The colours of the disc from top to bottom. */
  bgColorArray: readonly string[];
  borderWidth?: number;
  /** A ring around the disc shows how far something is: its width, the filled part in percent, and its colours. */
  tintWidth?: number;
  fill?: number;
  trackColor?: string;
  tintBgColor?: string;
};

// The ring and the gap between it and the disc.
const RING_SPACE = 10;

/** The look of a round button. */
export function Disc({
  size,
  bgColorArray: [first, ...others],
  borderWidth = 0,
  tintWidth = 0,
  fill = 0,
  trackColor = color.zizRun.trackColor,
  tintBgColor = color.zizRun.tintBgColor,
  iconSize = 25,
  fontSize = fixedFontSize(16),
  ...face
}: DiscProps) {
  const discSize = tintWidth ? size - RING_SPACE : size;
  const ring = {cx: size / 2, cy: size / 2, r: (size - tintWidth) / 2, strokeWidth: tintWidth, fill: 'none'};
  const length = 2 * Math.PI * ring.r;
  return (
    <View style={[styles.place, {width: size, height: size}]}>
      {tintWidth > 0 && (
        <Svg width={size} height={size} style={styles.ring}>
          <Circle {...ring} stroke={tintBgColor} />
          <Circle
            {...ring}
            stroke={trackColor}
            strokeDasharray={[length, length]}
            strokeDashoffset={length * (1 - Math.min(fill, 100) / 100)}
            transform={`rotate(-90 ${ring.cx} ${ring.cy})`}
          />
        </Svg>
      )}
      <LinearGradient
        colors={others.length ? [first, others[0], ...others.slice(1)] : [first, first]}
        style={[styles.disc, {width: discSize, height: discSize, borderRadius: discSize / 2, borderWidth}]}
      >
        <ButtonFace iconSize={iconSize} fontSize={fontSize} {...face} />
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {alignItems: 'center', justifyContent: 'center'},
  ring: {position: 'absolute'},
  disc: {alignItems: 'center', justifyContent: 'center', borderColor: palette.onAccent},
});
