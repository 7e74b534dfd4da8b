import {expect, test, vi} from 'vitest';

const phone = vi.hoisted(() => ({state: 'background', tell: (_state: string) => {}, share: vi.fn()}));

vi.mock('./system', () => ({isIOS: true}));
vi.mock('expo-sharing', () => ({}));
vi.mock('./fileAddress', () => ({addressOf: (path: string) => path}));
vi.mock('react-native', () => ({
  AppState: {
    get currentState() {
      return phone.state;
    },
    addEventListener(_: 'change', listener: typeof phone.tell) {
      phone.tell = listener;
      return {remove() {}};
    },
  },
  Share: {share: phone.share, dismissedAction: 'dismissed'},
}));

// Unit tests load the browser's half unless the file is named.
const {shareFile} = await vi.importActual<typeof import('./share')>('./share.ts');

test('a file that is ready while the phone is locked is shared when the app is back', async () => {
  phone.share.mockResolvedValue({action: 'shared'});
  const shared = shareFile('run.zip', 'Stridon');
  phone.tell('inactive');
  await Promise.resolve();
  expect(phone.share).not.toHaveBeenCalled();
  phone.tell('active');
  expect(await shared).toBe('shared');
});
