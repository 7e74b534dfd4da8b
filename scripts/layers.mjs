// Who may import whom: a folder of src/ a line. What a line doesn't name is closed to it, and it names only folders
// above it, so that no two can lean on each other. Between folders imports start with "@/", inside one they are relative.
import {readdirSync, readFileSync} from 'node:fs';

const BASE = 'types platform ui shell records cloud';

const MAY_IMPORT = {
  types: '',
  platform: 'types',
  ui: 'types platform',
  shell: 'types platform ui',
  records: 'types platform shell',
  cloud: 'types platform ui shell records',
  plans: BASE,
  settings: `${BASE} plans`,
  maps: `${BASE} plans`,
  editors: `${BASE} plans`,
  results: `${BASE} plans`,
  heartrate: `${BASE} results`,
  shoes: `${BASE} results`,
  stats: `${BASE} plans heartrate`,
  details: `${BASE} shoes plans maps results heartrate`,
  runs: `${BASE} plans settings maps details heartrate`,
  calendar: BASE,
  events: `${BASE} plans maps editors runs`,
  races: `${BASE} plans settings results heartrate details runs`,
  data: BASE,
  tools: `${BASE} plans`,
  pacetools: `${BASE} plans results tools`,
  calculators: `${BASE} tools`,
  start: `${BASE} plans maps results stats data tools`,
};

const IMPORT = /\b(?:from|import)\b[\s(]*'([^']+)'/g;
const folders = Object.keys(MAY_IMPORT);
const wrong = [];

for (const [place, folder] of folders.entries()) {
  const open = MAY_IMPORT[folder].split(' ').filter(Boolean);
  for (const name of open.filter(name => !folders.slice(0, place).includes(name))) {
    wrong.push(`scripts/layers.mjs: ${folder} names ${name}, which doesn't stand above it`);
  }
  for (const file of readdirSync(`src/${folder}`, {recursive: true}).filter(name => /\.tsx?$/.test(name))) {
    const depth = file.split(/[\\/]/).length;
    for (const [, path] of readFileSync(`src/${folder}/${file}`, 'utf8').matchAll(IMPORT)) {
      const isOpen = path.startsWith('@/')
        ? open.includes(path.split('/')[1])
        : path.split('/').filter(step => step === '..').length < depth;
      if (!isOpen) wrong.push(`src/${folder}/${file}: ${path}`);
    }
  }
}

for (const {name} of readdirSync('src', {withFileTypes: true}).filter(entry => entry.isDirectory())) {
  if (!folders.includes(name)) wrong.push(`src/${name}: has no line in scripts/layers.mjs`);
}

if (wrong.length > 0) {
  console.log(`Imports that the table in scripts/layers.mjs doesn't allow:\n${wrong.join('\n')}`);
  process.exit(1);
}
