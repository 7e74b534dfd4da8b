import {round} from './page/figures';

/** Three estimates of VO2max from the metres that were run in twelve minutes. */
export const vo2maxOf12Minutes = (metres: number) =>
  [0.021 * metres - 7.2333, (metres - 504.9) / 44.73, 0.022 * metres - 10.39].map(value => round(value, 2));
