/*
 * Surrounds the rows of a workout editor with tools, totals and dialogs, and leads from them into
 * a run. The rows live in the sheet: a button hands `change` a function from the sheet before to
 * the one after, and the result is drawn again with its totals. What differs between editors, such
 * as new rows, the stored form and the start of a run, comes in through the props gathered in
 * `kind`. Saving and running have their own paths: one through `save` and its dialog, the other
 * through `finish` to `onRun`.
 */
import {StackActions, useNavigation} from '@react-navigation/native';
import {type ReactNode, type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {Keyboard, Pressable, StyleSheet, View} from 'react-native';
import type {PlanDayDraft} from '@/plans/PlanDayForm';
import {showTime} from '@/plans/PlanGraph';
import {isKeyWorkout, savePlanDay} from '@/plans/planDays';
import {saveWorkout} from '@/plans/savedWorkouts';
import {onKeyboard} from '@/platform/keyboard';
import {showMessage} from '@/platform/message';
import {hasOpenBlock} from '@/records/workout';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings, saveSettings, useSettings} from '@/shell/settings';
import {useSettingsButton} from '@/shell/useSettingsButton';
import type {GenericPlan} from '@/types/catalog';
import type {PlanItem} from '@/types/plan';
import {AppTitle, type TitleButton} from '@/ui/AppTitle';
import {closeSwipedRow} from '@/ui/SwipeRow';
import {palette} from '@/ui/theme';
import {Captions} from './Captions';
import type {EditorParams} from './params';
import {RowList} from './RowList';
import {
  append,
  copyRow,
  deleteRow,
  editRow,
  finish,
  insertBefore,
  removeLast,
  replaceRows,
  type SplitSettings,
  splitIntoLaps,
  toggleRepeat,
  totalsOf,
} from './rows';
import {SaveDialog} from './SaveDialog';
import {SplitDialog} from './SplitDialog';
import {StartButtons} from './StartButtons';
import {Toolbar} from './Toolbar';
import {TotalsLine} from './TotalsLine';
import type {RowProps} from './useFields';
import {copyWorkout, useSharedWorkout} from './useSharedWorkout';
import type {useSheet} from './useSheet';

/** What the page around an embedded editor can do with it. */
export type EditorHandle = {toNextPage: () => void};

type EditorFrameProps = Pick<RowProps, 'pacing' | 'middleSplit'> & {
  ref?: Ref<EditorHandle>;
  params: EditorParams;
  /** From `useSheet`. */
  sheet: ReturnType<typeof useSheet>;
  title?: string;
  onTitlePress?: () => void;
  /** Stands beside the help. */
  tables?: TitleButton;
  help: string;
  /** Stands over the rows. */
  head?: ReactNode;
  newRow: (isTimed: boolean) => PlanItem;
  /** Makes rows that come from elsewhere fit in. */
  onPaste?: (rows: PlanItem[]) => PlanItem[];
  /** Has to stay the same, or every row is drawn again. */
  onAdjust?: (row: PlanItem) => void;
  onReload: () => void;
  /** Said before a split. */
  splitNote?: string;
  /** The workout as it is stored. */
  toStored: (rows: PlanItem[]) => Pick<GenericPlan, 'kbn' | 'paceMode' | 'plan'>;
  /**
   * Called after a successful save, before the dialog closes.
   */
  onSaved?: () => void;
  /** Gets the finished rows, to start a run or to change the one under way. */
  onRun: (rows: PlanItem[], isTreadmill: boolean) => void;
  onSignUp?: () => void;
  /** A long press on the totals makes an event of the rows. */
  onPublish?: (rows: PlanItem[]) => void;
};

/** What both editors have around and between their rows: tools, totals, dialogs, and the way into a run. */
export function EditorFrame({ref, params, sheet, pacing, middleSplit, ...kind}: EditorFrameProps) {
  const navigation = useNavigation();
  // Without a description no saved workout is looked up, and the dialog then can't overwrite one.
  const {planDesc = '', index = -1} = params;
  const midRun = params.fromScreen === 'RUN';
  const isEmbedded = params.from === 'ENTRY';
  const isForSaving = params.from === 'CREATE_MY_PLAN';
  const config = useSettings();
  const gear = useSettingsButton({gpsSwitdh: true, editSwitch: true, runSwitch: true, planRunSwitch: true});

  const [{rows, insertAt}, change] = sheet;
  // An embedded editor starts locked and stays so: the buttons that could unlock it are left out
  // there or wait for it to be unlocked.
  const [disabled, setDisabled] = useState(isEmbedded);
  const [isTreadmill, setIsTreadmill] = useState(false);
  const [dialog, setDialog] = useState<'save' | 'split'>();
  // While the keyboard is up, the toolbar and the start buttons make room for it.
  const [isTyping, setIsTyping] = useState(false);
  /** The saved workout that was opened; its place in the list may change while the editor is open. */
  const [savedKey] = useState(() => (planDesc ? GlobalState.storageMyPlanJson[index]?.key : undefined));
  // A ref, because a second tap can come before the next drawing and would still see an old state.
  const isSaving = useRef(false);

  // For changes that can add, remove or move rows: a row that is swiped open is closed first.
  // Answers what `change` does, which is empty when the edit didn't go through.
  const changeRows: typeof change = edit => {
    closeSwipedRow();
    return change(edit);
  };
  // These handlers stay the same so that the rows needn't be drawn again. They keep the `change`
  // of the first drawing, which works as long as edits get the newest sheet as their argument; an
  // edit mustn't read `rows` from here.
  const onCopy = useCallback((at: number) => changeRows(before => copyRow(before, at)), []);
  const onDelete = useCallback((at: number) => changeRows(before => deleteRow(before, at)), []);
  // Goes past `changeRows`, so typing doesn't close a swiped row. The row is found by its key, not
  // by its place.
  const onEdit: RowProps['onEdit'] = useCallback((key, edit) => {
    change(before => editRow(before, key, edit));
  }, []);

  useEffect(() => onKeyboard(setIsTyping), []);
  // Replaces the sheet's rows or adds to them. Without `onPaste` the rows are taken as they come.
  const paste = (pasted: PlanItem[], replace: boolean) => {
    const added = kind.onPaste?.(pasted) ?? pasted;
    changeRows(before => (replace ? replaceRows(before, added) : append(before, ...added)));
  };
  useSharedWorkout(!midRun && !isEmbedded, {paste, paceMode: pacing?.paceMode});

  const totals = totalsOf(rows);
  const state = {hasDistance: totals.distance > 0, isBlockOpen: hasOpenBlock(rows)};

  // The choice is kept in the settings because inserting a row reads it there: after a timed row
  // has been added, the next inserted one is timed too.
  function add(isTimed: boolean) {
    changeSettings({timeMode: isTimed});
    changeRows(before => append(before, kind.newRow(isTimed)));
  }

  function lock() {
    closeSwipedRow();
    setDisabled(!disabled);
  }

  function reload() {
    closeSwipedRow();
    kind.onReload();
    setDisabled(false);
  }

  // Answers the dialog whether the split went through. When `splitIntoLaps` gives nothing, the
  // edit answers a text instead of a sheet, and the dialog stays open for other settings.
  function split(settings: SplitSettings): boolean {
    const isSplit = changeRows(before => {
      const laps = splitIntoLaps(before.rows, settings, params.canEditMinGroupNo);
      return laps ? replaceRows(before, laps) : '\r\n单圈距离太短，圈数太多，不能细分';
    });
    if (isSplit) setDialog(undefined);
    return Boolean(isSplit);
  }

  // Takes the finished rows from the answer, since `rows` still holds those of this drawing. When
  // `finish` is refused no run starts.
  function run() {
    const finished = changeRows(finish)?.rows;
    if (!finished) return;
    if (isTreadmill) {
      // Nothing here switches these two back after the run.
      saveSettings({autoPause_PLAN: true, autoResume_PLAN: true});
    }
    kind.onRun(finished, isTreadmill);
  }

  // The handle is made once, but the page around may call it much later. Through the ref it
  // reaches the `run` of the latest drawing; otherwise it would keep the first one's `onRun` and
  // treadmill choice.
  const newestRun = useRef(run);
  newestRun.current = run;
  useImperativeHandle(ref, () => ({toNextPage: () => newestRun.current()}), []);

  // Shared by both ways of saving. If `store` answers false the dialog stays open with what was
  // typed; if it throws, the steps below are skipped as well. Either way the next attempt is let
  // through.
  async function save(store: () => Promise<boolean>) {
    if (isSaving.current) return;
    isSaving.current = true;
    const isSaved = await store().finally(() => {
      isSaving.current = false;
    });
    if (!isSaved) return;
    kind.onSaved?.();
    setDialog(undefined);
    Keyboard.dismiss();
    // Storing takes time in which the user may have gone elsewhere, and closing two screens would
    // then take away the wrong ones.
    if (isForSaving && navigation.isFocused()) navigation.dispatch(StackActions.pop(2));
  }
  // The order of the spreads counts: fields from `toStored` win over those of the day, and `point`
  // is worked out last from the day's kind.
  const saveDay = (day: PlanDayDraft) =>
    save(() => savePlanDay({...day, ...kind.toStored(rows), point: isKeyWorkout(day.kind)}, 'ZIZ_Plan'));
  // Without `overwrite` no key is passed, even when a saved workout was opened.
  const saveUndated = (name: string, overwrite: boolean) =>
    save(() => saveWorkout({...kind.toStored(rows), name}, overwrite ? savedKey : undefined));

  const tellTimes = () => {
    if (config.isAdmin) showTime({planList: rows});
  };
  const {m100, m200, m400} = config;
  // Captions and rows get the same settings, which keeps their columns in line.
  const rowProps = {disabled, isTreadmill, m100, m200, m400, middleSplit, pacing, onEdit};

  return (
    <View style={styles.screen}>
      {!isEmbedded && (
        <AppTitle
          title={kind.title ?? '编辑训练计划'}
          onTitlePress={disabled ? undefined : kind.onTitlePress}
          back={!disabled && {}}
          back2={!midRun && gear}
          next2={!midRun && kind.tables}
          next={
            !midRun && {
              icon: 'Entypo/help',
              label: '帮助',
              onPress: () => showMessage(kind.help, [{text: 'OK'}]),
            }
          }
        />
      )}
      {kind.head}
      <Pressable onPress={tellTimes}>
        <Captions {...rowProps} />
      </Pressable>
      <RowList
        {...rowProps}
        rows={rows}
        insertAt={insertAt}
        midRun={midRun}
        onAdjust={kind.onAdjust}
        onCopy={onCopy}
        onDelete={onDelete}
      />
      {!disabled && !isTyping && (
        <Toolbar
          {...state}
          isTreadmill={isTreadmill}
          midRun={midRun}
          isForSaving={isForSaving}
          onInsert={() => changeRows(before => insertBefore(before, kind.newRow(config.timeMode)))}
          onAdd={add}
          onDelete={() => changeRows(removeLast)}
          onRepeat={() => changeRows(toggleRepeat)}
          onTreadmill={() => setIsTreadmill(!isTreadmill)}
          onSave={() => setDialog('save')}
          onCopy={() => copyWorkout(rows, pacing?.paceMode)}
          onReload={reload}
        />
      )}
      <Pressable
        onLongPress={() => {
          // A repeat that is still open can't be published; the long press then does nothing.
          if (!state.isBlockOpen) kind.onPublish?.(rows);
        }}
      >
        <TotalsLine totals={totals} />
      </Pressable>
      {!isTyping && !isForSaving && !isEmbedded && (
        <Pressable accessible={false} tabIndex={-1} onPress={tellTimes}>
          <StartButtons
            {...state}
            isLocked={disabled}
            onLock={lock}
            onSplit={() => setDialog('split')}
            onRun={run}
            onSignUp={kind.onSignUp}
          />
        </Pressable>
      )}
      {!isEmbedded && <View style={styles.end} />}

      <SaveDialog
        visible={dialog === 'save'}
        onClose={() => setDialog(undefined)}
        initial={{kind: params.planKind ?? '', name: planDesc, day: params.planDay ?? ''}}
        hasDistance={state.hasDistance}
        canOverwrite={savedKey !== undefined}
        onSaveDay={saveDay}
        onSaveWorkout={saveUndated}
      />
      <SplitDialog
        visible={dialog === 'split'}
        note={kind.splitNote}
        onClose={() => setDialog(undefined)}
        onSplit={split}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  end: {height: 10},
});
