/*
 * Draws the planned paces of a race beside a level line for the even pace, either by kilometre or
 * by 5 km splits. That choice and the two label switches live in the app's settings: a tap changes
 * them, and useSettings brings the new values back into the chart.
 */
import {ChartFrame} from '@/results/charts/ChartFrame';
import {levelLine, realLine} from '@/results/charts/chartLines';
import {TwoPartSwitch} from '@/results/charts/TwoPartSwitch';
import {changeSettings, useSettings} from '@/shell/settings';
import {bandPoints} from './bandPoints';
import type {PaceBandRow} from './paceBand';

type PaceBandChartProps = {
  paceList: readonly PaceBandRow[];
  distance: number;
  finishTime: string;
  isPhotoing: boolean;
};

/**
 * The switch gets these texts as its parts and again as the one in force, so both uses must stay
 * equal.
 */
const SPLITS = '５Ｋ分段';
const KILOMETRES = '原始分段';

/** The planned paces as a line beside the even one. */
export function PaceBandChart({paceList, isPhotoing, ...race}: PaceBandChartProps) {
  const settings = useSettings();
  const {labelPlan, labelReal, fiveKFlg} = settings;
  // Worked out without regard to the switch, so both kinds of points share one axis.
  const {kilometres, splits, even, axis} = bandPoints(paceList, race);
  return (
    <ChartFrame
      title="分段配速(mm:ss)"
      above={
        !isPhotoing && (
          <TwoPartSwitch
            parts={[SPLITS, KILOMETRES]}
            inForce={fiveKFlg ? SPLITS : KILOMETRES}
            onPress={() => changeSettings({fiveKFlg: !fiveKFlg})}
          />
        )
      }
      labels={[
        {name: '平均配速', isOn: !!labelPlan, flip: () => changeSettings({labelPlan: !labelPlan})},
        {name: '分段配速', isOn: !!labelReal, flip: () => changeSettings({labelReal: !labelReal})},
      ]}
      isPhotoing={isPhotoing}
      chart={{
        x: {},
        left: axis,
        lines: [
          levelLine(even, !!labelPlan, settings),
          realLine(fiveKFlg ? splits : kilometres, !!labelReal, settings),
        ],
      }}
    />
  );
}
