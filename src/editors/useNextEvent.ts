/*
 * Brings the group's plan from the cloud into an editor. The answer passes three gates in turn: it
 * must be found, its paces must fit the mode, and edited rows are replaced only after a Yes.
 */
import {useState} from 'react';
import {useCloud} from '@/cloud/useCloud';
import {workoutOf} from '@/plans/shownDay';
import {showMessage} from '@/platform/message';
import {fitsMode} from '@/records/RunDataUtil';
import {getSysDate} from '@/shell/CommonUtil';
import type {PaceMode, PlanItem} from '@/types/plan';
import {refusal} from './useSharedWorkout';

type Editor = {
  /** Whether the runner would lose rows of their own. */
  isEdited: () => boolean;
  takeOver: (rows: PlanItem[]) => void;
};

/** Fetches what the running group does next, if the groups of this mode have its paces. */
export function useNextEvent(paceMode: PaceMode, {isEdited, takeOver}: Editor) {
  const {groupPlans} = useCloud();
  const [isLoading, setIsLoading] = useState(false);

  async function fetch() {
    if (isLoading) return;
    setIsLoading(true);
    const answer = await groupPlans.GetPlan_LastOne(getSysDate());
    setIsLoading(false);
    if (answer.is !== 'found') {
      showMessage('\r\n没有取到VIP计划，请自己黑练，或稍候重试！');
      return;
    }
    const {planList} = workoutOf(answer.value);
    // Without the default, a plan lacking a memo would print "undefined" in the messages below.
    const {memo = ''} = answer.value;
    // Tested before isEdited, so the runner isn't asked to give up rows for a plan that can't be
    // used.
    if (!fitsMode(planList, paceMode)) {
      showMessage(`${refusal('该VIP计划', '重取一次', paceMode)}\r\n\r\n${memo}`);
      return;
    }
    const take = () => {
      takeOver(planList);
      showMessage(`\r\nVIP您好，请享受黑练计划\r\n\r\n${memo}`);
    };
    // Asked once the plan has arrived, not when the fetch begins.
    if (!isEdited()) take();
    else {
      showMessage('\r\n要用VIP计划覆盖编辑过的计划么？', [
        {text: 'No', style: 'cancel'},
        {text: 'Yes，整体覆盖', onPress: take},
      ]);
    }
  }

  return {isLoading, fetch};
}
