import {useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';
import {Keyboard} from 'react-native';
import {showMessage} from '@/platform/message';
import {withPlannedDistances} from '@/records/laps/plannedDistances';
import {spokenTarget} from '@/records/RunDataUtil';
import {readRun} from '@/records/runStore';
import {deleteRun, modifyRun, modifyRunName} from '@/results/runChanges';
import {listen} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {useSettings} from '@/shell/settings';
import {speak} from '@/shell/speech';
import {useLongPicture} from '@/shell/useLongPicture';
import {useBeforeLeaving} from '@/ui/useBeforeLeaving';
import type {ResultDetailParams} from './detailParams';
import {toDetailParams} from './detailParams';
import {newTarget, withAdvice, withPlusMinus} from './groupRun';
import {finishTyping, forgetTyping} from './LapFields';
import {type EditedLaps, openLaps, setDistance, setRestTime, setRunTime} from './lapEdits';
import type {LapKind} from './lapTable';
import type {LapFields} from './OneTrainResult';
import {toRunEdit} from './runEdit';
import {useLapEdits} from './useLapEdits';

/** A run on its detail screen, and what is being corrected in it. */
export type Detail = ReturnType<typeof useDetail>;

export function useDetail(kind: LapKind, params: ResultDetailParams) {
  const [run, setRun] = useState(params);
  const [isEditing, setIsEditing] = useState(false);
  const [typed, setTyped] = useState<{name?: string; comment?: string}>({});
  const [edited, change] = useLapEdits(() => openRun(kind, params));
  const [advised, setAdvised] = useState(() => (hasEnded(params) ? newTarget(params, edited.laps) : ''));
  const [refreshKey, setRefreshKey] = useState(1);
  const [isBusy, setIsBusy] = useState(false);
  const isWorking = useRef(false);
  const picture = useLongPicture();
  const config = useSettings();
  const [isHeartRateHidden, setIsHeartRateHidden] = useState(false);

  const {from, keys, keyIdx = 0, startTimeMilliSecond} = run;
  const runKey = keys?.[keyIdx] ?? String(startTimeMilliSecond);
  const isOver = hasEnded(run);
  const isRace = run.kbn === 'race';
  const canChange = isOver && from !== 'LOAD_GPX' && !(isRace && from === 'RUN_STOPED');
  const comment = withAdvice(run.comment ?? '', advised);
  const texts = {name: run.name ?? '', comment, ...typed};
  const refresh = () => setRefreshKey(key => key + 1);

  const follow = useEffectEvent(async (key: string, newKey: string | null) => {
    if (key !== runKey || !newKey) return;
    const stored = await readRun(newKey).catch(() => null);
    if (!stored) return;
    const moved = {...run, keys: keys?.map(other => (other === key ? newKey : other))};
    const changed = toDetailParams(stored, openingOf(moved), GlobalState.config.zone);
    setRun(changed);
    if (isEditing) return;
    change(() => openRun(kind, changed));
    refresh();
  });
  useEffect(() => forgetTyping, []);
  // After the words that end the run, and also when the runner has looked away by then.
  useEffect(() => {
    if (from === 'RUN_STOPED' && advised) {
      setTimeout(() => speak(`建议升组 ${spokenTarget(advised)}`), ADVICE_AFTER);
    }
  }, []);
  useEffect(() => listen('RUN_CHANGED', (key, newKey) => void follow(key, newKey)), []);

  /**
   * One thing at a time, however often a button is tapped. Answers nothing when the work has failed in a way that it
   * didn't expect, or wasn't begun.
   */
  async function busyWith<Answer>(work: () => Promise<Answer>): Promise<Answer | undefined> {
    if (isWorking.current) return undefined;
    isWorking.current = true;
    setIsBusy(true);
    try {
      return await work();
    } catch (error) {
      showMessage(String(error));
      return undefined;
    } finally {
      isWorking.current = false;
      setIsBusy(false);
    }
  }

  function startEditing() {
    setIsEditing(true);
    refresh();
  }

  /** Leaves the edit mode once everything is stored, and answers whether it is. */
  async function save(): Promise<boolean> {
    if (!finishTyping()) return false;
    Keyboard.dismiss();
    const newest = change(same => same);
    const answer = await busyWith(() =>
      // Without laps a run would lose its distance.
      isRace || run.kbn === 'handmade'
        ? modifyRunName(runKey, texts.name, texts.comment)
        : modifyRun(runKey, toRunEdit(run, newest, texts, GlobalState.config)),
    );
    if (answer?.code !== 0) return false;
    setRun(stored => ({...stored, ...texts, totalSecond: newest.totalSecond || stored.totalSecond}));
    setTyped({});
    // It is in the comment now, unless the runner has deleted it.
    setAdvised('');
    setIsEditing(false);
    refresh();
    return true;
  }

  /** Corrects all laps at once and stores them. */
  async function correct(edit: (edited: EditedLaps) => EditedLaps, done: string) {
    if (isWorking.current || !finishTyping()) return;
    startEditing();
    change(edit);
    if (await save()) showMessage(done);
  }

  useBeforeLeaving(isEditing, leave => {
    if (!finishTyping()) return;
    showMessage('\r\n正在编辑，要保存修改么？\r\n', [
      {text: 'No', onPress: leave},
      {text: 'Yes，保存', onPress: async () => (await save()) && leave()},
    ]);
  });

  /** Deletes the run with its corrections, about which nobody is asked then. Answers whether it is gone. */
  async function remove(): Promise<boolean> {
    setIsEditing(false);
    const answer = await busyWith(() => deleteRun(runKey));
    if (answer?.code !== 0) setIsEditing(isEditing);
    return answer?.code === 0;
  }

  function clearComment() {
    setAdvised('');
    void modifyRunName(runKey, texts.name, '');
  }
  const askToClearComment = () =>
    showMessage('\r\n确定要删除评论吗?\r\n', [
      {text: '取消', style: 'cancel'},
      {text: '确定', style: 'destructive', onPress: clearComment},
    ]);

  const fields = useMemo((): LapFields => {
    const distance = {
      onDistance: (index: number, metres: number) => change(laps => setDistance(laps, index, metres)),
    };
    // Right after a free run its times stand.
    if (kind === 'free' && from !== 'RESULT_LIST') return distance;
    return {
      ...distance,
      onRunTime: (index, second) => change(laps => setRunTime(laps, index, second)),
      onRestTime: (index, second) => change(laps => setRestTime(laps, index, second)),
    };
  }, [kind, from, change]);

  return {
    /** As it is stored, or as it stands while it is still under way. */
    run,
    /** Names the run in every request. */
    runKey,
    /** Otherwise this is a look at the run under way. */
    isOver,
    /** It may be corrected here. */
    canChange,
    ...texts,
    setName: (name: string) => setTyped(before => ({...before, name})),
    setComment: (comment: string) => setTyped(before => ({...before, comment})),
    askToClearComment,
    isEditing,
    startEditing,
    save,
    correct,
    remove,
    /** Laps and running time with their corrections. */
    edited,
    /** What the lap rows need in edit mode. */
    fields: isEditing ? fields : undefined,
    /** The key of charts and of whatever else is worked out only once: it grows when they have to start anew. */
    refreshKey,
    refresh,
    isBusy,
    busyWith,
    /** The settings as this screen follows them. */
    settings: useMemo(
      () => (isHeartRateHidden ? {...config, heartRate_result: false} : config),
      [config, isHeartRateHidden],
    ),
    /** Until the run is opened again, or the settings were. */
    hideHeartRate: () => setIsHeartRateHidden(true),
    /** After a visit to the settings: what reads them only once starts anew. */
    takeSettings() {
      setIsHeartRateHidden(false);
      refresh();
    },
    ...picture,
  };
}

/** Milliseconds. */
const ADVICE_AFTER = 5000;

const hasEnded = ({from}: ResultDetailParams) =>
  from === 'RUN_STOPED' || from === 'RESULT_LIST' || from === 'LOAD_GPX';

const openRun = (kind: LapKind, run: ResultDetailParams) => {
  const laps = withPlusMinus(run.resultList ?? [], run.planList);
  return openLaps(kind, kind === 'workout' && hasEnded(run) ? withPlannedDistances(laps, run) : laps, run);
};

const openingOf = ({from, isFromShoe, keys, keyIdx, rowId, curNo}: ResultDetailParams) => ({
  from,
  isFromShoe,
  keys,
  keyIdx,
  rowId,
  curNo,
});
