import {useNavigation} from '@react-navigation/native';
import {useRef} from 'react';
import {Keyboard} from 'react-native';
import type {PlanDay} from '@/types/plan';
import type {ScreenProps} from '@/types/routes';
import {useLeave} from '@/ui/AppTitle';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {useWindow} from '@/ui/window';
import {PlanDayForm, type PlanDayFormProps} from './PlanDayForm';
import {savePlanDay} from './planDays';

export type PlanDayDialogProps = Omit<PlanDayFormProps, 'onSave'> & {
  visible: boolean;
  onClose: () => void;
  /** The whole day: the draft with what is run on it. */
  toPlanDay: () => PlanDay;
  /** "CREATE_MY_PLAN": a new day is planned, "CLICK_MY_PLAN": an existing one. Once stored, it leads back to the plans. */
  from?: string;
  /** Screens that lie over the plans when a new day is planned. */
  depth?: number;
};

/** Saves what a screen shows as a plan day. */
export function PlanDayDialog({visible, onClose, toPlanDay, from, depth = 2, ...form}: PlanDayDialogProps) {
  const navigation = useNavigation<ScreenProps<'Time_Add'>['navigation']>();
  const {width} = useWindow();
  const isStoring = useRef(false);
  const leave = useLeave();

  async function save() {
    if (isStoring.current) return;
    isStoring.current = true;
    const isStored = await savePlanDay(toPlanDay(), 'Track_Plan');
    isStoring.current = false;
    if (!isStored) return;
    onClose();
    Keyboard.dismiss();
    if (from === 'CREATE_MY_PLAN' && navigation.isFocused()) navigation.pop(depth);
    if (from === 'CLICK_MY_PLAN') leave();
  }

  return (
    <Popup visible={visible} title="保存到[我的计划]" width={width - 20} onClose={onClose}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <PlanDayForm {...form} onSave={save} />
      </ScrollView>
    </Popup>
  );
}
