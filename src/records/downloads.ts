import {GlobalState} from '@/shell/GlobalState';
import {
  GetPlanTabs,
  GetTopicTabs,
  RemovePlanList,
  RemoveTopicList,
  type SaveCode,
  SetPlanTabs,
  SetTopicTabs,
} from '@/shell/LocalStore';
import {saveSettings} from '@/shell/settings';
import type {TopicTabs} from '@/types/tools';

/**
 * Forgets the downloaded plans of the pace-setters or of the runners: the next visit loads them again. Answers the store's
 * code, as the others here do.
 */
export async function clearZizPlanTabs(isStridon: boolean): Promise<SaveCode> {
  for (const {planId, id} of await GetPlanTabs(isStridon)) {
    if (planId) RemovePlanList(planId);
    if (id) RemovePlanList(id);
  }
  const code = await SetPlanTabs(isStridon, []);
  GlobalState.zizTabUpdateDate = '';
  return code || saveSettings({zizTabUpdateDate: ''});
}

/** Forgets the downloaded articles. */
export async function clearTopic(): Promise<SaveCode> {
  const text = await GetTopicTabs();
  const stored: Partial<TopicTabs> = text ? JSON.parse(text) : {};
  const tabs = stored.tabs?.length === 0 ? GlobalState.tabsData.tabs : (stored.tabs ?? []);
  for (const {classId} of tabs) RemoveTopicList(classId);
  return SetTopicTabs(JSON.stringify(GlobalState.tabsData));
}
