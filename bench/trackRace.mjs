// A lap pressed on the track, until it is drawn: with twenty athletes against one.
import {median, report, timeClick, withApp} from './app.mjs';

const FOLDER = process.argv[2] ?? 'dist/web';
const COUNTS = [1, 20];
const LAPS = 23;

const labelled = name => `[aria-label="${name}"]`;

async function openRace(page, count) {
  const press = name => page.getByRole('button', {name, exact: true}).click();
  await page.getByRole('tab', {name: '工具'}).click();
  await press('跑道比赛计时 (工作人员用)');
  await press('新增比赛');
  await page.getByRole('radio', {name: '10k'}).click();
  for (let no = 1; no <= count; no++) {
    if (no > 1) await press('加名额');
    await page.getByRole('textbox', {name: `号码 ${no}`, exact: true}).fill(String(no));
    await page.getByRole('textbox', {name: `昵称 ${no}`, exact: true}).fill(`选手${no}`);
  }
  await press('确定');
  await press('OK');
  await press('发令');
  await page.waitForTimeout(1100);
  await press('1 第1圈');
}

await withApp(FOLDER, async openApp => {
  const pages = [];
  for (const count of COUNTS) {
    const page = await openApp();
    await openRace(page, count);
    pages.push(page);
  }
  const times = COUNTS.map(() => []);
  for (let lap = 2; lap <= LAPS; lap++) {
    // A lap takes a second at least.
    await pages[0].waitForTimeout(1100);
    for (const [place, page] of pages.entries()) {
      await page.bringToFront();
      times[place].push(await timeClick(page, labelled(`1 第${lap}圈`), labelled(`1 第${lap + 2}圈`)));
    }
  }
  report('a lap of one of twenty athletes against one of a single one', 1.5, times.map(median));
});
