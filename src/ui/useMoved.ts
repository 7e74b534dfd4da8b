import {useEffect, useRef} from 'react';
import {Platform, type View} from 'react-native';

/** In a browser the click that ends a movement would press what lies under the finger as well: not while `moved`. */
export function useMoved() {
  const area = useRef<View>(null);
  const moved = useRef(false);

  useEffect(() => {
    const element = area.current;
    if (Platform.OS !== 'web' || !(element instanceof HTMLElement)) return;
    element.addEventListener('click', event => moved.current && event.stopPropagation(), true);
  }, []);

  return {
    area,
    begin() {
      moved.current = true;
    },
    end() {
      setTimeout(() => {
        moved.current = false;
      }, 50);
    },
  };
}
