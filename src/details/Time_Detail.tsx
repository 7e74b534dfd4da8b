/*
 * Shows a free run with its map, laps, totals, charts and shoe, and can swap the laps for the
 * fartlek found in them. `useDetail` holds the run and its edited laps; whichever laps are on show
 * go through `getLapTable`, whose totals then feed the frame, the map and the charts alike. The
 * search for a fartlek waits for a new `refreshKey`, so it holds still while laps are typed.
 */
import {useEffect, useMemo, useState} from 'react';
import {View} from 'react-native';
import {showMessage} from '@/platform/message';
import {canDisFiveK_NoPace, DeleteAllGPX} from '@/records/RunDataUtil';
import {boxStyles} from '@/results/charts/boxStyles';
import {ToPaceFormat} from '@/shell/CommonUtil';
import {useSettingsButton} from '@/shell/useSettingsButton';
import type {ScreenProps} from '@/types/routes';
import {Later} from '@/ui/Later';
import {DetailFrame} from './DetailFrame';
import {FartlekButton} from './FartlekButton';
import {getFartlek} from './fartlek';
import {LapRows} from './LapRows';
import {canCorrectHandLaps, correctHandLaps} from './lapEdits';
import {getLapTable} from './lapTable';
import {RereadButton} from './RereadButton';
import {ResultCharts} from './ResultCharts';
import {ResultTotals} from './ResultTotals';
import {RunShoe} from './RunShoe';
import {getStepFigures} from './stepFigures';
import {TrackMap} from './TrackMap';
import {useDetail} from './useDetail';
import {useSamePace} from './useSamePace';

/** A free run, an imported one, or laps that were typed in. */
export function Time_Detail({route: {params}}: ScreenProps<'Time_Detail' | 'Time_Detail_2'>) {
  const detail = useDetail('free', params);
  const {settings: config} = detail;
  const {run, edited, isEditing, isPhotoing, refreshKey} = detail;
  const [isOnlyShowGroup, setIsOnlyShowGroup] = useState(false);
  const [isShowFartlet, setIsShowFartlet] = useState(false);
  const gear = useSettingsButton({resultSwitch: true}, () => {
    // Another setting may find another fartlek.
    setIsShowFartlet(false);
    detail.takeSettings();
  });
  // The initial value is worked out on the first render alone, so a later change of
  // `handLapCorrectDis` neither brings the button back nor takes it away. True also stands for
  // "nothing to correct": a run with a `yjxId`, or laps that `canCorrectHandLaps` turns down.
  const [isCorrected, setIsCorrected] = useState(
    () => !!run.yjxId || !canCorrectHandLaps(edited.laps, config.handLapCorrectDis),
  );

  useEffect(() => {
    // The import has a copy of its own.
    if (params.from === 'LOAD_GPX') DeleteAllGPX();
  }, []);

  // What is asked once and stays while laps are typed.
  const {canFiveK, found} = useMemo(
    () => ({
      canFiveK: canDisFiveK_NoPace([...edited.laps], config),
      found: detail.isOver && !isEditing ? getFartlek(edited, config) : null,
    }),
    [refreshKey],
  );
  // Corrected laps may hold no fartlek any more.
  if (isShowFartlet && !found) setIsShowFartlet(false);
  // Null means that the edited laps are on show, because the switch is off or nothing was found.
  // The table, the lock and the reread button go by this value and not by the switch.
  const fartlek = isShowFartlet ? found : null;
  const {laps, totalSecond} = fartlek ?? edited;
  // The `totalSecond` of the laps on show is spread last and so replaces the run's own. A fartlek
  // would otherwise be set against a time that still holds its slow laps.
  const table = getLapTable({
    kind: 'free',
    laps,
    run: {...run, totalSecond},
    settings: config,
    view: {isOnlyShowGroup, canFiveK, isFartlek: !!fartlek, maxRunHR: run.heartRate_run?.max},
  });
  const {totals} = table;
  const samePace = useSamePace(totals);
  // React skips an element that is the same object as before, so typing does not redraw the charts
  // as long as the listed values stay the same. `laps` and `table` are read but not listed: the
  // charts keep those of the last listed change. Switching the fartlek changes the key as well,
  // which mounts the charts afresh.
  const charts = useMemo(
    () => (
      <ResultCharts
        key={`${refreshKey} ${!!fartlek}`}
        kind="free"
        run={run}
        laps={laps}
        table={table}
        isPhotoing={isPhotoing}
        onHideHeartRate={detail.hideHeartRate}
      />
    ),
    [run, config.heartRate_result, refreshKey, fartlek, isPhotoing],
  );

  // The flag is never lowered again, so the button stays away until the screen is opened anew. The
  // correction works on the laps it is handed, not on those of the render in which the button was
  // pressed.
  const correct = () => {
    setIsCorrected(true);
    detail.correct(newest => correctHandLaps(newest, config.handLapCorrectDis), '\r\nOK\n\n');
  };
  const askToCorrect = () =>
    showMessage('\n\n矫正[实际距离]=[一般设置-手工分段的矫正距离]么？\n\n', [
      {text: 'No', style: 'cancel'},
      {text: 'Yes，确定', onPress: correct},
    ]);

  // The fartlek button stays while the fartlek is on show, as it is also the way back. Rereading
  // needs a finished run, no editing and the plain laps. Step figures appear only without GPS and
  // for a count above zero; a missing count is taken as 0.
  return (
    <DetailFrame
      detail={detail}
      back2={gear}
      totals={table.totals}
      actions={[samePace]}
      corrections={
        isCorrected
          ? []
          : [{label: '一键矫正\n\u3000距离', icon: 'MaterialCommunityIcons/auto-fix', onPress: askToCorrect}]
      }
      isLocked={!!fartlek}
      floating={
        <>
          {found && <FartlekButton isOn={isShowFartlet} onPress={() => setIsShowFartlet(!isShowFartlet)} />}
          {detail.isOver && !isEditing && !fartlek && (
            <RereadButton detail={detail} movingTime={totals.runSecond} />
          )}
        </>
      }
    >
      <TrackMap detail={detail} totals={totals} />
      <View style={boxStyles.box}>
        <LapRows
          kind="free"
          table={table}
          labelFlex={0.6}
          canFiveK={canFiveK}
          isPhotoing={isPhotoing}
          fields={detail.fields}
          setIsOnlyShowGroup={setIsOnlyShowGroup}
        />
        <ResultTotals
          figures={[
            {label: '距离', value: totals.distance},
            {label: '配速', value: totals.averagePace},
            {
              label: '跑步时长',
              value: ToPaceFormat(totals.runSecond),
              note: `休 ${ToPaceFormat(totals.restSecond)}`,
            },
          ]}
        />
        {!run.gpsMode && (run.step ?? 0) > 0 && (
          <ResultTotals figures={getStepFigures(run.step ?? 0, totals)} />
        )}
      </View>
      <Later>{charts}</Later>
      <RunShoe detail={detail} />
    </DetailFrame>
  );
}
