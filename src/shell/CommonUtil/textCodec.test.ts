/*
 * Fixes the packed bits of short texts, then sends long ones through both directions and feeds the
 * decoder input that no encoder wrote.
 */
import {expect, test} from 'vitest';
import {Compress, Decompress} from './textCodec';

const withoutFinalNul = (text: string) => text.replace(/\0$/, '');

test('packs 12-bit codes into 16-bit characters', () => {
  // Three codes fill 36 of 48 bits; the 12 left over read back as code 0, the final NUL. Four
  // codes fill all 48.
  expect(Compress('abc')).toBe('\u0610\u6206\u3000');
  expect(Compress('abcd')).toBe('\u0610\u6206\u3064');
  expect(Decompress('\u0610\u6206\u3064')).toBe('abcd');
  expect(Decompress('\u0610\u6206\u3000')).toBe('abc\0');
  expect(Compress('')).toBe('');
  expect(Decompress('')).toBe('');
});

test.each([
  ['one letter again and again', () => 'a'.repeat(5000)],
  ['a workout', () => JSON.stringify(Array(300).fill({distance: 1000, pace: '4:10', rest: 90}))],
  [
    'more different pairs than the table holds',
    () => {
      let seed = 1;
      const next = () => (seed = (seed * 48271) % 2147483647);
      return Array.from({length: 300_000}, () => String.fromCharCode(1 + (next() % 127))).join('');
    },
  ],
])('gives back %s', (_, make) => {
  const text = make();
  expect(withoutFinalNul(Decompress(Compress(text))) === text).toBe(true);
});

test('survives any pasted text, even one made to blow up', () => {
  expect(Decompress('随便什么')).toBeTypeOf('string');
  // Code 4095 throughout: once the table is full, each stands for 3969 characters. Length is
  // checked between input characters, so the result may slightly pass 50 million.
  const bomb = '\uffff'.repeat(200_000);
  expect(Decompress(bomb).length).toBeLessThan(51_000_000);
});
