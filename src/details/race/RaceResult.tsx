import {useMemo, useState} from 'react';
import {HeartGraph} from '@/heartrate/HeartGraph';
import {FastTime} from '@/results/charts/FastTime';
import {OneRaceDelayChart} from '@/results/charts/OneRaceDelayChart';
import {OneRacePaceChart} from '@/results/charts/OneRacePaceChart';
import {recoveryZipHR} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {ScreenProps} from '@/types/routes';
import {Later} from '@/ui/Later';
import {color} from '@/ui/theme';
import {DetailFrame} from '../DetailFrame';
import {HeartRateSummary} from '../HeartRateSummary';
import {RunShoe} from '../RunShoe';
import {type Detail, useDetail} from '../useDetail';
import {KilometreTable} from './KilometreTable';
import {RaceLog} from './RaceLog';
import {RacePlan} from './RacePlan';

/** A race that was timed at its kilometre signs. */
export function RaceResult({route: {params}}: ScreenProps<'RaceResult' | 'RaceResult_2'>) {
  const detail = useDetail('free', params);
  const {run, isEditing, isPhotoing, refreshKey, settings} = detail;
  const [isFolded, setIsFolded] = useState(GlobalState.raceResultDetail_status === 'BOTTOM');
  const [inFiveKm, setInFiveKm] = useState(GlobalState.raceResultDetail_fiveKFlg);
  // Name and comment are typed in the full view.
  const isCompact = isFolded && !isEditing;

  function fold() {
    GlobalState.raceResultDetail_status = isFolded ? 'BOTH' : 'BOTTOM';
    setIsFolded(!isFolded);
  }
  function flipFiveKm() {
    GlobalState.raceResultDetail_fiveKFlg = !inFiveKm;
    setInFiveKm(!inFiveKm);
  }

  const charts = useMemo(
    () => <RaceCharts key={refreshKey} detail={detail} />,
    [run, settings.heartRate_result, refreshKey, isPhotoing],
  );
  const {distance = 0, totalSecond = 0, averagePace = '', heartRate_run} = run;
  return (
    <DetailFrame
      detail={detail}
      titleEnd="Stridon"
      isCompact={isCompact}
      totals={{distance: distance * 1000, averagePace, runSecond: totalSecond, heartRate_run}}
    >
      {!isCompact && <RacePlan run={run} />}
      <KilometreTable
        run={run}
        isCompact={isCompact}
        isPhotoing={isPhotoing}
        inFiveKm={inFiveKm}
        onFold={fold}
        onFiveKm={flipFiveKm}
      />
      <RaceLog lines={run.modifyHistory} isPhotoing={isPhotoing} />
      <Later>{charts}</Later>
      <RunShoe detail={detail} />
    </DetailFrame>
  );
}

function RaceCharts({detail: {run, settings, isPhotoing, hideHeartRate}}: {detail: Detail}) {
  const {paceList = [], curK = 1, delaySecond, delayPaceSecond, heartRate_run, zone = []} = run;
  const {heartRateData = [], totalSecond = 0} = run;
  const hasCharts = paceList.length > 1 && curK > 2;
  const chart = {settings, isPhotoing, paceList};
  const hasHeartRate = settings.heartRate_result && heartRateData.length > 0;
  return (
    <>
      {hasCharts && <OneRaceDelayChart {...chart} delaySecond={Number(delaySecond) || 0} />}
      {run.from === 'RESULT_LIST' && (
        <FastTime kbn="race" rows={paceList} settings={settings} isPhotoing={isPhotoing} />
      )}
      {hasCharts && <OneRacePaceChart {...chart} delayPaceSecond={Number(delayPaceSecond) || 0} />}
      {hasHeartRate && heartRate_run && heartRate_run.count > 0 && (
        <>
          <HeartGraph
            heartRateData={recoveryZipHR(totalSecond, run, GlobalState.MAX_HEART_RATE_DATA_COUNT)}
            zone={zone}
            totalSecond={totalSecond}
            maxHRList={run.maxHRList}
            isPhotoing={isPhotoing}
            callbackOnSetting={hideHeartRate}
            borderWidth={1}
            borderColor={color.zizDetail.border}
          />
          <HeartRateSummary title="跑步心率" stats={heartRate_run} zone={zone} zoneCount={run.zoneCountRun} />
        </>
      )}
    </>
  );
}
