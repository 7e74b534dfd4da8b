import type {Config} from '@/types/config';
import type {RunEffect} from './engine';
import type {LiveState} from './liveState';

/** Milliseconds by which a tick may be early and still count its second. */
const EARLY = 100;

export const countDownSeconds = ({countDown}: Pick<Config, 'countDown'>) =>
  Math.max(0, Math.floor(Number(countDown)) || 0);

/** To be called at each tick: says the seconds that are left when they change; null when the runner is to run. */
export function countOn(state: LiveState, at: number): RunEffect[] | null {
  const left = Math.ceil((state.countDownUntil - at - EARLY) / 1000);
  const isNew = !state.countDowning || left !== state.countDown;
  state.countDown = Math.max(0, left);
  state.countDowning = left > 0;
  if (!state.countDowning) return null;
  return isNew ? [{kind: 'say', text: String(left)}] : [];
}

/** Null when there are no seconds to count. The ticks follow the press, so that each second is as long as the next. */
export function beginCountDown(state: LiveState, config: Config, at: number): RunEffect[] | null {
  state.countDownUntil = at + countDownSeconds(config) * 1000;
  const effects = countOn(state, at);
  return effects && [{kind: 'ticks'}, ...effects];
}
