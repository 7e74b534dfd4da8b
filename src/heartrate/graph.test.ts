import {expect, test} from 'vitest';
import {setZoneBpm} from '@/records/heartRate/zones';
import {copyJson} from '@/shell/CommonUtil';
import {garmin935Zone} from '@/shell/presets/zones';
import {heartBars} from './graph';

const zones = setZoneBpm(190, 50, copyJson(garmin935Zone));
const draw = (series: number[]) => heartBars(series, zones, 585);
const repeat = (bpm: number, seconds: number) => Array<number>(seconds).fill(bpm);

test('each second has a bar in the colour of its zone, and seconds without a reading have none', () => {
  const graph = draw([0, 160, 230, ...repeat(0, 60)]);
  expect(graph).toMatchObject({average: 195, ticks: [160, 195], from: 132, to: 252});
  expect(graph?.bars).toEqual([
    {x: 1.5, y: 160, color: zones[3].color},
    {x: 2.5, y: 220, color: zones[0].color},
  ]);
});

test('a lonely reading still has room around it', () => {
  expect(draw([0, 150])).toMatchObject({average: 150, from: 114, to: 234});
  expect(draw(repeat(0, 100))).toBeNull();
});

test('six hours are drawn with hardly more bars than fit, along their whole time', () => {
  const {bars = []} = draw([...repeat(120, 10_800), ...repeat(180, 10_800)]) ?? {};
  expect(bars.length).toBeGreaterThan(500);
  expect(bars.length).toBeLessThan(800);
  expect(bars.at(-1)?.x).toBeGreaterThan(21_500);
  expect(new Set(bars.filter(({x}) => x < 10_700).map(({y}) => y))).toEqual(new Set([120]));
});
