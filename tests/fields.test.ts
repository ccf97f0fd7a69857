/*
 * Checks how the input components behave under the keyboard, the mouse and pasted text, each
 * journey on one page of the specimens. The recurring concerns are where the focus ends up and
 * where the caret stays while a field reformats its value. Most checks therefore type real keys,
 * in an order that matters, and then read the value or the focused element. The later journeys
 * cover a long list and the emoji picker.
 */
import assert from 'node:assert/strict';

import type { Locator, Page } from 'playwright-core';

import { journey } from './journey.ts';
import { scrollUntil } from './steps.ts';

/**
 * The props are JSON inside the query, and `page` goes in without escaping, so it has to be a
 * plain word.
 */
const pathOf = (page: string) => `/?device=web&root=Specimens&props={"page":"${page}"}`;

/** The test id or label of the focused element. */
const focused = (page: Page) =>
  page.evaluate(() => {
    // The test id wins over the label: a control that has both is reported by its id, and one that
    // has neither gives undefined.
    const { ariaLabel, dataset } = document.activeElement as HTMLElement;
    return dataset.testid ?? ariaLabel;
  });

journey(
  'a form can be filled in with the keyboard alone',
  { path: pathOf('fields') },
  async ({ page }) => {
    await page.getByLabel('Name').focus();
    await page.keyboard.type('Ruth');
    await page.keyboard.press('Tab');
    await page.keyboard.type('Moab');
    assert.equal(await page.getByPlaceholder('Last').inputValue(), 'Moab');

    const country = page.getByRole('combobox', { name: 'Country / region' }).first();
    await country.focus();
    // A native select jumps to the option that starts with the typed letters, so its list need not
    // open.
    await page.keyboard.type('Can');
    assert.equal(await country.locator('option:checked').textContent(), 'Canada');
    assert.equal(await country.locator('hr').count(), 1);

    await page.getByLabel('Verify code').focus();
    // `insertText` makes one input event without key presses, much like a paste. The field has to
    // drop the space, and the code is sent without pressing a button.
    await page.keyboard.insertText('123 456');
    await page.getByText('Sent 123456').waitFor();
  },
);

journey(
  'an amount can be edited in the middle, and a press on the bar above the keyboard keeps the focus',
  { path: pathOf('fields') },
  async ({ page }) => {
    const amount = page.getByLabel('Total amount').nth(1);
    await amount.focus();
    // Home and two steps put the caret behind the 1 of "$1,250.5". Typing 9 and 8 there gives
    // "$198,250.5" only if the caret stays behind the 9 while the comma moves.
    for (const key of ['Home', 'ArrowRight', 'ArrowRight']) await page.keyboard.press(key);
    await page.keyboard.type('98');
    assert.equal(await amount.inputValue(), '$198,250.5');

    await page.getByLabel('Your email').fill('ruth');
    await page.getByText('@example.org').click();
    assert.equal(await page.getByLabel('Your email').inputValue(), 'ruth@example.org');
    // The press on the suggestion must not take the focus, or the keyboard of a phone would close.
    assert.equal(await focused(page), 'Your email');
  },
);

journey(
  'a press on a read-only field reaches the button that contains it',
  { path: pathOf('fields') },
  async ({ page }) => {
    const secret = page.locator('input[type=password]');
    // `force` skips Playwright's check that the field itself gets the press, so the mouse simply
    // presses at that point. The password input then has to go away.
    await secret.click({ force: true });
    await secret.waitFor({ state: 'detached' });
  },
);

journey(
  'people search and choose a country, or cancel, without a mouse',
  { path: pathOf('phone') },
  async ({ page }) => {
    const country = page.getByTestId('CountrySelector').first();
    const search = page.getByPlaceholder('Search countries...');
    const waitUntilClosed = () => search.waitFor({ state: 'detached' });

    await country.focus();
    await page.keyboard.press('Enter');
    // the list scrolls to the chosen country, which is far down
    const chosen = page.getByRole('button', { name: 'United Kingdom +44' });
    // The row can exist before the list has scrolled, so its position is polled until its lower
    // edge is inside the window.
    await page.waitForFunction(
      row => row!.getBoundingClientRect().bottom < innerHeight,
      await chosen.elementHandle(),
    );
    await search.focus();
    await page.keyboard.press('Escape');
    await waitUntilClosed();
    assert.equal(await focused(page), 'CountrySelector');

    // This works without focusing the selector again, because closing the list gave the focus back
    // to it.
    await page.keyboard.press('Enter');
    // The space at the end must not keep the search from finding the country.
    await search.fill('Canada ');
    await page.getByRole('button', { name: 'Canada +1' }).press('Enter');
    await waitUntilClosed();
    assert.equal(await focused(page), 'CountrySelector');

    const number = page.getByLabel('Mobile phone number').first();
    await number.focus();
    // Canada is selected by now, so the field drops the +1 of the inserted number and formats the
    // other ten digits.
    await page.keyboard.insertText('+1 416-555-0123');
    assert.equal(await number.inputValue(), '(416) 555-0123');
  },
);

journey(
  'people correct a date, a phone number and an amount in the middle',
  { path: pathOf('phone') },
  async ({ page }) => {
    // Moves the caret from the end to the left, presses the keys one by one and returns the new
    // value. Counting from the end keeps the positions independent of what stands before the
    // caret.
    const edit = async (field: Locator, caretFromEnd: number, keys: string[]) => {
      await field.press('End');
      for (let turn = 0; turn < caretFromEnd; turn++) await page.keyboard.press('ArrowLeft');
      for (const key of keys) await page.keyboard.press(key);
      return field.inputValue();
    };
    const date = page.getByLabel('Birthdate').first();
    await date.focus();
    await page.keyboard.type('03051990');
    // Four steps from the end of "03/05/1990" the caret is behind the second slash. The two
    // Backspaces have to pass the slash and delete 5 and 0, which makes room for 17.
    assert.equal(await edit(date, 4, ['Backspace', 'Backspace', '1', '7']), '03/17/1990');
    // Seven steps from the end the caret is behind "03/". Backspace deletes the 3 and the first 4
    // replaces it; the second 4 would be a ninth digit and must not push the others along.
    assert.equal(await edit(date, 7, ['Backspace', '4', '4']), '04/17/1990');

    const number = page.getByLabel('Mobile phone number').first();
    await number.focus();
    await page.keyboard.type('07911 123456');
    // The leading zero is dropped as the number is typed.
    assert.equal(await number.inputValue(), '7911 123456');
    // The caret starts behind the space, so Backspace deletes the last 1 of 7911. The first 2
    // fills the gap, and the second is one digit too many and changes nothing.
    assert.equal(await edit(number, 6, ['Backspace', '2', '2']), '7912 123456');

    await page.goto(pathOf('fields'));
    const amount = page.getByLabel('Total amount').nth(1);
    // The caret is behind the comma of "$1,250.5". Backspace deletes the 1 before it, and the 9
    // takes its place.
    assert.equal(await edit(amount, 5, ['Backspace', '9']), '$9,250.5');
  },
);

journey(
  'a list of a thousand rows renders only those near the screen, and scrolls to a given row',
  { path: pathOf('lists') },
  async ({ page }) => {
    // Puts the pointer over the list, which is where the browser sends wheel events.
    await page.getByText('Person 1', { exact: true }).hover();
    const row = page.getByText('Person 270', { exact: true });
    await scrollUntil(page, 400, () => row.isVisible());
    // Counts the lines that are exactly a person's name. Row 270 is visible by now, so a list that
    // kept the rows it passed would exceed the limit.
    await page.waitForFunction(() => document.body.innerText.match(/^Person \d+$/gm)!.length < 150);

    await page.getByText('To the last week').click();
    await page.getByText('Week 12').click();
  },
);

journey('two presses pick the same emoji twice', { path: pathOf('emoji') }, async ({ page }) => {
  const emoji = await page.getByRole('button', { name: 'beaming face with smiling eyes' });
  // The position is measured once, so the second press hits the same point of the window even if
  // the first pick has moved the emoji away from it.
  const { x, y } = (await emoji.boundingBox())!;
  for (const picked of ['😁', '😁😁']) {
    await page.mouse.click(x + 10, y + 10);
    await page.getByText(`Picked: ${picked}`, { exact: true }).waitFor();
    // Gives the page time to change after a pick, before the same point is pressed again.
    await page.waitForTimeout(300);
  }
});

journey(
  'the arrow keys move within options, tabs and emoji, each one stop of the Tab key',
  { path: pathOf('emoji') },
  async ({ page }) => {
    // Returns what has the focus after the last key, so a check can cover several keys at once.
    const press = async (...keys: string[]) => {
      for (const key of keys) await page.keyboard.press(key);
      return focused(page);
    };
    // The emoji have to be there before Tab can reach them.
    await page.getByRole('button', { name: 'grinning face', exact: true }).waitFor();
    await page.getByRole('tab', { name: 'Recently used' }).focus();
    assert.equal(await press('ArrowRight'), 'Smileys & People');
    assert.equal(await press('Tab'), 'Query');
    assert.equal(await press('Tab'), 'grinning face');
    assert.equal(await press('ArrowRight', 'ArrowDown'), 'slightly smiling face');
    // From an emoji in the middle, one step back leaves the whole grid instead of going to the
    // emoji before it.
    assert.equal(await press('Shift+Tab'), 'Query');

    await page.goto(pathOf('choices'));
    const options = page.getByRole('radiogroup').first().getByRole('radio');
    await options.first().focus();
    await press('ArrowDown');
    // An arrow key has to move the selection and the focus together.
    assert.equal(await options.nth(1).getAttribute('aria-checked'), 'true');
    assert.ok(await options.nth(1).evaluate(option => option === document.activeElement));
  },
);

journey(
  'a press on the caption of a field puts the caret into the field',
  { path: pathOf('fields') },
  async ({ page }) => {
    await page.getByText('Name', { exact: true }).click();
    assert.equal(await focused(page), 'Name');
  },
);

journey('a used emoji is offered again after a reload', { path: pathOf('emoji') }, async setup => {
  const { page } = setup;
  const emoji = (name: string) => page.getByRole('button', { name, exact: true });
  await page.getByRole('tab', { name: 'Food & Drink' }).click();
  await emoji('red apple').click();
  await page.getByText('Picked: 🍎').waitFor();
  await page.reload();
  // No tab is pressed after the reload. Once the first emoji are there, the apple has to be among
  // those on offer.
  await emoji('grinning face').waitFor();
  await emoji('red apple').waitFor();
});
