import {useEffect, useState} from 'react';
import {findArea, findPosition} from '@/platform/location';
import {showMessage} from '@/platform/message';
import {askPermission} from '@/platform/permissions';
import {gcj_encrypt} from '@/records/GeoUtil';
import type {Place} from '@/types/track';

/** Milliseconds for which a map waits for a position, and after which it asks again. */
const PATIENCE = 20_000;
const AGAIN = 10_000;

class LocationRefusedError extends Error {
  override message = '定位权限被禁止';
}

const placeBy = (find: typeof findPosition) => async (): Promise<Place> => {
  const {latitude, longitude} = await find(PATIENCE);
  return gcj_encrypt(latitude, longitude);
};
export const findPlace = placeBy(findPosition);
/** Near enough for a map to open there. */
export const findRoughPlace = placeBy(findArea);

/** Where the phone is, once the user allows it. */
export async function askForPlace(find = findPlace): Promise<Place> {
  const answer = await askPermission('location');
  if (answer !== 'granted' && answer !== 'approximate') throw new LocationRefusedError();
  return find();
}

/** The user's own place on a map on which something is edited; null until it is known. A run keeps its positions. */
export function useOwnPlace(isWanted = true): Place | null {
  const [place, setPlace] = useState<Place | null>(null);
  useEffect(() => {
    if (!isWanted) return;
    let isOpen = true;
    let next: ReturnType<typeof setTimeout>;
    const look = async (find: () => Promise<Place>) => {
      try {
        const found = await find();
        if (isOpen) setPlace(found);
      } catch (error) {
        if (error instanceof LocationRefusedError) {
          if (isOpen) showMessage(error.message);
          return;
        }
      }
      if (isOpen) next = setTimeout(() => look(findPlace), AGAIN);
    };
    void look(() => askForPlace());
    return () => {
      isOpen = false;
      clearTimeout(next);
    };
  }, []);
  return place;
}
