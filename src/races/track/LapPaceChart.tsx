/*
 * Turns an athlete's laps into two lines, the pace of each lap and the level average, and gives
 * them to the shared chart frame. Both lines together set the range of the pace axis.
 */
import {ChartFrame} from '@/results/charts/ChartFrame';
import {levelLine, realLine} from '@/results/charts/chartLines';
import {paceAxis} from '@/results/charts/paces';
import {useSwitch} from '@/results/charts/useSwitch';
import {GlobalState} from '@/shell/GlobalState';
import type {TrackAthlete} from '@/types/races';
import {averageLine, lapPacePoints} from './lapPacePoints';
import {paceOf} from './sheets';

/** The paces of an athlete's laps against their average. */
export function LapPaceChart({athlete, isPhotoing}: {athlete: TrackAthlete; isPhotoing: boolean}) {
  const settings = GlobalState.config;
  const [hasAverage, flipAverage] = useSwitch(settings, 'labelPlan');
  const [hasPaces, flipPaces] = useSwitch(settings, 'labelReal');
  const laps = lapPacePoints(athlete.lapList);
  // One point makes no line. The check comes after the hooks, which must run on every render, and
  // before the last lap is read below.
  if (laps.length < 2) return null;
  // The average runs as far as the last lap's point, so both lines end together.
  const average = averageLine(athlete, paceOf(athlete), laps[laps.length - 1].x);
  return (
    <ChartFrame
      title="分段配速(mm:ss/km)"
      height={180}
      isPhotoing={isPhotoing}
      labels={[
        {name: '平均配速', isOn: hasAverage, flip: flipAverage},
        {name: '分段配速', isOn: hasPaces, flip: flipPaces},
      ]}
      chart={{
        lines: [levelLine(average, hasAverage, settings), realLine(laps, hasPaces, settings)],
        left: paceAxis([...laps, ...average].map(({y}) => y)),
      }}
    />
  );
}
