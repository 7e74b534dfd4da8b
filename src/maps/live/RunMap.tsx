/*
 * Draws the map of a run in progress with buttons over it, and keeps it on the runner until a
 * finger moves it. Each new `position` may change the bearing and, while following is on, an
 * effect sends the map there through `follow`. A gesture turns following off; the follow button
 * and the zoom buttons turn it on again. The zoom is kept twice: in a ref as the engine counts it,
 * for moving the map, and in state without the provider's shift, for choosing kilometre signs. A
 * rest of the map updates the state, and the ref too if the user caused it.
 */
import {useEffect, useMemo, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {GetDistance} from '@/records/GeoUtil';
import {GetAlpha} from '@/records/GeoUtil/heading';
import {GetKmMarkers_Array2Json, GetKmMarkersArray} from '@/records/RunDataUtil';
import type {Place, TrackLine, TrackPoint} from '@/types/track';
import type {IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {fitCamera, signsToShow} from '../camera';
import {MapCanvas} from '../canvas';
import {ZOOM_SHIFT} from '../canvas/ground';
import type {MapCanvasRef, MapLine, MapMarker, Provider} from '../canvas/types';
import {MapButton} from '../marks/MapButton';
import {OwnPlace} from '../marks/OwnPlace';
import {KmSign, nameMarker, Pin} from '../marks/Pins';
import {firstPoint} from '../provider';
import {reverseLine} from '../routes/reverse';

type RunMapProps = {
  provider: Provider;
  /** The route to follow. */
  naviPolylines: TrackLine;
  /** The track so far; it grows in place. */
  polylines: Place[][];
  /** Its end, which is still being smoothed. */
  buffer: Place[];
  nextWayPoint?: TrackPoint | null;
  /** Null before the first fix. */
  position: Place | null;
  /** The runner didn't allow the location. */
  isLocationRefused: boolean;
  started: boolean;
  isOnlyMap: boolean;
  /** Absent while the screen is locked. */
  lock?: {icon: IconName; label: string; onPress: () => void};
  onClose: () => void;
  onExpand: () => void;
  onDetails: () => void;
  onSettings: () => void;
};

const ROUTE = '#104E8B';
/** The zoom on which the map begins to follow, as the engine counts it. */
const ZOOM = 13;
/** Metres that tell where a runner is heading. */
const STRIDE = 8;

/** The map in the middle of a run: where the runner is, has been, and is to go. */
export function RunMap(props: RunMapProps) {
  const {provider, naviPolylines, polylines, buffer, nextWayPoint, position, started, isOnlyMap, lock} =
    props;
  const map = useRef<MapCanvasRef>(null);
  // Counted with the provider's shift, unlike `shownZoom`. A ref is enough, as nothing drawn
  // depends on it.
  const zoom = useRef(ZOOM + ZOOM_SHIFT[provider]);
  const [shownZoom, setShownZoom] = useState(ZOOM);
  const [isFollowing, setIsFollowing] = useState(true);
  // Turns only the kilometre signs round; the line and the pins at its ends stay as they are.
  const [isReversed, setIsReversed] = useState(false);
  const bearing = useBearing(position);

  const follow = (nextZoom = zoom.current) => {
    zoom.current = nextZoom;
    if (position) map.current?.moveTo({center: position, zoom: nextZoom, bearing, duration: 300});
    else map.current?.moveTo({zoom: nextZoom});
  };
  useEffect(() => {
    // Runs for each new position, with the bearing worked out in the same drawing. After a gesture
    // it does nothing, so the user can look around undisturbed.
    if (isFollowing && position) follow();
  }, [isFollowing, position]);
  // Rounds down to half steps, so that small changes of zoom don't choose the signs anew: 14.7
  // without the shift gives 29.4, then 29, then 14.5.
  const show = (now: number) => setShownZoom(Math.floor((now - ZOOM_SHIFT[provider]) * 2) / 2);
  const zoomBy = (step: number) => {
    // The ref still holds the starting zoom while the whole route is shown, so the step counts
    // from `shownZoom`. With the route fitted at 11.3, that is 11, and a press on plus leads to
    // 12, not to 14.
    setIsFollowing(true);
    // Until the runner is found the map shows the whole route.
    follow((position ? zoom.current : shownZoom + ZOOM_SHIFT[provider]) + step);
  };

  const signs = useMemo(() => {
    return GetKmMarkers_Array2Json(
      GetKmMarkersArray(isReversed ? reverseLine(naviPolylines) : naviPolylines),
    );
  }, [naviPolylines, isReversed]);
  const start = firstPoint(naviPolylines);
  // Segments may be empty, so the last one with points counts: `[[a, b], []]` ends at b.
  const finish = naviPolylines.findLast(({length}) => length > 0)?.at(-1);
  // `signsToShow` answers with indexes into `signs`, and index 0 is the sign of kilometre 1.
  // `start` and `finish` come from the same route as `signs`.
  const routeMarkers = useMemo((): MapMarker[] => {
    if (!start || !finish) return [];
    return [
      ...signsToShow(signs, shownZoom, [start, finish]).map(index => ({
        id: `pt_${index}`,
        at: signs[index],
        anchor: 'bottom' as const,
        view: <KmSign km={index + 1} color={ROUTE} />,
      })),
      {id: 'pt_stop', at: finish, anchor: 'bottom', view: <Pin glyph="stop" color={ROUTE} />},
      {id: 'pt_start', at: start, anchor: 'bottom', view: <Pin glyph="play" color={ROUTE} />},
    ];
  }, [signs, shownZoom]);

  // `polylines` grows in place, so its identity doesn't tell of new points. The wrapped `buffer`
  // keeps its identity until the buffer is another one. The `useMemo` stands inside the list and
  // must run in each drawing, like any hook.
  const lines: MapLine[] = [
    {id: 'key1', segments: naviPolylines, color: ROUTE, width: 5, isDashed: true},
    {id: 'key2', segments: polylines, color: 'red', width: 5},
    {id: 'key3', segments: useMemo(() => [buffer], [buffer]), color: 'red', width: 5},
  ];
  // A copy, because the memoised list outlives this drawing: pushing into it would add one more
  // runner each time.
  const markers = [...routeMarkers];
  if (nextWayPoint?.name) markers.push(nameMarker('next', nextWayPoint, true));
  if (position) markers.push({id: 'runner', at: position, view: <OwnPlace />});

  // The map needs something to open on, the runner or a route with points; until then a text
  // stands in its place.
  return (
    <View style={styles.map}>
      {position || start ? (
        <MapCanvas
          ref={map}
          provider={provider}
          initial={size => {
            // Opening on the route updates only `shownZoom`. The ref keeps the starting zoom, to
            // which the map goes with the first position unless the user has changed the zoom by
            // then.
            if (position) return {center: position, zoom: zoom.current};
            const insets = {top: 36, left: 64, right: 64, bottom: 36};
            const camera = fitCamera(naviPolylines, {provider, size, insets});
            show(camera.zoom);
            return camera;
          }}
          lines={lines}
          markers={markers}
          onGesture={() => setIsFollowing(false)}
          onRest={rest => {
            // Only the user's zoom is taken over; `follow` has already stored the one that it
            // asked for.
            if (rest.byUser) zoom.current = rest.zoom;
            show(rest.zoom);
          }}
        />
      ) : (
        <Text size={15} style={styles.waiting}>
          {props.isLocationRefused ? '没有定位权限，地图上看不到您的位置' : '定位中……'}
        </Text>
      )}
      <View style={[styles.column, styles.left]}>
        {lock && <MapButton label={lock.label} icon={lock.icon} onPress={lock.onPress} />}
        <MapButton label="设置" icon="MaterialCommunityIcons/cog-outline" onPress={props.onSettings} />
        <MapButton
          label="地图跟随"
          icon={`MaterialCommunityIcons/${isFollowing ? 'crosshairs-gps' : 'crosshairs'}`}
          hasCaption
          onPress={() => {
            // If following is already on, setting it again doesn't run the effect, so the map is
            // also moved directly.
            setIsFollowing(true);
            follow();
          }}
        />
        {signs.length > 0 && (
          <MapButton
            label="逆转km牌"
            icon="MaterialCommunityIcons/swap-horizontal"
            hasCaption
            onPress={() => setIsReversed(!isReversed)}
          />
        )}
      </View>
      <View style={[styles.column, styles.right]}>
        <MapButton
          label="关闭地图"
          icon="MaterialCommunityIcons/map-marker-off"
          hasCaption
          onPress={props.onClose}
        />
        <MapButton
          label="仅地图"
          icon={`MaterialCommunityIcons/arrow-${isOnlyMap ? 'collapse' : 'expand'}-all`}
          hasCaption
          onPress={props.onExpand}
        />
        {started && (
          <MapButton
            label="数据明细"
            icon="MaterialCommunityIcons/newspaper-variant-outline"
            hasCaption
            onPress={props.onDetails}
          />
        )}
      </View>
      <View style={[styles.zoom, styles.left]}>
        <MapButton label="放大" icon="MaterialCommunityIcons/plus" onPress={() => zoomBy(1)} />
      </View>
      <View style={[styles.zoom, styles.right]}>
        <MapButton label="缩小" icon="MaterialCommunityIcons/minus" onPress={() => zoomBy(-1)} />
      </View>
    </View>
  );
}

/** Degrees clockwise from north in which the runner moves; standing still keeps them. */
function useBearing(position: Place | null): number {
  // `from` is where the bearing was last taken, not the previous position, so short steps add up:
  // after three of 3 m in a line the distance is 9 m, which reaches `STRIDE`. The first position
  // only sets `from`, with bearing 0.
  const known = useRef<{from: Place | null; bearing: number}>({from: position, bearing: 0});
  const {from} = known.current;
  if (position && !from) known.current = {from: position, bearing: 0};
  if (position && from && GetDistance(from, position, true) >= STRIDE) {
    // A degree of longitude is shorter than one of latitude.
    const east = (position.longitude - from.longitude) * Math.cos((position.latitude * Math.PI) / 180);
    // At latitude 60 a difference of 0.0002° in longitude counts as 0.0001°. With 0.0001° to the
    // north that makes 45°, where the raw degrees would give about 63°.
    const heading = GetAlpha(from, {latitude: position.latitude, longitude: from.longitude + east});
    known.current = {from: position, bearing: (heading * 180) / Math.PI};
  }
  return known.current.bearing;
}

const styles = StyleSheet.create({
  map: {flex: 1, backgroundColor: '#e8ecef'},
  waiting: {marginTop: 100, marginHorizontal: 80, textAlign: 'center', color: palette.ink},
  column: {position: 'absolute', top: space.s, gap: space.xs},
  left: {left: space.xs},
  right: {right: space.xs},
  zoom: {position: 'absolute', bottom: space.l},
});
