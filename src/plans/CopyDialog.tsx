/*
 * Asks for a start date and plans a set of days again from there on. The dialog doesn't know what
 * it copies: the caller supplies the texts and a function that turns the date into new plan days,
 * which are then stored among the runner's own. It closes itself through the caller once storing
 * has succeeded.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {getSysDate} from '@/shell/CommonUtil';
import {DateInput} from '@/shell/DateInput';
import {readTypedDate} from '@/shell/typedDate';
import type {PlanDay} from '@/types/plan';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {copyToMyPlans} from './planCopies';

type CopyDialogProps = {
  visible: boolean;
  title: string;
  /** What is copied, and what is said behind the date. */
  what: string;
  length: string;
  /**
   * Called when the button is pressed and the date could be read, with that date as the first day
   * of the copies.
   */
  copiesFrom: (day: string) => PlanDay[];
  onClose: () => void;
};

/** Asks from which day on some days are planned again. */
export function CopyDialog({visible, title, what, length, copiesFrom, onClose}: CopyDialogProps) {
  // The typed text outlives closing as long as the caller keeps the dialog mounted and merely
  // switches `visible`.
  const [day, setDay] = useState('');

  // An unreadable date brings a message, and a copy that doesn't succeed closes nothing; either
  // way the dialog stays open with the date still in its field.
  async function copy() {
    const start = readTypedDate(day);
    if (!start) showMessage('\r\n请输入正确的日期\n');
    else if (await copyToMyPlans(copiesFrom(start))) onClose();
  }

  // The earliest day given to the input is the first of the current month, not today: on
  // 2024-05-17 it is 2024-05-01.
  return (
    <Popup visible={visible} title={title} width={340} onClose={onClose}>
      <View style={styles.content}>
        <Text size={14} style={styles.text}>
          {what}
        </Text>
        <View style={styles.line}>
          <Text size={14}>复制到 </Text>
          <DateInput
            date={day}
            callbackSetDate={setDay}
            minDay={`${getSysDate().slice(0, 7)}-01`}
            maxDay="2099-12-31"
          />
          <Text size={14}>{length}</Text>
        </View>
        <Text size={13} style={[styles.text, styles.warning]}>
          {'⚠\uFE0F将覆盖已有计划⚠\uFE0F'}
        </Text>
        <GradientButton
          icon="MaterialCommunityIcons/content-copy"
          label="  复制"
          height={40}
          onPress={copy}
        />
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  content: {gap: space.m, padding: space.l, paddingTop: 0},
  text: {textAlign: 'center'},
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center'},
  warning: {color: palette.alarm},
});
