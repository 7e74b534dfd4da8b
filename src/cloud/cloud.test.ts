/*
 * Runs one set of scenarios against both the Bmob client and the own server client, then a few
 * more that concern a single back end. A test first calls standInCloud, which may be given records
 * and a function that alters the answers; then it calls the client and compares the answers with
 * the store or with the requests that were sent. Settings live in GlobalState and are shared, so
 * they are set afresh before each test.
 */
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings} from '@/shell/settings';
import {type Cloud, openCloudClient, openOwnServerClient} from '.';
import {map} from './answer';
import type {CloudRun} from './cloudRun';
import {sender} from './request';
import {standInCloud} from './testCloud';

/**
 * The day goes into the date as it stands, so it needs two digits; the tests use 10 to 29.
 */
const run = (day: number): CloudRun => ({
  kbn: 'time',
  date: `2024-05-${day}`,
  name: `第${day}次`,
  comment: '',
});
const workout = JSON.stringify({paceMode: 'MARATHON', planList: [{count: 4, distance: 400, pace: '5k'}]});
/**
 * The number fixes the day: event 1 is on 2024-05-11, event 4 on 2024-05-14. Fields in `more` win
 * because they are spread last.
 */
const event = (no: number, more = {}) => ({
  no,
  day: `2024-05-${no + 10}`,
  commit: true,
  plan: workout,
  startTime: {__type: 'Date', iso: `2024-05-${no + 10} 19:00:00`},
  teamList: '[{"teamName":"300","limit":5}]',
  ...more,
});

// Several tests make the runner an administrator; without this reset the tests after them would
// see drafts and pass permission checks.
beforeEach(() =>
  changeSettings({deviceId_init: 'own', deviceId_upload: '', nickName: '小王', isAdmin: false}),
);
// A test that fails halfway can't put its fake clock back itself, so it is done here.
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const clients: [string, (send: ReturnType<typeof sender>) => Cloud, string][] = [
  ['the Bmob cloud', openCloudClient, 'https://bmob.invalid'],
  ['the own server', openOwnServerClient, 'https://own.invalid'],
];

describe.each(clients)('%s', (_, open, host) => {
  // Made once per back end while the tests are being collected, before any of them has called
  // standInCloud. The tests below share it.
  const cloud = open(sender());

  test('tells what the makers say about a system, without a list that can’t be read', async () => {
    // The "br" within updateStr has to come back as a line break, and the team list as a document
    // though it is stored as text.
    const app = {os: 'android', version: '6.10', updateStr: '更快br更稳', teamList: '[{"teamName":"300"}]'};
    standInCloud({app: [app, {os: 'ios', version: '7'}]});
    expect(await cloud.app.GetVersion('android')).toMatchObject({
      value: {VersionNo: '6.10', updateStr: '更快\n更稳', download: '', teamList: [{teamName: '300'}]},
    });
    expect(await cloud.app.GetVersion('windows')).toEqual({is: 'none'});
  });

  test('knows installations, their rights and the account that they are bound to', async () => {
    const {store, requests} = standInCloud();
    const answer = await cloud.devices.GetDeviceId('android');
    const id = answer.is === 'found' ? answer.value : '';
    expect(store.read('device', id)).toMatchObject({os: 'android', count: 1});

    // The old installation brings its own createdAt along. Taking over its rights must not
    // overwrite the date of the new one, so that date is noted first.
    const {createdAt} = store.read('device', id) ?? {};
    const old = {id: 'old', nickName: '老王', isMorvel: true, createdAt: '2020-01-01 00:00:00'};
    await cloud.devices.SetAuthrityByDeviceId(id, old);
    expect(store.read('device', id)?.createdAt).toBe(createdAt);
    // The account is read from global state, which beforeEach doesn't reset. It is therefore set
    // just for this one call and emptied again, or later tests would bind their devices to 77.
    GlobalState.ZiRorEdedo.userInfo.user_id = '77';
    await cloud.devices.SetActiveDayByDeviceId(id);
    GlobalState.ZiRorEdedo.userInfo.user_id = '';
    expect(store.read('device', id)).toMatchObject({oldId: 'old', isMorvel: true, count: 2, yjxUserId: '77'});
    expect(await cloud.devices.GetAuthByUserId('77')).toMatchObject({value: {id, isMorvel: true}});
    expect(await cloud.devices.GetAuthByUserId('78')).toEqual({is: 'none'});
    expect(await cloud.devices.GetDeviceInfo('nobody')).toEqual({is: 'none'});

    // An empty id must be answered with "none" before anything is sent, so the number of requests
    // has to stay as it is here.
    const sent = requests.length;
    for (const ask of [
      cloud.devices.GetAuthByUserId(''),
      cloud.devices.GetDeviceInfo(''),
      cloud.devices.SetActiveDayByDeviceId(''),
      cloud.backup.AddDataTransfer('', 'time', '2024-05-10', run(10)),
      cloud.backup.DeleteDataTransfer(''),
    ]) {
      expect(await ask).toEqual({is: 'none'});
    }
    expect(requests).toHaveLength(sent);
  });

  test('keeps backups: all of a period are listed, and edits that overlap are both there', async () => {
    const {store} = standInCloud();
    const ids: string[] = [];
    // Spreads 65 runs over 20 days: index 0 and index 20 both fall on 10 May, and index 19 on 29
    // May. The first five days hold four runs, the others three, so a list that is short or counts
    // a day once would show.
    for (let index = 0; index < 65; index++) {
      const day = 10 + (index % 20);
      const added = await cloud.backup.AddDataTransfer('me', 'time', `2024-05-${day}`, run(day));
      if (added.is === 'found') ids.push(added.value);
    }
    // Two records that the search must leave out: one of another kind and one of another device.
    await cloud.backup.AddDataTransfer('me', 'shoe', '', {kbn: 'shoe', shoeList: []});
    await cloud.backup.AddDataTransfer('stranger', 'time', '2024-05-10', run(10));
    const search = {deviceId: 'me', kind: 'normalRun', fromDay: '2024-05-10', toDay: '2024-05-29'} as const;
    const listed = await cloud.backup.GetDataTransfer_objectID_list(search);
    // Only completeness matters here, not order. The copies keep ids in the order of creation,
    // which the next step relies on.
    expect(listed.is === 'found' && [...listed.value].sort()).toEqual([...ids].sort());
    // With the first 64 excluded, just the last of the 65 may be left.
    const exclude = ids.slice(0, 64);
    expect(await cloud.backup.GetDataTransfer_objectID_list({...search, exclude})).toEqual({
      is: 'found',
      value: [ids[64]],
    });

    // Each edit names one field, and neither waits for the other. If an edit wrote back the whole
    // run as it had read it, the later one would undo the earlier.
    await Promise.all([
      cloud.backup.UpdateDataTransfer(ids[0], {name: '晨跑'}),
      cloud.backup.UpdateDataTransfer(ids[0], {comment: '顺风'}),
    ]);
    expect(store.read('dataTransfer', ids[0])?.data).toEqual({...run(10), name: '晨跑', comment: '顺风'});
    expect(await cloud.backup.GetDataTransfer_By_ObjectID(ids[0])).toMatchObject({value: {name: '晨跑'}});
    await cloud.backup.DeleteDataTransfer(ids[0]);
    // After the deletion reading, both ways of changing and a second deletion all answer "none": a
    // change must not bring the backup back.
    for (const ask of [
      cloud.backup.GetDataTransfer_By_ObjectID(ids[0]),
      cloud.backup.UpdateDataTransfer(ids[0], {name: '晨跑'}),
      cloud.backup.UpdateDataTransfer_DataDetail(ids[0], run(10)),
      cloud.backup.DeleteDataTransfer(ids[0]),
    ]) {
      expect(await ask).toEqual({is: 'none'});
    }
  });

  test('shares a route under the runner’s own id until it is taken back', async () => {
    const {store} = standInCloud();
    const added = await cloud.shares.AddPlanOrRoute('2024-05-10', '{"trackName":"湖"}', '小王 湖', 'track');
    const id = added.is === 'found' ? added.value : '';
    await cloud.shares.UpdateShareRoute(id, '[Stridon APP]');
    // The settings hold an empty deviceId_upload here, and the route is kept under deviceId_init.
    expect(store.read('shareRoute', id)).toMatchObject({deviceId: 'own', share: '[Stridon APP]'});
    expect(await cloud.shares.GetSharePlanAndRoute(id)).toMatchObject({value: {trackName: '湖'}});
    expect((await cloud.shares.DeleteShareRoute(id)).is).toBe('found');
    // A second deletion is no failure: the clients turn a refusal with status 400 into "none".
    expect((await cloud.shares.DeleteShareRoute(id)).is).toBe('none');
    expect(await cloud.shares.GetSharePlanAndRoute(id)).toEqual({is: 'none'});
  });

  test('lists group events, but for one that can’t be read, and drafts for administrators only', async () => {
    // Keyed by event number: the workout of 2 breaks off in the middle, and 4 isn't published.
    // Events 1 and 3 have no entry, so `more` falls back to an empty object.
    const odd = {2: {plan: '{"planList":'}, 4: {commit: false}};
    standInCloud({speedRunAdmin: [1, 2, 3, 4].map(no => event(no, Reflect.get(odd, no)))});
    const page = await cloud.groupPlans.GetPlanListTop(0);
    // max is 3 although event 4 exists, because the bounds are counted from the events that are
    // shown.
    expect(page).toMatchObject({
      value: {max: 3, min: 1, plans: [{no: 3, startTime: '2024-05-13 19:00:00', show: true}, {no: 1}]},
    });
    // The day itself is included: event 1 is on 2024-05-11 and is found.
    const next = await cloud.groupPlans.GetPlan_LastOne('2024-05-11');
    expect(next).toMatchObject({value: {no: 1, teamList: [{teamName: '300'}]}});
    changeSettings({isAdmin: true});
    expect(await cloud.groupPlans.GetPlanListTop(0)).toMatchObject({value: {max: 4}});
  });

  test('reads a plan of 250 days whole and in order, each day once', async () => {
    // The quote, brace and ampersand in the id would break a query or an address that was put
    // together without escaping.
    const days = Array.from({length: 250}, (_, index) => ({
      summaryId: 'a"}&b',
      // Two days with one number lie on the border of a page.
      no: index === 100 ? 100 : index + 1,
      day: '2024-05-10',
      plan: workout,
    }));
    const tab = {id: 'a"}&b', name: '半马', isStridon: false};
    // Two summaries share one id and must come out as a single tab; toMatchObject also compares
    // the length of a list.
    standInCloud({
      zizPlanDetail: days,
      zizPlanSummary: [
        {...tab, sortNo: 2},
        {...tab, sortNo: 0},
      ],
    });
    expect(await cloud.catalog.GetTabList(false)).toMatchObject({
      value: [{planId: 'a"}&b', planName: '半马'}],
    });
    const plan = await cloud.catalog.GetPlanList('a"}&b', false);
    // Compares the numbers in order, with 100 twice and 101 missing. Dropping days by their
    // number, or going on after the last number seen, would lose one of the two.
    expect(plan.is === 'found' && plan.value.map(({no}) => no)).toEqual(days.map(({no}) => no));
  });

  test('takes null for a field that isn’t there', async () => {
    const day = {summaryId: 'a', no: 1, day: '2024-05-10', kind: null, memo: null, plan: workout};
    standInCloud({zizPlanDetail: [day]});
    const plan = await cloud.catalog.GetPlanList('a', false);
    // toEqual treats an undefined field like a missing one, so what is tested here is that null
    // doesn't get through.
    expect(plan.is === 'found' && plan.value).toEqual([
      expect.objectContaining({day: '2024-05-10', kind: undefined, memo: undefined}),
    ]);
  });

  test('takes feedback and finds the reply; articles come in their order', async () => {
    const {store} = standInCloud({
      category: [{className: '基础', classId: 'a', sortKbn: 'desc', sortNo: 1}],
      topic: [1, 2, 3].map(sortNo => ({classId: 'a', title: `第${sortNo}篇`, sortNo})),
    });
    expect(await cloud.feedback.GetComment_LastOne()).toEqual({is: 'none'});
    await cloud.feedback.AddComment('很好');
    // The reply is written straight into the store, as no call of the client does that.
    const [{objectId}] = store.find('comment');
    store.change('comment', objectId, {answer: '谢谢'});
    expect(await cloud.feedback.GetComment_LastOne()).toMatchObject({value: {text: '很好', answer: '谢谢'}});
    expect(await cloud.articles.GetTabList()).toMatchObject({value: {tabs: [{name: '基础', sort: 'desc'}]}});
    expect(await cloud.articles.GetTopicListTop('a', 0, 'desc', 0)).toMatchObject({
      value: {max: 3, min: 1, topics: [{sortNo: 3}, {sortNo: 2}, {sortNo: 1}]},
    });
  });

  test('a tab that is read whole comes whole, however long it is', async () => {
    // 250 articles are more than the hundred that a page holds elsewhere in these tests, so a
    // client that stopped after one page would be found out.
    const topic = Array.from({length: 250}, (_, index) => ({classId: 'a', title: '文', sortNo: index + 1}));
    standInCloud({topic, category: [{className: '全', classId: 'a', all: '1', sortNo: 1}]});
    const tabs = await cloud.articles.GetTabList();
    const all = tabs.is === 'found' && tabs.value.tabs[0].all;
    for (const sort of ['desc', 'asc']) {
      // The phone claims to know articles up to 999, beyond the highest there is. For a tab that
      // is read whole this must not cut anything off, in either order.
      const whole = await cloud.articles.GetTopicListTop('a', all, sort, 999);
      expect(whole).toMatchObject({value: {max: 250, min: 1}});
      expect(whole.is === 'found' && whole.value.topics.length).toBe(250);
    }
  });

  test('keeps the race calendar, of which a day that lies on two pages comes once', async () => {
    // The own server client asks from today, whatever day it is given, so the date has to lie
    // before the races. Only Date is replaced; real timers go on running, and requests that wait
    // on them still end.
    vi.useFakeTimers({now: Date.parse('2024-05-01T08:00:00+08:00'), toFake: ['Date']});
    const race = (day: string, name: string) => ({year: 2024, day, name, fullName: name, confirm: true});
    // Thirteen races a day for ten days, from 10 to 19 May. The rows 91 to 103, counted from 0,
    // all lie on 17 May, so a page that ends after 100 rows cuts through a day. Going on from the
    // next day would lose races, and from the same day would repeat some.
    const races = Array.from({length: 130}, (_, index) =>
      race(`2024-05-${String(10 + Math.floor(index / 13)).padStart(2, '0')}`, `第${index}场`),
    );
    // The unconfirmed race lies before the others, inside the period asked for; the counts below
    // would be 131 if it came through.
    standInCloud({marathon: [...races, {...race('2024-05-09', '未公布'), confirm: false}]});
    const list = async () => {
      const answer = await cloud.races.GetMarathonRaceList('2024-05-01');
      return answer.is === 'found' ? answer.value.races : [];
    };
    // The number of different names shows that no race is lost; the length below shows that none
    // comes twice.
    expect(new Set((await list()).map(({name}) => name)).size).toBe(130);
    expect(await list()).toHaveLength(130);

    // 2 May comes before the other days, so the new race must be the first in the list.
    const added = {...race('2024-05-02', '江边马拉松'), fireTime: '07:30', webUrl: 'https://a.cn'};
    await cloud.races.addRace(added);
    const [first] = await list();
    expect(first).toMatchObject(added);
    // Uses the race as it was read, because it carries the id that the back end gave it; `added`
    // has none.
    await cloud.races.updateRace({...first, fireTime: '08:00'});
    expect((await list())[0]).toMatchObject({name: '江边马拉松', fireTime: '08:00'});
    await cloud.races.deleteRace(first);
    expect(await list()).toHaveLength(130);
  });

  test('a new name of a member goes into all sign-ups, and into nobody else’s', async () => {
    const {store} = standInCloud({
      device: [{objectId: 'own', nickName: '小王'}],
      entry: ['own', 'own', 'other'].map(userId => ({userId, userName: '小王'})),
    });
    const names = () => store.find('entry').map(({userName}) => userName);
    await cloud.devices.SetNickName('own', '老王');
    expect(names()).toEqual(['老王', '老王', '小王']);
    await cloud.events.SetProfile('own', {nickName: '王', isMan: true, avatar: ''});
    expect(names()).toEqual(['王', '王', '小王']);
  });

  test('leads an evening from its sign-ups to who came most', async () => {
    const {store} = standInCloud({
      app: [{os: 'android', vipPlanDate: '2099-01-01 00:00:00'}],
      device: [{nickName: '小王'}, {nickName: ''}],
      speedRunAdmin: [
        event(1, {kind: '间歇跑', startEntryTime: {__type: 'Date', iso: '2024-05-01 12:00:00'}}),
      ],
    });
    const may = {year: '2024', from: '05', to: '05'};
    const list = async () => {
      const answer = await cloud.events.GetEventList(may);
      return answer.is === 'found' ? answer.value : [];
    };
    const [evening] = await list();
    const {eventId = ''} = evening;
    // A complete sign-up with its marks off. The event name carries the old day 2024-05-11 on
    // purpose; it goes stale once the event is moved.
    const wish = (userId: string, changes = {}) => ({
      ...{userId, userName: userId, eventId, eventName: '2024-05-11间歇跑', teamName: '300'},
      ...{isStridon: false, isCancel: false, isCheckIn: false, isCheckInByAdmin: false},
      ...changes,
    });
    // Without a user id nobody can be signed up.
    expect(await cloud.events.Entry(wish(''))).toMatchObject({code: -99});
    for (const name of ['甲', '乙', '丙']) await cloud.events.Entry(wish(name));
    // Signing up again with the same user and event changes the first sign-up, which is why the
    // list below has three members and not five.
    expect(await cloud.events.Entry(wish('乙', {isStridon: true}))).toEqual({code: 0, msg: '已修改'});
    expect(await cloud.events.Entry(wish('甲', {isCheckIn: true}))).toEqual({code: 0, msg: '已修改'});
    // Only an administrator may check in somebody as an administrator, and isAdmin is still false
    // here.
    expect(await cloud.events.Entry(wish('乙', {isCheckIn: true, isCheckInByAdmin: true}))).toMatchObject({
      msg: '没有权限',
    });
    await cloud.events.Entry(wish('丙', {teamName: '请假', isCancel: true}));
    // The order counts: 甲 signed up first but has checked in and comes after 乙, and the cancelled
    // sign-up is last.
    expect(await cloud.events.GetUserList(eventId)).toMatchObject({
      value: [{userName: '乙'}, {userName: '甲', isCheckIn: true}, {userName: '丙', isCancel: true}],
    });

    // The same call that succeeds below is refused until the settings name an administrator.
    expect(await cloud.events.UpdateVipEventPlan(evening)).toMatchObject({msg: '没有权限'});
    changeSettings({isAdmin: true});
    await cloud.events.SetEventEnd(eventId);
    // An undefined startEntryTime means that the stored time is to go, not that it is to stay; the
    // list is checked for that further down.
    const moved = {...evening, day: '2024-05-20', memo: '6*800', startEntryTime: undefined};
    expect(await cloud.events.UpdateVipEventPlan(moved)).toEqual({code: 0, msg: '已修改'});
    // This phone still has the event as it was.
    expect(await cloud.events.GetEvent(evening)).toMatchObject({value: {day: '2024-05-20', memo: '6*800'}});
    expect(await cloud.events.GetEvent({...evening, eventId: 'gone'})).toEqual({is: 'none'});
    const [{startEntryTime, endTime, ...shown}] = await list();
    // The number wasn't changed and has to survive the update.
    expect([startEntryTime, shown.day, shown.no]).toEqual([undefined, '2024-05-20', 1]);
    // 甲 signed up under the old day. Moving the event must carry the new name into the sign-ups
    // that exist already.
    expect(await cloud.events.GetUserActiveList(may, '甲', '')).toMatchObject({
      value: [{eventName: '2024-05-20间歇跑', isCheckIn: true}],
    });
    // This phone still has the event under its old day.
    await cloud.events.Entry(wish('丁'));
    expect(await cloud.events.GetUserActiveList(may, '丁', '')).toMatchObject({
      value: [{eventName: '2024-05-20间歇跑'}],
    });
    const ranked = async (name: 'checkIn' | 'cancel') => {
      const answer = await cloud.events.GetRanking(name, may);
      return answer.is === 'found' && answer.value.map(({userName, count}) => [userName, count]);
    };
    // 甲 checked in once and 丙 cancelled once; 乙 and 丁 did neither and appear in no ranking.
    expect([await ranked('checkIn'), await ranked('cancel')]).toEqual([[['甲', 1]], [['丙', 1]]]);

    // Pressing twice must succeed both times and still leave a single 【取消】 before the memo.
    for (let times = 0; times < 2; times++) {
      expect(await cloud.events.CancelEvent(eventId)).toMatchObject({code: 0});
    }
    expect(await list()).toMatchObject([{isCancel: true, memo: '【取消】6*800'}]);
    expect(await cloud.events.GetUserList(eventId)).toEqual({is: 'found', value: []});
    // The sign-ups are gone, but the event remains as cancelled, and that is what turns new ones
    // away.
    expect(await cloud.events.Entry(wish('丁'))).toEqual({code: -1, msg: '活动已取消'});

    const users = await cloud.events.GetWaitingUserList();
    expect(users).toMatchObject({value: [{nickName: '小王', isMorvel: false}]});
    if (users.is !== 'found') return;
    await cloud.events.UpdateUserAuth({...users.value[0], isMorvel: true});
    expect(store.read('device', users.value[0].id)).toMatchObject({isMorvel: true, isStridon: false});
  });

  // Records with fields of the wrong type or length. Where the sense is clear the value is
  // converted, such as '400' to 400 or 1 to true; else the field falls away. A record is dropped
  // when a needed field fails: the topic without a title, the race on '2999-5-2', the step that is
  // null.
  test('an odd field costs itself, an odd record itself', async () => {
    const workout = {planList: [{count: 4, distance: '400', pace: '5k', plusMinus: ''}, null]};
    const long = '长'.repeat(1001);
    const {store} = standInCloud({
      device: [{count: '3', isAdmin: '', isMorvel: 1, nickName: long, shoe: null}],
      app: [{os: 'android', version: 7, canPay: 1, thanks: {}}],
      topic: [
        {classId: 'a', title: '好', subTitle: long, sortNo: 2},
        {classId: 'a', sortNo: 1},
      ],
      marathon: [
        {day: '2999-05-01', confirm: true, fullName: long, name: '湖', time: '7:30', year: 2999},
        {day: '2999-5-2', confirm: true, fullName: '山', year: 2999},
      ],
      speedRunAdmin: [event(1, {plan: JSON.stringify(workout), memo: null, teamList: '7'})],
    });
    const [{objectId}] = store.find('device');
    expect(await cloud.devices.GetDeviceInfo(objectId)).toEqual({
      is: 'found',
      value: expect.objectContaining({id: objectId, count: 3, isMorvel: true}),
    });
    expect(await cloud.app.GetVersion('android')).toMatchObject({value: {VersionNo: '7', canPay: true}});
    expect(await cloud.articles.GetTopicListTop('a', 0, 'desc', 0)).toMatchObject({
      value: {topics: [{title: '好'}]},
    });
    expect(await cloud.races.GetMarathonRaceList('')).toMatchObject({
      value: {races: [{name: '湖', fullName: '', fireTime: '7:30'}]},
    });
    expect(await cloud.groupPlans.GetPlanListTop(0)).toMatchObject({
      value: {plans: [{no: 1, plan: {planList: [{count: 4, distance: 400, pace: '5k'}]}}]},
    });
  });

  // Builds the response anew for each request, because the body of a Response can be read only
  // once.
  const text =
    (body: string, status = 200) =>
    async () =>
      new Response(body, {status});
  // One body has to serve both calls below, a device and a list of tabs. A status other than 200
  // makes a refusal even if the text is sound; a text that isn't whole JSON counts as no
  // connection, since something between phone and cloud must have answered.
  test.each<[string, () => Promise<Response>, object]>([
    ['a refusal', text('{"results":[]}', 500), {is: 'refused', status: 500}],
    ['no network', () => Promise.reject(new TypeError('Failed to fetch')), {is: 'unreachable'}],
    ['the login page of a hotel', text('<!doctype html><title>Wi-Fi</title>'), {is: 'unreachable'}],
    ['half a text', text('{"objectId":"a1","results":[{"obj'), {is: 'unreachable'}],
    [
      // Without it the runner would lose sight of all backups.
      'a backup id that is none',
      text('{"objectId":"a1","deviceId":"a1","uploadId":"../a1","results":{}}'),
      {is: 'malformed'},
    ],
  ])('%s is told apart from an answer', async (_, answer, expected) => {
    standInCloud({}, () => answer);
    expect(await cloud.devices.GetDeviceInfo('a1')).toEqual(expected);
    expect(await cloud.catalog.GetTabList(true)).toEqual(expected);
  });

  // Each of these comes with status 200, so the status alone can't tell that nothing was saved.
  test.each(['{}', '[]', '{"error":"too many connections"}', ''])(
    'a change answered with “%s” isn’t done',
    async body => {
      standInCloud({}, () => text(body));
      // Without this the administrator's changes would be turned away before a request, and the
      // test would prove nothing about the answers.
      changeSettings({isAdmin: true});
      const evening = {eventId: 'a1', day: '2024-05-11', plan: {planList: []}, show: true};
      const day = {plan: '{}', memo: '', kind: '', week: '', no: 1};
      // The race below gets both objectId and raceNo, as each client looks for its own.
      const marathon = {year: 2024, name: '江边', fullName: '江边马拉松', day: '2024-05-11'};
      const changes = [
        cloud.devices.SetActiveDayByDeviceId('a1'),
        cloud.devices.SetNickName('a1', '小王'),
        cloud.backup.AddDataTransfer('me', 'time', '2024-05-10', run(10)),
        cloud.backup.UpdateDataTransfer_DataDetail('a1', run(10)),
        cloud.backup.UpdateDataTransfer('a1', {name: '晨跑'}),
        cloud.shares.AddPlanOrRoute('2024-05-10', '{}', '', 'track'),
        cloud.shares.UpdateShareRoute('a1', 'x'),
        cloud.catalog.AddPlan('runner', '2024-05-10', day),
        cloud.catalog.UpdatePlan('a1', day),
        cloud.feedback.AddComment('很好'),
        cloud.races.addRace(marathon),
        cloud.races.updateRace({...marathon, objectId: 'a1', raceNo: 'a1'}),
        cloud.events.SetProfile('a1', {nickName: '小王', isMan: true, avatar: ''}),
      ];
      for (const change of changes) expect((await change).is).not.toBe('found');
      // These calls answer with a code instead of `is`; below zero means not done.
      for (const change of [
        cloud.events.AddVipEventPlan(evening),
        cloud.events.UpdateVipEventPlan(evening),
        cloud.events.CancelEvent('a1'),
        cloud.events.UpdateUserAuth({
          id: 'a1',
          nickName: '',
          isLinked: true,
          isMorvel: true,
          isStridon: true,
        }),
      ]) {
        expect((await change).code).toBeLessThan(0);
      }
    },
  );

  test('never waits for ever, and answers nobody who has gone', async () => {
    vi.useFakeTimers();
    // A back end that never answers: the request ends only when its signal is aborted, as a real
    // fetch would.
    const {requests} = standInCloud(
      {},
      () => request =>
        new Promise((_, reject) => {
          request.signal.addEventListener('abort', () => reject(request.signal.reason));
        }),
    );
    const slow = cloud.devices.GetDeviceInfo('a1');
    const ended = new AbortController();
    const heard = vi.fn();
    // The first call has no signal from outside and must be ended by a time limit. This one
    // belongs to a screen that is gone: its promise must stay unsettled, so `heard` isn't called
    // even with a failure.
    open(sender(ended.signal)).devices.GetDeviceInfo('a1').then(heard);
    ended.abort();
    // The clock is fake, so twenty seconds pass at once; the time limit must lie within them.
    await vi.advanceTimersByTimeAsync(20_000);
    expect(await slow).toEqual({is: 'unreachable'});
    expect(heard).not.toHaveBeenCalled();
    expect(requests[1].url.startsWith(host)).toBe(true);
  });
});

// The lengths follow the order of `lists` below. In the first case a page is cut to 100 rows, and
// the clients must go on until they have all 250. In the second the same page returns for ever:
// the clients must stop, and end up with no more than that page held.
test.each<[string, (page: unknown[], first: unknown[]) => unknown[], number[]]>([
  ['gives fewer rows than were asked loses none', page => page.slice(0, 100), Array(7).fill(250)],
  ['gives one page for ever is left', (_, first) => first, [250, 250, 250, 100, 30, 100, 100]],
])('a back end that %s', async (_, spoil, lengths) => {
  // One row carries the fields of all seven tables, so the same 250 can be put into each. The day
  // is fixed because the number plus 10 would run past the end of the month.
  const rows = Array.from({length: 250}, (_, index) => ({
    ...event(index + 1, {day: '2024-05-11'}),
    ...{
      deviceId: 'me',
      eventId: 'e',
      userId: String(index),
      eventName: '2024-05-11',
      nickName: String(index),
    },
    ...{classId: 'a', title: String(index), sortNo: index + 1, summaryId: 'p'},
    ...{confirm: true, name: '马拉松', fullName: String(index)},
  }));
  const names = ['speedRunAdmin', 'entry', 'device', 'topic', 'dataTransfer', 'zizPlanDetail', 'marathon'];
  const first = new Map<string, unknown[]>();
  standInCloud(Object.fromEntries(names.map(name => [name, rows])), answer => async request => {
    const {results} = await (await answer(request)).json();
    const {pathname} = new URL(request.url);
    // The first page is remembered per address path, that is per table, and before it is spoiled.
    if (!first.has(pathname)) first.set(pathname, results);
    return Response.json({results: spoil(results, first.get(pathname) ?? [])});
  });
  changeSettings({isAdmin: true});
  const {events, articles, backup, catalog, races} = openCloudClient(sender());
  const may = {year: '2024', from: '05', to: '05'};
  // Races come wrapped in an object with a possible failure, so they are unwrapped below to be
  // counted like the other lists.
  const marathons = await races.GetMarathonRaceList('2024-05-01');
  const lists = [
    await events.GetUserList('e'),
    await events.GetEventList(may),
    await events.GetWaitingUserList(),
    map(await articles.GetTopicListTop('a', 1, 'desc', 0), ({topics}) => topics),
    await backup.GetDataTransfer_objectID_list({deviceId: 'me', kind: 'normalRun'}),
    await catalog.GetPlanList('p', true),
    map(marathons, ({races}) => races),
  ];
  expect(lists.map(list => list.is === 'found' && list.value.length)).toEqual(lengths);
});

test('a question to the Bmob cloud carries its keys', async () => {
  const {requests} = standInCloud();
  // The slash in the id must arrive as %2F; left as it is, it would start another part of the
  // path.
  await openCloudClient(sender()).devices.DeleteDeviceById('a/b');
  const [{headers, url}] = requests;
  expect(url).toBe('https://bmob.invalid/1/classes/device/a%2Fb');
  expect(
    ['X-Bmob-Application-Id', 'X-Bmob-REST-API-Key', 'Content-Type'].map(name => headers.get(name)),
  ).toEqual(['0123456789abcdef0123456789abcdef', 'fedcba9876543210fedcba9876543210', 'application/json']);
});

test('a cancellation that breaks off among 200 sign-ups is finished by the next press', async () => {
  // The counter goes down on DELETE requests only. 120 of them pass, the next finds 0 and fails,
  // and afterwards the counter is negative, so the second press isn't disturbed.
  let left = 120;
  const {store} = standInCloud(
    {app: [{os: 'ios', vipPlanDate: ''}], speedRunAdmin: [event(1, {memo: '6*800'})]},
    answer => async request =>
      request.method === 'DELETE' && left-- === 0 ? new Response('', {status: 500}) : answer(request),
  );
  const [{objectId: eventId}] = store.find('speedRunAdmin');
  for (let member = 0; member < 200; member++) store.create('entry', {eventId, userId: String(member)});
  changeSettings({isAdmin: true});
  const {events} = openCloudClient(sender());
  expect(await events.CancelEvent(eventId)).toMatchObject({code: -99});
  // 200 less the 120 that were deleted: after the failure no further sign-up may be removed.
  expect(store.find('entry')).toHaveLength(80);
  expect(await events.CancelEvent(eventId)).toMatchObject({code: 0});
  expect(store.find('entry')).toEqual([]);
  // The first press may have marked the memo already; the second must not put another mark before
  // it.
  expect(store.read('speedRunAdmin', eventId)?.memo).toBe('【取消】6*800');
  // The changed date in the app record shows that the cancellation was also announced to the
  // phones.
  expect(store.find('app')[0].vipPlanDate).not.toBe('');
});

test('an evening that the phones don’t hear of has to be sent again', async () => {
  let isDown = true;
  const {store} = standInCloud(
    {app: [{os: 'ios', vipPlanDate: ''}], speedRunAdmin: [event(1)]},
    answer => async request =>
      isDown && /app\/\w+$/.test(request.url) ? new Response('', {status: 500}) : answer(request),
  );
  changeSettings({isAdmin: true});
  const {events} = openCloudClient(sender());
  const [{objectId: eventId}] = store.find('speedRunAdmin');
  const evening = {eventId, day: '2024-05-11', plan: {planList: []}, show: true};
  const changes = [
    () => events.AddVipEventPlan(evening),
    () => events.UpdateVipEventPlan(evening),
    () => events.CancelEvent(eventId),
  ];
  // Each change is made twice: with the announcement down it must ask for another press, and that
  // press must then succeed on an event that was perhaps written already.
  for (const change of changes) {
    isDown = true;
    expect(await change()).toMatchObject({code: -99, msg: expect.stringContaining('再按一次')});
    isDown = false;
    expect(await change()).toMatchObject({code: 0});
  }
});

test('an event of the own server is shown by the phone’s clock, also when its times are instants', async () => {
  // Built from local time and then turned into UTC, so the test holds in any time zone; month 4 is
  // May. At UTC+8 the midnight becomes 2024-05-09T16:00:00.000Z, and cutting the date off the text
  // would give the wrong day.
  const [day, start, entry] = [[0], [19], [12, 30]].map(([hour, minute = 0]) =>
    new Date(2024, 4, 10, hour, minute).toISOString(),
  );
  const answer = {
    eventId: 'e1',
    eventNo: 1,
    isCommit: true,
    day,
    startTime: start,
    endEntryTime: entry,
    plan: workout,
  };
  const shown = {day: '2024-05-10', startTime: '2024-05-10 19:00:00', endEntryTime: '2024-05-10 12:30:00'};
  // strDay names the day outright and has to win over the instant in `day`.
  standInCloud({}, () => async () => Response.json([{...answer, strDay: shown.day}]));
  const {events, groupPlans} = openOwnServerClient(sender());
  expect(await events.GetEventList({year: '2024', from: '05', to: '05'})).toMatchObject({value: [shown]});
  expect(await groupPlans.GetPlanListTop(0)).toMatchObject({value: {plans: [shown]}});
});

test('an error of the own server is no empty list', async () => {
  standInCloud({}, () => async () => Response.json({error: 'too many connections'}));
  const {events, groupPlans, races, catalog, articles, backup} = openOwnServerClient(sender());
  const may = {year: '2024', from: '05', to: '05'};
  // The error comes with status 200 and an object where a list is due. Read as an empty list, it
  // would tell the runner that there is nothing.
  for (const ask of [
    events.GetUserList('e1'),
    events.GetEventList(may),
    events.GetUserActiveList(may, 'me', ''),
    events.GetRanking('checkIn', may),
    groupPlans.GetPlanListTop(0),
    races.GetMarathonRaceList(''),
    catalog.GetTabList(false),
    catalog.GetPlanList('a', false),
    articles.GetTabList(),
    articles.GetTopicListTop('a', 0, 'desc', 0),
    backup.GetDataTransfer_objectID_list({deviceId: 'me', kind: 'normalRun'}),
  ]) {
    expect(await ask).toEqual({is: 'malformed'});
  }
});

test('of two members who take the last place of a group at once, the own server lets one have it', async () => {
  // A single place in the group, so exactly one of the two sign-ups can be right.
  const {store} = standInCloud({speedRunAdmin: [event(1, {teamList: '[{"teamName":"300","limit":1}]'})]});
  const [{objectId: eventId}] = store.find('speedRunAdmin');
  const {events} = openOwnServerClient(sender());
  const marks = {isStridon: false, isCancel: false, isCheckIn: false, isCheckInByAdmin: false};
  const answers = await Promise.all(
    ['甲', '乙'].map(name =>
      events.Entry({userId: name, userName: name, eventId, eventName: '', teamName: '300', ...marks}),
    ),
  );
  // Either may win the race, so the messages are sorted before they are compared.
  expect(answers.map(({msg}) => msg).sort()).toEqual(['300 名额已满', '报名成功']);
  expect(store.find('entry')).toHaveLength(1);
});

// A key with dots names a field within a field. The first two paths lead from a plain object to
// Object.prototype, the third from the number in count to Number.prototype; a write there would
// show up in other objects and in later tests.
test.each(['__proto__.odd', 'constructor.prototype.odd', 'count.__proto__.odd'])(
  'the stand-in for the cloud keeps %s within its record',
  path => {
    const {store} = standInCloud();
    const {objectId} = store.create('device', {count: 1});
    store.change('device', objectId, {[path]: true});
    expect('odd' in Object.prototype || 'odd' in Number.prototype).toBe(false);
  },
);
