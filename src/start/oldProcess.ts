import dayjs from 'dayjs';
import {showMessage} from '@/platform/message';
import {trackRaces} from '@/records/lists';
import {importRun} from '@/records/runStore/importRun';
import {GlobalState} from '@/shell/GlobalState';
import {ClearProcess, idleProcess} from '@/shell/LocalStore';
import {isRecord, number} from '@/shell/shapes';
import {trackRace} from '@/shell/tables/races';
import {storedRun} from '@/shell/tables/run';
import type {TrackRaceRecord} from '@/types/races';
import type {ProcessRecord} from '@/types/run';

/*
 * Older versions kept the state of a run under way whole in its record, where this one names its journal. Such a run can't
 * go on. What it has recorded becomes a finished one.
 */

type Fields = Record<string, unknown>;

const KINDS: Record<ProcessRecord['kbn'], string> = {
  freeSpeed: 'free',
  zizSpeed: 'ziz',
  time: 'time',
  race: 'race',
  trackRace: '',
  null: '',
};

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** The laps that were run, the one under way as far as it had come. */
function lapsOf({speedList, curNo, mode, curSecond, curLapDistance}: Fields): Fields[] {
  const laps = listOf(speedList).filter(isRecord);
  const current = number(curNo) ?? laps.length - 1;
  if (mode === 'running' && laps[current]) {
    const realRunSecond = (number(laps[current].realRunSecond) ?? 0) + (number(curSecond) ?? 0);
    const metres = {realDistance: curLapDistance, realDistanceGPS: curLapDistance};
    laps[current] = {...laps[current], realRunSecond, ...metres};
  }
  return laps.filter(({realRunSecond}) => number(realRunSecond));
}

const lineOf = ({polylines, curLine}: Fields) =>
  [...listOf(polylines), curLine].filter(segment => listOf(segment).length > 0);

const pick = (fields: Fields, ...names: string[]): Fields =>
  Object.fromEntries(names.map(name => [name, fields[name]]));

/** Laps, track and heart rate: the store adds them up. */
const workoutOf = (state: Fields, props: Fields): Fields => ({
  ...pick(props, 'name', 'color', 'paceMode'),
  ...pick(Object(props.paceData), 'colorNameE', 'fontColor'),
  ...pick(state, 'planDesc', 'gpsMode', 'isTreadmill', 'kmMarkers'),
  ...pick(state, 'heartRateData', 'zoneCountRun', 'maxHeartSecond_run', 'maxHeartSecond_rest'),
  zoneCountRest: state.preZoneCountRest,
  distance: state.distanceGPS,
  planList: state.planList ?? props.planList,
  resultList: lapsOf(state),
  polylines: lineOf(state),
});

/** The state of a race has the fields of its result. */
const raceOf = (state: Fields, props: Fields): Fields => ({
  ...pick(props, 'name', 'distance', 'distanceName', 'finishTime'),
  ...pick(state, 'paceList', 'curK', 'fireTime', 'startTime', 'modifyHistory'),
  ...pick(state, 'paceSecond', 'delaySecond', 'delayPaceSecond', 'averagePaceSecond'),
  ...pick(state, 'heartRateData', 'heartRate_run', 'zoneCountRun'),
});

async function store({kbn, props}: ProcessRecord, state: Fields, start: number): Promise<boolean> {
  if (kbn === 'trackRace') {
    const recorded = pick(state, 'fireTime', 'fireTimeMillisecond', 'stopTime', 'athletList');
    const race = trackRace({...Object(props), ...recorded});
    if (!race) return false;
    // The app may have been closed before the record of the race was cleared.
    const isIt = (other: TrackRaceRecord) => other.fireTimeMillisecond === race.fireTimeMillisecond;
    return (await trackRaces.change(races => (races.some(isIt) ? [...races] : [race, ...races]))) === 0;
  }
  const run = storedRun({
    ...(kbn === 'race' ? raceOf : workoutOf)(state, Object(props)),
    kbn: KINDS[kbn],
    date: dayjs(start).format('YYYY-MM-DD'),
    startTimeMilliSecond: start,
    zone: GlobalState.config.zone,
    ver: GlobalState.DETAIL_DATA_VER,
  });
  return !!run && (await importRun(run)).code >= 0;
}

/** Answers the record of the run that the app has to go on with. One that can't be stored waits for the next start. */
export async function finishOldProcess(record: ProcessRecord): Promise<ProcessRecord> {
  const state: Fields = Object(record.state);
  const start =
    number(state.startTimeMilliSecond) ||
    number(state.fireTimeMilliSecond) ||
    number(state.fireTimeMillisecond);
  if (!start || record.kbn === 'null') return record;
  if (await store(record, state, start)) {
    await ClearProcess();
    showMessage('\r\n上次的跑步没有结束，已保存到[数据]\r\n');
  }
  return idleProcess;
}
