/*
 * Defines which kinds of stored data can be wiped, and runs one such wipe after the user agrees.
 * clear shows the kind's question, and a yes starts its clear function inside runWork. That
 * function answers with store codes, of which all must be 0 for the done text, or with a message
 * of its own. Kinds that change the run list also raise an event for it.
 */
import {cloud, hasFailed} from '@/cloud';
import {showMessage} from '@/platform/message';
import {replaceCountdownDays} from '@/records/countdownPictures';
import {otherSports, planDays, raceChecks, routeList, savedWorkouts, trackRaces} from '@/records/lists';
import {clearTopic, removeRoute} from '@/records/RunDataUtil';
import {clearRuns} from '@/records/runStore';
import {clearZizPlan} from '@/records/StorageMaintenance';
import {raise} from '@/shell/events';
import type {SaveCode} from '@/shell/LocalStore';
import {loadLinkSettings, saveLinkSettings} from '@/shell/linkSettings';
import {clearPredictedTimes} from '@/shell/predictedTimes';
import {clearToolInputs} from '@/shell/toolInputs';
import {runWork} from '../work';

/**
 * The label names the checkbox and serves as its React key, so labels must differ.
 */
type Kind = {
  label: string;
  question: string;
  done: string;
  /** Answers the store's codes, or what else the user has to know. */
  clear: () => Promise<SaveCode[] | string>;
};

/** Each is cleared by its owner. A run in progress and its record aren't touched. */
export const KINDS: Kind[] = [
  {
    label: '干货文章（可重新取得）',
    question: '确定要清除干货么？',
    done: '\r\n干货已清除\n',
    clear: async () => [await clearTopic()],
  },
  {
    label: '工具箱\u3000（不可恢复）',
    question: '确定要清除所有工具的数据么？',
    done: '\r\n工具箱中保存的信息已清除\n',
    // The five wipes run one after the other. A code other than 0 doesn't stop the later ones, but
    // it does withhold the done text.
    clear: async () => [
      await clearToolInputs(),
      await trackRaces.change(() => []),
      await replaceCountdownDays([]),
      await clearPredictedTimes(),
      await raceChecks.change(() => []),
    ],
  },
  {
    label: 'ZIZ计划（可重新取得）',
    question: '确定要清除ZIZ训练计划么？\r\n\r\n可重新取得',
    done: '\r\n训练计划已清除\r\n\r\n（打开ZIZ计划后会自动下载）\n',
    clear: async () => [await clearZizPlan()],
  },
  {
    label: '我的计划（不可恢复）',
    question: '确定要清除我的训练计划么？\r\n\r\n不可恢复',
    done: '\r\n我的训练计划已清除\r\n\r\n',
    clear: async () => [await planDays.change(() => []), await savedWorkouts.change(() => [])],
  },
  {
    label: '跑步路线（不可恢复）',
    question: '确定要清除路线数据么？',
    done: '\r\n路线数据已清除\n',
    clear: clearRoutes,
  },
  {
    label: '跑步结果（本机清除，云端保留）',
    question: '确定要清除跑步的结果么？',
    done: '\r\n跑步的结果已清除\r\n(云端的数据还保留着)\n',
    clear: clearResults,
  },
  {
    label: '交叉训练（不可恢复）',
    question: '确定要清除交叉训练的数据么？',
    done: '\r\n交叉训练的数据已清除\r\n',
    async clear() {
      const code = await otherSports.change(() => []);
      raise('REFRESH_RUN_RESULT_LIST', 'infoList');
      return [code];
    },
  },
];

/** A route that others can still fetch stays, so that it can be taken back another time. */
async function clearRoutes() {
  await routeList.load();
  const codes: SaveCode[] = [];
  let shared = 0;
  // A failed deletion in the cloud leaves the route on the phone together with its trackId, which
  // the next attempt needs. With three routes of which one fails, two are removed and shared is 1.
  for (const {key, trackId} of routeList.rows()) {
    if (trackId && hasFailed(await cloud.shares.DeleteShareRoute(trackId))) shared++;
    else codes.push(await removeRoute(key));
  }
  // One failure is enough for the message to replace the codes. With no routes the list is empty,
  // which counts as success.
  return shared > 0 ? '\r\n取消分享失败，请稍后再试\r\n' : codes;
}

async function clearResults() {
  const code = await clearRuns();
  // While the runs couldn't be cleared, the download mark must stay too, so this returns before
  // the event and the reset. Without link settings there is nothing to reset, and the empty list
  // counts as success.
  if (code !== 0) return [code];
  raise('REFRESH_RUN_RESULT_LIST', 'infoList');
  // The next download from the watch account begins where a first one would.
  return (await loadLinkSettings()) ? [await saveLinkSettings({lastDate: '', firstID: ''})] : [];
}

export function clear(kind: Kind | undefined) {
  // Undefined arrives when no box is ticked.
  if (!kind) return showMessage('\r\n请选择\n');
  // Wrapped in a function so that nothing is touched until the destructive button calls it.
  const work = () =>
    runWork('正在处理...', async () => {
      const answer = await kind.clear();
      if (typeof answer === 'string') return answer;
      // The store has told what it couldn't do.
      return answer.every(code => code === 0) ? kind.done : undefined;
    });
  showMessage(`\r\n${kind.question}\r\n`, [
    {text: 'No，再想想', style: 'cancel'},
    {text: 'Yes，确定', style: 'destructive', onPress: () => void work()},
  ]);
}
