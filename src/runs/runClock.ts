/** A longer leap forward isn't a late event. */
const LEAP = 60_000;

/**
 * The time of all events of a run. The phone's clock may be set back in the middle of it, and set right again: for the
 * run time goes on.
 */
export class RunClock {
  /** How far this clock is ahead of the phone's. */
  private ahead = 0;

  /** `latest` is the last moment of a run that goes on after a restart. */
  constructor(private latest = 0) {}

  now(): number {
    const step = Date.now() + this.ahead - this.latest;
    if (step < 0) this.ahead -= step;
    else if (step > LEAP) this.ahead = Math.max(0, this.ahead - step);
    this.latest = Date.now() + this.ahead;
    return this.latest;
  }
}
