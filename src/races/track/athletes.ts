import type {TrackPress} from '@/runs/engine';
import {ToPaceFormat} from '@/shell/CommonUtil';
import type {TrackAthlete, TrackLap, TrackRaceRecord} from '@/types/races';

/** How far a race goes, and in how many laps. */
export type Course = Pick<TrackRaceRecord, 'distance' | 'lapDistance' | 'lapCount' | 'remainder'>;

/** A race before its gun. */
export type TrackRaceSetup = Course &
  Pick<TrackRaceRecord, 'day' | 'raceName'> & {athletList: Pick<TrackAthlete, 'bibNo' | 'name'>[]};

/** Laps of a distance; what is left over is run inside the first one. */
export const lapsOf = (distance: number, lapDistance: number) =>
  lapDistance > 0
    ? {lapCount: Math.floor(distance / lapDistance), remainder: distance % lapDistance}
    : {lapCount: 0, remainder: 0};

export const distanceAt = ({lapDistance, remainder}: Course, lapNo: number) =>
  lapNo * lapDistance + remainder;

const newLap = ({lapDistance, remainder}: Course, lapNo: number): TrackLap => ({
  lapNo,
  realRunLap: lapDistance + (lapNo === 1 ? remainder : 0),
  totalSecond: 0,
  lapSecond: 0,
  lapTime: '',
  lapPace: '',
});

const newAthlete = (course: Course, {bibNo, name}: Pick<TrackAthlete, 'bibNo' | 'name'>): TrackAthlete => ({
  bibNo,
  name,
  totalSecond: 0,
  totalDistance: 0,
  averagePace: '',
  lapList: Array.from({length: course.lapCount}, (_, index) => newLap(course, index + 1)),
  curLapNo: 1,
  preTotalSecond: 0,
});

const paceOf = (seconds: number, metres: number) => ToPaceFormat((seconds * 1000) / metres);

/**
 * The athlete with a lap that ended so many seconds after the gun. Its split reaches back to the last recorded lap, over
 * those that were missed, and the laps behind it begin anew. Nobody runs a lap in less than a second: that was a second
 * tap, and changes nothing.
 */
export function withLap(
  course: Course,
  athlete: TrackAthlete,
  lapNo: number,
  totalSecond: number,
): TrackAthlete {
  const {lapList} = athlete;
  const before = lapList.slice(0, lapNo - 1).findLast(lap => lap.totalSecond > 0);
  const lapSecond = totalSecond - (before?.totalSecond ?? 0);
  if (lapSecond < 1 || !lapList[lapNo - 1]) return athlete;
  const metres = lapList.slice(before?.lapNo ?? 0, lapNo).reduce((sum, lap) => sum + lap.realRunLap, 0);
  const totalDistance = distanceAt(course, lapNo);
  const lap = {
    ...lapList[lapNo - 1],
    totalSecond,
    lapSecond,
    lapTime: ToPaceFormat(lapSecond),
    lapPace: paceOf(lapSecond, metres),
  };
  return {
    ...athlete,
    totalSecond,
    totalDistance,
    averagePace: paceOf(totalSecond, totalDistance),
    lapList: lapList.map((old, index) =>
      index < lapNo - 1 ? old : index === lapNo - 1 ? lap : newLap(course, index + 1),
    ),
    curLapNo: lapNo + 1,
    preTotalSecond: totalSecond,
  };
}

/**
 * The athletes as the presses leave them. Ask again when there are more presses: who wasn't pressed since then stays the
 * same object.
 */
export function followAthletes({athletList, ...course}: TrackRaceSetup) {
  let athletes = athletList.map(athlete => newAthlete(course, athlete));
  let followed = 0;
  return (presses: readonly TrackPress[], gun: number): readonly TrackAthlete[] => {
    if (followed === presses.length) return athletes;
    athletes = [...athletes];
    for (const {athlete, lap, at} of presses.slice(followed)) {
      athletes[athlete] = withLap(course, athletes[athlete], lap, (at - gun) / 1000);
    }
    followed = presses.length;
    return athletes;
  };
}

/** One of them, without all the others. */
export function athleteAfter(
  race: TrackRaceSetup,
  index: number,
  presses: readonly TrackPress[],
  gun: number,
): TrackAthlete {
  const own = presses.filter(({athlete}) => athlete === index).map(press => ({...press, athlete: 0}));
  return followAthletes({...race, athletList: [race.athletList[index]]})(own, gun)[0];
}

export const hasFinished = ({distance}: Course, {totalDistance}: TrackAthlete) => totalDistance >= distance;

/** The laps that can be recorded: the one that is being run between its neighbours, or the last three. */
export function offeredLaps({lapCount}: Course, {curLapNo}: TrackAthlete): number[] {
  const first = Math.max(1, Math.min(curLapNo - 1, lapCount - 2));
  return [first, first + 1, first + 2].filter(lapNo => lapNo <= lapCount);
}
