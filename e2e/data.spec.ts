import {expect, type Page, test} from '@playwright/test';
import {strToU8, zipSync} from 'fflate';
import {openApp, readStore} from './app';
import {dropAll} from './drop';

const DAY = 86_400_000;
const FIRST = Date.UTC(2025, 0, 1, 22);

/** A run of ten minutes on the given day, as watches write it. */
function gpx(day: number) {
  const points = Array.from({length: 120}, (_, step) => {
    const time = new Date(FIRST + day * DAY + step * 5000).toISOString();
    return `<trkpt lat="${(31.2 + step * 0.00015).toFixed(6)}" lon="121.4"><time>${time}</time></trkpt>`;
  });
  return `<gpx version="1.1" creator="Watch"><trk><name>第${day}天</name><trkseg>${points.join('')}</trkseg></trk></gpx>`;
}

const runs = (from: number, to: number) =>
  Object.fromEntries(Array.from({length: to - from}, (_, i) => [`${from + i}.gpx`, gpx(from + i)]));
const zip = (files: Record<string, string | Uint8Array>) =>
  Buffer.from(
    zipSync(
      Object.fromEntries(
        Object.entries(files).map(([name, file]) => [name, typeof file === 'string' ? strToU8(file) : file]),
      ),
    ),
  );

const openRow = async (page: Page, row: string) => {
  await page.getByRole('tab', {name: '信息'}).click();
  await page.getByRole('button', {name: row}).click();
};
const message = (page: Page) => page.getByRole('dialog', {name: 'Stridon'});

/** Notes every percentage that the page shows. */
const watchProgress = (page: Page) =>
  page.evaluate(() => {
    const parts: number[] = [];
    Object.assign(window, {parts});
    new MutationObserver(() => {
      const part = /([\d.]+)%/.exec(document.body.textContent ?? '')?.[1];
      if (part && parts.at(-1) !== Number(part)) parts.push(Number(part));
    }).observe(document.body, {subtree: true, childList: true, characterData: true});
  });
const progress = (page: Page): Promise<number[]> => page.evaluate(() => Reflect.get(window, 'parts'));

const starts = async (page: Page) =>
  (await readStore(page, /^\d{13}$/)).map(
    run => (run as {startTimeMilliSecond: number}).startTimeMilliSecond,
  );

test('hundreds of files come in while a run goes on, and a closed tab costs none of them', async ({
  page,
  context,
}) => {
  await openApp(page);
  const files = {
    ...runs(0, 150),
    'export.zip': zip({...runs(150, 220), 'inner.zip': zip(runs(220, 250)), 'readme.txt': 'no run'}),
    'broken.gpx': gpx(300).slice(0, 3000),
    'broken.zip': 'no archive',
  };
  await dropAll(page, files);
  await page.getByRole('button', {name: '去导入'}).click();
  await expect(page.getByText('已选153个文件')).toBeVisible();
  await page.getByRole('button', {name: '批量导入', exact: true}).click();
  await expect.poll(async () => (await starts(page)).length).toBeGreaterThan(20);

  // Closed in the middle.
  await page.close();
  const again = await context.newPage();
  await again.goto('/');
  await openRow(again, '批量导入导出');
  await watchProgress(again);
  await again.getByRole('button', {name: '批量导入', exact: true}).click();
  await expect(message(again).filter({hasText: 'broken.zip解压失败'})).toBeVisible();
  const end = message(again).filter({hasText: '成功导入文件'});
  await expect(end).toContainText('broken.gpx', {timeout: 30_000});
  const parts = await progress(again);
  expect(parts.length).toBeGreaterThan(100);
  expect(parts).toEqual([...parts].sort((a, b) => a - b));
  const stored = await starts(again);
  expect(stored).toHaveLength(250);
  const [list] = (await readStore(again, /^STORAGE_KEY_ALL_RUN/)) as {sT: number}[][];
  expect(new Set(list.map(({sT}) => sT))).toEqual(new Set(stored));
  expect(list).toHaveLength(250);
});
