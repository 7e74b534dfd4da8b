/*
 * Checks the calculators through the helpers `answer` and `tableOf`, which take typed texts and
 * give back the outcome or the table rows as text. Most cases compare a whole result joined into
 * one string, so blanks in the expected strings stand for empty values and matter. Marked table
 * cells appear in square brackets, which `marks` picks out. The last test loads the registered
 * calculators and looks for nonsense in what they show.
 */
import {describe, expect, test} from 'vitest';
import type {Calculator, Texts} from '@/tools/page/calculator';
import {answer, findNonsense, tableOf} from '@/tools/page/testing';
import {calculators} from '.';
import {AgeRecord} from './AgeRecord';
import {BEE} from './BEE';
import {BikeSpeed} from './BikeSpeed';
import {BMI} from './BMI';
import {BQ} from './BQ';
import {Chase1} from './Chase1';
import {Chase2} from './Chase2';
import {byFinish, byPace} from './Chase3';
import {Chase4} from './Chase4';
import {ChinaMarathonAmateurGrade} from './ChinaMarathonAmateurGrade';
import {ChinaMarathonProGrade} from './ChinaMarathonProGrade';
import {ChinaSwimProGrade} from './ChinaSwimProGrade';
import {Glykogen} from './Glykogen';
import {HeartTrain} from './HeartTrain';
import {HeartVo2max} from './HeartVo2max';
import {Minute12} from './Minute12';
import {recordSpeeds} from './recordSpeeds';
import {StrideFrequency2Pace} from './StrideFrequency2Pace';
import {WORLD_RECORDS} from './worldRecords';

/** "3:30:00" as it is typed. */
function time(text: string, name = 'input', end = ''): Texts {
  // Reversed so that a missing part is the hours: "4:30" has none, and "4:" means 4 minutes with
  // the seconds left empty.
  const [seconds, minutes, hours = ''] = text.split(':').reverse();
  return {
    [`${name}_hours${end}`]: hours,
    [`${name}_minutes${end}`]: minutes,
    [`${name}_seconds${end}`]: seconds,
  };
}

/**
 * Null is an object too, hence the fallback to {}. Undefined passes through, so a case can expect
 * no result at all, while an empty value inside a result leaves two spaces in a row.
 */
const values = (found: unknown) =>
  typeof found === 'object'
    ? Object.values(found ?? {})
        .flat()
        .join(' ')
    : found;
/** Cases of what is typed and all that is found. */
const finds = <Found>(name: string, calculator: Calculator<Found>, cases: [Texts, unknown][]) =>
  describe(name, () => {
    test.each(cases)('%o', (typed, expected) =>
      expect(values(answer(calculator, typed)?.found)).toEqual(expected),
    );
  });
/**
 * Collects the bracketed cells of all rows in reading order; with nothing marked the result is an
 * empty string.
 */
const marks = (rows: string[]) => rows.flatMap(row => row.match(/\[[^\]]+\]/g) ?? []).join('');

finds('VO2max after twelve minutes', Minute12, [
  [{distance: '2400'}, '43.17 42.37 42.41'],
  [{distance: '2500'}, '45.27 44.6 44.61'],
  [{distance: '0'}, '-7.23 -11.29 -10.39'],
]);
// The cases sit on borders: 29 is the last year of its band, 1999 m the end of the lowest level
// for men but of the second for women, and 60 with 9999 m reaches both open ends.
test.each([
  ['25', '1999', '[-1999]', '[1700-1999]'],
  ['29', '2000', '[2000-2399]', '[2000-2299]'],
  ['59', '900', '[-1699]', '[-1299]'],
  ['60', '9999', '[2800-]', '[2100-]'],
])('at %s years %s m are marked once for each sex', (age, distance, man, woman) => {
  expect([0, 1].map(table => marks(tableOf(Minute12, {age, distance}, table)))).toEqual([man, woman]);
});

// The resting rate "00" is typed but zero, so there must be no result instead of a division by it.
finds('VO2max by heart rate', HeartVo2max, [
  [{maxHR: '190', restHR: '60'}, '47.5 158'],
  [{maxHR: '190', restHR: '64'}, '44.53 159'],
  [{maxHR: '190', restHR: '00'}, undefined],
]);

describe('training heart rates', () => {
  // No method is given, yet 190 is expected as the highest rate: that is 220 - 30, the first
  // formula.
  const body = {age: '30', restHR: '60'};
  // The rate is the second column of the zone table but the third of the other two, after the name
  // and the percentages.
  const rates = (typed: Texts, table = 0) =>
    tableOf(HeartTrain, typed, table).map(row => row.split(' ')[table ? 2 : 1]);
  test('by the reserve, from the unrounded highest rate', () => {
    expect(rates(body)).toEqual(['112', '125', '138', '151', '164', '177']);
    // Miller gives 191.5 here. At 80% that is 165.2, so 165; had it been rounded to 192 first, the
    // result would be 166.
    expect(rates({...body, method: 'Miller'})).toEqual(['113', '126', '139', '152', '165', '178']);
    expect(rates(body, 2)).toEqual(['177-190', '171-177', '158-171']);
  });
  // The three values after the two rates are `free`: two rates by percentage, then a percentage by
  // rate. If the highest rate equals the resting one, the reserve is 0 and the percentage has to
  // stay empty.
  test.each([
    [{...body, freeHRR1: '70', freeRate3: '150'}, '190 60 151  69'],
    [{...body, freeRate3: '50'}, '190 60   -8'],
    [{...body, age: '', method: 'bbb'}, undefined],
    [{restHR: '60', method: 'hand', input_maxHR: '185'}, '185 60   '],
    [{restHR: '60', method: 'hand', input_maxHR: '60', freeRate3: '90'}, '60 60   '],
    [{age: '40', restHR: '60', method: 'eee', sex: 'woman'}, '181 60   '],
  ])('%o', (typed, expected) => {
    const found = answer(HeartTrain, typed as Texts)?.found;
    expect(found && values(found)).toBe(expected);
  });
  test('only a typed highest rate is kept', () => {
    expect(answer(HeartTrain, {...body, input_maxHR: '185'})?.kept).not.toHaveProperty('input_maxHR');
    expect(answer(HeartTrain, {...body, input_maxHR: '185', method: 'hand'})?.kept).toMatchObject({
      input_maxHR: '185',
    });
  });
});

// An index of 25 starts a range in two of the first three columns but lies inside 24.0-27.9 in the
// other. An index of 133.3 marks nothing, and a height of zero gives no index though the lowest
// ranges are marked.
test.each([
  ['70', '175', '22.9', '[18.5-24.9][18.5-22.9][18.5-23.9][-][-][-]'],
  ['64', '160', '25', '[25.0-29.9][24.0-27.9][25.0-29.9][-][-][-]'],
  ['300', '150', '133.3', ''],
  ['70', '0.0', undefined, '[-18.4][-18.4][-18.4][-][-][-]'],
])('%s kg and %s cm', (weight, height, index, marked) => {
  expect(answer(BMI, {weight, height})?.found).toBe(index);
  expect(marks(tableOf(BMI, {weight, height}))).toBe(marked);
});

// Without a height only the third figure can be given; without an age there is no result.
finds('basal energy', BEE, [
  [{weight: '70', height: '175', age: '30'}, '1701 1696 1607 1583'],
  [{weight: '55.5', height: '160.5', age: '45', sex: 'woman'}, '1282 1265 1219 1155'],
  [{weight: '70', height: '', age: '30'}, '  1607 '],
  [{weight: '70', height: '175'}, undefined],
]);

// 400 kJ are 95.56 kcal, so the same gap of 692 takes 8 gels instead of 7. The last case has 156
// kcal to spare, and -1.56 rounds up to -1.
finds('glycogen', Glykogen, [
  [{weight: '60', fatRate: '20', gelKcal: '100'}, '24 460 1840 2532 -692 7'],
  [{weight: '60', fatRate: '20', gelKJ: '400'}, '24 460 1840 2532 -692 8'],
  [{weight: '65', fatRate: '15'}, '28 520 2080 2743 -663 '],
  [{weight: '20', fatRate: '0', gelKcal: '100'}, '10 250 1000 844 156 -1'],
]);
test('a gel has both units, whichever was typed', () => {
  // The typed text comes back as it was and the other unit is written with two decimals. With both
  // typed, the kilojoules are rewritten from the kilocalories, which turns "400" into "400.00".
  const gel = (typed: Texts) => answer(Glykogen, {weight: '60', fatRate: '20', ...typed})?.texts;
  expect(gel({gelKcal: '100'})).toEqual({gelKcal: '100', gelKJ: '418.59'});
  expect(gel({gelKJ: '400'})).toEqual({gelKcal: '95.56', gelKJ: '400'});
  expect(gel({gelKcal: '95.56', gelKJ: '400'})).toEqual({gelKcal: '95.56', gelKJ: '400.00'});
});

const paces = (first: string, second = '') => ({...time(first, 'pace', '1'), ...time(second, 'pace', '2')});
// On a 400 m lap, 4:00 and 5:00 differ by 0.833 m/s, so the gap grows to a full lap after 480 s.
// By then they have run 2000 and 1600 m.
finds('lapping', Chase1, [
  [{circleLength: '400', ...paces('4:00', '5:00')}, '4:00 5:00 8:00 2000 1600'],
  [{circleLength: '400', ...paces('4:', '5:30')}, '4:00 5:30 5:52 1467 1067'],
  [{circleLength: '0', ...paces('4:', '5:30')}, '4:00 5:30 0:00 0 0'],
  [{circleLength: '400', ...paces('4:', '')}, undefined],
]);
test('equal paces are a message, equal names get numbers, long times are told in words', () => {
  // "4:60" is 300 seconds like "5:00", so the paces must be compared as times, not as texts.
  const typed = {circleLength: '400', ...paces('4:60', '5:00'), name1: '小明', name2: '小明'};
  expect(answer(Chase1, typed)).toEqual({
    found: undefined,
    texts: {name1: '小明1', name2: '小明2'},
    message: '\r\n两人配速相同，可以一起跑',
  });
  // One second per kilometre apart, they need 36,120 s for a lap of difference, which takes the
  // note beyond ten hours.
  const slow = {...typed, ...paces('5:00', '5:01')};
  expect(Chase1.notes?.(slow, answer(Chase1, slow)?.found)[0]).toContain('10小时02分00秒后第一次套圈时');
});

const lapped = (pace: string, after: string, kbn: string) => ({
  circleLength: '400',
  ...paces(pace),
  ...time(after, 'chase'),
  kbn,
});
// With kbn "1" the other runner covers one lap more, with "-1" one lap less. At 5:00 for 2:00 the
// first has run 400 m, so the other has 800 m or 0 m, and a pace of 0:00 stands for not moving.
finds('the pace to lap or be lapped', Chase2, [
  [lapped('5:00', '2:00', '1'), '5:00 2:30 2:00 400 800'],
  [lapped('5:00', '2:00', '-1'), '5:00 0:00 2:00 400 0'],
  [lapped('5:00', '10:', '-1'), '5:00 6:15 10:00 2000 1600'],
  [lapped('5:00', '0:00', '1'), undefined],
]);
// A minute at 4:00 is 250 m, less than the lap the other runner would have to be behind.
test('nobody laps before a lap is run', () => {
  expect(answer(Chase2, lapped('4:00', '1:00', '-1'))).toMatchObject({
    found: undefined,
    notice: '    追不上    ',
  });
});

describe('catching up', () => {
  const start = (first: string, second: string, delay: string) => ({
    ...paces(first, second),
    ...time(delay, 'delay'),
  });
  const finish = (first: string, second: string, delay: string) => ({
    ...time(first, 'time', '1'),
    ...time(second, 'time', '2'),
    ...time(delay, 'delay'),
  });
  // For 6:00, 5:00 and a delay of 300 s, the second runner needs 300 * 300 / 60 = 1500 s, so
  // 25:00, and the first has run for 30:00. Equal paces give a notice, but a missing delay gives
  // neither notice nor distance.
  test.each([
    ['6:00', '5:00', '5:', '5000 5000 30:00 25:00 6:00 5:00', undefined],
    ['5:30', '5:00', '10:0', '20000 20000 1:50:00 1:40:00 5:30 5:00', undefined],
    ['6:00', '5:00', '0:', '0 0 0:00 0:00 6:00 5:00', undefined],
    ['5:00', '5:00', '5:', undefined, '    追不上    '],
    ['0:00', '5:00', '5:', undefined, '    追不上    '],
    ['6:00', '5:00', '', undefined, undefined],
  ])('by the paces %s and %s after %s', (first, second, delay, expected, notice) => {
    const outcome = answer(byPace, start(first, second, delay));
    expect(outcome?.notice).toBe(notice);
    // Both no result and a result with empty distances pass when nothing is expected.
    if (expected) expect(values(outcome?.found?.byPace)).toBe(expected);
    else expect(outcome?.found?.byPace?.d1 ?? '').toBe('');
  });
  // The distance of 14065 m comes from exact paces; the rounded 5:41 and 4:59 would give another.
  // In the second case they would draw level just at the finish, 3:50:00 plus the 10 minutes, and
  // that counts as not caught. Where only the paces are of interest, the rest of the string is
  // left open.
  test.each([
    ['4:00:00', '3:30:00', '10:', '14065 14065 1:20:00 1:10:00 5:41 4:59', undefined],
    ['4:00:00', '3:50:00', '10:', expect.stringContaining('5:41 5:27'), '    追不上    '],
    ['4:00:00', '4:00:00', '', expect.stringContaining('5:41 5:41'), '    在一起    '],
    ['4:00:00', '3:30:00', '', expect.stringContaining('5:41 4:59'), '    一起起跑    '],
    ['3:30:00', '4:00:00', '', expect.stringContaining('4:59 5:41'), '    追不上    '],
  ])('by the finish times %s and %s after %s', (first, second, delay, expected, notice) => {
    const outcome = answer(byFinish, finish(first, second, delay));
    expect([values(outcome?.found?.byFinish), outcome?.notice]).toEqual([expected, notice]);
  });
  // The third argument is the earlier result. Its 6:00 stays although 5:00 is typed now, while the
  // distance is emptied and the delay is the new one.
  test('after a chase that ends nowhere the paces of the last one stay', () => {
    const before = answer(byPace, start('6:00', '5:00', '5:'))?.found;
    const outcome = answer(byPace, start('5:00', '5:00', '5:'), before);
    expect(outcome?.found).toMatchObject({delay: '5:00', byPace: {pace1: '6:00', pace2: '5:00', d1: ''}});
  });
});

// 5000 m at 6:00 take 30:00; less 5:00 that leaves 25:00, a pace of 5:00. A delay of the full
// 30:00 leaves no time, so all six values are empty.
finds('the pace to catch up', Chase4, [
  [{...paces('6:00'), ...time('5:', 'delay'), d2: '5000'}, '5000 6:00 5:00 5:00 30:00 25:00'],
  [{...paces('5:00'), ...time('10:', 'delay'), d2: '042195'}, '42195 5:00 10:00 4:46 3:30:59 3:20:59'],
  [{...paces('6:00'), ...time('30:', 'delay'), d2: '5000'}, '     '],
  [{...paces('6:00'), ...time('30:', 'delay')}, undefined],
]);

// With stride and cadence typed, the pace of 9:09 is ignored and replaced. Seconds above 59 are
// taken as they are: 4:75 counts as 315 s. A pace of 100 minutes isn't turned into hours.
test.each([
  ['120', '180', '', '120 180 4 38'],
  ['120', '180', '9:09', '120 180 4 38'],
  ['120', '', '4:38', '120 179 4 38'],
  ['', '180', '4:38', '119 180 4 38'],
  ['120', '', '4:75', '120 158 4 75'],
  ['10', '100', '', '10 100 100 0'],
  ['120', '', '0:50', undefined],
])('stride %s, cadence %s, pace %s', (stride, frequency, pace, expected) => {
  const outcome = answer(StrideFrequency2Pace, {stride, frequency, ...time(pace, 'pace')});
  expect(outcome?.texts && values(outcome.texts)).toBe(expected);
  expect(outcome?.message).toBe(expected ? undefined : '\n输入错误\n');
});

// The second figure is the gear ratio: 44 / 11 is 4.00, and 27 / 24 = 1.125 shows as 1.13. An
// unknown tire empties the first figure but still gives a speed of 0.00, whereas an empty cadence
// empties the speed.
finds('cycling', BikeSpeed, [
  [{}, '2070 2.20 24.59'],
  [{tire: '700 x 23C  ( 23-622 )', chainring: '44', sprocket: '11'}, '2096 4.00 45.27'],
  [{tire: '700 x 25C  ( 25-622 )', chainring: '27', sprocket: '24', cadence: '0'}, '2105 1.13 0.00'],
  [{tire: 'square'}, ' 2.20 0.00'],
  [{cadence: ''}, '2070 2.20 '],
]);

describe('grades', () => {
  // Takes three characters after the first bracket in each of the eight tables. A grade name of
  // two characters therefore keeps its closing bracket, and a table without a mark adds an empty
  // string.
  const amateur = (typed: Texts) =>
    Array.from({length: 8}, (_, group) =>
      marks(tableOf(ChinaMarathonAmateurGrade, typed, group)).slice(1, 4),
    );
  // A time equal to the limit still earns the grade: 3:00:00 is in the top one for the first
  // group, and a second more drops it to the next.
  test.each([
    [time('3:00:00'), '精英级 精英级 精英级 精英级 精英级 精英级 精英级 精英级'],
    [time('3:00:01'), '一级] 精英级 精英级 精英级 精英级 精英级 精英级 精英级'],
    [
      {sex: 'woman', distance: '10', ...time('50:00')},
      '一级] 一级] 一级] 精英级 精英级 精英级 精英级 精英级',
    ],
    [{distance: '10', ...time('1:05:00')}, '       '],
    [{distance: '', ...time('')}, '       '],
  ])('%o among amateurs', (typed, expected) => expect(amateur(typed).join(' ')).toBe(expected));

  // Both the grade name and the time in the column of the distance are marked. 36:12 equals its
  // limit and still reaches it.
  test.each([
    ['42.195', '2:30:00', '[一级][2:31:10]', '[国际级][2:33:20]'],
    ['10', '36:12', '[三级][0:36:12]', '[一级][0:37:00]'],
    ['5', '18:00', '', '[二级][0:19:21]'],
    ['1.5', '1:4:00', '', ''],
  ])('%s km in %s among athletes', (distance, best, man, woman) => {
    const typed = {distance, ...time(best)};
    expect([0, 1].map(table => marks(tableOf(ChinaMarathonProGrade, typed, table)))).toEqual([man, woman]);
  });

  test('swimmers have two times for each distance, one for each pool', () => {
    // The line break inside a cell separates the 50 m pool from the 25 m pool; a dash fills the
    // place of a time that doesn't exist.
    expect(tableOf(ChinaSwimProGrade, {type: 'hunhe'}, 1)[0]).toBe(
      '国际级 -\n59.65 2:11.47\n2:10.16 4:38.53\n4:37.54',
    );
    expect(ChinaSwimProGrade.tables?.({type: 'hunhe'})[1].title).toBe('游泳运动员技术等级（女性 混和泳）');
  });

  test('a time qualifies for the own age and all that are given more', () => {
    const rows = tableOf(BQ, {age: '40', ...time('3:05:')});
    // The count would change if the mark stopped at the own age group. In the row below, the
    // slower limit in the second column stays unmarked.
    expect(rows.filter(row => row.includes('[')).length).toBe(9);
    expect(rows[2]).toBe('[40-44] [3:05:00 @ 4:23] 3:35:00 @ 5:06');
    expect(marks(tableOf(BQ, {age: '200', ...time('99:99:99')}))).toBe('[80-]');
  });
});

// The age must match as typed, so "035" finds nothing. The extra space before 19 belongs to the
// value itself, since three values are joined.
test.each([
  ['92', 'man', '92 180 5:40:04'],
  ['92', 'woman', '92  19 9:53:48'],
  ['91', 'woman', undefined],
  ['035', 'man', undefined],
])('the record at %s, %s', (age, sex, expected) => {
  const record = answer(AgeRecord, {age, sex})?.found;
  expect(record?.slice(0, 3).join(' ')).toBe(expected);
});
test('what is not known of a record is not drawn, nor its unit', () => {
  // Pieces are either plain strings or objects. Object.values splits a string into its characters,
  // so joining gives the same text back and both kinds can be compared alike.
  const shown = (age: string) => {
    const found = answer(AgeRecord, {age})?.found;
    return AgeRecord.results?.({age}, found).flatMap(({pieces}) =>
      pieces.map(piece => Object.values(piece).join('')),
    );
  };
  expect(shown('9')).toEqual(['9岁', '2:56:57', '', '', '', '']);
  expect(shown('93')?.slice(0, 2)).toEqual(['93岁 17天', '6:07:13']);
});

test('the chart of the records runs by decades and by equal steps of speed', () => {
  // The numbers below depend on the list of records, so a new record means checking them again.
  const {points, years, speeds, timeOf} = recordSpeeds(WORLD_RECORDS);
  expect(WORLD_RECORDS).toHaveLength(42);
  expect(years).toEqual([1908, 1918, 1928, 1938, 1948, 1958, 1968, 1978, 1988, 1998, 2008, 2022]);
  // Equal steps of speed make the steps of time shrink, from 17:37 between the first two to 10:08
  // between the last.
  expect(speeds.map(timeOf)).toEqual(['2:55:18', '2:37:41', '2:23:17', '2:11:17', '2:01:09']);
  expect(points[0].x).toBeCloseTo(1908.0724);
  // Strictly later each time, so two records on one date would fail; the first point has none
  // before it to compare with.
  expect(points.every(({x}, at) => at === 0 || x > points[at - 1].x)).toBe(true);
});

// The registry holds functions that load a calculator, so the two variants by pace and by finish
// are wrapped in async functions to be called the same way.
test.each(Object.entries({...calculators, byPace: async () => byPace, byFinish: async () => byFinish}))(
  '%s shows no nonsense, whatever is typed',
  async (_, load) => expect(findNonsense(await load())).toEqual([]),
);
