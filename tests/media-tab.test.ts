/*
 * Tests the media tab: its rows for guests and for two users in turn, with and without a
 * connection, and the full list behind a row's title. The first journey loads a user's rows, cuts
 * the connection, and then relies on what the device has stored, so the order of its steps is
 * essential. The second one replaces the series in the services before it opens the list.
 */
import assert from 'node:assert/strict';

import { journey } from './journey.ts';
import { command, control, scrollUntil, signIn, waitForText } from './steps.ts';

const path = '/?device=ios&root=DynamicMedia&props={"listId":"media-tab"}';
const expectedErrors = /Failed to load resource|Unleash/;

journey(
  'a family tablet shows each person their own media, also without a connection',
  { path, expectedErrors },
  async ({ page, services }) => {
    await waitForText(page, 'Recently added');
    await waitForText(page, 'For hard days');
    assert.equal(await page.getByText('Continue playing').count(), 0);

    await signIn(page, 'evelyn-hart');
    await waitForText(page, '20 min left');
    await waitForText(page, 'Suggested for you');
    // The requests must have ended before the connection is cut, or the device might not have
    // stored all rows for the reload.
    await page.waitForLoadState('networkidle');

    await control(services, 'POST', 'faults', { path: '*', drop: true });
    await page.reload();
    await waitForText(page, '20 min left');
    await waitForText(page, 'A Quiet Soul');

    await command(page, { name: 'logout' });
    await page.getByText('Continue playing').waitFor({ state: 'detached' });
    await waitForText(page, 'For hard days');
    await control(services, 'DELETE', 'faults');
    await signIn(page, 'marcus-bell');
    await page.getByText('Tabitha and Her Needle').first().waitFor();
    assert.equal(await page.getByText('20 min left').count(), 0);
    assert.equal(await page.getByText('Suggested for you').count(), 0); // he has only one

    // the browser notices that the connection is back
    await page.context().setOffline(true);
    await page.context().setOffline(false);
    await page.waitForFunction(() => {
      const pictures = [...document.images];
      // A picture that failed to load has a `naturalWidth` of 0. The minimum count is needed
      // because `every` is true for an empty list.
      return pictures.length > 9 && pictures.every(({ naturalWidth }) => naturalWidth > 0);
    });
  },
);

journey(
  'the title of a row opens the whole list, which loads up to its end',
  { path, expectedErrors },
  async ({ page, services }) => {
    const series = Array.from({ length: 40 }, (_, index) => ({
      id: `series-${index}`,
      app_key: 'CHURCH',
      short_code: `serie${index}`,
      status: 'published',
      title: `Series ${index}`,
      published_at: `2020-01-01T00:00:${10 + index}Z`,
    }));
    await control(services, 'PATCH', 'data', { 'media-series': series });
    await page.getByRole('button', { name: 'Series', exact: true }).click();
    const list = page.getByRole('dialog');
    await list.getByText('Still Waters').waitFor();
    await page.mouse.move(200, 600);
    const last = list.getByText('Series 0', { exact: true });
    await scrollUntil(page, 600, () => last.isVisible());
    await list.getByRole('button', { name: 'Back' }).click();
    await list.waitFor({ state: 'detached' });
  },
);
