// The journeys through the real web build: npm run e2e [-- what Playwright takes]. KEEP_BUILD=1 uses the last build again.
import {spawn} from 'node:child_process';
import {findChromium} from './chromium.mjs';
import {installMissing} from './install.mjs';
import {makeBuild} from './webBuild.mjs';

installMissing();
await makeBuild();
process.env.CHROMIUM_PATH = await findChromium();
spawn('npx', ['playwright', 'test', ...process.argv.slice(2)], {
  stdio: 'inherit',
  shell: process.platform === 'win32',
}).on('exit', code => process.exit(code ?? 1));
