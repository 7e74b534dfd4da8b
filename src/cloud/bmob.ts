import {BMOB_APP_ID, BMOB_DOMAIN, BMOB_REST_KEY} from '@/shell/Constants';
import {anything, id, line, list, needed, record} from '@/shell/shapes';
import {type Answer, type Failure, found, hasFailed, map, none, readAs} from './answer';
import type {Send} from './request';

type Query = {
  /** Fields with the values that they must have, or with conditions like {$gte: 5}. */
  where?: object;
  order?: string;
  limit?: number;
  skip?: number;
  keys?: string;
  groupby?: string;
  groupcount?: boolean;
};

const withResults = record({results: needed(list(anything))});
const withId = record({objectId: needed(id)});
/** A change is done when it has a time. */
const withTime = record({updatedAt: needed(line)});

/** Rows that a page holds when nobody asked for more, or when more were asked than a page can hold. */
const PAGE = 100;
const keyOf = (row: unknown) => Reflect.get(Object(row), 'objectId') ?? JSON.stringify(row);

/** The records of the Bmob cloud, class by class. */
export type Bmob = ReturnType<typeof openBmob>;

export function openBmob(send: Send) {
  const headers = {'X-Bmob-Application-Id': BMOB_APP_ID, 'X-Bmob-REST-API-Key': BMOB_REST_KEY};
  const place = (name: string) => `${BMOB_DOMAIN}/1/classes/${name}`;

  async function askOne(
    name: string,
    id: string,
    question: {method?: 'PUT' | 'DELETE'; body?: object} = {},
    query = '',
  ): Promise<Answer<unknown>> {
    // Without an id the address would be that of the whole class.
    if (!id) return none;
    const answer = await send(`${place(name)}/${encodeURIComponent(id)}${query}`, {headers, ...question});
    return answer.is === 'refused' && answer.status === 404 ? none : answer;
  }

  async function find(name: string, {where, ...query}: Query): Promise<Answer<unknown[]>> {
    const parameters = new URLSearchParams();
    if (where) parameters.set('where', JSON.stringify(where));
    for (const [key, value] of Object.entries(query)) {
      if (value !== undefined) parameters.set(key, String(value));
    }
    const answer = await send(`${place(name)}?${parameters}`, {headers});
    return map(readAs(answer, withResults), ({results}) => results);
  }

  /** All records that match, page by page, as far as they came; `failure` tells why the rest is missing. */
  async function findPages(name: string, query: Query): Promise<{rows: unknown[]; failure?: Failure}> {
    const rows = new Map<unknown, unknown>();
    const shortest = Math.min(query.limit ?? PAGE, PAGE);
    for (let skip = 0; ; ) {
      const page = await find(name, {...query, skip: skip || undefined});
      if (page.is !== 'found') return {rows: [...rows.values()], ...(hasFailed(page) && {failure: page})};
      const known = rows.size;
      for (const row of page.value) rows.set(keyOf(row), row);
      skip += page.value.length;
      if (page.value.length < shortest || rows.size === known) return {rows: [...rows.values()]};
    }
  }

  return {
    find,
    findPages,
    async findAll(name: string, query: Query): Promise<Answer<unknown[]>> {
      const {rows, failure} = await findPages(name, query);
      return failure ?? found(rows);
    },

    read: (name: string, id: string, keys?: string) =>
      askOne(name, id, {}, keys && `?${new URLSearchParams({keys})}`),

    /** Answers the id of the new record. */
    async create(name: string, fields: object): Promise<Answer<string>> {
      const answer = await send(place(name), {method: 'POST', headers, body: fields});
      return map(readAs(answer, withId), ({objectId}) => objectId);
    },

    /** Changes only the given fields; "data.name" leads into one. */
    change: async (name: string, id: string, fields: object) =>
      readAs(await askOne(name, id, {method: 'PUT', body: fields}), withTime),

    remove: (name: string, id: string) => askOne(name, id, {method: 'DELETE'}),
  };
}
