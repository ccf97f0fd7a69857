/*
 * Follows Evelyn through conversations in several layouts: she writes, votes, replies, scrolls and
 * loses her connection, while inGroup lets others write, edit, delete or type. The page is checked
 * by waiting for texts, and where scrolling matters, by measuring positions. Waiting for
 * “attached” means that a message has arrived though it may lie outside the visible part of the
 * list; a plain wait asks for a visible element. Several journeys write their messages before the
 * sign-in, so that the conversation opens with a long history.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey, type Setup } from './journey.ts';
import { control, handOverTokens, restingPlace, scrollUntil, signIn } from './steps.ts';

const path = '/CHURCH/channels/young-families';
const phone = '/?device=ios&root=Chat&props={"appKey":"CHURCH"}';
const wide = { width: 1280, height: 800 };

/** The browser logs this for every lost connection. */
const expectedErrors = /Failed to load resource|WebSocket/;

/** Somebody else does something in the group. */
const inGroup = ({ services }: Setup, what: object) =>
  control(services, 'POST', 'chat', { group: 'young-families', ...what });

const messages = (page: Page) => page.getByRole('log');
/**
 * The label has to begin with “Message” or “Reply”, which leaves out other text boxes such as the
 * one for a prayer. With a thread open, the last match is taken.
 */
const field = (page: Page) => page.getByRole('textbox', { name: /^(Message|Reply)/ }).last();
/** The group in the list, with the number of its unread messages. */
const unreadRow = (page: Page, count: number) =>
  page.getByRole('button', { name: new RegExp(`^Young Families.*\\D${count}$`) });
const waitForMessage = (page: Page, text: string) =>
  messages(page).getByText(text).last().waitFor();

journey('people write, mention, vote and reply in a thread', { path }, async setup => {
  const { page } = setup;
  await handOverTokens(page, 'evelyn-hart');

  // with the keyboard alone
  await field(page).pressSequentially('See you on Thursday @so');
  // The suggestion has to be there before Enter is pressed. Otherwise that key would send the
  // unfinished text instead of choosing a name; the second Enter sends the message.
  await page.getByRole('button', { name: 'Sofia Reyes' }).last().waitFor();
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('Enter');
  await page.keyboard.type('!');
  await page.keyboard.press('Enter');
  await waitForMessage(page, 'See you on Thursday');
  assert.equal(await field(page).inputValue(), '');

  await inGroup(setup, { do: 'write', text: 'I am on my way' });
  await waitForMessage(page, 'I am on my way');
  await inGroup(setup, { do: 'edit', message: 'on my way', text: 'I am here' });
  await waitForMessage(page, 'I am here');
  await inGroup(setup, { do: 'delete', message: 'I am here' });
  await messages(page).getByText('I am here').waitFor({ state: 'detached' });

  await page.getByRole('checkbox', { name: 'Surprise us' }).click();
  await page.getByText('View responses (4)').waitFor();

  await page.getByText('3 replies').click();
  // With this box ticked, one reply shows up in two places: in the thread, marked as sent to the
  // channel, and in the channel, marked as a reply. The thread's count rises from 3 to 4.
  await page.getByRole('checkbox', { name: /Also send to/ }).click();
  await field(page).fill('We pray with you');
  await field(page).press('Enter');
  await page.getByText('# Also sent to channel').waitFor();
  await page.goBack();
  await page.getByText('4 replies').waitFor();
  await page.getByText('# Replied in thread').waitFor();
});

journey(
  'a text survives a lost connection, and missed messages appear',
  { path: phone, expectedErrors },
  async setup => {
    const { page } = setup;
    await signIn(page, 'evelyn-hart');
    await page.getByTestId('channel-list-row-Young Families').click();
    await field(page).fill('The surgery went well');
    await page.context().setOffline(true);
    await page.getByRole('button', { name: 'Send' }).click();
    await page.getByText('Your message was not sent.').waitFor();
    assert.equal(await field(page).inputValue(), 'The surgery went well');

    // This request comes from the test and not from the page, so it gets through while the page is
    // offline. The page has to fetch the message once it is connected again.
    await inGroup(setup, { do: 'write', text: 'How is Emil?' });
    await page.context().setOffline(false);
    await waitForMessage(page, 'How is Emil?');
    // The text is still in the field from the failed attempt, so pressing the button again is
    // enough. The message that arrived before shows that the connection is back.
    await page.getByRole('button', { name: 'Send' }).click();
    await waitForMessage(page, 'The surgery went well');
  },
);

/** Safari leaves the messages where the others push them. */
const behaveLikeSafari = () => {
  // Keeps the browser's own function, as the replacement below still needs it for all other rules.
  const { supports } = CSS;
  // The function takes either one condition or a property and a value. Joining the arguments
  // covers both: “overflow-anchor” and “auto” become “overflow-anchor,auto”.
  CSS.supports = (...rule: [string]) =>
    !rule.join().includes('overflow-anchor') && supports(...rule);
  const sheet = new CSSStyleSheet();
  // The answer above only affects code that asks. This rule also stops the browser from holding
  // the position itself, so the app has to do it.
  sheet.replaceSync('* { overflow-anchor: none !important }');
  document.adoptedStyleSheets = [sheet];
};

for (const browser of ['Chromium', 'Safari'])
  journey(
    `the list keeps its scroll position, and each conversation keeps its draft (${browser})`,
    { path, viewport: wide },
    async setup => {
      const { page } = setup;
      if (browser === 'Safari') {
        // An init script runs when a document loads, and the page is already open, hence the
        // reload.
        await page.addInitScript(behaveLikeSafari);
        await page.reload();
      }
      // Each message is awaited before the next is written, which keeps the verses in order.
      for (let number = 1; number <= 100; number++)
        await inGroup(setup, { do: 'write', text: `Verse ${number}.` });
      await handOverTokens(page, 'evelyn-hart');
      await waitForMessage(page, 'Verse 100.');

      // older pages load above, and new messages arrive below
      await messages(page).hover();
      const verse = messages(page).getByText('Verse 60.');
      await scrollUntil(page, -400, () => verse.isVisible());
      const place = await restingPlace(verse);
      await inGroup(setup, { do: 'write', text: 'One more' });
      // The new message lies below the visible part, so waiting for it to be visible would be
      // wrong here.
      await messages(page).getByText('One more').waitFor({ state: 'attached' });
      await inGroup(setup, { do: 'type' });
      await page.getByText('is typing').waitFor({ state: 'attached' });
      // Position and size must be exactly as before, although a message and the typing hint were
      // added below.
      assert.deepEqual(await verse.boundingBox(), place);

      // what isn't on the screen stays unread
      await unreadRow(page, 1).waitFor();
      await page.waitForTimeout(1000);
      // The second look, a second later, catches a count that vanishes though nobody has scrolled
      // down.
      await unreadRow(page, 1).waitFor();
      await scrollUntil(page, 4000, async () => !(await unreadRow(page, 1).isVisible()));

      await field(page).fill('Only for families');
      await page.getByText('Sunday Choir').click();
      // The field is named after its conversation. Waiting for the new name prevents the next line
      // from reading the field of the group just left.
      await page.getByRole('textbox', { name: 'Message Sunday Choir' }).waitFor();
      assert.equal(await field(page).inputValue(), '');
      await page.getByTestId('channel-list-row-Young Families').click();
      await page.getByRole('textbox', { name: 'Message Young Families' }).waitFor();
      assert.equal(await field(page).inputValue(), 'Only for families');
    },
  );

// The first two entries have no viewport and leave the size to journey.
for (const [where, path, viewport] of [
  ['on a phone', phone],
  ['on a narrow page', '/CHURCH/channels'],
  ['on a wide page', '/CHURCH/channels', wide],
] as const)
  journey(
    `${where}, who has scrolled back sees what they send`,
    { path, viewport },
    async setup => {
      const { page } = setup;
      const press = (name: string) =>
        page.getByRole('button', { name, exact: true }).filter({ visible: true }).last().click();
      for (let number = 1; number <= 30; number++)
        await inGroup(setup, { do: 'write', text: `Verse ${number}.` });
      await handOverTokens(page, 'evelyn-hart');
      await page.getByTestId('channel-list-row-Young Families').click();
      await waitForMessage(page, 'Verse 30.');
      const verse = messages(page).getByText('Verse 10.');
      await verse.scrollIntoViewIfNeeded();
      await restingPlace(verse);

      async function askFor(text: string) {
        // The comparison is by identity and works because the table holds the same object. In the
        // other two layouts, the button for a prayer is behind “More”.
        if (viewport !== wide) await press('More');
        await press('Prayer');
        await page.getByRole('textbox', { name: 'Prayer request' }).fill(text);
        await press('Send');
        const { y, height } = await restingPlace(messages(page).getByText(text));
        const list = (await messages(page).boundingBox())!;
        // The whole message has to be inside the list. With a list from 100 to 700, a message at
        // 620 with a height of 60 ends at 680 and passes; at 660 it would end at 720 and fail.
        const isShown = y > list.y && y + height < list.y + list.height;
        assert.ok(isShown, `“${text}” is at ${y}, beyond the list.`);
      }
      await askFor('For a new job');

      // a thread begins at its start
      for (let number = 1; number <= 20; number++)
        await inGroup(setup, { do: 'reply', message: 'Verse 30.', text: `Amen ${number}.` });
      await messages(page).getByText('20 replies').click();
      await messages(page).getByText('Amen 20.').waitFor();
      // The thread opens at its start, so this checks again, without scrolling back first, that
      // the list moves to what was just sent.
      await askFor('For my son');
    },
  );

journey(
  'on a phone, what arrives while people read older messages stays unread until they see it',
  { path: phone },
  async setup => {
    const { page } = setup;
    const row = page.getByTestId('channel-list-row-Young Families');
    const leave = () => page.getByRole('button', { name: 'Back' }).click();
    await signIn(page, 'evelyn-hart');
    await row.click();
    const first = messages(page).getByText(/^Welcome to our/);
    // Going up to the first message puts the end of the list out of sight, so the next message
    // arrives unseen.
    await first.scrollIntoViewIfNeeded();
    await restingPlace(first);
    await inGroup(setup, { do: 'write', text: 'Who can take Mia tonight?' });
    await messages(page).getByText('take Mia').waitFor({ state: 'attached' });
    await leave();
    await unreadRow(page, 1).waitFor();
    await row.click();
    await messages(page).getByText('take Mia').waitFor();
    await leave();
    // The list has to be back before the count is checked. While the conversation covers it, the
    // row with the number could be missing for that reason alone.
    await row.waitFor();
    await unreadRow(page, 1).waitFor({ state: 'detached' });
  },
);

journey(
  'who isn’t in a public group can read its messages, but has no field to write',
  { path: '/CHURCH/channels/book-circle-old-town' },
  async ({ page, services }) => {
    const text = 'We begin with chapter three.';
    const group = 'book-circle-old-town';
    await control(services, 'POST', 'chat', { group, do: 'write', text });
    await handOverTokens(page, 'evelyn-hart');
    await waitForMessage(page, text);
    // The count is taken at once, without waiting. It means something because the message above is
    // already on the page.
    assert.equal(await page.getByRole('textbox').count(), 0);
  },
);
