/*
 * Chooses and feeds the charts and summaries under a lap table. The figures come ready from the
 * table, the raw series from the run, and each block appears only if its own data suffice.
 * Settings and photo mode are gathered once and spread into the charts that need them. Pace is
 * drawn by one of two charts, depending on whether the laps belong to a workout.
 */
import {HeartGraph} from '@/heartrate/HeartGraph';
import {canParseGpxByDetail, getElapsedSecond} from '@/records/RunDataUtil';
import {CadenceStepChart} from '@/results/charts/CadenceStepChart';
import {Elevation} from '@/results/charts/Elevation';
import {FastTime} from '@/results/charts/FastTime';
import {OneDetailPaceChart} from '@/results/charts/OneDetailPaceChart';
import {OneHandmadePaceChart} from '@/results/charts/OneHandmadePaceChart';
import {recoveryZipHR} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {useSettings} from '@/shell/settings';
import type {Lap} from '@/types/run';
import {color} from '@/ui/theme';
import type {ResultDetailParams} from './detailParams';
import {HeartRateSummary} from './HeartRateSummary';
import type {LapKind, LapTable} from './lapTable';

type ResultChartsProps = {
  kind: LapKind;
  run: ResultDetailParams;
  laps: readonly Lap[];
  table: LapTable;
  isPhotoing: boolean;
  onHideHeartRate: () => void;
};

/**
 * Shared by the pace and cadence charts through the chart props.
 */
const HEIGHT = 180;

/** What is drawn and worked out below a lap table. Give it a new key when the laps have changed. */
export function ResultCharts({kind, run, laps, table, isPhotoing, onHideHeartRate}: ResultChartsProps) {
  // The defaults let a run stored without these lists pass the length and sum checks below.
  const {from, gpsMode, polylines = [], planList = [], ele, ver, zone = [], zoneCountRest = []} = run;
  // The heart graph needs this twice, for restoring its samples and for the length of its axis, so
  // both must get the same value.
  const elapsed = getElapsedSecond(run);
  const {totals, groups, fiveK, rests, canViewHeartRate} = table;
  // Props are layered: widget holds what the smaller blocks share, and chart adds laps and height
  // to it.
  const widget = {settings: useSettings(), isPhotoing};
  const chart = {...widget, resultList: laps, height: HEIGHT};
  const isWorkout = kind === 'workout';
  // A workout always counts as having rests. Otherwise the zones must add up to more than 10
  // seconds: [4, 6] shows no summary of rests, [4, 7] does.
  const hasRested = isWorkout || zoneCountRest.reduce((sum, seconds) => sum + seconds, 0) > 10;
  // Five-kilometre blocks go before plan groups. The titles of the workout chart test the same
  // length, so they must change together with this choice.
  const blocks = fiveK.length > 0 ? fiveK : groups;
  // Fast times need a run opened from the result list and more than 1000 in distance; exactly 1000
  // is not enough. Pace and cadence need at least two laps, as one gives nothing to compare.
  // Elevation needs GPS mode, a track and a version that can be parsed.
  return (
    <>
      {from === 'RESULT_LIST' && totals.distance > 1000 && (
        <FastTime
          kbn={isWorkout ? 'free' : 'time'}
          rows={laps}
          needGroupNo={planList.length > 1}
          totalRestSecond={totals.restSecond}
          {...widget}
        />
      )}
      {laps.length > 1 &&
        (isWorkout ? (
          <OneDetailPaceChart
            resultFiveK={blocks}
            canFiveK={blocks.length > 1}
            title1={fiveK.length > 0 ? '５Ｋ分段' : '分组配速'}
            title2={fiveK.length > 0 ? '计划分段' : '分段配速'}
            {...chart}
          />
        ) : (
          <OneHandmadePaceChart
            kbn="time"
            gpsMode={gpsMode}
            averagePace={totals.averagePace}
            canFiveK={fiveK.length > 1}
            resultFiveK={fiveK}
            resultRest={rests}
            {...chart}
          />
        ))}
      {laps.length > 1 && <CadenceStepChart canClose gpsMode={!isWorkout && gpsMode} {...chart} />}
      {canViewHeartRate && (
        <>
          <HeartGraph
            heartRateData={recoveryZipHR(elapsed, run, GlobalState.MAX_HEART_RATE_DATA_COUNT)}
            zone={zone}
            totalSecond={elapsed}
            maxHRList={run.maxHRList}
            isPhotoing={isPhotoing}
            callbackOnSetting={onHideHeartRate}
            borderWidth={1}
            borderColor={color.zizDetail.border}
          />
          <HeartRateSummary
            title="跑步心率"
            stats={totals.heartRate_run}
            atHighest={run.maxHeartSecond_run}
            zone={zone}
            zoneCount={run.zoneCountRun}
          />
        </>
      )}
      {canViewHeartRate && hasRested && (
        <HeartRateSummary
          title="休息心率"
          stats={totals.heartRate_rest}
          atHighest={run.maxHeartSecond_rest}
          zone={zone}
          zoneCount={run.zoneCountRest}
        />
      )}
      {gpsMode && polylines.length > 0 && canParseGpxByDetail(ver) && (
        <Elevation ele={ele} polylines={polylines} {...widget} />
      )}
    </>
  );
}
