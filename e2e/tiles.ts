import {crc32, deflateSync} from 'node:zlib';
import type {BrowserContext, Page} from '@playwright/test';

const SIZE = 256;
const [LAND, PARK, WATER, ROAD, STREET] = [
  [242, 239, 233],
  [205, 230, 195],
  [170, 211, 223],
  [252, 214, 164],
  [255, 255, 255],
];

/** Blocks with streets between them; some are parks, some ponds. */
function colorAt(x: number, y: number) {
  if (x < 7 || y < 7) return ROAD;
  if (x % 64 < 3 || y % 64 < 3) return STREET;
  const block = (Math.floor(x / 64) * 5 + Math.floor(y / 64) * 3) % 11;
  if (block === 3) return PARK;
  return block === 7 ? WATER : LAND;
}

function chunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data]);
  const [length, sum] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(data.length);
  sum.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, sum]);
}

function drawTile() {
  const rows = Array.from({length: SIZE}, (_, y) => [
    0,
    ...Array.from({length: SIZE}, (_, x) => colorAt(x, y)).flat(),
  ]);
  const head = Buffer.alloc(13);
  head.writeUInt32BE(SIZE, 0);
  head.writeUInt32BE(SIZE, 4);
  head.set([8, 2, 0, 0, 0], 8);
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    chunk('IHDR', head),
    chunk('IDAT', deflateSync(Buffer.from(rows.flat()))),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

let tile: Buffer | undefined;

/** The pictures of the maps come from here: every one shows the same few streets. */
export const serveTiles = (pages: Page | BrowserContext) =>
  pages.route('https://tiles.invalid/**', route => {
    tile ??= drawTile();
    return route.fulfill({
      body: tile,
      contentType: 'image/png',
      headers: {'Access-Control-Allow-Origin': '*'},
    });
  });
