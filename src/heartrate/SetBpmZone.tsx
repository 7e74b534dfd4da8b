/*
 * Edits the maximum and resting heart rate, the zones, and the spoken warnings above and below a
 * limit. useZoneSettings holds the values: type and typeLimit change them as the runner types, and
 * store is called when an edit is finished. Text fields store on losing focus, while switches,
 * presets and the zone table have no such moment and store right after their change. The large
 * button stores once more and leaves.
 */
import type {ReactNode} from 'react';
import {Keyboard, Pressable, StyleSheet, View} from 'react-native';
import {copyJson, delNoNumber} from '@/shell/CommonUtil';
import {epsonZone, garmin935Zone, garminFenix3Zone} from '@/shell/presets/zones';
import {speak} from '@/shell/speech';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {TextInput, type TextInputProps} from '@/ui/TextInput';
import {color, palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {useZoneSettings} from './useZoneSettings';
import {WaysToRun} from './WaysToRun';
import {ZoneTable} from './ZoneTable';
import type {Limit} from './zoneSettings';

/**
 * The order decides the labels, which are numbered from 1. The memo of the first zone is the React
 * key, so it has to differ between the presets.
 */
const PRESETS = [garmin935Zone, epsonZone, garminFenix3Zone];

/**
 * Line breaks of the template are shown as they are, so indenting these lines would indent the
 * text on the screen.
 */
const ABOUT_ZONES = `不同的系统，区间的百分比范围不一样。比如跑力训练法中的强度：
I 间歇 96-100%：很吃力，提高最大摄氧量
A 无氧耐力 89-95%：吃力，提高耐乳酸的能力
T 乳酸门槛 85-88%：有些吃力，提高乳酸门槛
M 马拉松配速 75-84%：舒适，适应比赛的配速
E 轻松跑 59-74%：很轻松，打好有氧基础
您可以设置自己的区间。最大心率减去静息心率，就是储备心率。随着体能的提高，静息心率会下降，储备心率会增加。`;

const WAYS = [
  '[跑步]-[ZIZ-训练计划]-[编辑训练计划]-[跑步]',
  '[跑步]-[跑步-完赛成绩分组]-[编辑训练计划]-[跑步]',
  '[跑步]-[跑步-自由设定配速]-[编辑训练计划]-[跑步]',
  '[跑步]-[跑步-无配速计划]-[编辑跑步目标]-[跑步]',
  '[跑步]-[赛道-马拉松比赛]-[编辑比赛目标]-[马拉松 Stridon]',
];

/** The runner's heart rates, the zones that follow from them, and the limits at which a run speaks up. */
export function SetBpmZone({route: {params}}: ScreenProps<'SetBpmZone'>) {
  // The screen may be opened without params. Then from is undefined, which differs from TOOL_LIST,
  // and the warning limits are shown.
  const {description, from, callbackOnSetting} = params ?? {};
  const {maxHR, restHR, zone, warnHR, type, typeLimit, store} = useZoneSettings(callbackOnSetting);
  const leave = useLeave();

  // field, rate and limitRows are called as plain functions, not used as components. A component
  // defined in here would be a new type on each render, and its input would be mounted again and
  // lose focus at every key. The arrow around store keeps the blur event from arriving as its
  // argument, which would look like store(true).
  const field = (label: string, props: TextInputProps) => (
    <Field aria-label={label} onBlur={() => store()} {...props} />
  );
  const rate = (label: string, value: string, change: (digits: string) => void) =>
    field(label, {
      value,
      maxLength: 3,
      inputMode: 'numeric',
      // inputMode only chooses the keyboard; pasted text can hold other characters, so it goes
      // through delNoNumber before it is taken over.
      onChangeText: text => change(delNoNumber(text)),
    });
  // The same two rows for either limit: the rate with its switch, then the words to speak with a
  // button to hear them. The limit picks the entry in warnHR, and the word goes into the labels.
  const limitRows = (limit: Limit, word: '超过' | '低于') => (
    <>
      <Row label={`${word}该心率则提示`}>
        {rate(`${word}该心率则提示`, warnHR[limit].value, value => typeLimit(limit, {value}))}
        <Text size={13}>次/分</Text>
        <Switch
          label={`${word}时提示`}
          value={warnHR[limit].enable}
          onValueChange={enable => {
            // The order counts: store runs in the same tap, before the next render, so it relies
            // on the new value having been put in already.
            typeLimit(limit, {enable});
            store();
          }}
        />
      </Row>
      <Row label={`${word}时提示语音`}>
        {field(`${word}时提示语音`, {
          value: warnHR[limit].message,
          maxLength: 10,
          placeholder: `${word}时的提示`,
          onChangeText: message => typeLimit(limit, {message}),
          style: styles.message,
        })}
        <Pressable
          role="button"
          aria-label={`试听${word}时的提示`}
          onPress={() => speak(warnHR[limit].message)}
          style={styles.speaker}
        >
          <Icon name="MaterialCommunityIcons/volume-high" size={22} color={palette.accent} />
        </Pressable>
      </Row>
    </>
  );
  return (
    <View style={styles.screen}>
      <AppTitle title={description} />
      <Text size={12} style={styles.basis}>
        基于储备心率百分比（建议）
      </Text>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.box}>
          <Row label="最大心率">
            {rate('最大心率', maxHR, digits => type({maxHR: digits}))}
            <Text size={13}>次/分</Text>
          </Row>
          <Row label="静息心率">
            {rate('静息心率', restHR, digits => type({restHR: digits}))}
            <Text size={13}>次/分</Text>
          </Row>
        </View>
        {from !== 'TOOL_LIST' && (
          <View style={styles.box}>
            {limitRows('maxHR', '超过')}
            {limitRows('minHR', '低于')}
            <Row label="提示语音间隔">
              {field('提示语音间隔', {
                value: warnHR.interval ? String(warnHR.interval) : '',
                maxLength: 2,
                inputMode: 'numeric',
                // Spreading warnHR keeps both limits beside the new interval. Number makes 0 of an
                // empty string, and 0 is shown as an empty field, so the runner can clear it; 05
                // becomes 5.
                onChangeText: text => type({warnHR: {...warnHR, interval: Number(delNoNumber(text))}}),
              })}
              <Text size={13}>秒</Text>
            </Row>
          </View>
        )}
        <GradientButton
          label="设置"
          height={TOUCH}
          onPress={() => {
            // Dismissing the keyboard takes the focus from a field still being edited, whose
            // onBlur stores too. This is the only place that passes true to store, and it does so
            // before leaving.
            Keyboard.dismiss();
            store(true);
            leave();
          }}
        />
        <ZoneTable
          zone={zone}
          onChange={changed => {
            type({zone: changed});
            store();
          }}
        />
        <View style={styles.presets}>
          {PRESETS.map((preset, place) => (
            <View key={preset[0].memo} style={styles.preset}>
              <GradientButton
                label={`区间范围${place + 1}`}
                height={TOUCH}
                onPress={() => {
                  // Ends any editing first, so that no field keeps the focus while the zones are
                  // exchanged.
                  Keyboard.dismiss();
                  // Hands over a copy, as the presets are shared objects that outlive this screen;
                  // editing a zone in place would otherwise alter the preset for the next tap.
                  type({zone: copyJson(preset)});
                  store();
                }}
              />
            </View>
          ))}
        </View>
        <Text size={11} style={styles.about}>
          {ABOUT_ZONES}
        </Text>
        <View style={styles.box}>
          <WaysToRun ways={WAYS} />
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * The label takes the free width and so pushes the inputs to the right edge, where they line up
 * from row to row.
 */
const Row = ({label, children}: {label: string; children: ReactNode}) => (
  <View style={styles.row}>
    <Text size={13} style={styles.label}>
      {label}
    </Text>
    {children}
  </View>
);

function Field({style, ...props}: TextInputProps) {
  const fontSize = useFontSize();
  // The style of the caller comes last and wins: the message field is 130 wide in this way instead
  // of 64.
  return <TextInput {...props} style={[styles.field, {fontSize: fontSize(15)}, style]} />;
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  basis: {padding: space.s, textAlign: 'center', color: palette.muted},
  content: {paddingHorizontal: space.m, paddingBottom: space.xl, gap: space.m},
  box: {
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  row: {
    minHeight: TOUCH + space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
  },
  label: {flex: 1, color: palette.heading},
  field: {
    width: 64,
    height: TOUCH - space.xs,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 6,
    borderColor: color.zizEdit.input.border,
    color: color.zizEdit.input.font,
  },
  message: {width: 130},
  speaker: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  presets: {flexDirection: 'row', gap: space.s},
  preset: {flex: 1},
  about: {lineHeight: 19, color: palette.muted},
});
