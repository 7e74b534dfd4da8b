/*
 * Converts the speed of a treadmill into a pace and a pace into a speed, as data and functions for
 * a calculator page. One calculation does both directions, and each result stands in the row of
 * its input. The table below them is fixed.
 */
import {GetPaceBySpeed, GetSpeedBySecond} from '@/shell/CommonUtil';
import type {Calculator} from '@/tools/page/calculator';
import {clock, FULL, HALF, round, secondsOf, timeFields} from '@/tools/page/figures';

/**
 * 6 to 25 kilometres an hour.
 */
const SPEEDS = Array.from({length: 20}, (_, at) => 6 + at);

/**
 * Built once, when the module loads. The pace is rounded before it is multiplied: 12 km/h gives
 * 300 seconds, and so 1500 for 5 km.
 */
const ROWS = SPEEDS.map(speed => {
  const pace = round(3600 / speed);
  return [String(speed), ...[1, 5, 10, HALF, FULL].map(km => clock(pace * km))];
});

/** The speed of a treadmill as a pace, and the other way round. */
export const Machine: Calculator<{pace: string; speed: string}> = {
  keys: () => ({speed: 'speed', pace_minutes: 'pace_minutes', pace_seconds: 'pace_seconds'}),
  calculate(texts) {
    if (!texts.speed && !texts.pace_minutes && !texts.pace_seconds) return undefined;
    return {
      found: {pace: GetPaceBySpeed(texts.speed), speed: GetSpeedBySecond(secondsOf(texts, 'pace'))},
    };
  },
  rows: (_, found) => [
    {
      label: '跑步机时速',
      pieces: [
        {field: 'speed', digits: 4, takes: 'decimals'},
        '公里/小时',
        '配速',
        {result: found?.pace ?? ''},
      ],
    },
    {
      label: '配速',
      pieces: [...timeFields('pace', {hours: false}), '时速', {result: found?.speed ?? ''}],
    },
  ],
  tables: () => [{head: ['时速', '配速', '5k', '10k', 'Half', 'Full'], rows: ROWS}],
  notes: () => ['输入跑步机上的时速，计算配速。\n输入配速，计算时速。'],
};
