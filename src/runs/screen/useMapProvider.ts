import {useEffect, useState} from 'react';
import {providerFor} from '@/maps/provider';
import type {LiveState} from '../liveState';

/** The map of a run. Abroad it changes to the one that knows the whole world, before the first metre only. */
export function useMapProvider(run: Pick<LiveState, 'curPosition'> | null, metres: number) {
  const [provider, setProvider] = useState(() => providerFor());
  const position = run?.curPosition;
  useEffect(() => {
    if (provider === 'amap' && metres === 0) setProvider(providerFor(position));
  }, [position]);
  return provider;
}
