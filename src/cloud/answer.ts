import type {Kind} from '@/shell/shapes';

/**
 * What became of a question to the cloud: an answer, nothing there, a refusal with its HTTP status, or no answer that
 * could be read.
 */
export type Answer<Value> =
  {is: 'found'; value: Value} | {is: 'none'} | {is: 'refused'; status: number} | {is: 'unreachable'};

export type Failure = Extract<Answer<never>, {is: 'refused' | 'unreachable'}>;

export const none = {is: 'none'} as const;
export const unreachable = {is: 'unreachable'} as const;
export const found = <Value>(value: Value) => ({is: 'found', value}) as const;

export const hasFailed = (answer: Answer<unknown>): answer is Failure =>
  answer.is === 'refused' || answer.is === 'unreachable';

/** Makes something else of what was found. */
export const map = <Value, Other>(answer: Answer<Value>, make: (value: Value) => Other): Answer<Other> =>
  answer.is === 'found' ? found(make(answer.value)) : answer;

/** What doesn't look as it must is no answer. */
export const check = <Value>(
  answer: Answer<unknown>,
  isValue: (value: unknown) => value is Value,
): Answer<Value> =>
  answer.is !== 'found' ? answer : isValue(answer.value) ? found(answer.value) : unreachable;

/** The same for what is read field by field: see `shell/shapes.ts`. */
export const readAs = <Value>(answer: Answer<unknown>, kind: Kind<Value | undefined>): Answer<Value> =>
  check(map(answer, kind), (value): value is Value => value !== undefined);

export const isList = (value: unknown): value is unknown[] => Array.isArray(value);

export const firstOf = (answer: Answer<unknown>): Answer<unknown> => {
  const list = check(answer, isList);
  return list.is === 'found' && list.value.length === 0 ? none : map(list, ([first]) => first);
};

/** A failure in words that tell a runner what to do. */
export const explain = (failure: Failure): string =>
  failure.is === 'refused'
    ? `服务器繁忙，请稍后再试；\r\nCode:${failure.status}`
    : '网络链接失败，请稍后再试';
