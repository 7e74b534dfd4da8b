import type {BrowserContext, Page} from '@playwright/test';
import {standIn} from '#server/index.mjs';
import type {Store} from '#server/store.mjs';

/** Gives a browser the cloud of a test; several of them can share one. */
export async function joinCloud(context: BrowserContext | Page, store: Store) {
  const answer = standIn(store);
  await context.route(/\.invalid\//, async route => {
    const request = route.request();
    const {status, headers, text} = await answer(
      new Request(request.url(), {
        method: request.method(),
        headers: await request.allHeaders(),
        body: request.postData() ?? undefined,
      }),
    ).then(async response => ({
      status: response.status,
      headers: Object.fromEntries(response.headers),
      text: await response.text(),
    }));
    await route.fulfill({
      status,
      headers: {...headers, 'Access-Control-Allow-Origin': '*'},
      body: text,
    });
  });
}
