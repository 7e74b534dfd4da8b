/*
 * Follows touches on a list and refreshes it when it was pulled down far enough from its top. The
 * effect binds the listeners once and keeps the running pull in two plain variables; only the
 * height of the head is state. The two effect events let these listeners see the latest
 * `refreshing` and `onRefresh`.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import type {RefreshControlProps} from './RefreshControl';
import {Text} from './Text';
import {color, space} from './theme';

/** How far a list has to be pulled down before it is refreshed. */
const PULL = 60;

/** Browsers have none of their own. It stands around the list, which it moves down. */
export function RefreshControl({
  refreshing,
  onRefresh,
  title = '刷新中......',
  style,
  children,
}: RefreshControlProps) {
  const area = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  const canPull = useEffectEvent((list: Element | null) => !refreshing && list?.scrollTop === 0);
  const refresh = useEffectEvent(onRefresh);

  useEffect(() => {
    const element = area.current;
    if (!(element instanceof HTMLElement)) return;
    const listening = new AbortController();
    const {signal} = listening;
    // Where the finger went down; null means that the touch isn't a pull.
    let from: number | null = null;
    let by = 0;

    const begin = ({touches}: TouchEvent) => {
      // The head is drawn first, so the last child is the list.
      from = canPull(element.lastElementChild) ? touches[0].clientY : null;
      by = 0;
    };
    const move = (event: TouchEvent) => {
      if (from === null) return;
      // The head follows at half the finger's speed: 120 px of finger give 60, just enough to
      // refresh.
      by = (event.touches[0].clientY - from) / 2;
      // Keeps the browser from scrolling by itself. A move back to the start or above it ends the
      // pull until the next touch.
      if (by > 0) event.preventDefault();
      else from = null;
      setPulled(Math.max(0, Math.min(by, 1.5 * PULL)));
    };
    const end = ({type}: TouchEvent) => {
      // A cancelled touch also ends here, but never refreshes.
      if (from !== null && by >= PULL && type === 'touchend') refresh();
      from = null;
      setPulled(0);
    };
    element.addEventListener('touchstart', begin, {signal, passive: true});
    // Has to be non-passive, or `preventDefault` would be ignored.
    element.addEventListener('touchmove', move, {signal, passive: false});
    element.addEventListener('touchend', end, {signal});
    element.addEventListener('touchcancel', end, {signal});
    return () => listening.abort();
  }, []);

  return (
    <View ref={area} style={[styles.area, style]}>
      <View style={[styles.head, {height: refreshing ? PULL : pulled}]}>
        <ActivityIndicator animating={refreshing} hidesWhenStopped={false} color={color.topic.refresh} />
        {refreshing && (
          <Text size={12} style={styles.title}>
            {title}
          </Text>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  area: {flexGrow: 1, flexShrink: 1},
  head: {
    flexDirection: 'row',
    gap: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  title: {color: color.topic.refresh},
});
