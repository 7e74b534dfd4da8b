import {expect, test} from 'vitest';
import type {EntryRecord} from '@/types/catalog';
import {GetMonthList, settlePeriod} from '../attendance/period';
import {baiduLink, gaodeLink} from '../venues/mapApps';
import {chooseVenue, DEFAULT_VENUES, findMistake, openForm, settleForm, toEvent} from './eventForm';
import {sectionsOf} from './groups';
import {checkInLabel, distanceTo, phaseAt, timeText} from './rules';

const event = {
  day: '2024-05-10',
  plan: '',
  startTime: '2024-05-10 19:00:00',
  endTime: '2024-05-10 21:00:00',
  startEntryTime: '2024-05-05 12:00:00',
  endEntryTime: '2024-05-10 17:00:00',
};
const at = (time: string) => new Date(`2024-05-${time}`).getTime();

test.each([
  ['05T10:57:55', '1小时2分5秒', false, false],
  ['05T12:00:00', '报名', true, false],
  ['10T17:00:59', '报名', true, false],
  ['10T17:01:00', '报名已结束', false, false],
  ['10T21:01:00', '报名已结束', false, true],
])('at %s the sign-up says %s', (time, entryLabel, canEntry, isEnd) =>
  expect(phaseAt(event, at(time))).toMatchObject({entryLabel, canEntry, isEnd}),
);

test('a time that is missing or odd shows nothing', () =>
  expect([undefined, '', 'soon', event.startTime].map(time => timeText(time))).toEqual([
    ...['', '', ''],
    '2024-05-10 19:00',
  ]));

test('without a beginning the sign-up is open until its end', () =>
  expect(phaseAt({...event, startEntryTime: undefined}, at('01T00:00:00')).canEntry).toBe(true));

const track = {latitude: 31.22458, longitude: 121.38652};
/** So many metres further north. */
const away = (metres: number) => ({...track, latitude: track.latitude + metres / 111_319.49});

test.each([
  ['10T18:29:01', 402.01, '签到'],
  ['10T18:29:00', 0, '签到时间外'],
  ['10T20:59:00', 0, '签到'],
  ['10T20:59:01', 0, '签到时间外'],
  ['10T19:00:00', 402.2, '签到范围外'],
])('at %s, %d m away, the check-in says %s', (time, metres, label) => {
  const distances = [distanceTo(away(metres), {name: '线上跑'}), distanceTo(away(metres), track)];
  expect(checkInLabel(event, at(time), distances)).toBe(label);
});

test('who came or took leave isn’t among the missing, and a complete group isn’t shown there', () => {
  const entry = (userName: string, teamName: string, marks = {}): EntryRecord => ({
    ...{objectId: userName, userId: userName, eventId: '', eventName: '', createdAt: ''},
    ...{userName, teamName, ...marks},
  });
  const entries = [
    entry('甲', '300'),
    entry('乙', '300', {isCheckIn: true}),
    entry('丙', '330', {isCancel: true}),
    entry('丁', '取消了的组'),
  ];
  const teams = [{teamName: '300', limit: 2}, {teamName: '330'}];
  expect(sectionsOf(teams, entries)).toMatchObject([
    {label: '300组 (限 2 名)', isFull: true, counts: {total: 2, onLeave: 0, checkedIn: 1}},
    {label: '330组', isFull: false, counts: {total: 1, onLeave: 1}},
  ]);
  expect(sectionsOf(teams, entries, true)).toMatchObject([{name: '300', members: [{userName: '甲'}]}]);
});

test('the form finds what can’t be, in order', () => {
  const form = {...openForm(), memo: '6*800', startDate: '2024-06-01', endEntryDate: '2024-06-01'};
  expect(findMistake(form)).toBeUndefined();
  expect(findMistake({...form, memo: ''})).toBe('请输入带*的项目');
  expect(findMistake({...form, startEntryDate: '2024-6-1'})).toBe('日期格式 YYYY-MM-DD');
  expect(findMistake({...form, endTime: '25:00'})).toBe('时间格式  hh:mm');
  expect(findMistake({...form, endTime: '19:04'})).toBe('时间矛盾');
  expect(findMistake({...form, startEntryDate: '2024-06-01', startEntryTime: '17:00'})).toBe('时间矛盾');
  expect(findMistake({...form, startTime: '9:30'})).toBeUndefined();
  const typed = settleForm({...form, startTime: '1930'});
  expect([findMistake(typed), toEvent(typed, []).startTime]).toEqual([undefined, '2024-06-01 19:30:00']);
});

test('a venue brings its disclaimer, but for one that somebody wrote', () => {
  const [online, , small] = DEFAULT_VENUES;
  const chosen = {...openForm(), ...chooseVenue(openForm(), 'location', small)};
  expect([chosen.comment, chooseVenue(chosen, 'location', online).comment]).toEqual(['LDR.html', '']);
  expect(chooseVenue({...chosen, comment: '自带水'}, 'location2', small)).toEqual({location2: small});
});

test.each([
  [
    ['2024', '--', '--'],
    ['--', '--'],
  ],
  [
    ['2024', '--', '05'],
    ['01', '05'],
  ],
  [
    ['2024', '03', '--'],
    ['03', '12'],
  ],
  [
    ['2024', '09', '04'],
    ['09', '09'],
  ],
])('the period %j', ([year, month1, month2], months) => {
  const settled = settlePeriod({year, month1, month2});
  expect([settled.month1, settled.month2]).toEqual(months);
  expect(GetMonthList('2024')).toHaveLength(13);
});

test('map apps get a place by their own datum, and a name that ends no link', () => {
  expect(decodeURIComponent(baiduLink(31.2, 121.4, '操场'))).toMatch(/location=31\.20\d+,121\.40\d+&/);
  expect(gaodeLink(31.2, 121.4, 'A&dev=1')).toMatch(/lat=31\.2&lon=121\.4&poiname=A%26dev%3D1&dev=0$/);
});
