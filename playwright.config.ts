import {availableParallelism} from 'node:os';
import {defineConfig} from '@playwright/test';

/** That of the runners, on both sides: in the browser, and where a journey makes its days and times. */
const ZONE = 'Asia/Shanghai';
process.env.TZ = ZONE;

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results/journeys',
  fullyParallel: true,
  // Each keeps two processors busy.
  workers: Math.min(4, Math.max(1, Math.floor(availableParallelism() / 2))),
  // A busy machine is slow, not wrong.
  timeout: 180_000,
  expect: {timeout: 20_000},
  use: {
    baseURL: `http://localhost:${process.env.SERVER_PORT}`,
    viewport: {width: 390, height: 844},
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: ZONE,
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH,
      args: [
        // The login of the watch platform leads back to this machine.
        '--disable-features=LocalNetworkAccessChecks',
        // Where the network swallows what it can't deliver, a page would wait for minutes.
        '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost',
      ],
    },
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
  },
  webServer: {
    command: 'node scripts/serve.mjs dist/web',
    cwd: __dirname,
    // A free one, so that nobody is taken for this build. Playwright passes it on as SERVER_PORT.
    wait: {stdout: /localhost:(?<server_port>\d+)/},
  },
});
