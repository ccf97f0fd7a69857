/*
 * Checks that messages, drafts and unread counts stay right when requests fail, are slow or lose
 * their responses. A journey posts a rule to `faults`, lets the page run into it, and looks at
 * what the reader sees. Some rules end after `times` requests, others hold until they are deleted,
 * and each must be in place before the request it is meant for. Meanwhile `chat` commands change
 * conversations behind the page's back. Fixed pauses stand where nothing visible marks the moment,
 * often before a check that something did not happen.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey, type Setup } from './journey.ts';
import { control, handOverTokens, scrollUntil } from './steps.ts';

const path = '/CHURCH/channels/young-families';
const wide = { width: 1280, height: 800 };
const expectedErrors = /Failed to load resource/;

/** The service handles the next request to this path, but its response is lost. */
const loseResponse = ({ services }: Setup, to: string, method = 'POST') =>
  control(services, 'POST', 'faults', {
    method,
    path: to,
    drop: true,
    actsFirst: true,
    times: 1,
  });

const messages = (page: Page) => page.getByRole('log');
/**
 * Finds the field of a conversation or of a thread by the start of its label, and takes the last
 * one if both are on the page.
 */
const field = (page: Page) => page.getByRole('textbox', { name: /^(Message|Reply)/ }).last();

journey(
  'a message and a group whose responses are lost exist once',
  { path, viewport: wide, expectedErrors },
  async setup => {
    const { page } = setup;
    await handOverTokens(page, 'evelyn-hart');
    await loseResponse(setup, '*/messages');
    await field(page).fill('Amen to that');
    await field(page).press('Enter');
    await messages(page).getByText('Amen to that').waitFor();
    // Leaves time for a second copy to turn up, from a repeated request or from the service,
    // before the messages are counted.
    await page.waitForTimeout(1500);
    assert.equal(await messages(page).getByText('Amen to that').count(), 1);
    // Text left in the field would tell the reader that the message had failed, and invite a
    // second send.
    assert.equal(await field(page).inputValue(), '');

    await loseResponse(setup, '*/channels');
    await page.getByRole('button', { name: 'New message' }).click();
    await page.getByText('New group').click();
    await page.getByRole('textbox', { name: 'Name' }).fill('Bread bakers');
    await page.getByRole('button', { name: 'Create group' }).click();
    await page.getByRole('textbox', { name: 'Message Bread bakers' }).waitFor();
    // The group's conversation has opened by now, so a second group from a repeated request would
    // show as a second row.
    assert.equal(await page.getByTestId('channel-list-row-Bread bakers').count(), 1);
  },
);

journey(
  'changes to a message whose responses are lost have worked, and nobody hears otherwise',
  { path, viewport: wide, expectedErrors },
  async setup => {
    const { page } = setup;
    await handOverTokens(page, 'evelyn-hart');
    const own = (text: string) => messages(page).getByText(text, { exact: true });
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
    await field(page).fill('We meet at five');
    await field(page).press('Enter');

    await loseResponse(setup, '*/messages/*', 'PATCH');
    await own('We meet at five').click({ delay: 700 });
    await press('Edit message');
    // Polls the first textarea on the page. The field gets the old text some time after "Edit
    // message" is pressed, and filling it earlier could be overwritten. Afterwards the same helper
    // waits until the finished edit has left the field.
    const hasText = (text: string) =>
      page.waitForFunction(value => document.querySelector('textarea')?.value === value, text);
    await hasText('We meet at five');
    await field(page).fill('We meet at six');
    await field(page).press('Enter');
    await own('We meet at six').waitFor();
    await hasText('');

    await loseResponse(setup, '*/reactions/*', 'PUT');
    await own('We meet at six').click({ delay: 700 });
    await press('🎉');
    await messages(page).getByRole('button', { name: '🎉 1' }).waitFor();

    await loseResponse(setup, '*/messages/*', 'DELETE');
    await own('We meet at six').click({ delay: 700 });
    await press('Delete message');
    await press('Yes, delete');
    await own('We meet at six').waitFor({ state: 'detached' });
    // An error might come later than the message's disappearance, and `count` doesn't wait for it.
    await page.waitForTimeout(500);
    assert.equal(await page.getByText(/Could not delete|An error occurred/).count(), 0);
  },
);

journey(
  'a conversation goes on after a long time without a network',
  { path, viewport: wide, expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await messages(page).getByText('3 replies').waitFor();
    await control(services, 'POST', 'faults', { path: '/chat-client/*', drop: true });
    await page.waitForTimeout(8000); // the SDK has given up
    const text = 'The road is open again.';
    // Written while the page's requests are still dropped, so the page can show it just by
    // catching up after the rule is deleted.
    await control(services, 'POST', 'chat', { group: 'young-families', do: 'write', text });
    await control(services, 'DELETE', 'faults');
    await messages(page).getByText(text).waitFor();
  },
);

// Runs the same journey twice. An undefined viewport leaves the size to `journey`.
for (const [place, viewport] of [
  ['beside the list', wide],
  ['on a phone', undefined],
] as const)
  journey(
    `a group ${place} closes if its reader was removed from it while there was no network`,
    { path: '/CHURCH/channels/youth-leaders', viewport, expectedErrors },
    async ({ page, services }) => {
      const act = (what: object) =>
        control(services, 'POST', 'chat', { group: 'youth-leaders', ...what });
      await handOverTokens(page, 'marcus-bell');
      await messages(page).getByText('That was a good night.').last().waitFor();
      await control(services, 'POST', 'faults', { path: '/chat-client/*', drop: true });
      // The removal happens while requests are dropped. The page has to find out by itself once
      // they get through again.
      await act({ do: 'remove', user: 'marcus-bell' });
      await control(services, 'DELETE', 'faults');
      await page.waitForURL(/\/channels$/);
      await messages(page).waitFor({ state: 'detached' });
      // Another row must be there first, or the zero below could come from a list that hasn't
      // loaded.
      await page.getByTestId('channel-list-row-Evelyn Hart').waitFor();
      assert.equal(await page.getByTestId('channel-list-row-Youth Leaders').count(), 0);
    },
  );

journey(
  'the chat opens by itself once the network is back',
  { path, expectedErrors },
  async ({ page, services }) => {
    // Comes before the sign-in, so the chat can't get a session at the first attempt.
    await control(services, 'POST', 'faults', { path: '*/chat-sessions', drop: true });
    await handOverTokens(page, 'evelyn-hart');
    await page.getByText('Something went wrong').waitFor();
    await control(services, 'DELETE', 'faults');
    // The service already works again, but nothing has told the page. Going offline and back makes
    // the browser fire its `online` event, and the chat must then open without anybody pressing a
    // button.
    await page.context().setOffline(true);
    await page.context().setOffline(false);
    await messages(page).getByText('3 replies').waitFor();
  },
);

journey(
  'a message that its reader could not see stays unread',
  { path: '/CHURCH/channels', expectedErrors },
  async ({ page, services }) => {
    const write = (text: string) =>
      control(services, 'POST', 'chat', { group: 'young-families', do: 'write', text });
    // `times: 1` comes first, so a caller could override it.
    const fault = (what: object) => control(services, 'POST', 'faults', { times: 1, ...what });
    const name = page.getByTestId('channel-list-row-Young Families');
    // The test id belongs to the name alone. The unread count stands elsewhere in the same button,
    // so the row is the button that contains the name.
    const row = page.getByRole('button').filter({ has: name });
    const goBack = () => page.getByRole('button', { name: 'Back' }).first().click();
    await handOverTokens(page, 'evelyn-hart');
    await row.click();
    await messages(page).getByText('3 replies').waitFor();
    await page.waitForTimeout(500); // the conversation has been marked as read

    // the connection breaks off, and the first request for what was missed fails
    await fault({ method: 'GET', path: '*/messages', status: 503 });
    await fault({ path: '/chat-client/stream', drop: true });
    await write('Please call me.');
    await page.waitForTimeout(2500);
    await goBack();
    // The conversation was open when the message was written, but the message never reached the
    // screen, so it must still count as unread.
    await row.getByText('1', { exact: true }).waitFor();
    await row.click();
    await messages(page).getByText('Please call me.').waitFor();
    await goBack();
    await row.getByText('1', { exact: true }).waitFor({ state: 'detached' });

    // the request that marks it as read is slow, and the reader has left before it fails or works
    for (const failure of [{ status: 503 }, {}]) {
      const slow = { method: 'PATCH', path: '*young-families/me', delayMs: 1500 };
      await fault({ ...slow, ...failure });
      await row.click();
      await messages(page).getByText('Please call me.').waitFor();
      await page.waitForTimeout(500);
      await goBack();
      await write('Is anybody there?');
      await page.waitForTimeout(2000);
      await row.getByText('1', { exact: true }).waitFor();
    }
  },
);

journey(
  'a conversation that could not be loaded loads when somebody writes, and counts as read then',
  { path: '/CHURCH/channels', expectedErrors },
  async ({ page, services }) => {
    const write = (text: string) =>
      control(services, 'POST', 'chat', { group: 'young-families', do: 'write', text });
    const row = page.getByRole('button').filter({ hasText: 'Young Families' });
    const unread = row.getByText(/^\d$/);
    await handOverTokens(page, 'evelyn-hart');
    // The conversation must have something unread at the start, or the zero at the end would prove
    // nothing.
    await unread.waitFor();
    const failure = { method: 'GET', path: '*/messages', status: 503 };
    // Has no `times`, so repeated attempts fail as well until the rule is deleted.
    await control(services, 'POST', 'faults', failure);
    await row.click();
    await page.getByRole('button', { name: 'Retry' }).waitFor();
    await control(services, 'DELETE', 'faults');
    // Nobody presses "Retry": the arrival of this message has to make the conversation load, older
    // messages included.
    await write('Who can take Mia tonight?');
    await messages(page).getByText('3 replies').waitFor();
    await page.waitForTimeout(1000); // the conversation has been marked as read
    await page.getByRole('button', { name: 'Back' }).first().click();
    // The row shows the new message before the count is read, so the list is up to date by then.
    await row.getByText(/Mia/).waitFor();
    assert.equal(await unread.count(), 0);
  },
);

journey(
  'a message that has arrived leaves the field when the connection is back',
  { path, viewport: wide, expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await messages(page).getByText('3 replies').waitFor();
    // The service stores the message, but the response is held for 500 ms and then lost. In that
    // time the second rule cuts off the other requests, so the page can't learn that the message
    // arrived.
    const lost = { drop: true, actsFirst: true, delayMs: 500, times: 1 };
    await control(services, 'POST', 'faults', { method: 'POST', path: '*/messages', ...lost });
    await field(page).fill('Dinner is at six');
    await field(page).press('Enter');
    await control(services, 'POST', 'faults', { path: '/chat-client/*', drop: true });
    await page.getByText('Your message was not sent.').waitFor();
    assert.equal(await field(page).inputValue(), 'Dinner is at six');
    await control(services, 'DELETE', 'faults');
    await messages(page).getByText('Dinner is at six').waitFor();
    // The message has turned up in the conversation, so its text must leave the field, or the
    // reader would send it again.
    await page.waitForFunction(() => document.querySelector('textarea')?.value === '');
  },
);

journey(
  'the open conversation counts a reply to a thread as read, but its thread no other message',
  { path, viewport: wide, expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await messages(page).getByText('3 replies').waitFor();
    await page.waitForTimeout(1000); // the conversation has been marked as read
    const act = (what: object) =>
      control(services, 'POST', 'chat', { group: 'young-families', ...what });
    await act({ do: 'reply', message: 'surgery', text: 'We do.' });
    // The row of the open conversation. It shows the latest text and the unread count while the
    // conversation stands beside it.
    const row = page.locator('[aria-current=page]');
    const unread = row.getByText('1', { exact: true });
    await row.getByText('We do.').waitFor();
    // Also passes if the count never appeared. The wait for the reply's text before it makes sure
    // that the row has heard of the reply.
    await unread.waitFor({ state: 'detached' });

    await messages(page).getByText('4 replies').click();
    await page.getByRole('textbox', { name: /^Reply/ }).waitFor();
    await act({ do: 'reply', message: 'surgery', text: 'We do, too.' });
    await messages(page).getByText('We do, too.').waitFor();
    await unread.waitFor({ state: 'detached' });
    await act({ do: 'write', text: 'Please call me.' });
    // Gives the page time to mark the message as read by mistake. The reader sees the thread, not
    // the conversation, so the count has to stay.
    await page.waitForTimeout(1000);
    await unread.waitFor();
    await page.goBack();
    await messages(page).getByText('Please call me.').waitFor();
    await unread.waitFor({ state: 'detached' });

    // both are written without a connection, and the list of conversations is slow to return
    for (const replies of [[], ['And we do.']]) {
      await messages(page)
        .getByText(/^\d replies/)
        .click();
      await page.getByRole('textbox', { name: /^Reply/ }).waitFor();
      await page.waitForTimeout(500);
      // Both rules are set before anything is written. Cutting the stream once makes the page
      // reconnect, and the list it asks for then takes 4 seconds.
      const list = { method: 'GET', path: '/chat-client/groups', delayMs: 4000, times: 1 };
      await control(services, 'POST', 'faults', list);
      const stream = { path: '/chat-client/stream', drop: true, times: 1 };
      await control(services, 'POST', 'faults', stream);
      await act({ do: 'write', text: 'Who can drive on Friday?' });
      for (const text of replies) await act({ do: 'reply', message: 'surgery', text });
      await row.getByText(/Friday|And we do/).waitFor();
      await page.waitForTimeout(1000);
      // Accepts any single digit, since what matters here is that something is unread.
      await row.getByText(/^\d$/).waitFor();
      await page.goBack();
      await row.getByText(/^\d$/).waitFor({ state: 'detached' });
    }
  },
);

journey(
  'a prayer request that is closed while it is sent is sent once, or comes back',
  { path, viewport: wide, expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    const open = () => page.getByRole('button', { name: 'Prayer', exact: true }).click();
    const request = page.getByRole('textbox', { name: 'Prayer request' });
    await open();
    await request.fill('For Elias');
    // The answer takes 2500 ms, long enough to close the dialog, open it again and type a new
    // request before it comes.
    const slow = { method: 'POST', path: '*/messages', delayMs: 2500, times: 1 };
    await control(services, 'POST', 'faults', slow);
    const press = (name: string) => page.getByRole('dialog').getByRole('button', { name }).click();
    await press('Send');
    await press('Close');
    await open();
    assert.equal(await request.inputValue(), '');
    await request.fill('For Ruth');
    await page.locator('[aria-current=page]').getByText('For Elias').waitFor();
    // The first request has been delivered by now. Its success must not clear what was typed
    // since.
    assert.equal(await request.inputValue(), 'For Ruth');

    // The same delay, but now the second request fails while a third is being typed. The third
    // must stay in the field. Once it has been sent, reopening the dialog brings the second one
    // back.
    await control(services, 'POST', 'faults', { ...slow, status: 503 });
    await press('Send');
    await press('Close');
    await open();
    await request.fill('For Emil');
    await page.getByText('Your message was not sent.').waitFor();
    assert.equal(await request.inputValue(), 'For Emil');
    await press('Send');
    await request.waitFor({ state: 'detached' });
    await open();
    // Looks through all textareas, because the conversation behind the dialog may have one too.
    await page.waitForFunction(() =>
      [...document.querySelectorAll('textarea')].some(({ value }) => value === 'For Ruth'),
    );
  },
);

journey(
  'no messages are missing after a thread was opened while older ones loaded',
  { path, viewport: wide },
  async ({ page, services }) => {
    const act = (what: object) =>
      control(services, 'POST', 'chat', { group: 'young-families', ...what });
    // Each message is awaited before the next is written, which keeps them in numerical order.
    for (let number = 1; number <= 100; number++)
      await act({ do: 'write', text: `Verse ${number}.` });
    await act({ do: 'reply', message: 'Verse 76.' });
    await handOverTokens(page, 'evelyn-hart');
    await messages(page).getByText('Verse 100.').waitFor();
    // Set after the newest messages have loaded, so it slows the older ones that scrolling asks
    // for.
    const slow = { method: 'GET', path: '*/messages', delayMs: 1500 };
    await control(services, 'POST', 'faults', slow);

    await messages(page).hover();
    const scrollTo = (text: string) =>
      scrollUntil(page, -400, () => messages(page).getByText(text).isVisible());
    await scrollTo('1 reply');
    await messages(page).getByText('1 reply').click();
    await page.getByRole('textbox', { name: /^Reply/ }).waitFor();
    // Longer than the delay of 1500 ms, so a request for older messages that was under way ends
    // while the thread is open.
    await page.waitForTimeout(2000);
    await page.goBack();
    await messages(page).getByText('Verse 76.').waitFor();
    await scrollTo('Verse 30.');
    // Checks 71 messages, from 30 to 100, for gaps and for duplicates. The full stop in the text
    // keeps "Verse 10." from matching "Verse 100.", and the last argument names the number that
    // failed.
    for (let number = 30; number <= 100; number++)
      assert.equal(await messages(page).getByText(`Verse ${number}.`).count(), 1, `${number}`);
  },
);

journey(
  'a message in the live chat whose response is lost exists once',
  { path: '/grace/live/sunday-gathering', viewport: wide, expectedErrors },
  async setup => {
    const { page } = setup;
    await handOverTokens(page, 'marcus-bell');
    const liveField = page.getByRole('textbox', { name: 'Write a message...' });
    await liveField.waitFor();
    await loseResponse(setup, '*/messages');
    await liveField.fill('Good morning from the farm');
    await liveField.press('Enter');
    await messages(page).getByText('Good morning from the farm').waitFor();
    assert.equal(await liveField.inputValue(), '');
  },
);

journey(
  'a message that fails while a thread is open does not look sent afterwards',
  { path, viewport: wide, expectedErrors },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await messages(page).getByText('3 replies').waitFor();
    // The refusal comes after 2 seconds. Until then the message already stands in the log, which
    // leaves time to open the thread.
    const refusal = { method: 'POST', path: '*/messages', status: 500, delayMs: 2000, times: 1 };
    await control(services, 'POST', 'faults', refusal);
    await field(page).fill('On our way');
    await field(page).press('Enter');
    await messages(page).getByText('On our way').waitFor();
    await messages(page).getByText('3 replies').click();
    await page.getByText('Your message was not sent.').waitFor();
    await page.goBack();
    await page.getByRole('textbox', { name: /^Message/ }).waitFor();
    await page.waitForTimeout(500);
    // The failure was reported while the thread covered the conversation. On return the message
    // must be gone from the log and its text back in the field.
    assert.equal(await messages(page).getByText('On our way').count(), 0);
    assert.equal(await field(page).inputValue(), 'On our way');
  },
);

journey(
  'a prayer request that arrives while the list loads stays in it',
  { path: `${path}/prayers`, viewport: wide },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    const prayers = page.getByRole('log', { name: 'Prayers' });
    await prayers.getByText(/surgery/).waitFor();
    // With `actsFirst`, the service puts the list together at once and then holds it for 1500 ms.
    // A request written in between is therefore missing from the answer.
    const slow = { method: 'GET', path: '*/messages', delayMs: 1500, actsFirst: true };
    await control(services, 'POST', 'faults', slow);
    await page.getByRole('button', { name: 'Back' }).first().click();
    await page.getByRole('button', { name: 'Prayers' }).click();
    await prayers.getByText(/surgery/).waitFor();
    const prayer = { do: 'write', text: 'For Ruth', fields: { custom_type: 'prayer' } };
    await control(services, 'POST', 'chat', { group: 'young-families', ...prayer });
    await prayers.getByText('For Ruth').waitFor();
    // By now the outdated list has arrived. It must neither remove the new request nor make it
    // appear twice.
    await page.waitForTimeout(2500);
    assert.equal(await prayers.getByText('For Ruth').count(), 1);
  },
);
