/*
 * Offers two ways to save the workout of the editor, one tab for a dated day and one for a workout
 * without a date. Both tabs work on one draft, so a name entered in one is there in the other.
 * Nothing is stored here: the buttons hand the draft, or its name and the overwrite choice, to the
 * callbacks of the parent. The kind of day is settled only at that moment, by savedKind.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {chosenKind, DescriptionField, PLAN_KINDS, type PlanDayDraft, PlanDayForm} from '@/plans/PlanDayForm';
import {CheckBox} from '@/ui/CheckBox';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';

/**
 * Also tells savedKind which kinds belong to running.
 */
const RUN_KINDS = Object.values(PLAN_KINDS);
/**
 * The label is the stored value as well, so rewording one changes what is saved.
 */
const REST_KINDS = ['躺平日', '主动休息', '交叉训练'].map(kind => ({label: kind, value: kind}));

/**
 * The texts are labels, keys and the values of the tab state at once; the comparison with '周间计划'
 * below has to follow a change here.
 */
const TABS = ['周间计划', '泛用计划'] as const;

type SaveDialogProps = {
  visible: boolean;
  onClose: () => void;
  /** What the editor was opened with. */
  initial: PlanDayDraft;
  /** The workout has a distance; else it is a day without running. */
  hasDistance: boolean;
  /** The editor shows a saved workout. */
  canOverwrite: boolean;
  /**
   * Gets the draft with its kind already settled by savedKind.
   */
  onSaveDay: (day: PlanDayDraft) => void;
  onSaveWorkout: (name: string, overwrite: boolean) => void;
};

/** Saves the workout for a day, or without a date. What was chosen stays while the editor is open. */
export function SaveDialog({
  visible,
  onClose,
  initial,
  hasDistance,
  canOverwrite,
  onSaveDay,
  onSaveWorkout,
}: SaveDialogProps) {
  const {width} = useWindow();
  const [tab, setTab] = useState<(typeof TABS)[number]>('周间计划');
  // initial counts at the first render only. A later change of the prop doesn't reach the draft,
  // which is what keeps the entries when the dialog is closed and shown again.
  const [draft, setDraft] = useState(initial);
  const [overwrite, setOverwrite] = useState(canOverwrite);
  // Follows hasDistance at each render, while the draft keeps its kind. The kind may therefore be
  // missing from the list on offer until savedKind sorts it out.
  const kinds = hasDistance ? RUN_KINDS : REST_KINDS;

  return (
    <Popup visible={visible} title="保存到[我的计划]" width={width - 20} onClose={onClose}>
      <View role="tablist" style={styles.tabs}>
        {TABS.map(name => (
          <Pressable
            key={name}
            role="tab"
            aria-label={name}
            aria-selected={name === tab}
            onPress={() => setTab(name)}
            style={[styles.tab, name === tab && styles.chosen]}
          >
            <Text size={14} style={{color: name === tab ? palette.accent : palette.muted}}>
              {name}
            </Text>
          </Pressable>
        ))}
      </View>
      <ScrollView keyboardShouldPersistTaps="handled">
        {tab === '周间计划' ? (
          <PlanDayForm
            kinds={kinds}
            draft={draft}
            onChange={setDraft}
            onSave={() => onSaveDay({...draft, kind: savedKind(draft.kind)})}
          />
        ) : (
          <View style={styles.workout}>
            <DescriptionField name={draft.name} onChange={name => setDraft({...draft, name})} />
            {canOverwrite && <CheckBox label="覆盖现有计划" checked={overwrite} onPress={setOverwrite} />}
            <GradientButton
              icon="MaterialCommunityIcons/checkbox-marked-outline"
              label="  保存到[泛用计划]"
              disabled={!hasDistance}
              onPress={() => onSaveWorkout(draft.name, overwrite)}
            />
          </View>
        )}
      </ScrollView>
    </Popup>
  );

  /** A day without running keeps a kind that came from elsewhere, though the dialog doesn't offer it. */
  function savedKind(kind: string) {
    // Without a distance, a kind outside RUN_KINDS is returned unchanged, be it '躺平日' or one
    // unknown here. An empty kind or a running kind left on such a day goes through chosenKind
    // with the rest kinds, and a workout with a distance goes through it in every case.
    const isForeign = kind !== '' && !RUN_KINDS.some(({value}) => value === kind);
    return !hasDistance && isForeign ? kind : chosenKind(kinds, kind);
  }
}

const styles = StyleSheet.create({
  tabs: {flexDirection: 'row', marginHorizontal: space.m},
  tab: {
    flex: 1,
    height: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
  },
  chosen: {borderBottomColor: palette.accent},
  workout: {gap: space.m, padding: space.m},
});
