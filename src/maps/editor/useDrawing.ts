import {useRef, useState} from 'react';
import type {Place} from '@/types/track';
import type {Provider} from '../canvas/types';
import {type Drawing, setCenter} from './drawing';
import {useSteadyCenter} from './useSteadyCenter';

/** A drawing with the map under its cross-hair. */
export function useDrawing(provider: Provider, open: () => Drawing) {
  const [drawing, setDrawing] = useState(open);
  const newest = useRef(drawing);
  const put = (next: Drawing) => {
    newest.current = next;
    setDrawing(next);
  };
  const {map, rest, look, goTo, begin} = useSteadyCenter(provider, center =>
    put(setCenter(newest.current, center)),
  );

  /** A step of the user, who sees the map where it is now. The map follows when the step leads to another point. */
  async function change(step: (drawing: Drawing) => Drawing) {
    await look();
    const before = newest.current;
    const next = step(before);
    if (next === before) return;
    put(next);
    if (next.center !== before.center) goTo(next.center);
  }

  return {
    drawing,
    change,
    map,
    onRest: rest,
    onBegin: (center: Place) => {
      begin(center);
      put({...newest.current, center});
    },
  };
}
