import {isSafeAddress} from './addresses';
import {type Answer, found, malformed, unreachable} from './answer';

type Question = {
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  headers?: Record<string, string>;
  /** Sent as JSON. */
  body?: object;
};

/** Asks an address of the cloud and answers the JSON that comes back. */
export type Send = (address: string, question?: Question) => Promise<Answer<unknown>>;

/** Servers write null into fields that a record lacks. */
function withoutNull(this: unknown, _field: string, value: unknown): unknown {
  return value === null && !Array.isArray(this) ? undefined : value;
}

/** Milliseconds until a request is given up, its answer's text included. */
const TIME_LIMIT = 20_000;
/** Characters; the points of the longest run that a watch recorded need a tenth of that. */
const LONGEST_ANSWER = 50_000_000;

let requests = 0;
/** How many requests have gone out so far. */
export const countRequests = () => requests;

/**
 * Makes requests for somebody who may leave. When `ended` says so, they stop, and what waits for their answers never goes
 * on: a closed screen tells nothing and changes nothing. No answer comes before `ready`.
 */
export const sender =
  (ended?: AbortSignal, ready?: () => Promise<void>): Send =>
  async (address, question) => {
    const answer = await ask(address, question, ended);
    if (!ended?.aborted) await ready?.();
    return ended?.aborted ? new Promise(() => {}) : answer;
  };

async function ask(
  address: string,
  {method = 'GET', headers, body}: Question = {},
  ended?: AbortSignal,
): Promise<Answer<unknown>> {
  if (!isSafeAddress(address) || ended?.aborted) return unreachable;
  const stop = new AbortController();
  const end = () => stop.abort();
  const limit = setTimeout(end, TIME_LIMIT);
  ended?.addEventListener('abort', end);
  requests++;
  try {
    const response = await fetch(address, {
      method,
      headers: {'Content-Type': 'application/json', ...headers},
      body: body && JSON.stringify(body),
      signal: stop.signal,
    });
    if (!response.ok) return {is: 'refused', status: response.status};
    const text = await response.text();
    return text.length > LONGEST_ANSWER
      ? malformed
      : found(text === '' ? null : JSON.parse(text, withoutNull));
  } catch {
    return unreachable;
  } finally {
    clearTimeout(limit);
    ended?.removeEventListener('abort', end);
  }
}
