import dayjs from 'dayjs';

/** The name of a route's file, without what some systems or apps choke on. */
export const gpxName = (name: string, now: number) =>
  `StridonApp_${name}_${dayjs(now).format('YYYYMMDD_HHmmss')}.gpx`.replace(/[&|\\*^%$/'"#@\-<>? ]/g, '');
