import type {Place} from '@/types/track';
import {toPixel} from '../camera';
import {tilesOf} from './ground';
import type {MapKind, Provider} from './types';

/** Milliseconds until pictures that didn't come are asked for again. */
const AGAIN = 15_000;
const TILE = 256;

/** The address of the picture on which a place lies, at a zoom of the engine. */
export function pictureOf(provider: Provider, kind: MapKind, place: Place, zoom: number): string {
  // The engine's pictures are twice as wide, so these belong to the next zoom.
  const z = Math.min(18, Math.max(3, Math.round(zoom) + 1));
  const {x, y} = toPixel(place, z - 1);
  const part = {z, x: Math.floor(x / TILE), y: Math.floor(y / TILE)};
  return tilesOf(provider, kind).replace(/\{([xyz])\}/g, (_, name: 'x' | 'y' | 'z') => String(part[name]));
}

/** On phones the engine doesn't tell whether its pictures come: this asks for one of them until it is there. */
export function watchPictures(address: string, tell: (hasFailed: boolean) => void): () => void {
  let isOpen = true;
  let next: ReturnType<typeof setTimeout>;
  const look = async () => {
    const isThere = await fetch(address).then(
      ({ok}) => ok,
      () => false,
    );
    if (!isOpen) return;
    tell(!isThere);
    if (!isThere) next = setTimeout(look, AGAIN);
  };
  if (address) void look();
  return () => {
    isOpen = false;
    clearTimeout(next);
  };
}
