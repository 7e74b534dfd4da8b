/*
 * Turns seconds and metres into a pace per kilometre to show or speak: 250 seconds over 1000
 * metres are spoken as 4分10秒.
 */
import {GetPace} from '@/shell/CommonUtil';
import {speakTimeString} from '@/shell/spokenTexts';

export const NO_PACE = '-:--';

/** "4:10" */
export const paceOf = (seconds: number, metres: number) =>
  seconds > 0 ? GetPace(seconds, metres, NO_PACE) : NO_PACE;

/** "配速4分10秒" */
export const speakPace = (seconds: number, metres: number) =>
  `配速${speakTimeString((seconds / metres) * 1000)}`;
