import {expect, test} from 'vitest';
import {mapRows} from './mapRows';

const figures = {runSecond: 1500, distance: 5009, lapSecond: 300, lapDistance: 1000};
const labels = (rows: ReturnType<typeof mapRows>) =>
  rows.map(row => row.map(({label, value}) => `${label} ${value}`));

test.each([
  [
    'while running',
    {...figures, realtimePace: '4:58'},
    null,
    ['分段距离 m 1000', '分段时长 5:00', '分段配速 5:00', '即时配速 4:58'],
  ],
  [
    'in the rest after a lap',
    {...figures, isLapFinished: true, realtimePace: '-:--'},
    42,
    ['前段距离 m 1000', '前段时长 5:00', '前段配速 5:00', '休息 0:42'],
  ],
])('the map shows the whole run and its lap %s', (_, shown, rest, lap) => {
  expect(labels(mapRows(shown, {showKm1: true, showKm2: false}, rest))).toEqual([
    ['累计距离 km 5.00', '跑步时长 25:00', '平均配速 4:59'],
    lap,
  ]);
});
