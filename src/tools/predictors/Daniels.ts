/*
 * Turns one race result into a VDOT, equal times over other distances and training paces. The
 * lookup itself is done by getVOT; the code here feeds it metres and seconds and spreads its
 * answer over the result row and two tables. The chosen distance also decides which kept best time
 * fills the fields.
 */
import {getTrainPaceMsg, getVOT, type VdotResult} from '@/plans/vdot';
import type {Calculator} from '../page/calculator';
import {bestTimeKeys, clock, FULL, HALF, isTyped, secondsOf, timeFields} from '../page/figures';

type Found = VdotResult & {pace: string};

const RACES = ['1500m', '5km', '10km', '15km', 'Half', 'Full'];
const TRAININGS = ['Easy', 'Marathon', 'Threshold', 'Interval', 'Repetition'];

/** The VDOT of a race, with equal races and the paces to train at. */
export const Daniels: Calculator<Found> = {
  predicts: 'DanielTime',
  start: {distance: String(FULL)},
  // Clearing empties fields but not choices, so the distance has to be set back here.
  cleared: () => ({distance: String(FULL)}),
  keys: ({distance}) => bestTimeKeys(distance),
  calculate(texts) {
    // Without an outcome the page keeps what it shows, and nothing is saved.
    if (!isTyped(texts)) return undefined;
    const [km, seconds] = [Number(texts.distance), secondsOf(texts)];
    const found = getVOT(km * 1000, seconds);
    // Picked by position: the list has to stay in the order of RACES, whose 1500m and 15km are
    // skipped.
    const [, fiveK, tenK, , half, full] = found.timeList.map(({time}) => time);
    return {found: {...found, pace: clock(seconds / km)}, times: {full, half, tenK, fiveK}};
  },
  rows: (_, found) => [
    {
      label: '距离',
      pieces: [
        {
          choice: 'distance',
          options: [
            [String(FULL), 'Full'],
            [String(HALF), 'Half'],
            ['10', '10k'],
            ['5', '5k'],
            ['1.5', '1.5k'],
          ],
        },
      ],
    },
    {label: '成绩', pieces: [...timeFields(), '配速', {result: found?.pace ?? ''}]},
  ],
  results: (_, found) => [{label: '跑力(VDOT)', pieces: [{result: String(found?.vot ?? '')}]}],
  // Before there is a result, the fixed names hold the rows open with empty cells.
  tables: (_, found) => [
    {
      head: ['距离', '配速', '预测成绩'],
      rows:
        found?.timeList.map(({name, pace, time}) => [name, pace, time]) ?? RACES.map(name => [name, '', '']),
    },
    {
      head: ['训练类型', '训练配速'],
      rows: (found?.trainPaceList ?? TRAININGS.map(name => ({name, pace: ''}))).map(({name, pace}) => [
        {text: name, explain: () => getTrainPaceMsg(name)},
        pace,
      ]),
    },
  ],
  notes: () => ['根据距离和时间，计算出跑力(VDOT)，预测各比赛的成绩，并给出训练配速'],
};
