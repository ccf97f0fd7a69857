/*
 * Runs the volunteer schedule in a browser, on its own or in a frame, and checks that answers and
 * unavailable periods reach the services once, also when a request fails or a button is pressed
 * twice. `start` builds the address, `signIn` chooses the person, and `control` sets faults
 * beforehand and reads the recorded requests afterwards. The PATCH requests among them are the
 * answers to volunteer requests, so counting these shows lost or doubled answers.
 */
import assert from 'node:assert/strict';

import { journey } from './journey.ts';
import { control, signIn, waitForText } from './steps.ts';

/**
 * The given props are spread last, so they add to `appKey` or replace it. A `moduleCommand`, for
 * instance, ends up beside "appKey":"CHURCH".
 */
const start = (props = {}) =>
  `/?device=ios&root=Schedule&props=${JSON.stringify({ appKey: 'CHURCH', ...props })}`;

/**
 * Matches the message that the browser's console shows for failed requests, which the faults below
 * provoke.
 */
const expectedErrors = /Failed to load resource/;

journey(
  'a volunteer declines with a reason, and it arrives',
  { path: start(), expectedErrors },
  async setup => {
    const { page, services } = setup;
    const periods = { path: '/zedoz-proxy/v1/unavailabilities', status: 503 };
    // Has to be set before the sign-in, after which the schedule loads its data.
    await control(services, 'POST', 'faults', periods);
    await signIn(page, 'evelyn-hart');
    await page.getByRole('button', { name: 'Later' }).click();
    await page.getByText('Manage availability').waitFor();
    // `count` doesn't wait, so the line before makes sure that the section is there. While the
    // periods can't be loaded, the page must not look as if there were none.
    assert.equal(await page.getByText("Specify when you're unavailable").count(), 0);
    await page.getByRole('button', { name: /^Decline: Soup supper/ }).click();
    await page.getByLabel('Provide a reason (optional)').fill('Night shift');

    const answers = { method: 'PATCH', path: '/zedoz-proxy/*', status: 503, times: 1 };
    await control(services, 'POST', 'faults', answers);
    // A locator searches anew on each use, so it still fits after the failed attempt has redrawn
    // the dialog.
    const decline = page.getByRole('button', { name: 'Yes, decline' });
    await decline.click();
    await waitForText(page, 'An error occurred');
    await decline.dblclick(); // the reason is still there, and one press counts
    await waitForText(page, 'Volunteer request declined');

    const requests = await control(services, 'GET', 'requests');
    const sent = requests.filter(({ method }: { method: string }) => method === 'PATCH');
    // One entry is from the attempt that failed and one from the repetition. If the double click
    // counted twice, there would be three.
    assert.deepEqual(
      sent.map(({ body }: { body: { confirmation_reason: string } }) => body.confirmation_reason),
      ['Night shift', 'Night shift'],
    );
    await page.getByRole('button', { name: /^Accept: Soup supper/ }).waitFor();
  },
);

const command = { name: 'decline', assignment_id: 'evelyn-soup' };

// The command stays in the address of the page while the person changes. It must be carried out
// for Evelyn Hart, and not again for Marcus Bell.
journey(
  'the answer of a notification is sent once, whoever signs in afterwards',
  { path: start({ moduleCommand: command }) },
  async ({ page, services }) => {
    await signIn(page, 'evelyn-hart');
    await waitForText(page, 'Volunteer request declined');
    await signIn(page, 'marcus-bell');
    // Waits until his own schedule is shown, because a second answer would otherwise be sent only
    // after the count.
    await page.getByText('Mixing desk').first().waitFor();
    const requests = await control(services, 'GET', 'requests');
    assert.equal(requests.filter(({ method }: { method: string }) => method === 'PATCH').length, 1);
  },
);

// An address without the app serves as the website around the frame. If the sign-in navigated the
// whole window, the frame would be gone and the last step would fail.
journey(
  'a volunteer signs in to the schedule in a frame of a website, which stays',
  { path: '/favicon.ico' },
  async ({ page }) => {
    // The function runs in the browser and can't see variables of the test, so the address is
    // handed over as an argument. `replace` changes the first "ios", which is the device.
    await page.evaluate(
      src => {
        const frame = Object.assign(document.createElement('iframe'), { src, height: '800' });
        document.body.append(frame);
      },
      start().replace('ios', 'web'),
    );
    const frame = page.frameLocator('iframe');
    // Begins to listen before the click without awaiting, or the popup could open unnoticed.
    const opening = page.waitForEvent('popup');
    await frame.getByRole('button', { name: 'Continue with email' }).click();
    await (await opening).getByRole('button', { name: 'Evelyn Hart' }).click();
    await frame.getByText('Manage availability').waitFor();
  },
);

const blockingOut = { path: start(), expectedErrors: /status of 503/ };

journey('a volunteer blocks out days, changes and deletes them', blockingOut, async setup => {
  const { page, services } = setup;
  await signIn(page, 'evelyn-hart');
  await page.getByRole('button', { name: 'Later' }).click();
  await page.getByText('Manage availability').click();
  await page.getByText('Add unavailable period').click();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByText('Add unavailable period').click();
  await page.getByLabel('Start date').fill('2027-12-30');
  await page.getByLabel('End date').fill('2028-01-20');
  // the service saves the period, but people read that it has failed, and correct it
  const fault = { method: 'POST', path: '*/unavailabilities', status: 503, actsFirst: true };
  // With `actsFirst` the period exists although the page reports an error. Saving again with the
  // corrected end date has to change that period instead of adding a second one.
  await control(services, 'POST', 'faults', fault);
  await page.getByRole('button', { name: 'Save' }).click();
  await waitForText(page, 'An error occurred');
  await page.getByLabel('End date').fill('2028-01-02');
  await page.getByRole('button', { name: 'Save' }).click();
  await waitForText(page, 'Unavailable period added');

  // Playwright throws if a click fits several elements, so a second period from Dec 30 would fail
  // here. The same locator finds the row again after the edit, and confirms at the end that it has
  // gone.
  const row = page.getByRole('button', { name: /^Edit: .*Dec 30/ }); // only one
  await row.click();
  await page.getByText('Edit', { exact: true }).click();
  await page.getByPlaceholder("Why you're unavailable").fill('New Year');
  await page.getByRole('button', { name: 'Save' }).click();
  await waitForText(page, 'Unavailable period updated');
  await waitForText(page, 'New Year');

  await row.click();
  // Without `exact`, this would also fit texts that merely contain the word, such as 'Yes,
  // delete'.
  await page.getByText('Delete', { exact: true }).click();
  await page.getByRole('button', { name: 'Yes, delete' }).click();
  await waitForText(page, 'Unavailable period deleted');
  await row.waitFor({ state: 'detached' });
});
