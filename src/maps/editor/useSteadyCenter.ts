import {useRef} from 'react';
import type {Place} from '@/types/track';
import {toPixel} from '../camera';
import {ZOOM_SHIFT} from '../canvas/ground';
import type {MapCanvasRef, MapRest, Provider} from '../canvas/types';

/** Points by which a resting map is reported beside the place that it was sent to. */
const ROUNDING = 1;

/**
 * What lies under the cross-hair. A place that the app sent the map to counts exactly, however the map rounds it; only a
 * finger that moves the map makes it another one.
 */
export function useSteadyCenter(provider: Provider, onMove: (center: Place) => void) {
  const map = useRef<MapCanvasRef>(null);
  const center = useRef<Place | null>(null);

  const rest = ({byUser, center: reported, zoom}: MapRest) => {
    if (!byUser) return;
    if (center.current) {
      const scale = zoom - ZOOM_SHIFT[provider];
      const [was, is] = [toPixel(center.current, scale), toPixel(reported, scale)];
      if (Math.hypot(is.x - was.x, is.y - was.y) < ROUNDING) return;
    }
    center.current = reported;
    onMove(reported);
  };
  /** Takes over what is under the cross-hair now, also while the map still glides. */
  const look = async () => {
    const camera = await map.current?.look();
    if (camera) rest({...camera, byUser: true});
  };
  const goTo = (place: Place | null) => {
    if (!place) return;
    center.current = place;
    map.current?.moveTo({center: place});
  };
  return {map, rest, look, goTo, begin: (place: Place) => (center.current = place)};
}
