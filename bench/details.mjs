// A run of 300 laps against one of 30: from the tap in the results list to the first screen, and one typed digit.
import {median, report, storeRuns, timeClick, withApp} from './app.mjs';

const ROUNDS = 7;
const FOLDER = process.argv[2] ?? 'dist/web';
/**
 * The order matters: `report` takes the first median as the yardstick and the second as the
 * subject.
 */
const COUNTS = [30, 300];
const DAY = 86_400_000;

const runs = COUNTS.map((count, day) => {
  // Each run starts on a day of its own, because `storeRuns` uses the start time as the key and
  // equal ones would overwrite each other.
  const startTimeMilliSecond = Date.UTC(2024, 4, 1) + day * DAY;
  const heartRate_run = {total: 45_000, count: 300, average: 150, max: 171, min: 120};
  const resultList = Array.from({length: count}, (_, lap) => ({
    realDistanceGPS: 1000,
    realRunSecond: 295 + (lap % 10),
    cadence: 90,
    heartRate_run,
  }));
  return {
    kbn: 'time',
    ver: 4,
    name: `${count} 段`,
    date: new Date(startTimeMilliSecond).toISOString().slice(0, 10),
    startTimeMilliSecond,
    totalDistance: count.toFixed(1),
    totalSecond: 300 * count,
    totalTime: '2:30:00',
    averagePace: '5:00',
    gpsMode: true,
    heartRate_run,
    resultList,
  };
});

/** Runs in the page: milliseconds that a digit typed into the first distance takes to be drawn. */
const timeDigit = async digit => {
  const field = document.querySelector('input[aria-label="距离"]');
  const start = performance.now();
  field.focus();
  // Selects the last character, so that the digit replaces it and the text keeps its length.
  field.setSelectionRange(field.value.length - 1, field.value.length);
  // Goes through the browser's editing and fires an input event, which setting `value` from a
  // script wouldn't do.
  document.execCommand('insertText', false, digit);
  // A frame callback runs before the frame is painted; the timeout set in it ends the wait after
  // that.
  await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)));
  return performance.now() - start;
};

await withApp(FOLDER, async openApp => {
  const page = await openApp();
  await storeRuns(page, runs);
  await page.reload();
  await page.getByRole('tab', {name: '数据'}).click();

  const opened = COUNTS.map(() => []);
  const typed = COUNTS.map(() => []);
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [place, {name, totalDistance}] of runs.entries()) {
      // Has to equal the row's label, for example `30 段 30.0公里`.
      const label = `${name} ${totalDistance}公里`;
      await page.getByRole('button', {name: label}).waitFor();
      const time = await timeClick(page, `[aria-label="${label}"]`, '[aria-label="小计"]');
      await page.waitForTimeout(1000);
      await page.getByRole('button', {name: '编辑'}).click();
      await page.waitForTimeout(1500);
      // Rounds 0 to 7 type the digits 1 to 8, so it is another digit each round and never a zero.
      const digit = await page.evaluate(timeDigit, String(1 + (round % 9)));
      // The first round loads the code.
      if (round > 0) {
        opened[place].push(time);
        typed[place].push(digit);
      }
      // Leaves the opened editor behind, so that the next run is again opened from a freshly
      // loaded list.
      await page.reload();
      await page.getByRole('tab', {name: '数据'}).click();
    }
  }
  report('the first screen of a run with 300 laps against one with 30', 1.5, opened.map(median));
  report('a digit typed there', 2, typed.map(median));
});
