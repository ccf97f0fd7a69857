/*
 * Adds cards through the payment processor's fields and checks what people see when a card is
 * refused, when the bank asks for a step or when loading fails. Each journey fills in a test card
 * whose number decides the outcome, then waits for the resulting text. The first one also searches
 * the page, its storage and the recorded requests for the number.
 */
import assert from 'node:assert/strict';

import { journey } from './journey.ts';
import { control, fillInCard, waitForText } from './steps.ts';

const path = '/?device=web&root=Specimens&props={"page":"payment"}';

journey(
  'a card is refused, another one is added, and its number stays at the processor',
  { path },
  async ({ page, services }) => {
    await fillInCard(page, '4000000000000002');
    await waitForText(page, 'Failed: Your card was declined.');
    await fillInCard(page, '4242424242424242');
    await waitForText(page, 'Payment method added');

    const stored = await page.evaluate(() =>
      JSON.stringify([{ ...localStorage }, document.body.innerHTML]),
    );
    const sent = JSON.stringify(await control(services, 'GET', 'requests'));
    // The optional character between the groups also catches a number written with spaces or
    // dashes, such as 4242 4242.
    for (const text of [stored, sent]) assert.doesNotMatch(text, /4242.?4242/);
  },
);

journey('a bank can ask for a further step', { path }, async ({ page }) => {
  // A frame locator is looked up anew at each use, so it can be made before the frame exists and
  // serve both attempts.
  const bank = page.frameLocator('[title="Secure authentication frame"]');
  await fillInCard(page, '4000002500003155');
  await bank.getByRole('button', { name: 'Close' }).click();
  await waitForText(page, /^Failed: We are unable to authenticate/);
  // The card is not filled in again: after the refusal, the fields must still hold it for a second
  // attempt.
  await page.getByRole('button', { name: 'Add' }).click();
  await bank.getByRole('button', { name: 'Yes, it’s me' }).click();
  await waitForText(page, 'Payment method added');
});

journey(
  'fields that could not be loaded have a button to retry',
  { path: '/?device=web&root=Specimens&props={}', expectedErrors: /503/ },
  async ({ page, services }) => {
    // The journey starts without the payment page, so that both faults are in place before
    // anything is loaded. Each strikes once: opening the page uses up the first, the first retry
    // the second, and the second retry succeeds.
    for (const file of ['stripe.js', 'fields.js']) {
      const fault = { path: `/payment-processor/${file}`, status: 503, times: 1 };
      await control(services, 'POST', 'faults', fault);
    }
    await page.goto(path);
    await page.getByTestId('retryButton').click(); // loads the script, which fails to load the fields
    await page.getByTestId('retryButton').click();
    await fillInCard(page, '4242424242424242');
    await waitForText(page, 'Payment method added');
  },
);
