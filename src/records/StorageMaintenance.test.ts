import {expect, test} from 'vitest';
import {GlobalState} from '@/shell/GlobalState';
import * as LocalStore from '@/shell/LocalStore';
import {clearZizPlan, saveResultDetail} from './StorageMaintenance';

test('the placeholder takes the place of every downloaded plan', async () => {
  await LocalStore.SetVipPlanList('{"updateDate":"2024-05-01","max":9,"min":1,"plans":[]}');
  await LocalStore.SetPlanTabs(false, [{planId: 'runner2024'}]);
  await clearZizPlan();
  expect(await LocalStore.GetPlanTabs(false)).toEqual([]);
  expect(await LocalStore.GetVipPlanList()).toBe(await LocalStore.GetSpeedRunPlanList());
  expect(GlobalState.storageVipPlanJson).toMatchObject({updateDate: '未更新过', max: 0, min: 99999});
});

test.each([
  ['its start time', 1714521600000, '1714521600000'],
  ['its date and a counter', null, '2024-05-010'],
])('a run from elsewhere lies under %s', async (_, startTimeMilliSecond, key) => {
  expect(await saveResultDetail({kbn: 'time', date: '2024-05-01', startTimeMilliSecond})).toBe(0);
  expect(await LocalStore.GetRunDetail(key)).toContain('"date":"2024-05-01"');
});
