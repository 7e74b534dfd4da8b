const handlers: (() => boolean)[] = [];

/** Escape and the browser's back button stand in for the back key. */
export function onBackKey(handler: () => boolean) {
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.indexOf(handler), 1);
  };
}

const openBox = () => document.querySelector('[aria-modal=true], dialog[open]');
const handled = () => handlers.toReversed().some(handler => handler());

/** An open box takes Escape itself, some when the key goes down and some when it comes up. */
let boxTakesKey = false;

function onKeyDown({key}: KeyboardEvent) {
  if (key === 'Escape') boxTakesKey = Boolean(openBox());
}

function onKeyUp({key}: KeyboardEvent) {
  // Not before the key is through: it would close what a handler opens.
  if (key === 'Escape' && !boxTakesKey) setTimeout(handled);
}

// The back button needs a page to leave, or it closes the app: one of our own lies on top of the history.
const addPage = () => history.pushState(null, '');

function onBackButton() {
  if (openBox()) {
    boxTakesKey = true;
    document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
  } else if (!handled()) {
    history.back();
    return;
  }
  addPage();
}

if (typeof window !== 'undefined' && window.addEventListener) {
  window.addEventListener('keydown', onKeyDown, true);
  window.addEventListener('keyup', onKeyUp, true);
  window.addEventListener('popstate', onBackButton);
  // Browsers skip pages that were added before the user touched anything.
  window.addEventListener('pointerdown', addPage, {once: true});
}
