import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {getTime} from '@/shell/CommonUtil';
import {ButtonWithHelp} from '@/ui/ButtonWithHelp';
import {CheckBox} from '@/ui/CheckBox';
import {DropDown} from '@/ui/DropDown';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {type Correction, troubleOf} from './corrections';
import {delaySecond} from './figures';
import {type RaceState, race} from './index';

const MINUTE = Array.from({length: 60}, (_, number) => String(number));

/** Sets right what was pressed late: the gun, the start line, or the sign that comes next. */
export function SetTimer({run, onClose}: {run: RaceState; onClose: () => void}) {
  const {gun, line, target} = run;
  const [{moved, delay, nextK}, set] = useState<Correction>(() => ({
    moved: 'gun',
    delay: Math.round(delaySecond(run)),
    nextK: run.curK,
  }));
  const fontSize = useFontSize();
  const change = (changed: Partial<Correction>) => set(before => ({...before, ...changed}));
  const [minutes, seconds] = [Math.floor(delay / 60), delay % 60];
  const signs = Array.from({length: Math.floor(target.distance)}, (_, index) => String(index + 1));

  function confirm() {
    const correction = {moved, delay, nextK};
    const isRefused = troubleOf(run, correction, race.now()) !== '';
    race.press({button: 'correct', correction});
    if (!isRefused) onClose();
  }

  const choice = (which: Correction['moved'], label: string, now: string) => (
    <View>
      <CheckBox
        label={label}
        checked={moved === which}
        onPress={() => change({moved: moved === 'gun' ? 'line' : 'gun'})}
        height={TOUCH}
        fontSize={fontSize(13)}
      />
      <Text size={12} style={styles.now}>
        {now}
      </Text>
    </View>
  );
  const shown = {
    gun: getTime(moved === 'gun' ? line - delay * 1000 : gun),
    line: getTime(moved === 'gun' ? line : gun + delay * 1000),
  };
  const colorOf = (which: Correction['moved']) => ({color: which === moved ? palette.alarm : palette.plot});
  return (
    <Popup visible title="校正KM牌・时间" width={340} onClose={onClose}>
      <ScrollView contentContainerStyle={styles.content}>
        <Stepper
          label="下一个KM牌"
          items={signs}
          value={nextK}
          first={1}
          onChange={next => change({nextK: next})}
        />
        {choice('line', '用【发令】时间,校正【起跑线】时间', `现发令${getTime(gun)} `)}
        {choice('gun', '用【起跑线】时间,校正【发令】时间', `现起跑${getTime(line)} `)}
        <Text size={13}>发令到起跑线</Text>
        <Stepper
          label="分"
          items={MINUTE}
          value={minutes}
          onChange={minute => change({delay: minute * 60 + seconds})}
        />
        <Stepper
          label="秒"
          items={MINUTE}
          value={seconds}
          onChange={second => change({delay: minutes * 60 + second})}
        />
        <View style={styles.preview}>
          <Text size={13} style={styles.moment}>
            <Text style={colorOf('gun')}>发令</Text> {shown.gun}
          </Text>
          <Text size={13} style={[styles.moment, shown.gun !== shown.line && styles.later]}>
            {shown.line} <Text style={colorOf('line')}>起跑</Text>
          </Text>
        </View>
        <GradientButton label="  确定" height={TOUCH} onPress={confirm} />
      </ScrollView>
    </Popup>
  );
}

type StepperProps = {
  label: string;
  items: string[];
  value: number;
  /** What the first item counts as. */
  first?: number;
  onChange: (value: number) => void;
};

/** A number out of a list, with a step up and a step down. */
const Stepper = ({label, items, value, first = 0, onChange}: StepperProps) => (
  <View style={styles.stepper}>
    <Text size={13} style={styles.label}>
      {label}
    </Text>
    <ButtonWithHelp
      icon="MaterialCommunityIcons/minus"
      help={`${label} -1`}
      disabled={value <= first}
      onPress={() => onChange(value - 1)}
    />
    <DropDown
      label={label}
      value={String(value)}
      items={items}
      width={80}
      height={36}
      onSelect={index => onChange(index + first)}
    />
    <ButtonWithHelp
      icon="MaterialCommunityIcons/plus"
      help={`${label} +1`}
      disabled={value + 1 > items.length - 1 + first}
      onPress={() => onChange(value + 1)}
    />
  </View>
);

const styles = StyleSheet.create({
  content: {paddingHorizontal: space.l, paddingBottom: space.l, gap: space.s},
  stepper: {flexDirection: 'row', alignItems: 'center', minHeight: TOUCH, gap: space.m},
  label: {flex: 1},
  now: {marginLeft: 25, color: palette.muted},
  preview: {flexDirection: 'row', gap: space.s, paddingVertical: space.s},
  moment: {
    flex: 1,
    alignSelf: 'flex-start',
    padding: space.s,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
  },
  later: {marginTop: space.l},
});
