import {useCallback, useEffect, useRef, useState} from 'react';
import {Keyboard, Pressable, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {PlanDayDraft} from '@/plans/PlanDayForm';
import {showTime} from '@/plans/PlanGraph';
import {isKeyWorkout, savePlanDay} from '@/plans/planDays';
import {saveWorkout} from '@/plans/savedWorkouts';
import {onKeyboard} from '@/platform/keyboard';
import {showMessage} from '@/platform/message';
import {hasOpenBlock, NEW_ROW} from '@/records/workout';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings, saveSettings, useSettings} from '@/shell/settings';
import {useSettingsButton} from '@/shell/useSettingsButton';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {closeSwipedRow} from '@/ui/SwipeRow';
import {palette} from '@/ui/theme';
import {Captions} from './Captions';
import {HELP} from './helpText';
import {IntervalTrain, type RowProps} from './IntervalTrain';
import {RowList} from './RowList';
import {
  append,
  copyRow,
  deleteRow,
  editRow,
  finish,
  insertBefore,
  openedRows,
  openSheet,
  removeLast,
  replaceRows,
  rowsToRun,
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
import {copyWorkout, useSharedWorkout} from './useSharedWorkout';
import {type ChangeSheet, useSheet} from './useSheet';

/** Writes a workout row by row, or changes the one that is being run. */
export function Interval_Edit({navigation, route: {params}}: ScreenProps<'Interval_Edit'>) {
  const {planList = [], planDesc = '', index = -1, naviPolylines} = params;
  const midRun = params.fromScreen === 'RUN';
  const isForSaving = params.from === 'CREATE_MY_PLAN';
  const config = useSettings();
  const gear = useSettingsButton({gpsSwitdh: true, editSwitch: true, runSwitch: true, planRunSwitch: true});

  const open = () => openSheet(openedRows(planList, {midRun}));
  const [{rows, insertAt}, changeSheet] = useSheet(open);
  const [disabled, setDisabled] = useState(false);
  const [isTreadmill, setIsTreadmill] = useState(false);
  const [dialog, setDialog] = useState<'save' | 'split'>();
  const [isTyping, setIsTyping] = useState(false);
  /** The saved workout that was opened; its place in the list may change while the editor is open. */
  const [savedKey] = useState(() => (planDesc ? GlobalState.storageMyPlanJson[index]?.key : undefined));
  const isSaving = useRef(false);

  const change: ChangeSheet = useCallback(edit => {
    closeSwipedRow();
    return changeSheet(edit);
  }, []);
  const onCopy = useCallback((at: number) => change(sheet => copyRow(sheet, at)), []);
  const onDelete = useCallback((at: number) => change(sheet => deleteRow(sheet, at)), []);
  const onEdit: RowProps['onEdit'] = useCallback((key, edit) => {
    changeSheet(sheet => editRow(sheet, key, edit));
  }, []);

  useEffect(() => onKeyboard(setIsTyping), []);
  useSharedWorkout(!midRun, (pasted, replace) =>
    change(sheet => (replace ? replaceRows(sheet, pasted) : append(sheet, ...pasted))),
  );

  const totals = totalsOf(rows);
  const state = {hasDistance: totals.distance > 0, isBlockOpen: hasOpenBlock(rows)};
  const newRow = (isTimed: boolean) => ({...NEW_ROW, ...(isTimed && {timeMode: true})});

  function add(isTimed: boolean) {
    changeSettings({timeMode: isTimed});
    change(sheet => append(sheet, newRow(isTimed)));
  }

  function lock() {
    closeSwipedRow();
    setDisabled(!disabled);
  }

  function reload() {
    change(open);
    setDisabled(false);
  }

  function split(settings: SplitSettings): boolean {
    const isSplit = change(sheet => {
      const laps = splitIntoLaps(sheet.rows, settings, params.canEditMinGroupNo);
      return laps ? replaceRows(sheet, laps) : '\r\n单圈距离太短，圈数太多，不能细分';
    });
    if (isSplit) setDialog(undefined);
    return Boolean(isSplit);
  }

  function run() {
    const finished = change(finish)?.rows;
    if (!finished) return;
    if (isTreadmill) {
      saveSettings({autoPause_PLAN: true, autoResume_PLAN: true});
    }
    if (midRun) {
      navigation.goBack();
      params.callbackModifyPlanlist?.(finished, params.canEditMinSpeedNo ?? 0);
    } else {
      const workout = {planDesc: params.planDesc, isTreadmill, planList: rowsToRun(finished), naviPolylines};
      navigation.navigate('Interval_Run', workout);
    }
  }

  async function save(store: () => Promise<boolean>) {
    if (isSaving.current) return;
    isSaving.current = true;
    const isSaved = await store().finally(() => {
      isSaving.current = false;
    });
    if (!isSaved) return;
    setDialog(undefined);
    Keyboard.dismiss();
    if (isForSaving) navigation.pop(2);
  }
  const saveDay = ({day, kind, name}: PlanDayDraft) =>
    save(() =>
      savePlanDay({day, kind, point: isKeyWorkout(kind), kbn: 'free', name, plan: rows}, 'ZIZ_Plan'),
    );
  const saveUndated = (name: string, overwrite: boolean) =>
    save(() => saveWorkout({kbn: 'free', name, plan: rows}, overwrite ? savedKey : undefined));

  const tellTimes = () => {
    if (config.isAdmin) showTime({planList: rows});
  };
  const rowProps = {disabled, isTreadmill, m100: config.m100, m200: config.m200, m400: config.m400, onEdit};

  return (
    <View style={styles.screen}>
      <AppTitle
        title="编辑训练计划"
        back={!disabled && {}}
        back2={!midRun && gear}
        next2={
          !midRun && {
            icon: 'MaterialCommunityIcons/timetable',
            label: '参考配速',
            onPress: () =>
              navigation.navigate('FreePaceTable', {
                name: 'FreePaceTable',
                description: '训练配速',
                from: 'Interval_Edit',
              }),
          }
        }
        next={
          !midRun && {icon: 'Entypo/help', label: '帮助', onPress: () => showMessage(HELP, [{text: 'OK'}])}
        }
      />
      <Pressable onPress={tellTimes}>
        <Captions {...rowProps} />
      </Pressable>
      <RowList
        {...rowProps}
        Row={IntervalTrain}
        rows={rows}
        insertAt={insertAt}
        onCopy={onCopy}
        onDelete={onDelete}
      />
      {!disabled && !isTyping && (
        <Toolbar
          {...state}
          isTreadmill={isTreadmill}
          midRun={midRun}
          isForSaving={isForSaving}
          onInsert={() => change(sheet => insertBefore(sheet, newRow(config.timeMode)))}
          onAdd={add}
          onDelete={() => change(removeLast)}
          onRepeat={() => change(toggleRepeat)}
          onTreadmill={() => setIsTreadmill(!isTreadmill)}
          onSave={() => setDialog('save')}
          onCopy={() => copyWorkout(rows)}
          onReload={reload}
        />
      )}
      <TotalsLine totals={totals} />
      {!isTyping && !isForSaving && (
        <Pressable onPress={tellTimes}>
          <StartButtons
            {...state}
            isLocked={disabled}
            onLock={lock}
            onSplit={() => setDialog('split')}
            onRun={run}
          />
        </Pressable>
      )}
      <Bottom />

      <SaveDialog
        visible={dialog === 'save'}
        onClose={() => setDialog(undefined)}
        initial={{kind: params.planKind ?? '', name: planDesc, day: params.planDay ?? ''}}
        hasDistance={state.hasDistance}
        canOverwrite={savedKey !== undefined}
        onSaveDay={saveDay}
        onSaveWorkout={saveUndated}
      />
      <SplitDialog visible={dialog === 'split'} onClose={() => setDialog(undefined)} onSplit={split} />
    </View>
  );
}

/** Keeps the buttons clear of the phone's edge. */
function Bottom() {
  const {bottom} = useSafeAreaInsets();
  return <View style={{height: Math.max(10, bottom)}} />;
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: palette.surface}});
