// npm run bench: what must stay fast, each against a yardstick in the same run. Prints ratios, judges nothing.
import {spawnSync} from 'node:child_process';
import {installMissing} from './install.mjs';

installMissing();
const options = {stdio: 'inherit', shell: process.platform === 'win32'};
const rules = spawnSync(
  'npx',
  ['vitest', 'run', '--config', 'bench/vitest.config.mts', '--reporter=dot', ...process.argv.slice(2)],
  options,
);
// The first one makes the web build that the others open.
const FILES = ['start', 'details', 'map', 'plans', 'members', 'trackRace', 'statistics'];
const journeys = process.argv.length > 2 ? [] : FILES.map(name => `bench/${name}.mjs`);
const codes = journeys.map(file => spawnSync('node', [file], options).status);
process.exit(rules.status || codes.find(Boolean) || 0);
