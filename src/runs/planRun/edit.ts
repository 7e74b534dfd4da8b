import {spokenGroup} from '@/records/RunDataUtil';
import {withRights} from '@/records/workout';
import type {PaceGroup, PlanItem} from '@/types/plan';
import type {RunEffect} from '../engine';
import {getSpeedList} from './laps';
import type {PlanRunState} from './state';

/** With what the editor opens the workout in the middle of the run. */
export function workoutToEdit({planList, speedList, curNo, group}: PlanRunState) {
  const {oldGroup, loopNo_1plan, loopNo_1group} = speedList[curNo];
  return {
    fromScreen: 'RUN' as const,
    canEditMinSpeedNo: curNo + 1,
    canEditMinGroupNo: oldGroup + 1,
    ...(group && {paceMode: group.paceMode, paceData: group.paceData}),
    planList: withRights(planList, {current: oldGroup, repetition: loopNo_1plan, pass: loopNo_1group}),
  };
}

/**
 * Takes the edited rows. What was run keeps its values, also those of the current lap so far, and finished laps their plan.
 * Another group is told to the runner.
 */
export function changeWorkout(state: PlanRunState, planList: PlanItem[], paceData?: PaceGroup): RunEffect[] {
  const {mode, curNo, group} = state;
  const finished = mode === 'resting' ? curNo + 1 : curNo;
  const laps = getSpeedList(planList, state.speedList.slice(0, curNo + 1), finished);
  if (laps.length <= curNo) return [];
  state.speedList = laps;
  // A lap that is now shorter than what was run of it keeps its metres.
  state.isOverrun =
    mode === 'running' && !laps[curNo].timeMode && state.curLapDistance >= laps[curNo].distance;
  state.planList = planList;
  state.undo = null;
  if (!group || !paceData || paceData.colorNameE === group.paceData.colorNameE) return [{kind: 'keep'}];
  state.group = {...group, paceData};
  return [{kind: 'say', text: `后续计划按${spokenGroup(group.paceMode, paceData)}组跑`}, {kind: 'keep'}];
}
