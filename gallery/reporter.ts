/*
 * Gathers what the tests found, prints it by picture and writes an HTML page for each folder.
 * `onTestEnd` files each result under the part of the title before the slash. `onEnd` sorts these
 * lists, prints them and looks up the image files by title, so a title must be the same here as
 * when its strip was drawn.
 */
import {existsSync, readFileSync, writeFileSync} from 'node:fs';
import type {Reporter, TestCase, TestResult} from '@playwright/test/reporter';
import type {Fault} from './faults';
import {FOLDER, filesOf} from './strip';

const STYLE = 'body {font: 15px/1.4 sans-serif; background: #999} img {display: block; max-width: 100%}';
/**
 * The ampersand goes first, or that of a fresh `&lt;` would be escaped again.
 */
const toHtml = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** What was seen when a picture was taken: the screen in front, and what is wrong on each phone. */
export type Found = {front?: string; faults: (Fault & {phone: string})[]};
type Shown = {title: string; front?: string; lines: string[]};

const sizeOf = ({width, height}: Fault) => (width && height ? ` ${width}×${height}` : '');

/** A line for each kind of fault; the phones are named where not all have it. */
function toLines({faults}: Found): string[] {
  // Faults by kind, then by name. A Map keeps the order of insertion, so lines appear in the order
  // in which kinds were first seen.
  const kinds = new Map<string, Map<string, Found['faults']>>();
  for (const fault of faults) {
    const names = kinds.get(fault.kind) ?? new Map<string, Found['faults']>();
    kinds.set(fault.kind, names.set(fault.name, [...(names.get(fault.name) ?? []), fault]));
  }
  return [...kinds].map(([kind, names]) => {
    const list = [...names].map(([name, [first, ...more]]) => {
      // Three faults of one name stand for the three phones and need no list. An `error` named `x`
      // on two of them gives `error: x [320 390]`, on three just `error: x`. Size and count are
      // those of the first.
      const phones = more.length < 2 ? ` [${[first, ...more].map(({phone}) => phone).join(' ')}]` : '';
      return `${name}${sizeOf(first)}${first.count > 1 ? ` (${first.count})` : ''}${phones}`;
    });
    return `${kind}: ${list.join(', ')}`;
  });
}

/** Screens of a folder that no picture shows. The second name of a screen needs none. */
function missingIn(folder: string, shown: Shown[]): string[] {
  // The names are read from the source text, so just those written as `name="..."` are seen. A
  // folder without such a file has nothing missing.
  const file = `src/${folder}/screens.tsx`;
  const names = existsSync(file) ? [...readFileSync(file, 'utf8').matchAll(/ name="(\w+)"/g)] : [];
  return names
    .map(([, name]) => name)
    .filter(
      name => !name.endsWith('_2') && !shown.some(({title, front}) => front === name || title.includes(name)),
    );
}

/** Prints what was found, and writes a page with the pictures of each folder. */
export default class Findings implements Reporter {
  private readonly folders: Record<string, Shown[]> = {};

  onTestEnd({title}: TestCase, {attachments, error}: TestResult) {
    const folder = title.split('/')[0];
    const body = attachments.find(({name}) => name === 'found')?.body;
    // A test that failed early has no attachment. Its error then gives the line instead, cut to
    // the first row of the message.
    const found: Found = body ? JSON.parse(body.toString()) : {faults: []};
    const lines = error ? [`no picture: ${error.message?.split('\n')[0]}`] : toLines(found);
    this.folders[folder] ??= [];
    this.folders[folder].push({title, front: found.front, lines});
  }

  onEnd() {
    for (const [folder, shown] of Object.entries(this.folders)) {
      shown.sort((a, b) => a.title.localeCompare(b.title));
      for (const {title, lines} of shown) console.log([filesOf(title)[0] ?? title, ...lines].join('\n  '));

      // Screens are reported as missing only if PICTURES is unset or names just this folder. After
      // `calendar 检索` most would be absent by choice.
      const isWhole = (process.env.PICTURES ?? folder).trim() === folder;
      const missing = isWhole ? missingIn(folder, shown) : [];
      if (missing.length > 0)
        console.log(`gallery/screens/${folder}.ts has no picture of ${missing.join(', ')}`);

      const sections = shown.map(({title, lines}) => {
        // The page lies in `FOLDER` itself, so the images are addressed relative to it.
        const images = filesOf(title).map(file => `<img src="${encodeURI(file.replace(`${FOLDER}/`, ''))}">`);
        return `<h2>${toHtml(title)}</h2>${lines.map(toHtml).join('<br>')}${images.join('')}`;
      });
      const page = `<meta charset="utf-8"><style>${STYLE}</style>${sections.join('\n')}`;
      writeFileSync(`${FOLDER}/${folder}.html`, page);
    }
  }

  /**
   * Errors outside a test, such as a module that fails to load, arrive here and belong to no
   * folder.
   */
  onError({message}: {message?: string}) {
    console.log(message);
  }

  /**
   * Tells Playwright that this reporter writes to the terminal, so that it adds none of its own.
   */
  printsToStdio = () => true;
}
