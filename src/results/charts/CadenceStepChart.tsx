import {memo, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import type {Lap} from '@/types/run';
import {Text} from '@/ui/Text';
import {palette, TOUCH} from '@/ui/theme';
import {ChartFrame} from './ChartFrame';
import {CloseMark} from './CloseMark';
import {cadenceLines} from './cadence';
import {REAL, realLine} from './chartLines';
import type {ChartProps, ChartSize} from './chartProps';
import {useSwitch} from './useSwitch';

type CadenceChartProps = ChartSize &
  ChartProps<'interpolation' | 'cadence_result' | 'labelCadence' | 'labelStepLength' | 'pace_chart_x_dis'> & {
    resultList: readonly Lap[];
    gpsMode?: boolean;
    /** Offers a mark that closes the chart. */
    canClose?: boolean;
  };

const CADENCE = palette.plotOther;
/** A tap on a title goes on to the next view. */
const NEXT = {both: 'cadence', cadence: 'stepLength', stepLength: 'both'} as const;

/** Cadence and stride of each lap. Give it a new key when the laps have changed. */
export const CadenceStepChart = memo(function CadenceStepChart(props: CadenceChartProps) {
  const {settings, resultList, gpsMode, canClose, isPhotoing} = props;
  const [isShown, setShown] = useState(settings.cadence_result);
  const [view, setView] = useState<keyof typeof NEXT>('both');
  const [hasCadence, flipCadence] = useSwitch(settings, 'labelCadence');
  const [hasStep, flipStep] = useSwitch(settings, 'labelStepLength');
  const [byDistance, flipAxis] = useSwitch(settings, 'pace_chart_x_dis');

  const lines = isShown && cadenceLines(resultList, {gpsMode, byDistance});
  if (!lines) return null;

  const {average} = lines;
  const shown = [
    {
      key: 'cadence',
      title: `步频(${average.cadence}spm)`,
      color: CADENCE,
      axis: {...lines.cadence.axis, color: CADENCE},
      line: realLine(lines.cadence.points, hasCadence, settings),
      label: {name: '步频', isOn: hasCadence, flip: flipCadence},
    },
    {
      key: 'stepLength',
      title: `步幅(${average.stepLength}m)`,
      color: REAL,
      axis: {...lines.stepLength.axis, color: REAL},
      line: realLine(lines.stepLength.points, hasStep, settings),
      label: {name: '步幅', isOn: hasStep, flip: flipStep},
    },
  ].filter(({key}) => view === 'both' || view === key);

  const title = ({title, color}: (typeof shown)[number]) => (
    <Pressable role="button" onPress={() => setView(NEXT[view])} style={styles.title}>
      <Text size={11} style={{color}}>
        {title}
      </Text>
    </Pressable>
  );
  return (
    <ChartFrame
      {...props}
      title={
        <View style={styles.row}>
          {title(shown[0])}
          {canClose && !isPhotoing && <CloseMark onPress={() => setShown(false)} />}
        </View>
      }
      above={shown[1] && title(shown[1])}
      axis={{byDistance, flip: flipAxis}}
      labels={shown.map(({label}) => label)}
      chart={{
        lines: shown.map(({line, color}, index) => ({...line, color, right: index === 1, labelAt: [0, -11]})),
        x: byDistance ? {} : undefined,
        left: shown[0].axis,
        right: shown[shown.length - 1].axis,
      }}
    />
  );
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  title: {minHeight: TOUCH, justifyContent: 'center'},
});
