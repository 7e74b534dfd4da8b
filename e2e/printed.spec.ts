import {expect, type Page, test} from '@playwright/test';
import {openApp} from './app';

declare global {
  interface Window {
    /** What the app last gave to the printer. */
    printed?: string;
  }
}

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});

const TABLES: {what: string; tool: string; act?: (page: Page) => Promise<unknown>; blocks: number}[] = [
  {what: 'a marathon at one pace', tool: '按「完赛时间」生成配速表', blocks: 2},
  {
    what: 'half a marathon at one pace',
    tool: '按「完赛时间」生成配速表',
    act: page => page.getByRole('tab', {name: '半马'}).click(),
    blocks: 1,
  },
  {
    what: 'a late checkpoint',
    tool: '「信念」配速表',
    act: page => page.getByRole('radio', {name: '8'}).click(),
    blocks: 1,
  },
  {
    what: 'a band for a marathon',
    tool: '定制马拉松配速表',
    act: page => button(page, '生成配速表').click(),
    blocks: 2,
  },
  {
    what: 'a band for half a marathon',
    tool: '定制马拉松配速表',
    act: async page => {
      await page.getByRole('radio', {name: '半程马拉松'}).click();
      await button(page, '生成配速表').click();
    },
    blocks: 1,
  },
];

for (const {what, tool, act, blocks} of TABLES) {
  test(`${what} is printed on one page`, async ({page}) => {
    await page.addInitScript(() => {
      window.print = () => {};
      const {set} = Object.getOwnPropertyDescriptor(HTMLIFrameElement.prototype, 'srcdoc') ?? {};
      Object.defineProperty(HTMLIFrameElement.prototype, 'srcdoc', {
        set(html: string) {
          window.printed = html;
          set?.call(this, html);
        },
      });
    });
    await openApp(page);
    await page.getByRole('tab', {name: '工具'}).click();
    await button(page, tool).click();
    await act?.(page);
    await button(page, 'pdf 分享').click();
    const html = await page.waitForFunction(() => window.printed).then(handle => handle.jsonValue());

    // As wide as the paper between its margins.
    await page.setViewportSize({width: 1008, height: 1152});
    await page.emulateMedia({media: 'print'});
    await page.setContent(html ?? '');
    const boxes = await page
      .locator('table')
      .evaluateAll(tables => tables.map(table => table.getBoundingClientRect().toJSON()));
    expect(boxes).toHaveLength(blocks);
    for (const [at, {left, right, bottom}] of boxes.entries()) {
      expect(left).toBeGreaterThanOrEqual(at > 0 ? boxes[at - 1].right : 0);
      expect(right).toBeLessThanOrEqual(1008);
      expect(bottom).toBeLessThanOrEqual(1152);
    }
    for (const paper of [{preferCSSPageSize: true}, {format: 'A4'}]) {
      const pdf = (await page.pdf(paper)).toString('latin1');
      expect(pdf.match(/\/Type \/Page\b/g)).toHaveLength(1);
    }
  });
}
