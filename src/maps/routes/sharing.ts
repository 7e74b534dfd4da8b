import {cloud, hasFailed} from '@/cloud';
import {writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {getSysDate} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {writeShareCode} from '@/shell/shareCode';
import type {RouteRow} from '@/types/track';
import {type SharedRoute, writeSharedRoute} from './sharedRoute';

/** The four operations of the cloud for shared routes. */
export type Shares = (typeof cloud)['shares'];

type Share = Pick<RouteRow, 'trackId' | 'shareStr'>;

const MOST = 30;

export async function copyCode(shareStr: string) {
  const isCopied = await writeClipboard(shareStr);
  showMessage(
    isCopied
      ? `\r\n路线已经拷贝，可粘贴分享\n请对方拷贝后，打开[跑步 - 路线]\n\n拷贝内容如下：\n${shareStr}`
      : `\r\n没有拷贝成功，请允许使用剪贴板，或者自己拷贝：\n\n${shareStr}`,
  );
}

/** Tells what keeps the runner from sharing one more route. */
export function mayShare(rows: readonly RouteRow[]): boolean {
  const {deviceId_init, nickName} = GlobalState.config;
  const hindrance =
    rows.filter(({shareStr}) => shareStr).length >= MOST
      ? '\r\n同时分享的路线有点多，先取消几个吧\r\n'
      : !deviceId_init?.trim()
        ? '\r\n注册失败！\r\n请关闭App，保持网络畅通，重新启动App\r\n'
        : !nickName && '\r\n请前往[信息 - 关于APP]设置您的昵称\r\n';
  if (hindrance) showMessage(hindrance);
  return !hindrance;
}

/** Puts the route into the cloud; null when that didn't work, which the user has been told. */
export async function shareTrack(route: SharedRoute, shares: Shares = cloud.shares): Promise<Share | null> {
  const {nickName} = GlobalState.config;
  const body = writeSharedRoute(route, nickName);
  if (typeof body === 'number') {
    showMessage(`\r\n数据太大，不能上传，请用GPX分享！谢谢\n\n${body}`);
    return null;
  }
  const answer = await shares.AddPlanOrRoute(getSysDate(), body, `${nickName} ${route.name}`, 'track');
  if (answer.is !== 'found') {
    showMessage('\r\n网络连接失败，请稍后重试');
    return null;
  }
  const shareStr = writeShareCode('route', {key: answer.value});
  void shares.UpdateShareRoute(answer.value, shareStr);
  return {trackId: answer.value, shareStr};
}

/** Takes the route out of the cloud and answers whether nobody can fetch it any more. */
export async function deleteShareTrack(trackId: string, shares: Shares = cloud.shares): Promise<boolean> {
  if (!trackId) return true;
  return !hasFailed(await shares.DeleteShareRoute(trackId));
}

/** The record that a code names; empty when it names none. It becomes a part of an address. */
export function readKey(payload: unknown): string {
  const key: unknown = Reflect.get(Object(payload), 'key');
  return typeof key === 'string' && /^[\w-]{1,64}$/.test(key) ? key : '';
}
