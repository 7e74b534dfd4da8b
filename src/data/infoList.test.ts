import {expect, test} from 'vitest';
import {infoList} from './infoList';

const facts = {
  isIOS: false,
  isAdmin: true,
  canThank: false,
  version: '6.08.0(608)',
  helpURL: '',
  ttsURL: '',
  versionURL: '',
};
const metronome = {
  metronome: true,
  metronomeType: 1,
  metronomeFix: 180,
  metronomeMin: 170,
  metronomeMax: 200,
} as const;
const rows = (...list: Parameters<typeof infoList>) => infoList(...list).flatMap(block => block.rows);

test('who sees how many rows', () => {
  expect(rows(facts, metronome)).toHaveLength(22);
  expect(rows({...facts, isIOS: true, isAdmin: false}, metronome)).toHaveLength(17);
  expect(rows({...facts, isIOS: true, canThank: true}, metronome)).toHaveLength(21);
});

test.each([
  [metronome, '节拍器 (180)'],
  [{...metronome, metronomeType: 2} as const, '节拍器 (170 - 200)'],
  [{...metronome, metronome: false}, '节拍器 '],
])('the metronome tells its beat', (set, description) => {
  const row = rows(facts, set).find(({component}) => component === 'SetMetronome');
  expect(row?.description).toBe(description);
});
