// Draws the app's icons from their SVG: node scripts/drawIcons.mjs
import {readFileSync} from 'node:fs';
import {chromium} from '@playwright/test';
import {findChromium} from './chromium.mjs';

const ICONS = [
  {file: 'icon', size: 1024, hide: []},
  // Android cuts its own shape out of the middle two thirds, on a ground of its own colour.
  {file: 'icon-foreground', size: 1024, hide: ['ground']},
  {file: 'splash', size: 512, hide: ['ground'], dark: true},
  {file: 'favicon', size: 64, hide: []},
];

const svg = readFileSync(new URL('../assets/icon.svg', import.meta.url), 'utf8');
const browser = await chromium.launch({executablePath: await findChromium()});
for (const {file, size, hide, dark} of ICONS) {
  const page = await browser.newPage({viewport: {width: size, height: size}});
  await page.setContent(`<body style="margin:0;color:${dark ? '#0075c4' : 'white'}">${svg}</body>`);
  await page.addStyleTag({
    content: `svg{width:${size}px;height:${size}px;display:block}
      ${hide.map(id => `#${id}{display:none}`).join('')}`,
  });
  await page.screenshot({path: `assets/${file}.png`, omitBackground: true});
}
await browser.close();
