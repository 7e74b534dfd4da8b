import {API_KEY, MY_DOMAIN} from '@/shell/Constants';
import {isRecord} from '@/shell/shapes';
import {type Answer, check, isList, none, unreachable} from './answer';
import type {Send} from './request';

type Arguments = Record<string, string | number | boolean>;

const hasError = (value: unknown) => isRecord(value) && 'error' in value;
const wroteNothing = (value: unknown) => Reflect.get(Object(value), 'count') === 0;
/** An empty id would find a stranger's record. */
const lacksId = (names: Arguments) =>
  Object.entries(names).some(([name, value]) => name.endsWith('Id') && value === '');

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
      const answer = check(await get(path, query), isList);
      return answer.is === 'none' ? unreachable : answer;
    },
    post,
    /** Changes the record that `id` names: {deviceId: '…'}. */
    change: async (path: string, id: Arguments, fields: object): Promise<Answer<unknown>> =>
      lacksId(id) ? none : post(path, {...id, ...fields}),
  };
}
