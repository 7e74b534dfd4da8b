/*
 * Collects the runner's plan for a race and opens the result screen with it. The form holds texts,
 * begun from kept inputs or the start values. The button turns them into settings, refuses a
 * missing time and a plan in which some row would take no time, then keeps the tidy form and
 * navigates.
 */
import {useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {keepToolInputs, toolInput} from '@/shell/toolInputs';
import type {Texts} from '@/tools/page/calculator';
import {Rows} from '@/tools/page/laterRows';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {ScrollView} from '@/ui/ScrollView';
import {palette, space, TOUCH} from '@/ui/theme';
import {type BandForm, formRows, START, toKeep, toSettings} from './bandForm';
import {createPaceJson} from './paceBand';
import {tidyTime} from './typedTimes';

/**
 * Goes by the names in START, so a field without an entry there is not read back. An empty kept
 * text becomes the start value again.
 */
const readForm = (): BandForm =>
  Object.fromEntries(
    Object.entries(START).map(([name, start]) => [name, toolInput(name as keyof BandForm) || start]),
  ) as BandForm;

/** How the runner means to run the race. */
export function MyPaceBand_Input({navigation}: ScreenProps<'MyPaceBand_Input'>) {
  const [form, setForm] = useState(readForm);
  // Merges into the latest form, so changes that follow each other before a render don't undo one
  // another.
  const type = (texts: Texts) => setForm(before => ({...before, ...texts}));

  function toMyPaceBandPage() {
    Keyboard.dismiss();
    const settings = toSettings(form);
    if (settings.finishTime === '0:00') {
      showMessage('\n请输入完赛时间\n');
      return;
    }
    // Nobody makes up for delays that take longer than the race.
    if (createPaceJson(settings).some(({second}) => second <= 0)) {
      showMessage('\r\n超出了本公式的计算范围');
      return;
    }
    // The form may still hold raw digits when the button is pressed. Taking the time from the
    // settings makes the field, the kept input and the result screen show the same one.
    const tidy = {...form, finishTime: settings.finishTime};
    setForm(tidy);
    keepToolInputs(toKeep(tidy), {untilRestart: true});
    navigation.navigate('MyPaceBand_Result', settings);
  }

  const actions = {
    type,
    choose: (name: string, value: string) => type({[name]: value}),
    // Nothing happens here, because only the button leads to the result.
    enter() {},
    leave({field}: {field: string}) {
      // Only the finishing time needs tidying. It is read from the latest form, since the last
      // digits may not have been rendered yet.
      if (field === 'finishTime') setForm(now => ({...now, finishTime: tidyTime(now.finishTime)}));
    },
  };
  return (
    <View style={styles.screen}>
      <AppTitle title="定制马拉松配速表" />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Rows rows={formRows(form)} texts={form} actions={actions} />
        <View style={styles.button}>
          <GradientButton
            label="生成配速表"
            icon="MaterialCommunityIcons/table-large"
            height={TOUCH}
            onPress={toMyPaceBandPage}
          />
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  page: {padding: space.s, paddingBottom: 250},
  button: {marginTop: space.l},
});
