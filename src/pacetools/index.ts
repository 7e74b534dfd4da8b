const load = () => import('./converters');

/** The pace tools that are calculators, by route name. */
export const converters = {
  Time2Pace: async () => (await load()).Time2Pace,
  Time2SwimPace: async () => (await load()).Time2SwimPace,
  Machine: async () => (await load()).Machine,
  Track: async () => (await load()).Track,
  TrackPace: async () => (await load()).TrackPace,
};
