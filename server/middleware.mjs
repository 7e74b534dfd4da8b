import {standIn} from './index.mjs';
import {samples} from './samples.mjs';
import {openStore} from './store.mjs';

/** Where the browser finds the stand-in: `src/platform/standIn.web.ts` knows it too. */
const PLACE = '/stand-in/';

async function readAll(stream) {
  const pieces = [];
  for await (const piece of stream) pieces.push(piece);
  return Buffer.concat(pieces);
}

/** Offers the stand-in to the app that `npm start` serves. What it keeps lies in the file. */
export function createMiddleware(file) {
  const answer = standIn(openStore(samples(), file));
  return async (request, response) => {
    const {method, headers, url} = request;
    const body = method === 'GET' ? undefined : await readAll(request);
    const address = new URL(url.slice(PLACE.length - 1), `http://${headers.host}`);
    const answered = await answer(
      new Request(address, {method, headers, body: body?.length ? body : undefined}),
    );
    response.writeHead(answered.status, Object.fromEntries(answered.headers));
    response.end(await answered.text());
  };
}
