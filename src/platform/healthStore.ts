/** A heart rate with the time at which it was measured. */
export type HeartRateSample = {bpm: number; time: number};

export type HealthStore = {
  /** Asks for the right to read heart rates. To be awaited before anything is read, which would crash otherwise. */
  allow: () => Promise<void>;
  /** The newest sample since then. */
  newest: (since: number) => Promise<HeartRateSample | undefined>;
  /** All samples between two times, the oldest first. */
  read: (from: number, to: number) => Promise<HeartRateSample[]>;
  /** Metres walked and run in each minute of the day that begins then. Asks for the right first. */
  readMinutes: (midnight: Date) => Promise<number[]>;
  /** Calls after each new sample, until the answer is called. */
  watch: (tell: () => void) => () => void;
};

/** Only iPhones have one. */
export const healthStore: HealthStore | null = null;
