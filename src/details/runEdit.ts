import type {RunEdit} from '@/results/runEdits';
import {ToPaceFormat} from '@/shell/CommonUtil';
import type {ResultDetailParams} from './detailParams';
import type {EditedLaps} from './lapEdits';
import {getLapTable, type TableSettings} from './lapTable';

/** What is to be stored of a corrected run. */
export function toRunEdit(
  run: ResultDetailParams,
  {kind, laps, totalSecond}: EditedLaps,
  texts: Pick<RunEdit, 'name' | 'comment'>,
  settings: TableSettings,
): RunEdit {
  const edit = {...texts, laps: [...laps]};
  if (totalSecond === (run.totalSecond ?? 0)) return edit;
  const {heartRate_run, heartRate_rest} = getLapTable({kind, laps, run, settings}).totals;
  const {zoneCountRun, zoneCountRest, maxHeartSecond_run, maxHeartSecond_rest} = run;
  return {
    ...edit,
    totals: {
      totalSecond,
      totalTime: ToPaceFormat(totalSecond),
      // A heart rate that was typed in belongs to no lap.
      heartRate_run: heartRate_run.count > 0 ? heartRate_run : run.heartRate_run,
      heartRate_rest,
      zoneCountRun,
      zoneCountRest,
      maxHeartSecond_run,
      maxHeartSecond_rest,
    },
  };
}
