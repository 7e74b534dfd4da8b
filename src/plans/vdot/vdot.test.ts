import {expect, test} from 'vitest';
import {getTrainPaceMsg, getVOT} from '.';

const times = (metres: number, seconds: number) => {
  const {vot, timeList} = getVOT(metres, seconds);
  return `${vot}: ${timeList.map(row => `${row.time} ${row.pace}`).join(', ')}`;
};
const paces = (metres: number, seconds: number) => getVOT(metres, seconds).trainPaceList.map(row => row.pace);

test('between two rows every column is read at the same place', () => {
  expect(times(5000, 1200)).toBe(
    '49.86: 5:25 3:37, 20:00 4:00, 41:27 4:09, 1:03:46 4:15, 1:31:49 4:21, 3:11:17 4:32',
  );
  expect(paces(5000, 1200)).toEqual(['4:57 - 5:35', '4:32', '4:16', '3:54', '3:38']);
});

test.each([
  ['10 km', 10_000, 2400, 51.98, '3:04:41'],
  ['a marathon', 42_195, 10_800, 53.58, '3:00:00'],
  ['a half marathon to the centimetre', 21_097.5, 5400, 51.02, '3:07:35'],
  ['the slowest time of the table', 5000, 1840, 30, '4:49:17'],
  ['the fastest time of the table', 5000, 749, 86, '1:59:49'],
])('%s', (_, metres, seconds, vot, full) => {
  const result = getVOT(metres, seconds);
  expect([result.vot, result.timeList[5].time]).toEqual([vot, full]);
});

test('a slow runner gets I and R paces from the shorter repetitions', () => {
  expect(paces(5000, 1840).slice(3)).toEqual(['5:55', '5:35']);
});

test.each([
  ['slower than the table', 5000, 1841, '输入的时间超出了本公式的计算范围 5000,1841'],
  ['faster than the table', 5000, 748, '输入的时间超出了本公式的计算范围 5000,748'],
  ['a distance without a column', 20_000, 5000, undefined],
  ['no time', 5000, undefined, undefined],
])('no VDOT: %s', (_, metres, seconds, msg) => {
  const result = getVOT(metres, seconds);
  expect(result).toMatchObject({vot: '', timeList: {length: 6}, trainPaceList: {length: 5}});
  expect([...result.timeList, ...result.trainPaceList].every(row => row.pace === '')).toBe(true);
  expect([result.error, result.msg]).toEqual([msg && true, msg]);
});

test('an intensity is explained by its word and by its label', () => {
  expect(getTrainPaceMsg('R 强度')).toBe(
    '\nRepetition  \n提升速度和跑步经济性\n速度快，距离短200-600，恢复长\n    ',
  );
  expect(getTrainPaceMsg('Repetition')).toBe(getTrainPaceMsg('R 强度'));
  expect(getTrainPaceMsg('X')).toBe('');
});
