import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {GetPercent2} from '@/shell/CommonUtil';
import {JobProgress} from '@/shell/JobProgress';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWork} from './work';

/** Shows the work under way. Hidden, it leaves a line under the title, and the work goes on. */
export function WorkDialog() {
  const progress = useWork();
  const [isHidden, setIsHidden] = useState(!!progress);
  if (!progress) {
    if (isHidden) setIsHidden(false);
    return null;
  }
  const {no, max, message = ''} = progress;
  if (isHidden) {
    return (
      <Pressable role="button" aria-label={message} onPress={() => setIsHidden(false)} style={styles.line}>
        <Text size={13} style={styles.lineText}>
          {message} {max > 1 && GetPercent2(no, max)}
        </Text>
      </Pressable>
    );
  }
  return (
    <Popup visible width={290} onClose={() => setIsHidden(true)}>
      <View style={styles.dialog}>
        <Text style={styles.message}>{message}</Text>
        <JobProgress progress={progress} />
        <GradientButton label="在后台继续" height={TOUCH} onPress={() => setIsHidden(true)} />
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  dialog: {padding: space.m, gap: space.m},
  message: {textAlign: 'center'},
  line: {minHeight: TOUCH, justifyContent: 'center', backgroundColor: palette.raised},
  lineText: {textAlign: 'center', color: palette.accent},
});
