import {expect, type Page} from '@playwright/test';
import {openApp} from './app';

declare global {
  interface Window {
    /** How many positions the app has been given. */
    positions?: number;
  }
}

/** Where the runner stands before the first step. */
const START = {latitude: 31.2304, longitude: 121.4737};
const METRES_PER_DEGREE = 111_195;

/**
 * A runner with the phone in the hand, for whom time flies: a second passes whenever the test says so. The positions
 * come through the browser's own Geolocation.
 */
export class Runner {
  private metres = 0;

  private constructor(private readonly page: Page) {}

  /** To be called before the app opens. */
  static async with(page: Page): Promise<Runner> {
    await page.context().grantPermissions(['geolocation', 'screen-wake-lock']);
    await page.clock.install();
    // The browser stamps positions with the real time, which is behind the page's.
    await page.addInitScript(() => {
      const {geolocation} = navigator;
      const watch = geolocation.watchPosition.bind(geolocation);
      geolocation.watchPosition = (onPosition, ...rest) =>
        watch(
          ({coords}) => {
            onPosition({coords, timestamp: Date.now()} as GeolocationPosition);
            window.positions = (window.positions ?? 0) + 1;
          },
          ...rest,
        );
    });
    const runner = new Runner(page);
    await runner.move(0);
    return runner;
  }

  private async move(metres: number) {
    this.metres += metres;
    const latitude = START.latitude + this.metres / METRES_PER_DEGREE;
    await this.page.context().setGeolocation({...START, latitude, accuracy: 5});
  }

  private positions = () => this.page.evaluate(() => window.positions ?? 0);

  /** Runs straight north. */
  async run(seconds: number, metresPerSecond = 4) {
    for (let second = 0; second < seconds; second++) {
      await this.page.clock.runFor(1000);
      const before = await this.positions();
      await this.move(metresPerSecond);
      await expect.poll(this.positions).toBeGreaterThan(before);
    }
  }

  /** Holds a button down for a second. */
  async hold(name: string) {
    await this.page.getByRole('button', {name, exact: true}).hover();
    await this.page.mouse.down();
    await this.page.clock.runFor(1000);
    await this.page.mouse.up();
  }

  /** So many seconds go by while the phone sleeps. */
  sleep = (seconds: number) => this.page.clock.fastForward(seconds * 1000);

  /** Stands still. */
  rest = (seconds: number) => this.page.clock.runFor(seconds * 1000);
}

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});

/** From the first start of the app to the first step. */
export async function startFreeRun(page: Page) {
  const runner = await Runner.with(page);
  await openApp(page);
  await button(page, '跑步 - 无配速计划').click();
  await button(page, '跑步').click();
  await button(page, '关闭').click();
  await button(page, '开始训练').click();
  await runner.rest(3);
  await runner.hold('长按解锁');
  return runner;
}

export async function endRun(page: Page, runner: Runner) {
  await runner.hold('长按结束');
  await button(page, '结束').click();
}
