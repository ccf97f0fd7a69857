/*
 * Plays visits at the check-in kiosk in a browser and checks them from two sides: the texts and
 * counts on the page, and the requests that the services have recorded. `control` reads those
 * requests, sets faults and changes data, while `press` and the locators act for the staff. Where
 * a fault or a change of data is placed matters, since several journeys depend on what the page
 * knows at that moment. The recorded requests are read only after the page has shown its result,
 * so that the request in question has been sent by then.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { control, waitForText } from './steps.ts';

const moduleCommand = { name: 'setup', app_key: 'CHURCH', long_code: 'grace-7c1f0d52-setup' };
/**
 * The props travel as plain JSON in the query string, so a value with `&` or `#` in it would cut
 * them short.
 */
const kiosk = {
  path: `/?device=ios&root=CheckInKiosk&props=${JSON.stringify({ moduleCommand })}`,
  viewport: { width: 960, height: 600 },
};

/**
 * The exact match keeps 'Send' apart from 'Send text', and 'Check out' apart from 'Yes, check
 * out'. With a partial match, two buttons could fit, and Playwright refuses to click then.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

journey(
  'a volunteer texts a mother, then checks out one child of her family',
  kiosk,
  async ({ page, services }) => {
    await page.getByRole('button', { name: /^Nursery/ }).click();
    await waitForText(page, 'Checked in (2)');
    await page.getByText('Ngozi Okafor').click();
    // Searched within the dialog, so that the same word in the roll behind it doesn't count.
    await page.getByRole('dialog').getByText('Milk').waitFor();
    await press(page, 'Send text');
    await press(page, 'Send');
    await waitForText(page, 'Message sent');

    // her brother is ticked by mistake
    await press(page, 'Check out');
    // This tick is dropped by the cancel that follows, and the next opening of the dialog has to
    // start without it.
    await page.getByRole('checkbox', { name: 'Emeka Okafor' }).click();
    await press(page, 'No, cancel');
    await page.getByText('Ngozi Okafor').click();
    await press(page, 'Check out');
    // `checked: false` finds only an unticked box, so a tick that outlived the cancel would end in
    // a timeout here.
    await page.getByRole('checkbox', { name: 'Emeka Okafor', checked: false }).waitFor();
    // Two quick clicks must lead to one request. The check that `more` is empty, at the end,
    // depends on this double click.
    await page.getByRole('button', { name: 'Yes, check out' }).dblclick();
    await waitForText(page, 'Ngozi Okafor checked out');
    await waitForText(page, 'Checked in (1)');
    await press(page, 'Go back');
    await page.getByRole('button', { name: /^Nursery.*1$/ }).waitFor();

    const requests: any[] = await control(services, 'GET', 'requests');
    const bodiesOf = (path: string) => requests.filter(r => r.path === path).map(r => r.body);
    // The first body is examined and the rest are only counted. If no text was sent, `text` is
    // undefined and the next line throws.
    const [text, ...moreTexts] = bodiesOf('/notifications/v1/sms-messages');
    assert.match(text.data.body, /^Hi Adaeze, this is Grace Church.*Ngozi Okafor\.$/);
    const [checkOuts, ...more] = bodiesOf('/check-in/v1/check-ins-multiple');
    // The body is a list with one entry for each child, so a brother who was sent along would show
    // up as a second id.
    assert.deepEqual(
      checkOuts.map(({ _embedded }: any) => _embedded['end-user'].id),
      ['ngozi-okafor'],
    );
    // Lengths can't be negative, so a sum of 0 means that both lists are empty: one text and one
    // check-out request in total.
    assert.equal(moreTexts.length + more.length, 0);
  },
);

journey(
  'a roll has everybody of a large room, also while a service is down',
  { ...kiosk, expectedErrors: /50[34]/ },
  async ({ page, services }) => {
    const path = '/people/v1/profile-query';
    // Set before the room is opened, so that it is in place for the requests of both the roll and
    // the dialog.
    await control(services, 'POST', 'faults', { path, status: 503 });
    await page.getByRole('button', { name: /^Kids worship/ }).click();
    await waitForText(page, 'Checked in (130)');

    // the notes are missing, and she has no household
    await page.getByText('Ada Abara').click();
    await waitForText(page, 'An error occurred');
    const checkOuts = '/check-in/v1/check-ins-multiple';
    await control(services, 'POST', 'faults', { path: checkOuts, status: 504, times: 1 });
    // Without a household there is nobody else to choose, so this press sends the check-out
    // without a further question. The first attempt gets the 504, and the second one goes through:
    // 130 becomes 129, and one person is checked out.
    await press(page, 'Check out');
    // The old dialog has to be gone first, or the next click could meet her name in it instead of
    // in the roll.
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await page.getByText('Ada Abara').click();
    await press(page, 'Check out');
    await waitForText(page, 'Checked in (129)');
    await waitForText(page, 'Checked out (1)');
  },
);

journey(
  'staff find a family, check a child in, and print its labels again',
  kiosk,
  async ({ page }) => {
    await waitForText(page, 'Happening now');
    // Local storage belongs to an origin, so the page must have loaded before the printer is
    // stored. The reload afterwards lets the kiosk start with it.
    await page.evaluate(() => {
      localStorage['selected-printer'] = JSON.stringify({ name: 'Desk', url: '10.0.0.7' });
    });
    await page.reload();
    const field = 'Search by name, email, or phone to check in';
    // The search is a button at first, and becomes a text field of the same name once it is
    // opened, here with the keyboard.
    await page.getByRole('button', { name: field }).press('Enter');
    await page.getByRole('textbox', { name: field }).fill('nobody');
    await waitForText(page, 'No results found');
    // Nine digits are one short of a full phone number, so the family has to be found by a part of
    // it.
    await page.getByRole('textbox', { name: field }).fill('303555014');
    await page.getByRole('button', { name: /^Hart/ }).click();
    await page.getByRole('checkbox', { name: /^Theo Hart/ }).click();
    // The label of the button contains the number of ticked children, so this also waits for the
    // tick to count.
    await press(page, 'Check in 1');

    await page.getByRole('button', { name: /^Explorers.*1$/ }).click();
    await page.getByText('Theo Hart').click();
    await press(page, 'Reprint label');
    await press(page, 'Yes, reprint');
    await waitForText(page, '2 labels printing...');
  },
);

journey('a child who has left is not checked out again', kiosk, async ({ page, services }) => {
  await page.getByRole('button', { name: /^Nursery/ }).click();
  await page.getByText('Ngozi Okafor').click();
  await press(page, 'Check out');
  await page.getByRole('checkbox', { name: 'Emeka Okafor' }).click();

  // another tablet is faster
  const checkOut = {
    id: 'earlier',
    action_type: 'check-out',
    person: 'ngozi-okafor',
    by: 'adaeze-okafor',
    event: 'sunday-morning',
    session: 'nursery',
    label_code: 'K7QF',
    created_at: new Date().toISOString(),
  };
  // Changed while the dialog is open with both children ticked, so what the page shows is out of
  // date when the button is pressed.
  await control(services, 'PATCH', 'data', { 'check-ins': [checkOut] });
  await press(page, 'Yes, check out');
  // `\s+` also spans a line break between the two messages, and the time may read like 9:05am.
  await waitForText(page, /Emeka Okafor checked out\s+Ngozi Okafor: Checked out at [\d:]+[ap]m/);
  const requests: any[] = await control(services, 'GET', 'requests');
  const { body } = requests.find(request => request.path === '/check-in/v1/check-ins-multiple');
  // Both were ticked, yet only the brother is sent: the page has to notice the earlier check-out
  // before its own request.
  assert.deepEqual(
    body.map(({ _embedded }: any) => _embedded['end-user'].id),
    ['emeka-okafor'],
  );
});

journey(
  'while the family of the next child is loading, nobody of the last one is checked out',
  kiosk,
  async ({ page, services }) => {
    await page.getByRole('button', { name: /^Nursery/ }).click();
    await page.getByText('Ngozi Okafor').click();
    await press(page, 'Check out');
    await page.getByRole('checkbox', { name: 'Emeka Okafor' }).click();
    await press(page, 'No, cancel');
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    const path = '/check-in/v1/check-ins';
    // Ten seconds keep the family of Ivy Bell loading while she is checked out. The request that
    // checks out has a path of its own, ending in `-multiple`.
    await control(services, 'POST', 'faults', { path, delayMs: 10_000 });
    await page.getByText('Ivy Bell').click();
    await press(page, 'Check out');
    await waitForText(page, 'Ivy Bell checked out');
    const requests: any[] = await control(services, 'GET', 'requests');
    const { body } = requests.find(request => request.path === `${path}-multiple`);
    // A leftover of the cancelled dialog, either the girl or her ticked brother, would make this
    // more than 1.
    assert.equal(body.length, 1);
  },
);

/** After a lost response, another tablet has checked Ivy Bell in again, or out. */
const checkInAgain = (
  services: RunningServices,
  session: string,
  label_code: string,
  action_type = 'check-in',
) =>
  control(services, 'PATCH', 'data', {
    'check-ins': [
      {
        id: `${action_type}-${label_code}`,
        action_type,
        person: 'ivy-bell',
        by: 'nadia-bell',
        event: 'sunday-morning',
        session,
        label_code,
        created_at: new Date().toISOString(),
      },
    ],
  });

journey(
  'a child with several check-ins is in the roll once, and leaves all rooms together',
  kiosk,
  async ({ page, services }) => {
    // Two check-ins are added and K4ZA is ended again, which leaves R2MX and P3XD open. The ids
    // join action and code, so the check-out of K4ZA is an entry beside its check-in and doesn't
    // share its id.
    await checkInAgain(services, 'nursery', 'K4ZA');
    await checkInAgain(services, 'nursery', 'P3XD');
    // only one of them has ended
    await checkInAgain(services, 'nursery', 'K4ZA', 'check-out');
    await page.getByRole('button', { name: /^Nursery/ }).click();
    // The roll counts people, not check-ins: Ivy Bell is one of the two, in spite of her two open
    // codes. One ended check-in doesn't put her among those who have left.
    await waitForText(page, 'Checked in (2)');
    await waitForText(page, 'Checked out (0)');
    for (const code of ['R2MX', 'P3XD']) await waitForText(page, code);

    // the page doesn't know yet that she is in another room, too
    await page.getByText('Ivy Bell').click();
    await page.getByRole('dialog').getByText('P3XD').waitFor();
    await checkInAgain(services, 'explorers', 'T9WL');
    await press(page, 'Check out');
    await waitForText(page, 'Nursery • Explorers');
    // She has to be ticked already, since the next press confirms without touching a checkbox.
    await page.getByRole('checkbox', { name: 'Ivy Bell', checked: true }).waitFor();
    await press(page, 'Yes, check out');
    await waitForText(page, 'Ivy Bell checked out');
    await waitForText(page, 'Checked in (1)');
    await press(page, 'Go back');
    await page.getByRole('button', { name: /^Explorers.*0$/ }).click();
    await waitForText(page, 'Checked in (0)');
  },
);
