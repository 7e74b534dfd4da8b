/*
 * Runs the calculators on typed texts and compares predicted times, table rows and messages with
 * fixed figures. predicts sends its cases through answer and looks only at the four times, while
 * other tests read rows through tableOf or the found value itself. Small builders such as time,
 * race, runs and training turn short strings into the texts of a form. The last test goes through
 * the loaders, so a newly listed calculator is checked there without a new case.
 */
import {describe, expect, test} from 'vitest';
import type {Calculator, Texts} from '../page/calculator';
import {answer, findNonsense, tableOf} from '../page/testing';
import {predictors} from '.';
import {Daniels} from './Daniels';
import {DanielsGilbert} from './DanielsGilbert';
import {FiveKm} from './FiveKm';
import {Graph} from './Graph';
import {HalfMarathon} from './HalfMarathon';
import {Maf} from './Maf';
import {MagicMile} from './MagicMile';
import {Quantity} from './Quantity';
import {Riegel} from './Riegel';
import {Runners} from './Runners';
import {ThreeKm} from './ThreeKm';
import {TwelveMinutes} from './TwelveMinutes';
import {Vo2max} from './Vo2max';
import {Weight} from './Weight';

/** "3:30:00" as it is typed. */
function time(text: string, name = 'input'): Texts {
  // Reversing lets the hours be left out: '20:00' has empty hours, '6:' empty seconds and ':30'
  // empty minutes. The colon is needed, or minutes would be undefined.
  const [seconds, minutes, hours = ''] = text.split(':').reverse();
  return {[`${name}_hours`]: hours, [`${name}_minutes`]: minutes, [`${name}_seconds`]: seconds};
}

type Case = [what: string, typed: Texts, full: string, half: string, tenK: string, fiveK: string];

/** What goes into the table of predicted times. */
const predicts = (calculator: Calculator<unknown>, cases: Case[]) =>
  describe(calculator.predicts ?? '', () => {
    test.each(cases)('%s', (_, typed, ...expected) => {
      // No result, a message and a missing column all count as empty strings, so four blanks mean
      // that nothing was predicted.
      const {full = '', half = '', tenK = '', fiveK = ''} = answer(calculator, typed)?.times ?? {};
      expect([full, half, tenK, fiveK]).toEqual(expected);
    });
  });

const race = (weights: string, degrees: string, distance: string, best: string): Texts => {
  // Both pairs are written old-new. A lone '-' splits into two empty texts, which is how the tests
  // leave out the temperatures.
  const [[oldWeight, newWeight], [oldTmp, newTmp]] = [weights, degrees].map(pair => pair.split('-'));
  return {distance, ...time(best), oldWeight, newWeight, oldTmp, newTmp};
};
// At 35 kg the table has no rows, yet a time is still predicted. Seconds alone stop the
// calculation.
predicts(Weight, [
  ['5 kg less over a marathon', race('70-65', '15-15', '42.195', '3:30:00'), '3:13:48', '', '', ''],
  ['10 km', race('60-58', '10-30', '10', '0:45:00'), '', '', '43:23', ''],
  ['too light for the table', race('36-35', '15-15', '5', '20:00'), '', '', '', '19:24'],
  ['only seconds', race('70-65', '15-15', '5', ':30'), '', '', '', ''],
]);
test('both methods for a weight, as far as there are degrees; cool days are all alike', () => {
  const first = (weights: string, degrees: string, distance: string, best: string) =>
    tableOf(Weight, race(weights, degrees, distance, best))[0];
  // Numbered keys pick out single rows of the array, so the ones between aren't checked.
  expect(tableOf(Weight, race('70-65', '15-15', '42.195', '3:30:00'))).toMatchObject({
    0: '65 kg 3:13:48 @ 4:36 3:17:29 @ 4:41',
    1: '64 kg 3:10:35 @ 4:31 3:14:57 @ 4:37',
    5: '60 kg 2:57:47 @ 4:13 3:04:39 @ 4:23',
  });
  // The first method ignores the weather, so an unchanged weight returns the old time. In the
  // second, 210 minutes at 25 °C contain (0.693 - 0.08) * 10 = 6.13 minutes of heat; without them
  // 3:23:52 remains. The last row has no degrees and so no second time.
  expect([
    first('70-70', '15-25', '42.195', '3:30:00'),
    first('70-70', '25-10', '42.195', '3:30:00'),
    first('60-60', '10-30', '5', '20:00'),
    first('60-58', '-', '10', '45:00'),
  ]).toEqual([
    '70 kg 3:30:00 @ 4:59 3:36:08 @ 5:07',
    '70 kg 3:30:00 @ 4:59 3:23:52 @ 4:50',
    '60 kg 20:00 @ 4:00 19:47 @ 3:57',
    '58 kg 43:23 @ 4:20  @ 0:00',
  ]);
});

// '6:' has no seconds and counts as 6:00. A typed zero gives zeros, whereas a missing minute gives
// blanks.
predicts(MagicMile, [
  ['7:00', time('7:00'), '3:59:59', '1:50:46', '50:19', '23:36'],
  ['6:00', time('6:'), '3:25:42', '1:34:56', '43:08', '20:28'],
  ['0:00', time('0:'), '0:00', '0:00', '0:00', '0:00'],
  ['seconds alone', time(':30'), '', '', '', ''],
]);

// '8:65' is read as 545 seconds, the same as 9:05, and lies between the rows for 9:00 and 9:15.
predicts(ThreeKm, [
  ['on a row', time('8:00'), '2:12:24', '1:02:31', '', ''],
  ['between two rows the faster counts', time('8:65'), '2:28:56', '1:10:20', '', ''],
]);
// The first three rows are skipped, which leaves the VO2max and the race results.
test('a 3 km time between two rows shows both, one outside is refused', () => {
  expect(tableOf(ThreeKm, time('9:05')).slice(3)).toEqual([
    'vo2Max 74 - 72',
    '半马成绩 1:10:20 - 1:12:17',
    '全马成绩 2:28:56 - 2:33:05',
    '全马配速 3:32 - 3:38',
  ]);
  // The slowest time allowed lies exactly on a row, so one value appears instead of a range.
  expect(tableOf(ThreeKm, time('15:00'))[3]).toBe('vo2Max 44');
  for (const outside of ['7:59', '15:01', ':45']) {
    expect(answer(ThreeKm, time(outside))).toEqual({message: '\r\n超出了本公式的计算范围'});
  }
});

predicts(FiveKm, [
  ['20:00', time('20:00'), '3:09:53', '1:29:40', '41:40', '20:00'],
  ['18:07', time('18:07'), '2:53:59', '1:21:43', '37:54', '18:07'],
  ['0:00', time('0:0'), '21:06', '5:16', '1:40', '0:00'],
]);

// A distance of 0 passes as typed text but can't be divided by, and ends in blanks. A time of 0 is
// a valid result and gives zeros.
predicts(Riegel, [
  ['10 km in 45:00', {distance: '10000', ...time('0:45:0')}, '3:27:01', '1:39:17', '45:00', '21:35'],
  ['no distance', {distance: '0', ...time('45:00')}, '', '', '', ''],
  ['no time at all', {distance: '10000', ...time('0::')}, '0:00', '0:00', '0:00', '0:00'],
]);
test('the free distance has its row only while it is the one that was calculated', () => {
  const typed = {distance: '10000', ...time('45:00'), free: '800'};
  expect(tableOf(Riegel, typed).at(-1)).toBe('3:52 3:06');
  const found = answer(Riegel, typed)?.found;
  // Calls tables directly with the result for 800 and the text 900, which answer alone couldn't
  // bring together.
  expect(
    Riegel.tables?.({...typed, free: '900'}, found)[0]
      .rows.at(-1)
      ?.slice(1),
  ).toEqual(['', '']);
});

// The last case is one second beyond the slowest time accepted and must predict nothing.
predicts(Daniels, [
  ['3:30:00', time('3:30:00'), '3:30:00', '1:41:06', '45:37', '22:00'],
  ['45:00 over 10 km', {distance: '10', ...time('45:00')}, '3:27:15', '1:39:45', '45:00', '21:42'],
  ['a second too slow', time('4:49:18'), '', '', '', ''],
]);

// The first case names no distance and relies on the calculator's start value, the half marathon;
// BANDS has no entry for a missing one.
predicts(Runners, [
  ['half marathon on a limit', time('1:30:00'), '3:13:30', '1:30:00', '', ''],
  ['10 km, the slowest', {distance: '10', ...time('60:00')}, '5:00:00', '', '1:00:00', ''],
]);
// 1:30:00 still belongs to the lower band and one second more to the next, which pins down that
// limits are included. 60:00 falls into the band without an upper factor, and 0:00 also leaves the
// slow end blank.
test.each([
  ['21.0975', '1:30:00', 'Full 4:35 〜 4:39 3:13:30 〜 3:16:12'],
  ['21.0975', '1:30:01', 'Full 4:39 〜 4:44 3:16:14 〜 3:19:50'],
  ['10', '45:00', 'Full 5:01 〜 5:10 3:31:30 〜 3:38:15'],
  ['10', '60:00', 'Full 7:07 〜  5:00:00 〜'],
  ['10', '0:00', 'Full 0:00 〜  0:00 〜'],
])('%s km in %s lead to a range', (distance, best, row) => {
  expect(tableOf(Runners, {distance, ...time(best)})).toEqual([row]);
});

/**
 * Gives each race its own graph_ prefix, so that several results fit into one set of texts.
 */
const runs = (times: Record<string, string>): Texts =>
  Object.assign({}, ...Object.entries(times).map(([name, text]) => time(text, `graph_${name}`)));
// Two results are the minimum for a line. In the last case the longer race is the faster one, so
// the line falls and gives no usable times.
predicts(Graph, [
  ['two races', runs({'5km': '20:00', '10km': '42:00'}), '3:14:45', '1:33:09', '42:00', '20:00'],
  ['one race', runs({'5km': '20:00'}), '', '', '', ''],
  ['a line that ends below zero', runs({'1500m': '20:00', '3km': '10:00'}), '', '', '', ''],
]);
// In the last column the 5 km and the half keep their typed times of 20:00 and 1:33:00, while the
// 10 km comes out at 41:58 instead of 42:00.
test('the best line goes through the strongest race', () => {
  const rows = tableOf(Graph, runs({'5km': '20:00', '10km': '42:00', half: '1:33:00'}));
  expect(rows.slice(2)).toMatchObject({
    0: expect.stringMatching(/ 4:00 20:00$/),
    1: expect.stringMatching(/^10km .* 41:59 .* 41:58$/),
    2: expect.stringMatching(/1:33:01 4:24 1:33:00$/),
    4: 'Full 4:36 3:14:20 4:36 3:14:17',
  });
});

// The first estimate is twice the half plus ten minutes: 1:30:00 gives 3:10:00. The last is the
// mean of the three before it and goes blank when one of them does, as at 7:30:01. One second
// around 1:30:00 moves the third by about nine minutes. '95:' counts as 1:35:00.
test.each([
  ['1:30:00', '4:30 3:10:00, 4:30 3:10:02, 4:42 3:18:00, 4:34 3:12:41'],
  ['1:29:59', '4:30 3:09:58, 4:30 3:10:00, 4:29 3:08:58, 4:30 3:09:39'],
  ['2:00:00', '5:55 4:10:00, 6:08 4:18:34, 6:15 4:24:00, 6:06 4:17:31'],
  ['7:30:01', '21:34 15:10:02, , 23:28 16:30:02, '],
  ['95:', '4:44 3:20:00, 4:46 3:21:15, 4:44 3:19:30, 4:45 3:20:15'],
])('a half marathon of %s', (half, expected) => {
  const rows = answer(HalfMarathon, time(half))?.found?.rows.map(row => row.join(' ').trim());
  expect(rows?.join(', ')).toBe(expected);
});

// The VO2max is cut to five characters, with point and minus sign counted. A huge distance blanks
// the first two methods; a distance of 0 blanks the last two and the mean.
test.each([
  ['2800', '51.36', '3:30:06 3:26:12 3:39:12 3:47:23 3:35:43'],
  ['783', '7.423', expect.any(String)],
  ['9999', '208.1', expect.stringMatching(/^ {2}/)],
  ['0', '-9.63', expect.stringMatching(/ {3}$/)],
])('%s m in twelve minutes', (distance, vo2max, times) => {
  const found = answer(TwelveMinutes, {distance})?.found;
  expect([found?.vo2max, found?.rows.map(([, text]) => text).join(' ')]).toEqual([vo2max, times]);
});

/**
 * The body is written as weight, height, age and number of races, in that order.
 */
const training = (month: string, days: string, pace: string, body: string): Texts => {
  const [weight, height, age, intput_raceTimes] = body.split(' ');
  return {
    quantity_Month: month,
    input_trainDays: days,
    ...time(pace, 'pace'),
    weight,
    height,
    age,
    intput_raceTimes,
  };
};
// Without running days the first method divides 0 by 0 and the second is ruled out, so only the
// third has a time. For 999 km the first and third fall below zero. The mean is blank in both
// cases.
test.each([
  ['200 km', training('200', '20', '5:30', '65 170 40 5'), '4:19:14 3:35:12 4:06:31 4:00:19'],
  ['300 km', training('300', '25', '4:45', '60 172 35 10'), '3:45:56 3:08:25 3:21:34 3:25:18'],
  ['no running days', training('0', '0', '5:30', '65 170 40 5'), '  4:52:31 '],
  ['more than anybody runs', training('999', '1', '5:30', '45 190 40 5'), ' 2:45:52  '],
])('%s a month', (_, typed, times) => {
  expect(
    answer(Quantity, typed)
      ?.found?.map(([, text]) => text)
      .join(' '),
  ).toBe(times);
});

// Paces beyond either end of the table still lead to a time, but zero minutes don't, even when
// typed as 00.
predicts(Maf, [
  ['6:00', time('6:', 'maf'), '3:42:15', '', '', '22:46'],
  ['on a row', time('4:02', 'maf'), '2:39:22', '', '', '16:18'],
  ['slower than the table', time('9:00', 'maf'), '4:56:28', '', '', '30:16'],
  ['faster than the table', time('3:00', 'maf'), '2:07:06', '', '', '13:02'],
  ['no minutes', time('00:50', 'maf'), '', '', '', ''],
]);
test('the row of the typed MAF pace is marked', () => {
  const marked = (pace: string) => tableOf(Maf, time(pace, 'maf'), 1).filter(row => row.includes('['));
  // Marked cells come back in brackets. A typed 6:00 marks the row of 6:13, while 9:00 lies past
  // the table and marks none.
  expect(marked('6:00')).toEqual(['[6:13] [4:40] [23:18] [5:24] [3:47:09]']);
  expect(marked('9:00')).toEqual([]);
  // The typed text is shown as it stands and isn't turned into 7:15.
  expect(tableOf(Maf, time('6:75', 'maf'))[0]).toMatch(/^6:75 /);
});

// 99.9 and 25 lie outside the table and follow the line through its two nearest rows. '0.0' counts
// as nothing typed.
predicts(Vo2max, [
  ['50', {input_vo2max: '50'}, '3:10:40', '1:31:32', '41:19', '19:54'],
  ['on a row', {input_vo2max: '52.8'}, '3:02:06', '1:27:19', '39:26', '19:00'],
  ['above the table', {input_vo2max: '99.9'}, '1:43:42', expect.any(String), expect.any(String), '10:50'],
  ['below the table', {input_vo2max: '25'}, '5:23:20', expect.any(String), expect.any(String), '34:32'],
  ['nothing', {input_vo2max: '0.0'}, '', '', '', ''],
]);
test('a VO2max that nobody has is refused; the table marks it all the same', () => {
  expect(answer(Vo2max, {input_vo2max: '100'})).toEqual({message: '\n输入错误\n'});
  const marked = (value: string) =>
    tableOf(Vo2max, {input_vo2max: value}, 1).findIndex(row => row.includes('['));
  // 100 is refused as input but still marks the top row, because the table works from the text. 25
  // is below the last row and '.' is no number, so neither marks any.
  expect(['100', '50', '30.9', '25', '.'].map(marked)).toEqual([0, 8, 18, -1, -1]);
});

// Distances are in metres here, not in kilometres as for the other calculators. A time of 0 leaves
// only the names of the rows.
test.each([
  ['5000', '20:00', 'Easy 5:08 1:02 2:03', 'Speed 3:35 0:43 1:26'],
  ['42195', '3:30:00', 'Easy 5:37 1:07 2:15', 'Speed 3:56 0:47 1:34'],
  ['5000', '0:0', 'Easy', 'Speed'],
])('training paces after %s m in %s', (distance, best, easy, speed) => {
  const rows = tableOf(DanielsGilbert, {distance, ...time(best)});
  expect([rows[0], rows[3]]).toEqual([easy, speed]);
});

// Loads each calculator by its route key, so a broken import in the list fails here too.
test.each(Object.entries(predictors))('%s shows no nonsense, whatever is typed', async (_, load) => {
  expect(findNonsense(await load())).toEqual([]);
});
