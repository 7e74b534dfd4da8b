import {memo} from 'react';
import {ChartFrame} from './ChartFrame';
import {levelLine, realLine} from './chartLines';
import type {ChartProps, ChartSize} from './chartProps';
import {groupPoints, type LapGroup, type LapRows, lapPaceLines, lapPoints} from './lapPace';
import {TwoPartSwitch} from './TwoPartSwitch';
import {useSwitch} from './useSwitch';

type PaceChartProps = LapRows &
  ChartSize &
  ChartProps<'interpolation' | 'labelPlan' | 'labelReal' | 'fiveKFlg' | 'pace_chart_x_dis'> & {
    /** "m:ss" per km. */
    averagePace?: string;
    /** Offers the 5 km groups in place of the laps. */
    canFiveK?: boolean;
    resultFiveK?: readonly LapGroup[];
    resultRest?: readonly LapGroup[];
  };

/** The pace of each lap of a run without a plan. Give it a new key when the laps have changed. */
export const OneHandmadePaceChart = memo(function OneHandmadePaceChart(props: PaceChartProps) {
  const {settings, resultList, resultFiveK = [], resultRest = [], canFiveK, averagePace} = props;
  const [hasAverage, flipAverage] = useSwitch(settings, 'labelPlan');
  const [hasPaces, flipPaces] = useSwitch(settings, 'labelReal');
  const [inGroups, flipGroups] = useSwitch(settings, 'fiveKFlg', false);
  const [byDistance, flipAxis] = useSwitch(settings, 'pace_chart_x_dis');

  const groups = canFiveK ? resultFiveK : resultRest;
  const lines = lapPaceLines(inGroups ? groupPoints(groups) : lapPoints(props), {averagePace, byDistance});
  if (!lines) return null;

  const canRest = resultRest.length > 1 && resultRest.length < resultList.length;
  const groupName = canFiveK ? '５Ｋ分段' : '休息分段';
  return (
    <ChartFrame
      {...props}
      title="分段配速(mm:ss/km)"
      above={
        (canFiveK || canRest) && (
          <TwoPartSwitch
            parts={[groupName, '原始分段']}
            inForce={inGroups ? groupName : '原始分段'}
            onPress={flipGroups}
          />
        )
      }
      axis={{byDistance, flip: flipAxis}}
      labels={[
        {name: '平均配速', isOn: hasAverage, flip: flipAverage},
        {name: '分段配速', isOn: hasPaces, flip: flipPaces},
      ]}
      chart={{
        lines: [levelLine(lines.average, hasAverage, settings), realLine(lines.real, hasPaces, settings)],
        x: byDistance ? {} : undefined,
        left: lines.axis,
        right: lines.axis,
      }}
    />
  );
});
