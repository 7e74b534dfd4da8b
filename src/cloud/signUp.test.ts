import {expect, test} from 'vitest';
import {decideSignUp, type Entry, limitOf, type SignUp} from './signUp.mjs';

const event = {
  teams: [
    {teamName: '300', limit: 2, needStridon: true},
    {teamName: '330', limit: '', needStridon: true},
  ],
};
const wish = (changes: Partial<SignUp>): SignUp => ({
  userId: 'me',
  userName: '小王',
  eventId: 'e',
  eventName: '2024-05-10间歇跑',
  teamName: '300',
  isStridon: false,
  isCancel: false,
  isCheckIn: false,
  isCheckInByAdmin: false,
  ...changes,
});
const entry = (userId: string, changes: Partial<Entry> = {}): Entry => ({
  objectId: userId,
  userId,
  teamName: '300',
  ...changes,
});
const full = [entry('a', {isStridon: true}), entry('b')];

test.each<[string, Partial<SignUp>, Entry[], number, string, object?]>([
  ['a free place', {}, [], 0, '报名成功', {isCancel: false, isCheckIn: false}],
  ['a first sign-up never comes checked in', {isCheckIn: true}, [], 0, '报名成功', {isCheckIn: false}],
  ['a full group', {}, full, -1, '300 名额已满'],
  ['a full group, for an administrator', {isCheckInByAdmin: true}, full, 0, '报名成功'],
  [
    'the role that another one has',
    {isStridon: true},
    [full[0]],
    1,
    '报名成功(已有Stridon，请跟跑)',
    {isStridon: false},
  ],
  ['the same again', {}, [entry('me')], -1, '不需要换组'],
  [
    'another role in a full group',
    {isStridon: true},
    [entry('me'), entry('b')],
    0,
    '已修改',
    {isStridon: true},
  ],
  [
    'a check-in keeps the role, also where two have it',
    {isStridon: true, isCheckIn: true},
    [full[0], entry('me', {isStridon: true})],
    0,
    '已修改',
    {isStridon: true, isCheckIn: true},
  ],
  [
    'another group keeps a check-in that the phone doesn’t know of',
    {teamName: '330'},
    [entry('me', {isCheckIn: true})],
    0,
    '已修改',
    {teamName: '330', isCheckIn: true},
  ],
  [
    'an administrator takes a check-in back',
    {isCheckInByAdmin: true},
    [entry('me', {isCheckIn: true})],
    0,
    '已修改',
    {isCheckIn: false},
  ],
  [
    'leave gives the role back',
    {teamName: '请假', isStridon: true, isCancel: true},
    [entry('me', {isStridon: true})],
    0,
    '已修改',
    {isStridon: false, isCancel: true},
  ],
  [
    'from leave that an administrator gave back into the own group',
    {},
    [entry('me', {isCancel: true}), entry('a')],
    0,
    '已修改',
    {isCancel: false},
  ],
])('%s', (_, changes, entries, code, msg, fields) => {
  const decision = decideSignUp(wish(changes), event, entries);
  expect(decision).toMatchObject({code, msg});
  if (code < 0) expect(decision.write).toBeUndefined();
  else expect(decision.write?.fields).toMatchObject(fields ?? {});
});

test('an event that is cancelled or gone takes no sign-ups', () => {
  for (const isCheckInByAdmin of [false, true]) {
    const decision = decideSignUp(wish({isCheckInByAdmin}), {...event, isCancel: true}, []);
    expect(decision).toEqual({code: -1, msg: '活动已取消'});
  }
  expect(decideSignUp(wish({}), undefined, [])).toEqual({code: -98, msg: '活动不存在'});
});

test.each([
  [{teamName: 'a'}, undefined],
  [{teamName: 'a', limit: 999}, undefined],
  [{teamName: 'a', limit: '0'}, undefined],
  [{teamName: 'a', limit: ''}, undefined],
  [{teamName: 'a', limit: '12'}, 12],
])('the limit of %j', (team, limit) => expect(limitOf(team)).toBe(limit));
