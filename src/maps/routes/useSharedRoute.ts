/*
 * Turns a share code found in the clipboard into a route opened in an editor. A check reads the
 * clipboard, decodes the code and asks the user; a yes fetches the route from the cloud and
 * navigates with it. Two refs steer the checks: one keeps a second question away while the first
 * is open, the other remembers that a check was put off because of a run or a drawing.
 */
import {useNavigation} from '@react-navigation/native';
import {useEffect, useRef} from 'react';
import {AppState} from 'react-native';
import {cloud, hasCloud} from '@/cloud';
import {readClipboard, writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {isRunOpen} from '@/shell/afterRun';
import {GlobalState} from '@/shell/GlobalState';
import {BrokenCodeError, readShareCode} from '@/shell/shareCode';
import type {ScreenProps} from '@/types/routes';
import {firstPoint, providerFor, screenOf} from '../provider';
import {readSharedRoute} from './sharedRoute';
import {readKey} from './sharing';

/** Neither a run nor a drawing gives way to a route: its question waits until they have gone. */
const isBusy = () => isRunOpen() || /Track_Add$/.test(GlobalState.currentRouteName);

/**
 * Looks for a shared route in the clipboard, when the list of routes opens and whenever the app comes back to the front,
 * and opens it in an editor if the user wants that.
 */
export function useSharedRoute(setIsLoading: (isLoading: boolean) => void) {
  const navigation = useNavigation<ScreenProps<'TrackList'>['navigation']>();
  const isAsking = useRef(false);
  // Set by a check that came while busy; the next focus of the list then makes up for it.
  const waits = useRef(false);

  async function take(key: string) {
    if (!key) return showMessage('\r\n出错了，不能粘贴');
    setIsLoading(true);
    const answer = await cloud.shares.GetSharePlanAndRoute(key);
    setIsLoading(false);
    const route = answer.is === 'found' ? readSharedRoute(answer.value) : null;
    if (!route) return showMessage('\r\n路线没有取到，服务忙或者分享已失效');
    navigation.navigate(screenOf.editor[providerFor(firstPoint(route.polylines))], {
      from: 'COPY_SHARE',
      mode: 'ADD',
      ...route,
    });
    // Comes after the navigation, so a fetch that failed leaves the code in the clipboard for
    // another try.
    if (GlobalState.config.clearClipboard) void writeClipboard('');
  }

  async function checkClipboard() {
    waits.current = isBusy();
    if (waits.current || isAsking.current) return;
    const text = await readClipboard();
    let payload: unknown;
    try {
      payload = readShareCode('route', text);
    } catch (error) {
      if (!(error instanceof BrokenCodeError)) throw error;
      showMessage('\r\n拷贝的内容不完整。');
    }
    // Asked again because two checks can both pass the first test and then wait for the clipboard
    // together; only the first to get here may ask. A broken code leaves the payload undefined and
    // ends here too.
    if (payload === undefined || isAsking.current) return;
    isAsking.current = true;
    // An empty key still leads to the question, without the hint about waiting; a yes then ends in
    // the error message of take.
    const key = readKey(payload);
    const answered = (then?: () => void) => () => {
      isAsking.current = false;
      then?.();
    };
    showMessage(`\r\n要打开分享的路线的么?\n\n${key && '服务器或忙，请耐心等待'}`, [
      {text: 'No，再想想', onPress: answered()},
      {text: 'Yes，确定', onPress: answered(() => void take(key))},
    ]);
  }

  useEffect(() => {
    if (!hasCloud) return;
    void checkClipboard();
    const appState = AppState.addEventListener('change', state => {
      if (state === 'active') void checkClipboard();
    });
    const stopListening = navigation.addListener('focus', () => {
      if (waits.current) void checkClipboard();
    });
    return () => {
      appState.remove();
      stopListening();
    };
  }, []);
}
