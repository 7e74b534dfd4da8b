/*
 * Draws the map in a browser with MapLibre. The map is made once on mount and goes into state when
 * its style has loaded; from then on effects and markers work on it. The event handlers are
 * registered at that one time, so they reach the current props through a ref. Lines pass through
 * `drawLine`, whose last result is kept for each id and compared by identity to decide what is
 * sent. Places go through the datum and zooms through `ZOOM_SHIFT` on the way in, and back again
 * when the camera is read.
 */
import 'maplibre-gl/dist/maplibre-gl.css';
import * as gl from 'maplibre-gl';
import {useEffect, useImperativeHandle, useLayoutEffect, useRef, useState} from 'react';
import {createPortal} from 'react-dom';
import type {View} from 'react-native';
import {captureView} from '@/platform/capture';
import type {LngLat, Place} from '@/types/track';
import {type DrawnLine, drawLine, layerOf, PARTS} from './drawnLine';
import {groundOf, TILES, ZOOM_SHIFT} from './ground';
import type {EngineProps, MapCamera, MapMarker} from './types';

gl.setWorkerUrl('/maplibre-gl-worker.mjs');

const pair = ({latitude, longitude}: Place): LngLat => [longitude, latitude];
/**
 * Begins the id of each line's sources and layers, so that a change of ground can tell them from
 * its own.
 */
const OWN = 'line:';

/** The engine's half of `MapCanvas`. */
export function MapEngine(props: EngineProps) {
  const {ref, provider, kind, datum, lines, markers} = props;
  const host = useRef<HTMLDivElement>(null);
  const box = useRef<HTMLDivElement>(null);
  const drawn = useRef(new Map<string, DrawnLine>());
  const [map, setMap] = useState<gl.Map | null>(null);
  const newest = useRef(props);
  newest.current = props;

  useLayoutEffect(() => {
    // Sources and layers can't be added before the style has loaded, so the state stays null until
    // then and the effects below wait.
    const made = makeMap(host.current, newest);
    made?.once('style.load', () => setMap(made));
    return () => {
      setMap(null);
      // Remembered lines belong to the removed map. If one stayed, the clean-up of lines could try
      // to remove layers that a new map never had.
      drawn.current.clear();
      made?.remove();
    };
  }, []);

  // Starts with what `makeMap` has drawn, so the first run with a map doesn't set the same style
  // twice.
  const shown = useRef({provider, kind});
  useEffect(() => {
    if (!map || (shown.current.provider === provider && shown.current.kind === kind)) return;
    shown.current = {provider, kind};
    // A new style would drop whatever was added to the old one. The lines' sources and layers are
    // carried over, after the new layers, so that they lie above the ground.
    map.setStyle(groundOf(provider, kind), {
      transformStyle: (before, next) => ({
        ...next,
        sources: {
          ...next.sources,
          ...Object.fromEntries(
            Object.entries(before?.sources ?? {}).filter(([name]) => name.startsWith(OWN)),
          ),
        },
        layers: [...next.layers, ...(before?.layers ?? []).filter(({id}) => id.startsWith(OWN))],
      }),
    });
  }, [map, provider, kind]);

  // For tests: the lines are drawn.
  useEffect(() => void map?.once('idle', () => host.current?.setAttribute('data-map', 'ready')), [map]);

  // Lines grow in place, so each drawing looks at their lengths.
  useEffect(() => {
    if (!map) return;
    for (const {id, segments, ...look} of lines) {
      const before = drawn.current.get(id);
      const line = drawLine(segments, datum, before);
      drawn.current.set(id, line);
      for (const part of PARTS) {
        const name = `${OWN}${id}:${part}`;
        const layer = layerOf(part, look);
        const source = map.getSource<gl.GeoJSONSource>(name);
        if (!source) {
          map.addSource(name, {type: 'geojson', data: line[part]});
          map.addLayer({id: name, source: name, ...layer});
        } else if (before?.[part] !== line[part]) source.setData(line[part]);
        const colored = `${layer.type}-color` as const;
        if (map.getPaintProperty(name, colored) !== look.color)
          map.setPaintProperty(name, colored, look.color);
      }
    }
    for (const id of drawn.current.keys()) {
      if (lines.some(line => line.id === id)) continue;
      drawn.current.delete(id);
      for (const part of PARTS) {
        // The layer goes first: MapLibre doesn't remove a source that a layer still uses.
        map.removeLayer(`${OWN}${id}:${part}`);
        map.removeSource(`${OWN}${id}:${part}`);
      }
    }
  });

  useImperativeHandle(
    ref,
    () => ({
      // Only what is given goes to the engine, so the rest of the camera stays. Zoom 15 of AMap
      // becomes 14 here, as its shift is 1.
      moveTo: ({center, zoom, bearing, duration = 0}) =>
        void map?.easeTo({
          duration,
          ...(center && {center: pair(datum.toMap(center))}),
          ...(zoom !== undefined && {zoom: zoom - ZOOM_SHIFT[provider]}),
          ...(bearing !== undefined && {bearing}),
        }),
      look: async () => map && readCamera(map, {provider, datum}),
      capture: () => captureView(box.current as unknown as View, 'png'),
    }),
    [map, datum, provider],
  );

  return (
    <div ref={box} style={{position: 'absolute', inset: 0, overflow: 'hidden'}}>
      <div ref={host} style={{position: 'absolute', inset: 0}} />
      {map &&
        markers.map(marker => (
          <Marker key={marker.id} map={map} marker={marker} at={pair(datum.toMap(marker.at))} />
        ))}
    </div>
  );
}

/** Null where the browser has no WebGL. */
function makeMap(container: HTMLDivElement | null, newest: {current: EngineProps}) {
  const {provider, kind, datum, initial, isPinned} = newest.current;
  if (!container) return null;
  let map: gl.Map;
  try {
    // `preserveDrawingBuffer` keeps the drawn pixels readable after the frame, for pictures of the
    // map.
    map = new gl.Map({
      container,
      style: groundOf(provider, kind),
      attributionControl: false,
      canvasContextAttributes: {preserveDrawingBuffer: true},
      center: pair(datum.toMap(initial.center)),
      zoom: initial.zoom - ZOOM_SHIFT[provider],
      maxPitch: 0,
      pitchWithRotate: false,
      fadeDuration: 0,
    });
  } catch {
    newest.current.onProblem('engine');
    return null;
  }
  if (isPinned) pin(map);

  // Holds from the user's first input until the map rests, so `onGesture` is called once for a
  // movement, however many events it brings.
  let byUser = false;
  const begin = () => {
    if (!byUser) newest.current.onGesture?.();
    byUser = true;
  };
  // Moves by the wheel carry no event of their own.
  map.on('wheel', begin);
  // Moves that the app starts by `easeTo` have no browser event with them and don't count as the
  // user's.
  map.on('movestart', event => {
    if ('originalEvent' in event && event.originalEvent) begin();
  });
  map.on('moveend', () => {
    newest.current.onRest?.({...readCamera(map, newest.current), byUser});
    byUser = false;
  });
  map.on('click', () => newest.current.onPress?.());
  // Lines are drawn without the ground, too.
  map.on('error', event => {
    if ('sourceId' in event && event.sourceId === TILES) newest.current.onProblem('tiles');
  });
  // One loaded tile is enough to take the problem back. The receiver hears null for each of them.
  map.on('data', event => {
    if (event.dataType === 'source' && event.sourceId === TILES && event.tile?.state === 'loaded')
      newest.current.onProblem(null);
  });
  return map;
}

function readCamera(map: gl.Map, {provider, datum}: Pick<EngineProps, 'provider' | 'datum'>): MapCamera {
  const {lat, lng} = map.getCenter();
  return {
    center: datum.fromMap({latitude: lat, longitude: lng}),
    zoom: map.getZoom() + ZOOM_SHIFT[provider],
  };
}

/** One finger moves the map; the wheel, a double tap and two fingers zoom and turn it round its middle. */
function pin(map: gl.Map) {
  map.scrollZoom.enable({around: 'center'});
  map.touchZoomRotate.enable({around: 'center'});
  map.doubleClickZoom.disable();
  // The built-in double click zooms round the pointer; `zoomTo` keeps the middle.
  map.on('dblclick', () => map.zoomTo(map.getZoom() + 1));
  map.on('touchstart', ({points}) => points.length > 1 && map.dragPan.disable());
  // `touches` lists the fingers still down. Dragging waits for the last to leave, or the one left
  // after a pinch would move the map.
  map.on('touchend', ({originalEvent}) => originalEvent.touches.length === 0 && map.dragPan.enable());
}

function Marker({map, marker, at}: {map: gl.Map; marker: MapMarker; at: LngLat}) {
  // One element for the marker's whole life: MapLibre places it, and React renders the view into
  // it through the portal.
  const [box] = useState(() => document.createElement('div'));
  const pinned = useRef<gl.Marker>(null);
  useLayoutEffect(() => {
    box.style.pointerEvents = 'none';
    box.ariaHidden = 'true';
    pinned.current = new gl.Marker({element: box, anchor: marker.anchor ?? 'center'})
      .setLngLat(at)
      .addTo(map);
    return () => void pinned.current?.remove();
  }, [map, marker.anchor]);
  // `at` is a new array at each render, so its numbers are compared instead.
  useLayoutEffect(() => void pinned.current?.setLngLat(at), [at[0], at[1]]);
  return createPortal(marker.view, box);
}
