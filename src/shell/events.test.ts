import {expect, test, vi} from 'vitest';
import {listen, raise} from './events';

test('listeners hear in turn until they stop, whatever the others do', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard: string[] = [];
  const stop = listen('REFRESH_CHART', reason => {
    heard.push(`first ${reason}`);
    stop();
    throw new Error('broken');
  });
  listen('REFRESH_CHART', reason => heard.push(`second ${reason}`));
  raise('REFRESH_CHART', 'init');
  raise('REFRESH_CHART', 'delete');
  raise('REFRESH_RUN_RESULT_LIST', 'GPX');
  expect(heard).toEqual(['first init', 'second init', 'second delete']);
});
