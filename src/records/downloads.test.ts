import {expect, test} from 'vitest';
import {GlobalState} from '@/shell/GlobalState';
import * as LocalStore from '@/shell/LocalStore';
import {changeSettings} from '@/shell/settings';
import {clearTopic, clearZizPlanTabs} from './downloads';

test('forgetting the plans of one role removes their rows and has the tabs loaded again', async () => {
  await LocalStore.SetPlanTabs(true, [{planId: 'a'}, {id: 'b'}]);
  await LocalStore.SetPlanTabs(false, [{planId: 'c'}]);
  for (const plan of ['a', 'b', 'c']) await LocalStore.SetPLanList(plan, [{day: '2024-05-01', plan: ''}]);
  changeSettings({zizTabUpdateDate: '2024-05-01'});
  await clearZizPlanTabs(true);
  expect(
    await Promise.all(['a', 'b', 'c'].map(async plan => (await LocalStore.GetPlanList(plan)).length)),
  ).toEqual([0, 0, 1]);
  expect([await LocalStore.GetPlanTabs(true), (await LocalStore.GetPlanTabs(false)).length]).toEqual([[], 1]);
  expect((await LocalStore.GetConfigJson()).zizTabUpdateDate).toBe('');
});

test.each([
  ['the stored tabs', JSON.stringify({tabs: [{classId: 'mine'}]}), ['', 'kept']],
  ['the built-in tabs when none are left', JSON.stringify({tabs: []}), ['kept', '']],
])('forgetting the articles goes by %s', async (_, tabs, left) => {
  await LocalStore.SetTopicTabs(tabs);
  await LocalStore.SetTopicList('mine', 'kept');
  await LocalStore.SetTopicList('QA', 'kept');
  await clearTopic();
  expect([await LocalStore.GetTopicList('mine'), await LocalStore.GetTopicList('QA')]).toEqual(left);
  expect(JSON.parse(await LocalStore.GetTopicTabs())).toEqual(GlobalState.tabsData);
});
