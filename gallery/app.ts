import type {Page} from '@playwright/test';
import type {Bars} from '../e2e/bars';
import type {Picture, Stored} from './picture';

/** The day on which all pictures are taken. */
export const TODAY = new Date('2026-07-22T18:00:00+08:00');

/** Runs in the page: makes the app's store anew with these documents. */
async function fillStore(documents: [key: string, text: string][]) {
  const done = (request: IDBRequest) =>
    new Promise((resolve, reject) => {
      request.onsuccess = resolve;
      request.onerror = () => reject(request.error);
    });
  await done(indexedDB.deleteDatabase('stridon'));
  const opening = indexedDB.open('stridon');
  opening.onupgradeneeded = () => opening.result.createObjectStore('documents');
  await done(opening);
  const writing = opening.result.transaction('documents', 'readwrite');
  for (const [key, text] of documents) writing.objectStore('documents').put(text, key);
  await new Promise(resolve => {
    writing.oncomplete = resolve;
  });
  opening.result.close();
}

/** Starts the app with nothing stored but these documents. */
export async function openApp(page: Page, stored: Stored) {
  // A page of the same origin on which the app doesn't run.
  await page.goto('/metadata.json');
  const documents = Object.entries(stored).map(([key, document]) => [key, JSON.stringify(document)]);
  await page.evaluate(fillStore, documents as [string, string][]);
  await page.clock.setSystemTime(TODAY);
  await page.goto('/');
  await page.getByRole('tab').first().waitFor();
}

type Container = {
  resetRoot: (state: object) => void;
  getRootState: () => {routes: {name: string}[]};
  getCurrentRoute: () => {name: string} | undefined;
};

/** Runs in the page: React Navigation hands its container down by context, where it is found without the app's help. */
function findNavigation(): Container {
  type Node = {memoizedProps?: {value?: Partial<Container>}; child: Node | null; sibling: Node | null};
  const root = document.getElementById('root') as unknown as Record<string, Node>;
  const key = Object.keys(root).find(name => name.startsWith('__reactContainer')) ?? '';
  const waiting: (Node | null)[] = [root[key]];
  while (waiting.length > 0) {
    const node = waiting.pop();
    if (!node) continue;
    const container = node.memoizedProps?.value;
    if (container?.resetRoot) return container as Container;
    waiting.push(node.sibling, node.child);
  }
  throw new Error('The navigation was not found in the page.');
}

/** Runs in the page: resolves when nothing has changed for a while, or when that takes too long, as with a clock. */
const settle = (quiet: number) =>
  new Promise<void>(resolve => {
    const end = () => {
      observer.disconnect();
      resolve();
    };
    const latest = setTimeout(end, 2000);
    let next = setTimeout(end, quiet);
    const observer = new MutationObserver(() => {
      clearTimeout(next);
      next = setTimeout(() => {
        clearTimeout(latest);
        end();
      }, quiet);
    });
    observer.observe(document, {subtree: true, childList: true, attributes: true, characterData: true});
  });

/** Code on its way, screens that wait for it or for their records, and maps without their lines. */
const UNFINISHED =
  'head > script[src], [aria-label=正在加载]:visible, .maplibregl-map:not([data-map=ready]):visible';

/** Waits until the screen is whole and stands still. A busy machine takes longer over it. */
async function comeToRest(page: Page, quiet: number) {
  const latest = Date.now() + 20_000;
  do await page.evaluate(settle, quiet);
  while ((await page.locator(UNFINISHED).count()) > 0 && Date.now() < latest);
}

/** Opens a screen above the main one and answers the name of the one that is in front then. */
export async function show(
  page: Page,
  {screen, params, press = [], act}: Picture,
): Promise<string | undefined> {
  const navigation = await page.evaluateHandle(findNavigation);
  await navigation.evaluate(
    (container, [name, given]) => {
      const [main] = container.getRootState().routes;
      const routes = name === 'MainTab' ? [{name, params: given}] : [main, {name, params: given}];
      container.resetRoot({index: routes.length - 1, routes});
    },
    [screen, params] as [string, unknown],
  );
  await comeToRest(page, 250);
  await comeToRest(page, 150);
  for (const name of press) {
    await page.getByRole('button', {name}).first().click();
    await comeToRest(page, 150);
  }
  if (act) {
    await act(page);
    await comeToRest(page, 150);
  }
  return navigation.evaluate(container => container.getCurrentRoute()?.name);
}

/** Runs in the page: the points by which its longest list or text is higher than what is seen of it. */
const hiddenHeight = () => {
  const dialogs = document.querySelectorAll('[aria-modal=true],dialog[open]');
  const front = [...dialogs].at(-1) ?? document;
  const scrolling = [...front.querySelectorAll('*')].filter(
    element => /auto|scroll/.test(getComputedStyle(element).overflowY) && element.checkVisibility(),
  );
  return Math.max(0, ...scrolling.map(element => element.scrollHeight - element.clientHeight));
};

/** Points of the window's height while it is unrolled. */
const HIGHEST = 2600;

/** Makes the window higher until everything that scrolls is seen, to a limit. A list of a given height stays as it is. */
export async function unroll(page: Page) {
  let hidden = await page.evaluate(hiddenHeight);
  for (let round = 0; round < 3 && hidden > 0; round++) {
    const size = page.viewportSize();
    if (!size || size.height >= HIGHEST) return;
    await page.setViewportSize({...size, height: Math.min(HIGHEST, size.height + hidden)});
    await comeToRest(page, 150);
    const rest = await page.evaluate(hiddenHeight);
    if (rest >= hidden) return page.setViewportSize(size);
    hidden = rest;
  }
}

/** Draws the system's bars. They take the touches, so what lies under them is found among the faults. */
export const drawBars = (page: Page, bars: Bars) =>
  page.evaluate(heights => {
    for (const [edge, height] of Object.entries(heights)) {
      const bar = document.createElement('div');
      bar.style.cssText = `position: fixed; left: 0; right: 0; ${edge}: 0; height: ${height}px; z-index: 99999; background: #0003`;
      document.body.append(bar);
    }
  }, bars);
