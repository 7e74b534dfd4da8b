import {ToPaceFormat, toKM} from '@/shell/CommonUtil';
import {NO_PACE, paceOf} from '../pace';

/** What the cells of a run can show. Seconds may have fractions, distances are metres. */
export type RunFigures = {
  runSecond: number;
  distance: number;
  /** Null while there is no lap to speak of. */
  lapSecond: number | null;
  lapDistance: number;
  /** The lap is over, and its figures stay during the rest. */
  isLapFinished?: boolean;
  /** "m:ss" per km; absent in runs that don't offer it. */
  realtimePace?: string;
};

export type Metric = {
  /** Its name in the list from which the runner chooses. */
  name: string;
  /** What stands under the value. */
  label: string;
  value: string | number;
  /** A duration that the big cell draws with small hours. */
  second?: number;
};

/** Their order is stored: the runner's choices are places in this list. */
export function metricsOf({
  runSecond,
  distance,
  lapSecond,
  lapDistance,
  isLapFinished = false,
  realtimePace,
}: RunFigures): Metric[] {
  const metric = (name: string, value: string | number): Metric => ({name, label: name, value});
  const ofLap = (name: string, value: string | number): Metric => ({
    name: `分段${name}`,
    label: `${isLapFinished ? '前段' : '分段'}${name}`,
    value,
  });
  const hasLap = lapSecond !== null;
  return [
    {...metric('跑步时长', ToPaceFormat(runSecond)), second: runSecond},
    metric('累计距离 km', toKM(distance)),
    metric('累计距离 m', Math.trunc(distance)),
    metric('平均配速', paceOf(runSecond, distance)),
    ofLap('时长', hasLap ? ToPaceFormat(lapSecond) : NO_PACE),
    ofLap('距离 km', hasLap ? toKM(lapDistance) : '0'),
    ofLap('距离 m', hasLap ? Math.trunc(lapDistance) : '0'),
    ofLap('配速', paceOf(lapSecond ?? 0, lapDistance)),
    ...(realtimePace === undefined ? [] : [metric('即时配速', realtimePace)]),
  ];
}
