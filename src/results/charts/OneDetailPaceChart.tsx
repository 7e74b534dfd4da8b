import {memo} from 'react';
import type {Lap} from '@/types/run';
import {ChartFrame} from './ChartFrame';
import {levelLine, realLine} from './chartLines';
import type {ChartProps, ChartSize} from './chartProps';
import {lapBlocks, type PaceBlock, planPaceLines} from './planPace';
import {TwoPartSwitch} from './TwoPartSwitch';
import {useSwitch} from './useSwitch';

type PaceChartProps = ChartSize &
  ChartProps<'interpolation' | 'labelPlan' | 'labelReal' | 'fiveKFlg' | 'pace_chart_x_dis'> & {
    resultList: readonly Lap[];
    resultFiveK?: readonly PaceBlock[];
    /** Offers the blocks in place of the laps. */
    canFiveK?: boolean;
    /** What the switch calls the blocks and the laps. */
    title1: string;
    title2: string;
  };

/** Planned and real pace of a workout. Give it a new key when the laps have changed. */
export const OneDetailPaceChart = memo(function OneDetailPaceChart(props: PaceChartProps) {
  const {settings, resultList, resultFiveK = [], canFiveK, title1, title2} = props;
  const [hasPlan, flipPlan] = useSwitch(settings, 'labelPlan');
  const [hasReal, flipReal] = useSwitch(settings, 'labelReal');
  const [wantsBlocks, flipBlocks] = useSwitch(settings, 'fiveKFlg');
  const [byDistance, flipAxis] = useSwitch(settings, 'pace_chart_x_dis');

  // A single block is no line, and there is no switch to leave it by.
  const inBlocks = wantsBlocks && resultFiveK.length > 1;
  const lines = planPaceLines(inBlocks ? resultFiveK : lapBlocks(resultList), byDistance);
  if (!lines) return null;

  return (
    <ChartFrame
      {...props}
      title="配速(mm:ss/km)"
      above={
        canFiveK && (
          <TwoPartSwitch parts={[title1, title2]} inForce={inBlocks ? title1 : title2} onPress={flipBlocks} />
        )
      }
      axis={{byDistance, flip: flipAxis}}
      labels={[
        {name: '计划配速', isOn: hasPlan, flip: flipPlan},
        {name: '实际配速', isOn: hasReal, flip: flipReal},
      ]}
      chart={{
        lines: [levelLine(lines.plan, hasPlan, settings), realLine(lines.real, hasReal, settings)],
        x: byDistance ? {} : undefined,
        left: lines.axis,
        right: lines.axis,
      }}
    />
  );
});
