/*
 * Follows pledges from the form to the ledger of the services, mainly to show that double taps,
 * lost answers and reloads don't make a pledge or its gift twice. Faults are set just before the
 * press they should hit, and the ledger or the list of requests is read at the end. The form has
 * two steps, the amounts and then the payment, whose buttons have similar names. The last journey
 * checks the progress of a pledge inside the phone app.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, handOverTokens, waitForText } from './steps.ts';

const expectedErrors = /Failed to load resource/;

/**
 * The flag exact has no effect on a regular expression, so the patterns below carry their own
 * anchors.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

const amount = (page: Page) => page.getByLabel('What is the total amount you want to pledge?');

journey(
  'a family pledges, and adds a weekly gift',
  { path: '/grace/give/c/new-roof', expectedErrors },
  async ({ page, services }) => {
    // The first amount makes sure that the zero has something to replace: the field must end up
    // empty, neither at $5 nor at 0.00.
    await amount(page).fill('$5');
    await amount(page).fill('0.00');
    assert.equal(await amount(page).inputValue(), '');
    await amount(page).fill('1000');
    await press(page, 'Create $1,000.00 pledge');
    await page
      .getByRole('dialog', { name: 'Create an account or login' })
      .getByText(/We need to verify your email in order to create a pledge/)
      .waitFor();
    await page.keyboard.press('Escape');
    await handOverTokens(page, 'evelyn-hart');
    await page.getByRole('checkbox', { name: 'Create recurring gift' }).click();
    await page.getByRole('radio', { name: 'Monthly' }).click();
    await press(page, /^Give .* monthly \+ Pledge \$1,000.00$/);

    // the service takes the pledge, but its answer is lost
    await control(services, 'POST', 'faults', {
      method: 'POST',
      path: '/donations/v1/pledges',
      status: 520,
      actsFirst: true,
      times: 1,
    });
    // The saved card has to be there before the press, because the form sends nothing without a
    // payment method.
    await page.getByRole('radio', { name: /•••• 4242/ }).waitFor();
    await press(page, /^Give .* monthly/);
    await waitForText(page, 'Oops, something went wrong. Please try again later.');
    // With actsFirst, the service makes the gift and only then answers 504, once. The donor can't
    // know whether it worked, hence the hint about the receipt instead of the general error that
    // the lost pledge gave.
    await control(services, 'POST', 'faults', {
      method: 'POST',
      path: '/donations/v1/recurring-donations',
      status: 504,
      actsFirst: true,
      times: 1,
    });
    await press(page, /^Give .* monthly/);
    await waitForText(page, /Check your email for a receipt before you try again/);
    await press(page, 'Edit gift');
    // The pledge exists by now, so its amount is fixed even though the donor can go back and edit
    // the gift.
    assert.ok(!(await amount(page).isEditable()));
    await press(page, /^Give .* monthly/);
    await page.getByRole('radio', { name: /•••• 4242/ }).waitFor();
    // The second click of the pair must not send another gift. This attempt also follows two whose
    // answers were lost.
    await page.getByRole('button', { name: /^Give .* monthly/ }).dblclick();
    await waitForText(page, 'Thanks for your pledge and gift!');
    await waitForText(page, '$1,000.00  •  A new roof');
    await waitForText(page, '$100.00  •  Monthly  •  Starts today');

    // The ledger counts in cents: 100_000 is the pledge of $1,000.00, and 10_000 the monthly
    // $100.00. One entry in each list proves that the retries and the double click added nothing.
    const { pledges, schedules } = await control(services, 'GET', 'ledger');
    assert.deepEqual(
      pledges.map(({ total }: any) => total),
      [100_000],
    );
    assert.deepEqual(
      schedules.map(({ funds }: any) => funds),
      [{ roof: 10_000 }],
    );
  },
);

journey(
  'a reload before the thanks makes neither the pledge nor its gift again',
  { path: '/grace/give/c/new-roof', expectedErrors },
  async ({ page, services }) => {
    // Runs once before and once after the reload, with the same amounts, as a donor would who
    // starts over after an unclear answer.
    async function pledge() {
      await amount(page).fill('1,000');
      await page.getByRole('checkbox', { name: 'Create recurring gift' }).click();
      await press(page, /^Give .* weekly/);
      await page.getByRole('radio', { name: /•••• 4242/ }).waitFor();
      await press(page, /^Give .* weekly/);
    }
    await handOverTokens(page, 'evelyn-hart');
    const path = '/donations/v1/recurring-donations';
    const lost = { method: 'POST', path, status: 504, actsFirst: true, times: 1 };
    await control(services, 'POST', 'faults', lost);
    await pledge();
    await waitForText(page, /Check your email for a receipt before you try again/);
    await page.reload();
    await pledge();
    await waitForText(page, 'Thanks for your pledge and gift!');
    const { pledges, schedules } = await control(services, 'GET', 'ledger');
    // Both were made in the first round, although its last answer was lost. The second round has
    // to end in thanks without adding to either list.
    assert.deepEqual([pledges.length, schedules.length], [1, 1]);
  },
);

journey(
  'a double tap on the first step neither pledges nor gives',
  // the buttons of both steps are at the same place
  { path: '/grace/give/c/new-roof', viewport: { width: 390, height: 700 } },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await amount(page).fill('300');
    await page.getByRole('checkbox', { name: 'Create recurring gift' }).click();
    const weekly = page.getByRole('button', { name: /^Give .* weekly/ });
    await page.waitForLoadState('networkidle'); // the payment methods, without which nothing is sent
    // The first click moves on to the payment, and the second lands on the button that has taken
    // its place. That one has to be ignored.
    await weekly.dblclick();
    await page.getByRole('radio', { name: /•••• 4242/, checked: true }).waitFor();
    await weekly.click();
    await waitForText(page, 'Thanks for your pledge and gift!');
    // Counts what the page sent, not what the ledger holds, so a repeated pledge would show even
    // if the service had recognised it.
    const requests = await control(services, 'GET', 'requests');
    const pledges = requests.filter(
      ({ method, path }: any) => method === 'POST' && /pledges$/.test(path),
    );
    assert.equal(pledges.length, 1);
  },
);

journey(
  'a pledge is kept when its gift is refused',
  { path: '/grace/give/c/new-roof?next_process_date=01/01/2020', expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await amount(page).fill('300');
    await page.getByRole('checkbox', { name: 'Create recurring gift' }).click();
    await press(page, /^Give .* weekly \+ Pledge \$300.00/);
    await page.getByRole('radio', { name: /•••• 4242/ }).waitFor();
    // Without actsFirst, this gift is refused and not just lost. The page then shows the reason
    // from the service's answer together with the thanks for the pledge, which went through
    // before.
    await control(services, 'POST', 'faults', {
      method: 'POST',
      path: '/donations/v1/recurring-donations',
      status: 402,
      body: { errors: [{ detail: 'your card was declined' }] },
    });
    await press(page, /^Give/);
    await waitForText(page, 'Your card was declined');
    await waitForText(page, 'Thanks for your pledge!');
    // people can edit the address
    await page.goto(page.url().replace('currency=USD', 'currency=dollars'));
    await waitForText(page, '$300.00  •  A new roof');
    await press(page, 'Give toward this pledge');
    await page.waitForURL(/\/grace\/give\?.*fund_id=roof/);
  },
);

journey(
  'a donor follows a pledge on the phone, also after a gift in the app’s browser',
  {
    path: '/?device=ios&root=NativeShell&props={"moduleCommand":{"route":"/account/giving/pledges"}}',
  },
  async ({ page }) => {
    await waitForText(page, 'Log in to your giving account');
    await handOverTokens(page, 'evelyn-hart');
    await waitForText(page, '$400.00 / $1,000.00');
    await page.getByText(/^A new roof/).click();
    await waitForText(page, 'Given • $400.00');
    await page.getByRole('button', { name: /^Make a gift/ }).click();
    // The app's browser is an iframe here, so the steps of the gift look for their elements inside
    // it until it closes.
    const view = page.frameLocator('iframe');
    await view.getByRole('textbox', { name: 'Total amount' }).fill('60');
    await view.getByRole('button', { name: 'Continue to give $60.00' }).click();
    await view.getByRole('radio', { name: /•••• 4242/ }).waitFor();
    await view.getByRole('button', { name: 'Give $60.00' }).click();
    await view.getByText('Thanks for your gift!').waitFor();
    await page.getByRole('button', { name: 'Close' }).click();
    // The page behind the browser stayed open, so it has to load the pledge again: $400.00 +
    // $60.00 = $460.00.
    await waitForText(page, 'Given • $460.00');
  },
);
