/*
 * Turns the state of a drawing into the props of `MapCanvas`. The first camera is worked out when
 * the canvas gives its size, and its middle is reported through `onBegin`. The lines keep fixed
 * ids from render to render, so the canvas can tell which one has changed; found places, way
 * points and the own place become markers.
 */
import type {Ref} from 'react';
import type {Place} from '@/types/track';
import {fitCamera} from '../camera';
import {MapCanvas} from '../canvas';
import type {MapCanvasRef, MapMarker, MapRest, Provider} from '../canvas/types';
import {OwnPlace} from '../marks/OwnPlace';
import {nameMarker, Pin} from '../marks/Pins';
import type {Drawing} from './drawing';

type DrawingMapProps = {
  ref: Ref<MapCanvasRef>;
  provider: Provider;
  drawing: Drawing;
  /** Where a new route begins. */
  start?: Place;
  ownPlace: Place | null;
  found: Place[];
  showWayPoint: boolean;
  bottom: number;
  onBegin: (center: Place) => void;
  onRest: (rest: MapRest) => void;
  onPress: () => void;
};

/** Mapbox opens a route a little further out. */
const OFFSET: Record<Provider, number> = {mapbox: 1, amap: 0};
const NEW = 15;

/** A route on the drawing board, with the leg that the next point would add. */
export function DrawingMap({drawing, start, ownPlace, found, showWayPoint, ...map}: DrawingMapProps) {
  // What isn't unpacked above is also spread onto the canvas, the ref included.
  const {provider, bottom, onBegin} = map;
  const {polylines, curLine, center, moving, wayPoints} = drawing;
  const last = curLine.at(-1);
  const line = {color: 'red', width: 4};
  const markers: MapMarker[] = found.map((at, index) => ({
    id: `spt_${index}`,
    at,
    anchor: 'bottom',
    view: <Pin glyph="dot" color="#0075c4" />,
  }));
  if (showWayPoint) markers.push(...wayPoints.map((point, index) => nameMarker(index, point)));
  if (ownPlace) markers.push({id: 'own', at: ownPlace, view: <OwnPlace />});
  return (
    <MapCanvas
      {...map}
      isPinned
      initial={size => {
        const insets = {top: 32, right: 64, bottom: bottom + 16, left: 64};
        // `start` counts only while nothing is drawn; otherwise the camera fits the route.
        const camera =
          start && polylines.length === 0
            ? {center: start, zoom: NEW}
            : fitCamera(polylines, {provider, size, offset: OFFSET[provider], insets});
        // With neither a start nor a route, the middle isn't reported as a beginning.
        if (start || polylines.length > 0) onBegin(camera.center);
        return camera;
      }}
      lines={[
        {id: 'key1_fix', segments: polylines, ...line},
        {id: 'key1_cur', segments: [curLine], ...line},
        {
          id: 'key2_cur',
          segments: last && center && !moving ? [[center, last]] : [],
          ...line,
          isDashed: true,
        },
      ]}
      markers={markers}
    />
  );
}
