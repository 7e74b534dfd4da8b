import {useCallback, useEffect, useRef, useState} from 'react';
import {Keyboard, Pressable, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {PlanDayDraft} from '../plans/PlanDayForm';
import {showTime} from '../plans/PlanGraph';
import {isKeyWorkout, savePlanDay} from '../plans/planDays';
import {saveWorkout} from '../plans/savedWorkouts';
import {onKeyboard} from '../platform/keyboard';
import {showMessage} from '../platform/message';
import {GlobalState} from '../shell/GlobalState';
import {SetConfigJson} from '../shell/LocalStore';
import type {ScreenProps} from '../types/routes';
import {AppTitle} from '../ui/AppTitle';
import {GradientButton} from '../ui/GradientButton';
import {closeSwipedRow} from '../ui/SwipeRow';
import {Text} from '../ui/Text';
import {color, space} from '../ui/theme';
import {columns, useRowFont} from './columns';
import {HELP} from './helpText';
import {IntervalTrain, type RowProps} from './IntervalTrain';
import {RowList} from './RowList';
import {
  append,
  copyRow,
  deleteRow,
  editRow,
  finish,
  hasOpenBlock,
  insertBefore,
  NEW_ROW,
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
import {Toolbar} from './Toolbar';
import {TotalsLine} from './TotalsLine';
import {copyWorkout, useSharedWorkout} from './useSharedWorkout';
import {type ChangeSheet, useSheet} from './useSheet';

/** Writes a workout row by row, or changes the one that is being run. */
export function Interval_Edit({navigation, route: {params}}: ScreenProps<'Interval_Edit'>) {
  const {planList = [], planDesc = '', index = -1, naviPolylines} = params;
  const midRun = params.fromScreen === 'RUN';
  const isForSaving = params.from === 'CREATE_MY_PLAN';
  const {config} = GlobalState;

  const open = () => openSheet(openedRows(planList, {midRun}));
  const [{rows, insertAt}, changeSheet] = useSheet(open);
  const [disabled, setDisabled] = useState(false);
  const [isTreadmill, setIsTreadmill] = useState(false);
  const [dialog, setDialog] = useState<'save' | 'split'>();
  const [isTyping, setIsTyping] = useState(false);
  /** The saved workout that was opened; its place in the list may change while the editor is open. */
  const [savedKey] = useState(() => (planDesc ? GlobalState.storageMyPlanJson[index]?.key : undefined));
  const isSaving = useRef(false);

  const change: ChangeSheet = edit => {
    closeSwipedRow();
    return changeSheet(edit);
  };
  const onEdit: RowProps['onEdit'] = useCallback((key, edit) => {
    changeSheet(sheet => editRow(sheet, key, edit));
  }, []);

  useEffect(() => onKeyboard(setIsTyping), []);
  useSharedWorkout(!midRun, (pasted, replace) =>
    change(sheet => (replace ? replaceRows(sheet, pasted) : append(sheet, ...pasted))),
  );

  const totals = totalsOf(rows);
  const isBlockOpen = hasOpenBlock(rows);
  const isReady = totals.distance > 0 && !isBlockOpen;
  const newRow = (isTimed: boolean) => ({...NEW_ROW, ...(isTimed && {timeMode: true})});

  function add(isTimed: boolean) {
    config.timeMode = isTimed;
    change(sheet => append(sheet, newRow(isTimed)));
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
      Object.assign(config, {autoPause_PLAN: true, autoResume_PLAN: true});
      SetConfigJson(config);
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
        next={
          !midRun && {icon: 'Entypo/help', label: '帮助', onPress: () => showMessage(HELP, [{text: 'OK'}])}
        }
      />
      <Pressable onPress={tellTimes}>
        <Captions {...rowProps} />
      </Pressable>
      <RowList
        rows={rows}
        disabled={disabled}
        renderRow={row => <IntervalTrain {...rowProps} row={row} isMarked={row.index === insertAt} />}
        onCopy={at => change(sheet => copyRow(sheet, at))}
        onDelete={at => change(sheet => deleteRow(sheet, at))}
      />
      {!disabled && !isTyping && (
        <Toolbar
          tools={[
            {
              help: 'insert',
              icon: 'MaterialCommunityIcons/playlist-plus',
              onPress: () => change(sheet => insertBefore(sheet, newRow(config.timeMode))),
            },
            {help: '距离', icon: 'Entypo/plus', onPress: () => add(false)},
            {help: '时间', icon: 'MaterialCommunityIcons/clock-plus-outline', onPress: () => add(true)},
            {help: 'delete', icon: 'Entypo/minus', onPress: () => change(removeLast)},
            {
              help: 'repeat',
              icon: `MaterialCommunityIcons/repeat${isBlockOpen ? '-off' : ''}`,
              onPress: () => change(toggleRepeat),
            },
            {
              help: isTreadmill ? '路面' : '跑步机',
              icon: `MaterialCommunityIcons/${isTreadmill ? 'road-variant' : 'run'}`,
              disabled: midRun,
              onPress: () => setIsTreadmill(!isTreadmill),
            },
            {
              help: 'save',
              icon: 'MaterialCommunityIcons/content-save',
              iconColor: isForSaving ? color.appTitle.background : undefined,
              disabled: midRun || isBlockOpen,
              onPress: () => setDialog('save'),
            },
            {
              help: 'copy',
              icon: 'MaterialCommunityIcons/content-copy',
              disabled: midRun || !isReady,
              onPress: () => copyWorkout(rows),
            },
            {help: 'reload', icon: 'MaterialCommunityIcons/reload', onPress: reload},
          ]}
        />
      )}
      <TotalsLine totals={totals} />
      {!isTyping && !isForSaving && (
        <Pressable onPress={tellTimes} style={styles.buttons}>
          <GradientButton
            width={100}
            height={40}
            icon={disabled ? 'MaterialCommunityIcons/pencil' : 'MaterialCommunityIcons/lock'}
            label={disabled ? '  编辑' : '  锁定'}
            onPress={() => {
              closeSwipedRow();
              setDisabled(!disabled);
            }}
          />
          {isReady && !disabled && (
            <GradientButton
              width={100}
              height={40}
              icon="MaterialCommunityIcons/call-split"
              label=" 细分计划"
              onPress={() => setDialog('split')}
            />
          )}
          {!isReady && (
            <Text size={13} style={styles.missing}>
              {totals.distance === 0 ? '请修改距离' : '请结束重复'}
            </Text>
          )}
          <GradientButton
            width={100}
            height={40}
            icon="MaterialCommunityIcons/run"
            label="  跑步"
            disabled={!isReady}
            onPress={run}
          />
        </Pressable>
      )}
      <Bottom />

      <SaveDialog
        visible={dialog === 'save'}
        onClose={() => setDialog(undefined)}
        initial={{kind: params.planKind ?? '', name: planDesc, day: params.planDay ?? ''}}
        hasDistance={totals.distance > 0}
        canOverwrite={savedKey !== undefined}
        onSaveDay={saveDay}
        onSaveWorkout={saveUndated}
      />
      <SplitDialog visible={dialog === 'split'} onClose={() => setDialog(undefined)} onSplit={split} />
    </View>
  );
}

function Captions({isTreadmill, m100, m200, m400}: Pick<RowProps, 'isTreadmill' | 'm100' | 'm200' | 'm400'>) {
  const text = {fontSize: useRowFont(), color: color.zizEdit.title};
  const splits = isTreadmill ? ['時速'] : [m100 && '100m', m200 && '200m', m400 && '400m'];
  return (
    <View style={[columns.row, styles.captions]}>
      <Text style={[columns.number, text]}>No.</Text>
      <View style={columns.count} />
      <View style={columns.times} />
      <Text style={[columns.distance, text]}>距离</Text>
      <Text style={[columns.pace, styles.centre, text]}>配速</Text>
      {splits.map(
        caption =>
          caption && (
            <Text key={caption} style={[columns.split, text]}>
              {caption}
            </Text>
          ),
      )}
      <Text style={[columns.time, text]}>时间</Text>
      <Text style={[columns.rest, styles.centre, text]}>休息</Text>
    </View>
  );
}

/** Keeps the buttons clear of the phone's edge. */
function Bottom() {
  const {bottom} = useSafeAreaInsets();
  return <View style={{height: Math.max(10, bottom)}} />;
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: 'white'},
  captions: {
    height: 28,
    borderLeftWidth: 4,
    borderLeftColor: 'transparent',
    borderBottomWidth: 1,
    borderBottomColor: color.zizEdit.border,
  },
  centre: {textAlign: 'center'},
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    paddingTop: space.s,
  },
  missing: {color: 'red'},
});
