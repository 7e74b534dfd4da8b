import {GetSecond} from '@/shell/CommonUtil';
import {typedPace} from '@/shell/typing';

/** A field for "h:mm" or "m:ss" takes three digits. */
export const DIGITS = 3;

const digitsOf = (text: string) => text.replace(':', '').padEnd(DIGITS, '0');

/** What a field is worth while it is typed in: "4" is 4:00, "399" is 4:39. Minutes of "h:mm", seconds of "m:ss". */
export const worthOf = (text: string) => GetSecond(digitsOf(text));

/** How it stands when the field is left. */
export const tidyTime = (text: string) => typedPace(digitsOf(text)) ?? '0:00';
