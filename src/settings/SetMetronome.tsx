/*
 * Draws the metronome's settings: a switch, the sounds, the step rates and a button to try them
 * out. The screen keeps no state of its own; values come from useMetronome, and taps go back to
 * its handlers. The small components below stand between the two: a dropdown reports a place in
 * its list, which they turn into minutes or a rate before a handler gets it. Opened from 'popup',
 * the screen counts as part of a run and has no button for trying out.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {METRONOME_TYPE_ACCEL, METRONOME_TYPE_FIX} from '@/shell/Constants';
import {allAudios as installedSounds} from '@/shell/metronome';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {CheckBox} from '@/ui/CheckBox';
import {DropDown} from '@/ui/DropDown';
import {GradientButton} from '@/ui/GradientButton';
import {Icon, type IconName} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {Frame} from './kit/Frame';
import {highestRates, type Rate, USUAL_RATES} from './metronomeRates';
import {useMetronome} from './useMetronome';

/**
 * Serves both as the entries of the dropdown and to look up the picked one, so the order on screen
 * is the order here.
 */
const MINUTES = [1, 2, 3, 5, 10, 15, 20, 25, 30];

const ABOUT = `没有哪个世界冠军的步频刚好是180的。

所谓180步频，只是因为180能被60秒整除，便于计算1秒的步数。 120是快走，240专业选手也没几个

速度 = 步幅 * 步频
适合自己的才是最好的

⚠️后台或系统忙时，节拍不稳，请谅解⚠️`;

/** Whether, how fast and with which sounds steps are beaten. */
export function SetMetronome({route: {params}}: ScreenProps<'SetMetronome'>) {
  // Without params the screen counts as opened outside a run.
  const isInRun = params?.from === 'popup';
  const metronome = useMetronome(isInRun);
  const {settings, audio, playing} = metronome;
  const {autoNextAudio, metronomeType} = settings;
  // The list with the runner's check marks, or the installed one where none is set. The dropdown
  // above the boxes uses the installed list in either case, because audio is a place in that one.
  const sounds = settings.allAudios ?? installedSounds;
  // The key in rate both reads the value and goes along with each change, so a row can't show one
  // setting and change another.
  const rateRow = (rate: Rate, label: string, rates: number[]) => (
    <RateRow
      label={label}
      value={settings[rate]}
      rates={rates}
      onPick={value => metronome.pickRate(rate, value)}
      onStep={step => metronome.stepRate(rate, step)}
    />
  );
  const toFixed = () => metronome.handleTypeChange(METRONOME_TYPE_FIX);
  // Called by the checkbox and by the words after the minutes, so a tap at either end of the
  // sentence chooses this mode.
  const toRising = () => metronome.handleTypeChange(METRONOME_TYPE_ACCEL);
  return (
    <View style={styles.screen}>
      <AppTitle title="节拍器" />
      <ScrollView contentContainerStyle={styles.content}>
        <Frame title="节拍开关">
          <View style={styles.line}>
            <Sign icon="MaterialCommunityIcons/metronome" />
            <Text size={13} style={styles.rest}>
              跑步中使用节拍器
            </Text>
            <Switch label="跑步中使用节拍器" value={settings.metronome} onValueChange={metronome.switchOn} />
          </View>
        </Frame>
        <Frame title="音效">
          <View style={styles.line}>
            <Sign icon="MaterialCommunityIcons/music-note" />
            <Box
              label="固定音效"
              checked={!autoNextAudio}
              onPress={() => metronome.handleAutoRadioChange(false)}
            />
            <Picker
              label="音效"
              letters={7}
              value={installedSounds[audio].name}
              items={installedSounds.map(({name}) => name)}
              onSelect={metronome.pickSound}
            />
          </View>
          <View style={styles.line}>
            <Sign icon="MaterialCommunityIcons/repeat" />
            <Box
              label="循环音效，每"
              checked={autoNextAudio}
              onPress={() => metronome.handleAutoRadioChange(true)}
            />
            <Minutes label="循环间隔" value={settings.nextAudioStep} onPick={metronome.setNextAudioStep} />
            <Text size={13} onPress={() => metronome.handleAutoRadioChange(true)}>
              换
            </Text>
          </View>
          <View style={styles.sounds}>
            {sounds.map(({name, checked}, place) => (
              <Box key={name} label={name} checked={checked} onPress={() => metronome.checkSound(place)} />
            ))}
          </View>
        </Frame>
        <Frame title="步频">
          <Box label="固定步频" checked={metronomeType === METRONOME_TYPE_FIX} onPress={toFixed} />
          {rateRow('metronomeFix', '', USUAL_RATES)}
          <View style={styles.line}>
            <Box label="渐快步频，每" checked={metronomeType === METRONOME_TYPE_ACCEL} onPress={toRising} />
            <Minutes label="渐快间隔" value={settings.metronomeStep} onPick={metronome.setStep} />
            <Text size={13} onPress={toRising}>
              ，步频提高 1 步
            </Text>
          </View>
          {rateRow('metronomeMin', '最小', USUAL_RATES)}
          {rateRow('metronomeMax', '最大', highestRates(Number(settings.metronomeMin)))}
        </Frame>
        {!isInRun && (
          <GradientButton
            icon={playing ? 'MaterialCommunityIcons/pause' : 'MaterialCommunityIcons/play'}
            label={playing ? '暂停' : '试听'}
            height={TOUCH}
            disabled={!settings.metronome}
            onPress={metronome.startStop}
          />
        )}
        <Text selectable size={12} style={styles.note}>
          {ABOUT}
        </Text>
      </ScrollView>
    </View>
  );
}

const Sign = ({icon}: {icon: IconName}) => <Icon name={icon} size={18} color={palette.muted} />;

type BoxProps = {label: string; checked: boolean; onPress: () => void};

/**
 * Passes the caller's props on and settles height and text size, so that all choices on the screen
 * look alike.
 */
function Box(props: BoxProps) {
  const fontSize = useFontSize();
  return <CheckBox {...props} height={TOUCH} fontSize={fontSize(13)} marginLeftOfLabel={space.xs} />;
}

type PickerProps = {
  label: string;
  /** Room for so many Chinese characters. */
  letters: number;
  value: string;
  items: readonly string[];
  /**
   * Gets the place in items, not the text. The caller must look it up in the very list from which
   * items was made.
   */
  onSelect: (place: number) => void;
};

/**
 * The width follows the font: where fontSize(13) is 13, seven letters take 7 * 13 + 32 = 123. The
 * 32 is added whatever the number of letters.
 */
function Picker({letters, ...list}: PickerProps) {
  const fontSize = useFontSize();
  return <DropDown {...list} size={13} width={letters * fontSize(13) + 32} height={34} />;
}

type MinutesProps = {label: string; value: number; onPick: (minutes: number) => void};

/**
 * The value is written in the same way as the entries, so 5 reads "5 分钟" in both. Picking that
 * entry reports place 3, and MINUTES[3] hands 5 to onPick.
 */
const Minutes = ({label, value, onPick}: MinutesProps) => (
  <Picker
    label={label}
    letters={3.6}
    value={`${value} 分钟`}
    items={MINUTES.map(minutes => `${minutes} 分钟`)}
    onSelect={place => onPick(MINUTES[place])}
  />
);

type RateRowProps = {
  label: string;
  value: number;
  /**
   * The numbers behind the entries. For the highest rate they are worked out from the lowest, so
   * that list is made anew with each drawing.
   */
  rates: number[];
  onPick: (rate: number) => void;
  /**
   * Gets the direction only; the new rate is left to the hook.
   */
  onStep: (step: 1 | -1) => void;
};

/**
 * With an empty label no text is drawn, but the controls still need a name for screen readers. 固定
 * then takes its place, so the plus button of the first row is called "固定步频加1".
 */
const RateRow = ({label, value, rates, onPick, onStep}: RateRowProps) => (
  <View style={[styles.line, styles.rate]}>
    {label !== '' && <Text size={13}>{label}</Text>}
    <Picker
      label={`${label || '固定'}步频`}
      letters={2}
      value={String(value)}
      items={rates.map(String)}
      onSelect={place => onPick(rates[place])}
    />
    <Text size={13}>步/分钟</Text>
    <Step
      label={`${label || '固定'}步频加1`}
      icon="MaterialCommunityIcons/plus-circle-outline"
      onPress={() => onStep(1)}
    />
    <Step
      label={`${label || '固定'}步频减1`}
      icon="MaterialCommunityIcons/minus-circle-outline"
      onPress={() => onStep(-1)}
    />
  </View>
);

type StepProps = {label: string; icon: IconName; onPress: () => void};

/**
 * The icon has no text, so the label is what a screen reader says. The area to touch is TOUCH wide
 * and high, whatever the size of the icon.
 */
const Step = ({label, icon, onPress}: StepProps) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.step}>
    <Icon name={icon} size={26} color={palette.accent} />
  </Pressable>
);

/**
 * A line may wrap when its text grows. In a rate row the style rate comes after line and overrides
 * it, which keeps the number and its two buttons side by side.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  content: {padding: space.m, paddingBottom: space.xl, gap: space.m},
  line: {minHeight: TOUCH, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s},
  rest: {flex: 1},
  rate: {flexWrap: 'nowrap', columnGap: 3},
  sounds: {paddingLeft: space.xl},
  step: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  note: {color: palette.muted},
});
