import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { control, handOverTokens, waitForText } from './steps.ts';

const expectedErrors = /Failed to load resource/;

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

/** The scheduled gifts that were changed: "MasterCard 4444: tithes 5170, 2027-01-10, 10". */
async function schedules(services: RunningServices) {
  const { schedules: changed } = await control(services, 'GET', 'ledger');
  return changed.map(({ method, funds, next, memo }: any) => ({ method, funds, next, memo }));
}

const openGift = (page: Page, text: string | RegExp) =>
  page.getByTestId('scheduled-gift').filter({ hasText: text }).click();

journey(
  'a donor changes only the note of a scheduled gift, and finds everything else as it was',
  { path: '/grace/account' },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await openGift(page, /^\$75.00 • monthlyTithes/);
    await page.getByPlaceholder(/Write a note/).fill('For Walter');
    await press(page, 'Update $77.55 gift');
    await waitForText(page, 'Gift updated');
    console.log(JSON.stringify(await schedules(services)));
    await openGift(page, /^\$75.00 • monthlyTithes/);
    assert.equal(await page.getByRole('textbox', { name: 'Total amount' }).first().inputValue(), '50');
  },
);
