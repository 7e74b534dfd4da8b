import {isEmpty} from './values';

export function trim(text: string): string {
  return text.trim();
}

export function replaceAll(text: string, pattern: string, replacement: string): string {
  return text.replace(new RegExp(pattern, 'gm'), () => replacement);
}

/** Text that is safe inside XML. */
export function sanitizing(value: string | number | null | undefined): string {
  return String(value ?? '')
    .replace(/&/g, '&amp;')
    .replace(/"/g, '&quot;')
    .replace(/</g, '&lt;')
    .replace(/>/g, '&gt;');
}

function padding(text: string, padText: string, length: number): string {
  return padText.repeat(Math.max(0, length - text.length));
}

export function lpad(text: string, padText: string, length: number): string {
  return padding(text, padText, length) + text;
}

export function rpad(text: string | null | undefined, padText: string, length: number): string {
  const start = isEmpty(text) ? '' : text;
  return start + padding(start, padText, length);
}

/** The start of a text, `count` Chinese characters wide; two Latin letters take the room of one. */
export function subKanjiStr(text: string, count: number): string {
  let taken = '';
  let width = 0;
  for (const character of text) {
    if (width >= 2 * count) break;
    taken += character;
    width += character.charCodeAt(0) <= 128 ? 1 : 2;
  }
  return taken;
}

const chineseWidth = (character: string) => (character >= '\u4e00' && character <= '\u9fa5' ? 2 : 1);

/** The whole text if it fits into `width`; else as much from `start` on as fits. */
export function Substr(text: string, start: number, width: number): string {
  const widthOf = (part: string) => [...part].reduce((sum, character) => sum + chineseWidth(character), 0);
  if (widthOf(text) <= width) return text;
  let taken = '';
  let used = 0;
  for (const character of text.slice(start)) {
    used += chineseWidth(character);
    if (used > width) break;
    taken += character;
  }
  return taken;
}
