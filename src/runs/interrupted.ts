import {showMessage} from '@/platform/message';
import {getTime} from '@/shell/CommonUtil';

/** Milliseconds up to which a run has surely gone on, and after which nobody expects it to. */
const SHORT_GAP = 600_000;
const LONGEST_GAP = 21_600_000;

/**
 * The app comes back `at` to a run that it last heard of at `keptAt`: does the run go on, with all that time in it? After
 * a while the runner alone knows: a phone that died on the way may be opened again at home.
 */
export function goesOn(keptAt: number, at: number): Promise<boolean> | boolean {
  if (at - keptAt <= SHORT_GAP) return true;
  if (at - keptAt > LONGEST_GAP) {
    showMessage('\r\n上次的跑步，间隔太久，自动结束');
    return false;
  }
  const moment = getTime(keptAt).replace(/:\d+$/, '');
  return new Promise(answer =>
    showMessage(`\r\n上次的跑步没有结束，最后记录于 ${moment}。`, [
      {text: `在 ${moment} 结束`, onPress: () => answer(false)},
      {text: '继续跑步', onPress: () => answer(true)},
    ]),
  );
}
