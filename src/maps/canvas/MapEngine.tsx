/*
 * Draws the map through MapLibre and translates between places as they are stored and as the
 * engine needs them. Centres pass through `datum.toMap` on the way in and `datum.fromMap` on the
 * way out, and zooms lose or regain the provider's `ZOOM_SHIFT`. The parent steers through `ref`,
 * while gestures and rests come back as callbacks. Refs hold the last resting camera and the drawn
 * lines, so updating them causes no render.
 */
import {
  Camera,
  type CameraRef,
  GeoJSONSource,
  Layer,
  type MapRef,
  Map as NativeMap,
  ViewAnnotation,
  type ViewStateChangeEvent,
} from '@maplibre/maplibre-react-native';
import {memo, useEffect, useImperativeHandle, useMemo, useRef} from 'react';
import {type NativeSyntheticEvent, StyleSheet} from 'react-native';
import type {LngLat, Place} from '@/types/track';
import {type DrawnLine, drawLine, layerOf, PARTS} from './drawnLine';
import {groundOf, ZOOM_SHIFT} from './ground';
import {pictureOf, watchPictures} from './probe';
import type {EngineProps, MapLine} from './types';

const pair = ({latitude, longitude}: Place): LngLat => [longitude, latitude];

/** A pinch that moved the map by its way zoomed or turned it by more than this. */
const TURNED = 0.01;

/** The engine's half of `MapCanvas`. */
export function MapEngine({
  ref,
  provider,
  kind,
  datum,
  initial,
  lines,
  markers,
  isPinned,
  onPress,
  onGesture,
  onRest,
  onProblem,
}: EngineProps) {
  const map = useRef<MapRef>(null);
  const camera = useRef<CameraRef>(null);
  const drawn = useRef(new Map<string, DrawnLine>());
  // Only the first render's value counts, since `useRef` ignores later ones: a new `initial`
  // doesn't move an open map.
  const first = useRef({
    center: pair(datum.toMap(initial.center)),
    zoom: initial.zoom - ZOOM_SHIFT[provider],
  });
  // Kept in the engine's own datum and zoom, so it can go back to the camera unconverted.
  const rested = useRef({...first.current, bearing: 0});
  const style = useMemo(() => groundOf(provider, kind), [provider, kind]);

  useEffect(() => {
    const [longitude, latitude] = first.current.center;
    const picture = pictureOf(provider, kind, {latitude, longitude}, first.current.zoom);
    return watchPictures(picture, hasFailed => onProblem(hasFailed ? 'tiles' : null));
  }, [provider, kind]);

  useImperativeHandle(
    ref,
    () => ({
      // Without a centre the map stays where it last rested. With a shift of 1, zoom 15 goes to
      // the engine as 14, and `look` gives 15 back.
      moveTo: ({center, zoom, bearing, duration = 0}) =>
        camera.current?.easeTo({
          center: center ? pair(datum.toMap(center)) : rested.current.center,
          duration,
          ...(zoom !== undefined && {zoom: zoom - ZOOM_SHIFT[provider]}),
          ...(bearing !== undefined && {bearing}),
        }),
      look: async () => {
        const view = await map.current?.getViewState();
        if (!view) return null;
        const [longitude, latitude] = view.center;
        return {center: datum.fromMap({latitude, longitude}), zoom: view.zoom + ZOOM_SHIFT[provider]};
      },
      capture: async () => (await map.current?.createStaticMapImage({output: 'file'})) ?? '',
    }),
    [datum, provider],
  );

  function rest({nativeEvent: now}: NativeSyntheticEvent<ViewStateChangeEvent>) {
    const before = rested.current;
    const {zoom, bearing, userInteraction: byUser} = now;
    // Two fingers move the map as well: its middle goes back to its place.
    const isTurned = Math.abs(zoom - before.zoom) > TURNED || Math.abs(bearing - before.bearing) > TURNED;
    // On a pinned map a user's pinch from zoom 14 to 14.3 keeps the old centre, while a change of
    // 0.005 counts as a drag and moves it.
    const center = isPinned && byUser && isTurned ? before.center : now.center;
    rested.current = {center, zoom, bearing};
    // `center` is another object only when the old one was put back, so an ordinary rest causes no
    // jump.
    if (center !== now.center) camera.current?.jumpTo({center, zoom, bearing});
    const [longitude, latitude] = center;
    onRest?.({center: datum.fromMap({latitude, longitude}), zoom: zoom + ZOOM_SHIFT[provider], byUser});
  }

  // The engine's own logo and credits are off; `MapCanvas` writes the makers' names.
  return (
    <NativeMap
      ref={map}
      style={StyleSheet.absoluteFill}
      mapStyle={style}
      // The faster kind of view doesn't scroll and fade with the screen round it.
      androidView="texture"
      logo={false}
      attribution={false}
      compass={false}
      touchPitch={false}
      onPress={onPress}
      onRegionWillChange={({nativeEvent}) => nativeEvent.userInteraction && onGesture?.()}
      onRegionDidChange={rest}
    >
      <Camera ref={camera} initialViewState={first.current} />
      {lines.map(({id, segments, ...look}) => {
        // The last drawing under this id is handed in, and the result is kept for the next render.
        const line = drawLine(segments, datum, drawn.current.get(id));
        drawn.current.set(id, line);
        return PARTS.map(part => (
          <Part key={id + part} {...look} {...{id: id + part, part, data: line[part]}} />
        ));
      })}
      {markers.map(({id, at, view, anchor}) => {
        // Android loses the pictures of markers with the ground on which they stood.
        const name = `${id} ${provider} ${kind}`;
        return (
          <ViewAnnotation key={name} id={name} lngLat={pair(datum.toMap(at))} anchor={anchor}>
            {view}
          </ViewAnnotation>
        );
      })}
    </NativeMap>
  );
}

type PartProps = Omit<MapLine, 'segments'> & {
  part: (typeof PARTS)[number];
  data: DrawnLine[(typeof PARTS)[number]];
};

/**
 * `memo` compares props one by one, so the look arrives spread into single props; a `look` object
 * built anew in each render would defeat it.
 */
const Part = memo(({id, part, data, ...look}: PartProps) => (
  <GeoJSONSource id={`source:${id}`} data={data}>
    <Layer id={`line:${id}`} {...layerOf(part, look)} />
  </GeoJSONSource>
));
