/*
 * Runs the gallery's tests with the journeys' workers, timeout and server, but without
 * Playwright's own screenshots and traces.
 */
import {defineConfig} from '@playwright/test';
import journeys from '../playwright.config';

export default defineConfig({
  testDir: '.',
  outputDir: '../test-results/gallery',
  reporter: './reporter.ts',
  fullyParallel: true,
  workers: journeys.workers,
  timeout: journeys.timeout,
  use: {...journeys.use, screenshot: 'off', trace: 'off'},
  webServer: journeys.webServer,
});
