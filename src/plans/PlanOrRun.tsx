import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {GradientButton} from '@/ui/GradientButton';
import {color, space} from '@/ui/theme';
import {PlanDayDialog, type PlanDayDialogProps} from './PlanDayDialog';

type PlanOrRunProps = Omit<PlanDayDialogProps, 'visible' | 'onClose'> & {
  /** Whether it can be planned as it stands; if not, says why. */
  isComplete?: () => boolean;
  runLabel: string;
  onRun: () => void;
};

/** At the foot of a target: to plan it, or to run at once. Who plans a new day has no use for the second. */
export function PlanOrRun({isComplete = () => true, runLabel, onRun, ...plan}: PlanOrRunProps) {
  const [isSaving, setIsSaving] = useState(false);
  return (
    <View style={styles.buttons}>
      <View style={styles.button}>
        <GradientButton
          icon="MaterialCommunityIcons/calendar-plus"
          label=" 加入我的计划"
          height={HEIGHT}
          onPress={() => isComplete() && setIsSaving(true)}
        />
      </View>
      {plan.from !== 'CREATE_MY_PLAN' && (
        <View style={styles.button}>
          <GradientButton
            icon="MaterialCommunityIcons/run"
            label={runLabel}
            height={HEIGHT}
            color1={color.zizRun.run}
            onPress={onRun}
          />
        </View>
      )}
      <PlanDayDialog {...plan} visible={isSaving} onClose={() => setIsSaving(false)} />
    </View>
  );
}

const HEIGHT = 50;

const styles = StyleSheet.create({
  buttons: {flexDirection: 'row', gap: space.m},
  button: {flex: 1},
});
