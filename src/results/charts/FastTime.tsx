import type {SearchedRun} from '../../plans/fastestStretch';
import type {ChartProps} from './chartProps';

type FastTimeProps = SearchedRun &
  ChartProps<'fast_time' | 'vdot_time' | 'fast_time_include_rest'> & {
    /** Laps are named by their group as well: "2-3/5". */
    needGroupNo?: boolean;
    /** Above 0 the user may let rests count. */
    totalRestSecond?: number;
  };

/** The fastest stretches of a run, and what its VDOT promises. Give it a new key when the laps have changed. */
export function FastTime(_props: FastTimeProps) {
  return null;
}
