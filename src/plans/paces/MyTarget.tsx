/*
 * Lets the runner type a marathon target and derives the own pace group from it. The typed digits
 * are local state until `set` accepts them; then the target and its paces are saved together, so
 * that the two agree. Both leaving the field and the button go through `set`, but the button alone
 * also closes the view. The chart below reads the saved paces, not the typed digits.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {saveSettings, useSettings} from '@/shell/settings';
import {TypedField} from '@/shell/TypedField';
import {GradientButton} from '@/ui/GradientButton';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {fixedFontSize, space} from '@/ui/theme';
import {Note} from '../Note';
import {MyPaceChart} from './MyPaceChart';
import {getPaceDataByFinishTime, isTarget} from './targetGroup';

const HOW_TO_USE =
  '在 [跑步] - [跑步 - 完赛成绩分组] 画面，\r\n轻触【我】可以按“目标成绩”来训练，\r\n长按【我】可以重新设置“目标成绩”。';

/** Makes the runner's own group. */
export const resetMyPaceData = (target: string) =>
  saveSettings({myPaceData: {...getPaceDataByFinishTime(target), name: '我'}, myFinishTime: target});

export type TargetProps = {
  /** On the page; a dialog has its own way out. */
  isPage: boolean;
  /** The groups of the editor have changed. */
  onChange?: () => void;
  /**
   * Closes the popup or leaves the page, once the input has been accepted.
   */
  onDone: () => void;
};

/** The marathon time that the runner aims at, and the paces that lead there. */
export function MyTarget({isPage, onChange, onDone}: TargetProps) {
  const {myFinishTime} = useSettings();
  // Bare digits without the colon: "255" is shown as "2:55", while a single digit stays as it is.
  // Hence the field allows four characters but three digits. "255" also stands in when no target
  // is stored.
  const [typed, setTyped] = useState(myFinishTime || '255');

  // Tells whether the target was accepted. On a refusal nothing is saved and the view stays open,
  // since the button calls `onDone` on true alone.
  function set(target: string, refusal: string): boolean {
    if (!isTarget(target)) {
      showMessage(refusal);
      return false;
    }
    resetMyPaceData(target);
    onChange?.();
    return true;
  }

  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <View style={styles.line}>
        <Text size={15}>我的全马完赛目标</Text>
        <TypedField
          label="我的全马完赛目标"
          value={typed.replace(/^(.)(.+)/, '$1:$2')}
          maxLength={4}
          maxDigits={3}
          editable
          onType={setTyped}
          onLeave={digits => set(digits, '\n我的目标超出范围 : 200~615\n')}
          style={styles.target}
        />
      </View>
      <MyPaceChart />
      <GradientButton
        icon="MaterialCommunityIcons/checkbox-marked-outline"
        label="  确定"
        height={40}
        onPress={() => set(typed, '\n我的目标超出范围 : 200~615之间\n') && onDone()}
      />
      {isPage && <Note text={HOW_TO_USE} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {padding: space.m, gap: space.s},
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
  },
  target: {width: 80, fontSize: fixedFontSize(20)},
});
