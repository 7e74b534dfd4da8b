import type {Page} from '@playwright/test';
import type {Picture} from '../picture';
import {planData} from '../planSamples';

/** Nothing has to be downloaded. */
const isNewest = {zizTabUpdateDate: '2026-07-22', vipPlanDate: '2026-07-22'};
const asCalendar = {...isNewest, planTabShowCalendar: true};
const runners = {isStridon: false};

const openTab = (name: string) => (page: Page) => page.getByRole('tab', {name}).click();

export const stored = planData;
export const pictures: Picture[] = [
  {screen: 'MainTab'},
  {screen: 'RunCourse'},
  {screen: 'MyPlan'},
  {screen: 'MyPlan', name: '月间', act: openTab('月间计划')},
  {screen: 'MyPlan', name: '泛用', act: openTab('泛用计划')},
  {screen: 'MyPlan', name: '复制', press: ['复制整周']},
  {screen: 'StridonOrRunner'},
  {screen: 'PlanTab', params: runners, settings: isNewest},
  {screen: 'PlanTab', name: '日历', params: runners, settings: asCalendar, act: openTab('半马四周')},
  {screen: 'PlanTab', name: '简表', params: runners, settings: asCalendar, act: openTab('全马备赛')},
  {screen: 'MachineZIZ', params: {description: 'ZIZ跑步机配速表'}},
  {screen: 'MachineMarathon', params: {description: '马拉松训练 跑步机配速表'}},
  {screen: 'SelectPlan', params: {isVIP: true}, settings: isNewest},
  {screen: 'SetMyFinishTimePage', params: {description: '我的目标成绩'}},
  {
    screen: 'SetMyFinishTimePage',
    name: '关注',
    params: {description: '我的目标成绩'},
    act: openTab('关注组别'),
  },
];
