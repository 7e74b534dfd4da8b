/*
 * Makes the pace table of a half or a full marathon from a finishing time. The time comes from a
 * preset button or from the typed field, and both end in accept, which tidies it, shows it and
 * keeps it under the key of that race. Race then divides the seconds by the distance and hands
 * pace and time to PaceChart.
 */
import {useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {ToPaceFormat} from '@/shell/CommonUtil';
import {toolInput} from '@/shell/toolInputs';
import {FULL} from '@/tools/page/figures';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {ScrollView} from '@/ui/ScrollView';
import {Tabs} from '@/ui/Tabs';
import {palette, space, TOUCH} from '@/ui/theme';
import {keepFinishTime} from './finishTime';
import {PaceChart} from './PaceChart';
import {TimeField} from './TimeField';
import {DIGITS, tidyTime, worthOf} from './typedTimes';

/** Nobody needs a table for a slower race: 7:15. */
const SLOWEST = 715;

/**
 * The presets are typed digits without the colon, split at the spaces; each one is both the label
 * of its button and the input of accept.
 */
const RACES = {
  full: {
    label: '全程完赛时间',
    key: 'finish_input',
    km: FULL,
    presets: '230 245 300 315 330 345 400 415 430 445 500 530 600 615',
  },
  half: {
    label: '半程完赛时间',
    key: 'finish_input2',
    km: 21.098,
    presets: '110 120 130 145 200 215 230 245 300 315',
  },
} as const;

function Race({race}: {race: keyof typeof RACES}) {
  const {label, key, km, presets} = RACES[race];
  // For the full race this reads finish_input_time, the same input that BackupPaceChart starts
  // from, so the name has to stay the same in both.
  const [text, setText] = useState(toolInput(`${key}_time`) || '3:30');
  const seconds = worthOf(text) * 60;

  // Has no limit of its own: the test against SLOWEST stands at the field, and the presets, 615 at
  // most, lie below it.
  function accept(digits: string) {
    const time = tidyTime(digits);
    setText(time);
    keepFinishTime(key, time);
  }
  // The field fills missing digits with zeros on the right before it compares. At three digits, 4
  // counts as 400 and is accepted, while 8 counts as 800, lies above 715 and is neither tidied nor
  // kept.
  return (
    <View style={styles.page}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.bar}
        contentContainerStyle={styles.presets}
      >
        {presets.split(' ').map(digits => (
          <GradientButton
            key={digits}
            label={digits}
            width={TOUCH + 6}
            height={32}
            onPress={() => {
              // Takes the focus from the field before the preset arrives. If the field is left
              // only afterwards, TimeField finds that its digits are no longer the value and drops
              // them, so they can't replace the preset.
              Keyboard.dismiss();
              accept(digits);
            }}
          />
        ))}
      </ScrollView>
      <TimeField
        label={label}
        value={text}
        onType={setText}
        onLeave={digits => Number(digits.padEnd(DIGITS, '0')) <= SLOWEST && accept(digits)}
      />
      <PaceChart paceSecond={seconds / km} finishTime={ToPaceFormat(seconds)} isFull={race === 'full'} />
    </View>
  );
}

/** The pace that a finish time takes, and the times on the way. */
export const Finish = () => (
  <View style={styles.page}>
    <AppTitle title="马拉松配速表" />
    <Tabs
      first={1}
      tabs={[
        {title: '半马', page: <Race race="half" />},
        {title: '全马', page: <Race race="full" />},
      ]}
    />
  </View>
);

/**
 * Without growth the bar of presets stays at its own height and leaves the rest of the page to the
 * chart.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: palette.surface},
  bar: {flexGrow: 0, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: palette.line},
  presets: {alignItems: 'center', gap: space.s, minHeight: TOUCH + space.xs, paddingHorizontal: space.s},
});
