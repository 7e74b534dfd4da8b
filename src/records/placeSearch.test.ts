/*
 * Runs the place search against a local HTTP server instead of the real service, so that encoding,
 * status codes and broken bodies pass through a real fetch. A test first loads the client, then
 * sets the reply that the server will give, calls a search, and may look at the last request. Both
 * the reply and that request are shared by the whole file, so the tests can't run side by side.
 */
import {createServer, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest';

/** The service as it answers here, and the last request that it got. */
let answer: (response: ServerResponse) => void;
let asked: URL | undefined;
const server = createServer((request, response) => {
  asked = new URL(request.url ?? '', 'http://localhost');
  answer(response);
});
const json = (body: unknown) => (response: ServerResponse) => void response.end(JSON.stringify(body));
const refusal = (response: ServerResponse) => void response.writeHead(503).end();
/**
 * The status is 200 but the JSON breaks off, so it is the parsing that throws, not the check of
 * the response.
 */
const cut = (response: ServerResponse) => void response.end('{"status":"1","po');

/**
 * Loads a fresh copy of the module for each caller, since the time until which no address is asked
 * for lives in a module variable and would silence later tests. The stubs must come before the
 * import, so that values read while loading see them.
 */
async function client(key = '0123456789abcdef0123456789abcdef') {
  vi.resetModules();
  vi.stubEnv('EXPO_PUBLIC_AMAP_WEB_KEY', key);
  vi.stubEnv('EXPO_PUBLIC_AMAP_WEB_URL', `http://127.0.0.1:${(server.address() as AddressInfo).port}`);
  return import('./placeSearch');
}

beforeAll(() => new Promise<void>(ready => server.listen(0, '127.0.0.1', ready)));
afterAll(() => void server.closeAllConnections());
afterAll(() => new Promise(done => server.close(done)));
beforeEach(() => {
  asked = undefined;
});

test('finds the first place for a keyword', async () => {
  const {SearchMap} = await client();
  answer = json({
    status: '1',
    count: '1',
    pois: [{name: '天安门', type: '景点', address: [], location: '116.397,39.909'}],
  });
  // The service gives longitude first, so the two numbers change places here. The empty list given
  // as address becomes an empty text.
  expect(await SearchMap('天安门 & 广场')).toEqual({
    position: {latitude: 39.909, longitude: 116.397},
    name: '天安门',
    type: '景点',
    address: '',
  });
  expect(asked?.pathname).toBe('/v3/place/text');
  expect(asked?.searchParams.get('keywords')).toBe('天安门 & 广场');
  expect(asked?.searchParams.get('key')).toHaveLength(32);
});

// An empty location splits into a single part, which leaves the latitude undefined; the sum is
// then NaN, and the search reports a failed connection rather than a place at 0.
test.each([
  ['nothing found', json({status: '1', count: '0', pois: []}), ''],
  ['a refused key', json({status: '0', info: 'INVALID_USER_KEY'}), ''],
  ['a busy server', refusal, '\n服务器繁忙，请稍后再试；\r\nCode:503'],
  ['half an answer', cut, '\n网络链接失败'],
  ['a place without a position', json({status: '1', count: '1', pois: [{location: ''}]}), '\n网络链接失败'],
])('no place, and the reason why: %s', async (_, given, reason) => {
  const {SearchMap} = await client();
  answer = given;
  expect(await SearchMap('西湖')).toBe(reason);
});

const address = (formatted_address: unknown, addressComponent = {}) =>
  json({status: '1', regeocode: {formatted_address, addressComponent}});

// Province and township are cut out of the text wherever they first occur. Where they come as
// empty lists, nothing is cut.
test.each([
  [
    'without province and township',
    address('北京市朝阳区望京街道阜通东大街6号', {province: '北京市', township: '望京街道'}),
    '朝阳区阜通东大街6号',
  ],
  ['with parts that are missing', address('公海', {province: [], township: []}), '公海'],
  ['from a list', address(['滨江']), '滨江'],
  ['unknown', address([]), ''],
  ['refused', json({status: '0'}), ''],
  ['from a busy server', refusal, ''],
  ['cut off', cut, ''],
])('the address of a point: %s', async (_, given, expected) => {
  const {SearchAddress} = await client();
  answer = given;
  expect(await SearchAddress(116.48, 39.99)).toBe(expected);
  expect(asked?.searchParams.get('location')).toBe('116.48,39.99');
});

test('a service that never answers holds nobody up, and an import only once', async () => {
  const {SearchAddress} = await client();
  // Only the timers are faked: the request still needs the real network, and the silence is
  // reckoned with the real Date.
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']});
  const arrived = new Promise<void>(resolve => {
    answer = () => resolve();
  });
  const name = SearchAddress(116.48, 39.99);
  // The clock may move only once the request has arrived, otherwise the abort could come before
  // the server has seen it. 10 s is past the limit of 8 s.
  await arrived;
  vi.advanceTimersByTime(10_000);
  vi.useRealTimers();
  expect(await name).toBe('');

  asked = undefined;
  // The second call comes within the 60 s of silence, so it returns at once and the server sees no
  // request.
  expect([await SearchAddress(116.48, 39.99), asked]).toEqual(['', undefined]);
  // 61 s later the silence is over, and the next call asks again.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
  answer = address('滨江');
  expect(await SearchAddress(116.48, 39.99)).toBe('滨江');
  vi.restoreAllMocks();
});

test('without a key nothing is asked', async () => {
  const {SearchMap, SearchAddress} = await client('');
  expect([await SearchMap('西湖'), await SearchAddress(120, 30), asked]).toEqual(['', '', undefined]);
});
