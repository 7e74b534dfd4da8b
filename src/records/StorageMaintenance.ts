import {GlobalState} from '@/shell/GlobalState';
import {GetSpeedRunPlanList, GetVipPlanList, SetSpeedRunPlanList, SetVipPlanList} from '@/shell/LocalStore';
import {emptyPlanDocument} from '@/shell/presets/planDocument';
import type {RunDetail} from '@/types/run';
import {clearZizPlanTabs} from './downloads';
import {addRun, type RunAnswer} from './runStore';

/** Puts the placeholder in the place of every downloaded plan. */
export async function clearZizPlan() {
  try {
    await clearZizPlanTabs(true);
    await clearZizPlanTabs(false);
    const placeholder = JSON.stringify(emptyPlanDocument);

    await SetSpeedRunPlanList(placeholder);
    GlobalState.storagePlanStr = await GetSpeedRunPlanList();
    if (GlobalState.storagePlanStr) GlobalState.storagePlanJson = JSON.parse(GlobalState.storagePlanStr);

    await SetVipPlanList(placeholder);
    GlobalState.storageVipPlanStr = await GetVipPlanList();
    if (GlobalState.storageVipPlanStr)
      GlobalState.storageVipPlanJson = JSON.parse(GlobalState.storageVipPlanStr);
  } catch (error) {
    console.error(error);
  }
}

/** Stores a run that came complete from elsewhere, unless a run with its start time is there; answers the store's code. */
export async function saveResultDetail(run: RunDetail): Promise<RunAnswer['code']> {
  return (await addRun(run)).code;
}
