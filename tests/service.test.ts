/*
 * Tests how downloaded data is kept in the browser's storage: shown at once, renewed, used
 * offline, and given up when space runs out. The journeys share a page with a list of sermons,
 * whose status text tells when loading has ended. Delays on the media requests hold a response
 * back long enough to see the state before it, or to let a later request overtake it.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, waitForText } from './steps.ts';

const sermons = '/?device=web&root=Specimens&props={"page":"loading"}';

/** Everything in the browser's storage, except the protected entries. */
const readUnprotectedStorage = (page: Page) =>
  page.evaluate(() =>
    JSON.stringify(Object.entries(localStorage).filter(([name]) => !name.startsWith('protected:'))),
  );

journey(
  'a list shows its stored copy at once, then the current data, and works offline',
  { path: sermons, expectedErrors: /ERR_CONNECTION_REFUSED/ },
  async ({ page, services }) => {
    await waitForText(page, 'Up to date');
    await waitForText(page, 'Right Paths');

    // The title changes after the first visit has stored the old one, so the two names tell the
    // stored copy from the current data.
    await control(services, 'PATCH', 'data', {
      'media-items': [{ id: 'right-paths', title: 'Righter Paths' }],
    });
    // Without this delay, the stored copy could be replaced before the test has seen it.
    await control(services, 'POST', 'faults', { path: '/media/*', delayMs: 1500, times: 1 });
    await page.reload();
    await waitForText(page, 'Looking for newer ones');
    await waitForText(page, 'Right Paths');
    await waitForText(page, 'Righter Paths');
    await waitForText(page, 'Up to date');

    const requests = await control(services, 'GET', 'requests');
    const tokens = requests.filter(({ path }: any) => path === '/tokens/v1/token');
    // Two visits with one token request: the reload has to use the stored token.
    assert.equal(tokens.length, 1);
    const stored = await readUnprotectedStorage(page);
    assert.match(stored, /Righter Paths/);
    assert.doesNotMatch(stored, /Bearer|eyJ/);

    // offline, after the guest token has expired
    await page.evaluate(() => {
      // A time in the distant past, so the page finds its token expired just when it can't get a
      // new one.
      localStorage.setItem('protected:guest_token_expiration_timestamp', '1');
    });
    await services.close();
    await page.reload();
    await waitForText(page, 'As you last saw them');
    await waitForText(page, 'Righter Paths');
  },
);

journey(
  'a slow response never replaces the result of a later request',
  { path: sermons },
  async ({ page, services }) => {
    await waitForText(page, 'Up to date');
    const titles = () => page.getByText(/Paths|Valley|Shepherd/).allTextContents();
    const newestFirst = await titles();

    // Only the next media request is slow, which is the one for 'By title'. The one for 'Newest
    // first' starts later and is answered earlier.
    await control(services, 'POST', 'faults', { path: '/media/*', delayMs: 1500, times: 1 });
    await page.getByRole('button', { name: 'By title' }).click();
    await page.getByRole('button', { name: 'Newest first' }).click();
    await waitForText(page, 'Up to date');
    // Two seconds are longer than the delay of 1.5, so the slow response has arrived before the
    // titles are compared.
    await page.waitForTimeout(2000);
    assert.deepEqual(await titles(), newestFirst);
  },
);

journey(
  'when the browser storage is full, the token and the newest page replace old pages',
  { path: sermons },
  async ({ page }) => {
    await waitForText(page, 'Up to date');
    await page.evaluate(() => {
      localStorage.clear();
      // Fills the storage with ever smaller entries: 262144 characters until one fails, then an
      // eighth of that, and so on down to 1. After that not even a small entry fits. The count
      // keeps the names distinct, as an equal name would overwrite its entry instead of taking
      // more space.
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
    await waitForText(page, 'Up to date');
    // Repeated until it holds, because the page may be stored after its status has changed.
    await page.waitForFunction(() => {
      const names = Object.keys(localStorage);
      return (
        names.includes('protected:guest_token') && names.some(name => /^downloader:http/.test(name))
      );
    });
  },
);
