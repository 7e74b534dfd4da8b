import {StyleSheet, View} from 'react-native';
import {getSysDate} from '@/shell/CommonUtil';
import {GradientButton} from '@/ui/GradientButton';
import {MonthPicker} from '@/ui/MonthPicker';
import {RadioButtons} from '@/ui/RadioButtons';
import {TextInput} from '@/ui/TextInput';
import {color, space, useFontSize} from '@/ui/theme';

/** What the user says about a plan day: its kind, a description and its date ("2024-02-29" or empty). */
export type PlanDayDraft = {kind: string; name: string; day: string};

export const PLAN_KINDS = {
  relaxed: {label: '放松', value: '放松跑'},
  aerobic: {label: '有氧', value: '有氧跑'},
  tempo: {label: '节奏', value: '节奏跑'},
  interval: {label: '间歇', value: '间歇跑'},
  endurance: {label: '耐力', value: '耐力跑'},
};

export type PlanDayFormProps = {
  /** The first is marked while the draft's kind is none of them; a single one leaves no choice. */
  kinds: readonly {label: string; value: string}[];
  draft: PlanDayDraft;
  onChange: (draft: PlanDayDraft) => void;
  onSave: () => void;
};

/** The content of a dialog that saves a plan day. The caller keeps the draft, so that it outlives the dialog. */
export const PlanDayForm = ({kinds, draft, onChange, onSave}: PlanDayFormProps) => (
  <View style={styles.form}>
    {kinds.length > 1 && (
      <RadioButtons
        items={kinds}
        value={chosenKind(kinds, draft.kind)}
        onSelect={kind => onChange({...draft, kind})}
      />
    )}
    <DescriptionField name={draft.name} onChange={name => onChange({...draft, name})} />
    <MonthPicker
      selected={draft.day}
      firstDayOffered={getSysDate()}
      lastDayOffered="2099-12-31"
      onSelect={day => onChange({...draft, day})}
    />
    <GradientButton
      icon="MaterialCommunityIcons/checkbox-marked-outline"
      label="  保存到[周间计划]"
      onPress={onSave}
    />
  </View>
);

/** The kind that the form shows as chosen. */
export const chosenKind = (kinds: PlanDayFormProps['kinds'], kind: string) =>
  (kinds.find(({value}) => value === kind) ?? kinds[0]).value;

export function DescriptionField({name, onChange}: {name: string; onChange: (name: string) => void}) {
  const fontSize = useFontSize();
  return (
    <TextInput
      aria-label="计划的说明"
      placeholder="输入计划的说明"
      maxLength={30}
      value={name}
      onChangeText={onChange}
      style={[styles.description, {fontSize: fontSize(14)}]}
    />
  );
}

const styles = StyleSheet.create({
  form: {gap: space.s, padding: space.m, paddingTop: 0},
  description: {
    height: 40,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.zizEdit.input.border,
    color: color.zizEdit.input.font,
  },
});
