/*
 * Walks donors through the giving form in a browser and checks what the services booked, not only
 * what the page says. Each journey gets a page, and those that need them also the running
 * services: `control` plants faults, changes data and reads back what was recorded, while the
 * small helpers fill in and press as a donor would. Checks on money go through `ledger`. Order
 * matters throughout: a fault has to be in place before the press that meets it, and a wait for a
 * request or response has to begin before the action that causes it.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import {
  command,
  control,
  fillInCard,
  handOverTokens,
  openInWebApp,
  setVisible,
  waitForText,
} from './steps.ts';

/** The browser logs this for every response with an error status and every lost connection. */
const expectedErrors = /Failed to load resource/;

/**
 * Journeys that open this address start at the contact or payment step, without a press on
 * "Continue to give". The gift of 25 shows as "$25.00" on the button and as "roof 2500" in the
 * ledger, so a change here must be made in those strings too.
 */
const confirmed = '/grace/give?amount=25&fund_id=roof&move_to_confirm=true';

/**
 * `exact` counts for strings only; a pattern matches as it is written. Without it, "Give $25.00"
 * would also find "Continue to give $25.00", because a loose match ignores case and accepts part
 * of a name.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

/** What the services have charged and scheduled: "Visa 4242: roof 2500". */
async function ledger(services: RunningServices) {
  // Charges come before schedules in the result, whichever was made first. Amounts are in cents: a
  // gift of $20.91 is listed as 2091.
  const { charges, schedules } = await control(services, 'GET', 'ledger');
  // The funds { roof: 2500, kenya: 125050 } paid with "Visa 4242" become "Visa 4242: roof 2500,
  // kenya 125050". The funds keep the order in which the service lists them, so a comparison
  // checks that order as well.
  return [...charges, ...schedules].map(
    ({ method, funds }) =>
      `${method}: ${Object.entries(funds)
        .map(fund => fund.join(' '))
        .join(', ')}`,
  );
}

/**
 * The button is matched by its beginning because the journeys arrive here with different amounts,
 * such as $20.00 and $10.00.
 */
async function enterContact(page: Page) {
  await page.getByLabel('First name').fill('Ann');
  await page.getByLabel('Last name').fill('Lee');
  await page.getByLabel('Email').fill('ann@lee.test');
  await press(page, /^Continue to give/);
}

/**
 * The number decides what the ledger shows later: 4242424242424242 is listed as "Visa 4242", and
 * 5555555555554444 as "MasterCard 4444".
 */
async function addCard(page: Page, number: string) {
  await page.getByRole('button', { name: /New payment method/ }).click();
  await fillInCard(page, number);
}

/** Signs a member in and waits until the saved payment methods are shown. */
async function signIn(page: Page, person: string) {
  await handOverTokens(page, person);
  // A saved method is recognised by its masked digits. A member can have several, and waiting on
  // more than one match would fail, hence `first()`.
  await page.getByRole('radio', { name: /••••/ }).first().waitFor();
}

/** The service takes gifts at once, but answers late. Presses "Give" and waits until the gift is sent. */
async function giveWithLateAnswer(page: Page, services: RunningServices, delayMs = 60_000) {
  // `actsFirst` books the gift before the delay starts, so the ledger has it while the page still
  // waits. With the default of a minute, a journey can reload or sign out long before the answer;
  // those that want to see the thanks pass 3000.
  const path = '/donations/v1/donations';
  const fault = { method: 'POST', path, actsFirst: true, delayMs };
  await control(services, 'POST', 'faults', fault);
  // The wait starts before the press and is awaited after it. Started later, it could miss a
  // request that leaves during the click; awaited here, it would hold up the press it depends on.
  const sent = page.waitForRequest(
    request => request.method() === 'POST' && request.url().endsWith(path),
  );
  await press(page, 'Give $25.00');
  await sent;
}

const waitForThanks = (page: Page) => waitForText(page, 'Thanks for your gift!');

journey(
  'a guest gives with a card, covers the fee, and is charged what the button says',
  { path: '/grace/give', expectedErrors },
  async ({ page, services }) => {
    await page.getByLabel('Total amount').fill('20');
    await page.getByLabel('Fund').selectOption('Wells in Kenya');
    await press(page, 'Continue to give $20.00');
    await enterContact(page);
    // No card has been entered yet, so this press must ask for one instead of sending the gift.
    await press(page, 'Give $20.00');
    await waitForText(page, 'Add a payment method to complete this gift');
    await addCard(page, '4242424242424242');
    await page.getByRole('checkbox', { name: 'Cover processing fee ($0.91)' }).click();
    // The fee is part of the button's name, 20.00 + 0.91 = 20.91, so finding the button already
    // shows that the checkbox changed the total. The double click must still leave a single entry
    // of 2091 in the ledger.
    await page.getByRole('button', { name: 'Give $20.91' }).dblclick();
    await waitForThanks(page);
    assert.deepEqual(await ledger(services), ['Visa 4242: kenya 2091']);

    await page.goBack();
    await waitForText(page, 'Continue to give $0.00'); // the gift is gone
  },
);

journey(
  'a member of a church with one campus splits a gift, reloads the page, and gives monthly',
  { path: '/grace/give', viewport: { width: 1280, height: 900 } },
  async ({ page, services }) => {
    const campuses = [{ id: 'main', name: 'Main campus', funds: ['tithes', 'missions', 'roof'] }];
    const terminals = [{ id: 'terminal-church', campuses }];
    // The data has to change before the page is opened again below, so that the form is built for
    // a church with one campus.
    await control(services, 'PATCH', 'data', { 'donation-terminals': terminals });
    await page.goto(confirmed);
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'evelyn-hart');
    await press(page, 'Add another gift');
    const dialog = page.getByRole('dialog');
    // The dialog now has a row for each gift, and the last one is the new gift. "1250.5" has to be
    // read as 1,250.50, which makes 1,275.50 together with the 25.00 for the roof, and 125050
    // cents in the ledger.
    await dialog.getByRole('textbox', { name: 'Total amount' }).last().fill('1250.5');
    await dialog.getByRole('combobox').last().selectOption('Wells in Kenya');
    await dialog.getByRole('radio', { name: 'Monthly' }).click();
    await press(page, 'Update');
    await waitForText(page, '$1,275.50 • Monthly • Starts today');

    // The address opened above names only the roof gift, so the second fund and the monthly rhythm
    // have to survive the reload as well.
    await page.reload();
    await waitForText(page, '$1,275.50 • Monthly • Starts today');
    await press(page, 'Give $1,275.50');
    await waitForThanks(page);
    assert.deepEqual(await ledger(services), ['Visa 4242: roof 2500, kenya 125050']);
  },
);

journey(
  'a gift whose answer was lost is not charged again, also after a reload',
  { path: confirmed, expectedErrors },
  async ({ page, services }) => {
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'evelyn-hart');
    const path = '/donations/v1/donations';
    // The service books the gift and then answers with an error, so the page can't know whether
    // the donor was charged.
    await control(services, 'POST', 'faults', {
      method: 'POST',
      path,
      status: 503,
      actsFirst: true,
    });
    await press(page, 'Give $25.00');
    await waitForText(page, /Check your email for a receipt before you try again/);
    // The reload clears what the page held in memory. The next press must still be recognised as
    // the same gift: the donor gets the thanks, and the ledger keeps one entry.
    await page.reload();
    await press(page, 'Give $25.00');
    await waitForThanks(page);
    assert.deepEqual(await ledger(services), ['Visa 4242: roof 2500']);
  },
);

journey(
  'a guest who reloads the page while the gift is sent is warned before giving again',
  { path: confirmed, expectedErrors },
  async ({ page, services }) => {
    await enterContact(page);
    await addCard(page, '4242424242424242');
    await giveWithLateAnswer(page, services);
    // The answer is still up to a minute away, so the page that sent the gift never learns how it
    // ended. The warning has to come from something that outlasts the page.
    await page.reload();
    await waitForText(page, /The last gift from this device may have arrived/);
  },
);

journey(
  'a member who is signed out while the gift is sent is warned, and pays once',
  { path: confirmed, expectedErrors },
  async ({ page, services }) => {
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'evelyn-hart');
    // Both tabs belong to one browser context and share its session, so signing out in this one
    // also signs out the tab with the gift. It is opened and loaded before the gift is sent, to
    // keep the time between sending and signing out short.
    const tab = await page.context().newPage();
    await tab.goto('/grace/account');
    await tab.getByTestId('scheduled-gift').first().waitFor();
    await giveWithLateAnswer(page, services);
    await command(tab, { name: 'logout' });
    await page.getByLabel('First name').waitFor();
    await waitForText(page, /The last gift from this device may have arrived/);
    // Signing in again must not clear the warning, since the outcome of the gift is still unknown.
    await signIn(page, 'evelyn-hart');
    await waitForText(page, /The last gift from this device may have arrived/);
    await press(page, 'Give $25.00');
    await waitForThanks(page);
    assert.deepEqual(await ledger(services), ['Visa 4242: roof 2500']);
  },
);

journey(
  'a gift that is given in two tabs at the same time is charged once',
  { path: confirmed },
  async ({ page, services }) => {
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'evelyn-hart');
    const tab = await page.context().newPage();
    await tab.goto(confirmed);
    // The answer takes three seconds, which leaves the other tab time to send the same gift while
    // the first is still open. Both tabs must then show thanks for the one charge.
    await giveWithLateAnswer(page, services, 3000);
    await press(tab, 'Give $25.00');
    await waitForThanks(tab);
    await waitForThanks(page);
    assert.deepEqual(await ledger(services), ['Visa 4242: roof 2500']);
  },
);

journey(
  'a gift that is given while the donor is on another page opens nothing there',
  { path: confirmed, expectedErrors },
  async ({ page, services }) => {
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'evelyn-hart');
    await giveWithLateAnswer(page, services, 3000);
    await openInWebApp(page, '/grace/give/c/new-roof');
    const amount = page.getByLabel('What is the total amount you want to pledge?');
    await amount.fill('300');
    // The thanks arrive while the donor is filling in a pledge. The amount of 300 must still be
    // there afterwards, which shows that the form was neither replaced nor reset.
    await waitForThanks(page);
    assert.equal(await amount.inputValue(), '300');

    // people can miss a short message
    await openInWebApp(page, confirmed);
    // The same gift is pressed once more. The donor gets an explanation instead of a second
    // charge, so the ledger still has one entry.
    await press(page, 'Give $25.00');
    await waitForText(page, /^What you sent before has arrived after all/);
    assert.deepEqual(await ledger(services), ['Visa 4242: roof 2500']);
  },
);

journey(
  'thanks that open in a tab behind the donor’s count as read when the donor sees them',
  { path: confirmed, expectedErrors },
  async ({ page, services }) => {
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'evelyn-hart');
    const tab = await page.context().newPage();
    await tab.goto(confirmed);
    // The page must count as hidden before the gift is sent, so that its thanks open unseen. Until
    // they are seen, the same gift from the other tab is taken for a repeat.
    await setVisible(page, false);
    await press(page, 'Give $25.00');
    await waitForThanks(page);
    await press(tab, 'Give $25.00');
    await waitForText(tab, /^What you sent before has arrived after all/);

    await tab.reload();
    // Once the tab is visible, the thanks count as read. The next press is then a new gift,
    // although amount and fund are the same, and the ledger ends with two entries.
    await setVisible(page, true);
    await press(tab, 'Give $25.00');
    await waitForThanks(tab);
    assert.deepEqual(await ledger(services), ['Visa 4242: roof 2500', 'Visa 4242: roof 2500']);
  },
);

journey(
  'after a declined card, the card that the donor adds pays',
  { path: confirmed, expectedErrors },
  async ({ page, services }) => {
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'sofia-reyes');
    await press(page, 'Give $25.00');
    await waitForText(page, 'Your card was declined');
    // Planted only after the sign-in, so that it slows the loading of the list after the new card
    // is added and not the first one.
    await control(services, 'POST', 'faults', { path: '/payments/v1/instruments', delayMs: 1000 });
    await addCard(page, '5555555555554444');
    // while the list loads, no card is shown, and none is charged
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    // A normal click would wait until the button can be pressed and so miss the moment under test.
    // The dispatched event reaches it at once, even if it is disabled.
    await page.getByRole('button', { name: 'Give $25.00' }).dispatchEvent('click');
    await page.getByRole('radio', { name: /4444/, checked: true }).waitFor();
    assert.deepEqual(await ledger(services), []);
    await press(page, 'Give $25.00');
    await waitForThanks(page);
    assert.deepEqual(await ledger(services), ['MasterCard 4444: roof 2500']);
  },
);

journey(
  'a kiosk signs the donor out after the gift, and gets ready for the next one',
  { path: '/grace/give?mode=kiosk&amount=25&fund_id=roof&move_to_confirm=true' },
  async ({ page, services }) => {
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'evelyn-hart');
    // The clock is replaced before the gift, so that timers started by the thanks run on it and
    // `runFor` can skip 46 seconds without waiting for them.
    await page.clock.install();
    await press(page, 'Give $25.00');
    await waitForThanks(page);
    await page.clock.runFor(46_000);
    await page.getByLabel('Total amount').fill('5');
    await page.getByLabel('Fund').selectOption('New roof');
    await press(page, 'Continue to give $5.00');
    // The contact form shows that the first donor was signed out; a signed-in member would see
    // saved cards here.
    await page.getByLabel('First name').waitFor();
    // who has read the thanks isn't asked about the last gift
    await signIn(page, 'evelyn-hart');
    await press(page, 'Give $5.00');
    await waitForThanks(page);
    assert.deepEqual(await ledger(services), ['Visa 4242: roof 2500', 'Visa 4242: roof 500']);
  },
);

journey(
  'a kiosk that was opened by a signed-in person doesn’t offer that person’s cards',
  { path: confirmed },
  async ({ page }) => {
    await page.getByLabel('First name').waitFor();
    await signIn(page, 'evelyn-hart');
    // The browser still holds the member's session when the kiosk opens. The contact form at the
    // end shows that the kiosk doesn't use it.
    await page.goto('/grace/give?mode=kiosk&amount=25&fund_id=roof');
    await press(page, 'Continue to give $25.00');
    await page.getByLabel('First name').waitFor();
  },
);

journey(
  'a kiosk forgets the card of a guest who has left without giving',
  { path: '/grace/give?mode=kiosk&amount=25&fund_id=roof&move_to_confirm=true' },
  async ({ page, services }) => {
    await page.clock.install();
    await enterContact(page);
    await addCard(page, '4242424242424242');
    await waitForText(page, '•••• New card');
    // After 60 seconds a press restarts the countdown: 80 seconds later the card is still there,
    // although 140 have passed since it was entered. Another 60 make 140 since the press, and the
    // form is empty. The limit therefore lies between 80 and 140 seconds without a touch.
    await page.clock.runFor(60_000);
    await press(page, 'Add a note');
    await page.clock.runFor(80_000);
    await waitForText(page, '•••• New card');
    await page.clock.runFor(60_000);
    await page.getByRole('button', { name: 'Continue to give $0.00' }).waitFor();
    assert.deepEqual(await ledger(services), []);
  },
);

journey(
  'a gift that was changed before the sign-in doesn’t continue by itself',
  { path: '/grace/give?amount=25&fund_id=roof&frequency=monthly' },
  async ({ page }) => {
    await press(page, 'Continue to give $25.00');
    await page.getByRole('heading', { name: 'Log in or sign up' }).waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('radio', { name: 'One-time' }).click();
    const signedIn = page.waitForResponse(/\/user-info/);
    await handOverTokens(page, 'evelyn-hart');
    await signedIn;
    // Nothing can be awaited for a step that must not happen, so the page gets half a second to go
    // on by mistake. If it did, the button below would be gone.
    await page.waitForTimeout(500);
    await press(page, 'Continue to give $25.00');
    await waitForText(page, '$25.00 • One-time');
  },
);

journey(
  'a guest types an address, also in a country without states',
  { path: '/gracesouth/give?amount=10&fund_id=south-tithes&move_to_confirm=true' },
  async ({ page, services }) => {
    await enterContact(page);
    await waitForText(page, 'Enter your address to continue');
    await page.getByLabel('Address', { exact: true }).fill('5 Main Street');
    await page.getByLabel('City').fill('Boulder');
    await page.getByLabel('State / province').selectOption('Colorado');
    await page.getByLabel('ZIP / postal code').fill('80302');

    await page.getByLabel('Country / region').selectOption('Canada');
    // Options of a closed list don't count as visible, so the wait asks only that Ontario is in
    // the page.
    await page.getByLabel('State / province').getByText('Ontario').waitFor({ state: 'attached' });
    await press(page, /^Continue to give/); // the state belonged to the other country
    await page.getByLabel('Country / region').selectOption('Singapore');
    await page.getByLabel('State / province').waitFor({ state: 'detached' });
    // Singapore has no field for a state, so its absence must not hold up the guest, and Colorado
    // must not be sent along with the new country.
    await press(page, /^Continue to give/);

    await addCard(page, '4242424242424242');
    await press(page, 'Give $10.00');
    await waitForThanks(page);
    const requests = await control(services, 'GET', 'requests');
    const gift = requests.find(
      ({ method, path }: any) => method === 'POST' && /donations$/.test(path),
    );
    const { street, state, country } = gift.body.guest_user._embedded.address;
    assert.deepEqual([street, state, country], ['5 Main Street', '', 'SG']);
  },
);

journey(
  'the selected frequency stands beside the arrow, and the keyboard goes on after “Continue”',
  {
    path: '/grace/give?amount=25&fund_id=roof&frequency=2week',
    viewport: { width: 360, height: 740 },
  },
  async ({ page }) => {
    /** Whether a press on both ends of the selected chip reaches it. */
    const isUncovered = () => {
      const chip = document.querySelector('[role=radio][aria-checked=true]')!;
      const { left, right, top } = chip.getBoundingClientRect();
      // Looks at the topmost element 4 pixels inside each end of the chip. If the arrow lies over
      // one end, the element found there isn't part of the chip, and the check fails.
      return [left + 4, right - 4].every(x =>
        chip.contains(document.elementFromPoint(x, top + 20)),
      );
    };
    await handOverTokens(page, 'evelyn-hart');
    await page.getByRole('radio', { name: 'Every two weeks', checked: true }).waitFor();
    await page.waitForFunction(isUncovered);
    await page.getByRole('radio', { name: 'Every two weeks' }).focus();
    // One step to the right and four to the left, with the chip checked after each. The summary
    // further down shows that the selection ended on "One-time".
    for (const key of ['Right', 'Left', 'Left', 'Left', 'Left']) {
      await page.keyboard.press(`Arrow${key}`);
      await page.waitForFunction(isUncovered);
    }
    await page.getByRole('button', { name: 'Continue to give $25.00' }).press('Enter');
    await waitForText(page, '$25.00 • One-time');
    // One press on Tab must reach "Edit gift", which shows that the focus moved into the new step
    // and wasn't lost with the old button.
    await page.keyboard.press('Tab');
    await page.locator('[aria-label="Edit gift"]:focus').waitFor();
  },
);
