// Pictures of all screens, and what is wrong in them: npm run gallery [-- folder or other words of the picture's name].
// KEEP_BUILD=1 uses the last build again. LETTERS=7 to LETTERS=15 chooses the size of letters on all three phones.
import {createServer} from 'node:net';
import {findChromium} from './chromium.mjs';
import {installMissing} from './install.mjs';
import {run} from './run.mjs';
import {makeBuild} from './webBuild.mjs';

/** A port that nobody uses, so that the pictures can't be those of another build. */
const findPort = () =>
  new Promise(resolve => {
    const server = createServer().listen(0, '127.0.0.1', () => {
      const {port} = server.address();
      server.close(() => resolve(port));
    });
  });

installMissing();
await makeBuild();
const {code, output} = await run('npx', ['playwright', 'test', '--config', 'gallery'], {
  CHROMIUM_PATH: await findChromium(),
  PORT: String(await findPort()),
  PICTURES: process.argv.slice(2).join(' '),
});
console.log(output.trim());
process.exit(code);
