import {spawn} from 'node:child_process';
import {chromium} from '@playwright/test';
import {findChromium} from '../scripts/chromium.mjs';

/** Runs in the page. The store is there once the app has been open. */
const putRuns = runs =>
  new Promise(resolve => {
    indexedDB.open('stridon').onsuccess = ({target: {result}}) => {
      const writing = result.transaction('documents', 'readwrite');
      for (const run of runs) {
        writing.objectStore('documents').put(JSON.stringify(run), String(run.startTimeMilliSecond));
      }
      writing.oncomplete = resolve;
    };
  });
export const storeRuns = (page, runs) => page.evaluate(putRuns, runs);

/** Serves a build and hands a browser over that opens it; both end with the work. */
export async function withApp(folder, port, work) {
  const server = spawn('node', ['scripts/serve.mjs', folder, String(port)]);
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
    await page.goto(`http://localhost:${port}`);
    await page.getByRole('checkbox').click();
    await page.getByRole('button', {name: '同意', exact: true}).click();
    await page.waitForTimeout(1000);
    return page;
  }

  try {
    await work(openApp);
  } finally {
    await browser.close();
    server.kill();
  }
}

export const median = list => list.sort((a, b) => a - b)[Math.floor(list.length / 2)];

export function report(name, atMost, [yardstick, subject]) {
  const times = `${subject.toFixed(1)} ms against ${yardstick.toFixed(1)} ms`;
  console.log(`${name}: ${(subject / yardstick).toFixed(2)} × (wanted: at most ${atMost} ×; ${times})`);
}
