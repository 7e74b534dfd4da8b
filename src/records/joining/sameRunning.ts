import dayjs from 'dayjs';
import {GlobalState} from '@/shell/GlobalState';
import type {RunDetail, RunSummary} from '@/types/run';
import {keepJoined} from '../formats/importedFiles';
import {addCadence} from '../laps/cadence';
import {changeRun, joinRuns, readList, readRun} from '../runStore';
import {getKey} from '../storedForm/keys';
import {getRestBetweenSecond, joinDay} from './join';

/**
 * Joins free runs that followed one another on a day, as watches save a workout, into the first of them. Answers how many
 * were joined into others. The days ("YYYY-MM-DD") may be empty.
 */
export async function mergeSameDay(fromDate: string, toDate: string): Promise<number> {
  let joined = 0;
  let group: RunSummary[] = [];
  for (const row of (await readList()).reverse()) {
    const isWanted = (!fromDate || fromDate <= row.date) && (!toDate || row.date <= toDate);
    if (isWanted && (await continues(group.at(-1), row))) {
      group.push(row);
    } else {
      joined += await joinGroup(group);
      group = [row];
    }
  }
  return joined + (await joinGroup(group));
}

async function continues(before: RunSummary | undefined, row: RunSummary): Promise<boolean> {
  if (!before?.startTimeMilliSecond || !row.startTimeMilliSecond) return false;
  if (before.date !== row.date || before.kbn !== 'time' || row.kbn !== 'time') return false;
  // What is left out of the statistics, as a ride to the track is, would take the others along, or come in with them.
  if (!before.isExcept !== !row.isExcept) return false;
  const run = await readRun(getKey(before));
  return run !== null && getRestBetweenSecond(run, row) >= 0;
}

async function joinGroup(group: RunSummary[]): Promise<number> {
  if (group.length < 2) return 0;
  const keys = group.map(getKey);
  let sources: string[] = [];
  const {code, key} = await joinRuns(keys, runs => {
    sources = runs.flatMap(({filePath}) => filePath ?? []);
    return joinDay(runs, GlobalState.MAX_HEART_RATE_DATA_COUNT);
  });
  if (code !== 0) return 0;
  await keepJoined({runs: keys, sources, into: key});
  return group.length - 1;
}

/** A row of a watch's recording, one a second; its time is element 6, its cadence element 7. */
type WatchRow = readonly (string | number | null | undefined)[];
export type WatchActivity = Pick<RunDetail, 'startTimeMilliSecond'> & {route?: WatchRow[]};

/**
 * The phone knows no cadence: gives that of a watch to the run that the phone recorded at the same time. Answers that run,
 * or nothing when there is none.
 */
export async function setCadenceStep2ZIZ({
  startTimeMilliSecond,
  route,
}: Pick<WatchActivity, 'startTimeMilliSecond' | 'route'>): Promise<RunDetail | null> {
  if (!startTimeMilliSecond || !route?.length) return null;
  const end = startTimeMilliSecond + route.length * 1000;
  const row = (await readList(true)).find(({startTimeMilliSecond: start, totalSecond = 0, kbn, yjxDesc}) => {
    if (!start || start === startTimeMilliSecond) return false;
    const overlaps = start < end && start + totalSecond * 1000 > startTimeMilliSecond;
    return overlaps && (['ziz', 'free', 'hand-time'].includes(kbn) || (kbn === 'time' && !yjxDesc));
  });
  if (!row) return null;
  const samples = route.map(sample => ({
    time: dayjs(sample[6]).valueOf(),
    cadence: Number(sample[7]) || null,
  }));
  const {code, key} = await changeRun(getKey(row), run => {
    const {laps, highest} = addCadence(run.resultList ?? [], samples);
    return {...run, resultList: laps, max_cadence: highest || run.max_cadence};
  });
  return code === 0 ? readRun(key) : null;
}
