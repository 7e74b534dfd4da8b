import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {cloud} from '@/cloud';
import {showMessage} from '@/platform/message';
import {getSysDate} from '@/shell/CommonUtil';
import {DateInput} from '@/shell/DateInput';
import {GlobalState} from '@/shell/GlobalState';
import {LoadingDialog} from '@/shell/LoadingDialog';
import {GetPlanList} from '@/shell/LocalStore';
import type {PaceMode, PlanItem} from '@/types/plan';
import {CheckBox} from '@/ui/CheckBox';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {RadioButtons} from '@/ui/RadioButtons';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, fixedFontSize, palette, space} from '@/ui/theme';
import type {EditorParams} from './params';
import {toSharedRow} from './rows';

type Role = 'runner' | 'stridon';
const ROLES: {label: string; value: Role}[] = [
  {label: 'Runner\u3000', value: 'runner'},
  {label: 'Stridon\u3000', value: 'stridon'},
];

type UploadDialogProps = {
  visible: boolean;
  paceMode: PaceMode;
  rows: readonly PlanItem[];
  /** Rewritten, if the workout comes from one. */
  catalogDay: EditorParams['catalogDay'];
  onClose: () => void;
};

/** The workout as the catalogue holds it. */
function toDocument(rows: readonly PlanItem[], paceMode: PaceMode): string {
  return JSON.stringify({...(paceMode === 'MARATHON' && {paceMode}), planList: rows.map(toSharedRow)});
}

/** Administrators write the days of the catalogue. */
export function UploadDialog({visible, paceMode, rows, catalogDay, onClose}: UploadDialogProps) {
  const [role, setRole] = useState<Role>('runner');
  const [date, setDate] = useState('');
  const [kind, setKind] = useState(catalogDay?.kind ?? '疾速跑');
  const [memo, setMemo] = useState(catalogDay?.memo ?? '');
  const [week, setWeek] = useState(catalogDay?.week ?? '');
  const [isPoint, setIsPoint] = useState(catalogDay?.point ?? true);
  const [isUploading, setIsUploading] = useState(false);
  const numbers = useNextNumbers(visible && !catalogDay);
  const id = catalogDay?.planId;

  function confirm() {
    onClose();
    // The right may have been withdrawn since the dialog was opened.
    if (!GlobalState.config.isAdmin) return;
    const what = id
      ? '要修改训练计划么？'
      : `要上传计划么？(${role === 'runner' ? 'ZIZ Runner' : 'Stridon'})`;
    showMessage(`\r\n确定${what}`, [
      {text: 'No，再想想', style: 'cancel'},
      {text: 'Yes，确定', onPress: upload},
    ]);
  }

  async function upload() {
    setIsUploading(true);
    const no = id ? (catalogDay.no ?? 0) : numbers.next[role];
    const day = {plan: toDocument(rows, paceMode), memo, kind, week, isPoint, no};
    const answer = await (id ? cloud.catalog.UpdatePlan(id, day) : cloud.catalog.AddPlan(role, date, day));
    setIsUploading(false);
    if (answer.is !== 'found') {
      showMessage('\r\n上传失败，请稍后重试');
      return;
    }
    if (!id) numbers.count(role);
    showMessage(`\r\nThank you! ${id ? '修改计划' : role === 'runner' ? 'ZIZ Runner' : 'ZIZ Stridon'}`);
  }

  return (
    <>
      <Popup visible={visible} title="上传 zizPlanDetail 计划" width={350} onClose={onClose}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
          <Text size={12} style={styles.warning}>
            {id
              ? `修改 (${id} - ${catalogDay.no}) 的计划`
              : `请确保本地计划已是最新，否则No(${numbers.next[role]})错误`}
          </Text>
          {!id && (
            <>
              <Text size={13}>计划对象 *</Text>
              <RadioButtons items={ROLES} value={role} onSelect={setRole} />
              <Text size={13}>计划日期 *</Text>
              <DateInput date={date} callbackSetDate={setDate} minDay={getSysDate()} maxDay="2099-12-31" />
            </>
          )}
          <Field label="跑步类型 *" value={kind} placeholder="疾速跑" maxLength={20} onChange={setKind} />
          <Field label="计划摘要 *" value={memo} placeholder="10*1000@10k" isLong onChange={setMemo} />
          <Field label="周间说明" value={week} placeholder="week1" onChange={setWeek} />
          <CheckBox
            label={`是否重点 ${isPoint ? 'True：背景粉色' : 'False：背景黑色'}`}
            checked={isPoint}
            onPress={setIsPoint}
          />
          <GradientButton
            icon="MaterialCommunityIcons/checkbox-marked-outline"
            label="  确定"
            height={40}
            disabled={(!id && !date) || !kind || !memo}
            onPress={confirm}
          />
        </ScrollView>
      </Popup>
      <LoadingDialog visible={isUploading} message="正在处理..." />
    </>
  );
}

/** The numbers that new days of this year's plans get: one more than this phone has. */
function useNextNumbers(isNeeded: boolean) {
  const [next, setNext] = useState({runner: 1, stridon: 1});
  useEffect(() => {
    if (!isNeeded) return;
    const year = getSysDate().slice(0, 4);
    Promise.all([GetPlanList(`runner${year}`), GetPlanList(`stridon${year}`)]).then(
      ([runner, stridon]) =>
        setNext(before => ({
          runner: Math.max(before.runner, runner.length + 1),
          stridon: Math.max(before.stridon, stridon.length + 1),
        })),
      () => {},
    );
  }, [isNeeded]);
  const count = (role: Role) => setNext(before => ({...before, [role]: before[role] + 1}));
  return {next, count};
}

type FieldProps = {
  label: string;
  value: string;
  placeholder: string;
  maxLength?: number;
  isLong?: boolean;
  onChange: (text: string) => void;
};

const Field = ({label, isLong, maxLength = 255, onChange, ...field}: FieldProps) => (
  <View>
    <Text size={13}>{label}</Text>
    <TextInput
      {...field}
      aria-label={label}
      multiline={isLong}
      maxLength={maxLength}
      onChangeText={onChange}
      style={[styles.field, isLong && styles.long]}
    />
  </View>
);

const styles = StyleSheet.create({
  form: {gap: space.s, padding: space.l, paddingTop: 0},
  warning: {color: palette.alarm},
  field: {
    height: 40,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.zizEdit.input.border,
    color: color.zizEdit.input.font,
    fontSize: fixedFontSize(14),
  },
  long: {height: 70},
});
