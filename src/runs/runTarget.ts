import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {RunTarget} from '@/types/routes';

/** A target as it stands in its fields: digits, or nothing. */
export type TypedTarget = {
  targetMode: 'NONE' | 'DIS' | 'TIME';
  distance: string;
  hours: string;
  minutes: string;
  seconds: string;
};

export function typedTarget({targetMode = 'NONE', targetDistance, targetSecond}: RunTarget): TypedTarget {
  const digits = (value: number) => (targetSecond ? String(value) : '');
  const second = Number(targetSecond ?? 0);
  return {
    targetMode,
    distance: String(targetDistance ?? ''),
    hours: digits(Math.floor(second / 3600)),
    minutes: digits(Math.floor((second % 3600) / 60)),
    seconds: digits(second % 60),
  };
}

export const metresOf = ({distance}: TypedTarget) => parseWholeNumber(distance);

export const secondsOf = ({hours, minutes, seconds}: TypedTarget) =>
  parseWholeNumber(hours) * 3600 + parseWholeNumber(minutes) * 60 + parseWholeNumber(seconds);

/** What the runner must still do; undefined when the run can start. */
export function validateInput(typed: TypedTarget): string | undefined {
  const {targetMode} = typed;
  if (targetMode === 'DIS' && metresOf(typed) <= 100) return '\n请输入目标距离（需超过100米）\n';
  if (targetMode === 'TIME' && secondsOf(typed) <= 60) return '\n请输入目标时间（需超过60秒）\n';
  return undefined;
}

/** The target as it is run and stored, without what was typed for the other mode. */
export const runTarget = (typed: TypedTarget): Required<RunTarget> => ({
  targetMode: typed.targetMode,
  targetDistance: typed.targetMode === 'DIS' ? metresOf(typed) : '',
  targetSecond: typed.targetMode === 'TIME' ? secondsOf(typed) : '',
});
