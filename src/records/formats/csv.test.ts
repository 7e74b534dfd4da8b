/*
 * Checks which cells csvText leaves alone, quotes or prefixes with an apostrophe.
 */
import {expect, test} from 'vitest';
import {csvText} from './csv';

test.each([
  ['plain texts and numbers stay as they are', ['赛事', '5:02', '', -5, 4800.5], '赛事,5:02,,-5,4800.5'],
  ['a comma or a line break stays in its cell', ['李雷, 大连', '一\n二'], '"李雷, 大连","一\n二"'],
  ['quotes are doubled', ['"飞人"李雷'], '"""飞人""李雷"'],
  ['no name is computed', ['=1+1', '@A1', '－5', '=A1,B1'], `'=1+1,'@A1,'－5,"'=A1,B1"`],
])('%s', (_, cells, line) => {
  // The heading row shows that every row ends in its own line break.
  expect(csvText([['号码'], cells])).toBe(`号码\n${line}\n`);
});
