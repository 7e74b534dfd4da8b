import dayjs, {type ConfigType} from 'dayjs';
import {isEmpty} from '../../shell/CommonUtil';
import type {Lap} from '../../types/run';

/** A second of a watch's recording: when, and strides of one foot per minute if the watch counted them. */
export type CadenceSample = {time: ConfigType; cadence?: number | null};

/** Slower than this the runner walks or stands. */
const WALKING = 60;

/** Gives each lap of a run the mean cadence of its running time, and answers the highest one too. */
export function addCadence(laps: Lap[], samples: CadenceSample[]): {laps: Lap[]; highest: number} {
  const counted: number[][] = laps.map(() => []);
  let current = 0;
  let lapStart = dayjs(samples[0]?.time).valueOf();
  for (const sample of samples) {
    if (isEmpty(sample.cadence)) continue;
    const time = dayjs(sample.time).valueOf();
    while (
      current < laps.length &&
      time >= lapStart + 1000 * (running(laps[current]) + resting(laps[current]))
    ) {
      current++;
      lapStart = time - 1000;
    }
    if (current === laps.length) break;
    const isRunning = time < lapStart + 1000 * running(laps[current]);
    if (isRunning && sample.cadence > WALKING) counted[current].push(sample.cadence);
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
