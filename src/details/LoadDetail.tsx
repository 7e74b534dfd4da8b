/*
 * Stays on show while a stored run is being read, then swaps itself for the screen that fits the
 * run's kind. If the run can't be read, or the navigator has no such screen, it goes back first
 * and then speaks up.
 */
import {StackActions} from '@react-navigation/native';
import {useEffect} from 'react';
import {showMessage} from '@/platform/message';
import {readRun} from '@/records/runStore';
import {offerRebuild} from '@/results/offerRebuild';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {Loading} from '@/ui/Loading';
import {useHasScreen} from '@/ui/useHasScreen';
import {toDetailParams} from './detailParams';
import {screenOfKind} from './screenOfKind';

/** Reads a stored run and gives way to the details of its kind. */
export function LoadDetail({navigation, route}: ScreenProps<'LoadDetail'>) {
  const {from, key, ...place} = route.params;
  const hasScreen = useHasScreen();

  async function open() {
    // A rejected read becomes null and ends like a run that was not found.
    const run = await readRun(key).catch(() => null);
    // Back was faster.
    if (!navigation.isFocused()) return;
    if (!run) {
      navigation.goBack();
      offerRebuild();
      return;
    }
    const isFromShoe = from === 'SHOE';
    // A run opened from 'SHOE' gets the same name with '_2' behind it.
    const screen = `${screenOfKind[run.kbn]}${isFromShoe ? '_2' : ''}`;
    if (!hasScreen(screen)) {
      navigation.goBack();
      showMessage('这个版本的App不认识这类记录，不能打开。');
      return;
    }
    changeSettings({fast_time_include_rest: false});
    const params = toDetailParams(run, {from: 'RESULT_LIST', isFromShoe, ...place}, GlobalState.config.zone);
    // Replacing instead of pushing keeps this loader out of the stack, so going back from the
    // details doesn't start another read.
    navigation.dispatch(StackActions.replace(screen, params));
  }
  useEffect(() => void open(), []);

  return <Loading canTilte={false} />;
}
