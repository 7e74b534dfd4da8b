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
const start = process.argv.length > 2 ? {status: 0} : spawnSync('node', ['bench/start.mjs'], options);
process.exit(rules.status || start.status || 0);
