import {fits} from '@/records/formats/shapes';
import {TIME_URL} from '@/shell/Constants';
import {type Answer, check, map, none} from './answer';
import {sender} from './request';
import {isNumber} from './shapes';

const isTime = (value: unknown): value is {currentTime: number} =>
  fits(value, {currentTime: isNumber}) && 'currentTime' in Object(value);

/** The time of the network in milliseconds; "none" in a build that has no service for it. */
export const getTimeStamp = async (): Promise<Answer<number>> =>
  TIME_URL ? map(check(await sender()(TIME_URL), isTime), ({currentTime}) => Math.floor(currentTime)) : none;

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
