import type {Page} from '@playwright/test';

/** Drops a file on the app, which is how a browser shares one. */
export async function drop(page: Page, name: string, content: string) {
  const dataTransfer = await page.evaluateHandle(
    ([fileName, text]) => {
      const transfer = new DataTransfer();
      transfer.items.add(new File([text], fileName));
      return transfer;
    },
    [name, content],
  );
  await page.dispatchEvent('body', 'drop', {dataTransfer});
}
