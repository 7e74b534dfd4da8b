/*
 * Shows a training event as members and admins see it. The same `event` is passed to screens as a
 * param and, through `stored`, put into the cloud as a record. The data hang together by ids: the
 * entries carry the event's `evening`, and the runner in the settings is `user3`, the fourth of
 * the names. Changing one of these means changing the others.
 */
import type {Page} from '@playwright/test';
import type {EventRecord} from '@/types/catalog';
import type {Picture} from '../picture';
import {groupWorkout} from '../planSamples';

const day = '2026-07-22';
const venue = {name: '滨江跑道', latitude: 30.25, longitude: 120.16};
const time = (clock: string) => `${day} ${clock}:00`;
const workout = {paceMode: 'MARATHON', planList: groupWorkout.planList} as const;

/**
 * `satisfies` checks the event but keeps its exact type, on which the parameter of `stored` is
 * built.
 */
const event = {
  eventId: 'evening',
  no: 12,
  day,
  kind: '间歇跑',
  memo: '8 × 800，含热身和放松',
  summary: '8 × 800，含热身和放松',
  comment: '请量力而行，注意补水。跑道上请靠右，听从配速员的安排。',
  commit: true,
  point: true,
  startTime: time('18:20'),
  endTime: time('20:25'),
  startEntryTime: '2026-07-16 12:00:00',
  endEntryTime: time('18:30'),
  location: venue,
  location2: {name: '线上跑'},
  teamList: [
    ...['300', '315', '330', '345', '400'].map(teamName => ({teamName, limit: 8, needStridon: true})),
    {teamName: '最美志愿者', limit: 2, needStridon: false},
  ],
  plan: workout,
} satisfies EventRecord;

/**
 * The place in this list decides the id, team and flags of a person, so new names belong at the
 * end, with a team added in `entry`.
 */
const NAMES = [
  '小王',
  '江边的风',
  '跑不动的阿毛',
  '老李',
  'Lily',
  '一只特别特别喜欢在早晨跑步的猫',
  '大山',
  '阿珍',
];
/**
 * Place 3 is 老李 with id `user3` in team 330. The volunteers get places 4 and 6, which fills their
 * limit of 2. Place 7 has asked for leave and is cancelled.
 */
const entry = (name: string, place: number) => ({
  eventId: 'evening',
  userId: `user${place}`,
  userName: name,
  eventName: `${day}间歇跑`,
  teamName: place === 7 ? '请假' : ['300', '330', '330', '330', '最美志愿者', '330', '最美志愿者'][place],
  isStridon: place === 0 || place === 3,
  isCheckIn: place % 3 === 1,
  isCancel: place === 7,
  isMan: place % 2 === 0,
  isEventEnd: true,
});

/**
 * Turns an event into a cloud record: the id becomes `objectId`, nested values become JSON text,
 * and `summary` is dropped.
 */
const stored = ({eventId, plan, teamList, location, location2, summary, ...others}: typeof event) => ({
  ...others,
  objectId: eventId,
  plan: JSON.stringify(plan),
  teamList: JSON.stringify(teamList),
  location: JSON.stringify(location),
  location2: JSON.stringify(location2),
});
/**
 * Holds three events, but the entries belong to `evening` alone. `isCancel` is added after
 * `stored`, since the type of `event` has no such field.
 */
const cloud = {
  speedRunAdmin: [
    stored({...event, eventId: 'other', day: '2026-07-08', memo: '5 × 1000'}),
    {...stored({...event, eventId: 'rain', day: '2026-07-15', memo: '【取消】下雨'}), isCancel: true},
    stored(event),
  ],
  entry: NAMES.map(entry),
  device: NAMES.map((nickName, place) => ({
    nickName,
    os: place % 2 ? 'ios' : 'android',
    version: '6.08',
    isMorvel: place < 5,
    isStridon: place === 0,
    yjxUserId: place % 3 === 0 ? '77' : '',
  })),
};
/**
 * The device id equals the `userId` of 老李's entry, so that the event's list includes the runner
 * who looks at it.
 */
const member = {deviceId_init: 'user3', nickName: '老李', isMan: true, isMorvel: true};
const admin = {...member, isAdmin: true};
const params = {...workout, colorNameE: '330', event};
/**
 * Returns the action that `act` expects. The pattern `/^报名/` also finds a tab whose name goes on
 * after these characters.
 */
const openTab = (name: string | RegExp) => (page: Page) => page.getByRole('tab', {name}).click();
const july = {year: '2026', month1: '07', month2: '07'};

/**
 * The entry without `cloud` shows the same event with no network.
 */
export const pictures: Picture[] = [
  {screen: 'Entry', params, cloud, settings: member},
  {screen: 'Entry', name: '课表', params, cloud, settings: member, act: openTab('课表')},
  {screen: 'Entry', name: '成员', params, cloud, settings: admin, act: openTab(/^报名/)},
  {screen: 'Entry', name: '换组', params, cloud, settings: member, press: ['换组']},
  {screen: 'Entry', name: '没有网络', params, settings: member},
  {screen: 'AddEvent', params: {planList: workout.planList, event}, cloud, settings: admin},
  {screen: 'MyInfo', settings: member},
  {screen: 'EntryStatistics', cloud, settings: admin},
  {screen: 'EventList', params: {...july, eventList: [event, {...event, isCancel: true}]}, settings: admin},
  {screen: 'UserActiveList', params: {...july, userId: 'user3', userName: '老李'}, cloud},
  {
    screen: 'ConfirmVIP',
    params: {description: '黑仔审核', from: 'INFO_LIST', subTitle: '', mode: ''},
    cloud,
    settings: admin,
  },
  {screen: 'MapBox_ShowEventMap', params: {location: venue}},
  {screen: 'ShowEventMap', params: {location: venue}},
  {screen: 'MapBox_EditEventMap', params: {location: venue}},
  {screen: 'EditEventMap', params: {}},
];
