/*
 * Lets simulated runners follow a route and compares what they hear, and when. `listen` does what
 * a run does: it adds a position, asks `GetSpeekNaviString2`, and hands the returned guidance to
 * the next call. Later tests blur the positions, ask for single instructions at corners of various
 * angles, and measure distances to a step.
 */
import {expect, test} from 'vitest';
import type {TrackPoint} from '@/types/track';
import {GetSpeekNaviString2, getDistanceToRoute, type RouteGuidance, startGuidance} from './navigation';

/**
 * Metres in a degree of latitude, on the sphere that the distances are reckoned on.
 */
const DEGREE = 111_319.49;

/** A point so many metres east and north of a corner in Hangzhou. */
const at = (east: number, north: number, name?: string): TrackPoint => ({
  latitude: 30.25 + north / DEGREE,
  longitude: 120.15 + east / DEGREE / Math.cos((30.25 * Math.PI) / 180),
  ...(name && {name}),
});

/**
 * Off the route means 50 m or more away. The 45 s are both the pause between warnings and the
 * least time between instructions, unless the runner turns.
 */
const settings = {deviateRoute: true, deviateRouteDistance: 50, deviateRouteSecond: 45};
/**
 * North, east, then south: both corners are right turns this way and left turns the other way.
 */
const route = [[at(0, 0), at(0, 600), at(500, 600, '湖滨'), at(500, 0, '终点')]];

/** What a runner hears who passes these corners at 3 m/s, with a fix every 3 s. */
function listen(corners: TrackPoint[], line = route, options = settings) {
  const heard: [seconds: number, text: string][] = [];
  // The start is there already, so the first step brings the two points without which nothing is
  // said.
  const track = [corners[0]];
  let guidance: RouteGuidance = startGuidance;
  let seconds = 0;
  for (let leg = 1; leg < corners.length; leg++) {
    const [from, to] = corners.slice(leg - 1, leg + 1);
    // Nine metres are 3 s at 3 m/s. A leg of 600 m gets 67 steps, and even the shortest gets one.
    const steps = Math.max(1, Math.round(getDistanceToRoute(from, to, to) / 9));
    for (let step = 1; step <= steps; step++) {
      seconds += 3;
      const part = step / steps;
      track.push({
        latitude: from.latitude + (to.latitude - from.latitude) * part,
        longitude: from.longitude + (to.longitude - from.longitude) * part,
      });
      const answer = GetSpeekNaviString2(guidance, line, track, 9, seconds * 1000, options);
      // Were this left out, each call would start afresh and speak at every fix.
      guidance = answer.guidance;
      if (answer.text) heard.push([seconds, answer.text]);
    }
  }
  return heard;
}

const there = route[0];
const back = [...there].reverse();
/**
 * Leaves the first step halfway, goes 200 m to the west, returns by the same way and follows the
 * route again.
 */
const detour = [at(0, 0), at(0, 300), at(-200, 300), at(0, 300), at(0, 400)];

test.each<[string, TrackPoint[], typeof settings, [number, string][]]>([
  [
    'from the first point to the last, oftener as a turn comes near',
    there,
    settings,
    [
      [3, '直行590米'],
      [102, '290米后右转'],
      [153, '140米后右转'],
      [198, '右转'],
      [207, '480米后右转湖滨'],
      [288, '240米后右转湖滨'],
      [333, '100米后右转湖滨'],
      [375, '直行580米终点'],
      [474, '直行280米终点'],
      [522, '直行140米终点'],
      [567, '直行终点'],
    ],
  ],
  [
    'the other way round',
    back.slice(0, 3),
    settings,
    [
      [3, '直行590米湖滨'],
      [102, '290米后左转湖滨'],
      [153, '140米后左转湖滨'],
      [198, '左转湖滨'],
      [207, '480米后左转'],
      [288, '240米后左转'],
      [333, '100米后左转'],
    ],
  ],
  [
    'off the route and back',
    detour,
    settings,
    [
      [3, '直行590米'],
      [102, '300米后右转'],
      [153, '偏离路线'],
      [198, '偏离路线'],
      [216, '回到路线'],
      [219, '300米后右转'],
      [237, '280米后右转'],
    ],
  ],
  [
    'off the route in silence, for those who want that',
    detour.slice(0, 4),
    {...settings, deviateRoute: false},
    [
      [3, '直行590米'],
      [102, '300米后右转'],
      [216, '回到路线'],
      [219, '300米后右转'],
    ],
  ],
])('a runner hears the way: %s', (_, corners, options, expected) => {
  // The seconds follow from the rules. After "590米" the next instruction waits for half of that,
  // 295 m: 33 fixes of 9 m, or 99 s, so it comes at 102 s. When warnings are switched off, the
  // guidance still notes that the runner has left, which is why the return is announced all the
  // same.
  expect(listen(corners, route, options)).toEqual(expected);
});

test('positions beside the line, as they always are, neither turn the runner round nor tell him more', () => {
  const heard: string[] = [];
  const track: TrackPoint[] = [];
  let guidance: RouteGuidance = startGuidance;
  // Up the first step and along the second, three metres a second.
  for (let metres = 0; metres < 1080; metres += 3) {
    // Scatter of up to 2 m each way that looks like chance but is the same in each run.
    const [aside, along] = [Math.sin(metres * metres), Math.cos(metres ** 3)].map(chance => 2 * chance);
    const [east, north] = metres < 600 ? [0, metres] : [metres - 600, 600];
    track.push(at(east + aside, north + along));
    // A fix about every second: 3 m in 999 ms.
    const answer = GetSpeekNaviString2(guidance, route, track, 3, metres * 333, settings);
    guidance = answer.guidance;
    if (answer.text) heard.push(answer.text);
  }
  expect(heard.length).toBeLessThan(12);
  // A left turn would mean that the runner was taken to go back along the route. With fixes 3 m
  // apart that could easily happen if the heading came from the last two alone.
  expect(heard.filter(text => text.includes('左'))).toEqual([]);
});

test.each([
  ['a bend is no turn', 84, 25, '直行80米'],
  ['a turn', 84, 60, '80米后右转'],
  ['a turn to the left across north', 84, 300, '80米后左转'],
  ['a turn that is far away', 604, 60, '直行600米'],
  ['the way back', 15, 170, '右折返'],
])('%s', (_, metres, turn, text) => {
  // Degrees clockwise from north, the way the runner is going: 300 is 60 to the left.
  const angle = (turn * Math.PI) / 180;
  const corner = at(0, metres);
  const beyond = {
    latitude: corner.latitude + 0.003 * Math.cos(angle),
    longitude: corner.longitude + 0.003 * Math.sin(angle),
  };
  // The runner stands at the origin, so `metres` is the way to the corner. 84 is cut to 80 m; for
  // 15 m no distance is named, as it comes to less than 20; and beyond 500 m the turn isn't
  // mentioned yet.
  const track = [at(0, -9), at(0, 0)];
  const line = [[at(0, -900), corner, beyond]];
  expect(GetSpeekNaviString2(startGuidance, line, track, 0, 1, settings).text).toBe(text);
});

test.each([
  ['beside the middle of a step that runs east', at(300, 20), at(600, 0), 20],
  ['beside a slanting step', at(300 - 12, 400 + 9), at(600, 800), 15],
  ['beyond its end', at(630, 40), at(600, 0), 50],
  ['a step without length', at(3, 4), at(0, 0), 5],
])('metres to the route: %s', (_, place, end, metres) => {
  // The slanting step runs 3 east for 4 north, and (−12, 9) is at right angles to it: 15 m. Beyond
  // the end the distance is that to the end point, 50 m for (30, 40).
  expect(getDistanceToRoute(place, at(0, 0), end)).toBe(metres);
});
