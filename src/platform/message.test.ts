import {beforeEach, expect, test, vi} from 'vitest';

type Shown = {text: string; press: () => void; replace: () => void};

/** What stands on an Android phone, and how its app comes to the front. */
const phone = vi.hoisted(() => ({
  shown: undefined as Shown | undefined,
  state: 'active',
  listeners: new Set<(state: string) => void>(),
}));

vi.mock('react-native', () => ({
  Alert: {
    alert(_title: string, text: string, [button]: {onPress: () => void}[], options: {onDismiss: () => void}) {
      phone.shown?.replace();
      phone.shown = {
        text,
        press() {
          phone.shown = undefined;
          button.onPress();
        },
        replace: options.onDismiss,
      };
    },
  },
  AppState: {
    get currentState() {
      return phone.state;
    },
    addEventListener(_: 'change', listener: (state: string) => void) {
      phone.listeners.add(listener);
      return {remove: () => phone.listeners.delete(listener)};
    },
  },
}));

// Unit tests load the browser's half unless the file is named.
const {showMessage} = await vi.importActual<typeof import('./message')>('./message.ts');

beforeEach(() => {
  phone.shown = undefined;
});

/** All messages in the order in which the user reads them. */
function readAll(): string[] {
  const texts: string[] = [];
  while (phone.shown) {
    texts.push(phone.shown.text);
    phone.shown.press();
  }
  return texts;
}

test('a message that another one covered comes back, and an answer may lead to a third', () => {
  showMessage('broken.zip');
  showMessage('done', [{text: 'ok', onPress: () => showMessage('next')}]);
  expect(readAll()).toEqual(['done', 'next', 'broken.zip']);
});

test('what comes while the app is not in front waits for it', () => {
  phone.state = 'background';
  for (const text of ['first', 'second']) showMessage(text);
  expect(phone.shown).toBeUndefined();
  phone.state = 'active';
  for (const listener of phone.listeners) listener('active');
  expect(readAll()).toEqual(['second', 'first']);
  expect(phone.listeners.size).toBe(0);
});
