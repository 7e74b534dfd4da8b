/**
 * Calls `tick` again and again, also with the screen off, until the returned function is called. Ticks may come
 * late: count time by the clock. On iOS it is the running location that keeps the app awake; Android has a file of
 * its own.
 */
export function startBackgroundTimer(tick: () => void, milliseconds: number): () => void {
  const timer = setInterval(tick, milliseconds);
  return () => clearInterval(timer);
}
