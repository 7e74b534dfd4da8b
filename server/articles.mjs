const escapeSigns = text =>
  text.replace(/[&<>"]/g, sign => ({'&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;'})[sign]);

/**
 * The pages of the articles that a new store holds.
 *
 * @param {import('./store.mjs').Store} store
 * @param {Request} _request
 * @param {URL} url
 */
export function answerArticles(store, _request, {pathname}) {
  const [, classId, sortNo] = /^\/articles\/(\w+)\/(\d+)$/.exec(pathname) ?? [];
  const topic = classId && store.find('topic', {where: {classId, sortNo: Number(sortNo)}})[0];
  if (!topic) return undefined;
  const paragraphs = topic.paragraphs.map(text => `<p>${escapeSigns(text)}</p>`).join('\n');
  return {
    html: `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeSigns(topic.title)}</title><body style="font: 18px/1.7 sans-serif; max-width: 34em; margin: auto; padding: 1em">
<h1>${escapeSigns(topic.title)}</h1>
${paragraphs}</body></html>`,
  };
}
