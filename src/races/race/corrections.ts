import type {RunEffect} from '@/runs/engine';
import {getTime, ToPaceFormat} from '@/shell/CommonUtil';
import {delaySecond} from './figures';
import {goTo, type RaceState} from './state';

/** Seconds from the gun to the line, which of the two moves to make them true, and the sign that comes next. */
export type Correction = {moved: 'gun' | 'line'; delay: number; nextK: number};

const TOO_LATE = '过起跑线的时间要小于发令后的累计时间';
const BEHIND_SIGN = '过起跑线的时间要早于已记录的公里牌';

/** Why the line can't be there; empty when it can. */
export function troubleOf(race: RaceState, {moved, delay, nextK}: Correction, at: number): string {
  const {gun, signs, curK, lastK} = race;
  const line = gun + delay * 1000;
  if (moved === 'gun') return '';
  if (line > at) return TOO_LATE;
  const counted = signs.slice(0, nextK === curK ? lastK : nextK - 1);
  return counted.some(sign => sign > 0 && sign < line) ? BEHIND_SIGN : '';
}

/** Whoever pressed late at the gun or at the line can set it right. */
export function correct(state: RaceState, correction: Correction, at: number): RunEffect[] {
  const {moved, delay, nextK} = correction;
  if (!state.line) return [];
  const trouble = troubleOf(state, correction, at);
  if (trouble) {
    return [
      {kind: 'message', text: `\r\n${trouble}`},
      {kind: 'say', text: `输入错误，${trouble}`},
    ];
  }
  if (moved === 'gun') state.gun = state.line - delay * 1000;
  else state.line = state.gun + delay * 1000;
  goTo(state, nextK);
  state.plannedFrom = 0;
  const [what, gap] = moved === 'gun' ? ['发令时间', ' '] : ['过起跑线的时间', '  '];
  state.modifyHistory = [
    ...state.modifyHistory,
    `---${getTime(at)} 校正${what}---`,
    `${startLine(state)}${gap}当前第${nextK}`,
  ];
  const effects: RunEffect[] = [{kind: 'keep'}, {kind: 'say', text: `已矫正${what}`}];
  if (!state.target.isGunTime && delay > 0) effects.push({kind: 'say', text: '按枪声成绩计算'});
  return effects;
}

export const startLine = (state: RaceState) =>
  `发令 ${getTime(state.gun)}  起跑 ${getTime(state.line)} (晚 ${ToPaceFormat(delaySecond(state))})`;
