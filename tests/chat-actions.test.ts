/*
 * Acts as a member in a browser page: it opens the chat's dialogs and menus, sends something, and
 * waits until the result shows up in the message log. Journeys sign in with `handOverTokens`, and
 * some use `control` to write messages or provoke failures on the service's side. Later steps
 * often act on what earlier ones sent, so their order matters. Most checks are waits for an
 * element, so a missing result ends in a timeout and not in a failed comparison.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, handOverTokens, waitForText } from './steps.ts';

const conversation = '/CHURCH/channels/young-families';
const wide = { width: 1280, height: 800 };

/**
 * The first alternative is the browser's console message for a failed request, the second is
 * Chromium's error while the context is offline.
 */
const lostConnection = /Failed to load resource|ERR_INTERNET_DISCONNECTED/;

/**
 * An exact name keeps "Prayer" from matching "Prayers" and "GIF" from matching "GIF 1". Where
 * several visible buttons share a name, the last in the document wins, such as the "Report" that
 * confirms after the "Report" in the menu.
 */
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();

const messages = (page: Page) => page.getByRole('log');

/** The smallest picture there is. */
const pixel =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

/** Presses a button that lets the user choose a file, and chooses this one. */
async function choose(page: Page, press: () => Promise<void>, name: string, mimeType: string) {
  // The wait has to begin before the press, because the event may fire during the press and would
  // then be missed.
  const chooser = page.waitForEvent('filechooser');
  await press();
  // Just a PNG gets the picture's bytes. The PDF and the HEIC file take the other branch, so name
  // and type are all that tells them apart.
  const buffer = Buffer.from(mimeType === 'image/png' ? pixel : '', 'base64');
  await (await chooser).setFiles({ name, mimeType, buffer });
}

journey(
  'a member shares a poll, a GIF, a sermon, a passage, a photo and a file',
  { path: conversation, viewport: wide },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    const openMore = async (item: string) => {
      await button(page, 'More').click();
      await button(page, item).click();
    };
    const send = () => page.getByRole('dialog').getByRole('button', { name: 'Send' }).click();

    await openMore('Poll');
    await page.getByRole('textbox', { name: 'Question' }).fill('Who brings the bread?');
    await page.getByRole('textbox', { name: 'Option 1' }).fill('I do');
    await button(page, 'Add another option').click();
    await page.getByRole('textbox', { name: 'Option 2' }).fill('Please not me');
    await send();
    // The poll is new, so this single vote must bring the count to 1.
    await messages(page).getByRole('checkbox', { name: 'I do', exact: true }).click();
    await messages(page).getByText('View responses (1)').waitFor();

    await button(page, 'GIF').click();
    await page.getByRole('textbox', { name: 'Search Tenor' }).fill('salad');
    await button(page, 'GIF 1').click();
    await send();
    await messages(page).locator('img[src*="/gifs/files/"]').waitFor();

    await openMore('Media');
    await page.getByRole('textbox', { name: 'Search Media' }).fill('for today');
    await page.getByRole('button', { name: /^Enough for Today/ }).click();
    await send();
    await messages(page).getByText('Enough for Today').waitFor();

    await openMore('Bible Passage');
    await page.getByText('Genesis', { exact: true }).click();
    await page.getByRole('dialog').getByText('1', { exact: true }).first().click();
    // The verses are chosen backwards, as 5, 2 and 1, yet the message must read "Genesis 1:1-2,5":
    // the selection is sorted, neighbours 1 and 2 merge into a range, and 5 stands alone.
    for (const verse of ['And God called the light Day', 'And the earth was', 'In the beginning'])
      await page.getByText(verse).click();
    await send();
    await messages(page).getByText('Genesis 1:1-2,5').waitFor();
    await messages(page).getByText('In the beginning').waitFor();

    await choose(page, () => button(page, 'Image').click(), 'table.png', 'image/png');
    await messages(page).locator('img[src*="/chat-files/"]').first().waitFor();
    await choose(page, () => openMore('Attachment'), 'recipe.pdf', 'application/pdf');
    await messages(page).getByText('recipe.pdf').waitFor();
    // Here the failure is the expected outcome, and the error must name the file.
    await choose(page, () => button(page, 'Image').click(), 'broken.heic', 'image/heic');
    await waitForText(page, 'Error sending broken.heic');
  },
);

journey(
  'in a phone’s browser, a long press on an event or a passage opens the message’s menu',
  { path: '/CHURCH/channels' },
  async ({ page, services }) => {
    // Writes through the service and not through the page. The calls below come before the
    // sign-in, so the messages and the new name already exist when the chat loads.
    const act = (what: object) =>
      control(services, 'POST', 'chat', { group: 'young-families', ...what });
    const groupEvent = { id: 'picnic', title: 'Picnic', _embedded: { group: { id: 'families' } } };
    await act({ do: 'write', fields: { custom_type: 'groupevent', data: { groupEvent } } });
    const passage = { osis: 'John.1.1', versionId: 'KJV', displayReference: 'John 1:1' };
    await act({ do: 'write', fields: { custom_type: 'bible', data: passage } });
    await act({ do: 'change', changes: { name: 'Young Families of Saint Andrew' } });
    await handOverTokens(page, 'evelyn-hart');
    await page.getByTestId(/^channel-list-row-Young Families/).click();
    for (const title of ['Picnic', 'John 1:1']) {
      // The mouse button stays down for 700 ms, which makes the click a long press. It must open
      // the menu and not follow the card, which the address confirms after the loop.
      await messages(page).getByText(title).click({ delay: 700 });
      await button(page, 'Reply in thread').waitFor();
      await page.keyboard.press('Escape');
      // Without this wait, the second round could find the menu of the first one and pass without
      // having opened its own.
      await button(page, 'Reply in thread').waitFor({ state: 'detached' });
    }
    assert.match(page.url(), /young-families$/);

    // the name of the group fits into the field, or is cut off at its right edge
    const field = page.getByRole('textbox', { name: 'Message Young Families of Saint Andrew' });
    // A text that wrapped onto another line would make the content taller than the box.
    assert.ok(await field.evaluate(area => area.scrollHeight <= area.clientHeight));
  },
);

journey(
  'a mother asks for prayer with a bad connection, and tells later how it went',
  { path: '/?device=ios&root=Chat', expectedErrors: lostConnection },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    // Discover, which guests see first, has the same name
    await page.getByTestId('channel-list-row-Young Families').click();
    await button(page, 'More').click();
    await button(page, 'Prayer').click();
    const field = page.getByRole('textbox', { name: 'Prayer request' });
    await field.fill('For my son’s surgery');
    await page.context().setOffline(true);
    await button(page, 'Send').click();
    await waitForText(page, 'Your message was not sent.');
    // A failed send must leave the words in the field, since the loop below sends them again
    // without typing.
    assert.equal(await field.inputValue(), 'For my son’s surgery');

    await page.context().setOffline(false);
    await field.waitFor();
    const request = messages(page).getByText('For my son’s surgery');
    // How long the chat needs to reconnect is unknown, so Send is pressed about every half second
    // until the request is in the log. The last press may find no button because the dialog has
    // closed, hence the ignored error. A request sent twice would fail here too, since `isVisible`
    // throws when its locator matches two elements.
    while (!(await request.isVisible())) {
      await button(page, 'Send')
        .click()
        .catch(() => {});
      await page.waitForTimeout(500);
    }

    await request.click({ delay: 700 });
    await button(page, 'Mark as answered').click();
    await page.getByRole('textbox', { name: 'Add an update' }).fill('He is home again!');
    await button(page, 'Update').click();
    await waitForText(page, 'Prayer request updated');
    await messages(page).getByText('Prayer Request • Answered').waitFor();
    await messages(page).getByText('He is home again!').waitFor();

    await button(page, 'Prayers').click();
    await page.getByRole('log', { name: 'Prayers' }).getByText('He is home again!').waitFor();
    // `count` doesn't wait. The zero means something because the line before has seen the updated
    // request in this list.
    assert.equal(
      await page.getByRole('log', { name: 'Prayers' }).getByText('• Answered').count(),
      0,
    );
  },
);

journey(
  'a member changes, reacts to and deletes a message with the keyboard alone',
  { path: conversation, viewport: wide },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    // the message keeps the focus when it has been sent
    const path = '/chat-client/groups/*/messages';
    // Holds the first message for a second, so that `press` may already move the focus before the
    // service has answered. With `times: 1`, the second message isn't slowed.
    await control(services, 'POST', 'faults', { method: 'POST', path, delayMs: 1000, times: 1 });
    const field = page.getByRole('textbox', { name: 'Message Young Families' });
    await field.fill('I bring the salat');
    await field.press('Enter');
    const own = (text: string) => messages(page).getByText(text, { exact: true });
    await own('I bring the salat').waitFor();

    /** Goes to the own message, and chooses something in its menu. */
    async function press(item: string) {
      await messages(page).focus();
      const focused = page.locator('[data-message]:focus', { hasText: 'I bring the' });
      do await page.keyboard.press('ArrowUp');
      while (!(await focused.count()));
      // The focused message must offer its menu before Enter is pressed, or the key would open
      // nothing.
      await page.locator('[data-message][aria-haspopup=menu]:focus').waitFor();
      await page.keyboard.press('Enter');
      await button(page, item).press('Enter');
    }
    await press('Edit message');
    await page.locator('textarea:focus').waitFor();
    // Takes the final "t" off "salat" and puts a "d" there, which gives "salad" just if the caret
    // stands at the end when editing starts.
    await page.keyboard.press('Backspace');
    await page.keyboard.type('d');
    await page.keyboard.press('Enter');
    await own('I bring the salad').waitFor();

    await press('🎉');
    await messages(page).getByRole('button', { name: '🎉 1' }).waitFor();

    await press('Delete message');
    await waitForText(page, '"I bring the salad"');
    await button(page, 'Yes, delete').press('Enter');
    await own('I bring the salad').waitFor({ state: 'detached' });

    // an edit that leaves only blanks asks the same
    await field.fill('I bring the bread');
    await field.press('Enter');
    await own('I bring the bread').waitFor();
    await press('Edit message');
    await page.locator('textarea:focus').fill('  ');
    await page.keyboard.press('Enter');
    await button(page, 'Yes, delete').press('Enter');
    await own('I bring the bread').waitFor({ state: 'detached' });

    await button(page, 'Prayer').press('Enter');
    await page.locator('textarea:focus').waitFor();
    await page.keyboard.type('For rain');
    await page.keyboard.press('Escape');
    await page.locator('textarea:focus').waitFor({ state: 'detached' });
    await button(page, 'Prayer').press('Enter');
    // Reading through `:focus` checks two things: the draft survived Escape, and the reopened
    // field has the focus again.
    assert.equal(await page.locator('textarea:focus').inputValue(), 'For rain');
    await page.keyboard.press('Escape');
    await page.locator('[aria-label=Prayer]:focus').waitFor();

    // the card of a page keeps the focus, and gives it back
    await page.getByRole('button', { name: /9 members/ }).press('Enter');
    await page.locator('[role=dialog]:focus', { hasText: 'Group Events' }).waitFor();
    // The card itself has the focus here. Going backwards from it must end on an element inside
    // it, which is why the next selector has a space before `:focus`, and not on the page behind.
    await page.keyboard.press('Shift+Tab');
    await page.locator('[role=dialog] :focus').waitFor();
    await page.keyboard.press('Escape');
    await page.locator(':focus', { hasText: '9 members' }).waitFor();

    await button(page, 'New message').press('Enter');
    await page.getByRole('dialog').getByText('New message').click();
    await page.getByRole('textbox', { name: 'Type a name' }).press('Escape');
    await page.waitForURL(/young-families$/);
    await field.waitFor();
  },
);

journey(
  'a message is reported with the mouse, and a person is blocked only when the app says so',
  { path: conversation, viewport: wide, expectedErrors: lostConnection },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    async function block() {
      await button(page, 'Daniel Reyes').click();
      await button(page, 'Block').click();
      await button(page, 'Yes, block').click();
    }
    await messages(page).getByText('We have two').hover();
    await messages(page).getByText('Chairs are in the van').hover();
    // The locator must match a single button, so this fails if the message hovered first still
    // shows its own.
    await messages(page).getByRole('button', { name: 'More' }).click();
    await button(page, 'Report').click();
    await page.getByRole('radio', { name: 'Spam' }).click();
    await button(page, 'Report').click();
    await waitForText(page, 'Message reported');

    // Without `times`, the rule holds until the DELETE below, so the first attempt to block fails
    // and the second gets through.
    await control(services, 'POST', 'faults', { path: '/chat-client/blocked/*', status: 500 });
    await block();
    await waitForText(page, 'An error occurred');
    await control(services, 'DELETE', 'faults');
    await block();
    await waitForText(page, 'Daniel Reyes blocked');
  },
);
