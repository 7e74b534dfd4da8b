// Pictures of all screens, and what is wrong in them: npm run gallery [-- folder or other words of the picture's name].
// KEEP_BUILD=1 uses the last build again. LETTERS=7 to LETTERS=15 chooses the size of letters on all three phones.
import {findChromium} from './chromium.mjs';
import {installMissing} from './install.mjs';
import {run} from './run.mjs';
import {makeBuild} from './webBuild.mjs';

installMissing();
await makeBuild();
const {code, output} = await run('npx', ['playwright', 'test', '--config', 'gallery'], {
  CHROMIUM_PATH: await findChromium(),
  PICTURES: process.argv.slice(2).join(' '),
});
console.log(output.trim());
process.exit(code);
