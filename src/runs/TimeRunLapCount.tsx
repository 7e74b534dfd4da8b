/*
 * Shows the lap count in three parts, the middle one larger, and on a touch speaks them together
 * with the message about the last lap.
 */
import {Pressable, StyleSheet} from 'react-native';
import {GlobalState} from '@/shell/GlobalState';
import {speak} from '@/shell/speech';
import {Text} from '@/ui/Text';
import {color, space, TOUCH} from '@/ui/theme';
import type {TimeRunState} from './timeRun';
import {lapCount, speakLastFineshLapMsg} from './timeRun/view';

/** Which lap it is. A touch says it, with the distance and pace of the lap before. */
export function TimeRunLapCount({run}: {run: TimeRunState}) {
  const [before, count, after] = lapCount(run);
  // The config is read when the touch comes, not when the line is drawn, so the message goes by
  // the settings of that moment.
  const say = () => speak(`${before}${count}${after} ,${speakLastFineshLapMsg(run, GlobalState.config)}`);
  // Before the start the line is empty and disabled but still drawn, so its minHeight keeps the
  // place free.
  return (
    <Pressable role="button" disabled={!run.started} onPress={say} style={styles.line}>
      {run.started && (
        <>
          <Text size={16} style={styles.text}>
            {before}
          </Text>
          <Text title size={25} style={styles.text}>
            {count}
          </Text>
          <Text size={16} style={styles.text}>
            {after}
          </Text>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
  },
  text: {color: color.zizRun.font},
});
