/** Kilometres of a half and a full marathon. */
export const HALF = 21.0975;
export const FULL = 42.195;

/** The same in whole metres, in which runs and workouts are measured. */
export const HALF_METRES = 21_098;
export const FULL_METRES = 42_195;
