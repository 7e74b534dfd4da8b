import {Compress, Decompress} from './CommonUtil';

const PREFIX = {
  workout: '[Stridon APP]复制计划',
  route: '[Stridon APP]复制路线',
  heartRate: '[Stridon APP]复制心率',
} as const;

export type ShareKind = keyof typeof PREFIX;

/** The text was a code once, but not all of it is there. */
export class BrokenCodeError extends Error {
  override name = 'BrokenCodeError';
}

/** Both bytes of every character, the higher first. */
function toBase64(text: string): string {
  let bytes = '';
  for (let index = 0; index < text.length; index++) {
    const unit = text.charCodeAt(index);
    bytes += String.fromCharCode(unit >> 8, unit & 0xff);
  }
  return btoa(bytes);
}

function fromBase64(base64: string): string {
  const bytes = atob(base64);
  let text = '';
  for (let index = 0; index + 1 < bytes.length; index += 2) {
    text += String.fromCharCode((bytes.charCodeAt(index) << 8) | bytes.charCodeAt(index + 1));
  }
  return text;
}

/**
 * One line of text that carries something from phone to phone. `recode` changes the JSON text before it is packed,
 * which only the characters 1 to 127 survive.
 */
export const writeShareCode = (kind: ShareKind, payload: object, recode = (json: string) => json): string =>
  PREFIX[kind] + toBase64(Compress(recode(JSON.stringify(payload))));

/** What a code of that kind holds, unchecked; undefined when the text is no such code. */
export function readShareCode(kind: ShareKind, text: string, recode = (json: string) => json): unknown {
  if (!text.startsWith(PREFIX[kind])) return undefined;
  try {
    // The packed text may end in half a code, which unpacks to a NUL.
    const json = Decompress(fromBase64(text.slice(PREFIX[kind].length).trim())).replace(/\0$/, '');
    return JSON.parse(recode(json));
  } catch (error) {
    throw new BrokenCodeError(undefined, {cause: error});
  }
}
