/*
 * Shows the question that a step raises as a popup with two answers, and renders nothing while
 * none is open. The NO button and closing the popup both send 'no', so that dismissing it can't
 * count as a yes.
 */
import {StyleSheet, View} from 'react-native';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {color, space} from '@/ui/theme';
import {openQuestion} from '../planRun';
import type {PartProps} from './parts';

/** Asks before a step that may be a mistake. The run closes it when nobody answers, or when it goes on by itself. */
export function StepQuestion({run, press}: PartProps) {
  // Read anew from the run at each render. No state in here says whether the popup is open, so it
  // goes as soon as the run has no question left.
  const question = openQuestion(run);
  if (!question) return null;
  return (
    <Popup visible onClose={press('no')}>
      <View style={styles.box}>
        <Text size={18} style={styles.text}>
          {question.text.trim()}
        </Text>
        <View style={styles.answers}>
          <View style={styles.answer}>
            <GradientButton label="NO" height={60} color1="gray" onPress={press('no')} />
          </View>
          <View style={styles.answer}>
            <GradientButton
              label={question.yes}
              height={60}
              color1={color.zizRun.run}
              onPress={press('yes')}
            />
          </View>
        </View>
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  box: {padding: space.l, gap: space.xl},
  text: {textAlign: 'center'},
  answers: {flexDirection: 'row', gap: space.m},
  answer: {flex: 1},
});
