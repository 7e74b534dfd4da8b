/*
 * Checks how fitColumns trades gaps, line breaks and letter size for room. Column widths come back
 * in ems, so their sum times the font size has to stay within the room.
 */
import {expect, test} from 'vitest';
import {textWidth} from '@/ui/textWidth';
import {fitColumns} from './fitColumns';

const GRADES = [
  ['等级', '全马(配速)', '半马(配速)', '10公里(配速)', '5公里(配速)'],
  ['精英级', '3:00:00\n@4:16', '1:25:00\n@4:02', '37:00\n@3:42', '18:00\n@3:36'],
];
const WEIGHTS = [
  ['体重', '预测算法1(体重)', '预测算法2(体重+气温)'],
  ['65.5 kg', '3:23:07 @ 4:49', '3:30:57 @ 5:00'],
];

test.each([
  ['with room to spare', GRADES, 404, 13, 13, true],
  ['with columns closer together', GRADES, 294, 18, 10.6, true],
  ['in more lines before the letters shrink', WEIGHTS, 294, 18, 18, false],
  ['in smaller letters', GRADES, 200, 13, 7.2, true],
])('a table fits %s', (_, rows, room, wanted, fontSize, isOneLine) => {
  const fit = fitColumns(rows, room, wanted);
  const ems = fit.columns.reduce((total, width) => total + width, 0);
  expect(fit.fontSize).toBe(fontSize);
  expect(ems * fontSize).toBeLessThanOrEqual(room + 0.001);
  // Only the headings are compared: a column not wider than its heading makes the heading wrap.
  expect(rows[0].every((text, column) => textWidth(text, 1) < fit.columns[column])).toBe(isOneLine);
});
