/*
 * Holds the state behind the metronome's settings screen and carries each change to the settings
 * and to the player. Changes of rate go through `change`, which saves and then restarts a beat
 * that is under way. Trying the beat out goes through `play`, and leaving the screen stores the
 * choice of sound.
 */
import {useNavigation} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {showMessage} from '@/platform/message';
import {copyJson} from '@/shell/CommonUtil';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import * as MetronomePlayer from '@/shell/metronome';
import {changeSettings, saveSettings, useSettings} from '@/shell/settings';
import type {Config} from '@/types/config';
import {pickRate, type Rate, stepRate} from './metronomeRates';

/** What was set counts at once, also for the beat of a run under way. */
function rePlay() {
  // Without this check, changing a rate would start a metronome that was silent.
  if (!MetronomePlayer.isStarted) return;
  MetronomePlayer.Stop();
  MetronomePlayer.Start();
}

function save(changes: Partial<Config> = {}) {
  void saveSettings(changes);
  raise('REFRESH_INFO_LIST', 'SetMetronome');
}

/** The metronome's settings while they are being changed. `isInRun`: a run under way beats with them. */
export function useMetronome(isInRun: boolean) {
  const navigation = useNavigation();
  const settings = useSettings();
  const [playing, setPlaying] = useState(false);
  const isPlaying = useRef(false);
  /** The sound that was picked; the settings name another one while sounds take turns. */
  const [audio, setAudio] = useState(() =>
    MetronomePlayer.allAudios[settings.metronomeAudio] ? settings.metronomeAudio : 0,
  );
  // The effect below runs once and its closures keep the first render's values. The refs give them
  // the latest sound and playing state.
  const picked = useRef(audio);
  picked.current = audio;

  useEffect(() => {
    // A copy, so that ticking sounds in the settings can't alter the player's own list by
    // reference.
    if (!GlobalState.config.allAudios) changeSettings({allAudios: copyJson(MetronomePlayer.allAudios)});
    const stopListening = navigation.addListener('beforeRemove', () => {
      // -1 stands for sounds that take turns. It matches no entry of the list, so on the next
      // opening `audio` falls back to 0.
      save({metronomeAudio: GlobalState.config.autoNextAudio ? -1 : picked.current});
    });
    return () => {
      stopListening();
      // Ends just a beat that `play` switched on, not one that a run started by itself.
      if (isPlaying.current) MetronomePlayer.Finish();
    };
  }, []);

  function play(isOn: boolean) {
    isPlaying.current = isOn;
    setPlaying(isOn);
    if (!isOn) {
      MetronomePlayer.Stop();
      return;
    }
    // Comes before `Init` and `Start`, which get no arguments and so can't be told the sound
    // directly.
    changeSettings({metronomeAudio: settings.autoNextAudio ? -1 : audio});
    MetronomePlayer.Init();
    MetronomePlayer.Start();
  }

  /** For what decides how fast it beats. */
  function change(changes: Partial<Config> | null) {
    // null means that the rate stays as it is: nothing is saved and the beat isn't interrupted.
    if (!changes) return;
    save(changes);
    rePlay();
  }

  return {
    settings,
    audio,
    playing,
    startStop: () => play(!playing),
    switchOn(metronome: boolean) {
      save({metronome});
      // Switching off silences a run's beat too; switching on starts nothing.
      if (!metronome && (playing || isInRun)) play(false);
    },
    handleTypeChange: (metronomeType: Config['metronomeType']) => change({metronomeType}),
    pickRate: (rate: Rate, value: number) => change(pickRate(GlobalState.config, rate, value)),
    stepRate: (rate: Rate, step: 1 | -1) => change(stepRate(GlobalState.config, rate, step)),
    setStep(metronomeStep: number) {
      changeSettings({metronomeStep});
      rePlay();
    },
    handleAutoRadioChange: (autoNextAudio: boolean) => changeSettings({autoNextAudio}),
    setNextAudioStep: (nextAudioStep: number) => changeSettings({nextAudioStep}),
    pickSound(metronomeAudio: number) {
      setAudio(metronomeAudio);
      changeSettings({metronomeAudio});
      MetronomePlayer.LoadAudio();
    },
    checkSound(place: number) {
      const allAudios = copyJson(GlobalState.config.allAudios ?? MetronomePlayer.allAudios);
      allAudios[place].checked = !allAudios[place].checked;
      // Only the copy has been changed so far. If the last ticked sound was just unticked,
      // returning here leaves settings and player as they were.
      if (!allAudios.some(({checked}) => checked)) {
        showMessage('\r\n最少选择一钟音效');
        return;
      }
      changeSettings({allAudios});
      MetronomePlayer.allAudios[place].checked = allAudios[place].checked;
    },
  };
}
