/*
 * Covers what a signed-in donor does with scheduled gifts and payment methods: editing, moving,
 * splitting, deleting and verifying. A journey hands over the donor's tokens, acts in the page,
 * and then compares the ledger or the recorded requests of the services with what the page claims.
 * Many of them inject a fault first, often one where the service acts although its answer is an
 * error. The common thread is that a lost answer, a second press or another time zone must not
 * change what is charged, or when.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { control, handOverTokens, restingPlace, signInForGood, waitForText } from './steps.ts';

/**
 * Passed to the journeys that provoke failing requests, which the browser logs with this message.
 */
const expectedErrors = /Failed to load resource/;

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

/**
 * The pattern runs against the joined text of the whole row, which is why amount, frequency and
 * fund follow each other without spaces, as in "monthlyTithes".
 */
const openGift = (page: Page, text: string | RegExp) =>
  page.getByTestId('scheduled-gift').filter({ hasText: text }).click();

/**
 * There is one such field for each fund of the gift, so a split gift needs `first` or `last`.
 */
const amounts = (page: Page) => page.getByRole('textbox', { name: 'Total amount' });

const ledger = (services: RunningServices) => control(services, 'GET', 'ledger');

/** The date and time in the church's time zone. */
const dayInDenver = (date: string) =>
  new Date(date).toLocaleString('en-US', { timeZone: 'America/Denver' });

/** The requests of this kind that the services got, with their bodies. */
async function requests(services: RunningServices, method: string, path: RegExp) {
  const all: any[] = await control(services, 'GET', 'requests');
  return all.filter(request => request.method === method && path.test(request.path));
}

// One zone is behind Denver and the other ahead of it. A date that passes through the browser's
// own zone would slip to another day in at least one direction.
for (const timezoneId of ['Pacific/Honolulu', 'Asia/Tokyo']) {
  journey(
    `in ${timezoneId}, a new note changes neither the amounts nor the dates of a gift`,
    { path: '/grace/account', timezoneId },
    async ({ page, services }) => {
      await handOverTokens(page, 'evelyn-hart');
      await openGift(page, /^\$75.00 • monthlyTithes/);
      await page.getByPlaceholder(/Write a note/).fill('For Walter');
      await press(page, 'Update $77.55 gift');
      await waitForText(page, 'Gift updated');
      const [{ next, rule, funds, memo }] = (await ledger(services)).schedules;
      // The ledger counts in cents: 5255 + 2500 = 7755, the $77.55 on the button. The list says
      // $75.00 and the form 50, so the other 255 cents have to stay within the first fund.
      assert.deepEqual([memo, funds], ['For Walter', { tithes: 5255, roof: 2500 }]);
      // The rule keeps its old start as well, since the donor changed nothing but the note.
      assert.equal(rule, 'DTSTART:20250310T190000Z\nRRULE:FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=10');
      assert.match(dayInDenver(next), /\/10\/\d+, 12:00:00 PM/);

      await openGift(page, /^\$75.00 • monthlyTithes/);
      // The field shows 50 again and not 52.55, or the extra would grow with each update.
      assert.equal(await amounts(page).first().inputValue(), '50');
      // Noon on the 10th in Denver is already early on the 11th in Tokyo, so the field has to use
      // the church's zone to end in 10.
      assert.match(await page.getByLabel('Next Transaction').inputValue(), /-10$/);
    },
  );
}

journey(
  'a gift that is charged while its form is open is not charged again on that day',
  { path: '/grace/account', expectedErrors },
  async ({ page, services }) => {
    // Changes the gift in the services directly, behind the back of the open page.
    const change = (fields: object) =>
      control(services, 'PATCH', 'data', { 'recurring-donations': [{ id: 'weekly', ...fields }] });
    // The gift is due at the moment the form reads it. The second change then plays the charge, so
    // the date that the form holds is out of date when the donor presses the button.
    await change({ next_process_at: 'now' });
    await handOverTokens(page, 'evelyn-hart');
    await openGift(page, /^\$40.00 • weekly/);
    await page.getByRole('radio', { name: 'Monthly' }).click();
    await change({ next_process_at: 'now+7d', last_processed_at: 'now' });

    const path = '/donations/v1/recurring-donations/weekly';
    // without the gift's next date, nothing is sent: it could be charged twice
    for (const answer of [{ status: 503 }, { body: { id: 'weekly' } }]) {
      // `times: 1` limits the fault to one request, so each round of the loop meets its own
      // answer: first an error, then a gift without its date.
      await control(services, 'POST', 'faults', { method: 'GET', path, times: 1, ...answer });
      await press(page, 'Update $40.00 gift');
      await waitForText(page, 'Oops, something went wrong. Please try again later.');
    }

    const daysUntil = (date: string) => (Date.parse(date) - Date.now()) / 86_400_000;
    // With `actsFirst` the service makes the change and then answers with an error, so the page
    // reports a failure while the ledger already holds the monthly gift.
    const fault = { method: 'PATCH', path, status: 500, actsFirst: true, times: 1 };
    await control(services, 'POST', 'faults', fault);
    await press(page, 'Update $40.00 gift');
    await waitForText(page, 'Internal Server Error');
    const [monthly] = (await ledger(services)).schedules;
    assert.match(monthly.rule, /FREQ=MONTHLY/);
    // The next charge has to be about a month away; a date of today would charge the donor twice.
    assert.ok(daysUntil(monthly.next) > 20, monthly.next);

    // the donor thinks again
    await page.getByRole('radio', { name: 'Weekly' }).click();
    await press(page, 'Update $40.00 gift');
    await waitForText(page, 'Gift updated');
    const [weekly] = (await ledger(services)).schedules;
    assert.match(weekly.rule, /FREQ=WEEKLY/);
    // Back to weekly, the next charge is about seven days after the one of today, neither at once
    // nor a month later.
    assert.ok(daysUntil(weekly.next) > 5 && daysUntil(weekly.next) < 8, weekly.next);
    // One request for each of the last two presses: the two attempts without a date sent none.
    assert.equal((await requests(services, 'PATCH', /recurring/)).length, 2);
  },
);

for (const form of ['same', 'new'])
  journey(
    `a correction in the ${form} form holds although the service makes the wrong change later`,
    { path: '/grace/account', expectedErrors },
    async ({ page, services }) => {
      await signInForGood(page, 'evelyn-hart');
      // With the page's clock under control, the long wait for the late change can be run through
      // quickly.
      await page.clock.install();
      await openGift(page, /^\$40.00 • weekly/);
      await amounts(page).fill('400');
      await page.getByRole('radio', { name: 'Monthly' }).click();
      const path = '**/recurring-donations/weekly';
      // The promise starts before the press and resolves with the first PATCH, the wrong one,
      // although it is awaited much later.
      const late = page.waitForRequest(request => request.method() === 'PATCH');
      // The page gets an error while the service never sees the change. Other methods pass
      // through, because the form still has to read the gift.
      await page.route(path, route =>
        route.request().method() === 'PATCH' ? route.fulfill({ status: 503 }) : route.fallback(),
      );
      await press(page, 'Update $400.00 gift');
      await waitForText(page, 'Oops, something went wrong. Please try again later.');
      // From here on, the correction reaches the service.
      await page.unroute(path);

      // After a reload, what the page knows of the earlier request has to come from somewhere that
      // outlives the page.
      if (form === 'new') {
        await page.reload();
        await openGift(page, /^\$40.00 • weekly/);
      }
      await amounts(page).fill('40');
      await page.getByRole('radio', { name: 'Weekly' }).click();
      await press(page, 'Update $40.00 gift');
      await waitForText(page, /^Checking whether what you sent before has arrived/);
      // it was sent at once, because the donor may leave the page now
      assert.equal((await ledger(services)).schedules[0].total, 4000);
      const wrong = await late;
      // The test itself now delivers the first request, as if it had been on its way all the time.
      // It overwrites the correction, as the next check confirms.
      await fetch(wrong.url(), {
        method: 'PATCH',
        headers: { ...wrong.headers(), 'content-type': 'application/json' },
        body: wrong.postData(),
      });
      assert.equal((await ledger(services)).schedules[0].total, 40_000);
      // Each turn moves the page's clock by two seconds and leaves 50 real milliseconds for the
      // answers of the services.
      while (!(await page.getByText('Gift updated').isVisible())) {
        await page.clock.runFor(2000);
        await page.waitForTimeout(50);
      }
      const [{ total, rule }] = (await ledger(services)).schedules;
      // Nobody pressed anything since the ledger held 40,000, so the page itself must have noticed
      // the wrong amount and sent the correction again.
      assert.equal(total, 4000);
      assert.match(rule, /FREQ=WEEKLY/);
    },
  );

journey(
  'a donor lowers a gift, moves it, splits it and selects another card',
  { path: '/grace/account/giving/scheduled', timezoneId: 'Asia/Tokyo' },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await openGift(page, /^\$40.00 • Weekly/);
    const oneTime = page.getByRole('radio', { name: 'One-time' });
    await restingPlace(oneTime); // the form slides in
    // `force` keeps Playwright from waiting for the option to become enabled.
    await oneTime.click({ force: true }); // it is disabled
    await page.getByRole('radio', { name: 'Monthly' }).click();
    // A day in the next year is in the future whenever the test runs.
    const year = new Date().getFullYear() + 1;
    await page.getByLabel('Next Transaction').fill(`${year}-03-05`);
    await press(page, 'Add a note');
    await page.getByPlaceholder(/Write a note/).fill('Less for a while');
    await amounts(page).fill('20');
    await press(page, 'Add another fund');
    await amounts(page).last().fill('5');
    // The second amount has no fund yet, so the gift can't be sent even though the total of 20 + 5
    // is already on the button.
    assert.ok(await page.getByRole('button', { name: 'Update $25.00 gift' }).isDisabled());
    await page.getByRole('combobox').last().selectOption('New roof');

    await page.getByRole('button', { name: /•••• 4242/ }).click();
    await page.getByRole('radio', { name: /•••• 6789/ }).click();
    await press(page, 'Select');
    // The second press of the double click must not send the change again, which the count of
    // requests confirms.
    await page.getByRole('button', { name: 'Update $25.00 gift' }).dblclick();
    await waitForText(page, `Mar 5, ${year} • 2 funds`);

    assert.equal((await requests(services, 'PATCH', /recurring/)).length, 1);
    const [{ next, rule, ...gift }] = (await ledger(services)).schedules;
    // Midnight on March 5 in Tokyo is 8 in the morning of March 4 in Denver. The chosen day has to
    // count in the church's zone, whatever the browser's is.
    assert.equal(dayInDenver(next), `3/5/${year}, 12:00:00 AM`);
    assert.match(rule, /FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=5$/);
    assert.partialDeepStrictEqual(gift, {
      method: 'ACH 6789',
      funds: { tithes: 2000, roof: 500 },
      memo: 'Less for a while',
    });
    await openGift(page, /^\$25.00 • Monthly.*2 funds/);
    assert.equal(await amounts(page).first().inputValue(), '20');
  },
);

journey(
  'a form that can’t load offers a retry, and can still delete the gift',
  { path: '/grace/account', expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await page.getByTestId('scheduled-gift').first().waitFor();
    // This fault has no `times`, so it stays until the DELETE below and the form can't load before
    // that.
    await control(services, 'POST', 'faults', { path: '/donations/v1/terminals', status: 500 });
    await openGift(page, /^\$40.00 • weekly/);
    const dialog = page.getByRole('dialog', { name: 'Edit gift' });
    await dialog.getByRole('button', { name: 'Retry' }).waitFor();
    await control(services, 'DELETE', 'faults');
    await dialog.getByRole('button', { name: 'Retry' }).click();
    await press(page, 'Update $40.00 gift');
    await waitForText(page, 'Gift updated');

    // The form fails to load a second time, and deleting has to work without it.
    await control(services, 'POST', 'faults', { path: '/donations/v1/terminals', status: 500 });
    await openGift(page, /^\$40.00 • weekly/);
    await page.getByText('Delete gift').click();
    // the service deletes the gift, but its response is lost
    const path = '/donations/v1/recurring-donations/weekly';
    await control(services, 'POST', 'faults', {
      method: 'DELETE',
      path,
      status: 504,
      actsFirst: true,
      times: 1,
    });
    await press(page, 'Yes, delete');
    await waitForText(page, 'Oops, something went wrong. Please try again later.');
    // The gift is already gone at this second attempt, and the donor still has to read that it was
    // deleted.
    await press(page, 'Yes, delete');
    await waitForText(page, 'Gift deleted');
    await page.waitForURL('**/grace/give');
  },
);

journey(
  'an open gift closes when another donor signs in',
  { path: '/grace/account', expectedErrors },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    await openGift(page, /^\$40.00 • weekly/);
    await amounts(page).waitFor();
    // The new tokens arrive while the form of the first donor is open; that gift must not stay on
    // the screen.
    await handOverTokens(page, 'daniel-reyes');
    await waitForText(page, 'No gift history');
    assert.equal(await page.getByText('Delete gift').count(), 0);
  },
);

journey(
  'a card is deleted only after all gifts that it pays',
  { path: '/grace/account/giving/payment-methods/evelyn-mastercard', expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await page.getByLabel('Exp. month').fill('07');
    await page.getByLabel('Exp. year').fill('2031');
    await press(page, 'Update');
    await waitForText(page, 'Card updated');
    await waitForText(page, 'Evelyn Hart • 7/2031');

    const path = '/donations/v1/recurring-donations/two-weeks';
    // One of the gifts on this card can't be deleted, so the card has to stay. Without it, the
    // remaining gift would have nothing to be paid with.
    await control(services, 'POST', 'faults', { method: 'DELETE', path, status: 500 });
    await press(page, 'Delete payment method');
    await press(page, 'Yes, delete');
    await waitForText(page, 'Oops, something went wrong. Please try again later.');
    assert.equal((await requests(services, 'DELETE', /instruments/)).length, 0);

    await control(services, 'DELETE', 'faults');
    await page.getByRole('button', { name: 'Yes, delete' }).dblclick();
    await waitForText(page, 'Payment method deleted');
    // Waiting for the third gift keeps the count from being taken while the list is still loading.
    await page.getByTestId('scheduled-gift').nth(2).waitFor();
    assert.equal(await page.getByTestId('scheduled-gift').count(), 3);
    assert.equal(await page.getByText('•••• 4444').count(), 0);
  },
);

journey(
  'a gift whose card is gone can be paid with another one',
  { path: '/grace/account', expectedErrors },
  async ({ page, services }) => {
    // The card of this gift can't be found, so the form opens without a payment method and asks
    // for one.
    await control(services, 'POST', 'faults', {
      path: '/payments/v1/instruments/evelyn-mastercard',
      status: 404,
    });
    await handOverTokens(page, 'evelyn-hart');
    await openGift(page, /^\$25.00 • every two weeks/);
    await page.getByRole('button', { name: 'Select payment' }).click();
    await page.getByRole('radio', { name: /•••• 4242/ }).click();
    await press(page, 'Select');
    await press(page, 'Update $26.06 gift');
    await waitForText(page, 'Gift updated');
    // The comparison is partial: it names the new card and the amount, 2606 cents as on the
    // button, and ignores the other fields.
    assert.partialDeepStrictEqual((await ledger(services)).schedules, [
      { method: 'Visa 4242', funds: { 'soup-kitchen': 2606 } },
    ]);
  },
);

journey(
  'a donor verifies a bank account with the second attempt',
  { path: '/grace/account/giving/payment-methods/evelyn-bank-code', expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await waitForText(page, /Enter the 6-digit code/);
    // The focus is expected in the third box without a press, so the four typed characters fill
    // boxes 3 to 6.
    await page.locator('[aria-label="Verify bank account 3"]:focus').waitFor();
    await page.keyboard.type('22bb');
    await page.getByRole('button', { name: 'Verify', exact: true }).dblclick();
    await waitForText(page, 'That is not right, attempts left: 2');
    await page.getByRole('textbox', { name: 'Verify bank account 3' }).click();
    // With the caret in front, a new character has to replace the old one, or the box would keep
    // the wrong one and the rest would not move on.
    await page.keyboard.press('Home'); // the caret is before the old character
    await page.keyboard.type('11aa');
    await page.getByRole('button', { name: 'Verify', exact: true }).dblclick();
    await waitForText(page, 'Bank Verified successfully');
    await page.getByText('Unverified').waitFor({ state: 'detached' });
    // Two double clicks, two requests. A second request for the first code would have used up
    // another attempt.
    assert.equal((await requests(services, 'PATCH', /instruments/)).length, 2);
  },
);
