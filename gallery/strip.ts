import {existsSync, rmSync} from 'node:fs';
import type {Page} from '@playwright/test';

export const FOLDER = 'dist/gallery';
/** Higher pictures go on in a second file, because most viewers would make them too small to read. */
const HIGHEST = 1000;

const fileOf = (title: string, part: number) =>
  `${FOLDER}/${title.replace(/[^\w/\p{L}]+/gu, '-')}${part > 0 ? `-${part + 1}` : ''}.png`;

/** The files that show a screen, from its top to its end. */
export function filesOf(title: string): string[] {
  const files: string[] = [];
  while (existsSync(fileOf(title, files.length))) files.push(fileOf(title, files.length));
  return files;
}

const STYLE = `
  body {display: flex; gap: 12px; align-items: start; width: max-content; margin: 0; padding: 8px; background: #999}
  figure {margin: 0}
  figcaption {padding: 4px; font: 14px sans-serif}
  img {display: block}
`;

type Shot = {name: string; width: number; image: Buffer};

/** Lays the pictures of a screen side by side. */
export async function drawStrip(table: Page, shots: Shot[], title: string) {
  for (const file of filesOf(title)) rmSync(file);
  const figures = shots.map(
    ({name, image}) =>
      `<figure><figcaption>${name}</figcaption><img src="data:image/png;base64,${image.toString('base64')}"></figure>`,
  );
  const width = shots.reduce((sum, shot) => sum + shot.width + 12, 4);
  await table.setViewportSize({width, height: 100});
  await table.setContent(`<style>${STYLE}</style>${figures.join('')}`);
  const height = await table.evaluate(() => document.documentElement.scrollHeight);
  for (let part = 0; part * HIGHEST < height; part++) {
    const y = part * HIGHEST;
    const clip = {x: 0, y, width, height: Math.min(HIGHEST, height - y)};
    await table.screenshot({path: fileOf(title, part), fullPage: true, clip});
  }
}
