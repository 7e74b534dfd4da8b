import type {MessageButton} from './message';

export type {MessageButton};

const CSS = `
dialog.message{box-sizing:border-box;width:min(300px,calc(100vw - 32px));padding:20px 20px 8px;border:0;border-radius:14px;
  font:16px/1.5 system-ui,sans-serif;color:#1b1b2f;box-shadow:0 12px 40px #0004}
dialog.message::backdrop{background:#0006}
dialog.message h2{margin:0 0 8px;font-size:18px}
dialog.message p{margin:0;white-space:pre-line;overflow-wrap:anywhere;max-height:60vh;overflow:auto}
dialog.message div{display:flex;flex-wrap:wrap;justify-content:flex-end;gap:4px;margin:12px -12px 0}
dialog.message button{min-width:64px;height:44px;padding:0 12px;border:0;border-radius:8px;background:none;
  font:600 16px system-ui,sans-serif;color:#0075c4;cursor:pointer}
dialog.message button.cancel{color:#667}
dialog.message button.destructive{color:#cd2626}
`;

/** An element with its own text: never markup, texts may quote what users typed. */
function element<Name extends keyof HTMLElementTagNameMap>(name: Name, text = '', className = '') {
  const made = document.createElement(name);
  made.textContent = text;
  made.className = className;
  return made;
}

/** The browser's own dialog: it stands above any open popup, as the phones' does. */
export function showMessage(text: string, buttons: MessageButton[] = [{text: '确定'}], title = 'Stridon') {
  const dialog = element('dialog', '', 'message');
  const row = element('div');
  const close = (button?: MessageButton) => {
    dialog.remove();
    button?.onPress?.();
  };
  for (const button of buttons) {
    const made = element('button', button.text, button.style);
    made.onclick = () => close(button);
    row.append(made);
  }
  dialog.setAttribute('aria-label', title);
  dialog.append(element('style', CSS), element('h2', title), element('p', text.trim()), row);
  // A question needs its answer: Escape counts as "cancel" and does nothing where there is none.
  dialog.oncancel = event => {
    event.preventDefault();
    const way = buttons.find(button => button.style === 'cancel') ?? (buttons.length === 1 && buttons[0]);
    if (way) close(way);
  };
  // Browsers close it all the same when the key is pressed again and again.
  dialog.onclose = () => dialog.isConnected && dialog.showModal();
  document.body.append(dialog);
  dialog.showModal();
}
