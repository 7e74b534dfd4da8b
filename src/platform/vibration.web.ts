/** Milliseconds of vibrating and waiting in turn. */
const PATTERNS = {short: [400], alarm: [1000, 1000, 1000, 1000, 1000]};

/** Nothing happens where the browser has no vibrator. */
export function vibrate(kind: 'short' | 'alarm') {
  globalThis.navigator?.vibrate?.(PATTERNS[kind]);
}
