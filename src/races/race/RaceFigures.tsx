import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {getTime, ToPaceFormat} from '@/shell/CommonUtil';
import {speak, speakTimeString} from '@/shell/speech';
import {Text} from '@/ui/Text';
import {color, space, TOUCH} from '@/ui/theme';
import {aheadOfPlan, averagePace, delaySecond, kilometresOfRace, neededPace, splitSecond} from './figures';
import type {RaceState} from './state';

type Figure = {label: string; value: ReactNode};

/** When the next sign is planned, and the pace that the rest of the race needs. A touch says it. */
export function NextSign({run}: {run: RaceState}) {
  const needed = neededPace(run);
  const figures = [
    {label: '计划时间', value: run.line ? kilometresOfRace(run)[run.curK - 1].planTime : ''},
    {label: '理论配速', value: needed < 0 ? '-:--' : ToPaceFormat(needed)},
  ];
  return <Figures figures={figures} onPress={() => speak(`理论配速 ${speakTimeString(needed)}`)} />;
}

/** The start, and from the first sign on how the last kilometre went. */
export function LastSign({run}: {run: RaceState}) {
  const {started, gun, line, curK, lastK} = run;
  if (!started) return null;
  const row = kilometresOfRace(run)[lastK - 1];
  if (curK === 1 || !row) {
    return (
      <Figures
        figures={[
          {label: '发令', value: getTime(gun)},
          {label: '起跑', value: line ? getTime(line) : '--:--:--'},
          {label: '晚', value: line ? ToPaceFormat(delaySecond(run)) : '--'},
        ]}
      />
    );
  }
  const average = Number(averagePace(run));
  const tell = () => {
    const [split, difference, pace] = [
      splitSecond(run, lastK),
      Math.abs(aheadOfPlan(run, lastK, row.planSecond)),
      average,
    ].map(speakTimeString);
    speak(`最近1Km ${split},\n比计划 ${row.delayFlag} ${difference},\n平均配速 ${pace},`, true);
  };
  return (
    <View>
      <Figures
        onPress={tell}
        figures={[
          {label: '最近1Km', value: row.cur1kTime},
          {label: '比计划', value: row.delayFlag + row.delay},
        ]}
      />
      <Figures
        onPress={tell}
        figures={[
          {label: '累计距离', value: row.name},
          {label: '平均配速', value: ToPaceFormat(average)},
        ]}
      />
    </View>
  );
}

const Figures = ({figures, onPress}: {figures: Figure[]; onPress?: () => void}) => (
  <Pressable role={onPress && 'button'} disabled={!onPress} onPress={onPress} style={styles.row}>
    {figures.map(({label, value}) => (
      <View key={label} style={styles.figure}>
        <Text size={12} style={styles.label}>
          {label}
        </Text>
        <Text title size={22} numberOfLines={1} adjustsFontSizeToFit style={styles.value}>
          {value}
        </Text>
      </View>
    ))}
  </Pressable>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', minHeight: TOUCH, gap: space.s},
  figure: {flex: 1, alignItems: 'center'},
  label: {color: color.zizRun.font, opacity: 0.8},
  value: {color: color.zizRun.font},
});
