import type {SpeechOptions} from 'expo-speech';
import {expect, test, vi} from 'vitest';

const phone = vi.hoisted(() => ({texts: [] as SpeechOptions[], isMusicLow: false}));

vi.mock('expo-speech', () => ({speak: (_: string, options: SpeechOptions) => phone.texts.push(options)}));
vi.mock('react-native-audio-api', () => ({
  AudioManager: {
    observeAudioInterruptions(focus: string | false) {
      phone.isMusicLow = !!focus;
    },
  },
}));

// Unit tests load the browser's half unless the file is named.
const {speakText} = await vi.importActual<typeof import('./speech')>('./speech.ts');

test('music is low while the app speaks, and comes back even after an engine that died in a text', async () => {
  for (const text of ['1', '2', '3']) speakText(text, {language: 'zh-CN', rate: 1}, () => {});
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
});
