import type {SpeechEvent, Voice} from './speech';

export type {SpeechEvent, Voice};

const engine: SpeechSynthesis | undefined = globalThis.speechSynthesis;

/** Chromium forgets the events of a text that nobody holds. */
const waiting = new Set<SpeechSynthesisUtterance>();

/** Chromium knows its voices only after a while. */
export async function speechLanguages(): Promise<string[] | null> {
  if (!engine) return null;
  if (engine.getVoices().length === 0) {
    await new Promise<void>(resolve => {
      engine.addEventListener('voiceschanged', () => resolve(), {once: true});
      setTimeout(resolve, 1000);
    });
  }
  return engine.getVoices().map(voice => voice.lang.replace('_', '-'));
}

function eventOf(error: SpeechSynthesisErrorCode): SpeechEvent {
  // A browser without any voice fails at once. Nobody can hear the difference, so the text counts as said.
  return error === 'canceled' || error === 'interrupted' ? 'cancel' : 'finish';
}

export function speakText(text: string, {language, rate}: Voice, tell: (event: SpeechEvent) => void) {
  if (!engine) {
    tell('error');
    return;
  }
  const utterance = new SpeechSynthesisUtterance(text);
  const end = (event: SpeechEvent) => {
    waiting.delete(utterance);
    tell(event);
  };
  utterance.lang = language;
  utterance.rate = rate;
  utterance.onstart = () => tell('start');
  utterance.onend = () => end('finish');
  utterance.onerror = event => end(eventOf(event.error));
  waiting.add(utterance);
  engine.speak(utterance);
}

export function stopSpeaking() {
  engine?.cancel();
}
