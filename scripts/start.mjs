// npm start: installs what is missing and opens the app in the browser. With "-- --lan" others in the same network reach it, too.
import {spawn} from 'node:child_process';
import {installMissing} from './install.mjs';

installMissing();
const wishes = process.argv.slice(2);
const isPlaced = wishes.some(wish => /^(-m|--(host|lan|tunnel|localhost|offline))(=|$)/.test(wish));
spawn('npx', ['expo', 'start', '--web', ...(isPlaced ? [] : ['--localhost']), ...wishes], {
  stdio: 'inherit',
  shell: process.platform === 'win32',
}).on('exit', code => process.exit(code ?? 0));
