/*
 * Draws the choice between no target, a distance and a time as check boxes, with text fields under
 * the chosen one. It keeps no state: a touch or a keystroke hands the parent a whole new
 * TypedTarget, copied from the current one with one member replaced, and the parent must pass it
 * back in for the change to show.
 */
import {StyleSheet, View} from 'react-native';
import {delNoNumber} from '@/shell/CommonUtil';
import {CheckBox} from '@/ui/CheckBox';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, space, TOUCH, useFontSize} from '@/ui/theme';
import type {TypedTarget} from './runTarget';

type TargetFieldsProps = {typed: TypedTarget; onChange: (typed: TypedTarget) => void};

const MODES = {NONE: '无目标，放肆跑', DIS: '目标距离', TIME: '目标时间'} as const;

/** No target, a distance or a time. Only the chosen one shows its fields. */
export function TargetFields({typed, onChange}: TargetFieldsProps) {
  const fontSize = useFontSize();

  // Only targetMode is replaced, so digits typed under another mode stay in the object and show
  // again when that mode is chosen.
  const mode = (targetMode: TypedTarget['targetMode']) => (
    <CheckBox
      label={MODES[targetMode]}
      checked={typed.targetMode === targetMode}
      onPress={() => onChange({...typed, targetMode})}
      height={TOUCH}
      iconSize={22}
      fontSize={fontSize(16)}
    />
  );
  // The hint is more than an example: its length limits the input and sets the width. '42195'
  // allows five characters and, where fontSize(20) is 20, is 20 * (5 * 0.6 + 1) = 80 wide; '59'
  // allows two and is 44 wide. A longer hint therefore admits longer numbers.
  const field = (name: Exclude<keyof TypedTarget, 'targetMode'>, unit: string, hint: string) => (
    <View style={styles.field}>
      <TextInput
        aria-label={unit}
        inputMode="numeric"
        placeholder={hint}
        maxLength={hint.length}
        value={typed[name]}
        onChangeText={text => onChange({...typed, [name]: delNoNumber(text)})}
        style={[styles.input, {fontSize: fontSize(20), width: fontSize(20) * (hint.length * 0.6 + 1)}]}
      />
      <Text size={14}>{unit}</Text>
    </View>
  );

  return (
    <View style={styles.modes}>
      {mode('NONE')}
      <View>
        {mode('DIS')}
        {typed.targetMode === 'DIS' && <View style={styles.fields}>{field('distance', '米', '42195')}</View>}
      </View>
      <View>
        {mode('TIME')}
        {typed.targetMode === 'TIME' && (
          <View style={styles.fields}>
            {field('hours', '小时', '2')}
            {field('minutes', '分', '59')}
            {field('seconds', '秒', '59')}
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  modes: {gap: space.s},
  fields: {flexDirection: 'row', flexWrap: 'wrap', gap: space.s, paddingLeft: 32, paddingVertical: space.xs},
  field: {flexDirection: 'row', alignItems: 'center', gap: space.xs},
  input: {
    height: TOUCH,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: color.zizEdit.input.border,
    color: color.zizEdit.input.font,
  },
});
