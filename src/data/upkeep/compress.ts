import {getKey} from '@/records/RunDataUtil';
import {type AnyRun, changeRun, readList, type StoringChoices} from '@/records/runStore';
import {GlobalState} from '@/shell/GlobalState';
import type {Step} from '@/shell/job';
import type {RunSummary, StoredRunDetail} from '@/types/run';

/** Changes the wanted runs one after the other and answers how many couldn't be stored. */
async function changeRuns(
  isWanted: (row: RunSummary) => boolean,
  change: (run: Readonly<StoredRunDetail>) => AnyRun | null,
  choices: StoringChoices,
  step: Step,
): Promise<number> {
  const rows = (await readList()).filter(isWanted);
  let failed = 0;
  for (const [index, row] of rows.entries()) {
    step(index + 1, rows.length);
    const {code} = await changeRun(getKey(row), change, choices);
    if (code < 0) failed++;
  }
  return failed;
}

/** Simplifies the tracks that were stored as they were recorded. */
export const zipTracks = (step: Step) =>
  changeRuns(
    ({gpsMode}) => !!gpsMode,
    run =>
      run.polylines?.length && !run.gpsCompressed
        ? {...run, polylines: [...run.polylines], gpsCompressed: undefined}
        : null,
    {compressPolyline: true},
    step,
  );

/** A packed series is shorter than this. */
const LONG = 1.4;

/** Packs the series of heart rates that are longer than any chart can show. */
export const zipHeartRates = (step: Step) =>
  changeRuns(
    ({heartRate_run}) => !!heartRate_run,
    run =>
      (run.heartRateData?.length ?? 0) >= LONG * GlobalState.MAX_HEART_RATE_DATA_COUNT
        ? {...run, heartRateData: [...(run.heartRateData ?? [])]}
        : null,
    {compressHeartRate: true},
    step,
  );
