/*
 * Chooses the buttons of the free run from its state and turns touches into timeRun.press calls.
 * The cases are tested in order, so an earlier one hides those after it: saving, not started,
 * locked, running, and last whatever mode remains. Ending takes two steps, the ring and then a
 * question.
 */
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {useSettings} from '@/shell/settings';
import type {Config} from '@/types/config';
import {useWindow} from '@/ui/window';
import {HoldRing, RunButton, StartButton} from './screen/RunButton';
import {Saving} from './screen/Saving';
import {type TimeRunPress, type TimeRunState, timeRun} from './timeRun';

/**
 * Returns a handler, so press('end') can be handed over without ending anything yet. 'view' is
 * excluded because that press also carries a view.
 */
export const press = (button: Exclude<TimeRunPress['button'], 'view'>) => () => timeRun.press({button});

const askToEnd = () =>
  showMessage('\r\n确定要结束训练吗?', [
    {text: '不', style: 'cancel'},
    {text: '结束', onPress: press('end')},
  ]);

/** The buttons of the free run, at the thumb. */
export function TimeRunButtons({run}: {run: TimeRunState}) {
  const {width} = useWindow();
  const settings = useSettings();
  return <View style={[styles.row, {height: width <= 320 ? 90 : 120}]}>{buttons(run, settings)}</View>;
}

function buttons(run: TimeRunState, {autoPause_NOPLAN}: Pick<Config, 'autoPause_NOPLAN'>) {
  const {started, stoped, locked, mode, isReadyGPS, disabled, curLapDistance, pausedByApp} = run;
  if (stoped) return <Saving />;
  if (!started) {
    return (
      <StartButton
        isLocating={!isReadyGPS}
        isRefused={run.isLocationRefused}
        onAllow={press('locate')}
        disabled={disabled}
        onPress={press('start')}
      />
    );
  }
  // Tested before the modes, so rest, lap and end are out of reach until the ring sends 'lock',
  // the same press that locks the screen.
  if (locked) {
    return (
      <HoldRing icon="MaterialCommunityIcons/lock-open-variant" label="长按解锁" onPress={press('lock')} />
    );
  }
  if (mode === 'running') {
    return (
      <>
        <RunButton
          icon="MaterialCommunityIcons/pause"
          label="休息"
          isRest
          byHand={!autoPause_NOPLAN}
          disabled={disabled}
          onPress={press('rest')}
        />
        <RunButton
          icon="MaterialCommunityIcons/flag"
          label={'分段\n记时'}
          byHand
          disabled={disabled || curLapDistance < 100}
          onPress={press('lap')}
        />
      </>
    );
  }
  // byHand is false only when automatic pause is on and the app itself made this pause. After a
  // pause by hand it is true, even with the setting on.
  return (
    <>
      <HoldRing icon="MaterialCommunityIcons/stop" label="长按结束" onPress={askToEnd} />
      <RunButton
        icon="MaterialCommunityIcons/run"
        label="跑步"
        byHand={!(autoPause_NOPLAN && pausedByApp)}
        disabled={disabled}
        onPress={press('run')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly'},
});
