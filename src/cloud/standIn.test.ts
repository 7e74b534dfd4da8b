import {createServer, request} from 'node:http';
import type {AddressInfo} from 'node:net';
import {afterAll, beforeAll, expect, test} from 'vitest';
import {createMiddleware} from '#server/middleware.mjs';

const server = createServer(createMiddleware());
let port = 0;
beforeAll(async () => {
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  ({port} = server.address() as AddressInfo);
});
afterAll(() => void server.close());

const statusOf = (path: string, headers: Record<string, string>, body?: string) =>
  new Promise(resolve => {
    const options = {port, path: `/stand-in/${path}`, headers, method: body ? 'POST' : 'GET'};
    request(options, answer => resolve(answer.resume().statusCode)).end(body);
  });

test.each([
  ['the app', 'localhost', 'same-origin', '', 201],
  ['the app in an old browser', 'localhost', undefined, '', 201],
  ['the app behind a proxy', 'localhost', 'same-origin', 'http://localhost:3000', 201],
  ['another site', 'localhost', 'cross-site', 'http://evil.test', 403],
  ['another program on this machine', 'localhost', 'same-site', 'http://localhost:3000', 403],
  ['another site in an old browser', 'localhost', undefined, 'http://evil.test', 403],
  ['a page without an origin', 'localhost', undefined, 'null', 403],
  ['a site whose name leads to this machine', 'evil.test', 'same-origin', '', 403],
])('what %s sends to the stand-in', async (_, name, site, other, status) => {
  const host = `${name}:${port}`;
  const headers = {host, origin: other || `http://${host}`, ...(site && {'sec-fetch-site': site})};
  expect(await statusOf('1/classes/device', headers, '{"nickName":"跑者"}')).toBe(status);
});

test('the login leads back to pages alone', async () => {
  const login = (back: string) => statusOf(`oauth2/authorize?redirect_uri=${encodeURIComponent(back)}`, {});
  expect(await login('http://localhost/connected.html')).toBe(200);
  expect(await login('javascript:alert(1)//')).toBe(404);
});
