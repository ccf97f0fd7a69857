import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, handOverTokens, restingPlace, waitForText } from './steps.ts';

const kioskPath = `/?device=ios&root=CheckInKiosk&props=${JSON.stringify({
  moduleCommand: { name: 'setup', app_key: 'CHURCH', long_code: 'grace-7c1f0d52-setup' },
})}`;

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

journey(
  'a grandmother adds a child to her pass, and the kiosk checks in exactly those on it',
  { path: '/?device=ios', expectedErrors: /503/ },
  async ({ page, services }) => {
    // each of these requests fails once, and is sent again by itself
    for (const path of ['/events/v2/events', '/people/v1/households/*', '/check-in/v1/check-ins'])
      await control(services, 'POST', 'faults', { path, status: 503, times: 1 });

    const url = `http://localhost:${services.port}/feeds/api/v1/menu/account/CHURCH`;
    const authProviderId = '19bc7532-7e56-440c-bd2e-171026dd5195';
    // The function runs in the browser and can't see the variables of the test, so the values are
    // handed over as its argument.
    await page.evaluate(props => window.shell.start('BlockPage', props), {
      url,
      authProviderId,
      presentationStyle: 'modal',
    });
    await page.clock.install();
    await handOverTokens(page, 'evelyn-hart');
    // last week, Junie stayed at home
    const pass = page.getByRole('button', { name: /^Sunday Gathering.* Evelyn Hart, Theo Hart$/ });
    // Page time moves on by up to sixty seconds, one at a time, so that the requests that failed
    // can be sent again without a real wait. The loop ends as soon as the pass is visible; if it
    // never is, the steps below fail.
    for (let seconds = 0; seconds < 60 && !(await pass.isVisible()); seconds++)
      await page.clock.runFor(1000);
    const upright = page.viewportSize()!;
    const sideways = { width: upright.height, height: upright.width };
    await page.setViewportSize(sideways);
    // The code has to fit the lower height of a phone on its side: with a height of 375 it must
    // stay under 275.
    const code = await restingPlace(page.getByRole('img', { name: 'Check-in QR code' }));
    assert.ok(code.height < sideways.height - 100); // below the bars of the phone and the account
    await page.setViewportSize(upright);
    await pass.click();
    // The pass starts with Evelyn and Theo, so this press takes Evelyn off. Her box is checked
    // again after Junie's session is saved, because editing one person must not undo a change to
    // another.
    await page.getByRole('checkbox', { name: /^Evelyn/ }).click();
    await press(page, 'Edit, Junie Hart');
    await page.getByRole('radio', { name: 'Kids worship' }).click();
    await press(page, 'Save');
    await page.getByRole('checkbox', { name: /^Evelyn/, checked: false }).waitFor();
    // she unticks the child by mistake
    await page.getByRole('checkbox', { name: /^Junie/ }).click();
    // Asking for an unticked box makes this click wait until the one before has taken effect, so
    // the two can't run into each other.
    await page.getByRole('checkbox', { name: /^Junie/, checked: false }).click();
    await press(page, 'Save');
    await page.getByRole('button', { name: / Junie Hart, Theo Hart$/ }).waitFor();

    const kiosk = await page.context().newPage();
    await kiosk.setViewportSize({ width: 1024, height: 768 });
    await kiosk.goto(kioskPath);
    await press(kiosk, 'Start check-in mode');
    await press(kiosk, 'Touch to check in');
    await press(kiosk, /^Fast check-in/);
    await waitForText(kiosk, 'your account');
    // A code that is no pass comes first. The kiosk has to carry on reading after it, or it would
    // never get to the phone.
    await kiosk.evaluate(() => window.shell.camera.hold('https://example.org/'));
    assert.ok(await kiosk.evaluate(() => window.shell.camera.holdPhone()));
    await waitForText(kiosk, "You're checked in!");

    const requests: any[] = await control(services, 'GET', 'requests');
    // If the kiosk sent no such request, find returns undefined and taking body from it throws,
    // which also fails the test.
    const { body } = requests.find(({ path }) => path === '/check-in/v1/check-ins-multiple');
    // The comparison is exact in number and order: Junie in the session chosen above, Theo in
    // explorers, and no entry for Evelyn.
    assert.deepEqual(
      body.map(({ source, _embedded }: any) => [
        source,
        _embedded['end-user'].id,
        _embedded.session.id,
      ]),
      [
        ['pre_check', 'junie-hart', 'kids-worship'],
        ['pre_check', 'theo-hart', 'explorers'],
      ],
    );
    // The phone was not touched or reloaded since the kiosk read it, so it has to notice the
    // check-in by itself.
    await waitForText(page, 'Show this during check-out');
    await press(page, /^2 checked in/);
    await waitForText(page, 'Kids worship');
    // Turning the phone there and back must not leave the header under the status bar. With a bar
    // 40 pixels high, the button may start at 40 but not at 39.
    await page.setViewportSize(sideways);
    await page.waitForTimeout(500);
    await page.setViewportSize(upright);
    const back = page.getByRole('button', { name: 'Go back' });
    const clock = await page.locator('.status-bar').first().boundingBox();
    assert.ok((await restingPlace(back)).y >= clock!.height); // phones take the presses above
    await back.click();
    await page.getByText('Kids worship').waitFor({ state: 'detached' });

    // she comes for the children ten minutes after the end
    await control(services, 'PATCH', 'data', { events: [{ id: 'sunday-morning', starts: -100 }] });
    // her codes don't wait for suggestions, which are given up after a minute
    const path = '/check-in/v1/suggested-sessions';
    await control(services, 'POST', 'faults', { path, delayMs: 600_000 });
    await page.reload();
    // The suggestions are held back for ten minutes and given up after one, so a limit of 50
    // seconds only passes if the codes are shown without them.
    await page.getByText('Show this during check-out').waitFor({ timeout: 50_000 });
  },
);

journey(
  'the kiosk refuses a pass for a closed event, and after a failure it reads again',
  { path: kioskPath, viewport: { width: 1024, height: 768 }, expectedErrors: /503/ },
  async ({ page, services }) => {
    const hold = (event: string) =>
      page.evaluate(pass => window.shell.camera.hold(JSON.stringify(pass)), {
        'event.id': event,
        'household.id': 'hart',
        selections: [],
      });
    await press(page, 'Start check-in mode');
    await press(page, 'Touch to check in');
    await press(page, /^Fast check-in/);
    await waitForText(page, 'your account');
    // Unlike the faults in the first journey, this one has no count and is removed by hand. The
    // same pass is then held again, which shows that a failed reading doesn't make the kiosk
    // ignore it.
    await control(services, 'POST', 'faults', { path: '/events/v2/events', status: 503 });
    await hold('early-service');
    await waitForText(page, 'An error occurred');
    await control(services, 'DELETE', 'faults');
    await hold('early-service');
    await waitForText(page, 'The event "Early Service" is not available at this Kiosk');
    await press(page, 'Go back');
    await page.getByText('Search by phone number').last().waitFor();
  },
);
