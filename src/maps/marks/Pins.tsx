import {StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import type {Place} from '@/types/track';
import {Text} from '@/ui/Text';
import {palette} from '@/ui/theme';
import type {MapMarker} from '../canvas/types';

// Drawn as shapes: a phone takes the picture of a marker before the font of icons is there.
const GLYPHS = {
  play: 'M9 7 L17 11.5 L9 16 Z',
  stop: 'M8.5 8 H15.5 V15 H8.5 Z',
  dot: 'M12 8 a3.5 3.5 0 1 0 .01 0 Z',
};

type PinProps = {glyph: keyof typeof GLYPHS; color: string; glyphColor?: string; size?: number};

/** A pin whose tip stands on the place. */
export const Pin = ({glyph, color, glyphColor = 'white', size = 30}: PinProps) => (
  <View style={{width: size * 0.8, height: size}}>
    <Svg width={size * 0.8} height={size} viewBox="0 0 24 30">
      <Path
        d="M12 29.5 C8 22 2 18 2 11.5 A10 10 0 0 1 22 11.5 C22 18 16 22 12 29.5 Z"
        fill={color}
        stroke="white"
        strokeWidth={1}
      />
      <Path d={GLYPHS[glyph]} fill={glyphColor} />
    </Svg>
  </View>
);

/** A speech bubble with the number of a kilometre. */
export const KmSign = ({km, color = 'black', ink = 'white'}: {km: number; color?: string; ink?: string}) => (
  <View style={styles.sign}>
    <Svg width={26} height={25} viewBox="0 0 26 25">
      <Path
        d="M5 1 H21 A4 4 0 0 1 25 5 V15 A4 4 0 0 1 21 19 H16 L13 24.5 L10 19 H5 A4 4 0 0 1 1 15 V5 A4 4 0 0 1 5 1 Z"
        fill={color}
        stroke={ink}
        strokeWidth={1}
      />
    </Svg>
    <Text title style={[styles.km, {color: ink}, km >= 100 && styles.long]}>
      {km}
    </Text>
  </View>
);

/** The name of a way point. Android keeps the picture of a marker as long as its id, so each name has its own. */
export const nameMarker = (
  key: number | string,
  at: Place & {name?: string},
  isCurrent = false,
): MapMarker => ({
  id: `pt2_${key} ${at.name} ${isCurrent}`,
  at,
  anchor: 'bottom',
  view: <PlaceName name={at.name} isCurrent={isCurrent} />,
});

const PlaceName = ({name, isCurrent}: {name?: string; isCurrent: boolean}) => (
  <View style={styles.place}>
    <Text style={[styles.name, isCurrent && styles.current]}>{name}</Text>
    <View style={styles.foot} />
  </View>
);

const styles = StyleSheet.create({
  sign: {width: 26, height: 25},
  km: {position: 'absolute', top: 2, width: 26, textAlign: 'center', fontSize: 12, lineHeight: 16},
  long: {fontSize: 10},
  place: {alignItems: 'center'},
  name: {
    paddingHorizontal: 4,
    paddingVertical: 1,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 13,
    color: palette.heading,
    backgroundColor: '#fffd',
  },
  current: {fontWeight: 'bold', color: palette.accent},
  foot: {width: 2, height: 6, backgroundColor: palette.accent},
});
