/*
 * Puts the drawn map, the caller's overlay and the credits into one box. The box is measured
 * first: only when it has a size is `initial` asked for a camera, and with that camera `MapEngine`
 * is mounted. From then on the engine reports trouble through `onProblem`, and the state kept here
 * decides which text shows. Later siblings lie above earlier ones, so the credits stay readable
 * over `children`.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {datumOf} from './datum';
import {attributionOf} from './ground';
import {MapEngine} from './MapEngine';
import type {EngineProps, MapCamera, MapProblem, Size} from './types';

type MapCanvasProps = Pick<EngineProps, 'ref' | 'provider' | 'onPress' | 'onGesture' | 'onRest'> &
  Partial<Pick<EngineProps, 'kind' | 'datum' | 'lines' | 'markers' | 'isPinned'>> & {
    /** The opening camera on a map of that size. */
    initial: (size: Size) => MapCamera;
    /** Points of the map's bottom that something covers. */
    bottom?: number;
    /** Lies over the map, but under the names of those who made it. */
    children?: ReactNode;
  };

const SAID: Record<MapProblem, string> = {
  engine: '这里显示不了地图，其他功能照常可用',
  tiles: '地图图片没有取到，请检查网络',
};

/** A map with lines and markers, filling its box. Places go in and come out as they are stored. */
export function MapCanvas({
  provider,
  kind = 'standard',
  datum = datumOf(provider),
  initial,
  lines = [],
  markers = [],
  isPinned = false,
  bottom = 0,
  children,
  ...map
}: MapCanvasProps) {
  const [camera, setCamera] = useState<MapCamera>();
  // The setter goes to the engine as it is: it keeps its identity between renders, and null takes
  // the text away again.
  const [problem, setProblem] = useState<MapProblem | null>(null);
  return (
    <View
      style={styles.map}
      onLayout={({nativeEvent: {layout}}) => {
        // The camera is set once, at the first layout with an area. A later resize or another
        // `initial` leaves it alone, so the map doesn't jump back to its opening view.
        if (!camera && layout.width > 0 && layout.height > 0) setCamera(initial(layout));
      }}
    >
      {camera && (
        <MapEngine
          {...map}
          {...{provider, kind, datum, lines, markers, isPinned}}
          initial={camera}
          onProblem={setProblem}
        />
      )}
      {children}
      {problem === 'engine' && <Text style={styles.missing}>{SAID.engine}</Text>}
      <View style={[styles.foot, {bottom}]}>
        {problem === 'tiles' && <Text style={styles.problem}>{SAID.tiles}</Text>}
        <Text style={styles.makers}>{attributionOf(provider, kind)}</Text>
      </View>
    </View>
  );
}

/**
 * `foot` lets touches through to the map below it, and `map` clips whatever reaches past its
 * edges.
 */
const styles = StyleSheet.create({
  map: {flex: 1, overflow: 'hidden', backgroundColor: '#e8ecef'},
  missing: {
    position: 'absolute',
    top: '40%',
    alignSelf: 'center',
    width: 200,
    textAlign: 'center',
    fontSize: 14,
    color: palette.ink,
  },
  foot: {position: 'absolute', left: 0, alignItems: 'flex-start', pointerEvents: 'none'},
  problem: {
    margin: space.xs,
    paddingHorizontal: space.s,
    paddingVertical: 2,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    color: palette.onAccent,
    backgroundColor: '#0009',
  },
  makers: {paddingHorizontal: space.xs, fontSize: 9, color: palette.ink, backgroundColor: '#fff9'},
});
