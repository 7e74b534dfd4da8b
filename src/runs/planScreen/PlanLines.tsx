/*
 * Draws the lines about the plan: the current lap, the next one and the progress through the
 * workout. Each is worked out anew from the run and wrapped in `Line`, which makes the whole row a
 * button whose press goes to the run. Settings can hide the two lap lines, while the progress
 * depends on the run alone.
 */
import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {useSettings} from '@/shell/settings';
import {ProgressBar} from '@/ui/ProgressBar';
import {Text} from '@/ui/Text';
import {color, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {FittedLine} from '../cells/FittedLine';
import {currentLap, nextLap} from '../planRun';
import type {PartProps} from './parts';

/** The plan of the lap under way, or of the one before the rest. A touch says it. */
export function CurrentLapLine({run, press}: PartProps) {
  const {currentGroup} = useSettings();
  const lap = currentLap(run);
  if (!currentGroup) return null;
  // Without a lap at `curNo`, as before the start, this is null and the line is drawn empty, so it
  // keeps its height.
  const pieces = lap && [
    {text: `${run.mode === 'running' ? '当前组' : '上一组'}: ${lap.place}`},
    {text: ` ${lap.distance}`, isMarked: true},
    {text: `@${lap.pace}  时间${lap.time}`},
  ];
  return (
    <Line onPress={press('sayCurrent')}>
      <FittedLine size={18} pieces={pieces ?? []} />
    </Line>
  );
}

export function NextLapLine({run, press}: PartProps) {
  const {nextGroup} = useSettings();
  const lap = nextLap(run);
  if (!nextGroup) return null;
  // `per100m` is null for laps under 200 m, and then the time stands alone: a 400 m lap at 3:45
  // adds "100m(22.5)".
  const per100m = lap?.per100m ? `  100m(${lap.per100m})` : '';
  return (
    <Line onPress={press('sayNext')}>
      <FittedLine
        size={22}
        pieces={
          lap
            ? [
                {text: `下一组: ${lap.place} ${lap.distance}@`, size: 18},
                {text: lap.pace, isMarked: true},
              ]
            : []
        }
      />
      <FittedLine size={18} pieces={lap ? [{text: `时间${lap.time}${per100m}`}] : []} />
    </Line>
  );
}

/** How many of the laps are done. */
export function ProgressLine({run: {started, speedList, curNo}, press}: PartProps) {
  const width = useWindow().width - 20;
  const laps = speedList.length;
  // A single lap has no progress to show. Otherwise the lap under way counts too: with `curNo` 2
  // of 8 laps the text is 3 / 8 and the bar is at 0.375.
  if (!started || laps < 2) return null;
  return (
    <Line onPress={press('sayProgress')}>
      <View style={{width}}>
        <Text title size={22} style={styles.count}>
          {curNo + 1} / {laps}
        </Text>
        <ProgressBar
          part={(curNo + 1) / laps}
          width={width}
          barColor={color.zizRun.font}
          trackColor={color.zizRun.bg2}
        />
      </View>
    </Line>
  );
}

/**
 * The minimum height keeps even an empty line large enough to touch.
 */
const Line = ({onPress, children}: {onPress: () => void; children: ReactNode}) => (
  <Pressable role="button" onPress={onPress} style={styles.line}>
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  line: {minHeight: TOUCH, alignItems: 'center', justifyContent: 'center'},
  count: {color: 'yellow', textAlign: 'right', marginBottom: space.xs},
});
