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

// An open popup takes Escape itself. The rest waits until the key is through: it would close what a handler opens.
const onEscape = (event: KeyboardEvent) => {
  if (event.key === 'Escape' && !openBox()) setTimeout(handled);
};

// The back button needs a page to leave, or it closes the app: one of our own lies on top of the history.
const addPage = () => history.pushState(null, '');

function onBackButton() {
  if (openBox()) document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
  else if (!handled()) {
    history.back();
    return;
  }
  addPage();
}

if (typeof window !== 'undefined' && window.addEventListener) {
  window.addEventListener('keyup', onEscape, true);
  window.addEventListener('popstate', onBackButton);
  // Browsers skip pages that were added before the user touched anything.
  window.addEventListener('pointerdown', addPage, {once: true});
}
