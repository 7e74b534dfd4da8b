import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {chromium} from '@playwright/test';
import {findChromium} from '../scripts/chromium.mjs';

/** Runs in the page. The store is there once the app has been open. */
const fillStore = documents =>
  new Promise(resolve => {
    indexedDB.open('stridon').onsuccess = ({target: {result}}) => {
      const writing = result.transaction('documents', 'readwrite');
      for (const [key, document] of Object.entries(documents)) {
        writing.objectStore('documents').put(JSON.stringify(document), key);
      }
      writing.oncomplete = resolve;
    };
  });
export const storeDocuments = (page, documents) => page.evaluate(fillStore, documents);
export const storeRuns = (page, runs) =>
  storeDocuments(page, Object.fromEntries(runs.map(run => [run.startTimeMilliSecond, run])));

/** Runs in the page: milliseconds from a click until what it opens has been drawn, both found by selectors. */
const waitForClick = async ([button, expected]) => {
  const drawn = new Promise(resolve => {
    const observer = new MutationObserver(() => {
      if (!document.querySelector(expected)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
    });
    observer.observe(document, {childList: true, subtree: true});
  });
  const start = performance.now();
  document.querySelector(button).click();
  return (await drawn) - start;
};
export const timeClick = (page, button, expected) => page.evaluate(waitForClick, [button, expected]);

export async function serve(folder, ...how) {
  const server = spawn('node', ['scripts/serve.mjs', folder, ...how]);
  const [address] = await once(server.stdout, 'data');
  return {url: String(address).trim(), close: () => server.kill()};
}

/** Serves a build and hands a browser over that opens it; both end with the work. */
export async function withApp(folder, work) {
  const server = await serve(folder);
  const browser = await chromium.launch({executablePath: await findChromium()});

  /** The app as a new user sees it; `prepare` runs in the page before it. */
  async function openApp(prepare) {
    const context = await browser.newContext({
      viewport: {width: 390, height: 844},
      locale: 'zh-CN',
      permissions: ['geolocation'],
    });
    const page = await context.newPage();
    if (prepare) await page.addInitScript(prepare);
    await page.goto(server.url);
    await page.getByRole('checkbox').click();
    await page.getByRole('button', {name: '同意', exact: true}).click();
    await page.waitForTimeout(1000);
    return page;
  }

  try {
    await work(openApp);
  } finally {
    await browser.close();
    server.close();
  }
}

export const median = list => list.sort((a, b) => a - b)[Math.floor(list.length / 2)];

export function report(name, atMost, [yardstick, subject]) {
  const times = `${subject.toFixed(1)} ms against ${yardstick.toFixed(1)} ms`;
  console.log(`${name}: ${(subject / yardstick).toFixed(2)} × (wanted: at most ${atMost} ×; ${times})`);
}
