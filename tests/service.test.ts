import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './bench.ts';
import { control } from './steps.ts';

const sermons = '/?device=web&root=Specimens&props={"page":"loading"}';

const says = (page: Page, text: string) => page.getByText(text, { exact: true }).waitFor();

/** All that the browser keeps, but for the protected store. */
const storedInTheClear = (page: Page) =>
  page.evaluate(() =>
    JSON.stringify(Object.entries(localStorage).filter(([name]) => !name.startsWith('protected:'))),
  );

journey(
  'what people saw last is there at once, what is new follows, and it outlives the network',
  { path: sermons, expectedErrors: /ERR_CONNECTION_REFUSED/ },
  async ({ page, services }) => {
    await says(page, 'Up to date');
    await says(page, 'Right Paths');

    await control(services, 'PATCH', 'data', {
      'media-items': [{ id: 'right-paths', title: 'Righter Paths' }],
    });
    await control(services, 'POST', 'faults', { path: '/media/*', delayMs: 1500, times: 1 });
    await page.reload();
    await says(page, 'Looking for newer ones');
    await says(page, 'Right Paths');
    await says(page, 'Righter Paths');
    await says(page, 'Up to date');

    const requests = await control(services, 'GET', 'requests');
    const tokens = requests.filter(({ path }: any) => path === '/tokens/v1/token');
    assert.equal(tokens.length, 1);
    const stored = await storedInTheClear(page);
    assert.match(stored, /Righter Paths/);
    assert.doesNotMatch(stored, /Bearer|eyJ/);

    // a week later, where no signal reaches
    await page.evaluate(() => {
      localStorage.setItem('protected:guest_token_expiration_timestamp', '1');
    });
    await services.close();
    await page.reload();
    await says(page, 'As you last saw them');
    await says(page, 'Righter Paths');
  },
);

journey(
  'of two lists asked for in turn the later one stays, whichever comes first',
  { path: sermons },
  async ({ page, services }) => {
    await says(page, 'Up to date');
    const titles = () => page.getByText(/Paths|Valley|Shepherd/).allTextContents();
    const newestFirst = await titles();

    await control(services, 'POST', 'faults', { path: '/media/*', delayMs: 1500, times: 1 });
    await page.getByRole('button', { name: 'By title' }).click();
    await page.getByRole('button', { name: 'Newest first' }).click();
    await says(page, 'Up to date');
    await page.waitForTimeout(2000);
    assert.deepEqual(await titles(), newestFirst);
  },
);

journey(
  'in a full browser old pages give way to the token and to the newest page',
  { path: sermons },
  async ({ page }) => {
    await says(page, 'Up to date');
    await page.evaluate(() => {
      localStorage.clear();
      const fill = (size: number, count = 0): void => {
        try {
          localStorage.setItem(`downloader:old ${size} ${count}`, 'x'.repeat(size));
          fill(size, count + 1);
        } catch {
          if (size > 1) fill(size >> 3);
        }
      };
      fill(1 << 18);
    });
    await page.reload();
    await says(page, 'Up to date');
    await page.waitForFunction(() => {
      const names = Object.keys(localStorage);
      return (
        names.includes('protected:guest_token') && names.some(name => /^downloader:http/.test(name))
      );
    });
  },
);
