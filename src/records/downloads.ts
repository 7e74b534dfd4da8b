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
import {topicTabs} from '@/shell/tables/tools';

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
  const {tabs: stored = []} = topicTabs(await GetTopicTabs()) ?? {};
  const tabs = stored.length === 0 ? GlobalState.tabsData.tabs : stored;
  for (const {classId} of tabs) RemoveTopicList(classId);
  return SetTopicTabs(JSON.stringify(GlobalState.tabsData));
}
