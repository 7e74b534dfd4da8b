/*
 * Keeps the members of one event in state and sends what the user or an administrator does among
 * them to the cloud. `load` reads the members and then the time; only after that do the clock for
 * the sign-up button and the search for the user's position start. A press of a member fetches a
 * fresh time, checks the rules by it and then sends. A negative code is told to the user and the
 * members are read again; otherwise the shown list is changed in place and `notify` reports it.
 */
import dayjs from 'dayjs';
import {useEffect, useState} from 'react';
import {cloud, explain, hasFailed} from '@/cloud';
import type {SignUp} from '@/cloud/clients/events';
import {getMoment} from '@/cloud/moment';
import {useCloud} from '@/cloud/useCloud';
import {findPlace} from '@/maps/ownPlace';
import {mayLocate} from '@/runs/mayLocate';
import {tellAfterRun} from '@/shell/afterRun';
import {useSettings} from '@/shell/settings';
import type {EntryRecord, EventRecord} from '@/types/catalog';
import {useInFront} from '@/ui/useInFront';
import {eventNameOf, groupsOf, LEAVE, sectionsOf} from './groups';
import {checkInLabel, distanceTo, phaseAt} from './rules';

const TICK = 2000;

type Choice = Pick<EntryRecord, 'teamName' | 'isStridon'>;
/**
 * All three marks are required because `send` fills in false for whatever is left out: a forgotten
 * mark would be cleared in the cloud.
 */
type Marks = Required<Pick<EntryRecord, 'isStridon' | 'isCancel' | 'isCheckIn'>>;

const say = (text: string) => tellAfterRun(`\r\n${text}\r\n`);

/**
 * The members of an event, and what the user can do among them. Each time limit counts when its button is pressed, by the
 * time of the network.
 */
export function useEvening(event: EventRecord, notify: (text: string) => void) {
  const reader = useCloud();
  const inFront = useInFront();
  const {deviceId_init: userId, nickName: userName, isMan = true, avatar} = useSettings();
  const {eventId = ''} = event;
  const [entries, setEntries] = useState<EntryRecord[]>([]);
  const [isLoaded, setIsLoaded] = useState(false);
  const [isBusy, setIsBusy] = useState(false);
  const [isJudging, setIsJudging] = useState(false);
  // `Date.now` is passed, not called, so React runs it once; the phone's clock serves until the
  // first `look`.
  const [moment, setMoment] = useState(Date.now);
  const [distances, setDistances] = useState<number[]>([]);
  const [checkIn, setCheckIn] = useState('不能签到');

  // Without an id of the user nobody is "own", not even an entry that has no id either.
  const own = userId ? entries.find(entry => entry.userId === userId) : undefined;
  const phase = phaseAt(event, moment);

  // The time is returned as well as stored: code that is already running still sees the `moment`
  // of its own render.
  async function look() {
    const now = await getMoment();
    setMoment(now);
    return now;
  }

  /** The time of a press. Until a slow network tells it, a second press would do the same again. */
  async function judge() {
    setIsJudging(true);
    const now = await look();
    setIsJudging(false);
    return now;
  }

  // The flag is cleared even if the work throws, and the error still reaches the caller.
  async function busy<Value>(work: Promise<Value>): Promise<Value> {
    setIsBusy(true);
    try {
      return await work;
    } finally {
      setIsBusy(false);
    }
  }

  /** After a failure the members stay as they are shown. */
  async function read(isSilent = false) {
    const answer = await reader.events.GetUserList(eventId);
    if (answer.is === 'found') setEntries(answer.value);
    else if (hasFailed(answer) && !isSilent) say(explain(answer));
  }

  /** After a refusal: somebody else may have been faster, or the answer to an earlier press got lost. */
  function readAfter(refusal: string) {
    say(refusal);
    return read(true);
  }

  // The members come before `isLoaded`, so `own` is settled when the effects below decide whether
  // to wait or to locate.
  async function load() {
    await busy(read());
    await look();
    setIsLoaded(true);
  }
  useEffect(() => void load(), []);

  // The clock runs only for somebody who could still sign up; it stops once `own` appears or the
  // entry ends.
  const isWaiting = isLoaded && !own && !phase.isEnd && !phase.isEntryEnd;
  useEffect(() => {
    if (!isWaiting) return;
    let next: ReturnType<typeof setTimeout>;
    let isOpen = true;
    // The next tick is set only after the time has arrived, so slow answers don't pile up.
    // Clearing the timer can't stop a tick that is already waiting for the network; `isOpen` keeps
    // that one from setting another.
    const tick = async () => {
      await look();
      if (isOpen) next = setTimeout(tick, TICK);
    };
    next = setTimeout(tick, TICK);
    return () => {
      isOpen = false;
      clearTimeout(next);
    };
  }, [isWaiting]);

  /** Who isn't signed up only sees how far it is, and hears nothing of a position that can't be had. */
  async function locate(isAsked = false) {
    if (phase.isEnd || own?.isCancel || own?.isCheckIn) return;
    const isSilent = !isAsked && !own;
    if (!(await mayLocate(true, isSilent))) return;
    const here = await findPlace().catch(() => null);
    await inFront();
    if (here) {
      // A venue without a place gives NaN, which is never within the check-in distance, so an
      // event with one venue needs no special case. Distances are cut to steps: 249 metres count
      // as 200.
      const found = [event.location, event.location2].map(venue => distanceTo(here, venue));
      setDistances(found);
      setCheckIn(checkInLabel(event, await look(), found));
    } else if (!isSilent) {
      say('没有找到您的位置，请到开阔的地方，再点击地点旁的刷新');
    }
  }
  // Runs after loading and again when the user's entry appears or vanishes. `Boolean` keeps mere
  // changes of the entry from locating anew.
  useEffect(() => {
    if (isLoaded) void locate();
  }, [isLoaded, Boolean(own)]);

  // `wish` comes last and overrides the defaults, which lets `actFor` put another member's id and
  // name in place of the user's.
  const send = (wish: Partial<SignUp> & Pick<SignUp, 'teamName'>) =>
    busy(
      cloud.events.Entry({
        userId,
        userName,
        eventId,
        eventName: eventNameOf(event),
        isStridon: false,
        isCancel: false,
        isCheckIn: false,
        isCheckInByAdmin: false,
        ...wish,
      }),
    );

  // Works on the newest list, not on the one of this render, and leaves the other entries
  // untouched.
  const change = (id: string, changes: Partial<EntryRecord>) => {
    const updatedAt = dayjs(moment).format('YYYY-MM-DD HH:mm');
    setEntries(before =>
      before.map(entry => (entry.userId === id ? {...entry, ...changes, updatedAt} : entry)),
    );
  };

  /** Signs up, changes group or role, or comes back from leave. Answers whether the member is in the group. */
  async function signUp(choice: Choice): Promise<boolean> {
    const {isEnd, isEntryEnd, canEntry} = phaseAt(event, await judge());
    const isNew = !own;
    const refuse = (text: string) => {
      say(text);
      return false;
    };
    if (isEnd) return refuse(event.isCancel ? '活动已取消' : '活动已结束');
    // The entry time binds newcomers and those who return from leave; a member of a group may
    // still change group or role after it.
    if ((isNew || own.isCancel) && !canEntry) return refuse(isEntryEnd ? '报名已结束' : '报名还没开始');

    const {teamName} = choice;
    const team = groupsOf(event).find(group => group.teamName === teamName);
    // The role is dropped silently where the chosen group has no need of it.
    const isStridon = !!team?.needStridon && !!choice.isStridon;
    const isSame = own?.teamName === teamName && !!own.isStridon === isStridon && !own.isCancel;
    if (isSame || teamName === LEAVE) return refuse('不需要换组');
    const isFull = team && sectionsOf([team], entries)[0].isFull;
    // A full group is closed only to those outside it. With a limit of 20 and 20 members, one of
    // the 20 can still change role, being counted already.
    if (isFull && own?.teamName !== teamName) {
      return refuse(isNew ? `${teamName}组报名已满` : `${teamName} 名额已满`);
    }

    // A check-in is passed on, or changing the group would undo it.
    const {code, msg} = await send({teamName, isStridon, isCheckIn: !!own?.isCheckIn});
    if (code < 0) {
      await busy(readAfter(msg));
      return false;
    }
    // A positive code also counts as signed up, but without the role.
    const marks = {teamName, isStridon: isStridon && code === 0, isCancel: false};
    if (own) change(userId, marks);
    else {
      const createdAt = dayjs(moment).format('YYYY-MM-DD HH:mm:ss');
      const entry = {objectId: '', userId, userName, eventId, eventName: eventNameOf(event), createdAt};
      setEntries(before => [...before, {...entry, ...marks, isMan, avatar}]);
    }
    notify(msg);
    // The cloud's list replaces the entry made here. If reading fails, that entry simply stays.
    await read(true);
    return true;
  }

  async function takeLeave() {
    if (!phaseAt(event, await judge()).canEntry) return say('报名已结束');
    const {code, msg} = await send({teamName: LEAVE, isCancel: true});
    if (code < 0) return readAfter(msg);
    change(userId, {teamName: LEAVE, isCancel: true, isStridon: false});
    notify('已请假');
  }

  // The time is fresh, but the distances are those of the last `locate`; before one has succeeded
  // the list is empty and the answer is "签到范围外".
  async function comeIn() {
    if (!own) return;
    const label = checkInLabel(event, await judge(), distances);
    setCheckIn(label);
    if (label !== '签到') return say(label);
    const {code, msg} = await send({
      teamName: own.teamName,
      isStridon: !!own.isStridon,
      isCheckIn: true,
    });
    if (code < 0) return readAfter(msg);
    change(userId, {isCheckIn: true});
    notify('已签到');
  }

  /** What an administrator does for a member goes by none of the rules for members. Answers whether it is done. */
  async function actFor({userId: id, userName: name, teamName}: EntryRecord, marks: Marks): Promise<boolean> {
    const {code, msg} = await send({userId: id, userName: name, teamName, ...marks, isCheckInByAdmin: true});
    if (code < 0) {
      await readAfter(msg);
      return false;
    }
    // Somebody on leave is shown without the role, whatever the marks say.
    change(id, {...marks, isStridon: marks.isStridon && !marks.isCancel});
    notify('已代理');
    return true;
  }

  return {
    ...{entries, own, phase, isBusy, isJudging, distances, checkIn},
    ...{load, locate, signUp, takeLeave, comeIn, actFor},
  };
}

export type Evening = ReturnType<typeof useEvening>;
