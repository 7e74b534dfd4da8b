import {AppState} from 'react-native';
import {AudioContext, AudioManager} from 'react-native-audio-api';
import {isIOS} from './system';

/**
 * The runner's own music goes on beside the app's sounds. On iOS a phone call silences them; `onSilenceOver` may then
 * resume them.
 */
export function openAudio(onSilenceOver: () => void): AudioContext {
  AudioManager.setAudioSessionOptions({
    iosCategory: 'playback',
    iosMode: 'default',
    iosOptions: ['mixWithOthers'],
  });
  if (isIOS) {
    AudioManager.observeAudioInterruptions(true);
    AudioManager.addSystemEventListener('interruption', ({type}) => type === 'ended' && onSilenceOver());
    // iOS doesn't tell the end of every call.
    AppState.addEventListener('change', state => state === 'active' && onSilenceOver());
  }
  return new AudioContext();
}
