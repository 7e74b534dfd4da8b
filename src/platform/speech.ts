import * as Speech from 'expo-speech';
import {isIOS} from './system';

export type SpeechEvent = 'start' | 'finish' | 'cancel' | 'error';
/** `rate` 1 is the engine's own speed. */
export type Voice = {language: string; rate: number};

/** An engine that is missing on Android never answers; one that starts with the phone takes its time. */
const PATIENCE = 20_000;

let voices: Speech.Voice[] = [];

/**
 * The languages of the installed voices, or null when there is no speech engine. Some engines speak, but can't list their
 * voices: then there are none.
 */
export async function speechLanguages(): Promise<string[] | null> {
  const answer = await Promise.race([
    Speech.getAvailableVoicesAsync().catch(() => []),
    new Promise<null>(resolve => setTimeout(() => resolve(null), PATIENCE)),
  ]);
  voices = answer ?? [];
  return answer?.map(voice => voice.language) ?? null;
}

/** Android knows "zh" but not "zh-TW": a region is chosen by one of its voices, best one that needs no network. */
function engineVoice(language: string): Speech.SpeechOptions {
  if (isIOS) return {language};
  const regional = voices.filter(voice => voice.language === language && language !== 'zh-CN');
  const local = regional.find(voice => !voice.identifier.includes('network')) ?? regional[0];
  return {language: 'zh', voice: local?.identifier};
}

/** The text that is being said. The next one takes its place, even when the engine died before it told the end. */
let spoken: symbol | undefined;

/** Lowers other apps' sound while the app speaks. iOS does that by itself. */
async function duckOthers(now: symbol | undefined) {
  const isChange = !spoken !== !now;
  spoken = now;
  if (isIOS || !isChange) return;
  const {AudioManager} = await import('react-native-audio-api');
  AudioManager.observeAudioInterruptions(!!now && 'gainTransientMayDuck');
}

/** Who waits for the end of a text, in the order in which the engine says them. */
const waiting = new Map<symbol, (event: SpeechEvent) => void>();

/** An engine that died tells nothing of the texts that it had. Whoever waits for them hears of it with the next one. */
function endAllBefore(now: symbol) {
  for (const [text, tell] of waiting) {
    if (text === now) return;
    waiting.delete(text);
    tell('cancel');
  }
}

/** Says the text after all that was handed over before it. */
export function speakText(text: string, voice: Voice, tell: (event: SpeechEvent) => void) {
  const me = Symbol();
  waiting.set(me, tell);
  const end = (event: SpeechEvent) => () => {
    if (spoken === me) duckOthers(undefined).catch(() => {});
    if (waiting.delete(me)) tell(event);
  };
  Speech.speak(text, {
    ...engineVoice(voice.language),
    rate: voice.rate,
    useApplicationAudioSession: false,
    onStart: () => {
      duckOthers(me).catch(() => {});
      endAllBefore(me);
      tell('start');
    },
    onDone: end('finish'),
    onStopped: end('cancel'),
    onError: end('error'),
  });
}

/** Also drops the texts that are still waiting. */
export function stopSpeaking() {
  Speech.stop().catch(() => {});
}
