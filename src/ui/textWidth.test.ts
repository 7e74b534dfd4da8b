import {expect, test} from 'vitest';
import {fittingSize} from './textWidth';

test.each([
  ['keeps the wanted size where there is room', '5:07', 40, 106, 40],
  ['shrinks a long time in a narrow cell', '1:05:07', 35, 98, 27],
])('%s', (_, text, wanted, width, size) => expect(fittingSize(text, wanted, width)).toBe(size));
