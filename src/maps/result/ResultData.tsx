/*
 * Lays the main figures of a run in a strip over the lower edge of its map, or of a picture when
 * there are no points to draw. The same component serves inside a page and on the full-screen
 * page; `isExpand` tells which, and with it whether the button opens that page or goes back.
 * `ResultMap` gets the props whole, along with the height of the strip, so that it can keep the
 * track clear of it.
 */
import {useNavigation} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';
import {ToPaceFormat, toKM_int} from '@/shell/CommonUtil';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import type {MapKind} from '../canvas/types';
import {MapButton} from '../marks/MapButton';
import {screenOf} from '../provider';
import {ResultMap, type ResultMapProps} from './ResultMap';
import {Treadmill} from './Treadmill';

export type ResultFigures = {
  /** Metres. */
  totalDistance?: number;
  /** "m:ss" per km. */
  averagePace?: string;
  totalRunSecond?: number;
  heartRate?: number | string;
};

export type ResultDataProps = ResultMapProps &
  ResultFigures & {
    /**
     * Chooses the picture, and matters only when `polylines` has no points.
     */
    isTreadmill?: boolean;
    /** Offers the page on which the map has all the room. */
    canExpand?: boolean;
    /** Stands on that page, and closes it. */
    isExpand?: boolean;
  };

/**
 * Both the height of the strip and the room left for it by the map and the picture, so they change
 * together.
 */
const STRIP = 60;

/** The figures under such a map are dark, too. */
export const isDarkMap = (kind?: MapKind) => kind === 'satellite' || kind === 'night';

/** A run or a route on a map, over its main figures; a run without a track has a picture in its place. */
export function ResultData({
  isTreadmill = false,
  canExpand = false,
  isExpand = false,
  ...props
}: ResultDataProps) {
  const {provider, polylines, kmMarkers, hasKmMarker, mapType, isPhotoing = false} = props;
  const {totalDistance = 0, averagePace, totalRunSecond, heartRate} = props;
  const navigation = useNavigation();
  const isDark = isDarkMap(mapType);
  const ink = isDark && {color: color.zizRun.font};
  // The distance stays even at 0. The others drop out when they are absent, empty or 0, and so do
  // the placeholders `-:--` and `---`; the strip spaces whatever is left evenly.
  const figures = [
    {label: '距离', value: String(toKM_int(totalDistance)), unit: 'km'},
    !!averagePace && averagePace !== '-:--' && {label: '配速', value: averagePace},
    !!totalRunSecond && {label: '时长', value: ToPaceFormat(totalRunSecond)},
    !!heartRate && heartRate !== '---' && {label: '心率', value: String(heartRate)},
  ].filter(figure => !!figure);

  // Opening and closing must match: the page is put on the stack by `navigate` here, and its own
  // button takes it off with `goBack`.
  const toggle = () => {
    if (isExpand) navigation.goBack();
    else {
      // The provider travels in the name of the screen only: `amap` gives `MapGaode_BigMapPage`,
      // from which the page reads `amap` again. The kind of map, the colour of the line and the
      // way points are not handed on.
      const figuresShown = {totalDistance, averagePace, totalRunSecond, heartRate};
      navigation.navigate(screenOf.page[provider], {polylines, kmMarkers, hasKmMarker, ...figuresShown});
    }
  };

  // One segment with points is enough for the map. The button is left out while the screen takes a
  // picture of itself, and the watermark stays.
  return (
    <View style={styles.block}>
      {polylines.some(({length}) => length > 0) ? (
        <ResultMap {...props} bottom={STRIP} />
      ) : (
        <View style={styles.picture}>
          {isTreadmill ? (
            <Treadmill />
          ) : (
            <Icon name="MaterialCommunityIcons/run-fast" size={150} color="pink" />
          )}
        </View>
      )}
      <Text style={[styles.watermark, isDark && styles.lightMark]}>Stridon</Text>
      {canExpand && !isPhotoing && (
        <View style={styles.expand}>
          <MapButton
            label={isExpand ? '缩小地图' : '放大地图'}
            icon={`MaterialCommunityIcons/arrow-${isExpand ? 'collapse' : 'expand'}-all`}
            onPress={toggle}
          />
        </View>
      )}
      <View style={[styles.strip, isDark && styles.dark]}>
        {figures.map(({label, value, ...figure}) => (
          <View key={label} style={styles.figure}>
            <Text title numberOfLines={1} style={[styles.value, ink]}>
              {value}
              {'unit' in figure && <Text style={[styles.unit, ink]}> {figure.unit}</Text>}
            </Text>
            <Text style={[styles.label, ink]}>{label}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {flex: 1, backgroundColor: palette.raised},
  picture: {flex: 1, paddingBottom: STRIP, alignItems: 'center', justifyContent: 'center'},
  watermark: {
    position: 'absolute',
    top: 2,
    right: space.m,
    fontSize: 12,
    fontWeight: 'bold',
    color: color.zizRun.bg,
    textShadowColor: 'white',
    textShadowRadius: 3,
    pointerEvents: 'none',
  },
  lightMark: {color: color.zizRun.font, textShadowColor: color.zizRun.bg},
  expand: {position: 'absolute', top: 20, right: space.s},
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: STRIP,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: 'rgba(248, 248, 255, 0.9)',
  },
  dark: {backgroundColor: color.zizRun.bg},
  figure: {alignItems: 'center'},
  value: {fontSize: 21, color: palette.heading},
  unit: {fontSize: 12},
  label: {fontSize: 11, color: palette.heading},
});
