/*
 * Draws the delays of a race as one line over its kilometres. One switch shows or hides the
 * labels, the other thins the points to every fifth kilometre. Line and ticks are made from the
 * same points, so the left axis follows the second switch.
 */
import type {RaceKmRow} from '@/types/run';
import {ChartFrame} from './ChartFrame';
import {realLine} from './chartLines';
import type {ChartProps, ChartSize} from './chartProps';
import {FiveKmSwitch} from './FiveKmSwitch';
import {delayPoints, delayText, delayTicks} from './racePoints';
import {useSwitch} from './useSwitch';

type DelayChartProps = ChartSize &
  ChartProps<'interpolation' | 'labelReal' | 'fiveKFlg'> & {
    paceList: readonly RaceKmRow[];
    /** From the gun to the start line. */
    delaySecond: number;
  };

/** How far a race ran ahead of its plan, or behind it, at each sign. */
export function OneRaceDelayChart(props: DelayChartProps) {
  const {settings, paceList, delaySecond} = props;
  const [hasLabels, flipLabels] = useSwitch(settings, 'labelReal');
  const [inFiveKm, flipFiveKm] = useSwitch(settings, 'fiveKFlg');
  // The start is put in front even of an empty paceList, so delayTicks has at least one value to
  // take its limits from.
  const points = delayPoints(paceList, delaySecond, inFiveKm);
  return (
    <ChartFrame
      {...props}
      title="分段误差(mm:ss)"
      above={<FiveKmSwitch inFiveKm={inFiveKm} onPress={flipFiveKm} />}
      labels={[{name: '快慢秒数', isOn: hasLabels, flip: flipLabels}]}
      chart={{
        lines: [realLine(points, hasLabels, settings)],
        x: {},
        left: {ticks: delayTicks(points), text: delayText},
      }}
    />
  );
}
