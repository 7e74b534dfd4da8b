import {useEffect, useRef, useState} from 'react';

type HoldTimes = {
  /** Milliseconds until the progress shows full. */
  full: number;
  /** Milliseconds until the action. */
  done: number;
};

// react-native-web starts a press 50 ms late unless told otherwise.
const AT_ONCE = {delayPressIn: 0};

/**
 * For buttons that must not act by accident: calls `onHold` once when a press has lasted long enough.
 * `part` goes from 0 to 1 meanwhile; give `pressing` to the button's pressable area.
 */
export function useHold({full, done}: HoldTimes, onHold: () => void, disabled = false) {
  const [part, setPart] = useState(0);
  const frame = useRef(0);
  // The screen may have been drawn again since the press began.
  const newest = useRef(onHold);
  newest.current = onHold;

  function stop() {
    cancelAnimationFrame(frame.current);
    setPart(0);
  }

  function start() {
    const began = performance.now();
    const step = () => {
      const held = performance.now() - began;
      if (held < done) {
        setPart(Math.min(1, held / full));
        frame.current = requestAnimationFrame(step);
      } else {
        stop();
        newest.current();
      }
    };
    stop();
    step();
  }

  // A hold ends with its button, and when that is switched off.
  useEffect(() => () => cancelAnimationFrame(frame.current), []);
  useEffect(() => {
    if (disabled) stop();
  }, [disabled]);

  // With a long press of its own, the browser shows no menu over the button.
  return {part, pressing: {...AT_ONCE, onPressIn: start, onPressOut: stop, onLongPress: () => {}, disabled}};
}
