/** The pace tools that are calculators, by route name; each loads with its screen. */
export const converters = {
  Time2Pace: async () => (await import('./converter')).Time2Pace,
  Time2SwimPace: async () => (await import('./converter')).Time2SwimPace,
  Machine: async () => (await import('./Machine')).Machine,
  Track: async () => (await import('./Track')).Track,
  TrackPace: async () => (await import('./TrackPace')).TrackPace,
};
