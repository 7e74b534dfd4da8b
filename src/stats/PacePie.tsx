import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {Pie} from '@/ui/chart';
import {Icon} from '@/ui/Icon';
import {ProgressBar} from '@/ui/ProgressBar';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {Block} from './Block';
import type {PaceBin} from './paceBins';
import type {Progress} from './useEfforts';

type PacePieProps = {
  bins: readonly PaceBin[];
  /** Whole runs, not their laps, were sorted. */
  byRuns: boolean;
  summary: string;
  count: number;
  hasPace: boolean;
  hasHeartRate: boolean;
  isPhotoing: boolean;
  onSettings: () => void;
};

/** How far was run in each pace zone. */
export function PacePie({
  bins,
  byRuns,
  summary,
  count,
  hasPace,
  hasHeartRate,
  isPhotoing,
  onSettings,
}: PacePieProps) {
  const {width} = useWindow();
  const paceText = ({pace}: PaceBin) => (hasPace ? pace : '');
  const heartText = ({heartRate}: PaceBin) => (hasHeartRate && heartRate > 0 ? `♡${heartRate}` : '');
  const slices = bins.map(bin => {
    const effort = `${paceText(bin) && `@${paceText(bin)}`}${heartText(bin)}`;
    return {
      value: bin.km,
      color: bin.color,
      label: `${bin.km} km${effort && `\u200b${effort}`}\r\n${bin.share}%`,
    };
  });

  function explain(index: number) {
    const bin = bins[index];
    const heart = heartText(bin);
    showMessage(
      `\r\n配速：${paceText(bin)}\u3000\r\n距离：${bin.km} km\r\n${heart && `心率：${heart}\r\n`}比例：${bin.share} %\r\n`,
    );
  }

  return (
    <Block title={`${byRuns ? '平均' : '分段'}配速・跑量`} summary={`${summary}\n${count}次`}>
      <View style={styles.pie}>
        <Pie width={width - 20} height={240} slices={slices} onPress={explain} />
      </View>
      <View style={styles.foot}>
        <View style={styles.legend}>
          {bins.map(({from, to, color}, index) => (
            <View key={from} style={styles.entry}>
              <View style={[styles.swatch, {backgroundColor: color}]} />
              <Text size={10}>
                {index > 0 && from} - {index < bins.length - 1 && to}
              </Text>
            </View>
          ))}
        </View>
        {!isPhotoing && (
          <Pressable role="button" aria-label="设置配速区间" onPress={onSettings} style={styles.gear}>
            <Icon name="MaterialCommunityIcons/cog-outline" color={palette.muted} />
          </Pressable>
        )}
      </View>
    </Block>
  );
}

/** Until all runs have copies of their laps. */
export const CopyProgress = ({done, all}: Progress) => (
  <View style={styles.progress}>
    <Text size={11} style={styles.text}>
      正在整理分段数据 {done} / {all}
    </Text>
    <ProgressBar part={done / all} width={120} />
  </View>
);

const styles = StyleSheet.create({
  pie: {alignItems: 'center'},
  foot: {flexDirection: 'row', alignItems: 'center', paddingLeft: space.s},
  legend: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', rowGap: space.xs},
  entry: {width: '33%', flexDirection: 'row', alignItems: 'center', gap: space.xs},
  swatch: {width: 10, height: 10, borderRadius: 2},
  gear: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  progress: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    padding: space.s,
  },
  text: {color: palette.muted},
});
