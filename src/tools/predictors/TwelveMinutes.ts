/*
 * Estimates VO2max from the metres run in twelve minutes and derives four marathon times and their
 * mean from the two. The first two methods use the VO2max, the others a speed taken from the
 * distance, and the mean is passed on as the predicted marathon.
 */
import type {Calculator} from '../page/calculator';
import {clock, exact, FULL, mean, whole} from '../page/figures';
import {vo2maxOf12Minutes} from '../vo2maxOf12Minutes';

type Found = {vo2max: string; rows: string[][]};

const METHODS = ['算法1', '算法2', '算法3', '算法4', '平均'];

/** The marathon from the distance of twelve minutes all out. */
export const TwelveMinutes: Calculator<Found> = {
  predicts: 'Minute12',
  keys: () => ({distance: 'minute12'}),
  calculate({distance}) {
    if (!distance) return undefined;
    const metres = whole(distance);
    const estimates = vo2maxOf12Minutes(metres);
    // As much of the figure as fits on its line.
    const vo2max = String(exact(estimates.reduce((sum, value) => sum + value, 0) / 3)).slice(0, 5);
    const perHour = FULL * 1000 * 3600;
    // The first two calculate with the shortened text, not the full mean. For 2800 metres that is
    // 51.36, so the first gives 387.3 - 177.2 = 210.1 minutes, or 3:30:06. The third runs 14000 *
    // 0.825 = 11550 metres an hour, or 3:39:12.
    const methods = [
      60 * (387.3 - 3.45 * Number(vo2max)),
      3600 * (7.445 - 0.0338 * Number(vo2max) - 2.2725),
      perHour / (metres * 5 * 0.825),
      perHour / (60 * (metres * 0.092 - 72.034)),
    ];
    const rows = [...methods, mean(methods)].map(full => [clock(full / FULL), clock(full)]);
    return {found: {vo2max, rows}, times: {full: rows[4][1]}};
  },
  rows: ({distance}) => [
    {
      label: '12分钟全力跑',
      pieces: [
        {field: 'distance', digits: 4},
        '米',
        '配速',
        {result: distance ? clock(720_000 / whole(distance)) : ''},
      ],
    },
  ],
  results: (_, found) => [{label: '最大摄氧量', pieces: [{result: found?.vo2max ?? ''}, 'ml/kg/min']}],
  tables: (_, found) => [
    {
      head: ['全程', '配速', '时间'],
      rows: METHODS.map((name, at) => [name, ...(found?.rows[at] ?? ['', ''])]),
    },
  ],
};
