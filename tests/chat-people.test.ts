/*
 * Plays the chat part of the app through a browser page and checks who gets to see which
 * conversation, message, notification or unread count. The page acts for the signed-in person,
 * while control lets other people write, slows down answers and reads back the requests that the
 * services received. A check that something stays away follows a sign that the page is up to date,
 * often with a pause in which the unwanted thing could still have come. Promises for a response
 * are created before the step that causes it and awaited after it, because a response that came
 * earlier would be missed.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey, type Setup } from './journey.ts';
import {
  command,
  control,
  handOverTokens,
  openTab,
  signIn,
  signInForGood,
  waitForText,
} from './steps.ts';

const tablet = { width: 820, height: 1180 };

/**
 * The name is part of the test id and has to match it exactly, capitals included. The locator is
 * looked up anew at each use, so the same call serves to click a row, to wait until it is gone or
 * to count it.
 */
const conversation = (page: Page, name: string) => page.getByTestId(`channel-list-row-${name}`);

/** A message from Evelyn's group of leaders, to which Sofia doesn't belong. */
const secret = 'Permission slips for “Worship night” are on the desk in the office.';

/** Somebody writes in a group to which Evelyn belongs. */
const write = ({ services }: Setup, text: string) =>
  control(services, 'POST', 'chat', {
    group: 'youth-leaders',
    do: 'write',
    user: 'nora-quinn',
    text,
  });

journey(
  'a tablet that changes hands never shows one person’s chat to the next',
  { path: '/?device=ios&root=Chat', viewport: tablet },
  async setup => {
    const { page } = setup;
    await page.getByRole('tab', { name: 'Discover', selected: true }).waitFor();
    await handOverTokens(page, 'evelyn-hart');
    await conversation(page, 'Youth Leaders').click();
    await waitForText(page, secret);

    // Evelyn's group is still open here, so both its row in the list and its messages have to go
    // when Sofia takes over.
    await signIn(page, 'sofia-reyes');
    // A row of Sofia's own shows that her list has loaded. Without this wait, the check below
    // could pass on a page that is still empty.
    await conversation(page, 'Young Families').waitFor();
    // Written after the change of hands, this text can appear only if the page still gets Evelyn's
    // messages. The row and the older message test what was left on the screen instead.
    await write(setup, 'The code of the gym is 4711.');
    // Nothing signals that a message did not come, so the journey gives it half a second to show
    // up.
    await page.waitForTimeout(500);
    assert.doesNotMatch(await page.innerText('body'), /Youth Leaders|Permission slips|4711/);

    // her message is sent with her own token
    await conversation(page, 'Young Families').click();
    await page.getByRole('textbox').last().fill('Sofia is here');
    await page.getByRole('textbox').last().press('Enter');
    await waitForText(page, 'Sofia is here');
    const messages = await control(setup.services, 'GET', 'requests');
    // The last match counts, as the log may hold earlier requests of the same kind.
    const sent = messages.findLast(
      ({ method, path }: any) => method === 'POST' && /messages$/.test(path),
    );
    // The token has three parts separated by dots, and the second one holds the claims: “a.b.c”
    // gives “b”. A scheme word before the token stays in the first part, which is skipped.
    const [, claims] = sent.headers.authorization.split('.');
    assert.equal(JSON.parse(Buffer.from(claims, 'base64url').toString()).sub, 'sofia-reyes');
  },
);

journey(
  'a conversation with a blocked person is gone, and what they wrote meanwhile never comes',
  { path: '/CHURCH/channels/direct-evelyn-marcus', viewport: { width: 1280, height: 800 } },
  async ({ page, services }) => {
    // A string has to match the whole name, so “Unblock” doesn't find “Unblock user”. A pattern is
    // free to match a part. If several buttons fit, the last one in the document is pressed.
    const press = (name: string | RegExp) =>
      page
        .getByRole('button', { name, exact: typeof name === 'string' })
        .last()
        .click();
    const marcus = (text: string) =>
      control(services, 'POST', 'chat', {
        group: 'direct-evelyn-marcus',
        do: 'write',
        user: 'marcus-bell',
        text,
      });
    await handOverTokens(page, 'evelyn-hart');
    await page.getByRole('log').getByRole('button', { name: 'Marcus Bell' }).last().click();
    await press('Block');
    await press('Yes, block');
    // The pattern ends after “channels”, so the address of the conversation itself doesn't satisfy
    // it. Blocking has to lead back to the list.
    await page.waitForURL(/\/channels$/);
    await conversation(page, 'Marcus Bell').waitFor({ state: 'detached' });
    await marcus('Why don’t you answer?');
    await page.waitForTimeout(500);
    // The colon belongs to the pattern: the bare name elsewhere on the page doesn't fail the
    // check.
    assert.doesNotMatch(await page.innerText('body'), /Why don’t you|Marcus Bell:/);

    await page.goto('/CHURCH/settings/blocked');
    await press(/^Unblock user/);
    await press('Unblock user');
    await press('Unblock');
    await waitForText(page, 'Marcus Bell unblocked');
    await marcus('Good to hear from you!');
    await page.goto('/CHURCH/channels');
    await conversation(page, 'Marcus Bell').click();
    // Waiting for the new message first makes the count below meaningful, because by then the
    // conversation has loaded. Only the message written during the block has to be missing.
    await page.getByRole('log').getByText('Good to hear from you!').waitFor();
    assert.equal(await page.getByText('Why don’t you answer?').count(), 0);
  },
);

journey(
  'a phone shows notifications of the chat until its user signs out, also without a network',
  { path: '/?device=ios', expectedErrors: /ERR_INTERNET_DISCONNECTED/ },
  async setup => {
    const { page } = setup;
    const notification = page.locator('.notifications button');
    await handOverTokens(page, 'evelyn-hart');
    await openTab(page, 'Chat');
    await conversation(page, 'Youth Leaders').waitFor();

    // the app starts again, without the chat
    await page.evaluate(() => sessionStorage.removeItem('phone CHURCH'));
    await page.reload();
    await page.getByRole('navigation', { name: 'Tabs' }).waitFor();
    await write(setup, 'Who is driving on Friday?');
    await notification.getByText('Who is driving on Friday?').waitFor();
    await notification.click();
    // The notification has to open the group it came from, not merely disappear.
    await waitForText(page, '5 members');

    // Call this before the step that causes the request and await the result afterwards. A request
    // that fails for lack of a network has no response and so doesn't end the wait.
    const registration = (method: string) =>
      page.waitForResponse(
        response =>
          response.url().includes('/push-tokens/') && response.request().method() === method,
      );
    const hasEnded = registration('DELETE');
    await command(page, { name: 'logout' });
    await hasEnded;
    // The answer to DELETE has arrived by now, so this message comes after the end of the
    // registration and must not be announced.
    await write(setup, 'I am, but who sits in front?');
    await page.waitForTimeout(500);
    assert.equal(await notification.count(), 0);

    const hasBegun = registration('PUT');
    await handOverTokens(page, 'evelyn-hart');
    await hasBegun;
    await page.context().setOffline(true);
    await command(page, { name: 'logout' });
    // The user signs out while DELETE can't reach the service. The app has to remember it during
    // these two seconds and catch up later.
    await page.waitForTimeout(2000);
    // Listening starts before the network returns, or a quick DELETE could slip by unnoticed.
    const endsLater = registration('DELETE');
    await page.context().setOffline(false);
    await endsLater;
    await write(setup, 'Nobody? Then I take the dog.');
    await page.waitForTimeout(500);
    assert.equal(await notification.count(), 0);
  },
);

journey(
  'a slow “Hide” doesn’t close the conversation that people have opened meanwhile',
  { path: '/?device=ios&root=Chat' },
  async ({ page, services }) => {
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
    await handOverTokens(page, 'evelyn-hart');
    await conversation(page, 'Marcus Bell').click();
    await press('Marcus Bell 2 members');
    const path = '/chat-client/groups/*/me';
    // From here on, answers on this path take three seconds. The steps from “Hide” to the click on
    // Youth Leaders have to fit into that time, or the late answer meets no newly opened
    // conversation.
    await control(services, 'POST', 'faults', { path, delayMs: 3000 });
    // Other requests may use the same path, so this one is recognised by its body. A request
    // without a body gives undefined, which Boolean turns into false.
    const hidden = page.waitForResponse(response =>
      Boolean(response.request().postData()?.includes('hidden')),
    );
    await press('Hide conversation');
    await press('Hide');
    // The first step back leaves the details, the second leaves the conversation for the list.
    await press('Back');
    await press('Back');
    await conversation(page, 'Youth Leaders').click();
    await hidden;
    // Leaves time for a belated step back after the answer. The field of Youth Leaders must still
    // be there afterwards.
    await page.waitForTimeout(1000);
    await page.getByRole('textbox', { name: 'Message Youth Leaders' }).waitFor();
    await press('Back');
    await conversation(page, 'Youth Leaders').waitFor();
    assert.equal(await conversation(page, 'Marcus Bell').count(), 0);
  },
);

journey(
  'the address of somebody else’s conversation shows nothing, and no button to try again',
  { path: '/CHURCH/channels/youth-leaders', expectedErrors: /status of 403/ },
  async ({ page }) => {
    // Each goto below loads the page anew, so the sign-in has to outlast a page.
    await signInForGood(page, 'sofia-reyes');
    for (const path of ['youth-leaders', 'direct-evelyn-marcus/details', 'youth-leaders/events']) {
      await page.goto(`/CHURCH/channels/${path}`);
      await page.getByText("We can't find that...").last().waitFor();
      // Besides the button, the names of people and of an event must not leak into the page.
      assert.doesNotMatch(await page.innerText('body'), /Retry|Marcus|Nora|Sunday Review/);
    }
  },
);

journey(
  'a message in the open conversation stays unread while its reader is in another tab',
  { path: '/?device=ios' },
  async setup => {
    const { page } = setup;
    const tab = (name: string | RegExp) =>
      page.getByRole('navigation', { name: 'Tabs' }).getByRole('button', { name });
    await handOverTokens(page, 'evelyn-hart');
    await openTab(page, 'Chat');
    // Opening the conversation marks it as read with a PATCH, so the wait has to begin before the
    // click.
    const markedAsRead = page.waitForResponse(
      response => response.request().method() === 'PATCH' && response.url().endsWith('/me'),
    );
    await conversation(page, 'Youth Leaders').click();
    await waitForText(page, secret);
    await markedAsRead;
    // Three messages remain unread elsewhere. The one written while Home is in front makes four,
    // and the return to the open conversation brings the number back to three.
    await tab(/Chat.*3/).waitFor();
    await openTab(page, 'Home');
    // Content of the Home tab shows that the chat is really out of sight before the next message
    // is written.
    await waitForText(page, 'Continue playing');
    await write(setup, 'The bus leaves at nine.');
    await tab(/Chat.*4/).waitFor();
    await openTab(page, 'Chat');
    await tab(/Chat.*3/).waitFor();
  },
);

journey(
  'a prayer goes to the group in which it was written, also after another one was open above it',
  // the first page can load before the sign-in has ended
  { path: '/?device=ios', expectedErrors: /status of 401/ },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await openTab(page, 'Chat');
    await conversation(page, 'Youth Leaders').click();
    await waitForText(page, secret);

    const moduleCommand = {
      name: 'navigate_group_channel',
      chat_client_channel_id: 'sendbird_group_channel_young-families',
    };
    // Opens Young Families in a modal above Youth Leaders, which stays open beneath it. If the app
    // kept just the latest group in mind, the prayer would go to the wrong one.
    await page.evaluate(props => window.shell.start('Chat', props), {
      presentationStyle: 'modal',
      moduleCommand,
    });
    const other = page.getByText(/^Chairs are in the van/);
    await other.waitFor();
    // The void drops the result of dismiss, so evaluate doesn't wait for it. The wait for the
    // detached text tells when the modal is gone.
    await page.evaluate(() => void window.shell.bridge.dismiss());
    await other.waitFor({ state: 'detached' });

    await page.getByRole('button', { name: 'More', exact: true }).first().click();
    await page.getByText('Prayer', { exact: true }).click();
    await page.getByPlaceholder('Describe your request').fill('For Elias');
    await page.getByRole('button', { name: 'Send', exact: true }).first().click();
    await page.getByPlaceholder('Describe your request').waitFor({ state: 'detached' });
    const requests = await control(services, 'GET', 'requests');
    // Requests in the log may lack a body, hence the optional access.
    const sent = requests.find(({ body }: any) => body?.message === 'For Elias');
    assert.match(sent.path, /youth-leaders/);
  },
);
