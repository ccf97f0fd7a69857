/*
 * Drives the pages of an event in a browser: opening one, adding it to the calendar, following its
 * address to a map, and reading it again while its details can't load. The journeys get a page and
 * the local services, and combine visible text with the recorded calls of the shell and with
 * injected faults.
 */
import assert from 'node:assert/strict';

import { journey } from './journey.ts';
import { pressLikeSafari } from './likeSafari.ts';
import { control, waitForText } from './steps.ts';

const phone = { path: '/?device=ios' };

/**
 * The dropped requests make the browser log this message, so the journey declares it as expected.
 */
const offline = { ...phone, expectedErrors: /Failed to load resource/ };

journey('an event opens from the home page, and goes into the calendar', phone, async setup => {
  const { page } = setup;
  await page.getByText('Soup for the street').click();
  await waitForText(page, '9 spots remaining');
  await page.getByRole('button', { name: 'Add to calendar' }).click();
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await waitForText(page, 'Event Added');
  await page.getByRole('button', { name: 'OK' }).click();

  await page.getByRole('button', { name: 'Register now' }).click();
  const opened = await page.evaluate(() => JSON.stringify(window.shell.calls));
  assert.match(opened, /register\.example\/supper/);
});

journey(
  'the address of an event opens the map, in Safari in the same tab',
  {},
  async ({ page, services }) => {
    const url = `${services.origin}/feeds/api/v1/event-detail/supper`;
    const props = JSON.stringify({ appKey: 'CHURCH', url });
    await page.goto(`/?device=web&root=Events&props=${props}`);
    const maps = 'https://maps.google.com/**';
    await page.context().route(maps, route => route.fulfill({ body: 'A map' }));
    const address = page.getByRole('link', { name: /Boulder/ });
    // The popup is awaited before the click starts, because the event could otherwise fire
    // unheard.
    const [tab] = await Promise.all([page.waitForEvent('popup'), address.click()]);
    await tab.waitForURL(maps);
    assert.equal(await tab.evaluate(() => opener), null);

    await pressLikeSafari(page);
    await address.click();
    await page.waitForURL(maps);
  },
);

journey('an event that was opened before shows without a connection', offline, async setup => {
  const { page, services } = setup;
  await page.getByText('Soup for the street').click();
  await waitForText(page, '9 spots remaining');
  // The fault matches the details of every event, so after the reload the text has to come from
  // what the first visit left behind.
  await control(services, 'POST', 'faults', { path: '/feeds/api/v1/event-detail/*', drop: true });
  await page.reload();
  await waitForText(page, '9 spots remaining');

  await page.getByRole('button', { name: 'Back' }).click();
  // This event was not opened before, so nothing can replace its failed request and the error
  // shows.
  await page.getByText('Youth weekend').click();
  await waitForText(page, 'Error code 504');
  await control(services, 'DELETE', 'faults');
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByRole('button', { name: 'Register' }).waitFor();
});
