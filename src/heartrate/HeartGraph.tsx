import {useMemo} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {CloseMark} from '@/results/charts/CloseMark';
import {ToPaceFormat} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {HeartRateZone} from '@/types/heartRate';
import type {RunDetail} from '@/types/run';
import {Chart, heightAround} from '@/ui/chart';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {heartBars, SHORTEST_GRAPH} from './graph';

type HeartGraphProps = {
  /** One rate a second from the start of the run, 0 without a reading; never a packed series. */
  heartRateData: readonly number[];
  zone: readonly HeartRateZone[];
  /** The length of the run; as long as the series when left out. */
  totalSecond?: number;
  maxHRList?: RunDetail['maxHRList'];
  title?: string;
  isPhotoing?: boolean;
  /** Called by the close mark; without it there is none. */
  callbackOnSetting?: () => void;
  borderWidth?: number;
  borderColor?: string;
  /** As wide as the window when left out. */
  width?: number;
};

/** The heart rate of a run over its time, in the colours of its zones. */
export function HeartGraph({
  heartRateData,
  zone,
  totalSecond = heartRateData.length,
  maxHRList = [],
  title = '心率(bpm)',
  isPhotoing = false,
  callbackOnSetting,
  borderWidth = 0,
  borderColor,
  width,
}: HeartGraphProps) {
  const window = useWindow();
  const seconds = heartRateData.length;
  // The series of a run under way is one list that grows.
  const graph = useMemo(
    () => heartBars(heartRateData, zone, GlobalState.MAX_HEART_RATE_DATA_COUNT),
    [heartRateData, seconds, zone],
  );
  if (!graph || totalSecond < SHORTEST_GRAPH) return null;

  const {bars, average, ticks, from, to} = graph;
  const end = Math.max(totalSecond, seconds);
  const highest = maxHRList.filter(({val}) => val > 0);
  const showHighest = () =>
    showMessage(
      highest.map(({val, sec}) => `心率 ${val} , 累计 ${sec} 秒`).join('\r\n'),
      undefined,
      '高心率的累计时间',
    );
  return (
    <View style={[styles.box, {borderWidth, borderColor}]}>
      <View style={styles.head}>
        <Text size={11} style={styles.title}>
          {title}
        </Text>
        {highest.length > 0 && !isPhotoing && (
          <Pressable role="button" onPress={showHighest} style={styles.highest}>
            <Text size={10} style={styles.max}>
              Max
            </Text>
          </Pressable>
        )}
        {callbackOnSetting && !isPhotoing && <CloseMark onPress={callbackOnSetting} />}
      </View>
      <View style={styles.chart}>
        <Chart
          width={(width ?? window.width) - 15}
          height={heightAround(to - from)}
          bars={bars}
          left={{min: from, max: to, ticks}}
          x={{min: 0, max: end, ticks: [end / 4, end / 2, (3 * end) / 4], text: ToPaceFormat}}
          lines={
            ticks.includes(average)
              ? [
                  {
                    points: [
                      {x: 0, y: average},
                      {x: end, y: average},
                    ],
                    color: color.averageHearLineColor,
                    dash: [2, 3],
                  },
                ]
              : []
          }
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {borderRadius: 6, backgroundColor: palette.surface},
  head: {flexDirection: 'row', alignItems: 'center', minHeight: 36, paddingLeft: space.s, gap: space.s},
  title: {flex: 1, color: color.zizDetail.hightLightFont},
  highest: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  max: {
    paddingHorizontal: space.xs,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.line,
    color: palette.accent,
  },
  chart: {alignItems: 'center', pointerEvents: 'none'},
});
