/*
 * Draws the row of buttons that belongs to a pace table: share a PDF, copy a text and, where there
 * is one, start a workout. The caller passes functions, and each runs only when its button is
 * pressed, so drawing the row builds no document.
 */
import {CommonActions, useNavigation} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';
import {writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {sharePdf} from '@/records/formats';
import type {PlanItem} from '@/types/plan';
import {GradientButton, type GradientButtonProps} from '@/ui/GradientButton';
import {space} from '@/ui/theme';

type ShareButtonsProps = {
  /** Made when it is asked for. */
  pdf: () => {name: string; html: string};
  txt: () => string;
  /**
   * Without it there is no button for running, as in BackupPaceChart.
   */
  workout?: () => {planDesc: string; planList: PlanItem[]};
  /** A button in front of them. */
  first?: Pick<GradientButtonProps, 'label' | 'icon' | 'onPress'>;
};

/** What can be done with a pace table: print it, paste it elsewhere, run it. */
export function ShareButtons({pdf, txt, workout, first}: ShareButtonsProps) {
  const navigation = useNavigation();

  function createPdf() {
    const {name, html} = pdf();
    void sharePdf(name, html);
  }
  async function copyTxt() {
    const isCopied = await writeClipboard(txt());
    showMessage(isCopied ? '\r\n配速表已经拷贝，可以到其他app粘贴。' : '\r\n没有拷贝成功');
  }

  // An entry that is undefined stands for a button the caller didn't ask for; the drawing skips
  // it.
  const buttons: ShareButtonsProps['first'][] = [
    first,
    {label: 'pdf 分享', icon: 'MaterialCommunityIcons/share-variant', onPress: createPdf},
    {label: 'txt 拷贝', icon: 'MaterialCommunityIcons/content-copy', onPress: copyTxt},
    workout && {
      label: '去跑步',
      icon: 'MaterialCommunityIcons/run',
      onPress: () => navigation.dispatch(CommonActions.navigate('Interval_Edit', workout())),
    },
  ];
  return (
    <View style={styles.bar}>
      {buttons.map(
        button =>
          button && (
            <View key={button.label} style={styles.button}>
              <GradientButton height={40} iconSize={14} fontSize={13} {...button} />
            </View>
          ),
      )}
    </View>
  );
}

/**
 * Equal shares of the width, whether two, three or four buttons are drawn.
 */
const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: space.xs, padding: space.xs},
  button: {flex: 1},
});
