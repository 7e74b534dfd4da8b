// npm start: installs what is missing and opens the app in the browser.
import {spawn} from 'node:child_process';
import {installMissing} from './install.mjs';

installMissing();
spawn('npx', ['expo', 'start', '--web', ...process.argv.slice(2)], {
  stdio: 'inherit',
  shell: process.platform === 'win32',
}).on('exit', code => process.exit(code ?? 0));
