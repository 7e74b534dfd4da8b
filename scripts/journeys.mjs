// The journeys through the real web build: npm run e2e [-- what Playwright takes]. KEEP_BUILD=1 uses the last build again.
import {spawn} from 'node:child_process';
import {findChromium} from './chromium.mjs';
import {installMissing} from './install.mjs';
import {buildWeb} from './webBuild.mjs';

installMissing();
if (!process.env.KEEP_BUILD) {
  const build = await buildWeb();
  if (build.code) {
    console.log(build.output);
    process.exit(1);
  }
}
process.env.CHROMIUM_PATH = await findChromium();
spawn('npx', ['playwright', 'test', ...process.argv.slice(2)], {
  stdio: 'inherit',
  shell: process.platform === 'win32',
}).on('exit', code => process.exit(code ?? 1));
