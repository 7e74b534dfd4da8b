import {answerArticles} from './articles.mjs';
import {answerBmob} from './bmob.mjs';
import {answerOwnServer} from './ownServer.mjs';
import {answerWatchPlatform} from './watchPlatform.mjs';

/** The time of the network, by which phones with a wrong clock judge what is open. */
const answerTime = (_store, _request, {pathname}) =>
  pathname === '/time' ? {body: {currentTime: Date.now()}} : undefined;

/**
 * Stands in for the cloud: both back ends, the watch platform and the time, over one store of records. Tests call it as it is, with
 * a store of their own, and wrap it to make it slow, broken or hostile; `npm start` offers it to the browser.
 *
 * @param {import('./store.mjs').Store} store
 * @returns {(request: Request) => Promise<Response>}
 */
export const standIn = store => async request => {
  const url = new URL(request.url);
  for (const answer of [answerBmob, answerOwnServer, answerWatchPlatform, answerArticles, answerTime]) {
    const {status = 200, body, html} = (await answer(store, request, url)) ?? {};
    if (html) return new Response(html, {status, headers: {'Content-Type': 'text/html; charset=utf-8'}});
    if (body !== undefined) return Response.json(body, {status});
  }
  return Response.json({error: url.pathname}, {status: 404});
};
