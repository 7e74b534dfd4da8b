/** Heart rate over a set of seconds: one lap's or a whole run's, running or resting. */
export type HeartRateStats = {
  total: number;
  count: number;
  /** "---" when there was no reading. */
  average?: number | '---';
  max: number | '---';
  min?: number | '---';
};

/** One row of the five-row zone table, highest zone first. Bounds are texts of digits. */
export type HeartRateZone = {
  name: string;
  from_percent: string;
  to_percent: string;
  from_bpm: string;
  to_bpm: string;
  color: string;
  memo: string;
};

export type HeartRateAlert = {enable: boolean; value: string; message: string};

/** A remembered chest strap. */
export type BleDevice = {id: string; name: string; isDefault?: boolean};
