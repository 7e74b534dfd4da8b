// Where the browser for tests and pictures comes from: on Linux the one that is installed with the packages, elsewhere Chrome or Chromium.
import {copyFileSync, existsSync} from 'node:fs';
import {createRequire} from 'node:module';
import {delimiter, join} from 'node:path';

const INSTALLED = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe',
];
const NAMES = ['google-chrome', 'google-chrome-stable', 'chromium', 'chromium-browser', 'chrome.exe'];

/** The packaged browser brings Latin letters only; without this, every Chinese text would be drawn as nothing. */
function addChineseFont() {
  const target = join(process.env.FONTCONFIG_PATH ?? '/tmp/fonts', 'NotoSansSC.ttf');
  if (existsSync(target)) return;
  const font = '@expo-google-fonts/noto-sans-sc/400Regular/NotoSansSC_400Regular.ttf';
  copyFileSync(createRequire(import.meta.url).resolve(font), target);
}

export async function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  if (process.platform === 'linux' && process.arch === 'x64') {
    // With this name set, the package also unpacks the system libraries that a bare machine lacks.
    process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs20.x';
    const {default: chromium} = await import('@sparticuz/chromium');
    const path = await chromium.executablePath();
    addChineseFont();
    return path;
  }
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap(dir => NAMES.map(name => join(dir, name)));
  const found = [...onPath, ...INSTALLED].find(existsSync);
  if (!found) throw new Error('No Chrome or Chromium found: set CHROMIUM_PATH to one.');
  return found;
}
