/*
 * Follows people through the chat's addresses, its back buttons, notifications and half-filled
 * forms. Some journeys open addresses under `/CHURCH` and compare the path, others start at
 * `/?device=…`, where `window.shell` starts the chat and passes commands to it. The steps build on
 * one another: a journey leaves the page in one place and goes on from there. Waits for events are
 * set up before the action that causes them, and checks that read the page at once follow a wait
 * for something visible.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { command, control, handOverTokens, signInForGood, tabTo, waitForText } from './steps.ts';

const wide = { width: 1280, height: 800 };

const expectedErrors = /Failed to load resource/;

/**
 * Takes the first match in the document. With a question open over a form, "Cancel" is therefore
 * the form's own button, and the question's is reached with `last()`.
 */
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).first().click();

/** The conversations in the list, from top to bottom. */
const listed = (page: Page) =>
  page.locator('[data-testid^="channel-list-row-"]:visible').allInnerTexts();

const openRow = (page: Page, title: string) =>
  page.getByTestId(`channel-list-row-${title}`).filter({ visible: true }).click();

/**
 * Compares the whole path, so "channels" doesn't accept an open conversation, while a query in the
 * address makes no difference.
 */
const waitForPath = (page: Page, path: string) =>
  page.waitForURL(({ pathname }) => pathname === `/CHURCH/${path}`);

/** Taps the notification for a reply in "Young Families". */
const tapNotification = (page: Page) =>
  page.evaluate(
    sendbird => {
      // The function runs in the page and can't see the test's variables, so the payload is handed
      // over as an argument. It remains a JSON string inside the command.
      const moduleCommand = { name: 'handle_notification', sendbird };
      window.shell.emit('ModuleCommand', { moduleCommand });
    },
    JSON.stringify({
      channel: { channel_url: 'sendbird_group_channel_young-families' },
      message_id: 1006,
    }),
  );

// Without a viewport `journey` decides the size, which the titles call narrow.
for (const viewport of [undefined, wide]) {
  const width = viewport ? 'wide' : 'narrow';

  journey(
    `on a ${width} page, every address opens after the sign-in and after a reload`,
    { path: '/CHURCH/channels/youth-leaders', viewport },
    async ({ page }) => {
      // The pop-up may open during the press, so the wait for it has to start earlier.
      const opening = page.waitForEvent('popup');
      await press(page, 'Continue with email');
      await (await opening).getByRole('button', { name: 'Evelyn Hart' }).click();
      // The sign-in must lead back to the conversation that was asked for, not to the start of the
      // list.
      await waitForPath(page, 'channels/youth-leaders');
      await page.getByLabel('Threads').first().waitFor();

      const titles = { threads: 'Threads', prayers: 'Prayers', 'threads/1005': 'Thread' };
      // Keys are the ends of the addresses, values the titles to expect. `goto` loads the page
      // anew, so the sign-in has to survive and the address must stay as it was.
      for (const [path, title] of Object.entries(titles)) {
        await page.goto(`/CHURCH/channels/young-families/${path}`);
        await waitForText(page, title);
        await waitForPath(page, `channels/young-families/${path}`);
      }
      await page.goto('/CHURCH/channels/young-families/events');
      const calendar = page.getByRole('heading', { name: 'Calendar' });
      await calendar.locator('..').getByText('Young Families').waitFor();
      // An address with this prefix must open the conversation as well.
      await page.goto('/rev:abc/CHURCH/channels/young-families');
      await waitForText(page, '9 members');
      await page.goto('/CHURCH/channels/discover');
      await waitForText(page, 'Early Walkers');
      await waitForPath(page, 'channels/discover');
      await page.goto('/CHURCH/nowhere');
      await waitForText(page, 'Page not found');
    },
  );

  journey(
    `on a ${width} page, the link of an invitation leads a guest and a member to their conversations`,
    { path: '/CHURCH/accept/abc', viewport },
    async ({ page }) => {
      // The pattern has no end, because the page may already have opened a conversation when it
      // gets here.
      const reachConversations = async () => {
        await page.waitForURL(/\/CHURCH\/channels/);
        await page.getByTestId('channel-list-row-Youth Leaders').click();
        await waitForPath(page, 'channels/youth-leaders');
      };
      await page.getByRole('heading', { name: 'Log in or sign up' }).waitFor();
      await signInForGood(page, 'evelyn-hart');
      await reachConversations();
      // She is signed in now, so both addresses must lead on to the conversations without asking
      // her again.
      for (const path of ['accept/abc', 'auth/providers']) {
        await page.goto(`/CHURCH/${path}`);
        await reachConversations();
      }
    },
  );
}

journey(
  'the chat of an unknown church, or of none, is not found',
  { path: '/NOWHERE/channels', expectedErrors: /status of 404/ },
  async ({ page }) => {
    await waitForText(page, 'Page not found');
    await page.goto('/?device=ios&root=Chat&props={"appKey":""}');
    await waitForText(page, 'Page not found');
  },
);

journey(
  'the browser’s back button returns to the conversation before, and the window may change its width',
  { path: '/CHURCH/channels', viewport: wide },
  async ({ page }) => {
    await page.getByRole('heading', { name: 'Log in or sign up' }).waitFor();
    await handOverTokens(page, 'evelyn-hart');
    // The journey began at the bare list. A wide page has room beside it and opens the first
    // conversation by itself.
    await waitForPath(page, 'channels/young-families');
    await openRow(page, 'Youth Leaders');
    await openRow(page, 'Marcus Bell');
    await waitForPath(page, 'channels/direct-evelyn-marcus');
    await page.goBack();
    await waitForPath(page, 'channels/youth-leaders');

    await press(page, 'More');
    await page.getByText('Group Event', { exact: true }).click();
    const title = page.getByRole('textbox', { name: 'Untitled Event' });
    await title.fill('Half an event');
    // Called inside the page, so the test doesn't wait for a navigation that the question is
    // holding up.
    await page.evaluate(() => history.back());
    await waitForText(page, 'Unsaved changes');
    // The last "Cancel" answers the question and keeps the form, as the title shows. The press
    // after that uses the form's own "Cancel" and leaves it.
    await page.getByRole('button', { name: 'Cancel' }).last().click();
    assert.equal(await title.inputValue(), 'Half an event');
    await press(page, 'Cancel');
    await waitForPath(page, 'channels/youth-leaders');

    const field = page.getByPlaceholder('Message Youth Leaders');
    await field.fill('Half a sentence');
    await page.setViewportSize({ width: 390, height: 844 });
    // The narrow layout must keep the draft that was typed in the wide one.
    assert.equal(await field.inputValue(), 'Half a sentence');
    await press(page, 'Back');
    await waitForPath(page, 'channels');
    // On the narrow page, going back leads to the list and doesn't open the first conversation
    // again.
    assert.equal((await listed(page))[0], 'Young Families');
  },
);

journey(
  'the results of a poll can be closed after a phone was turned',
  { path: '/CHURCH/channels/young-families' },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    await page.getByText('View responses (3)').click();
    await waitForText(page, 'Poll responses (3)');
    // The results were opened on the small page. After the turn they must show up as a dialog that
    // still has a working "Close".
    await page.setViewportSize(wide);
    const card = page.getByRole('dialog');
    await card.getByText('Poll responses (3)').waitFor();
    await card.getByRole('button', { name: 'Close' }).click();
    await card.waitFor({ state: 'detached' });
    await page.goto('/CHURCH/poll_results');
    await waitForText(page, "We can't find that...");
  },
);

journey(
  'a notification for a reply opens its thread, and the next user sees nothing of it',
  { path: '/?device=ios', expectedErrors },
  async ({ page, services }) => {
    const reply = { group: 'young-families', do: 'reply', user: 'sofia-reyes', message: 'Emil' };
    await handOverTokens(page, 'evelyn-hart');
    // Set up before the chat starts, since the registration may be answered while the list loads.
    const registered = page.waitForResponse(/\/chat-client\/push-tokens\//);
    await page.evaluate(() => window.shell.start('Chat', { presentationStyle: 'modal' }));
    await page.getByTestId('channel-list-row-Youth Leaders').waitFor();
    await registered;
    // a phone gets no notifications while the chat is connected
    const disconnected = page.waitForEvent('requestfailed', request =>
      request.url().includes('/chat-client/stream'),
    );
    await press(page, 'Close');
    await disconnected;
    await page.getByTestId('channel-list-row-Youth Leaders').waitFor({ state: 'detached' });

    await control(services, 'POST', 'chat', { ...reply, text: 'How is he?' });
    await page.getByText('How is he?').click();
    await waitForText(page, 'Thread');
    // The thread was opened straight from the notification, yet "Back" must lead to its
    // conversation and not out of the chat.
    await press(page, 'Back');
    await waitForText(page, '9 members');

    await handOverTokens(page, 'marcus-bell');
    // `listed` doesn't wait, so a row of the new user must be there before the old user's group is
    // looked for.
    await page.getByTestId('channel-list-row-Evelyn Hart').waitFor();
    assert.ok(!(await listed(page)).includes('Young Families'));
    await command(page, { name: 'logout' });
    await page.getByRole('tab', { name: 'Discover', selected: true }).waitFor();
  },
);

journey(
  'a notification throws no form away: people are asked first, and then read its thread',
  { path: '/?device=ios&root=Chat' },
  async ({ page, services }) => {
    const openDetails = () => page.getByRole('button', { name: /Youth Leaders.*members/ }).click();
    const openCalendar = async () => {
      await openDetails();
      await page.getByText('Calendar', { exact: true }).click();
    };
    // Each key is the label of a field to fill, and its method opens the form with that field,
    // starting from the conversation "Youth Leaders".
    const forms = {
      async 'Untitled Event'() {
        await press(page, 'More');
        await page.getByText('Group Event', { exact: true }).click();
      },
      async 'Description (optional)'() {
        await openCalendar();
        await press(page, 'Create event');
      },
      async 'Notes (optional)'() {
        await openCalendar();
        await page.getByRole('tab', { name: 'Past' }).click();
        await press(page, 'Take attendance');
      },
      async 'Type a name, phone number, or email'() {
        await openDetails();
        await press(page, '5 members');
        await page.getByText('Add people').click();
      },
      // Has to come last. This form is saved and renames the group, after which `openRow` would no
      // longer find "Youth Leaders".
      async Name() {
        await openDetails();
        await press(page, 'Edit Group');
      },
    };

    // One hour ago (3,600,000 ms). With its end in the past the event is listed under "Past",
    // where attendance can be taken.
    const ended = new Date(Date.now() - 3_600_000).toISOString();
    await control(services, 'PATCH', 'data', {
      'group-events': [{ id: 'youth-lisbon', start_at: ended, end_at: ended }],
    });
    await handOverTokens(page, 'evelyn-hart');
    for (const [label, open] of Object.entries(forms)) {
      await openRow(page, 'Youth Leaders');
      await open();
      const field = page.getByRole('textbox', { name: label });
      await field.fill('Half a sentence');
      // The notification is tapped twice. After "Cancel" the form must still hold its text, which
      // the second round checks first. The second answer lets the notification through to its
      // thread.
      for (const answer of ['Cancel', label === 'Name' ? 'Save' : 'Discard changes']) {
        assert.equal(await field.inputValue(), 'Half a sentence');
        await tapNotification(page);
        const question = page.getByRole('dialog', { name: 'Unsaved changes' });
        await question.getByRole('button', { name: answer, exact: true }).click();
        await question.waitFor({ state: 'detached' });
      }
      await waitForText(page, 'Thread');
      // Two steps back, from the thread to its conversation and from there to the list, where the
      // next round begins.
      await press(page, 'Back');
      await waitForText(page, '9 members');
      await press(page, 'Back');
    }
    await page.getByTestId('channel-list-row-Half a sentence').waitFor();
  },
);

journey(
  'a form can be left while its request hangs, and what was discarded is never sent',
  { path: '/?device=ios&root=Chat' },
  async ({ page, services }) => {
    const question = page.getByRole('dialog', { name: 'Unsaved changes' });
    const create = async (kind: string) => {
      await press(page, 'New message');
      await page.getByRole('dialog').getByText(kind).click();
    };
    // Reads the requests that the service has received, which shows what was really sent and not
    // just what the page displays.
    const sent = (): Promise<any[]> => control(services, 'GET', 'requests');
    /** Tries to leave at once, which does nothing, and again when the service has had its time. */
    const leaveTwice = async (leave: () => Promise<void>) => {
      await leave();
      await page.waitForTimeout(300);
      assert.equal(await question.count(), 0);
      // Moves the page's clock ahead by 10 seconds while the service's delay of 3 seconds runs in
      // real time. The page thus believes it has waited long enough, although the request is still
      // pending.
      await page.clock.fastForward(10_000);
      await leave();
      await question.waitFor();
    };
    await handOverTokens(page, 'evelyn-hart', ['member']);
    // The clock must be replaced before the forms start their timers, or `fastForward` would not
    // move them.
    await page.clock.install();
    // Has no `times`, so it slows both the new conversation and the new group.
    const slow = { method: 'POST', path: '/chat/v1/channels', delayMs: 3000 };
    await control(services, 'POST', 'faults', slow);

    await create('New message');
    await page.getByRole('textbox', { name: 'Type a name' }).fill('grace');
    await page.getByRole('button', { name: /Grace Mbeki/ }).click();
    await page.getByRole('textbox', { name: /^Message/ }).fill('I quit.');
    await press(page, 'Send');
    await leaveTwice(() => press(page, 'Close'));
    await press(page, 'Discard changes');
    // The conversation was already being created and appears all the same. Its message was to
    // follow, and must not be sent after it was discarded.
    await page.getByTestId('channel-list-row-Grace Mbeki').waitFor();
    await page.waitForTimeout(500);
    assert.ok(!(await sent()).some(({ body }) => body?.message === 'I quit.'));

    // the service answers while she is still asked
    await create('New group');
    await page.getByRole('textbox', { name: 'Name' }).fill('Bread bakers');
    await press(page, 'Create group');
    await leaveTwice(() => tapNotification(page));
    const field = page.getByPlaceholder('Message Bread bakers');
    // The new group opens behind the question. Discarding then must not take the reader away from
    // it, which the second wait for the same field confirms.
    await field.waitFor();
    await press(page, 'Discard changes');
    await question.waitFor({ state: 'detached' });
    await page.waitForTimeout(500);
    await field.waitFor();

    await page.getByRole('button', { name: /Bread bakers.*1 member/ }).click();
    await press(page, 'Edit Group');
    const chooser = page.waitForEvent('filechooser');
    await press(page, 'Photo Library');
    const picture = { name: 'bread.png', mimeType: 'image/png', buffer: Buffer.alloc(1) };
    await (await chooser).setFiles(picture);
    await control(services, 'POST', 'faults', { path: '/object-store/*', delayMs: 3000, times: 1 });
    const uploaded = page.waitForResponse(/object-store/);
    await press(page, 'Save');
    await leaveTwice(() => press(page, 'Back'));
    await press(page, 'Discard');
    // The upload had begun and runs to its end. The pause after it gives the page time to send the
    // change of the group, which must not happen once it was discarded.
    await uploaded;
    await page.waitForTimeout(500);
    assert.ok(
      !(await sent()).some(({ method, path }) => method === 'PATCH' && /channels/.test(path)),
    );
  },
);

journey(
  'a command waits for the sign-in',
  { path: `/?device=android&root=ModuleCommandGallery` },
  async ({ page }) => {
    // The command comes while nobody is signed in, so the sign-in has to appear first. The thread
    // must then open without a second press.
    await press(page, 'Thread Message Notification');
    await page.getByRole('dialog', { name: 'Log in or sign up' }).waitFor();
    await handOverTokens(page, 'evelyn-hart');
    await page.getByRole('button', { name: 'Thread Hospitality' }).waitFor();
  },
);

journey(
  'the list shows an error if it can’t be loaded, and then follows what others write',
  { path: '/?device=ios&root=Chat', expectedErrors },
  async ({ page, services }) => {
    // Fails repeated attempts as well, so the error stays until the rule is deleted and "Retry" is
    // pressed.
    await control(services, 'POST', 'faults', { path: '/chat-client/groups*', status: 500 });
    await handOverTokens(page, 'evelyn-hart');
    await page.getByText('Retry').waitFor();
    await control(services, 'DELETE', 'faults');
    await press(page, 'Retry');
    await page.getByTestId('channel-list-row-Sunday Choir').waitFor();

    const message = { group: 'choir', do: 'write', user: 'ruth-castellano', text: 'Sing!\nAll!' };
    await control(services, 'POST', 'chat', message);
    await waitForText(page, 'Ruth Castellano: Sing!');
    // The new message must move its conversation to the top of the list.
    assert.equal((await listed(page))[0], 'Sunday Choir');
  },
);

journey(
  'a chat that can’t connect can be closed on a tablet',
  { path: '/?device=ios', viewport: wide, expectedErrors },
  async ({ page, services }) => {
    // Set before the sign-in, so the chat never gets a connection and must offer "Close" beside
    // its error.
    await control(services, 'POST', 'faults', { path: '/chat-client/*', status: 500 });
    await handOverTokens(page, 'evelyn-hart');
    await page.evaluate(() => window.shell.start('Chat', { presentationStyle: 'modal' }));
    await waitForText(page, 'Something went wrong');
    await press(page, 'Close');
    await page.getByText('Something went wrong').waitFor({ state: 'detached' });
  },
);

journey(
  'with the keyboard alone, people choose a conversation and write in it',
  { path: '/CHURCH/channels/young-families', viewport: wide },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    const row = page.getByRole('button', { name: /^Young Families/ }).first();
    await row.waitFor();
    await tabTo(page, row, 6);
    // Moves on from the focused row with the arrow key, and Enter opens the conversation reached.
    // That is another one than at the start, so the field is then found by "Message" without a
    // name.
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('Enter');
    const field = page.getByRole('textbox', { name: /^Message/ });
    await page.getByRole('log').waitFor();
    await tabTo(page, field, 12);
    await page.keyboard.type('Good morning');
    await page.keyboard.press('Enter');
    // The log may already contain the same greeting, so the last match is taken.
    await page.getByRole('log').getByText('Good morning').last().waitFor();
  },
);
