import type {Calculator} from './page/calculator';
import {clock} from './page/figures';

/** Lap times that are run on a track, in seconds, by its length. */
const LAPS: Record<string, [from: number, to: number]> = {
  400: [60, 150],
  350: [53, 120],
  300: [45, 105],
  250: [37, 90],
  200: [25, 75],
};

/** Lap times of a track with the paces that they give. */
export const LapSeconds: Calculator<never> = {
  hasNoButtons: true,
  start: {trackLength: '400'},
  keys: () => ({}),
  calculate: () => undefined,
  rows: () => [
    {
      pieces: [
        {list: 'trackLength', options: ['400', '350', '300', '250', '200'], label: '跑道'},
        '米跑道 单圈时间&配速',
      ],
    },
  ],
  tables({trackLength}) {
    const [from, to] = LAPS[trackLength];
    const laps = Array.from({length: to - from + 1}, (_, at) => from + at);
    return [
      {
        head: ['单圈秒数', '单圈时间', '配速'],
        rows: laps.map(lap => [String(lap), clock(lap), clock((lap * 1000) / Number(trackLength))]),
      },
    ];
  },
};
