import {expect, test, vi} from 'vitest';
import {askPermission} from './permissions';

test.each([
  {browser: 'tells of a position', code: 0, answer: 'granted'},
  {browser: 'knows no position', code: 2, answer: 'granted'},
  {browser: 'was told to give none', code: 1, answer: 'refused'},
])('a browser that never renews its answer and $browser: $answer', async ({code, answer}) => {
  vi.stubGlobal('navigator', {
    permissions: {query: async () => ({state: 'prompt', addEventListener() {}})},
    geolocation: {
      getCurrentPosition: (onPosition: () => void, onError: (error: object) => void) =>
        code ? onError({code, PERMISSION_DENIED: 1}) : onPosition(),
    },
  });
  expect(await askPermission('location')).toBe(answer);
});
