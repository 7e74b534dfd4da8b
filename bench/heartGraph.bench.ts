/*
 * Checks that the work for a heart rate graph hardly grows with the length of the run: 21,600
 * values may take 1.5 times as long as 1,300, though they are over 16 times as many. `draw` makes
 * the series beforehand and returns the work, so only bars and layout are timed.
 */
import {test} from 'vitest';
import {heartBars} from '@/heartrate/graph';
import {setZoneBpm} from '@/records/heartRate/zones';
import {copyJson} from '@/shell/CommonUtil';
import {garmin935Zone} from '@/shell/presets/zones';
import {layoutChart} from '@/ui/chart/layout';
import {compare} from './compare';

const zones = setZoneBpm(190, 50, copyJson(garmin935Zone));

/** What is worked out whenever the graph is drawn on a phone of common width. */
function draw(seconds: number) {
  // Swings between 120 and 180 about every 610 seconds.
  const series = Array.from({length: seconds}, (_, second) => 150 + Math.round(30 * Math.sin(second / 97)));
  return () => {
    const graph = heartBars(series, zones, 585);
    if (!graph) throw new Error('nothing is drawn');
    const {bars, from, to, ticks} = graph;
    const x = {min: 0, max: seconds, ticks: [seconds / 4, seconds / 2]};
    layoutChart({width: 375, height: 200, bars, left: {min: from, max: to, ticks}, x}, {tick: 9, label: 11});
  };
}

test('the heart rate of six hours', async () => {
  await compare('a graph of 21,600 heart rates against one of 1,300', 1.5, draw(1300), draw(21_600), 25);
});
