/*
 * Six journeys take a kiosk from its first screen to a working setup, by a typed code or a scanned
 * link, and some go on through reloads, outages and removal by the church. They steer the service
 * with `control`, which sets faults, changes data and lists the requests received. Where the kiosk
 * has to recover by itself, the clock of the page is installed and run forward instead of waiting
 * a real minute. Local storage shows what the kiosk has kept, and two journeys write to it to
 * bring about a certain state.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, waitForText } from './steps.ts';

/**
 * Without a setup command in the props, the kiosk begins at "Get started".
 */
const path = '/?device=ios&root=CheckInKiosk&props={}';
const viewport = { width: 960, height: 600 };

async function enterCode(page: Page, appKey: string, code: string) {
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Enter code manually' }).click();
  await page.getByLabel('App Key').fill(appKey);
  // No button follows: filling in the code is enough to send it, so the app key has to be there
  // first.
  await page.getByRole('textbox', { name: 'Setup code' }).fill(code);
}

journey(
  'a volunteer sets a kiosk up, gives it a name and a type, and the church deletes it',
  { path, viewport, expectedErrors: /404/ },
  async ({ page, services }) => {
    await enterCode(page, 'church', '159263');
    await waitForText(page, 'Invalid app key or setup code. Please try again.');
    // A refused code must not leave an app key behind, or the tablet would look half set up. A
    // missing entry reads as undefined.
    assert.equal(await page.evaluate(() => localStorage.check_in_app_key), undefined);
    // Only the code is replaced. The app key is still in the form from the first try.
    await page.getByRole('textbox', { name: 'Setup code' }).fill('482615');

    await waitForText(page, /Main entrance/);
    await page.getByRole('button', { name: /Kiosk Type/ }).click();
    await page.getByRole('radio', { name: /Café/ }).click();
    await page.getByRole('button', { name: 'Save' }).click();
    await waitForText(page, /Printing is turned off/);

    await page.getByRole('button', { name: /Kiosk Device Name/ }).click();
    const name = page.getByRole('textbox', { name: 'Device name' });
    // An empty name must not be sent. If it were, its PATCH would stand between the last two
    // expected ones, and the check of `changes.at(-2)` below would fail.
    await name.fill('');
    await name.press('Enter');
    await name.fill('Tablet by the door');
    await page.getByRole('button', { name: 'Save' }).click();
    await waitForText(page, 'Tablet by the door');
    const requests = await control(services, 'GET', 'requests');
    const changes = requests.filter(({ method }: { method: string }) => method === 'PATCH');
    assert.deepEqual(changes.at(-1).body, { name: 'Tablet by the door' });
    assert.equal(changes.at(-2).body._embedded['kiosk-config'].id, 'cafe');

    await page.reload();
    await waitForText(page, 'Enter your kiosk passcode');
    // The device disappears after the kiosk has asked for the passcode and before it is typed, so
    // the kiosk has to notice the deletion at that point and return to its first screen.
    await control(services, 'PATCH', 'data', { 'kiosk-devices': [] });
    await page.keyboard.type('2468');
    await page.getByRole('button', { name: 'Get started' }).waitFor();
  },
);

journey(
  'a kiosk that is set up during an outage gets its station only after a good answer',
  { path, viewport, expectedErrors: /503/ },
  async ({ page, services }) => {
    const configs = { path: '/check-in/v1/kiosk-configs' };
    const codes = { path: '/check-in/v1/setup-codes/verify' };
    await control(services, 'POST', 'faults', { ...configs, status: 503 });
    // The fault for the codes is limited to three times, while the one for the configurations has
    // no limit and stays until the faults are deleted.
    await control(services, 'POST', 'faults', { ...codes, status: 503, times: 3 });
    await enterCode(page, 'harbor', '159263');
    await waitForText(page, 'Something went wrong');
    await page.getByRole('button', { name: 'Continue' }).click();
    await waitForText(page, 'Error code 503');
    // During the outage nothing may be stored as the assigned kiosk, since a failed answer doesn't
    // tell whether the church has a configuration or only a station.
    assert.equal(await page.evaluate(() => localStorage['assigned-kiosk']), undefined);
    await control(services, 'DELETE', 'faults');
    await page.getByRole('button', { name: 'Retry' }).click();
    await waitForText(page, /Harbor Hall • Created March 5, 2024/);
  },
);

journey(
  'a kiosk with nothing to show says so, and begins when the church has a configuration',
  { path, viewport },
  async ({ page, services }) => {
    await control(services, 'PATCH', 'data', { 'checkin-stations': [] });
    // The clock comes before the code, so that the timers which the kiosk starts afterwards run on
    // it.
    await page.clock.install();
    await enterCode(page, 'harbor', '159263');
    await waitForText(page, 'Check-in is currently unavailable');
    const config = { id: 'pier', app_key: 'HARBOR', title: 'Pier', print_labels: false };
    await control(services, 'PATCH', 'data', { 'kiosk-configs': [config] });
    // A little more than a minute of page time, enough for a check that is due every minute.
    // Nobody touches the screen in between.
    await page.clock.runFor(61_000);
    await waitForText(page, /Pier/);
  },
);

journey(
  'a kiosk is set up with a QR code, once the service has accepted it',
  { path, viewport, expectedErrors: /404/ },
  async ({ page }) => {
    // Holds a link in front of the camera. The link is built in Node and passed as an argument,
    // because the browser function can't see `query`.
    const hold = (query: string) =>
      page.evaluate(
        link => window.shell.camera.hold(link),
        `https://setup.example.org/link/check-in-setup?app_key=CHURCH&${query}`,
      );
    await page.getByRole('button', { name: 'Get started' }).click();
    await page.getByRole('button', { name: 'Scan my code' }).click();
    await hold('long_code=of-last-year');
    await waitForText(page, /unable to verify your QR code/);
    // The refused link named an app key too, and it must not be kept.
    assert.equal(await page.evaluate(() => localStorage.check_in_app_key), undefined);

    await page.getByRole('button', { name: 'Scan my code' }).click();
    await hold('org_key=grace&long_code=grace-7c1f0d52-setup');
    await waitForText(page, 'Start check-in mode');
  },
);

journey(
  'a kiosk that starts during an outage comes back by itself',
  { path, viewport, expectedErrors: /503|ERR_/ },
  async ({ page, services }) => {
    await enterCode(page, 'church', '482615');
    await waitForText(page, /Main entrance/);
    await page.clock.install();

    // The kiosk is already set up here, but can't reach the service when it starts. It shows the
    // first screen, and must come back to the passcode once the faults are gone.
    await control(services, 'POST', 'faults', { path: '/check-in/v1/*', status: 503 });
    await page.reload();
    await page.getByRole('button', { name: 'Get started' }).waitFor();
    await control(services, 'DELETE', 'faults');
    await page.clock.runFor(61_000);
    await waitForText(page, 'Enter your kiosk passcode');

    await control(services, 'POST', 'faults', { path: '/check-in/v1/*', status: 503 });
    await page.evaluate(() => {
      // The stored expiry is the present moment, so it has passed when the page is loaded again.
      // The second outage thus meets a kiosk that can't go on with its old token.
      localStorage.check_in_access_token_expires_at = new Date().toISOString();
    });
    await page.reload();
    // Timers stand under the installed clock, so page time has to be moved on for the start to get
    // as far as giving up.
    await page.clock.runFor(5000);
    await page.getByRole('button', { name: 'Scan my code' }).waitFor();
    await control(services, 'DELETE', 'faults');
    await page.clock.runFor(61_000);
    await waitForText(page, 'Enter your kiosk passcode');
  },
);

journey(
  'a station kiosk is a print station of its church, and is reset when the church removes it',
  { path, viewport },
  async ({ page, services }) => {
    await enterCode(page, 'harbor', '159263');
    await waitForText(page, /Harbor Hall/);
    await page.evaluate(() => {
      // Writes the chosen printer straight into storage. The kiosk reads it when it starts, hence
      // the reload.
      localStorage['selected-printer'] = JSON.stringify({ name: 'Desk', url: '10.0.0.7' });
    });
    await page.reload();
    // The id appears only after the station is registered, so the list of requests is read after
    // this wait.
    await page.waitForFunction(() => localStorage['selected-print-station-id']);
    const requests = await control(services, 'GET', 'requests');
    const sent = requests.filter(({ method, path }: Record<string, string>) =>
      `${method} ${path}`.startsWith('POST /zedoz-proxy'),
    );
    assert.deepEqual(
      sent.map(({ body }: any) => [body.title, body.data.template_child]),
      [['Stand-in phone', '5bacf6f91e6d5923bd767032']],
    );

    const other = { id: 'other', org_key: 'harbor', title: 'Office' };
    await control(services, 'PATCH', 'data', { 'print-stations': [] });
    // Another station of the same church remains in the list. The reset must therefore come from
    // the missing station of this kiosk, and not from an empty list.
    await control(services, 'PATCH', 'data', { 'print-stations': [other] });
    await page.reload();
    await page.getByRole('button', { name: 'Get started' }).waitFor();
  },
);
