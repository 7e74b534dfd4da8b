import type {Config} from '@/types/config';
import type {RunEffect} from './engine';
import type {LiveState} from './liveState';

export const countDownSeconds = ({countDown}: Pick<Config, 'countDown'>) =>
  Math.max(0, Math.floor(Number(countDown)) || 0);

/** Says the seconds that are left; null when there are none and the runner is to run. */
function count(state: LiveState, seconds: number): RunEffect[] | null {
  state.countDown = seconds;
  state.countDowning = seconds > 0;
  return state.countDowning ? [{kind: 'say', text: String(seconds)}] : null;
}

export const beginCountDown = (state: LiveState, config: Config) => count(state, countDownSeconds(config));

/** To be called once a second. */
export const countOn = (state: LiveState) => count(state, state.countDown - 1);
