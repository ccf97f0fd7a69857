/*
 * Four journeys drive the kiosk in a browser and judge it by the text on the screen, the labels in
 * the printer and the check-in records of the service. Each opens a URL that carries a setup
 * command, and connects the printer before it starts check-in mode, because the labels are read
 * back from that printer. Reading the labels also empties the printer, so a later count holds only
 * what was printed since. The records are fetched from Node and not through the page, so a request
 * that a journey aborts in the browser doesn't disturb them.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { makeToken } from '../standins/services/token.ts';
import { journey } from './journey.ts';
import { waitForText } from './steps.ts';

const viewport = { width: 960, height: 600 };
/**
 * The command travels as JSON in the query string. `code` is spread after `name`, so a `name`
 * inside it would replace "setup".
 */
const setUp = (code: object) =>
  `/?device=ios&root=CheckInKiosk&props=${JSON.stringify({
    moduleCommand: { name: 'setup', ...code },
  })}`;
const path = setUp({ app_key: 'CHURCH', long_code: 'grace-7c1f0d52-setup' });

/**
 * Playwright ignores `exact` for a regular expression, so /Connect a printer/ also finds a button
 * with more text around it.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

async function connectPrinter(page: Page) {
  await press(page, /Connect a printer/);
  await press(page, 'Printer');
  // Closing waits for the status, so that a journey goes on with a printer that the page reports
  // as online.
  await page.getByText('Online').last().waitFor();
  await press(page, 'Close');
}

async function findFamily(page: Page, phone: string) {
  await page.getByText('Touch to check in').click();
  await waitForText(page, 'Search by phone number');
  // The digits go to the page and not to a field, so the search screen has to be there before the
  // first key. The number must lead straight to the list of people, or the next wait fails.
  await page.keyboard.type(phone);
  await waitForText(page, 'Choose people to check in');
}

/**
 * Matches the beginning of the name, as the card may say more after it. A click fails if two
 * people on the screen begin alike.
 */
const person = (page: Page, name: string) =>
  page.getByRole('checkbox', { name: new RegExp(`^${name}`) });

/** Takes the labels out of the printer, once so many have come. */
async function takeLabels(page: Page, count: number): Promise<string[]> {
  // The count is handed over as an argument, because the function runs in the browser and can't
  // see variables of Node. With `>=` a surplus label doesn't block the wait, but is returned to
  // the caller.
  await page.waitForFunction(count => window.shell.printer.getLabels().length >= count, count);
  return page.evaluate(() => {
    // Reading and clearing happen in one synchronous run, so no label can arrive in between and
    // get lost.
    const { printer } = window.shell;
    const texts = printer.getLabels().map(({ text }: { text: string }) => text);
    printer.clear();
    return texts;
  });
}

/** The records of the service for somebody at the open event. */
async function readCheckIns({ origin }: RunningServices, id: string) {
  const claims = {
    device: 'test',
    apps: { CHURCH: { roles: [] } },
    orgs: { grace: { roles: [] } },
  };
  const query = `filter[event.id]=sunday-morning&filter[end-user.id]=${id}`;
  const response = await fetch(`${origin}/check-in/v1/check-ins?${query}`, {
    headers: { Authorization: `Bearer ${makeToken(claims, 60)}` },
  });
  const { _embedded } = (await response.json()) as any;
  return _embedded['check-ins'] as { label_code: string; _embedded: any }[];
}

journey(
  'a family checks in once, and every child wears the right label',
  { path, viewport },
  async ({ page, services }) => {
    await connectPrinter(page);
    await press(page, 'Start check-in mode');
    await findFamily(page, '3035550142');
    await person(page, 'Theo').click();
    await person(page, 'Junie').click();
    // The second click of the double click must not check anybody in again: the records below have
    // to hold a single entry for Theo.
    await page.getByRole('button', { name: 'Check in 2' }).dblclick();
    await waitForText(page, '3 labels printing...');

    const [theo, ...others] = await readCheckIns(services, 'theo-hart');
    const { label_code: code, _embedded } = theo;
    assert.deepEqual([others, _embedded['by-end-user'].id], [[], 'evelyn-hart']);
    // One label for each of the two children and one for the parents, in this order. The code
    // comes from the record of Theo, so the patterns also prove that all three labels carry the
    // same one.
    const labels = await takeLabels(page, 3);
    assert.match(
      labels[0],
      new RegExp(`^Theo ${code} Hart Explorers Evelyn .* Allergies: Peanuts`),
    );
    assert.match(labels[1], new RegExp(`^Junie ${code} Hart Little Lights Evelyn`));
    assert.match(labels[2], new RegExp(`^Grace Church ${code} .* Evelyn Hart`));

    // the kiosk goes back to its start by itself, and only staff can print the codes again
    await findFamily(page, '3035550142');
    await waitForText(page, /2 members have already been checked in/);
    assert.equal(await person(page, 'Theo').getAttribute('aria-disabled'), 'true');
    await page.getByText('Reprint labels').click();
    await waitForText(page, 'Enter your kiosk passcode');
    await page.keyboard.type('2468');
    await waitForText(page, '2 labels printing...');
    assert.equal((await takeLabels(page, 2)).length, 2);
  },
);

journey(
  'a lost answer checks nobody in twice, and the parents still get their label',
  { path, viewport, expectedErrors: /ERR_FAILED/ },
  async ({ page, services }) => {
    await connectPrinter(page);
    await press(page, 'Start check-in mode');
    await findFamily(page, '3035550142');
    await person(page, 'Theo').click();
    await page.route('**/check-ins-multiple', async route => {
      // The service gets the request and can save it, but the page never sees the answer.
      await route.fetch();
      // The next reading of the records fails too, so the page can't learn at once that the
      // check-in was saved. This has to be in place before the abort, which may set off that
      // reading.
      await page.route('**/check-ins?*', reads => reads.abort(), { times: 1 });
      await route.abort();
    });
    await press(page, 'Check in 1');
    await waitForText(page, 'Unable to save. Please try again. (Error: 0)');
    // The route is still active, so a repeated request would lose its answer again. The labels
    // have to come without one.
    await press(page, 'Check in 1');
    await waitForText(page, '2 labels printing...');
    const records = await readCheckIns(services, 'theo-hart');
    assert.equal(records.length, 1);
    const [, parents] = await takeLabels(page, 2);
    assert.match(parents, new RegExp(records[0].label_code));
  },
);

journey(
  'a full session needs the passcode of the staff',
  { path, viewport, expectedErrors: /400/ },
  async ({ page, services }) => {
    await connectPrinter(page);
    await press(page, 'Start check-in mode');
    await findFamily(page, '7205550193');
    await person(page, 'Kwasi').click();
    await person(page, 'Yaa').click();
    await press(page, 'Check in 2');
    // Kofi hasn't used the check-in before
    await press(page, 'Continue');
    await waitForText(page, 'Assistance required – Session full');
    assert.equal((await readCheckIns(services, 'yaa-mensah')).length, 0);

    await press(page, 'Override');
    // Closing the dialog must leave the override open to a second try.
    await press(page, 'Close');
    await press(page, 'Override');
    await waitForText(page, 'Enter your kiosk passcode');
    await page.keyboard.type('2468');
    await waitForText(page, "You're checked in!");
    assert.equal((await readCheckIns(services, 'kwasi-mensah')).length, 1);
    assert.equal((await readCheckIns(services, 'yaa-mensah')).length, 1);
  },
);

journey(
  'only the page of the station prints its labels at the printer of the tablet',
  {
    path: setUp({ app_key: 'HARBOR', long_code: 'harbor-e05a7b3c-setup' }),
    viewport,
    expectedErrors: /404/,
  },
  async ({ page }) => {
    await connectPrinter(page);
    // The kiosk has to know its print station before check-in mode starts.
    await page.waitForFunction(() => localStorage['selected-print-station-id']);
    await press(page, 'Start check-in mode');
    const station = page.frameLocator('iframe').getByRole('button', { name: 'Check in Nils' });
    await station.waitFor();

    // a link has led to another website
    const view = page.frames().at(-1)!;
    const url = view.url();
    await view.goto(url.replace('//', '//other.'));
    await view.evaluate(() => parent.postMessage('labels:{"ids":["Eve~1"]}', '*'));
    await view.goto(url);

    await station.click();
    await waitForText(page, 'Label printing...');
    // Compares the whole content of the printer, so a label for Eve would fail here as well.
    assert.deepEqual(await takeLabels(page, 2), [
      'Nils Harbor Kids 4821',
      'Parents Harbor Kids 4821',
    ]);
  },
);
