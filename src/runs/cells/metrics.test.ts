import {expect, test} from 'vitest';
import {metricsOf, type RunFigures} from './metrics';

const running: RunFigures = {
  runSecond: 3907,
  distance: 12_345.6,
  lapSecond: 107,
  lapDistance: 345.6,
  realtimePace: '5:01',
};
const texts = (figures: RunFigures) => metricsOf(figures).map(({label, value}) => `${label} ${value}`);

test('every figure of a run, in the order in which choices are stored', () => {
  expect(texts(running)).toEqual([
    '跑步时长 1:05:07',
    '累计距离 km 12.34',
    '累计距离 m 12345',
    '平均配速 5:16',
    '分段时长 1:47',
    '分段距离 km 0.34',
    '分段距离 m 345',
    '分段配速 5:10',
    '即时配速 5:01',
  ]);
});

test('without a lap, a distance or a realtime pace nothing is made up', () => {
  expect(texts({runSecond: 5, distance: 0, lapSecond: null, lapDistance: 0})).toEqual([
    '跑步时长 0:05',
    '累计距离 km 0.00',
    '累计距离 m 0',
    '平均配速 -:--',
    '分段时长 -:--',
    '分段距离 km 0',
    '分段距离 m 0',
    '分段配速 -:--',
  ]);
});

test('in a rest the finished lap is named as such, but not in the list of choices', () => {
  const [, , , , time] = metricsOf({...running, isLapFinished: true});
  expect(time).toMatchObject({label: '前段时长', name: '分段时长'});
});
