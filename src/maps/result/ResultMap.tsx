import {useEffect, useMemo, useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isInChina} from '@/records/GeoUtil';
import {GetKmMarkers_Array2Json, GetKmMarkersArray} from '@/records/RunDataUtil';
import type {PictureParts} from '@/shell/useLongPicture';
import type {LatLng, TrackLine, WayPoint} from '@/types/track';
import {space} from '@/ui/theme';
import {fitCamera, signsToShow} from '../camera';
import {MapCanvas} from '../canvas';
import {asHeld, storedOnWgs84, wgs84OnGcj02} from '../canvas/datum';
import {ZOOM_SHIFT} from '../canvas/ground';
import type {MapCanvasRef, MapKind, MapMarker, Provider} from '../canvas/types';
import {MapButton} from '../marks/MapButton';
import {KmSign, nameMarker, Pin} from '../marks/Pins';

export type ResultMapProps = {
  provider: Provider;
  polylines: TrackLine;
  /** Where the run passed its kilometres; worked out when left out. */
  kmMarkers?: LatLng[];
  /** Pins at start and end, and the button for the kilometres. */
  hasKmMarker?: boolean;
  /** The kilometres are shown from the start. */
  showKmMarker?: boolean;
  wayPoints?: WayPoint[];
  /** Metres. */
  totalDistance?: number;
  lineColor?: string;
  mapType?: MapKind;
  /** The screen takes a picture of itself, in which the map is one of the `pictureParts`. */
  isPhotoing?: boolean;
  pictureParts?: PictureParts;
  /** Points that the strip with the figures covers. */
  bottom?: number;
};

const START = '#00CD66';
const STOP = 'red';
/** Result maps on Mapbox open a little further out. */
const OFFSET: Record<Provider, number> = {mapbox: 1.8, amap: 0};

// The same list each time, or the kilometres would be worked out with each drawing.
const NONE: never[] = [];

/** A run or a route on a map, with its kilometres and named points. */
export function ResultMap({
  provider,
  polylines,
  kmMarkers = NONE,
  hasKmMarker = false,
  showKmMarker = false,
  wayPoints = NONE,
  totalDistance = 0,
  lineColor = 'red',
  mapType = 'standard',
  isPhotoing = false,
  pictureParts,
  bottom = 0,
}: ResultMapProps) {
  const map = useRef<MapCanvasRef>(null);
  const [hasSigns, setHasSigns] = useState(showKmMarker);
  const [hasWayPoints, setHasWayPoints] = useState(false);
  const [isConverted, setIsConverted] = useState(provider === 'mapbox');
  const [view, setView] = useState({zoom: 0, isInChina: false});
  const {picture, onShown} = useMapPicture(map, pictureParts, isPhotoing);

  const signs = useMemo(() => {
    if (!hasKmMarker || totalDistance <= 1000) return [];
    return GetKmMarkers_Array2Json(kmMarkers.length > 0 ? kmMarkers : GetKmMarkersArray(polylines));
  }, [polylines, kmMarkers, hasKmMarker, totalDistance > 1000]);
  const [first] = polylines.find(({length}) => length > 0) ?? [];
  const last = polylines.findLast(({length}) => length > 0)?.at(-1);
  const shownSigns = useMemo(
    () =>
      signsToShow(
        signs,
        view.zoom,
        [first, last, ...(hasWayPoints ? wayPoints : [])].filter(place => !!place),
      ),
    [signs, view.zoom, hasWayPoints],
  );

  const isDark = mapType === 'satellite' || mapType === 'night';
  const markers: MapMarker[] = [];
  if (hasSigns) {
    const look = isDark ? {color: 'white', ink: 'black'} : {};
    for (const index of shownSigns)
      markers.push({
        id: `pt_${index}`,
        at: signs[index],
        anchor: 'bottom',
        view: <KmSign km={index + 1} {...look} />,
      });
  }
  if (hasKmMarker && first && last) {
    const look = (color: string) => (isDark ? {color: 'white', glyphColor: color} : {color});
    markers.push({
      id: 'pt_stop',
      at: last,
      anchor: 'bottom',
      view: <Pin glyph="stop" {...look(STOP)} />,
    });
    markers.push({
      id: 'pt_start',
      at: first,
      anchor: 'bottom',
      view: <Pin glyph="play" {...look(START)} />,
    });
  }
  if (hasWayPoints) markers.push(...wayPoints.map((point, index) => nameMarker(index, point)));

  const converted = provider === 'mapbox' ? storedOnWgs84 : wgs84OnGcj02;
  return (
    <>
      <MapCanvas
        ref={map}
        provider={provider}
        kind={mapType}
        datum={isConverted ? converted : asHeld}
        initial={size => {
          const camera = fitCamera(polylines, {
            provider,
            size,
            offset: OFFSET[provider],
            insets: {top: 36, right: 64, bottom: bottom + 16, left: 64},
          });
          setView(seen(camera, provider));
          return camera;
        }}
        lines={[{id: 'track', segments: polylines, color: lineColor, width: 3}]}
        markers={markers}
        bottom={bottom}
        onRest={({center, zoom}) => {
          const now = seen({center, zoom}, provider);
          if (now.zoom !== view.zoom || now.isInChina !== view.isInChina) setView(now);
        }}
      >
        {picture && (
          <Image source={{uri: picture}} onLoad={onShown} onError={onShown} style={StyleSheet.absoluteFill} />
        )}
      </MapCanvas>
      {!isPhotoing && (
        <>
          <View style={[styles.buttons, styles.right]}>
            {signs.length > 0 && (
              <MapButton label="公里牌" text="km" isOn={hasSigns} onPress={() => setHasSigns(!hasSigns)} />
            )}
            {wayPoints.length > 0 && (
              <MapButton
                label="路点信息"
                icon="MaterialCommunityIcons/sign-direction"
                hasCaption
                isOn={hasWayPoints}
                onPress={() => setHasWayPoints(!hasWayPoints)}
              />
            )}
          </View>
          {view.isInChina && (
            <View style={[styles.buttons, styles.left]}>
              <MapButton
                label="坐标变换"
                icon="MaterialCommunityIcons/satellite-variant"
                hasCaption
                isOn={isConverted}
                onPress={() => setIsConverted(!isConverted)}
              />
            </View>
          )}
        </>
      )}
    </>
  );
}

/** What the marks and buttons need of a camera; half a step of zoom moves no sign over another. */
const seen = (
  {center, zoom}: {center: {latitude: number; longitude: number}; zoom: number},
  provider: Provider,
) => ({
  zoom: Math.floor((zoom - ZOOM_SHIFT[provider]) * 2) / 2,
  isInChina: isInChina(center.latitude, center.longitude),
});

/** While the screen takes its picture, a picture of the map stands over it: phones draw nothing of a map itself. */
function useMapPicture(
  map: {current: MapCanvasRef | null},
  parts: PictureParts | undefined,
  isPhotoing: boolean,
) {
  const [picture, setPicture] = useState<string>();
  const shown = useRef(() => {});
  useEffect(() => {
    const take = async () => {
      const address = await map.current?.capture();
      if (!address) return;
      await new Promise<void>(resolve => {
        shown.current = resolve;
        setPicture(address);
      });
    };
    parts?.add(take);
    return () => void parts?.delete(take);
  }, [parts]);
  useEffect(() => {
    if (!isPhotoing) setPicture(undefined);
  }, [isPhotoing]);
  return {picture, onShown: () => shown.current()};
}

const styles = StyleSheet.create({
  buttons: {position: 'absolute', top: 70, gap: space.s},
  right: {right: space.s},
  left: {left: space.s},
});
