import {useEffect} from 'react';
import {found} from '@/cloud/answer';
import type {ShareClient} from '@/cloud/clients/shares';
import {useCloud} from '@/cloud/useCloud';
import {readClipboard, writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {GlobalState} from '@/shell/GlobalState';
import {BrokenCodeError, readShareCode, writeShareCode} from '@/shell/shareCode';
import type {PlanItem} from '@/types/plan';
import {cloudKey, readSharedWorkout, shareWorkout} from './sharedWorkout';

/** Looks for a shared workout in the clipboard, once, and offers to take it over. */
export function useSharedWorkout(enabled: boolean, paste: (rows: PlanItem[], replace: boolean) => void) {
  const {shares} = useCloud();
  useEffect(() => {
    let isOpen = enabled;
    if (enabled) readClipboard().then(text => isOpen && offer(text, shares, paste));
    return () => {
      isOpen = false;
    };
  }, []);
}

function offer(text: string, shares: ShareClient, paste: (rows: PlanItem[], replace: boolean) => void) {
  let payload: unknown;
  try {
    payload = readShareCode('workout', text);
  } catch (error) {
    if (!(error instanceof BrokenCodeError)) throw error;
    showMessage('\r\n拷贝的内容不完整。');
    return;
  }
  if (payload === undefined) return;
  const key = cloudKey(payload);

  const take = (replace: boolean) => async () => {
    const shared = key ? await shares.GetSharePlanAndRoute(key) : found(payload);
    const rows = shared.is === 'found' && readSharedWorkout(shared.value);
    if (!rows) {
      showMessage(key ? '\r\n计划没有取到，服务繁忙或者分享已失效' : '\r\n出错了，不能粘贴');
      return;
    }
    paste(rows, replace);
    if (GlobalState.config.clearClipboard) writeClipboard('');
  };
  showMessage(`\r\n要使用分享的计划么?\r\n${key && '服务器或忙，请耐心等待。'}`, [
    {text: 'No', style: 'cancel'},
    {text: 'Yes，整体覆盖', onPress: take(true)},
    {text: 'Yes，加在最后', onPress: take(false)},
  ]);
}

const SHOWN = 80;

export async function copyWorkout(rows: readonly PlanItem[]) {
  const code = writeShareCode('workout', shareWorkout(rows));
  const isCopied = await writeClipboard(code);
  showMessage(
    isCopied
      ? `\r\n计划已经拷贝，可粘贴分享\n请对方拷贝后，打开[编辑训练计划]\n\n拷贝内容如下：\n${code.slice(0, SHOWN)} ......`
      : '\r\n没有拷贝成功，请允许使用剪贴板',
  );
}
