import {GlobalState} from '@/shell/GlobalState';
import {
  GetSpeedRunPlanList,
  GetVipPlanList,
  type SaveCode,
  SetSpeedRunPlanList,
  SetVipPlanList,
} from '@/shell/LocalStore';
import {emptyPlanDocument} from '@/shell/presets/planDocument';
import type {RunDetail} from '@/types/run';
import {clearZizPlanTabs} from './downloads';
import {addRun, type RunAnswer} from './runStore';

/** Puts the placeholder in the place of every downloaded plan; answers the first of the store's codes that isn't 0. */
export async function clearZizPlan(): Promise<SaveCode> {
  const placeholder = JSON.stringify(emptyPlanDocument);
  const codes = [await clearZizPlanTabs(true), await clearZizPlanTabs(false)];

  codes.push(await SetSpeedRunPlanList(placeholder));
  GlobalState.storagePlanStr = await GetSpeedRunPlanList();
  if (GlobalState.storagePlanStr) GlobalState.storagePlanJson = JSON.parse(GlobalState.storagePlanStr);

  codes.push(await SetVipPlanList(placeholder));
  GlobalState.storageVipPlanStr = await GetVipPlanList();
  if (GlobalState.storageVipPlanStr)
    GlobalState.storageVipPlanJson = JSON.parse(GlobalState.storageVipPlanStr);
  return codes.find(code => code !== 0) ?? 0;
}

/** Stores a run that came complete from elsewhere, unless a run with its start time is there; answers the store's code. */
export async function saveResultDetail(run: RunDetail): Promise<RunAnswer['code']> {
  return (await addRun(run)).code;
}
