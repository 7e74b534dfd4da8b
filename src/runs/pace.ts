import {ToPaceFormat} from '@/shell/CommonUtil';
import {speakTimeString} from '@/shell/spokenTexts';

export const NO_PACE = '-:--';

const secondsPerKm = (seconds: number, metres: number) => (seconds / metres) * 1000;

/** "4:10" */
export const paceOf = (seconds: number, metres: number) =>
  seconds > 0 && metres > 0 ? ToPaceFormat(secondsPerKm(seconds, metres)) : NO_PACE;

/** "配速4分10秒" */
export const speakPace = (seconds: number, metres: number) =>
  `配速${speakTimeString(secondsPerKm(seconds, metres))}`;
