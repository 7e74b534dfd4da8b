// From page load to a usable first tab: against bare navigation with five empty tabs in the same browser, and on a slow
// line with a slow processor.
import {once} from 'node:events';
import {createServer} from 'node:net';
import {chromium} from '@playwright/test';
import {findChromium} from '../scripts/chromium.mjs';
import {run} from '../scripts/run.mjs';
import {buildWeb} from '../scripts/webBuild.mjs';
import {median, serve} from './app.mjs';

const ROUNDS = 15;
/**
 * Latency is in milliseconds and throughput in bytes per second, hence the division: 1.6 Mbit/s
 * are 200,000 bytes per second.
 */
const SLOW_LINE = {offline: false, latency: 150, downloadThroughput: 1.6e6 / 8, uploadThroughput: 0.75e6 / 8};
const SLOWER = 4;

/**
 * Not awaited here, so that it runs beside the app's build. The output folder is relative to
 * `bench/bareNavigation`, which makes it the `dist/bare` served below.
 */
const bareBuild = run(
  'npx',
  ['expo', 'export', '--platform', 'web', '--output-dir', '../../dist/bare'],
  {
    CI: '1',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
  },
  'bench/bareNavigation',
);
for (const build of await Promise.all([bareBuild, buildWeb()])) {
  if (build.code) throw new Error(build.output);
}

/**
 * `app` and `packed` serve the same build; only the start on the slow line uses the packed one.
 */
const pages = {
  bare: await serve('dist/bare'),
  app: await serve('dist/web'),
  packed: await serve('dist/web', 'packed'),
};
/** The cloud takes every connection and never says a word: nobody may wait for it. */
const silence = createServer(() => {}).listen(0, '127.0.0.1');
// Port 0 lets the system choose a free one, which is known only once the server listens; the
// browser's host rule needs it.
await once(silence, 'listening');
const browser = await chromium.launch({
  executablePath: await findChromium(),
  args: [`--host-resolver-rules=MAP *.invalid:443 127.0.0.1:${silence.address().port}`],
});

/** Runs in the page: notes when its first tab has been drawn. Looking from outside would round that to its own steps. */
function watchFirstTab() {
  // Kept on `window` as a promise, so it can be asked for before or after the tab is drawn.
  // `performance.now()` counts from the start of the page load, so its value is already the time
  // wanted.
  window.firstTab = new Promise(resolve => {
    const observer = new MutationObserver(() => {
      if (!document.querySelector('[role=tab][aria-selected=true]')) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
    });
    observer.observe(document, {childList: true, subtree: true});
  });
}

async function open(context, {url}) {
  const page = await context.newPage();
  // Has to come before `goto`, so that the observer is in place before the app's own scripts run.
  await page.addInitScript(watchFirstTab);
  // Returns as soon as the page starts to arrive; `firstTab` does the rest of the waiting.
  await page.goto(url, {waitUntil: 'commit'});
  return {page, time: await page.evaluate(() => window.firstTab)};
}

const seconds = milliseconds => `${(milliseconds / 1000).toFixed(1)} s`;

/** The first start of all, with nothing in the browser's cache. */
async function startOnSlowLine() {
  const context = await browser.newContext({viewport: {width: 390, height: 844}, locale: 'zh-CN'});
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  let bytes = 0;
  let lastAt = 0;
  devtools.on('Network.loadingFinished', ({encodedDataLength}) => {
    // Counts bytes as they came over the line, so compressed files count with their compressed
    // size.
    bytes += encodedDataLength;
    lastAt = Date.now();
  });
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', SLOW_LINE);
  await devtools.send('Emulation.setCPUThrottlingRate', {rate: SLOWER});
  await page.addInitScript(watchFirstTab);
  await page.goto(pages.packed.url, {waitUntil: 'commit'});
  const tab = await page.evaluate(() => window.firstTab);
  // Waits until nothing has finished loading for three seconds. Requests to the silent cloud may
  // stay open, so waiting for the last one to end could take forever.
  while (Date.now() - lastAt < 3000) await page.waitForTimeout(100);
  // Finds when the last font arrived. Other files give `false`, which `Math.max` takes as 0.
  const icons = await page.evaluate(() =>
    Math.max(
      ...performance
        .getEntriesByType('resource')
        .map(({name, responseEnd}) => /\.ttf$/.test(name) && responseEnd),
    ),
  );
  await context.close();
  console.log(
    `first start on a line of 1.6 Mbit/s: ${(bytes / 1000).toFixed(0)} kB, first tab after ${seconds(tab)}, its icons after ${seconds(icons)}`,
  );
}

try {
  await startOnSlowLine();
  const context = await browser.newContext({viewport: {width: 390, height: 844}, locale: 'zh-CN'});
  // Accepts the terms once, without counting the time. The rounds share this context and so find
  // the app past its first start, with a filled cache.
  const first = await open(context, pages.app);
  await first.page.getByRole('checkbox').click();
  await first.page.getByRole('button', {name: '同意', exact: true}).click();
  await first.page.waitForTimeout(1000);
  await first.page.close();

  const times = {bare: [], app: []};
  for (let round = 0; round < ROUNDS; round++) {
    // Taking turns lets a change in the machine's load touch both sides alike.
    for (const name of ['bare', 'app']) {
      const {page, time} = await open(context, pages[name]);
      times[name].push(time);
      await page.close();
    }
  }
  const [bare, app] = [median(times.bare), median(times.app)];
  console.log(
    `start to the first tab: ${(app / bare).toFixed(2)} × (wanted: at most 1.5 ×; ${app.toFixed(0)} ms against ${bare.toFixed(0)} ms)`,
  );
} finally {
  await browser.close();
  for (const {close} of Object.values(pages)) close();
  silence.close();
}
