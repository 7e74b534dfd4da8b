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
  const all = () => true;
  expect(rows(facts, metronome, all)).toHaveLength(22);
  expect(rows({...facts, isIOS: true, isAdmin: false}, metronome, all)).toHaveLength(17);
  expect(rows({...facts, isIOS: true, canThank: true}, metronome, all)).toHaveLength(21);
});

test.each([
  [metronome, '节拍器 (180)'],
  [{...metronome, metronomeType: 2} as const, '节拍器 (170 - 200)'],
  [{...metronome, metronome: false}, '节拍器 '],
])('the list has what has a screen, and the metronome tells its beat', (set, description) => {
  const list = infoList(facts, set, name => name === 'SetMetronome');
  expect(list.map(({title}) => title)).toEqual([' - Setting - ', ' - Help - ']);
  expect(list[0].rows).toMatchObject([{description}]);
});
