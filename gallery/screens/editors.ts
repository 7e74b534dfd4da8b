/*
 * Shows the two workout editors. One workout each serves nearly all pictures, which differ in
 * settings, in the buttons pressed or in the swipe that `adjust` makes.
 */
import type {Page} from '@playwright/test';
import type {Picture} from '../picture';
import {groupWorkout} from '../planSamples';
import {workout} from '../samples';

const colorRows = ['Long', 'Tempo', '5k'].map(pace => ({count: 1, distance: 2000, pace, rest: 90}));

/** Swipes the third row to the left and presses what lies under it. */
async function adjust(page: Page) {
  // `nth` counts from 0. The row that starts the repeat has no pace, so the second pace box
  // belongs to the third row.
  const box = await page.getByRole('combobox', {name: '配速'}).nth(1).boundingBox();
  // `boundingBox` gives null for an element that is not visible; the swipe then starts from the
  // corner of the page.
  const {x, y} = box ?? {x: 0, y: 0};
  await page.mouse.move(x + 80, y + 20);
  await page.mouse.down();
  // Moves 170 pixels to the left in ten steps, so that the app gets a series of moves as from a
  // finger, not one jump.
  await page.mouse.move(x - 90, y + 20, {steps: 10});
  await page.mouse.up();
  await page.getByRole('button', {name: '配速±'}).nth(1).click();
}

export const pictures: Picture[] = [
  {screen: 'Interval_Edit', params: workout},
  {screen: 'Interval_Edit', name: '大字', params: workout, settings: {base_font_size: 15}, press: ['repeat']},
  {screen: 'Interval_Edit', name: '细分', params: workout, press: ['细分计划']},
  {screen: 'Interval_Edit', name: '保存', params: workout, press: ['save']},
  {screen: 'ZizSpeedRun_EditPlan', params: groupWorkout, settings: {setMyPace: true}},
  {
    screen: 'ZizSpeedRun_EditPlan',
    name: '分段',
    params: groupWorkout,
    settings: {setMyPace: true, m100: true, m200: true, m400: true},
  },
  {
    screen: 'ZizSpeedRun_EditPlan',
    name: '色组',
    params: {...groupWorkout, paceMode: 'ZIZ', colorNameE: 'Blue', planList: colorRows},
    settings: {setMyPace: true},
  },
  {
    screen: 'ZizSpeedRun_EditPlan',
    name: '配速表',
    params: groupWorkout,
    settings: {setMyPace: true},
    press: ['配速表'],
  },
  {screen: 'ZizSpeedRun_EditPlan', name: '目标', params: groupWorkout},
  {
    screen: 'ZizSpeedRun_EditPlan',
    name: '调整',
    params: groupWorkout,
    settings: {setMyPace: true},
    act: adjust,
  },
];
