import type {SaxesParser} from 'saxes';
import {readBytes} from '@/platform/files';
import {sleep} from '@/shell/CommonUtil';

export type XmlElement = {
  name: string;
  attributes: Record<string, string>;
  text: string;
  children: XmlElement[];
};

/**
 * What a reader wants to hear of, by path from the root ("gpx/trk/name"): elements that begin, and elements that are
 * handed over with all that is in them as soon as they end. Nothing else is kept, so that large files fit.
 */
type XmlListener = {
  begun?: Record<string, (attributes: Record<string, string>) => void>;
  read: Record<string, (element: XmlElement) => void>;
};

/** Bytes read in one go: a run under way has to get its turn while a large file is read. */
const PIECE = 1_000_000;

/** Reads an XML file. Rejects when it isn't well-formed or has another root than the paths begin with. */
export async function readXmlFile(path: string, listener: XmlListener): Promise<void> {
  const bytes = await readBytes(path);
  // In the browser a file of its own: as part of two readers it would load at every start, right after the first tab.
  const {SaxesParser: Parser} = await import('saxes');
  const parser = listen(new Parser(), listener);
  const decode = getDecoder(bytes);
  for (let start = 0; start < bytes.length; start += PIECE) {
    const text = decode(bytes.subarray(start, start + PIECE));
    if (start > 0) await sleep(0);
    parser.write(start === 0 ? withoutDeclaration(text) : text);
  }
  parser.close();
}

/** UTF-8, unless the file begins with the mark of UTF-16. */
function getDecoder([first, second]: Uint8Array): (piece: Uint8Array) => string {
  const isLittleEndian = first === 0xff && second === 0xfe;
  if (isLittleEndian || (first === 0xfe && second === 0xff))
    return piece => decodeUtf16(piece, isLittleEndian);
  const decoder = new TextDecoder();
  return piece => decoder.decode(piece, {stream: true});
}

/** Phones decode nothing but UTF-8. */
function decodeUtf16(bytes: Uint8Array, isLittleEndian: boolean): string {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  let text = '';
  for (let at = 0; at + 1 < bytes.length; at += 2)
    text += String.fromCharCode(view.getUint16(at, isLittleEndian));
  return text;
}

/** It often names another encoding than the file has, or comes after an empty line. */
const withoutDeclaration = (text: string) => text.replace(/^\s*<\?xml[^>]*>/, '');

function listen(parser: SaxesParser, {begun = {}, read}: XmlListener): SaxesParser {
  const paths = [...Object.keys(begun), ...Object.keys(read)];
  const known = new Set(
    paths.flatMap(path => [...path.matchAll(/\/|$/g)].map(({index}) => path.slice(0, index))),
  );
  /** Paths of the open elements, as far as they lead to one that somebody wants. */
  const open: string[] = [];
  /** The element that is being read for somebody, and the open ones in it. */
  const inside: XmlElement[] = [];
  let unknown = 0;
  /** Some files write every name with the prefix of their own namespace. */
  let prefix = '';

  parser.on('opentag', ({name: fullName, attributes}) => {
    if (open.length === 0) prefix = fullName.slice(0, fullName.indexOf(':') + 1);
    const name = fullName.startsWith(prefix) ? fullName.slice(prefix.length) : fullName;
    const parent = inside.at(-1);
    if (parent) {
      const element = {name, attributes, text: '', children: []};
      parent.children.push(element);
      inside.push(element);
      return;
    }
    const path = open.length > 0 ? `${open.at(-1)}/${name}` : name;
    if (unknown > 0 || !known.has(path)) {
      if (open.length === 0) throw new Error(`<${fullName}> 不是需要的文件格式`);
      unknown++;
      return;
    }
    open.push(path);
    begun[path]?.(attributes);
    if (read[path]) inside.push({name, attributes, text: '', children: []});
  });

  const addText = (text: string) => {
    const element = inside.at(-1);
    if (element) element.text += text;
  };
  parser.on('text', addText);
  parser.on('cdata', addText);

  parser.on('closetag', () => {
    if (unknown > 0) {
      unknown--;
      return;
    }
    const element = inside.pop();
    if (inside.length > 0) return;
    const path = open.pop();
    if (element && path) read[path](element);
  });
  return parser;
}

/** The first child of that name. */
export function childOf(element: XmlElement | undefined, name: string): XmlElement | undefined {
  return element?.children.find(child => child.name === name);
}

/** The text of the first child of that name, the empty text without one. */
export function textOf(element: XmlElement | undefined, name: string): string {
  return childOf(element, name)?.text.trim() ?? '';
}
