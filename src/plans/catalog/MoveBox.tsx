import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DateInput} from '@/shell/DateInput';
import {readTypedDate} from '@/shell/typedDate';
import {GradientButton} from '@/ui/GradientButton';
import {RadioButtons} from '@/ui/RadioButtons';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import type {Anchor} from './movePlan';

const ANCHORS: {label: string; value: Anchor}[] = [
  {label: '计划开始日', value: 'startDate'},
  {label: '计划比赛日', value: 'raceDate'},
];

/** Asks when a plan is to begin, or when its race is. */
export function MoveBox({onMove}: {onMove: (anchor: Anchor, date: string) => void}) {
  const [anchor, setAnchor] = useState<Anchor>('startDate');
  const [date, setDate] = useState('');
  return (
    <View style={styles.box}>
      <Text size={14} role="heading">
        重置计划时间
      </Text>
      <RadioButtons items={ANCHORS} value={anchor} onSelect={setAnchor} />
      <DateInput date={date} callbackSetDate={setDate} maxDay="2099-12-31" />
      <GradientButton
        icon="MaterialCommunityIcons/check"
        label=" 确定"
        width={180}
        height={40}
        onPress={() => onMove(anchor, readTypedDate(date) ?? '')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    gap: space.s,
    margin: space.m,
    padding: space.m,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
});
