import {type FreeInput, getFreeResult, getZizResult} from '@/records/ResultBuilder';
import type {RunDetail} from '@/types/run';
import type {PlanLap} from './laps';
import type {PlanRunState, RunGroup} from './state';

/** All in which one kind of run with a plan differs from another. */
type Kind = {
  /** The reason that listeners hear when the finished run has joined the list. */
  source: string;
  /** What comes before the distance when a lap's plan is spoken. */
  beforeDistance: string;
  /** What the runner does in the rest after a lap. */
  restWord(lap: PlanLap, place: number): string;
  /** A treadmill run is named so whatever its workout is called; null leaves the name alone. */
  treadmillName: string | null;
  build(input: FreeInput, withHeartRate: boolean, group: RunGroup | null): Omit<RunDetail, 'polylines'>;
};

/** By the name of the kind in the record of the run in progress. */
export const kinds: Record<PlanRunState['kbn'], Kind> = {
  freeSpeed: {
    source: 'Interval_Run',
    beforeDistance: '',
    restWord: () => '休息',
    treadmillName: '跑步机',
    build: getFreeResult,
  },
  zizSpeed: {
    source: 'ZIZ_Run',
    beforeDistance: '，',
    // After the first easy kilometres there is time to warm up.
    restWord: ({pace, rest}, place) => (place === 0 && pace === '恢复' && rest >= 360 ? '动态热身' : '休息'),
    treadmillName: null,
    build(input, withHeartRate, group) {
      const {paceMode, paceData, color, name} = group ?? {};
      const {colorNameE, fontColor} = paceData ?? {};
      return getZizResult({...input, paceMode, color, name, colorNameE, fontColor}, withHeartRate);
    },
  },
};
