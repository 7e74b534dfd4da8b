import {expect, test} from 'vitest';
import {isRepeat, missingVoice, remember} from './speechRules';
import {speak_KM, speakHeartString, speakTimeString} from './spokenTexts';

const said = '第3圈，1000米，配速4分10秒，开始';
const memory = remember(said, false, 100_000);

test.each([
  ['the same prompt within 8 s', '第3圈，1000米，配速4分12秒', 107_999, true],
  ['the same prompt after 8 s', said, 108_000, false],
  ['another prompt', '心率150，', 100_001, false],
  ['any prompt with the hint, soon after another', '休息结束，请手工操作Stridon', 107_000, true],
  ['a prompt after the clock was set back', said, 50_000, false],
])('%s: held back %s', (_, text, now, held) => expect(isRepeat(text, memory, now)).toBe(held));

test('the first prompt of all is never held back', () => {
  const nothingYet = {canStopPreSpeak: false, preSpeakStr: '', preSpeakTime: 0};
  expect(isRepeat('请手工操作Stridon', nothingYet, 5)).toBe(false);
});

test.each([
  ['no engine', null, '没有可用的语音引擎'],
  ['no Chinese voice', ['en-US', 'ja-JP'], '没有中文语音'],
  ['a Chinese voice', ['en-US', 'zh-TW'], undefined],
  ['a browser without voices', [], undefined],
])('%s is told before the run', (_, languages, told) => {
  expect(missingVoice(languages)?.split('，')[0]).toBe(told);
});

test.each([
  [0, '0秒'],
  [0.4, '0秒'],
  [-3, '光速'],
  [45, '45秒'],
  [60, '1分'],
  [125, '2分5秒'],
  [3600, '1小时0分'],
  [3725, '1小时2分5秒'],
])('%d s is said %s', (seconds, text) => expect(speakTimeString(seconds)).toBe(text));

test.each([
  [2000, '2'],
  [1500, '1.5'],
  [1239, '1.23'],
  [1050, '1.05'],
  [1005, '1'],
])('%d m is said %s', (metres, text) => expect(speak_KM(metres)).toBe(text));

const settings = {
  heartRate_running: true,
  heartRate_speak: true,
  heartRate_percent: true,
  maxHR: '190',
  restHR: '60',
};
test.each([
  ['rate and effort', 2, [140, 150], settings, '心率150，强度69%，'],
  ['no effort without a resting rate', 2, [140, 150], {...settings, restHR: ''}, '心率150，'],
  ['no effort from senseless limits', 2, [140, 150], {...settings, restHR: '190'}, '心率150，'],
  ['nothing when the series is behind', 3, [140, 150], settings, ''],
  ['nothing without a reading', 2, [140, 0], settings, ''],
  ['nothing when switched off', 2, [140, 150], {...settings, heartRate_speak: false}, ''],
])('heart rate: %s', (_, second, series, how, text) => {
  expect(speakHeartString(second, series, how)).toBe(text);
});
