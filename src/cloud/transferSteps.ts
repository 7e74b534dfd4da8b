import {tellAfterRun} from '@/shell/afterRun';
import {GlobalState} from '@/shell/GlobalState';
import type {Sum} from './goThrough';
import {backupId} from './identity';
import {register} from './register';

/* What transfers of any kind have in common: the id that they begin and end with, and the one message at their end. */

export const tell = (...lines: (string | false)[]) =>
  tellAfterRun(`\r\n${lines.filter(Boolean).join('\r\n')}`);

export const missedOf = ({missed, reasons}: Sum, what: string) =>
  missed > 0 && `${what}：${missed}\n${reasons.join('\n')}`;

/** A transfer keeps the id that it began with. */
export async function openBackup(): Promise<string> {
  await register();
  const id = backupId(GlobalState.config);
  if (!id) tell('注册失败，请关闭App，保持网络畅通，重新启动App\r\n');
  return id;
}
