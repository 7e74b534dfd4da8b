import {isEmpty} from './values';

/** A number, or a text that may start with one: "12abc" counts as 12. */
export type NumberLike = number | string | null | undefined;

function readNumber(value: NumberLike): number {
  return typeof value === 'number' ? value : Number.parseFloat(value ?? '');
}

function readInteger(value: NumberLike): number {
  return typeof value === 'number' ? Math.trunc(value) : Number.parseInt(value ?? '', 10);
}

/** The whole number at the start of the value, 0 when there is none. */
function parseWholeNumber(value: NumberLike): number {
  const whole = readInteger(value);
  return Number.isFinite(whole) ? whole + 0 : 0;
}

export {parseWholeNumber as parseInt};

export function ceil(value: NumberLike): number {
  return Number.isFinite(readInteger(value)) ? Math.ceil(readNumber(value)) + 0 : 0;
}

/** The value as a number from 0 up; nothing for what isn't one. */
export function numberFromZero(value: NumberLike): number | undefined {
  const number = String(value ?? '').trim() === '' ? Number.NaN : Number(value);
  return number >= 0 && Number.isFinite(number) ? number : undefined;
}

/** The number with exactly so many decimals, or 0 when the value doesn't start with a number. */
export function rpadDecimalByZero(value: NumberLike, decimals: number): string | 0 {
  const number = readNumber(value);
  return Number.isNaN(number) ? 0 : number.toFixed(decimals);
}

/** Cut, not rounded, to two decimals: enough for an elevation. */
export function toShortEle(value: NumberLike): number | null {
  if (isEmpty(value)) return null;
  const short = Number.parseFloat(String(value).replace(/(\.\d\d)\d+/, '$1'));
  return Number.isNaN(short) ? null : short;
}

export function delNoNumber(text: string): string {
  return text.replace(/[^0-9]/g, '');
}

export function delNoNumberComma(text: string): string {
  return text.replace(/[^0-9,]/g, '');
}

/** Digits with at most one other character between or behind them: 12, 12.5, 12. */
export function isNumber(text: string): boolean {
  return /^\d+(?:\D\d*)?$/.test(text);
}

/** With zeros in front: "07". */
export function pad(number: number | string, length = 2): string {
  return String(number).padStart(length, '0');
}

export function ToInt_PlusMinus(number: number): string | 0 {
  if (number === 0) return 0;
  return number < 0 ? `- ${-number}` : `+ ${number}`;
}

export function GetPercent(fraction: number | undefined): string {
  if (fraction === undefined || Number.isNaN(fraction)) return '-';
  return fraction <= 0 ? '0%' : `${Math.round(fraction * 100)}%`;
}

export function GetPercent2(part: number | undefined, whole: number | undefined): string {
  if (part === undefined || whole === undefined || Number.isNaN(part) || Number.isNaN(whole)) return '-';
  return whole <= 0 ? '0%' : `${Math.round((part / whole) * 1000) / 10}%`;
}
