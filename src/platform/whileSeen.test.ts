import {expect, test, vi} from 'vitest';
import {whileSeen} from './whileSeen';

const app = vi.hoisted(() => ({currentState: 'active', tell: () => {}}));

vi.mock('react-native', () => ({
  AppState: Object.assign(app, {
    addEventListener(_: string, listener: () => void) {
      app.tell = listener;
      return {remove() {}};
    },
  }),
}));

test('of what comes with the screen off, one drawing is left when the app is back', () => {
  let news = () => {};
  const draw = vi.fn();
  whileSeen(listener => {
    news = listener;
    return () => {};
  }, draw);
  news();
  expect(draw).toHaveBeenCalledTimes(1);

  app.currentState = 'background';
  app.tell();
  for (let second = 0; second < 7200; second++) news();
  expect(draw).toHaveBeenCalledTimes(1);

  app.currentState = 'active';
  app.tell();
  expect(draw).toHaveBeenCalledTimes(2);
});
