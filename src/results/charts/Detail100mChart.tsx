import type {LapSplit} from '@/types/run';
import {ChartFrame} from './ChartFrame';
import {levelLine, realLine} from './chartLines';
import type {ChartProps, ChartSize} from './chartProps';
import {isByKilometre, splitLines} from './splits';
import {TwoPartSwitch} from './TwoPartSwitch';
import {useSwitch} from './useSwitch';

type SplitChartProps = ChartSize &
  ChartProps<'interpolation' | 'labelPlan' | 'labelReal' | 'secFlg'> & {
    splitResult?: readonly LapSplit[];
  };

/** How one lap went: each 100 m of it, or each kilometre of a long one. */
export function Detail100mChart(props: SplitChartProps) {
  const {settings, splitResult = [], height = 150} = props;
  const [hasAverage, flipAverage] = useSwitch(settings, 'labelPlan');
  const [hasReal, flipReal] = useSwitch(settings, 'labelReal');
  const [wantsSeconds, flipSeconds] = useSwitch(settings, 'secFlg');

  const byKilometre = isByKilometre(splitResult);
  const inSeconds = wantsSeconds && !byKilometre;
  const lines = splitLines(splitResult, inSeconds);
  if (!lines) return null;

  const unit = inSeconds ? '秒数' : '配速';
  return (
    <ChartFrame
      {...props}
      height={height}
      title={` ${byKilometre ? 1000 : 100}m 分段`}
      above={
        !byKilometre && (
          <TwoPartSwitch parts={[' 秒数 ', ' 配速 ']} inForce={` ${unit} `} onPress={flipSeconds} />
        )
      }
      labels={[
        {name: `平均${unit}`, isOn: hasAverage, flip: flipAverage},
        {name: `实际${unit}`, isOn: hasReal, flip: flipReal},
      ]}
      chart={{
        lines: [levelLine(lines.average, hasAverage, settings), realLine(lines.real, hasReal, settings)],
        x: {},
        left: lines.axis,
      }}
    />
  );
}
