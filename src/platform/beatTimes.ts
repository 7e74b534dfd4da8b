/** Whole milliseconds between two beats, in seconds. */
export const beatPeriod = (bpm: number) => Math.floor(60_000 / bpm) / 1000;

/**
 * The beats from `next` on that begin before `until`, and the one after them. Beats that the clock has passed, since
 * the app slept, are left out without losing the step.
 */
export function beatsUntil(next: number, period: number, now: number, until: number) {
  const missed = Math.max(0, Math.ceil((now - next) / period));
  const first = next + missed * period;
  const count = Math.max(0, Math.ceil((until - first) / period));
  return {
    beats: Array.from({length: count}, (_, beat) => first + beat * period),
    next: first + count * period,
  };
}
