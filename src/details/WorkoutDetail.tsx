/*
 * Sets what was planned for a workout against what was run, in two tables that fold up separately,
 * with a map above and charts below. The edited laps from `useDetail` yield the lap table, the
 * plan's totals and the rates on each render, whereas the offered corrections and the charts wait
 * for `refreshKey` or another listed change. Corrections go back through `detail.correct`. What
 * `groupLook` returns affects the frame, the screen for running again and the second rate.
 */
import {useMemo, useState} from 'react';
import {showMessage} from '@/platform/message';
import {canDisFiveK, canDispGroup, getGoalRate} from '@/records/RunDataUtil';
import {copyJson, ToPaceFormat} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {saveSettings} from '@/shell/settings';
import {useSettingsButton} from '@/shell/useSettingsButton';
import type {PlanItem} from '@/types/plan';
import type {ScreenProps} from '@/types/routes';
import {Later} from '@/ui/Later';
import type {DetailAction} from './ActionBar';
import {DetailFrame} from './DetailFrame';
import {groupLook} from './groupRun';
import {LapRows} from './LapRows';
import {canCorrectToPlan, correctToPlan, deleteSplits, hasSplits} from './lapEdits';
import {getLapTable} from './lapTable';
import {PlanTable} from './PlanTable';
import {getPlanTotals} from './planRows';
import {ResultCharts} from './ResultCharts';
import {RunShoe} from './RunShoe';
import {TotalsBox} from './TotalsBox';
import {TrackMap} from './TrackMap';
import {useDetail} from './useDetail';
import {useSamePace} from './useSamePace';

/**
 * The props below add the `_2` form of each name, so four routes fit this component.
 */
type WorkoutScreen = 'Interval_Detail' | 'ZizSpeedRun_ResultDetail';

/** A workout, at the runner's own paces or at those of a group: what was planned, and what came of it. */
export function WorkoutDetail({
  navigation,
  route: {params},
}: ScreenProps<WorkoutScreen | `${WorkoutScreen}_2`>) {
  const detail = useDetail('workout', params);
  const {settings: config} = detail;
  const gear = useSettingsButton({resultSwitch: true, otherSwitch: true}, detail.takeSettings);
  const {run, edited, isPhotoing, refreshKey} = detail;
  // With -1, `laps[curNo]` is undefined further down and no row of the plan is marked as current.
  const {planList = [], curNo = -1} = run;
  // A new array on each render, though it holds the same lap objects as `edited`. It would defeat
  // any memo that listed it, which is why those below go by `refreshKey`.
  const laps = [...edited.laps];
  const [isOnlyShowGroup, setIsOnlyShowGroup] = useState(false);
  const [isPlanOpen, planTotalClick] = useFold('onlyPlanTotal');
  const [isResultOpen, resultTotalClick] = useFold('onlyResultTotal');

  // What is asked once and stays while laps are typed.
  const {canFiveK, corrections} = useMemo(
    () => ({
      canFiveK: !canDispGroup(laps, config) && canDisFiveK(laps, config),
      corrections: {splits: hasSplits(laps), distances: canCorrectToPlan(laps)},
    }),
    [refreshKey],
  );
  // Built on each render, unlike the memoised verdicts above, so rows and totals keep up with what
  // is typed. The edited `totalSecond` comes after the spread and replaces the stored one.
  const table = getLapTable({
    kind: 'workout',
    laps,
    run: {...run, totalSecond: edited.totalSecond},
    settings: config,
    view: {
      isOnlyShowGroup,
      canFiveK,
      planRows: planList.length,
      curNo,
      isRunning: !detail.isOver,
      maxRunHR: run.heartRate_run?.max,
    },
  });
  // Keeps the same element while laps are typed, so the charts are not redrawn for each key press.
  // They show the laps and the table of the last render in which a listed value changed.
  const charts = useMemo(
    () => (
      <ResultCharts
        key={refreshKey}
        kind="workout"
        run={run}
        laps={laps}
        table={table}
        isPhotoing={isPhotoing}
        onHideHeartRate={detail.hideHeartRate}
      />
    ),
    [run, config.heartRate_result, refreshKey, isPhotoing],
  );

  const group = groupLook(run);
  // The editor gets a copy of the plan, not the list this screen shows. `replace` takes this
  // screen off the stack, so "back" in the editor does not return here.
  function runAgain() {
    const workout = {planDesc: detail.name, planList: copyJson(planList), naviPolylines: run.polylines};
    const {paceMode, colorNameE} = run;
    if (group) navigation.replace('ZizSpeedRun_EditPlan', {...workout, paceMode, colorNameE});
    else navigation.replace('Interval_Edit', workout);
  }
  const askToCorrect = () =>
    showMessage('\n\n矫正[实际距离]=[计划距离]么？\n\n⚠\uFE0F按时间的计划除外⚠\uFE0F\n\n', [
      {text: 'No', style: 'cancel'},
      {text: 'Yes，确定', onPress: () => detail.correct(correctToPlan, '\r\n矫正[实际距离] OK\n\n')},
    ]);
  // A correction that does not apply leaves `false` in its place, which is filtered out before the
  // frame gets the list.
  const offered: (DetailAction | false)[] = [
    corrections.splits && {
      label: '\u3000删除\n百米分段',
      icon: 'MaterialCommunityIcons/table-remove',
      isRemoving: true,
      onPress: () => detail.correct(deleteSplits, '\r\n删除[百米分段] OK\n\n'),
    },
    corrections.distances && {
      label: '一键矫正\n距离=计划',
      icon: 'MaterialCommunityIcons/auto-fix',
      onPress: askToCorrect,
    },
  ];

  const samePace = useSamePace(table.totals);
  // Worked out from the laps and not from `planList`, so it is redone as they change.
  const plan = getPlanTotals(laps);
  const {distance, averagePace, slowestPace, fastestPace, runSecond, restSecond} = table.totals;
  const [rate, mainRate] = [getGoalRate(laps), getGoalRate(laps, true)];
  // The note needs a group, a second rate that differs from the first, and at least one lap whose
  // pace is not '恢复'. Equal rates would only print the same figure twice.
  const hasMainSet = group && mainRate !== rate && laps.some(({pace}) => pace !== '恢复');
  // The slowest pace stands first. A single lap has no range, and an empty fastest pace would
  // leave half a one, so both give an empty text.
  const paces = laps.length > 1 && fastestPace !== '' ? `${slowestPace}-${fastestPace}` : '';
  // A folded box has lost its table, so its first figure is labelled '计划' or '实际' instead of '距离'
  // to tell the two apart. The current row is marked only in a plan of more than one row.
  return (
    <DetailFrame
      {...group}
      detail={detail}
      back2={gear}
      totals={table.totals}
      actions={[{label: '再练一次', icon: 'MaterialCommunityIcons/run-fast', onPress: runAgain}, samePace]}
      corrections={offered.filter(action => !!action)}
    >
      <TrackMap detail={detail} totals={table.totals} />
      <TotalsBox
        label="计划"
        isOpen={isPlanOpen}
        onToggle={planTotalClick}
        isPhotoing={isPhotoing}
        figures={[
          {label: isPlanOpen ? '距离' : '计划', value: plan.distance},
          {label: '配速', value: plan.pace},
          {label: '计划时长', value: plan.time, note: `休 ${plan.rest}`},
        ]}
      >
        <PlanTable planList={planList} current={planList.length > 1 ? laps[curNo]?.oldGroup : undefined} />
      </TotalsBox>
      <TotalsBox
        label="实际"
        isOpen={isResultOpen}
        onToggle={resultTotalClick}
        isPhotoing={isPhotoing}
        figures={[
          {label: isResultOpen ? '距离' : '实际', value: distance},
          {label: '配速', value: averagePace, note: paces},
          {label: '时长', value: ToPaceFormat(runSecond), note: `休 ${ToPaceFormat(restSecond)}`},
          {label: '完成', value: rate, note: hasMainSet ? `正课 ${mainRate}` : undefined},
        ]}
      >
        <LapRows
          kind="workout"
          table={table}
          labelFlex={labelFlex(planList)}
          canFiveK={canFiveK}
          isPhotoing={isPhotoing}
          fields={detail.fields}
          setIsOnlyShowGroup={setIsOnlyShowGroup}
        />
      </TotalsBox>
      <Later>{charts}</Later>
      <RunShoe detail={detail} />
    </DetailFrame>
  );
}

/** A table opens unfolded, whatever was chosen before; the settings only count along. */
function useFold(setting: 'onlyPlanTotal' | 'onlyResultTotal') {
  // Only this state decides what is shown. The stored setting is flipped from its own value and
  // not set from `isOpen`, so the two need not agree.
  const [isOpen, setIsOpen] = useState(true);
  const toggle = () => {
    setIsOpen(!isOpen);
    saveSettings({[setting]: !GlobalState.config[setting]});
  };
  // `as const` keeps this a tuple; as a plain array each part would be typed as boolean or
  // function.
  return [isOpen, toggle] as const;
}

/** "2-3/5" needs more room than "3/5", and "2-13/15" still more. */
function labelFlex(planList: readonly PlanItem[]): number {
  if (planList.length <= 1) return 1;
  // A count of 9 gives 1.2 and one of 10 gives 1.5. A missing count becomes NaN, fails the
  // comparison and takes the narrower share.
  return planList.some(({count}) => Number(count) >= 10) ? 1.5 : 1.2;
}
