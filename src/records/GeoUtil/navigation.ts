import type {Config} from '@/types/config';
import type {Place, TrackLine, TrackPoint} from '@/types/track';
import {greatCircle, radians} from './distance';
import {GetAbsDiffAlpha, GetAlpha} from './heading';

/** What is known of a runner who follows a route: the run keeps it, and each answer brings its successor. */
export type RouteGuidance = {
  /** The step of the route nearest to the runner: segment, and its two points. */
  curPlanLineNo: number;
  curPlanPointI: number;
  curPlanPointJ: number;
  /** The point of the route that the runner is heading for. */
  nextWayPoint: TrackPoint | null;
  /** When the last instruction was given, in milliseconds; 0 when none was. */
  preSpeakTime: number;
  /** The runner's heading at that time. */
  preRealAlpha: number;
  /** Seconds and metres that have to pass before the next one, and the metres that have. */
  speakInterval: number;
  nextSpeakDis: number;
  curMoveDis: number;
  isDeviateRoute: boolean;
  /** When the runner was last told so. */
  deviateRouteTime: number;
};

type Answer = {guidance: RouteGuidance; text: string};
type Settings = Pick<Config, 'deviateRoute' | 'deviateRouteDistance' | 'deviateRouteSecond'>;

const NOTHING_SAID = {preSpeakTime: 0, speakInterval: 0, nextSpeakDis: 0, curMoveDis: 0};
const START = {curPlanLineNo: 0, curPlanPointI: 0, curPlanPointJ: 0, nextWayPoint: null, ...NOTHING_SAID};
const ON_ROUTE = {isDeviateRoute: false, deviateRouteTime: 0};

/** Guidance along a route that has just been chosen, or that a restored run goes on with. */
export const startGuidance: RouteGuidance = {...START, ...ON_ROUTE, preRealAlpha: 0};

/** After a rest the runner hears at once where to go. */
export const ClearNaviSpeak = (guidance: RouteGuidance): RouteGuidance => ({
  ...guidance,
  ...NOTHING_SAID,
  ...ON_ROUTE,
});

/** Seconds of silence after each instruction, whatever happens. */
const BREATH = 4;
const QUARTER_TURN = Math.PI / 2;

/**
 * What to say to the runner now, if anything. `track` is the run so far, of which the last metres count, and `moved` those
 * since the point before; 0 asks for the current instruction, which then needn't be due.
 */
export function GetSpeekNaviString2(
  guidance: RouteGuidance,
  route: TrackLine,
  track: TrackPoint[],
  moved: number,
  now: number,
  settings: Settings,
): Answer {
  if (track.length < 2) return {guidance, text: ''};
  let current = guidance;
  if (guidance.preSpeakTime > 0 && moved > 0) {
    current = {...guidance, curMoveDis: guidance.curMoveDis + moved};
    if (!isDue(current, track, now, settings)) return {guidance: current, text: ''};
  }

  const step = SearchNearLine(route, track[track.length - 1], Number(settings.deviateRouteDistance));
  if (!step) return leaveRoute(current, now, settings);
  current = {...current, ...step};
  if (current.isDeviateRoute) return {guidance: {...current, ...ON_ROUTE}, text: '回到路线'};
  const {curPlanLineNo, curPlanPointI, curPlanPointJ} = step;
  return GetSpeekNaviString(current, track, route[curPlanLineNo], curPlanPointI, curPlanPointJ, now);
}

function isDue(guidance: RouteGuidance, track: TrackPoint[], now: number, settings: Settings): boolean {
  const {preSpeakTime, speakInterval, curMoveDis, nextSpeakDis, preRealAlpha} = guidance;
  const seconds = (now - preSpeakTime) / 1000;
  if (seconds <= BREATH) return false;
  const isTime = seconds >= speakInterval && seconds >= Number(settings.deviateRouteSecond);
  if (isTime && curMoveDis >= nextSpeakDis) return true;
  return GetAbsDiffAlpha(headingOf(track), preRealAlpha) >= QUARTER_TURN;
}

/** Metres over which a runner's heading is taken: from one position to the next it is chance. */
const HEADING_OVER = 12;

function headingOf(track: TrackPoint[]): number {
  const last = track[track.length - 1];
  let from = track.length - 2;
  while (from > 0 && metresBetween(track[from], last) < HEADING_OVER) from--;
  return GetAlpha(track[from], last);
}

const metresBetween = (from: Place, to: Place) =>
  greatCircle(from.latitude, from.longitude, to.latitude, to.longitude);

function leaveRoute(guidance: RouteGuidance, now: number, settings: Settings): Answer {
  const {isDeviateRoute, deviateRouteTime} = guidance;
  if (isDeviateRoute && (now - deviateRouteTime) / 1000 < Number(settings.deviateRouteSecond)) {
    return {guidance, text: ''};
  }
  return {
    guidance: {...guidance, ...START, isDeviateRoute: true, deviateRouteTime: now},
    text: settings.deviateRoute ? '偏离路线' : '',
  };
}

/** So near that no other step of the segment can be meant. */
const ON_THE_LINE = 5;

/** The step of the route nearest to a place, in the first segment that comes nearer than `limit` metres. */
export function SearchNearLine(route: TrackLine, place: Place, limit: number) {
  for (let line = 0; line < route.length; line++) {
    const segment = route[line];
    let best = limit;
    let found = -1;
    for (let i = 0; i + 1 < segment.length && (found < 0 || best >= ON_THE_LINE); i++) {
      const distance = getDistanceToRoute(place, segment[i], segment[i + 1]);
      if (distance < best) {
        best = distance;
        found = i;
      }
    }
    if (found >= 0) return {curPlanLineNo: line, curPlanPointI: found, curPlanPointJ: found + 1};
  }
  return null;
}

/** Whole metres from a place to the nearest point of a step. */
export function getDistanceToRoute(place: Place, start: Place, end: Place): number {
  const north = end.latitude - start.latitude;
  const east = end.longitude - start.longitude;
  // Here the earth is flat, and a degree of longitude shorter than one of latitude.
  const narrowing = Math.cos(radians(start.latitude)) ** 2;
  const length = north * north + east * east * narrowing;
  const along =
    (place.latitude - start.latitude) * north + (place.longitude - start.longitude) * east * narrowing;
  const part = length === 0 ? 0 : Math.min(1, Math.max(0, along / length));
  const latitude = start.latitude + part * north;
  const longitude = start.longitude + part * east;
  return Math.round(greatCircle(place.latitude, place.longitude, latitude, longitude));
}

/** The instruction for a runner on the step between the points i and j of a segment, in whichever direction. */
export function GetSpeekNaviString(
  guidance: RouteGuidance,
  track: TrackPoint[],
  segment: TrackPoint[],
  i: number,
  j: number,
  now: number,
): Answer {
  if (track.length < 2 || segment.length < 3 || i >= segment.length || j >= segment.length) {
    return {guidance: {...guidance, preRealAlpha: 0}, text: ''};
  }
  const heading = headingOf(track);
  const isForward = GetAbsDiffAlpha(heading, GetAlpha(segment[i], segment[j])) <= QUARTER_TURN;
  const [from, to, after] = isForward
    ? [segment[i], segment[j], segment[j + 1]]
    : [segment[j], segment[i], segment[i - 1]];
  const runner = track[track.length - 1];
  const metres = Math.round(metresBetween(runner, to));
  const distance = Math.floor(metres / 10) * 10;
  const nextSpeakDis = Math.min(500, distance / 2);
  const {text, speakInterval} = after
    ? instruction(distance, turnBetween(GetAlpha(from, to), GetAlpha(to, after)), nextSpeakDis)
    : {text: `直行${distance < 10 ? '' : `${distance}米`}`, speakInterval: distance / 10};
  return {
    guidance: {
      ...guidance,
      nextWayPoint: to,
      preRealAlpha: heading,
      preSpeakTime: now,
      speakInterval: Math.floor(speakInterval),
      nextSpeakDis,
      curMoveDis: 0,
    },
    text: text + (to.name ?? ''),
  };
}

/** Radians from one heading to the next; to the left is above 0. */
function turnBetween(before: number, after: number): number {
  const turn = before - after;
  if (Math.abs(turn) <= Math.PI) return turn;
  return turn > 0 ? turn - 2 * Math.PI : turn + 2 * Math.PI;
}

function instruction(distance: number, turn: number, nextSpeakDis: number) {
  const angle = Math.abs(turn);
  const far = distance < 20 ? '' : `${distance}米`;
  if (angle < radians(30)) return {text: `直行${far}`, speakInterval: nextSpeakDis / 5};
  if (distance > 500) return {text: `直行${far}`, speakInterval: Math.max(10, nextSpeakDis / 5)};
  const side = turn > 0 ? '左' : '右';
  return {
    text: `${far && `${far}后`}${side}${angle >= radians(150) ? '折返' : '转'}`,
    speakInterval: Math.max(5, nextSpeakDis / 10),
  };
}
