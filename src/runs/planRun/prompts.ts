import {GetSpeedBySecond} from '@/shell/CommonUtil';
import {M100_SPEAK_SEC} from '@/shell/Constants';
import {REPEAT_GUARD} from '@/shell/speechRules';
import {speakHeartString, speakTimeString} from '@/shell/spokenTexts';
import type {Config} from '@/types/config';
import type {RunEffect} from '../engine';
import {speakPace} from '../pace';
import {kinds} from './kinds';
import {isCutShort, type PlanLap, splitAfter} from './laps';
import {endsByClock, isByHand, type PlanRunState, runMode, silenceTaps} from './state';

/** Said where the app won't do the next step by itself. */
const BY_HAND = '请手工操作Stridon';

/** Who chose the track was told that all is done by hand: there only the settings add the hint. */
function byHand(state: PlanRunState, step: 'rest' | 'run', config: Config): string {
  const isExpected =
    runMode(state) === 'track' && config[step === 'rest' ? 'autoPause_PLAN' : 'autoResume_PLAN'];
  return isByHand(state, step, config) && !isExpected ? `，${BY_HAND}` : '';
}

const say = (text: string, stoppable?: boolean): RunEffect => ({
  kind: 'say',
  text,
  ...(stoppable && {stoppable}),
});

/** The lap is over, and the runner has to end it. Said any sooner it would only stop what is being said. */
export const remind = ({saidAt}: PlanRunState, at: number): RunEffect[] =>
  at - saidAt >= REPEAT_GUARD ? [say(BY_HAND)] : [];

/** What is planned for a lap, by its place; empty when there is no such lap. */
export function speakPlanString(state: PlanRunState, place: number): string {
  const lap = state.speedList[place];
  if (!lap) return '';
  const {timeMode, planRunSecond, distance, second1k} = lap;
  const length = timeMode
    ? `时间${speakTimeString(planRunSecond)}`
    : `${kinds[state.kbn].beforeDistance}${distance}米`;
  return runMode(state) === 'treadmill'
    ? `${length}，时速${GetSpeedBySecond(second1k)}`
    : `${length}，配速${speakTimeString(second1k)}`;
}

/** What became of the last finished lap, if the satellites know. In full run that is the one before, after no rest. */
export function speakResultString(state: PlanRunState): string {
  const isRunning = state.mode === 'running';
  const lap = state.speedList[isRunning ? state.curNo - 1 : state.curNo];
  if (!lap || !state.gpsMode || lap.realDistance === 0 || (isRunning && lap.realRestSecond > 0)) return '';
  const {timeMode, distance, realDistance, realRunSecond} = lap;
  const prefix = isRunning ? '，上一组实际' : '，实际';
  const pace = speakPace(realRunSecond, realDistance);
  if (realDistance === distance) return prefix + pace;
  const measured = `${prefix}${Math.floor(realDistance)}米，${pace}`;
  // Nobody wants to know the pace of a lap that was broken off over its whole distance.
  if (timeMode || isCutShort(lap, realRunSecond, realDistance)) return measured;
  return `${measured}，矫正距离${distance}米, 矫正${speakPace(realRunSecond, distance)},`;
}

/** Said as a lap begins. */
export function lapStart(state: PlanRunState): string {
  const {group, speakNo, no} = state.speedList[state.curNo];
  const groupText = state.planList.length > 1 ? `第${group + 1}组` : '';
  const place = no === '1/1' ? groupText : `${groupText && `${groupText}的`}第${speakNo}个`;
  return `${place}，${speakPlanString(state, state.curNo)}`;
}

/** Seconds of a rest after which the result of its lap has been said, also behind a split that was still being said. */
export const RESULT_SECONDS = 12;

/** Said as a rest begins. */
export function restStart(state: PlanRunState): string {
  const {speedList, curNo, kbn} = state;
  const lap = speedList[curNo];
  if (!speedList[curNo + 1]) return '完成训练';
  const rest = lap.rest > 0 ? `${kinds[kbn].restWord(lap, curNo)}${lap.rest}秒,` : '跑步已暂停，';
  return `${rest}，下一个${speakPlanString(state, curNo + 1)}`;
}

/** Seconds of a lap or a rest: after `from`, up to `to`. However late a tick comes, no second is left out. */
type Span = {from: number; to: number};

const passes = ({from, to}: Span, second: number) => from < second && second <= to;

/** The last multiple that was passed, 0 for none. */
function passesMultiple({from, to}: Span, step: number): number {
  const count = Math.floor(to / step);
  return count > Math.max(0, Math.floor(from / step)) ? count * step : 0;
}

/** What is due in a lap since the last tick. */
export function lapPrompts(state: PlanRunState, span: Span, config: Config): RunEffect[] {
  const {speedList, curNo} = state;
  const lap = speedList[curNo];
  const end = lap.planRunSecond;
  if (end === 0) return [];
  const over = passesMultiple({from: span.from - end, to: span.to - end}, 20);
  const split = splitPrompt(state, lap, span, config);
  if (split.length > 0 || over > 0) silenceTaps(state, state.clickTimeMilliSecond + span.to * 1000);
  return [
    ...split,
    ...(end > 10 && passes(span, end - 11) ? endIsNear(state, lap, speedList[curNo + 1], config) : []),
    ...(over > 0 ? [say(overtime(state, lap, Math.floor(span.to - end), config), true)] : []),
  ];
}

/**
 * Only in time: a split that the runner hears late would mislead. Where the lap ends by itself the last one gives way to
 * what is said then: that may cut it off, and is all that is heard when both come at once.
 */
function splitPrompt(state: PlanRunState, lap: PlanLap, {from, to}: Span, config: Config): RunEffect[] {
  const isNow = (time: number, second: number) => Math.abs(time - second) < M100_SPEAK_SEC;
  const end = {planDis: lap.distance, time: lap.planRunSecond};
  const due = [end, splitAfter(lap, to - M100_SPEAK_SEC)].find(({planDis, time}) => {
    const isWanted = planDis === lap.distance || planDis % Number(config.speakDistance) === 0;
    return isWanted && isNow(time, to) && !isNow(time, from);
  });
  const isEnd = due?.planDis === lap.distance;
  if (!due || (isEnd && endsByClock(state, config))) return [];
  const givesWay = isEnd && !isByHand(state, 'rest', config);
  const {totalSecond, heartRateData} = state;
  const heartRate = speakHeartString(totalSecond, heartRateData, config);
  const time = speakTimeString(due.time);
  if (!state.gpsMode) return [{kind: 'vibrate'}, say(`${due.planDis}米，${time}，${heartRate}`, givesWay)];
  const metres = Math.floor(state.curLapDistance);
  const pace = metres > 0 ? ` ，${speakPace(to, metres)}` : '';
  return [
    {kind: 'vibrate'},
    say(`${time}，计划${due.planDis}米，实际${metres}米${pace}${heartRate}`, givesWay),
  ];
}

function endIsNear(
  state: PlanRunState,
  lap: PlanLap,
  next: PlanLap | undefined,
  config: Config,
): RunEffect[] {
  const changesSpeed =
    runMode(state) === 'treadmill' && next && lap.rest === 0 && next.second1k !== lap.second1k;
  const text = changesSpeed ? `请10秒后条整时速 ${GetSpeedBySecond(next.second1k)}` : '加油，加油';
  return [{kind: 'vibrate', long: true}, say(text + byHand(state, 'rest', config))];
}

function overtime(state: PlanRunState, lap: PlanLap, over: number, config: Config): string {
  const {gpsMode, curLapDistance} = state;
  const metres = Math.floor(curLapDistance);
  const pace = metres > 0 ? speakPace(lap.planRunSecond + over, metres) : '';
  const distance = gpsMode ? `计划${lap.distance}米，实际${metres}米，${pace}` : '';
  return `超时${speakTimeString(over)}，${distance}${byHand(state, 'rest', config)}`;
}

/** What is due in a rest since the last tick. */
export function restPrompts(state: PlanRunState, span: Span, config: Config): RunEffect[] {
  const {speedList, curNo} = state;
  const {rest} = speedList[curNo];
  const hint = byHand(state, 'run', config);
  const next = speedList[curNo + 1];
  const effects: RunEffect[] = [];
  if (next && rest >= 15 && passes(span, Math.max(0, rest - 16))) {
    const isTreadmill = runMode(state) === 'treadmill';
    const speed = isTreadmill ? `，时速 ${GetSpeedBySecond(next.second1k)}` : '';
    effects.push({kind: 'vibrate', long: true}, say(`准备下一组${speed}${hint}`));
  }
  if (next && rest > 0 && passes(span, rest - 1)) effects.push({kind: 'vibrate'});
  if (next && rest > 0 && isByHand(state, 'run', config) && passes(span, rest)) {
    effects.push(say(`可以开始下一组了${hint}`));
  }
  const minutes = restMinutes(rest, span);
  return minutes ? [...effects, say(minutes + hint)] : effects;
}

/** Each full minute that is left of the planned rest, and after it each minute that was rested. */
function restMinutes(rest: number, {from, to}: Span): string {
  const left = Math.trunc(rest - to);
  if (rest > 0 && left >= 0) {
    const minutes = Math.ceil(left / 60);
    return minutes > 0 && minutes * 60 < Math.trunc(rest - Math.max(0, from)) ? `还有${minutes}分钟` : '';
  }
  const rested = passesMultiple({from, to}, 60) / 60;
  return rested > 0 ? `已休息${rested}分钟` : '';
}
