/*
 * Picks the charts and heart rate summaries that a free run gets, from figures the lap table has
 * already worked out. The run supplies the track and its highest heart rates, the table supplies
 * totals, rests and the verdict on heart rate, and the laps go to the charts directly. Each block
 * has a condition of its own, so a run may end up with none of them. No state is kept here.
 */
import {canParseGpxByDetail} from '../records/RunDataUtil';
import {CadenceStepChart} from '../results/charts/CadenceStepChart';
import {Elevation} from '../results/charts/Elevation';
import {FastTime} from '../results/charts/FastTime';
import {OneHandmadePaceChart} from '../results/charts/OneHandmadePaceChart';
import {GlobalState} from '../shell/GlobalState';
import type {ResultDetailParams} from '../types/routes';
import type {Lap} from '../types/run';
import {HeartRateSummary} from './HeartRateSummary';
import type {LapTable} from './lapTable';

type TimeChartsProps = {
  run: ResultDetailParams;
  laps: readonly Lap[];
  table: LapTable;
  isPhotoing: boolean;
};

const HEIGHT = 180;

/** What is drawn and worked out below the lap table of a free run. */
export function TimeCharts({run, laps, table, isPhotoing}: TimeChartsProps) {
  // These defaults cover undefined but not null, which would break `reduce` and `length`;
  // `toDetailParams` drops such nulls from a stored run.
  const {from, gpsMode, polylines = [], ele, ver, zoneCountRest = []} = run;
  const {totals, fiveK, rests, canViewHeartRate} = table;
  const widget = {settings: GlobalState.config, isPhotoing};
  const chart = {...widget, gpsMode, resultList: laps, height: HEIGHT};
  // Summed over all zones: 4, 3 and 3 seconds make 10 and still count as no rest, 11 seconds
  // count. Without zones the sum is 0.
  const hasRested = zoneCountRest.reduce((sum, seconds) => sum + seconds, 0) > 10;
  return (
    <>
      {from === 'RESULT_LIST' && totals.distance > 1000 && (
        <FastTime kbn="time" rows={laps} totalRestSecond={totals.restSecond} {...widget} />
      )}
      {laps.length > 1 && (
        <>
          <OneHandmadePaceChart
            kbn="time"
            averagePace={totals.averagePace}
            canFiveK={fiveK.length > 1}
            resultFiveK={fiveK}
            resultRest={rests}
            {...chart}
          />
          <CadenceStepChart canClose {...chart} />
        </>
      )}
      {canViewHeartRate && (
        <HeartRateSummary title="跑步心率" stats={totals.heartRate_run} atHighest={run.maxHeartSecond_run} />
      )}
      {canViewHeartRate && hasRested && (
        <HeartRateSummary
          title="休息心率"
          stats={totals.heartRate_rest}
          atHighest={run.maxHeartSecond_rest}
        />
      )}
      {gpsMode && polylines.length > 0 && canParseGpxByDetail(ver) && (
        <Elevation ele={ele} polylines={polylines} {...widget} />
      )}
    </>
  );
}
