import {type Cloud, explain, hasFailed} from '@/cloud';
import {showMessage} from '@/platform/message';
import {GlobalState} from '@/shell/GlobalState';
import {GetPlanTabs, RemovePlanList, SetPlanTabs} from '@/shell/LocalStore';
import type {CatalogTab} from '@/types/catalog';

/** The plan that goes on from week to week. */
export const isCurrentPlan = ({planName}: CatalogTab) => planName === '当前计划';

/** Whether the plans changed in the cloud since this phone has taken them over. */
export const haveChanged = () =>
  (GlobalState.config.zizTabUpdateDate ?? '') < (GlobalState.zizTabUpdateDate ?? '');

/** Reads the plans of pace-setters or runners anew. Answers them when they are there and stored. */
export async function refreshTabs(cloud: Cloud, isStridon: boolean): Promise<CatalogTab[] | undefined> {
  const answer = await cloud.catalog.GetTabList(isStridon);
  if (hasFailed(answer)) showMessage(explain(answer));
  if (answer.is !== 'found' || answer.value.length === 0) return undefined;

  const old = await GetPlanTabs(isStridon);
  const before = new Map(old.map(tab => [tab.planId, tab]));
  const tabs = answer.value.map(tab => ({...tab, isReStart: before.get(tab.planId)?.isReStart ?? false}));
  if ((await SetPlanTabs(isStridon, tabs)) !== 0) return undefined;
  for (const {planId} of tabs) before.delete(planId);
  for (const {planId} of before.values()) if (planId) await RemovePlanList(planId);
  return tabs;
}
