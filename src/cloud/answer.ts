import type {SaveCode} from '@/shell/LocalStore';
import type {Kind} from '@/shell/shapes';

/** What became of a question to the cloud: an answer, nothing there, or a failure. */
export type Answer<Value> = {is: 'found'; value: Value} | {is: 'none'} | Failure;

/** Why the cloud gave nothing. */
export type Failure =
  /** No answer, or one that isn't the cloud's: networks that want a login send a page of their own. */
  | {is: 'unreachable'}
  | {is: 'refused'; status: number}
  /** An answer that lacks what was asked for. */
  | {is: 'malformed'};

/** Why something wasn't done: the cloud, the phone's store, which takes nothing more, or the thing itself. */
export type Obstacle = Failure | {is: 'unstored'} | {is: 'unfit'; why: string};

export const none = {is: 'none'} as const;
export const unreachable = {is: 'unreachable'} as const;
export const malformed = {is: 'malformed'} as const;
export const found = <Value>(value: Value) => ({is: 'found', value}) as const;
export const unfit = (why: string) => ({is: 'unfit', why}) as const;

export const hasFailed = (answer: Answer<unknown> | Obstacle): answer is Obstacle =>
  answer.is !== 'found' && answer.is !== 'none';

/** Statuses that tell of the way to the cloud, or of its state, and not of what was asked. */
const OUTAGES = [401, 429, 502, 503, 504];

/** Whether the next question would most likely fare the same. */
export const isOutage = (obstacle: Obstacle): boolean =>
  obstacle.is === 'refused'
    ? OUTAGES.includes(obstacle.status)
    : obstacle.is === 'unreachable' || obstacle.is === 'unstored';

/** Why the phone's store didn't take something: it takes nothing more, or only this is nothing for it. */
export const notStored = (code: SaveCode | 1): Obstacle =>
  code === -3 ? {is: 'unstored'} : unfit(code === -2 ? '数据太大，不能保存' : '数据格式错误');

/** Makes something else of what was found. */
export const map = <Value, Other>(answer: Answer<Value>, make: (value: Value) => Other): Answer<Other> =>
  answer.is === 'found' ? found(make(answer.value)) : answer;

/** Reads an answer field by field: see `shell/shapes.ts`. An empty text isn't the cloud's. */
export function readAs<Value>(answer: Answer<unknown>, kind: Kind<Value | undefined>): Answer<Value> {
  if (answer.is !== 'found') return answer;
  const value = kind(answer.value);
  if (value !== undefined) return found(value);
  return answer.value === null ? unreachable : malformed;
}

/** What doesn't look as it must is no answer. */
export const check = <Value>(
  answer: Answer<unknown>,
  isValue: (value: unknown) => value is Value,
): Answer<Value> => readAs(answer, value => (isValue(value) ? value : undefined));

export const isList = (value: unknown): value is unknown[] => Array.isArray(value);

export const firstOf = (answer: Answer<unknown>): Answer<unknown> => {
  const list = check(answer, isList);
  return list.is === 'found' && list.value.length === 0 ? none : map(list, ([first]) => first);
};

/** A failure in words that tell a runner what to do. */
export function explain(obstacle: Obstacle): string {
  switch (obstacle.is) {
    case 'refused':
      return `服务器繁忙，请稍后再试；\r\nCode:${obstacle.status}`;
    case 'malformed':
      return '服务器的回答有误，请稍后再试';
    case 'unstored':
      return '手机存储读写失败';
    case 'unfit':
      return obstacle.why;
    default:
      return '网络链接失败，请稍后再试';
  }
}
