/*
 * The Bmob cloud's REST face. Every class is a collection, handed on with whatever conditions, orders and groupings a
 * query sends: none has code of its own.
 */

const PAGE = 100;
const LONGEST_PAGE = 1000;

const missing = {status: 404, body: {code: 101, error: 'object not found'}};

const only = keys => record => Object.fromEntries(keys.split(',').map(key => [key, record[key]]));

function countBy(records, field) {
  const counts = new Map();
  for (const record of records) counts.set(record[field], (counts.get(record[field]) ?? 0) + 1);
  return [...counts].map(([value, count]) => ({[field]: value, _count: count}));
}

/** @param {import('./store.mjs').Store} store @param {string} name @param {URLSearchParams} query */
function find(store, name, query) {
  const where = JSON.parse(query.get('where') ?? '{}');
  const order = query.get('order') ?? '';
  const limit = Math.min(LONGEST_PAGE, Number(query.get('limit') ?? PAGE));
  const [group, keys] = [query.get('groupby'), query.get('keys')];
  if (group) return countBy(store.find(name, {where, order}), group).slice(0, limit);
  const found = store.find(name, {where, order, limit, skip: Number(query.get('skip') ?? 0)});
  return keys ? found.map(only(keys)) : found;
}

/**
 * The answer, or undefined when the path belongs to somebody else.
 *
 * @param {import('./store.mjs').Store} store
 * @param {Request} request
 * @param {URL} url
 */
export async function answerBmob(store, request, {pathname, searchParams}) {
  const [, name, id = ''] = /^\/1\/classes\/(\w+)(?:\/([^/]+))?$/.exec(pathname) ?? [];
  if (!name) return undefined;
  const key = decodeURIComponent(id);
  switch (request.method) {
    case 'GET': {
      if (!id) return {body: {results: find(store, name, searchParams)}};
      const record = store.read(name, key);
      const keys = searchParams.get('keys');
      return record ? {body: keys ? only(keys)(record) : record} : missing;
    }
    case 'POST': {
      const {objectId, createdAt} = store.create(name, await request.json());
      return {status: 201, body: {objectId, createdAt}};
    }
    case 'PUT': {
      const changed = store.change(name, key, await request.json());
      return changed ? {body: {updatedAt: changed.updatedAt}} : missing;
    }
    case 'DELETE':
      return store.remove(name, key) ? {body: {msg: 'ok'}} : missing;
    default:
      return {status: 405, body: {error: request.method}};
  }
}
