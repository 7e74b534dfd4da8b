import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {startBeat, stopBeat} from '@/platform/sound';
import {GlobalState} from './GlobalState';
import * as MetronomePlayer from './metronome';
import {changeSettings} from './settings';

vi.mock('../platform/sound', () => ({startBeat: vi.fn(), stopBeat: vi.fn()}));

const {config} = GlobalState;

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  Object.assign(config, {metronome: true, metronomeType: 1, metronomeAudio: 0, autoNextAudio: false});
});
afterEach(() => {
  MetronomePlayer.Stop();
  vi.useRealTimers();
});

test('beats one faster than set, and only when wanted', () => {
  MetronomePlayer.Start();
  expect(startBeat).toHaveBeenLastCalledWith(181, 0);
  changeSettings({metronome: false});
  vi.advanceTimersByTime(1000);
  expect(stopBeat).toHaveBeenCalled();
  MetronomePlayer.Start();
  expect(startBeat).toHaveBeenCalledTimes(1);
  changeSettings({metronome: true, metronomeFix: -20});
  MetronomePlayer.Start();
  expect(startBeat).toHaveBeenLastCalledWith(31, 0);
  changeSettings({metronomeFix: 180});
});

test('rises by one beat every so many minutes, up to its highest rate', () => {
  Object.assign(config, {metronomeType: 2, metronomeMin: 170, metronomeMax: 173, metronomeStep: 10});
  MetronomePlayer.Start();
  const rates = [5, 10, 10, 10, 60].map(minutes => {
    vi.advanceTimersByTime(minutes * 60_000);
    return vi.mocked(startBeat).mock.lastCall?.[0];
  });
  expect(rates).toEqual([171, 172, 173, 173, 173]);
});

test('marked sounds take turns, and a number that names none is the first', () => {
  changeSettings({metronomeAudio: 7});
  MetronomePlayer.Init();
  expect(config.metronomeAudio).toBe(0);
  const checked = [2, 4];
  const allAudios = MetronomePlayer.allAudios.map((sound, index) => ({
    ...sound,
    checked: checked.includes(index),
  }));
  changeSettings({allAudios, autoNextAudio: true, nextAudioStep: 10});
  MetronomePlayer.Init();
  MetronomePlayer.Start();
  const sounds = [1, 10, 10].map(minutes => {
    vi.advanceTimersByTime(minutes * 60_000);
    return vi.mocked(startBeat).mock.lastCall?.[1];
  });
  expect(sounds).toEqual([2, 4, 2]);
});
