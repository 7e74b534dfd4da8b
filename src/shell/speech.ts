import {showMessage} from '@/platform/message';
import {speakText, speechLanguages, stopSpeaking} from '@/platform/speech';
import * as vibrator from '@/platform/vibration';
import {GlobalState} from './GlobalState';
import {isRepeat, languageOf, missingVoice, remember} from './speechRules';

export * from './spokenTexts';

/** The rate at which engines speak by themselves, in the measure of `config.speakRate`. */
const NORMAL_RATE = 0.5;

/** Set while the user tries another region than the stored one. */
let triedRegion: string | undefined;
/** Texts with the engine that must be heard to their end. */
let unstoppable = 0;
/** Changes when all texts are dropped: what the engine still tells of them no longer counts. */
let era = 0;
let toldMissing = false;

async function startEngine() {
  const missing = missingVoice(await speechLanguages());
  if (!missing || toldMissing || !GlobalState.config.speak) return;
  toldMissing = true;
  showMessage(missing);
}

/** Gets the engine ready, so that the first prompt of a run isn't late. Without an engine the app goes on silently. */
export function initTTSspeak() {
  triedRegion = undefined;
  startEngine().catch(error => console.warn('speech engine', error));
}

/** The region whose voice speaks from now on: "北京", "台湾" or "香港". */
export function setLanguage(region: string) {
  triedRegion = region;
}

function say(text: string, stoppable: boolean, isSecondTry = false) {
  const {language, speakRate} = GlobalState.config;
  const voice = {language: languageOf(triedRegion ?? language), rate: speakRate / NORMAL_RATE};
  const spokenIn = era;
  if (!stoppable) unstoppable++;
  speakText(text, voice, event => {
    if (event === 'start' || spokenIn !== era) return;
    if (!stoppable) unstoppable--;
    if (event === 'error' && !isSecondTry) say(text, stoppable, true);
  });
}

/**
 * Says a text after those before it, unless it repeats what was said a moment ago. The next text may cut off a
 * stoppable one; the others are always heard to their end.
 */
export function speak(text: string, stoppable = false) {
  if (text === '' || !GlobalState.config.speak) return;
  try {
    if (GlobalState.canStopPreSpeak && unstoppable === 0) stopSpeaking();
    const now = Date.now();
    if (isRepeat(text, GlobalState, now)) return;
    say(text, stoppable);
    Object.assign(GlobalState, remember(text, stoppable, now));
  } catch (error) {
    console.warn('speech', error);
    initTTSspeak();
  }
}

/** Drops the text that is being said and those that wait: they have lost their meaning. */
export function hush() {
  era++;
  unstoppable = 0;
  Object.assign(GlobalState, {canStopPreSpeak: false, preSpeakStr: ''});
  stopSpeaking();
}

export function vibrate() {
  if (GlobalState.config.vibrate) vibrator.vibrate('short');
}

/** The long pattern, for what must not be missed. */
export function vibrate2() {
  if (GlobalState.config.vibrate) vibrator.vibrate('alarm');
}
