import {beforeEach, describe, expect, test, vi} from 'vitest';

type Shown = {text: string; press: () => void};

/** What stands on a phone, the newest last, and how its app comes to the front. */
const phone = vi.hoisted(() => ({
  isIOS: false,
  shown: [] as Shown[],
  state: 'active',
  tell: (_state: string) => {},
}));

vi.mock('./system', () => ({
  get isIOS() {
    return phone.isIOS;
  },
}));
vi.mock('react-native', () => ({
  Alert: {
    alert(_title: string, text: string, [button]: {onPress: () => void}[]) {
      if (!phone.isIOS) phone.shown = [];
      const shown = {
        text,
        press() {
          phone.shown = phone.shown.filter(other => other !== shown);
          button.onPress();
        },
      };
      phone.shown.push(shown);
    },
  },
  AppState: {
    get currentState() {
      return phone.state;
    },
    addEventListener(_: 'change', listener: typeof phone.tell) {
      phone.tell = listener;
    },
  },
}));

// Unit tests load the browser's half unless the file is named.
const {showMessage} = await vi.importActual<typeof import('./message')>('./message.ts');

function turnTo(state: string) {
  phone.state = state;
  phone.tell(state);
}

/** All messages in the order in which the user reads them. */
function readAll(): string[] {
  const texts: string[] = [];
  for (let shown = phone.shown.at(-1); shown; shown = phone.shown.at(-1)) {
    texts.push(shown.text);
    shown.press();
  }
  return texts;
}

describe.each([false, true])('on an iPhone: %s', isIOS => {
  beforeEach(() => {
    phone.isIOS = isIOS;
  });

  test('a message that another one covered comes back, and an answer may lead to a third', () => {
    showMessage('broken.zip');
    showMessage('done', [{text: 'ok', onPress: () => showMessage('next')}]);
    expect(readAll()).toEqual(['done', 'next', 'broken.zip']);
  });

  test('what comes while the app is not in front waits for it', () => {
    showMessage('before');
    turnTo('background');
    for (const text of ['first', 'second']) showMessage(text);
    expect(phone.shown.map(({text}) => text)).toEqual(['before']);
    turnTo('active');
    expect(readAll()).toEqual(['second', 'first', 'before']);
  });
});

test('a message that Android dropped comes back with the app, and is answered once', () => {
  phone.isIOS = false;
  const onPress = vi.fn();
  showMessage('question', [{text: 'ok', onPress}]);
  turnTo('background');
  phone.shown = [];
  turnTo('active');
  const [{press}] = phone.shown;
  press();
  press();
  expect(onPress).toHaveBeenCalledTimes(1);
  turnTo('active');
  expect(phone.shown).toEqual([]);
});
