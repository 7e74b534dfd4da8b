// A track of 15,000 points against one of 400: until it is on the map of its run, and a second of the run that draws it.
import {median, report, storeRuns, withApp} from './app.mjs';

const ROUNDS = 7;
const FOLDER = process.argv[2] ?? 'dist/web';
const COUNTS = [400, 15_000];
const DAY = 86_400_000;
/** Seconds of a run that are measured together. */
const SECONDS = 60;

/** Round and round a lake, each time a little further out. */
const at = second => ({
  latitude: 31.2 + (0.01 + second * 1e-7) * Math.cos(second / 320),
  longitude: 121.4 + (0.012 + second * 1e-7) * Math.sin(second / 320),
});

const runs = COUNTS.map((count, day) => {
  const startTimeMilliSecond = Date.UTC(2024, 4, 1) + day * DAY;
  const track = Array.from({length: count}, (_, second) => {
    const {latitude, longitude} = at(second);
    return [latitude, longitude, startTimeMilliSecond + second * 1000];
  });
  return {
    kbn: 'time',
    ver: 4,
    name: `${count} 点`,
    date: new Date(startTimeMilliSecond).toISOString().slice(0, 10),
    startTimeMilliSecond,
    totalDistance: '10.0',
    totalSecond: 3000,
    totalTime: '50:00',
    averagePace: '5:00',
    gpsMode: true,
    resultList: [{realDistanceGPS: 10_000, realRunSecond: 3000}],
    polylines: [track],
  };
});

/** Runs in the page: milliseconds from a click until the laps are there, and until the track is on the map. */
const timeOpening = async label => {
  const start = performance.now();
  const seen = test =>
    new Promise(resolve => {
      const look = () =>
        test() ? setTimeout(() => resolve(performance.now() - start)) : requestAnimationFrame(look);
      look();
    });
  document.querySelector(`[aria-label="${label}"]`).click();
  return Promise.all([
    seen(() => document.querySelector('[aria-label="小计"]')),
    seen(() => document.querySelector('[data-map=ready]')),
  ]);
};

/** Runs in the page before the app: a runner whose seconds pass whenever the test says so. */
function bringRunner() {
  let ahead = 0;
  let tell;
  const {now} = Date;
  Date.now = () => now() + ahead;
  navigator.geolocation.watchPosition = onPosition => {
    tell = onPosition;
    return 1;
  };
  window.run = places => {
    for (const coords of places) {
      ahead += 1000;
      tell({coords: {...coords, accuracy: 5, altitude: null, speed: 4}, timestamp: Date.now()});
    }
  };
}

async function measureOpening(openApp) {
  const page = await openApp();
  await storeRuns(page, runs);
  const laps = COUNTS.map(() => []);
  const maps = COUNTS.map(() => []);
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [place, {name, totalDistance}] of runs.entries()) {
      await page.reload();
      await page.getByRole('tab', {name: '数据'}).click();
      const label = `${name} ${totalDistance}公里`;
      await page.getByRole('button', {name: label}).waitFor();
      const [lap, map] = await page.evaluate(timeOpening, label);
      // The first round loads the code.
      if (round === 0) continue;
      laps[place].push(lap);
      maps[place].push(map);
    }
  }
  report('a track of 15,000 points on the map of its run against one of 400', 1.5, maps.map(median));
  report('the laps of a run against its map', 1, [median(maps[0]), median(laps[0])]);
}

async function measureRun(openApp) {
  const page = await openApp(bringRunner);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  const worked = async () => {
    const {metrics} = await devtools.send('Performance.getMetrics');
    return 1000 * metrics.find(({name}) => name === 'TaskDuration').value;
  };
  await page.getByRole('button', {name: '跑步 - 无配速计划'}).click();
  await page.getByRole('button', {name: '跑步', exact: true}).click();
  await page.getByRole('button', {name: '关闭', exact: true}).click();
  let second = 0;
  const run = seconds =>
    page.evaluate(
      places => window.run(places),
      Array.from({length: seconds}, () => at(++second)),
    );
  await run(1);
  await page.getByRole('button', {name: '开始训练'}).click();
  await page.waitForTimeout(4000);
  await run(2);
  await page.getByRole('button', {name: '地图', exact: true}).click();
  await page.locator('[data-map]').waitFor();

  const costs = [];
  for (const count of COUNTS) {
    while (second < count) await run(Math.min(100, count - second));
    await page.waitForTimeout(3000);
    const before = await worked();
    for (let passed = 0; passed < SECONDS; passed++) {
      await run(1);
      await page.waitForTimeout(250);
    }
    costs.push(((await worked()) - before) / SECONDS);
  }
  report('a second of a run with 15,000 points on its map against one with 400', 1.2, costs);
}

await withApp(FOLDER, async openApp => {
  await measureOpening(openApp);
  await measureRun(openApp);
});
