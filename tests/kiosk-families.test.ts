/*
 * One long journey passes a single tablet from family to family, and at the end looks for traces
 * of the earlier ones in everything the page shows or stores. Each visit is left with "Start
 * over", and the last one while its search is still under way. What was really created is read
 * from the requests that the service has recorded, not from the screen.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, waitForText } from './steps.ts';

const setup = { name: 'setup', app_key: 'CHURCH', long_code: 'grace-7c1f0d52-setup' };
const path = `/?device=android&root=CheckInKiosk&props=${JSON.stringify({ moduleCommand: setup })}`;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const choose = async (page: Page, option: string) => {
  await page.getByRole('radio', { name: option }).click();
  await press(page, 'Continue');
};
async function search(page: Page, digits: string) {
  await page.getByText('Touch to check in').click();
  // Presses the keys on the screen one by one, so "55" is two presses of the same button.
  for (const digit of digits) await press(page, digit);
}
async function fill(page: Page, texts: Record<string, string>) {
  // The keys of `texts` are placeholders. Of several fields with the same placeholder the last in
  // the document is filled, which matters when a form lies over another.
  for (const [field, text] of Object.entries(texts))
    await page.getByPlaceholder(field).last().fill(text);
}

/** Everything that a page shows or stores. */
const contentOf = (page: Page) =>
  page.evaluate(() =>
    JSON.stringify([
      document.body.innerText,
      Array.from(document.querySelectorAll('input'), input => input.value),
      { ...localStorage },
      { ...sessionStorage },
      history.state,
      location.href,
    ]),
  );

journey(
  'families come back by phone, sign up and add a child, and leave no trace',
  { path, viewport: { width: 960, height: 600 }, expectedErrors: /409/ },
  async ({ page, services }) => {
    await press(page, 'Start check-in mode');

    // two adults have the same number: one chooses herself with the keyboard
    await search(page, '7205550188');
    await page.getByRole('checkbox', { name: 'Adaeze Okafor' }).press('Enter');
    await press(page, 'Continue');
    await waitForText(page, 'Ngozi Okafor');

    // the next family is new, and holds the tablet upright
    await press(page, 'Start over');
    await page.setViewportSize({ width: 600, height: 960 });
    await search(page, '2025550147');
    await press(page, 'New here? Sign up');
    await fill(page, {
      First: 'Imani',
      Last: 'Brooks',
      'name@example.com': 'imani@people.example',
    });
    await press(page, 'Continue');
    await waitForText(page, 'Add a child to check in');
    await press(page, 'Add a person');
    await choose(page, 'Child');
    await choose(page, 'Add to household');
    await fill(page, { First: 'Zuri', 'MM/DD/YYYY': '03/07/2021' });
    await page.getByRole('radio', { name: 'Female' }).click();
    await page.getByLabel('Allergies (optional)').fill('Walnuts');
    await press(page, 'Save');
    await waitForText(page, 'Walnuts');
    await press(page, 'Edit, Zuri Brooks');
    await page.getByLabel('Allergies (optional)').waitFor();
    await press(page, 'Cancel');

    const people = await control(services, 'GET', 'requests');
    // Only answers with 201 count, so a request that was refused with 409 doesn't appear among the
    // created entries.
    const created = people.filter(({ method, status }: any) => method === 'POST' && status === 201);
    // A person has a `first_name` and the household only a `name`, which gives Imani, then the
    // household Brooks, then Zuri. The order also shows that the household exists before the child
    // is added.
    assert.deepEqual(
      created.map(({ body }: any) => body.first_name ?? body.name),
      ['Imani', 'Brooks', 'Zuri'],
    );

    // a slow search ends when the next family is already there
    await press(page, 'Start over');
    // The answer takes three seconds, and the wait below lasts four. It therefore arrives when the
    // start screen is back, and must neither open the family nor leave its data behind.
    await control(services, 'POST', 'faults', { path: '/people/v1/profiles', delayMs: 3000 });
    await search(page, '3035550142');
    await page.keyboard.press('Escape');
    await press(page, 'Start over');
    await page.waitForTimeout(4000);
    await waitForText(page, 'Touch to check in');
    const content = await contentOf(page);
    // The piece "555-01" finds a number that is stored or shown with hyphens, such as
    // 202-555-0147, which the plain digits would miss.
    for (const trace of ['Imani', 'Zuri', 'Walnuts', 'Okafor', 'Hart', '2025550147', '555-01'])
      assert.ok(!content.includes(trace), `"${trace}" is still on the tablet`);
  },
);
