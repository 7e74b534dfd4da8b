import {type BrowserContext, type BrowserContextOptions, test as base, type Page} from '@playwright/test';

/** Takes out one more phone, with nothing on it. */
export type AnotherPhone = (options?: BrowserContextOptions) => Promise<Page>;

/** For journeys on several phones: all are put away at the end, or they would slow the journeys that follow. */
export const test = base.extend<{anotherPhone: AnotherPhone}>({
  anotherPhone: async ({browser}, use) => {
    const phones: BrowserContext[] = [];
    await use(async options => {
      const phone = await browser.newContext(options);
      phones.push(phone);
      return phone.newPage();
    });
    await Promise.all(phones.map(phone => phone.close()));
  },
});
