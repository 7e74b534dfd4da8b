import {TIME_URL} from '@/shell/Constants';
import {needed, number, record} from '@/shell/shapes';
import {type Answer, map, none, readAs} from './answer';
import {sender} from './request';

const time = record({currentTime: needed(number)});

/** The time of the network in milliseconds; "none" in a build that has no service for it. */
export const getTimeStamp = async (): Promise<Answer<number>> =>
  TIME_URL ? map(readAs(await sender()(TIME_URL), time), ({currentTime}) => Math.floor(currentTime)) : none;

/** Milliseconds by which a phone's clock may be off. */
const TOLERANCE = 10_000;
let isClockRight = false;

/** The time by which sign-ups are judged: that of the network, until the phone's clock has proved right. */
export async function getMoment(): Promise<number> {
  const now = Date.now();
  if (isClockRight) return now;
  const answer = await getTimeStamp();
  if (answer.is !== 'found') return now;
  isClockRight = Math.abs(answer.value - now) < TOLERANCE;
  return answer.value;
}
