import {type Fields, fits, PLAN_ROWS} from '@/records/formats/shapes';
import type {PlanItem, Workout} from '@/types/plan';

/*
 * What fields of the cloud's records have to look like. Their texts are kept on the phone, some of them in the settings:
 * one of hostile length would keep everything else from being stored.
 */

const LONGEST_LINE = 1000;
const LONGEST_PAGE = 100_000;

export const isLine = (value: unknown): value is string =>
  typeof value === 'string' && value.length <= LONGEST_LINE;
export const isPage = (value: unknown): value is string =>
  typeof value === 'string' && value.length <= LONGEST_PAGE;
export const isFlag = (value: unknown) => typeof value === 'boolean';
export const isNumber = (value: unknown) => Number.isFinite(value);

/** Ids become parts of addresses and of keys. */
export const isId = (value: unknown): value is string =>
  typeof value === 'string' && /^[\w-]{1,64}$/.test(value);

const all = (shape: Fields[string], names: string[]): Fields =>
  Object.fromEntries(names.map(name => [name, shape]));
export const lines = (...names: string[]) => all(isLine, names);
export const pages = (...names: string[]) => all(isPage, names);
export const flags = (...names: string[]) => all(isFlag, names);

/** A document that one back end holds as a JSON text and the other as it is; undefined when it can't be read. */
export function readJson(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return undefined;
  }
}

export const isWorkout = (value: unknown): value is Workout & {planList: PlanItem[]} =>
  fits(value, {planList: PLAN_ROWS}) && Array.isArray(Reflect.get(Object(value), 'planList'));
