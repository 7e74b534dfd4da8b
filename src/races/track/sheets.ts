/*
 * Turns a finished race into sorted athletes, lap rows and CSV texts. `raceCsv` writes a row for
 * each athlete, `athleteCsv` the laps of a single one, which `lapRows` adds up first. Both take
 * plan and pace from the same helpers, so the two sheets agree. The race and the athletes handed
 * in stay unchanged.
 */
import {csvText} from '@/records/formats/csv';
import {ToPaceFormat} from '@/shell/CommonUtil';
import type {TrackAthlete, TrackRaceRecord} from '@/types/races';

/* What the result sheets show and share. */

export type SortKey = 'bibNo' | 'totalSecond';
export type SortOrder = 'desc' | 'asc';

/** By exchanges, which also decide about those who are equal. Bibs are texts. */
export function sortAthletes(
  athletes: readonly TrackAthlete[],
  key: SortKey,
  order: SortOrder,
): TrackAthlete[] {
  // A copy, since the exchanges below work in place and the list belongs to the caller.
  const sorted = [...athletes];
  // Equal athletes may change places, unlike with the stable `Array.sort`. Sorting A 100 s, B 100
  // s, C 200 s by 'desc' exchanges A with C at once and ends in C, B, A.
  for (let i = 0; i < sorted.length; i++) {
    for (let j = i + 1; j < sorted.length; j++) {
      const [a, b] = [sorted[i][key], sorted[j][key]];
      if (order === 'asc' ? a > b : a < b) [sorted[i], sorted[j]] = [sorted[j], sorted[i]];
    }
  }
  return sorted;
}

type Laps = Pick<TrackRaceRecord, 'lapCount' | 'remainder'>;

/**
 * For 2200 m in laps of 400 m this gives "(5圈 200米 )", and with an empty `gap` "(5圈200米)". Without
 * a remainder the gap plays no part.
 */
export const lapPlan = ({lapCount, remainder}: Laps, gap = ' ') =>
  remainder > 0 ? `(${lapCount}圈${gap}${remainder}米${gap})` : `(${lapCount}圈)`;

/**
 * `ToPaceFormat` gets seconds per kilometre: 370 s over 1800 m are 205.6, shown as 3:26. Who has
 * no distance gets an empty text instead of a division by zero.
 */
export const paceOf = ({totalSecond, totalDistance}: TrackAthlete): string =>
  totalDistance > 0 ? ToPaceFormat((totalSecond * 1000) / totalDistance) : '';

/** km/h */
export const speedOf = ({totalSecond, totalDistance}: TrackAthlete): string =>
  totalSecond > 0 && totalDistance > 0 ? ((3.6 * totalDistance) / totalSecond).toFixed(1) : '';

/** Distance and time up to each lap. A lap that wasn't recorded has no time; the next one carries it. */
export function lapRows({lapList}: TrackAthlete) {
  // Running sums, so `lapList` has to be in the order of the laps.
  let [metres, seconds] = [0, 0];
  return lapList.map(({lapNo, realRunLap, lapSecond, lapTime, lapPace}) => {
    // Metres grow even where the time is missing. After laps of 120, 0 and 170 s, the second row
    // shows 1000 m and no time, the third 1400 m and 4:50.
    metres += realRunLap;
    seconds += lapSecond;
    return {lapNo, metres, time: lapSecond > 0 ? ToPaceFormat(seconds) : '', lapTime, lapPace};
  });
}

/**
 * Rows may differ in length. A runner without a lap still gets one, with 0 m, a time of 0:00 and
 * an empty pace.
 */
export const raceCsv = (race: TrackRaceRecord): string =>
  csvText([
    ['赛事', race.raceName],
    ['发令时间', race.fireTime, '比赛距离', race.distance],
    ['结束时间', race.stopTime, '单圈距离', race.lapDistance, lapPlan(race, '')],
    ['', ''],
    ['号码', '昵称', '距离', '时间', '配速'],
    ...race.athletList.map(athlete => [
      athlete.bibNo,
      athlete.name,
      athlete.totalDistance,
      ToPaceFormat(athlete.totalSecond),
      paceOf(athlete),
    ]),
  ]);

/**
 * The athlete comes separately, so a race will do without its `athletList`.
 */
export const athleteCsv = (race: Omit<TrackRaceRecord, 'athletList'>, athlete: TrackAthlete): string =>
  csvText([
    ['赛事', race.raceName],
    ['日期', race.day, '发令时间', race.fireTime, ''],
    ['距离', race.distance, '单圈距离', race.lapDistance, lapPlan(race, '')],
    ['', ''],
    ['参赛号码', athlete.bibNo, '昵称', athlete.name],
    ['跑步时间', ToPaceFormat(athlete.totalSecond), '完成距离', athlete.totalDistance],
    ['平均配速', paceOf(athlete), '平均时速', speedOf(athlete)],
    ['', ''],
    ['圈', '累计距离', '累计时间', '分段时间', '分段配速'],
    ...lapRows(athlete).map(({lapNo, metres, time, lapTime, lapPace}) => [
      lapNo,
      metres,
      time,
      lapTime,
      lapPace,
    ]),
  ]);

/** What stands in a file's name can't lead out of its folder. */
export const inFileName = (text: string) => text.replace(/[/\\]/g, '_');
