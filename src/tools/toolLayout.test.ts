import {expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import type {ToolCategory} from '@/types/tools';
import {firstDay, interruptedRace} from './firstScreen';
import {flipFolder, flipStar, mergeLayout, toolLayout} from './toolLayout';
import {toolList} from './toolList';

vi.mock('@/platform/message', () => ({showMessage: vi.fn()}));

const starred = (folders: readonly ToolCategory[]) =>
  folders.flatMap(({categoryName, itemList}) =>
    itemList.flatMap(({name, star}) => (star ? `${categoryName}/${name}` : [])),
  );

test('an old layout knows a star for each name, a new one for each folder', () => {
  expect(mergeLayout([])).toEqual(toolList);
  expect(
    starred(
      mergeLayout([
        {name: 'DanielTime', star: true},
        {name: 'Time_All', star: false},
      ]),
    ),
  ).toEqual(expect.arrayContaining(['预测成绩/DanielTime', '配速计算/DanielTime', '比赛/DaysMatter_List']));
  const merged = mergeLayout([
    {categoryName: '没有了', categoryKey: '', open: true, itemList: []},
    {
      categoryName: '配速计算',
      categoryKey: '',
      open: false,
      itemList: [
        {name: 'DanielTime', component: 'Elsewhere', star: true, description: '旧名字'},
        {name: 'SetMyFinishTimePage', component: '', star: false, description: ''},
      ],
    },
  ]);
  expect(merged.map(({open}) => open)).toEqual([true, true, true, false, ...Array(7).fill(false)]);
  expect(starred(merged)).toEqual([
    '马拉松配速表/MyPaceBand_Input',
    '比赛/OfficialRace_List',
    '比赛/DaysMatter_List',
    '预测成绩/Time_All',
    '配速计算/DanielTime',
  ]);
  expect(merged[3].itemList[2]).toMatchObject({
    component: 'DanielTime',
    description: '🏃 成绩→跑力→跑步训练配速',
  });
});

test('after a damaged layout stars can be given at once', async () => {
  await kv.set([['TOOL_LIST_KEY_1', '{"toolList":[']]);
  await toolLayout.load();
  await flipStar('心率', 'HeartTrain');
  expect(starred(toolLayout.rows())).toContain('心率/HeartTrain');
  await kv.remove(['TOOL_LIST_KEY_1']);
});

test('a fold and a star change only what was touched, and are stored whole', async () => {
  const stored = async (): Promise<ToolCategory[]> =>
    JSON.parse((await kv.get('TOOL_LIST_KEY_1')) ?? '{}').toolList;
  await toolLayout.load();
  expect(await stored()).toEqual(toolList);
  await Promise.all([flipFolder('跑道'), flipStar('心率', 'HeartVo2max')]);
  const layout = await stored();
  expect(layout.find(({categoryName}) => categoryName === '跑道')?.open).toBe(true);
  expect(starred(layout)).toContain('心率/HeartVo2max');
  expect(starred(layout)).not.toContain('最大摄氧量/HeartVo2max');
});

test('the tools open with an interrupted race, or with the countdown day that was chosen', () => {
  const race = {kbn: 'trackRace', state: 1714521600000, props: {}} as const;
  expect(interruptedRace(race)).toEqual({name: 'TrackRaceRecoder_Run', params: {}});
  expect(interruptedRace({...race, kbn: 'time'})).toBeUndefined();

  const days = ['2024-05-01', '2024-05-02'].map(date => ({name: date, date, isDefault: true}));
  const first = (chosen: number | string) => firstDay(days, chosen, '2024-05-02')?.params;
  expect(['1', 1, 0, 2, -1, 'x', ''].map(first)).toEqual([
    {data: days[1]},
    {data: days[1]},
    ...Array(5).fill(undefined),
  ]);
  expect(firstDay([{...days[1], isDefault: false}], 0, '2024-05-02')).toBeUndefined();
});
