const wishes = new Set<symbol>();
let lock: WakeLockSentinel | undefined;
let told = Promise.resolve();

async function takeOrRelease() {
  if (wishes.size === 0) await lock?.release();
  else if (document.visibilityState === 'visible' && lock?.released !== false) {
    lock = await navigator.wakeLock.request('screen');
  }
}

/** One after the other, so that no lock is forgotten. */
function tell() {
  told = told.then(takeOrRelease).catch(() => {});
}

/** The screen stays on until the answer is called. Each wish counts for itself. */
export function keepAwake(): () => void {
  if (!globalThis.navigator?.wakeLock) return () => {};
  const wish = Symbol();
  wishes.add(wish);
  // A browser takes its lock back whenever the tab is hidden.
  document.addEventListener('visibilitychange', tell);
  tell();
  return () => {
    wishes.delete(wish);
    tell();
  };
}
