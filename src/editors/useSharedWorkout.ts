/*
 * Carries workouts between runners through the clipboard. Copying turns rows into a share code;
 * opening an editor reads the clipboard and, if it holds a code meant for this mode, asks whether
 * to replace the rows or append to them. The rows reach the editor through paste, after they have
 * been read and found to fit the mode.
 */
import {useEffect} from 'react';
import {found} from '@/cloud/answer';
import type {ShareClient} from '@/cloud/clients/shares';
import {useCloud} from '@/cloud/useCloud';
import {readClipboard, writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {fitsMode} from '@/records/RunDataUtil';
import {lapCount, MOST_LAPS} from '@/records/workout';
import {GlobalState} from '@/shell/GlobalState';
import {BrokenCodeError, readShareCode, writeShareCode} from '@/shell/shareCode';
import type {PaceMode, PlanItem} from '@/types/plan';
import {TOO_MANY_LAPS} from './rows';
import {cloudKey, isMeantFor, readNames, readSharedWorkout, shareWorkout, writeNames} from './sharedWorkout';

type Editor = {
  paste: (rows: PlanItem[], replace: boolean) => void;
  /** Paces have names, which the groups of this mode must know. */
  paceMode?: PaceMode;
};

/** Looks for a shared workout in the clipboard, once, and offers to take it over. */
export function useSharedWorkout(enabled: boolean, editor: Editor) {
  const {shares} = useCloud();
  // Runs once per mount and keeps the editor of the first render, so paste has to work on the
  // newest rows by itself. If the screen is gone before the clipboard answers, isOpen is false and
  // nothing is offered.
  useEffect(() => {
    let isOpen = enabled;
    if (enabled) readClipboard().then(text => isOpen && offer(text, shares, editor));
    return () => {
      isOpen = false;
    };
  }, []);
}

function readPayload(text: string, paceMode?: PaceMode): unknown {
  try {
    return readShareCode('workout', text, paceMode === 'MARATHON' ? readNames : undefined);
  } catch (error) {
    // Only a damaged code is told to the runner; other errors are passed on.
    if (!(error instanceof BrokenCodeError)) throw error;
    showMessage('\r\n拷贝的内容不完整。');
    return undefined;
  }
}

function offer(text: string, shares: ShareClient, {paste, paceMode}: Editor) {
  const payload = readPayload(text, paceMode);
  if (payload === undefined || !isMeantFor(payload, paceMode)) return;
  const key = cloudKey(payload);

  // Answers a button's handler, so nothing is fetched before a choice is made.
  const take = (replace: boolean) => async () => {
    // With a key the workout comes from the cloud. Without one the payload is the workout itself,
    // wrapped so that both take the same path.
    const shared = key ? await shares.GetSharePlanAndRoute(key) : found(payload);
    const rows = shared.is === 'found' && readSharedWorkout(shared.value, paceMode);
    if (!rows) {
      showMessage(key ? '\r\n计划没有取到，服务繁忙或者分享已失效' : '\r\n出错了，不能粘贴');
      return;
    }
    if (paceMode && !fitsMode(rows, paceMode)) {
      showMessage(refusal('该计划', '', paceMode));
      return;
    }
    paste(rows, replace);
    // Comes after paste, so a code that failed or was refused stays in the clipboard for another
    // try.
    if (GlobalState.config.clearClipboard) writeClipboard('');
  };
  showMessage(`\r\n要使用分享的计划么?\r\n${key && '服务器或忙，请耐心等待。'}`, [
    {text: 'No', style: 'cancel'},
    {text: 'Yes，整体覆盖', onPress: take(true)},
    {text: 'Yes，加在最后', onPress: take(false)},
  ]);
}

/** Tells where a workout with paces of the other groups belongs. */
export function refusal(what: string, then: string, paceMode: PaceMode): string {
  // Names the screen of the opposite mode: a plan refused under MARATHON belongs to the 5k groups.
  const screen = paceMode === 'MARATHON' ? '间歇跑 - 5k成绩分组' : '间歇跑 - 完赛成绩分组';
  return `\r\n${what}不适合当前疾速模式,\r\n请到 [${screen}] 画面${then && `，${then}`}`;
}

const SHOWN = 80;

export async function copyWorkout(rows: readonly PlanItem[], paceMode?: PaceMode) {
  if (lapCount(rows) > MOST_LAPS) return showMessage(TOO_MANY_LAPS);
  const code = writeShareCode('workout', shareWorkout(rows, paceMode), paceMode && writeNames);
  const isCopied = await writeClipboard(code);
  showMessage(
    isCopied
      ? `\r\n计划已经拷贝，可粘贴分享\n请对方拷贝后，打开[编辑训练计划]\n\n拷贝内容如下：\n${code.slice(0, SHOWN)} ......`
      : '\r\n没有拷贝成功，请允许使用剪贴板',
  );
}
