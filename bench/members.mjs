// An evening with 200 sign-ups against one with 20: from the tap on their tab to the first members on the screen.
import {standIn} from '../server/index.mjs';
import {openStore} from '../server/store.mjs';
import {median, report, storeDocuments, timeClick, withApp} from './app.mjs';

const ROUNDS = 9;
const FOLDER = process.argv[2] ?? 'dist/web';
const COUNTS = [20, 200];

const day = new Date().toISOString().slice(0, 10);
/**
 * The entries refer to this event by its `eventId`. The inner objects are spread only to keep
 * related fields on one line.
 */
const event = {
  ...{eventId: 'evening', no: 1, day, kind: '间歇跑', memo: '8 × 800', commit: true},
  startTime: `${day} 19:00:00`,
  endTime: `${day} 21:00:00`,
  endEntryTime: `${day} 18:00:00`,
  plan: {paceMode: 'MARATHON', planList: [{count: 8, distance: 800, pace: '5k', planTime: '', rest: 120}]},
};
/**
 * Goes into the app's own store under these keys. The device id `phone` is also the `objectId` of
 * the device in the cloud's store.
 */
const DOCUMENTS = {
  STORAGE_KEY_CONFIG_SPEED_1: {
    ...{firtTimeOpen: false, deviceId_init: 'phone', deviceId_upload: 'phone', vipPlanDate: '9'},
    ...{nickName: '小王', isMan: true, isMorvel: true, setMyPace: true},
  },
  STORAGE_KEY_VIP_PLAN_LIST_1: {updateDate: '', max: 1, min: 1, plans: [event]},
};
/**
 * Users count from 0, so `跑者7`, whom the timing waits for, is the eighth entry with 20 sign-ups as
 * with 200.
 */
const entries = count =>
  Array.from({length: count}, (_, place) => ({
    ...{eventId: 'evening', userId: `user${place}`, userName: `跑者${place}`, teamName: '245'},
    ...{isStridon: false, isCancel: false, isCheckIn: false, isMan: true},
  }));

/** The cloud of one round. */
let answer;
/**
 * Turns the page's request into a standard `Request`, lets the cloud in this process answer it and
 * hands the answer back. It looks `answer` up at each call, so one route serves all rounds.
 */
async function joinCloud(route) {
  const request = route.request();
  const body = request.postData() ?? undefined;
  const answered = await answer(
    new Request(request.url(), {method: request.method(), headers: await request.allHeaders(), body}),
  );
  // The page comes from another origin, so without the extra header the browser would keep the
  // answer from it.
  await route.fulfill({
    status: answered.status,
    headers: {...Object.fromEntries(answered.headers), 'Access-Control-Allow-Origin': '*'},
    body: await answered.text(),
  });
}

await withApp(FOLDER, async openApp => {
  const page = await openApp();
  await page.route(/\.invalid\//, joinCloud);
  await storeDocuments(page, DOCUMENTS);
  const times = COUNTS.map(() => []);
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [place, count] of COUNTS.entries()) {
      const device = {objectId: 'phone', nickName: '小王', isMorvel: true};
      // A new store for each visit, so nothing that one visit writes reaches the next. It has to
      // be there before the reload sends its requests.
      answer = standIn(openStore({entry: entries(count), device: [device]}));
      await page.reload();
      await page.getByRole('button', {name: 'QRT - 黑练计划'}).click();
      await page.getByRole('button', {name: '报名', exact: true}).first().click();
      // The tab's name holds the number of sign-ups, so waiting for it shows that this round's
      // entries have arrived. The hyphen keeps `报20-` from matching `报200-`.
      const tab = page.getByRole('tab', {name: `报${count}-`});
      await tab.waitFor();
      await page.waitForTimeout(500);
      // `timeClick` finds its button by a CSS selector, so the tab found by role gets an id.
      await tab.evaluate(element => {
        element.id = 'members';
      });
      const time = await timeClick(page, '#members', '[aria-label="跑者7"]');
      // The first round loads the code.
      if (round > 0) times[place].push(time);
    }
  }
  report('the first screen of 200 sign-ups against 20', 1.5, times.map(median));
});
