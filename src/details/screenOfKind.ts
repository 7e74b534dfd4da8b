import type {RunKind} from '@/types/run';

/** The screen that shows runs of a kind in full. Each is there a second time for runs opened from the history of a shoe. */
export const screenOfKind = {
  ziz: 'ZizSpeedRun_ResultDetail',
  free: 'Interval_Detail',
  time: 'Time_Detail',
  'hand-time': 'Time_Detail',
  race: 'RaceResult',
  handmade: 'HandmadeDetail',
} as const satisfies Record<RunKind, string>;
