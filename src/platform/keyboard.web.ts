const TEXT_FIELD = 'input:not([type=checkbox], [type=range]), textarea';

/** A browser says nothing about its keyboard: it is there while a text field has the focus. */
export function onKeyboard(listener: (shown: boolean) => void) {
  const onFocus = ({type, target}: FocusEvent) => {
    if (target instanceof Element && target.matches(TEXT_FIELD)) listener(type === 'focusin');
  };
  window.addEventListener('focusin', onFocus);
  window.addEventListener('focusout', onFocus);
  return () => {
    window.removeEventListener('focusin', onFocus);
    window.removeEventListener('focusout', onFocus);
  };
}
