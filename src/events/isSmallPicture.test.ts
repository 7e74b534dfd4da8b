/*
 * Builds the heads of JPEG and PNG pictures in hex, turns them into Base64 and checks which ones
 * `isSmallPicture` accepts.
 */
import {expect, test} from 'vitest';
import {isSmallPicture} from './isSmallPicture';

/**
 * Width and height alike: `hex(30, 4)` gives 001e001e.
 */
const hex = (side: number, digits: number) => side.toString(16).padStart(digits, '0').repeat(2);
const png = (side: number) => `89504e470d0a1a0a0000000d49484452${hex(side, 8)}0100000000`;
/** With notes and a table before its size, as phones write it. */
const jpeg = (side: number) =>
  `ffd8ffe000104a46494600010100000100010000ffc40004c0c0ffc2001108${hex(side, 4)}03012200`;

// 65,536 is 00010000 in hex: its lower two bytes are zero, so a reader that skipped the upper two
// would take it for small.
test.each([
  ['a JPEG', jpeg(30), true],
  ['a PNG', png(30), true],
  ['a JPEG of 10,900 points', jpeg(10_900), false],
  ['a PNG of 10,900 points', png(10_900), false],
  ['a PNG of 65,536 points', png(65_536), false],
  ['a JPEG that ends before its size', jpeg(30).slice(0, 50), false],
  ['a picture of another kind', '474946383961ffffffff', false],
])('whether members see %s', (_, bytes, isShown) =>
  expect(isSmallPicture(Buffer.from(bytes, 'hex').toString('base64'))).toBe(isShown),
);

test.each(['', '/9j/A', 'https://example.com/me.jpg'])('"%s" is no picture', text =>
  expect(isSmallPicture(text)).toBe(false),
);
