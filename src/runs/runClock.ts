/** A longer leap forward isn't a late event. */
const LEAP = 60_000;
/** Milliseconds by which a position's time may be ahead of what went by since the position before it. */
const AHEAD = 1500;
/** Milliseconds after which the positions, or their absence, have said enough about a leap. */
const PATIENCE = 10_000;

type Fix = {time: number; at: number};

/**
 * The time of all events of a run. The phone's clock may be set in the middle of it, forward or back, and set right
 * again: for the run time goes on. After a leap forward the phone's stopwatch, which nobody can set, tells how long the app
 * was asleep. On some phones it sleeps, too: what it doesn't know of is for the satellites to tell.
 */
export class RunClock {
  /** How far this clock is ahead of the phone's. */
  private ahead = 0;
  /** The last position: its own time, and when it came. */
  private fix: Fix | undefined;
  /** A leap that counts only if the satellites confirm it. */
  private doubt: {leap: number; since: number; before: Fix} | undefined;
  private stopwatch = performance.now();

  /** `latest` is the last moment of a run that goes on after a restart. */
  constructor(private latest = 0) {}

  /** `fixTime` is the own time of a position that has come in. */
  now(fixTime?: number): number {
    const before = this.stopwatch;
    this.stopwatch = performance.now();
    const passed = Math.floor(this.stopwatch - before);
    const step = Date.now() + this.ahead - this.latest;
    if (step < 0) this.ahead -= step;
    else if (step - passed > LEAP) this.leap(step - passed, this.latest + passed);
    this.latest = Date.now() + this.ahead;
    if (this.doubt) this.judge(this.doubt, fixTime);
    if (fixTime !== undefined) this.fix = {time: fixTime, at: this.latest};
    return this.latest;
  }

  private leap(step: number, since: number) {
    const setRight = Math.min(step, Math.max(0, this.ahead));
    const leap = step - setRight;
    this.ahead -= setRight;
    const before = this.doubt?.before ?? this.fix;
    if (leap <= LEAP || !before || this.latest - before.at > PATIENCE) return;
    this.ahead -= leap;
    this.doubt = {leap: leap + (this.doubt?.leap ?? 0), since, before};
  }

  private judge({leap, since, before}: NonNullable<RunClock['doubt']>, fixTime = 0) {
    const isConfirmed = fixTime - before.time > this.latest - before.at + AHEAD;
    if (!isConfirmed && this.latest - since <= PATIENCE) return;
    this.doubt = undefined;
    // One that was made before the leap, and only came after it, says nothing.
    const isRefuted = !isConfirmed && (this.fix?.time ?? 0) - before.time > since - before.at + AHEAD;
    if (isRefuted) return;
    this.ahead += leap;
    this.latest += leap;
  }
}
