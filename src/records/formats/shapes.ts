/**
 * What a value out of a foreign file has to look like: a test, a list of one shape, or a record whose fields, where they
 * are there, have theirs. Other fields may be anything, since nobody reads them.
 */
export type Shape = ((value: unknown) => boolean) | [Shape] | Fields;
export type Fields = {[field: string]: Shape};

export function fits(value: unknown, shape: Shape): boolean {
  if (typeof shape === 'function') return shape(value);
  if (Array.isArray(shape)) return Array.isArray(value) && value.every(each => fits(each, shape[0]));
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return false;
  return Object.entries(shape).every(([field, inner]) => {
    const part: unknown = Reflect.get(value, field);
    return part === undefined || part === null || fits(part, inner);
  });
}

/** A text, a number or a flag: what may be shown as it is. */
const isPlain = (value: unknown) => typeof value !== 'object';
const isText = (value: unknown) => typeof value === 'string';
/** No figure of a run comes near the limit; the largest are times in milliseconds. */
export const isNumber = (value: unknown) => typeof value === 'number' && Math.abs(value) < 1e15;
/** Ids become parts of keys and addresses. */
export const isId = (value: unknown) => isPlain(value) && /^[\w-]*$/.test(String(value));
export const isKey = (value: unknown) => isId(value) && value !== '';

/** A record of such values, or a list of them. */
export const isFlat = (value: unknown) =>
  typeof value === 'object' &&
  value !== null &&
  Object.values(value).every(part => part === null || isPlain(part));

const all = (shape: Shape, fields: string[]): Fields =>
  Object.fromEntries(fields.map(field => [field, shape]));
export const texts = (...fields: string[]) => all(isText, fields);
export const numbers = (...fields: string[]) => all(isNumber, fields);
/** Fields that are texts in some files and numbers in others. */
export const plain = (...fields: string[]) => all(isPlain, fields);

/** A record that may lack its optional fields only. */
export const record =
  (needed: Fields, optional: Fields = {}): Shape =>
  value =>
    fits(value, {...needed, ...optional}) &&
    Object.keys(needed).every(field => (Reflect.get(Object(value), field) ?? null) !== null);

/** A point of a track in either form. */
export function isPoint(value: unknown): boolean {
  if (Array.isArray(value)) return isNumber(value[0]) && isNumber(value[1]) && isFlat(value);
  return fits(value, record(numbers('latitude', 'longitude'))) && isFlat(value);
}

export const PLAN_ROWS: Shape = [
  {
    ...texts('pace', 'planTime', 'time1k'),
    ...numbers('distance', 'plusMinus'),
    ...plain('count', 'rest', 'second1k'),
  },
];
