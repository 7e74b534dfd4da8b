import type {SpeechOptions} from 'expo-speech';
import {expect, test, vi} from 'vitest';

const phone = vi.hoisted(() => ({
  texts: [] as SpeechOptions[],
  isMusicLow: false,
  voices: async (): Promise<{language: string}[]> => [],
}));

vi.mock('expo-speech', () => ({
  speak: (_: string, options: SpeechOptions) => phone.texts.push(options),
  getAvailableVoicesAsync: () => phone.voices(),
}));
vi.mock('react-native-audio-api', () => ({
  AudioManager: {
    observeAudioInterruptions(focus: string | false) {
      phone.isMusicLow = !!focus;
    },
  },
}));

// Unit tests load the browser's half unless the file is named.
const {speakText, speechLanguages} = await vi.importActual<typeof import('./speech')>('./speech.ts');

test('music is low while the app speaks, and comes back even after an engine that died in a text', async () => {
  const told: string[] = [];
  for (const text of ['1', '2', '3']) {
    speakText(text, {language: 'zh-CN', rate: 1}, event => told.push(`${text} ${event}`));
  }
  const [first, second, third] = phone.texts;
  const isMusicLowAfter = async (event?: (() => void) | object) => {
    (event as () => void)();
    await new Promise(resolve => setTimeout(resolve, 5));
    return phone.isMusicLow;
  };
  expect(await isMusicLowAfter(first.onStart)).toBe(true);
  expect(await isMusicLowAfter(first.onDone)).toBe(false);
  expect(await isMusicLowAfter(second.onStart)).toBe(true);
  expect(await isMusicLowAfter(third.onStart)).toBe(true);
  expect(await isMusicLowAfter(third.onDone)).toBe(false);
  expect(told).toEqual(['1 start', '1 finish', '2 start', '2 cancel', '3 start', '3 finish']);
});

test.each([
  ['lists its voices', async () => [{language: 'zh-CN'}], ['zh-CN']],
  ['lists none', async () => [], []],
  ['can’t list them', () => Promise.reject(new Error('Unable to get voices')), []],
  ['is missing, and never answers', () => new Promise<never>(() => {}), null],
])('an engine that %s', async (_, voices, languages) => {
  vi.useFakeTimers();
  phone.voices = voices;
  const answer = speechLanguages();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await answer).toEqual(languages);
  vi.useRealTimers();
});
