import type {Page} from '@playwright/test';

/** The heights of the system's bars, which lie over the app. */
export type Bars = {top: number; bottom: number};

/** Android with three buttons. */
export const BUTTONS: Bars = {top: 24, bottom: 48};

/** Tells the app of the bars, as a phone does. */
export async function leaveRoomFor(page: Page, bars: Bars) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setSafeAreaInsetsOverride', {insets: bars});
}
