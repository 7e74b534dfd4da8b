import {AudioContext, AudioManager} from 'react-native-audio-api';

/** The runner's own music goes on beside the app's sounds. */
export function openAudio(): AudioContext {
  AudioManager.setAudioSessionOptions({iosCategory: 'playback', iosOptions: ['mixWithOthers']});
  return new AudioContext();
}
