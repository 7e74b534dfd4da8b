import type {CDPSession, Page} from '@playwright/test';
import {fillStore} from './app';

/** The browser's disk, which can be full. */
export class Disk {
  private constructor(
    private readonly page: Page,
    private readonly browser: CDPSession,
  ) {}

  /**
   * To be called before the app opens. The browser grants room in advance, as much as there is, and counts it down
   * before it looks again: so there isn't much from the beginning.
   */
  static async with(page: Page): Promise<Disk> {
    await page.goto('/favicon.ico');
    const disk = new Disk(page, await page.context().newCDPSession(page));
    await disk.limit(250_000);
    return disk;
  }

  private limit(quotaSize?: number) {
    const {origin} = new URL(this.page.url());
    return this.browser.send('Storage.overrideQuotaForOrigin', {origin, quotaSize});
  }

  /** Not even a short text finds room any more. */
  async fill() {
    await this.limit(1);
    // Longer texts would become files of their own, which don't count.
    for (let size = 2 ** 15; size > 32; ) {
      const isStored = await fillStore(this.page, {filling: 'x'.repeat(size)}).then(
        () => true,
        () => false,
      );
      if (!isStored) size /= 2;
    }
  }

  free = () => this.limit();
}
