/*
 * Draws the real pace of a race and, as a level line, the plan. Both are held as speeds in km/h,
 * so faster is higher, and the axis writes them as paces. The real line comes first, because its
 * last sign tells how far the plan has to reach.
 */
import type {RaceKmRow} from '@/types/run';
import {ChartFrame} from './ChartFrame';
import {levelLine, realLine} from './chartLines';
import type {ChartProps, ChartSize} from './chartProps';
import {FiveKmSwitch} from './FiveKmSwitch';
import {paceAxis} from './paces';
import {planPoints, racePacePoints} from './racePoints';
import {useSwitch} from './useSwitch';

type PaceChartProps = ChartSize &
  ChartProps<'interpolation' | 'labelPlan' | 'labelReal' | 'fiveKFlg'> & {
    paceList: readonly RaceKmRow[];
    /** The even pace that would have met the target from the start line on. */
    delayPaceSecond: number;
  };

/** The pace of each kilometre of a race against the even one that it needed. */
export function OneRacePaceChart(props: PaceChartProps) {
  const {settings, paceList, delayPaceSecond} = props;
  const [hasPlan, flipPlan] = useSwitch(settings, 'labelPlan');
  const [hasReal, flipReal] = useSwitch(settings, 'labelReal');
  const [inFiveKm, flipFiveKm] = useSwitch(settings, 'fiveKFlg');
  const real = racePacePoints(paceList, inFiveKm);
  const end = real.at(-1);
  // No recorded kilometre time means no chart. The return stands below the useSwitch calls, as
  // React wants the same hooks in every render.
  if (!end) return null;
  // Empty unless delayPaceSecond is above 0; 300 gives 12 km/h at both ends.
  const plan = planPoints(delayPaceSecond, end.x);
  return (
    <ChartFrame
      {...props}
      title="分段配速(mm:ss/km)"
      above={<FiveKmSwitch inFiveKm={inFiveKm} onPress={flipFiveKm} />}
      labels={[
        {name: '计划配速', isOn: hasPlan, flip: flipPlan},
        {name: '实际配速', isOn: hasReal, flip: flipReal},
      ]}
      chart={{
        lines: [levelLine(plan, hasPlan, settings), realLine(real, hasReal, settings)],
        x: {},
        left: paceAxis([...real, ...plan].map(({y}) => y)),
      }}
    />
  );
}
