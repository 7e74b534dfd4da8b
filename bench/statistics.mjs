// 5,000 runs in the store: from page load to the first chart against that to the first row of the results list, each tab
// being touched as soon as it is there.
import {median, report, storeDocuments, withApp} from './app.mjs';

const ROUNDS = 9;
const FOLDER = process.argv[2] ?? 'dist/web';
const DAY = 86_400_000;

const today = Date.now();
const list = Array.from({length: 5000}, (_, place) => {
  const start = today - (place + 1) * DAY;
  return {
    kn: 'time',
    nm: `上海市黄浦区中山东一路 ${place}`,
    dt: new Date(start).toISOString().slice(0, 10),
    sT: start,
    tD: (5 + (place % 20)).toFixed(1),
    tS: 3000,
    tT: '50:00',
    aP: '5:00',
    gM: true,
    hr: {ct: 300, tt: 45_000, ag: 150, ma: 171},
    zc: [0, 300, 900, 300, 0],
  };
});
const copies = {};
for (const {dt, sT} of list) {
  const key = `STORAGE_KEY_RUN_LAPS_${dt.slice(0, 4)}`;
  copies[key] ??= {};
  copies[key][sT] = {
    kbn: 'time',
    rows: Array.from({length: 12}, () => [1000, 1000, 300, 0, 45_000, 300]).flat(),
  };
}

/** Runs in the page: touches a tab until it is in front, and notes when what it shows has been drawn. */
function watch([tab, expected]) {
  const touch = () => {
    const button = document.querySelector(`[role=tab][aria-label="${tab}"]`);
    if (button?.ariaSelected === 'true') return;
    button?.click();
    requestAnimationFrame(touch);
  };
  requestAnimationFrame(touch);
  window.shown = new Promise(resolve => {
    const observer = new MutationObserver(() => {
      if (!document.querySelector(expected)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
    });
    observer.observe(document, {childList: true, subtree: true});
  });
}

const TABS = [
  ['数据', '[aria-label$="公里"]'],
  ['统计', 'svg path[fill^="#"]'],
];

await withApp(FOLDER, async openApp => {
  const first = await openApp();
  await storeDocuments(first, {
    STORAGE_KEY_ALL_RUN_1: list,
    STORAGE_KEY_LAST10_RUN: list.slice(0, 30),
    ...copies,
  });
  const times = TABS.map(() => []);
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [place, tab] of TABS.entries()) {
      const page = await first.context().newPage();
      await page.addInitScript(watch, tab);
      await page.goto(first.url(), {waitUntil: 'commit'});
      const time = await page.evaluate(() => window.shown);
      // The first round fills the browser's cache.
      if (round > 0) times[place].push(time);
      await page.close();
    }
  }
  report('the first chart of 5,000 runs against the first row of their list', 2, times.map(median));
});
