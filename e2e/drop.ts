import type {Page} from '@playwright/test';

/** Drops files on the app, which is how a browser shares them. */
export async function dropAll(page: Page, files: Record<string, string | Buffer>) {
  const contents = Object.entries(files).map(([name, content]) => [
    name,
    Buffer.from(content).toString('base64'),
  ]);
  const dataTransfer = await page.evaluateHandle(entries => {
    const transfer = new DataTransfer();
    for (const [name, content] of entries) {
      const bytes = Uint8Array.from(atob(content), character => character.charCodeAt(0));
      transfer.items.add(new File([bytes], name));
    }
    return transfer;
  }, contents);
  await page.dispatchEvent('body', 'drop', {dataTransfer});
}

export const drop = (page: Page, name: string, content: string) => dropAll(page, {[name]: content});
