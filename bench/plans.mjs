// A year of planned days against four weeks: from the tap to the first screen of my plans, of their calendar and of a plan
// of the catalogue.
import {median, report, storeDocuments, timeClick, withApp} from './app.mjs';

const ROUNDS = 9;
const FOLDER = process.argv[2] ?? 'dist/web';
const COUNTS = [28, 365];
const DAY = 86_400_000;

/**
 * Shared by all days; one day comes to 2000 + 8 × 800 + 2000 = 10,400 m.
 */
const planList = [
  {count: 1, distance: 2000, pace: '恢复', planTime: '12:00', rest: 120},
  {count: 8, distance: 800, pace: '5k', planTime: '3:20', rest: 120},
  {count: 1, distance: 2000, pace: '恢复', planTime: '12:00', rest: 0},
];

/** Days from today on, oldest first. */
const planDays = count =>
  Array.from({length: count}, (_, place) => ({
    day: new Date(Date.now() + place * DAY).toISOString().slice(0, 10),
    kind: '间歇跑',
    kbn: 'ziz',
    point: true,
    name: `第${place + 1}天`,
    memo: '8 × 800',
    no: place + 1,
    plan: {paceMode: 'MARATHON', planList},
  }));

/** Nothing has to be downloaded. */
const SETTINGS = {
  firtTimeOpen: false,
  deviceId_init: 'phone',
  deviceId_upload: 'phone',
  zizTabUpdateDate: '9',
  Default_Plan_List: true,
};

/**
 * The same days are stored twice: my plans latest first, the days of the catalogue's plan oldest
 * first. The plan's id `year` is also the end of the key of its days.
 */
const documentsOf = count => ({
  STORAGE_KEY_CONFIG_SPEED_1: SETTINGS,
  STORAGE_KEY_MY_WEEK_PLAN_LIST_1_: planDays(count).reverse(),
  STORAGE_KEY_PLAN_RUNNER_TAB_1: [{planId: 'year', planName: '全马', isReStart: true}],
  STRIDON_KEY_PLAN_DETAIL_1_year: planDays(count),
});

const labelled = name => `[aria-label="${name}"]`;
/**
 * Matches a part of the label, so a tile of any day will do, whatever else its label says.
 */
const TILE = '[aria-label*="间歇跑"]';
const openMyPlans = page => timeClick(page, labelled('我的 - 训练计划'), TILE);
/**
 * Each function brings the page to its screen and returns the milliseconds of the last tap only.
 */
const SCREENS = {
  'my plans': openMyPlans,
  'their calendar': async page => {
    // The calendar is a tab within my plans, so that screen has to be opened first; its time is
    // dropped.
    await openMyPlans(page);
    await page.waitForTimeout(500);
    // Gives the tab an id that the CSS selector of `timeClick` can find.
    await page.getByRole('tab', {name: '月间计划'}).evaluate(tab => {
      tab.id = 'calendar';
    });
    // The button that deletes the whole month stands for the drawn calendar.
    return timeClick(page, '#calendar', labelled('删除整月'));
  },
  'a plan of the catalogue': page => timeClick(page, labelled('ZIZ - 训练计划'), TILE),
};

await withApp(FOLDER, async openApp => {
  const page = await openApp();
  for (const [name, open] of Object.entries(SCREENS)) {
    const times = COUNTS.map(() => []);
    for (let round = 0; round <= ROUNDS; round++) {
      for (const [place, count] of COUNTS.entries()) {
        // Both counts use the same keys, so each replaces the other's documents. They are written
        // before the reload so that the app starts with them.
        await storeDocuments(page, documentsOf(count));
        await page.reload();
        await page.getByRole('button', {name: '我的 - 训练计划'}).waitFor();
        // Lets the work of the start die down, which would otherwise count towards the tap.
        await page.waitForTimeout(500);
        const time = await open(page);
        // The first round loads the code.
        if (round > 0) times[place].push(time);
      }
    }
    report(`the first screen of ${name} with 365 days against 28`, 1.5, times.map(median));
  }
});
