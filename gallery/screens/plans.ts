import type {Page} from '@playwright/test';
import type {Picture} from '../picture';
import {planData} from '../planSamples';

const openTab = (name: string) => (page: Page) => page.getByRole('tab', {name}).click();

export const stored = planData;
export const pictures: Picture[] = [
  {screen: 'MainTab'},
  {screen: 'RunCourse'},
  {screen: 'MyPlan'},
  {screen: 'MyPlan', name: '月间', act: openTab('月间计划')},
  {screen: 'MyPlan', name: '泛用', act: openTab('泛用计划')},
  {screen: 'MyPlan', name: '复制', press: ['复制整周']},
];
