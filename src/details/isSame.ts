type Fields = Record<string, unknown>;
const hasFields = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** Whether two records hold the same, however deep: what a row shows is made anew with every change of the run. */
export function isSame(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!hasFields(a) || !hasFields(b)) return false;
  const names = Object.keys(a);
  return names.length === Object.keys(b).length && names.every(name => isSame(a[name], b[name]));
}
