// Icon fonts with only those glyphs that the code names, such as "Entypo/chevron-left": 10 kB in place of 2.5 MB.
import {existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync} from 'node:fs';
import {basename, join, resolve} from 'node:path';
import subsetFont from 'subset-font';

const VENDOR = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons';
const OUTPUT = 'dist/icons';
/** A font and the name of a glyph. In a template a part of the name is worked out when the app runs. */
const ICON = /(['"`])([A-Z]\w+)\/((?:\$\{[^}]*\}|[\w-])+)\1/g;

/** The names that a template may stand for: with one of the texts in its code, or with any. */
function patternOf(name) {
  const pattern = name.replace(/\$\{([^}]*)\}/g, (_, code) => {
    const texts = [...code.matchAll(/'([\w-]*)'/g)].map(([, text]) => text);
    return texts.length > 0 ? `(${texts.join('|')})` : '[a-z-]+';
  });
  if (pattern === '[a-z-]+') throw new Error(`"${name}" stands for the whole font: name its icons`);
  return pattern;
}

/** What the code wants of each font. */
function readPatterns() {
  const patterns = {};
  for (const file of readdirSync('src', {recursive: true}).filter(name => /\.tsx?$/.test(name))) {
    for (const [, , font, name] of readFileSync(join('src', file), 'utf8').matchAll(ICON)) {
      patterns[font] ??= [];
      patterns[font].push(patternOf(name));
    }
  }
  return patterns;
}

/** Another build may be at it, too: a file is there as a whole or not at all. */
function write(name, content) {
  const path = resolve(OUTPUT, name);
  writeFileSync(`${path}.${process.pid}`, content);
  renameSync(`${path}.${process.pid}`, path);
  return path;
}

/** Writes the fonts and their lists of glyphs; answers for each file of the package which one takes its place. */
export async function cutIcons() {
  const patterns = readPatterns();
  const places = new Map();
  mkdirSync(OUTPUT, {recursive: true});
  for (const file of readdirSync(`${VENDOR}/Fonts`)) {
    const font = basename(file, '.ttf');
    const list = `${VENDOR}/glyphmaps/${font}.json`;
    if (!existsSync(list)) continue;
    const wanted = new RegExp(`^(${patterns[font]?.join('|') ?? ''})$`);
    const glyphs = Object.entries(JSON.parse(readFileSync(list, 'utf8'))).filter(([name]) =>
      wanted.test(name),
    );
    const text = glyphs.map(([, code]) => String.fromCodePoint(code)).join('');
    const cut = await subsetFont(readFileSync(`${VENDOR}/Fonts/${file}`), text, {targetFormat: 'truetype'});
    places.set(resolve(VENDOR, 'Fonts', file), write(file, cut));
    places.set(resolve(list), write(`${font}.json`, JSON.stringify(Object.fromEntries(glyphs))));
  }
  return places;
}
