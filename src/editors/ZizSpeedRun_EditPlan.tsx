import {useEffect, useMemo, useState} from 'react';
import {SetMyFinishTimePopup} from '@/plans/paces/SetMyFinishTime';
import {ZizPacePopup} from '@/plans/paces/ZizPacePopup';
import {showMessage} from '@/platform/message';
import {findGroup, groupLabel, paceModeOf, rememberGroup, spokenGroup} from '@/records/RunDataUtil';
import {atPaceOf, forGroup, lacking} from '@/records/workout';
import {GlobalState} from '@/shell/GlobalState';
import {speak} from '@/shell/speech';
import type {PaceGroup, PlanItem} from '@/types/plan';
import type {ScreenProps} from '@/types/routes';
import {closeSwipedRow} from '@/ui/SwipeRow';
import {AdjustDialog} from './AdjustDialog';
import {EditorFrame} from './EditorFrame';
import {GroupButtons} from './GroupButtons';
import {NAMED_HELP} from './helpText';
import {editRow, openedRows, openSheet, replaceRows, rowsToRun, toSavedRow} from './rows';
import {UploadDialog} from './UploadDialog';
import {useNextEvent} from './useNextEvent';
import {useSheet} from './useSheet';

/** Writes a workout whose paces have names, each group with its own. */
export function ZizSpeedRun_EditPlan({navigation, route: {params}}: ScreenProps<'ZizSpeedRun_EditPlan'>) {
  const {planDesc, naviPolylines, catalogDay, canEditMinSpeedNo = 0, canEditMinGroupNo} = params;
  const paceMode = paceModeOf(params.paceMode, params.colorNameE);
  const midRun = params.fromScreen === 'RUN';
  const [opened] = useState(
    () =>
      params.paceData ?? findGroup(paceMode, params.colorNameE || GlobalState.config.myPaceData.colorNameE),
  );
  const [group, setGroup] = useState(opened);
  const [dialog, setDialog] = useState<'paces' | 'target' | 'upload' | undefined>(
    midRun || GlobalState.config.setMyPace ? undefined : 'target',
  );
  const [adjusted, setAdjusted] = useState<PlanItem>();
  const pacing = useMemo(() => ({paceMode, group}), [group]);

  /** Rows that come in take what they have for the group; those of a run have it. */
  const plannedFor = (rows: readonly PlanItem[], chosen: PaceGroup) =>
    forGroup(rows, {paceMode, group: chosen}, canEditMinGroupNo);
  const open = () => {
    const rows = openedRows(params.planList ?? [], {midRun, hasNames: true});
    return openSheet(midRun ? rows : plannedFor(rows, opened));
  };
  const sheet = useSheet(open);
  const [{rows}, change] = sheet;
  useEffect(() => {
    for (const text of lacking(rows)) showMessage(text);
  }, [group]);

  function choose(chosen: PaceGroup) {
    closeSwipedRow();
    setGroup(chosen);
    change(before => replaceRows(before, plannedFor(before.rows, chosen)));
  }
  /** Colour groups have paces that the runner's own lacks. */
  const chooseOwn = () => {
    if (paceMode === 'MARATHON') choose(GlobalState.config.myPaceData);
  };

  const nextEvent = useNextEvent(paceMode, planList => {
    closeSwipedRow();
    change(() => openSheet(plannedFor(openedRows(planList, {hasNames: true}), group)));
  });

  function run(finished: PlanItem[], isTreadmill: boolean) {
    if (midRun) {
      navigation.goBack();
      params.callbackModifyPlanlist?.(finished, canEditMinSpeedNo, group);
      return;
    }
    const name = groupLabel(group);
    speak(spokenGroup(paceMode, group));
    const start = () =>
      navigation.navigate('ZizSpeedRun_DoPlan', {
        planDesc,
        paceMode,
        colorNameE: group.colorNameE,
        color: group.color,
        name,
        isTreadmill,
        planList: rowsToRun(finished),
        naviPolylines,
        paceData: group,
      });
    showMessage(`\r\n确定怼「${name}${paceMode === 'MARATHON' ? '' : '色'}」吗?`, [
      {text: '不怼', style: 'cancel'},
      {text: '怼', onPress: start},
    ]);
  }

  function adjust(index: number) {
    closeSwipedRow();
    const row = rows[index];
    if (row.editStatus && !row.editStatus.update) showMessage('\n跑步中, 不可微调已跑计划\n');
    else setAdjusted(row);
  }

  return (
    <>
      <EditorFrame
        params={params}
        sheet={sheet}
        title={nextEvent.isLoading ? 'VIP计划 loading' : undefined}
        onTitlePress={midRun ? undefined : nextEvent.fetch}
        pacing={pacing}
        middleSplit={params.from === 'VIP_PLAN' ? 250 : 200}
        tables={{
          icon: 'MaterialCommunityIcons/timetable',
          label: '配速表',
          onPress: () => setDialog('paces'),
        }}
        help={NAMED_HELP}
        head={
          <GroupButtons
            pacing={pacing}
            isVIP={params.from === 'VIP_PLAN'}
            onChoose={choose}
            onLongPressRaces={() => GlobalState.config.isAdmin && setDialog('upload')}
            onSetOwn={() => {
              setDialog('target');
              chooseOwn();
            }}
          />
        }
        newRow={isTimed => atPaceOf({...NEW_ROWS[paceMode], ...(isTimed && {timeMode: true})}, pacing)}
        onPaste={pasted => plannedFor(pasted, group)}
        onAdjust={adjust}
        onReload={() => {
          setGroup(opened);
          change(open);
        }}
        splitNote={`⚠\uFE0F时间相同，不同组别的距离不同，请先确保组别正确\r\n⚠\uFE0F当前组别 ${group.colorNameE}`}
        toStored={plan => ({kbn: 'ziz', paceMode, plan: plan.map(toSavedRow)})}
        onSaved={() => rememberGroup(paceMode, group.colorNameE)}
        onRun={run}
      />
      <ZizPacePopup
        visible={dialog === 'paces'}
        paceMode={paceMode}
        onTouchOutside={() => setDialog(undefined)}
      />
      <SetMyFinishTimePopup
        visible={dialog === 'target'}
        callbackSetMyFinishTime={chooseOwn}
        onTouchOutside={() => setDialog(undefined)}
      />
      <UploadDialog
        visible={dialog === 'upload'}
        paceMode={paceMode}
        rows={rows}
        catalogDay={catalogDay}
        onClose={() => setDialog(undefined)}
      />
      {adjusted && (
        <AdjustDialog
          row={adjusted}
          paceMode={paceMode}
          midRun={midRun}
          onAdjust={row => {
            const [planned] = plannedFor([row], group);
            change(before => editRow(before, adjusted.key ?? 0, () => planned));
            setAdjusted(undefined);
          }}
          onClose={() => setAdjusted(undefined)}
        />
      )}
    </>
  );
}

const NEW_ROWS: Record<'MARATHON' | 'ZIZ', PlanItem> = {
  MARATHON: {count: '1', distance: 1000, pace: '恢复', planTime: '10:00', rest: '0'},
  ZIZ: {count: '1', distance: 400, pace: 'Long', planTime: '10:00', rest: '0'},
};
