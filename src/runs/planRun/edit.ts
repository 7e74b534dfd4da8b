import {withRights} from '@/records/workout';
import type {PlanItem} from '@/types/plan';
import {getSpeedList} from './laps';
import type {PlanRunState} from './state';

/** With what the editor opens the workout in the middle of the run. */
export function workoutToEdit({planList, speedList, curNo}: PlanRunState) {
  const {oldGroup, loopNo_1plan, loopNo_1group} = speedList[curNo];
  return {
    fromScreen: 'RUN' as const,
    canEditMinSpeedNo: curNo + 1,
    canEditMinGroupNo: oldGroup + 1,
    planList: withRights(planList, {current: oldGroup, repetition: loopNo_1plan, pass: loopNo_1group}),
  };
}

/** Takes the edited rows. What was run keeps its values, also those of the current lap so far. */
export function changeWorkout(state: PlanRunState, planList: PlanItem[]) {
  const laps = getSpeedList(planList, state.speedList.slice(0, state.curNo + 1));
  if (laps.length <= state.curNo) return;
  state.speedList = laps;
  state.planList = planList;
  state.undo = null;
}
