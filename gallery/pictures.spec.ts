/*
 * Takes a picture of each wanted entry in the modules under `screens` and records what is wrong on
 * it. Modules are loaded while tests are being declared, so each entry becomes one test. In it the
 * worker's three pages set up the network, open the app, show the screen and are searched for
 * faults, side by side. The shots then go to `drawStrip` and the faults into an attachment. The
 * pages outlive a test, so it must take away its listener and routes at the end.
 */
import {readdirSync} from 'node:fs';
import {test as base, type Page} from '@playwright/test';
import {openStore} from '#server/store.mjs';
import {type Bars, BUTTONS, leaveRoomFor} from '../e2e/bars';
import {joinCloud} from '../e2e/cloud';
import {withStrap} from '../e2e/strap';
import {serveTiles} from '../e2e/tiles';
import {drawBars, openApp, show, TODAY, unroll} from './app';
import {type Fault, findFaults} from './faults';
import type {Picture, Stored} from './picture';
import type {Found} from './reporter';
import {sampleData, settings} from './samples';
import {drawStrip} from './strip';

const IPHONE: Bars = {top: 59, bottom: 34};

/**
 * The order counts: `phones[place]` is the page opened for the entry at that place, and the first
 * entry supplies `front`. A picture's own settings win over `installed`.
 */
const PHONES = [
  {
    name: '320',
    width: 320,
    height: 568,
    bars: BUTTONS,
    installed: {m100: false, m400: false, base_font_size: 15},
  },
  {name: '390', width: 390, height: 844, bars: IPHONE, installed: {m100: true, m400: true}},
  {name: '430', width: 430, height: 932, bars: BUTTONS, installed: {m100: true, m400: true}},
];

/** Opened once for all pictures that a worker takes, so that the browser keeps the app's code. */
const test = base.extend<object, {phones: Page[]; table: Page}>({
  phones: [
    async ({browser}, use, {project}) => {
      const open = async ({bars}: (typeof PHONES)[number]) => {
        const context = await browser.newContext({
          ...project.use,
          geolocation: {latitude: 30.25, longitude: 120.16, accuracy: 5},
          permissions: ['geolocation'],
        });
        await serveTiles(context);
        const page = await context.newPage();
        page.setDefaultTimeout(20_000);
        await leaveRoomFor(page, bars);
        // The clock is set before the app is opened, so that the app starts on `TODAY`.
        await page.clock.install({time: TODAY});
        await withStrap(page);
        return page;
      };
      await use(await Promise.all(PHONES.map(open)));
    },
    {scope: 'worker'},
  ],
  table: [async ({browser}, use) => use(await browser.newPage()), {scope: 'worker'}],
});

/**
 * Each word must occur in the title, so `calendar 检索` takes `calendar/OfficialRace_List 检索` alone.
 * Without PICTURES no title is left out.
 */
const wanted: string[] = (process.env.PICTURES ?? '').split(' ');
const letters = process.env.LETTERS ? {base_font_size: Number(process.env.LETTERS)} : {};

for (const file of readdirSync(`${__dirname}/screens`)) {
  const folder = file.replace('.ts', '');
  const {pictures, stored}: {pictures: Picture[]; stored?: Stored} = require(`./screens/${file}`);

  for (const picture of pictures) {
    // Playwright refuses two tests of one title in a file, so pictures of the same screen need
    // different names.
    const title = [`${folder}/${picture.screen}`, picture.name].filter(Boolean).join(' ');
    if (!wanted.every(word => title.includes(word))) continue;

    test(title, async ({phones, table}, info) => {
      const shots = await Promise.all(
        PHONES.map(async ({name, width, height, bars, installed}, place) => {
          const page = phones[place];
          const errors: Fault[] = [];
          const note = ({message}: Error) => errors.push({kind: 'error', name: message, count: 1});
          page.on('pageerror', note);
          await page.setViewportSize({width, height});
          if (picture.cloud) {
            await joinCloud(page, openStore(picture.cloud));
            await page.route(/time\.invalid/, route => route.fulfill({json: {currentTime: TODAY.getTime()}}));
          }
          // Later spreads win. `isNew` leaves out the samples and the folder's documents, but the
          // settings stay. A settings document in `picture.stored` would replace the whole one
          // built here, not merge with it.
          await openApp(page, {
            ...(!picture.isNew && {...sampleData, ...stored}),
            ...settings({...installed, ...picture.settings, ...letters}),
            ...picture.stored,
          });
          const front = await show(page, picture);
          await unroll(page);
          await drawBars(page, bars);
          const faults = [...errors, ...(await findFaults(page))];
          page.off('pageerror', note);
          await page.unrouteAll();
          return {name, width, front, faults, image: await page.screenshot()};
        }),
      );
      await drawStrip(table, shots, title);
      const found: Found = {
        front: shots[0].front,
        faults: shots.flatMap(({name, faults}) => faults.map(fault => ({...fault, phone: name}))),
      };
      // The reporter finds the attachment by this name and parses it as `Found`.
      await info.attach('found', {body: JSON.stringify(found), contentType: 'application/json'});
    });
  }
}
