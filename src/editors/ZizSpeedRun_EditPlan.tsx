import {useNavigation} from '@react-navigation/native';
import {type Ref, useCallback, useState} from 'react';
import {SetMyFinishTimePopup} from '@/plans/paces/SetMyFinishTime';
import {ZizPacePopup} from '@/plans/paces/ZizPacePopup';
import {showMessage} from '@/platform/message';
import {groupLabel, rememberGroup, spokenGroup} from '@/records/RunDataUtil';
import {atPaceOf} from '@/records/workout';
import {getSysDate} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {useSettings} from '@/shell/settings';
import {speak} from '@/shell/speech';
import type {PlanItem} from '@/types/plan';
import type {ScreenProps} from '@/types/routes';
import {closeSwipedRow} from '@/ui/SwipeRow';
import {AdjustDialog} from './AdjustDialog';
import {EditorFrame, type EditorHandle} from './EditorFrame';
import {GroupButtons} from './GroupButtons';
import {NAMED_HELP} from './helpText';
import type {EditorParams} from './params';
import {rowsToRun, toSavedRow} from './rows';
import {UploadDialog} from './UploadDialog';
import {useGroupSheet} from './useGroupSheet';
import {useNextEvent} from './useNextEvent';

export const ZizSpeedRun_EditPlan = ({route: {params}}: ScreenProps<'ZizSpeedRun_EditPlan'>) => (
  <NamedPaceEditor params={params} />
);

/** Writes a workout whose paces have names, each group with its own. */
export function NamedPaceEditor({params, ref}: {params: EditorParams; ref?: Ref<EditorHandle>}) {
  const navigation = useNavigation();
  const {planDesc, naviPolylines, catalogDay, event, callbackEntry, canEditMinSpeedNo = 0} = params;
  const midRun = params.fromScreen === 'RUN';
  const {pacing, sheet, ...groupSheet} = useGroupSheet(params);
  const {paceMode, group} = pacing;
  const [{rows}] = sheet;
  const nextEvent = useNextEvent(paceMode, groupSheet);
  const [dialog, setDialog] = useState<'paces' | 'target' | 'upload' | undefined>(
    midRun || GlobalState.config.setMyPace ? undefined : 'target',
  );
  const [adjusted, setAdjusted] = useState<PlanItem>();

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

  const adjust = useCallback((row: PlanItem) => {
    closeSwipedRow();
    if (row.editStatus && !row.editStatus.update) showMessage('\n跑步中, 不可微调已跑计划\n');
    else setAdjusted(row);
  }, []);

  const isGroups = params.from === 'VIP_PLAN' || params.from === 'ENTRY';
  const {isAdmin, isMorvel} = useSettings();
  const canSignUp = isMorvel && params.from === 'VIP_PLAN' && event && event.day >= getSysDate();

  return (
    <>
      <EditorFrame
        ref={ref}
        params={params}
        sheet={sheet}
        title={nextEvent.isLoading ? 'VIP计划 loading' : undefined}
        onTitlePress={midRun ? undefined : nextEvent.fetch}
        pacing={pacing}
        middleSplit={isGroups ? 250 : 200}
        tables={{
          icon: 'MaterialCommunityIcons/timetable',
          label: '配速表',
          onPress: () => setDialog('paces'),
        }}
        help={NAMED_HELP}
        head={
          <GroupButtons
            pacing={pacing}
            offered={groupSheet.offered}
            isVIP={isGroups}
            onChoose={groupSheet.choose}
            onLongPressRaces={() => GlobalState.config.isAdmin && setDialog('upload')}
            onSetOwn={() => {
              setDialog('target');
              groupSheet.chooseOwn();
            }}
          />
        }
        newRow={isTimed => atPaceOf({...NEW_ROWS[paceMode], ...(isTimed && {timeMode: true})}, pacing)}
        onPaste={groupSheet.planned}
        onAdjust={adjust}
        onReload={groupSheet.reload}
        splitNote={`⚠\uFE0F时间相同，不同组别的距离不同，请先确保组别正确\r\n⚠\uFE0F当前组别 ${group.colorNameE}`}
        toStored={plan => ({kbn: 'ziz', paceMode, plan: plan.map(toSavedRow)})}
        onSaved={() => rememberGroup(paceMode, group.colorNameE)}
        onRun={run}
        onSignUp={canSignUp ? () => callbackEntry?.({plan: event}) : undefined}
        onPublish={isAdmin ? planList => navigation.navigate('AddEvent', {planList, event}) : undefined}
      />
      <ZizPacePopup
        visible={dialog === 'paces'}
        paceMode={paceMode}
        onTouchOutside={() => setDialog(undefined)}
      />
      <SetMyFinishTimePopup
        visible={dialog === 'target'}
        callbackSetMyFinishTime={groupSheet.chooseOwn}
        isTargetOnly={params.from === 'ENTRY'}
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
            groupSheet.adjust(row);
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
