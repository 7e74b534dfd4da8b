import {flushSync} from 'react-dom';

/** The click follows the end of its touch, on a busy machine only after a while. */
const CLICK_WAIT = 100;

let isTouched = false;
let waiting: (() => void)[] = [];

/** A browser forgets a press whose target goes away: such a change waits for its end, and is then drawn at once. */
export function whenUntouched(change: () => void) {
  if (isTouched) waiting.push(change);
  else flushSync(change);
}

let end: ReturnType<typeof setTimeout> | undefined;

function onDown() {
  clearTimeout(end);
  isTouched = true;
}

function onUp() {
  clearTimeout(end);
  end = setTimeout(() => {
    isTouched = false;
    const changes = waiting;
    waiting = [];
    flushSync(() => {
      for (const change of changes) change();
    });
  }, CLICK_WAIT);
}

if (typeof window !== 'undefined' && window.addEventListener) {
  window.addEventListener('pointerdown', onDown, true);
  window.addEventListener('pointerup', onUp, true);
  window.addEventListener('pointercancel', onUp, true);
}
