import {API_KEY, MY_DOMAIN} from '@/shell/Constants';
import {id, isRecord, type Kind, number} from '@/shell/shapes';
import {type Answer, check, isList, malformed, none, readAs} from './answer';
import type {Send} from './request';

type Arguments = Record<string, string | number | boolean>;

const fieldOf = (value: unknown, name: string): unknown => Reflect.get(Object(value), name);
const hasError = (value: unknown) => isRecord(value) && 'error' in value;
const wroteNothing = (value: unknown) => fieldOf(value, 'count') === 0;
/** How many records a change wrote: without that nothing is done. */
export const written: Kind<number | undefined> = value => number(fieldOf(value, 'count')) || undefined;
/** An empty id would find a stranger's record. */
const lacksId = (names: object) =>
  Object.entries(names).some(([name, value]) => /(Id|No)$/.test(name) && value === '');

/** The app's own server: a path for each operation. */
export type OwnServer = ReturnType<typeof openOwnServer>;

export function openOwnServer(send: Send) {
  const headers = {APIKey: API_KEY};

  /** The server tells of a missing record in the answer's text. */
  const settle = (answer: Answer<unknown>): Answer<unknown> =>
    answer.is === 'found' && (hasError(answer.value) || wroteNothing(answer.value)) ? none : answer;

  const post = async (path: string, body: object): Promise<Answer<unknown>> =>
    settle(await send(`${MY_DOMAIN}${path}`, {method: 'POST', headers, body}));

  async function get(path: string, query: Arguments = {}): Promise<Answer<unknown>> {
    if (lacksId(query)) return none;
    const parameters = new URLSearchParams(Object.entries(query).map(([key, value]) => [key, `${value}`]));
    return settle(await send(`${MY_DOMAIN}${path}?${parameters}`, {headers}));
  }

  return {
    get,
    /** A list may be empty, but it is there: an error in its place is a failure. */
    async getList(path: string, query?: Arguments): Promise<Answer<unknown[]>> {
      if (query && lacksId(query)) return none;
      const answer = check(await get(path, query), isList);
      return answer.is === 'none' ? malformed : answer;
    },
    post,
    /** Stores a record and answers its id, which lies under `name`. */
    async put(path: string, body: object, name: string): Promise<Answer<string>> {
      if (lacksId(body)) return none;
      const answer = readAs(await post(path, body), value => id(fieldOf(value, name)));
      return answer.is === 'none' ? malformed : answer;
    },
    /** Changes the record that `names` tells: {deviceId: '…'}. */
    change: async (path: string, names: Arguments, fields: object): Promise<Answer<unknown>> =>
      lacksId(names) ? none : readAs(await post(path, {...names, ...fields}), written),
  };
}
