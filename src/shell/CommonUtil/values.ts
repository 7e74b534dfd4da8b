/** Absent, null or the empty text. 0, false and empty lists are values. */
export function isEmpty(value: unknown): value is null | undefined | '' {
  return value === undefined || value === null || value === '';
}

/** The empty text in place of anything false, 0 included. */
export function parseUndefined<T>(value: T): NonNullable<T> | '' {
  return value || '';
}

export function parseUndefined2<T, D>(value: T, fallback: D): NonNullable<T> | D {
  return isEmpty(value) ? fallback : (value as NonNullable<T>);
}

export function decodeEmpty<T, D>(value: T, fallback: D): T | D {
  return value === '' ? fallback : value;
}

export function toBool<T>(value: T): T | false {
  return isEmpty(value) || value === 0 ? false : value;
}

/** A deep copy of plain data. */
export function copyJson<T>(value: T): T {
  return value === undefined ? value : JSON.parse(JSON.stringify(value));
}
