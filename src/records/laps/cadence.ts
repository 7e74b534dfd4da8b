import {isEmpty} from '@/shell/CommonUtil';
import type {Lap} from '@/types/run';

/** A moment of a watch's recording in milliseconds, and its cadence if the watch counted. */
type Sample = {time: number; cadence?: number | null};

/** Slower than this the runner walks or stands. */
const WALKING = 60;

/** Gives each lap of a run the mean cadence of its running time, and answers the highest one too. */
export function addCadence(laps: Lap[], samples: Sample[]): {laps: Lap[]; highest: number} {
  const counted: number[][] = laps.map(() => []);
  let current = 0;
  let lapStart = samples[0]?.time;
  for (const {time, cadence} of samples) {
    if (isEmpty(cadence)) continue;
    while (
      current < laps.length &&
      time >= lapStart + 1000 * (running(laps[current]) + resting(laps[current]))
    ) {
      current++;
      lapStart = time - 1000;
    }
    if (current === laps.length) break;
    const isRunning = time < lapStart + 1000 * running(laps[current]);
    if (isRunning && cadence > WALKING) counted[current].push(cadence);
  }
  return {
    laps: laps.map((lap, index) =>
      counted[index].length > 0 ? {...lap, cadence: mean(counted[index])} : lap,
    ),
    highest: counted.flat().reduce((highest, cadence) => Math.max(highest, cadence), 0),
  };
}

const running = (lap: Lap) => Number(lap.realRunSecond) || 0;
const resting = (lap: Lap) => Number(lap.realRestSecond) || 0;
const mean = (values: number[]) => Math.floor(values.reduce((sum, value) => sum + value, 0) / values.length);
