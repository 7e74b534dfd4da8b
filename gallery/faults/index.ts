import type {Page} from '@playwright/test';
import {findControlFaults} from './controls';
import {type Fault, lookAround} from './sight';
import {findTextFaults} from './texts';

export type {Fault};

/** Which texts are cut off or lie over others, and which controls can't be touched. */
export async function findFaults(page: Page): Promise<Fault[]> {
  await page.evaluate(`window.sight = (${lookAround})()`);
  return [...(await page.evaluate(findTextFaults)), ...(await page.evaluate(findControlFaults))];
}
