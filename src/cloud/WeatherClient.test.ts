/*
 * Checks `WeatherClient` against a replaced global `fetch`, with the body and status that each
 * test chooses.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {WeatherClient} from './WeatherClient';

/**
 * Each call gets a new `Response`, because a body can be read only once.
 */
const answer = (body: string, status = 200) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(body, {status}));
afterEach(() => vi.restoreAllMocks());

test('the weather is one line, and nothing when the service fails', async () => {
  const weather = {
    wea: '晴',
    tem: 20,
    win: '东风',
    win_speed: '3级',
    humidity: '40%',
    air: 50,
    air_level: '优',
  };
  answer(JSON.stringify(weather));
  expect(await WeatherClient.GetWeather_Real_String()).toBe('晴 20℃ 东风3级 湿度40% 空气质量50优\r\n');
  answer(JSON.stringify(weather), 500);
  expect(await WeatherClient.GetWeather_Real_String()).toBe('');
});

// A slot counts for its first hour and the two after it: 0 o'clock is (0 - 23 + 24) % 24 = 1 hour
// into 23时, but 11 is 3 hours past 08时.
test.each([
  [0, ['16日23时', '17日02时'], '16日23时'],
  [10, ['16日08时', '16日11时'], '16日08时'],
  [11, ['16日08时', '16日11时'], '16日11时'],
])('at %i o’clock one of %j counts', async (hour, days, expected) => {
  answer(JSON.stringify({city: '上海', data: [{hours: days.map(day => ({day}))}]}));
  expect(await WeatherClient.GetWeather_7Days(new Date(2026, 4, 17, hour))).toMatchObject({day: expected});
});
