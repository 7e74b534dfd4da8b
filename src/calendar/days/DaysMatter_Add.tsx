/*
 * Collects a race day in a form and stores it with addDay. Each input has its own state until the
 * button runs confirm, which checks the name, then the date, and stops with a message at the first
 * that fails. The screen is left only when addDay reports success; otherwise what was typed stays
 * for another try.
 */
import dayjs from 'dayjs';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {ClockFields, clockText, type TypedClock} from '@/shell/ClockFields';
import {DateInput} from '@/shell/DateInput';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {FormField, FormRow} from '@/ui/Form';
import {GradientButton} from '@/ui/GradientButton';
import {ScrollView} from '@/ui/ScrollView';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {addDay} from './countdownList';
import {PictureBox} from './PictureBox';

/** A new day to count down to. */
export function DaysMatter_Add() {
  const [name, setName] = useState('');
  const [date, setDate] = useState('');
  // Fields left empty are stored as 00:00:00, since clockText reads an empty text as 0.
  const [clock, setClock] = useState<TypedClock>(['', '', '']);
  const [isDefault, setIsDefault] = useState(false);
  // The chosen picture travels beside the day, whose avatarSource is sent empty; addDay gets both.
  const [picked, setPicked] = useState<string>();
  // Disables the button while the day is being stored, so a second press doesn't add it again.
  const [isSaving, setIsSaving] = useState(false);
  const leave = useLeave();

  async function confirm() {
    if (!name) {
      showMessage('\r\n请输入比赛名称\n');
      return;
    }
    // Accepts months and days with one digit or two and asks for strict parsing. The format call
    // below then writes "2025-3-9" as "2025-03-09", the form that daysBetween needs to build its
    // ISO text.
    const day = dayjs(date, ['YYYY-MM-DD', 'YYYY-M-D'], true);
    if (!day.isValid()) {
      showMessage('\r\n请输入正确的日期\n');
      return;
    }
    setIsSaving(true);
    const isStored = await addDay({
      day: {
        name,
        date: day.format('YYYY-MM-DD'),
        time: clockText(clock),
        fontColor: 'black',
        avatarSource: '',
        isDefault,
      },
      picked,
    });
    setIsSaving(false);
    if (isStored) leave();
  }

  return (
    <View style={styles.screen}>
      <AppTitle title="新增比赛日" />
      <ScrollView contentContainerStyle={styles.form}>
        <FormRow label="比赛名称">
          <FormField
            label="比赛名称"
            value={name}
            onChangeText={setName}
            maxLength={28}
            placeholder="马拉松"
          />
        </FormRow>
        <FormRow label="比赛日期">
          <DateInput date={date} callbackSetDate={setDate} maxDay="2099-12-31" />
        </FormRow>
        <FormRow label="开始时间">
          <ClockFields value={clock} onChange={setClock} />
        </FormRow>
        <View style={styles.row}>
          <Text size={13} style={styles.choice}>
            下次启动时，显示该倒计时
          </Text>
          <Switch label="下次启动时，显示该倒计时" value={isDefault} onValueChange={setIsDefault} />
        </View>
        <PictureBox picked={picked} onPick={setPicked} />
        <GradientButton label="确定" height={TOUCH} disabled={isSaving} onPress={confirm} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  form: {padding: space.m, gap: space.m},
  row: {flexDirection: 'row', alignItems: 'center', minHeight: TOUCH},
  choice: {flex: 1, color: palette.ink},
});
