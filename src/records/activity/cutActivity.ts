import {MIN_LAP_DIS, MIN_LAP_SEC} from '@/shell/Constants';
import type {PackedLine, PackedPoint} from '@/types/track';
import {
  addLap,
  type CutLap,
  cutAtDistance,
  getPart,
  NOTHING,
  newLap,
  restInSlowLaps,
  restInstead,
  type Step,
} from '../formats/cutLap';
import type {ImportSettings} from '../formats/importSettings';
import {getDrawn, isPlaced, type OwnMetres, pickCounted} from '../formats/ownMetres';
import {judgeSteps} from '../formats/pauses';
import {getDistance, getSecond, getSpeed, TOO_FAST} from '../formats/steps';
import {goOn, restartLoop, startFartlek} from './fartlek';

const isLap = ({realDistanceGPS, realRunSecond}: CutLap) =>
  realDistanceGPS >= MIN_LAP_DIS && realRunSecond >= MIN_LAP_SEC;

/** A point of an activity, and the number of the watch's own lap or stretch. */
type NumberedPoint = {point: PackedPoint; time: number; segment: number};

/**
 * Cuts the points of an activity into laps and the rests between them: where the watch began something new, by pauses,
 * slow stretches, a fartlek and distance.
 */
export function cutActivity(
  points: NumberedPoint[],
  metresInAll: number,
  {rules, brokenLine, gpsDistanceAccuracy}: ImportSettings,
  ownMetres: OwnMetres,
  starts: number[] = [],
): {laps: CutLap[]; lines: PackedLine} {
  const laps: CutLap[] = [];
  const lines: PackedLine = [];
  let lap = newLap();
  let line: PackedPoint[] = [];
  let slow = {steps: 0, ...NOTHING};
  /** Steps since the lap reached its distance, while it waits for the watch's own boundary. */
  let overdue: Step[] = [];
  const secondsInAll = (points[points.length - 1].time - points[0].time) / 1000;
  const bySeconds = startFartlek(rules.bySeconds, secondsInAll);
  const byMetres = startFartlek(rules.byMetres, metresInAll);
  const track = pickCounted([points.map(({point}) => point)], ownMetres);
  const counted = new Set(track.flat());
  /** Where an activity begins, wherever the runner has gone since the last one. */
  const openings = new Set(
    starts.map(start => points.slice(start).find(({point}) => counted.has(point))?.point),
  );
  const {judge, writesSeldom} = judgeSteps(track, {accuracy: gpsDistanceAccuracy, ownMetres});
  /** That of the last point that counted: the watch may begin the next one where it has no position. */
  let segment = 0;

  function endLine(next: PackedPoint[]) {
    if (line.length > 1) lines.push(line);
    line = next;
  }

  /** Ends the line before its last point. */
  function breakLine(next: PackedPoint[]) {
    line.pop();
    endLine(next);
  }

  /** A short first lap goes on; a later one becomes rest. Answers whether it did. */
  function endLap(beyond = NOTHING): boolean {
    slow = {steps: 0, ...NOTHING};
    lap.realDistanceGPS = Math.trunc(lap.realDistanceGPS);
    const isLongEnough = isLap(lap);
    if (!isLongEnough && laps.length === 0) return false;
    if (isLongEnough) addLap(laps, lap);
    else restInstead(laps, lap);
    lap = newLap(isLongEnough ? beyond : NOTHING);
    overdue = lap.realDistanceGPS >= rules.distance ? [beyond] : [];
    return !isLongEnough;
  }

  /** Steps outside the laps of a fartlek count in it as well. */
  function passFartlek({metres, seconds}: Step) {
    if (bySeconds) bySeconds.done += seconds;
    if (byMetres) byMetres.done += metres;
  }

  /** What of a step lies beyond the end of a fartlek's lap; null while the lap goes on. */
  function endOfFartlekLap(step: Step): Step | null {
    if (bySeconds && goOn(bySeconds, lap.realRunSecond, step.seconds) !== null) {
      if (byMetres) byMetres.done += step.metres;
      return NOTHING;
    }
    const metres = byMetres ? goOn(byMetres, lap.realDistanceGPS, step.metres) : null;
    if (metres === null) return null;
    // More than the step itself when the one before it led through several laps.
    const run =
      metres > step.metres
        ? {metres: lap.realDistanceGPS + step.metres, seconds: lap.realRunSecond + step.seconds}
        : step;
    return {metres, seconds: getPart(metres, run)};
  }

  function take(point: PackedPoint, index: number) {
    line.push(point);
    const before = line.at(-2);
    const isBoundary = rules.isCutBySegment && points[index].segment > segment;
    segment = points[index].segment;
    if (!before) return;
    const isOpening = openings.has(point);
    const pause = isBoundary && writesSeldom ? 1 : rules.pause;
    const step = judge(before, point, isOpening ? 0 : pause, isOpening);
    const speed = getSpeed(step.metres, step.seconds);
    let opensLap = false;

    if (isBoundary) {
      const earlier = points[index - 1];
      const isLate = earlier.segment === segment && !counted.has(earlier.point);
      /** Whether a long step need not be a pause. Other watches write every second unless they were stopped. */
      const isLong = writesSeldom || isLate;
      if (isLong ? step.isPause : step.seconds > 1) {
        lap.realRestSecond += step.seconds;
        breakLine([point]);
        if (endLap() && brokenLine) breakLine([]);
        return;
      }
      let next = index + 1;
      while (writesSeldom && next < points.length && !counted.has(points[next].point)) next++;
      const isPauseNext =
        next < points.length &&
        (writesSeldom
          ? judge(point, points[next].point, 1).isPause
          : points[next].time - points[index].time > 1000);
      if (isPauseNext) {
        // The pause comes only now: the boundary moves there.
        segment--;
        if (!isLong) {
          lap.realRestSecond += step.seconds;
          return;
        }
      } else {
        // A long step isn't lost with a short lap.
        opensLap = !isLong || isLap(lap);
      }
    }
    if (speed > TOO_FAST) {
      line.pop();
      return;
    }
    if (step.isPause) {
      lap.realRestSecond += step.seconds + slow.seconds;
      restartLoop(bySeconds);
      restartLoop(byMetres);
      passFartlek(step);
      if (brokenLine) breakLine([point]);
      endLap();
      return;
    }

    if (rules.slowSpeed > 0 && !(speed >= rules.slowSpeed)) {
      slow.steps++;
      slow.metres += Math.trunc(step.metres);
      slow.seconds += step.seconds;
      return;
    }
    if (slow.steps > 0 && slow.steps >= rules.slowSteps) {
      lap.realRestSecond += slow.seconds;
      endLap();
      if (brokenLine) {
        breakLine([point]);
        return;
      }
      // The step out of the slow stretch is the first one of the new lap.
      opensLap = false;
    } else {
      lap.realDistanceGPS += slow.metres;
      lap.realRunSecond += slow.seconds;
      slow = {steps: 0, ...NOTHING};
    }

    if (opensLap) passFartlek(step);
    let beyond = opensLap ? step : endOfFartlekLap(step);
    const {metres, seconds} = beyond ?? NOTHING;
    lap.realDistanceGPS += step.metres - metres;
    lap.realRunSecond += step.seconds - seconds;
    if (!beyond) {
      const isBeforeBoundary = index + 1 < points.length && points[index + 1].segment !== segment;
      if (lap.realDistanceGPS < rules.distance) return;
      overdue.push(step);
      if (isBeforeBoundary) return;
      [lap, beyond] = cutAtDistance(laps, lap, rules.distance, ...overdue);
    }
    if (endLap(beyond) && brokenLine) breakLine([]);
  }

  /** The cool-down has its own length; what was run before it belongs to the lap before. */
  function trimCoolDown() {
    const before = laps.at(-1);
    const coolDown = byMetres?.coolDown ?? 0;
    const excess = lap.realDistanceGPS - coolDown;
    if (coolDown < MIN_LAP_DIS || excess <= 0 || !before || before.realRestSecond > 0) return;
    const seconds = getPart(excess, {metres: lap.realDistanceGPS, seconds: lap.realRunSecond});
    before.realDistanceGPS += excess;
    before.realRunSecond += seconds;
    lap.realDistanceGPS = coolDown;
    lap.realRunSecond -= seconds;
  }

  points.forEach(({point}, index) => {
    if (counted.has(point)) take(point, index);
  });
  lap.realRestSecond += slow.seconds;
  lap.realDistanceGPS = Math.trunc(lap.realDistanceGPS);
  if (isLap(lap)) trimCoolDown();
  endLap();
  endLine([]);
  return {laps: restInSlowLaps(laps, rules.slowSpeed), lines: getDrawn(lines)};
}

/** The track alone, one line for each of the watch's own stretches. */
export function drawActivity(points: NumberedPoint[], {gpsDistanceAccuracy}: ImportSettings): PackedLine {
  const lines: PackedLine = [];
  let line: PackedPoint[] = [];
  points.forEach(({point, segment}, index) => {
    const before = line.at(-1);
    if (isPlaced(point) && before) {
      const metres = getDistance(before, point, gpsDistanceAccuracy);
      if (getSpeed(metres, getSecond(before, point)) > TOO_FAST) return;
    }
    if (isPlaced(point)) line.push(point);
    if (index > 0 && segment > points[index - 1].segment) {
      lines.push(line);
      line = [];
    }
  });
  return [...lines, line].filter(({length}) => length > 1);
}
