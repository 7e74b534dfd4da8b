import type {Page} from '@playwright/test';

/** Opens the app for the first time, as a user who agrees to the privacy policy. */
export async function openApp(page: Page) {
  await page.goto('/');
  await page.getByRole('checkbox', {name: '已阅读'}).click();
  await page.getByRole('button', {name: '同意', exact: true}).click();
}

/** Puts documents into the app's store, which is there once the app has been open. It shows them after a reload. */
export const fillStore = (page: Page, documents: Record<string, unknown>) =>
  page.evaluate(
    entries =>
      new Promise<void>((resolve, reject) => {
        const opening = indexedDB.open('stridon');
        opening.onerror = () => reject(opening.error);
        opening.onsuccess = () => {
          const writing = opening.result.transaction('documents', 'readwrite');
          for (const [key, text] of entries) writing.objectStore('documents').put(text, key);
          writing.oncomplete = () => {
            opening.result.close();
            resolve();
          };
          writing.onabort = () => reject(writing.error);
        };
      }),
    Object.entries(documents).map(([key, document]) => [key, JSON.stringify(document)]),
  );

/** All documents of the app's store whose key matches. */
export const readStore = (page: Page, key: RegExp) =>
  page.evaluate(
    pattern =>
      new Promise<unknown[]>((resolve, reject) => {
        const opening = indexedDB.open('stridon');
        opening.onerror = () => reject(opening.error);
        opening.onsuccess = () => {
          const documents = opening.result.transaction('documents').objectStore('documents');
          const found: unknown[] = [];
          documents.openCursor().onsuccess = ({target}) => {
            const cursor = (target as IDBRequest<IDBCursorWithValue | null>).result;
            if (!cursor) {
              opening.result.close();
              resolve(found);
              return;
            }
            if (new RegExp(pattern).test(String(cursor.key))) found.push(JSON.parse(cursor.value));
            cursor.continue();
          };
        };
      }),
    key.source,
  );
