let wanted = false;
let lock: WakeLockSentinel | undefined;

async function request() {
  if (!wanted || document.visibilityState !== 'visible' || (lock && !lock.released)) return;
  lock = await navigator.wakeLock.request('screen').catch(() => undefined);
  if (!wanted) await lock?.release();
}

/** A browser forgets the wish whenever its tab is hidden, so it is told again. */
export function keepAwake(on: boolean) {
  if (!globalThis.navigator?.wakeLock) return;
  wanted = on;
  if (on) {
    document.addEventListener('visibilitychange', request);
    void request();
  } else {
    document.removeEventListener('visibilitychange', request);
    void lock?.release();
  }
}
