/*
 * Tests the live chat and its video from both sides: what people do in the page, and what others
 * or the services do to them meanwhile. inChat lets somebody else write, ban or end a session, and
 * control makes requests fail or get lost. Most journeys set such an event up first, then wait for
 * its trace in the page. The order of these steps is the point of many tests, since an event has
 * to fall into the gap of a lost connection. One test runs the real SDK in a process of its own.
 */
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { journey, openBeside, type Setup } from './journey.ts';
import { control, handOverTokens, scrollUntil, signIn, waitForText } from './steps.ts';

const phone =
  '/?device=ios&root=NativeShell&props={"moduleCommand":{"route":"/live/sunday-gathering"}}';
const website = '/grace/live/sunday-gathering';
const wide = { width: 1280, height: 800 };

/** The browser logs this for every response with an error status and every lost connection. */
const expectedErrors = /Failed to load resource/;

/**
 * A string has to be the whole name of the button, while a pattern may match a part, as /\d+
 * people/ does with "40 people".
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).click();

/** Somebody else does something in the chat. */
const inChat = ({ services }: Setup, what: object) => control(services, 'POST', 'chat', what);

const field = (page: Page) => page.getByRole('textbox', { name: 'Write a message...' });

async function write(page: Page, text: string) {
  // fill replaces whatever the field holds, so a draft in it would be lost. Tests that continue a
  // draft type with pressSequentially instead.
  await field(page).fill(text);
  await field(page).press('Enter');
}

/** Waits until the chat has the message exactly once. */
const waitForMessage = (page: Page, text: string) =>
  page.getByRole('log').getByText(text, { exact: true }).waitFor();

/**
 * This also passes at once where the text has never been.
 */
const waitUntilGone = (page: Page, text: string) =>
  page.getByRole('log').getByText(text, { exact: true }).waitFor({ state: 'detached' });

/** The first messages are a few pages back. */
async function scrollToFirstMessage(page: Page) {
  // The wheel acts on what is under the mouse, so the log is hovered first. The negative distance
  // scrolls up, again and again until older pages have brought the message.
  await page.getByRole('log').hover();
  const first = page.getByText('Morning from the back porch.');
  await scrollUntil(page, -1500, () => first.isVisible());
}

journey(
  'a guest joins the chat and talks, and a host keeps it friendly',
  { path: phone, expectedErrors },
  async setup => {
    const { page: guest } = setup;
    // The host gets a page of their own next to that of the guest, so one can watch what the other
    // does.
    const host = await openBeside(setup, website, wide);
    await handOverTokens(host, 'marcus-bell');

    await waitForText(guest, '40 people');
    await press(guest, 'Join the chat');
    await guest.getByLabel('Mobile phone number').fill('3035550142');
    await press(guest, 'Continue');
    await guest.getByRole('textbox', { name: 'Verify code' }).fill('123456');
    await field(guest).waitFor();

    await write(guest, 'Hello from the garden');
    await waitForMessage(guest, 'Hello from the garden');
    await waitForMessage(host, 'Hello from the garden');
    assert.equal(await field(guest).inputValue(), '');

    await scrollToFirstMessage(guest);

    // a file, which people can send only with other apps, breaks the chat for nobody
    await inChat(setup, { do: 'write', user: 'Gary Stone', text: null });

    // the host deletes a message, with the keyboard alone
    await inChat(setup, { do: 'write', user: 'Gary Stone', text: 'You are all fools!' });
    // This message was written after the one without text, so its arrival also shows that the chat
    // has survived that one.
    await waitForMessage(host, 'You are all fools!');
    // A single ArrowUp from the log has to select the newest message, and Enter has to open its
    // actions. Nothing else may be written in between, or the wrong message would be deleted.
    await host.getByRole('log').focus();
    await host.keyboard.press('ArrowUp');
    await host.keyboard.press('Enter');
    await press(host, 'Delete message');
    await press(host, 'Yes, delete');
    await waitUntilGone(host, 'You are all fools!');
    await waitUntilGone(guest, 'You are all fools!');

    // and removes its writer, and then the guest
    const remove = async (name: string) => {
      // The number changes as people come and go, so the button is found by a pattern.
      await press(host, /\d+ people/);
      // with the keyboard, because people who come in move the rows under the mouse
      await host.getByRole('button', { name: `More actions: ${name}` }).press('Enter');
      await press(host, 'Remove from chat');
      await press(host, 'Yes, remove');
      await host.getByRole('dialog').getByText(`${name} removed from chat`).waitFor();
      await host.getByRole('button', { name: 'Close' }).click();
    };
    await remove('Gary Stone');
    await write(host, 'Welcome, everybody');
    // The guest has scrolled back to the first messages, so this asks only that the new one is in
    // the page, not that it shows.
    await guest.getByText('Welcome, everybody').waitFor({ state: 'attached' });
    // Evelyn Hart is the guest, who signed in by phone number above, so the farewell has to appear
    // on the guest's page.
    await remove('Evelyn Hart');
    await waitForText(guest, 'Come back again next time.');
  },
);

journey(
  'nothing is lost when the connection is: neither what people write nor what they miss',
  { path: phone, expectedErrors },
  async setup => {
    const { page, services } = setup;
    await handOverTokens(page, 'evelyn-hart');
    await field(page).fill('We are');

    await control(services, 'POST', 'faults', { path: '/chat-client/*', drop: true });
    // Typing adds to the draft from before the loss: "We are" becomes "We are still here". The
    // Enter that follows must not empty the field while nothing can be sent.
    await field(page).pressSequentially(' still here');
    await field(page).press('Enter');
    await waitForText(page, 'Chat reconnecting. Please stand by.');
    assert.equal(await field(page).inputValue(), 'We are still here');

    // Written while the connection is down, this message can reach the page only if the chat
    // fetches what it missed after the DELETE.
    await inChat(setup, { do: 'write', user: 'Tom Ashworth', text: 'Did I miss you?' });
    await control(services, 'DELETE', 'faults');
    await waitForMessage(page, 'Did I miss you?');
    // Only Enter is pressed, nothing is typed again: the draft itself has to have survived the
    // loss.
    await field(page).press('Enter');
    await waitForMessage(page, 'We are still here');

    // a message that fails on its way comes back to the field
    const messages = { method: 'POST', path: '/chat-client/*/messages' };
    // The fault hits one POST of a message and is then used up, so the next attempt can succeed.
    await control(services, 'POST', 'faults', { ...messages, status: 500, times: 1 });
    await write(page, 'Once more');
    await waitForText(page, 'Your message was not sent.');
    assert.equal(await field(page).inputValue(), 'Once more');

    // The session ends between the failure and the second attempt, so the message has to get
    // through although the old session is gone.
    await inChat(setup, { do: 'end-session', user: 'evelyn-hart' });
    await field(page).press('Enter');
    await waitForMessage(page, 'Once more');

    // without a new session token, the whole chat is set up again
    const sessions = { method: 'POST', path: '/chat/v1/chat-sessions' };
    // The fault has to be there before the session ends, because it is meant for the request that
    // asks for a new one. It fails once, so a later attempt gets through.
    await control(services, 'POST', 'faults', { ...sessions, status: 500, times: 1 });
    await inChat(setup, { do: 'end-session', user: 'evelyn-hart' });
    await waitForText(page, 'Chat reconnected.');
    // Scrolling far back shows that the chat, once set up again, can still load its older pages.
    await scrollToFirstMessage(page);
  },
);

journey(
  'the next person on a tablet writes under their own name, and is not banned for another',
  { path: phone, viewport: { width: 820, height: 1180 }, expectedErrors },
  async setup => {
    const { page, services } = setup;
    await signIn(page, 'evelyn-hart');
    await field(page).waitFor();
    await inChat(setup, { do: 'ban', user: 'evelyn-hart' });
    await waitForText(page, 'Come back again next time.');

    await signIn(page, 'daniel-reyes');
    await write(page, 'Daniel here');
    await waitForMessage(page, 'Daniel here');
    // The name in the log shows that the message went out as Daniel, although Evelyn used this
    // page before.
    const message = page.getByRole('log').getByText('Daniel Reyes');
    await message.waitFor();

    // Daniel could write in between, so the ban belongs to the person and has to be back together
    // with Evelyn.
    await signIn(page, 'evelyn-hart');
    await waitForText(page, 'Come back again next time.');

    // also after a removal during a lost connection
    await signIn(page, 'daniel-reyes');
    await field(page).waitFor();
    // The ban falls between the loss and the DELETE, so the page cannot hear of it when it happens
    // and has to find out on its return.
    await control(services, 'POST', 'faults', { path: '/chat-client/*', drop: true });
    await inChat(setup, { do: 'ban', user: 'daniel-reyes' });
    await control(services, 'DELETE', 'faults');
    await waitForText(page, 'Come back again next time.');
  },
);

journey(
  'who comes early sees the stream begin, though the services fail at first',
  { path: '/', expectedErrors },
  async ({ page, services }) => {
    const path = '/media/v1/media-items/*';
    // The journey starts on another page so that the fault is in place before the stream is first
    // requested. It fails once, and the second attempt succeeds.
    await control(services, 'POST', 'faults', { path, status: 503, times: 1 });
    await page.goto(phone);
    await waitForText(page, '40 people'); // after the second attempt
    const position = () => page.evaluate(() => document.querySelector('video')!.currentTime);
    assert.equal(await position(), 0);
    await page.getByRole('heading', { name: 'Chat' }).click(); // browsers play sound only after a click

    const begun = [{ id: 'sunday-gathering', start_at: 'now' }];
    await control(services, 'PATCH', 'data', { broadcasts: begun });
    // A position beyond half a second shows that the video plays, which a loaded but waiting video
    // at 0 would not.
    await page.waitForFunction(() => document.querySelector('video')!.currentTime > 0.5);
  },
);

journey(
  'a sermon in the small player pauses when a stream begins to play',
  { path: '/?device=android', expectedErrors },
  async ({ page, services }) => {
    await waitForText(page, 'Sunday Gathering');
    const begun = [{ id: 'sunday-gathering', start_at: 'now' }];
    await control(services, 'PATCH', 'data', { broadcasts: begun });
    // void drops the result of the action, so evaluate neither waits for it nor tries to send it
    // back to the test.
    const dispatch = (action: object) =>
      page.evaluate(action => void window.shell.bridge.dispatchAction(action), action);
    const url = `${services.origin}/feeds/api/v1/media-playlist/my-shepherd`;
    await dispatch({ handler: 'audio', url });
    const waitUntilPlaying = (isPlaying: boolean) =>
      page.waitForFunction(
        isPlaying => window.shell.nowPlaying().isPlaying === isPlaying,
        isPlaying,
      );
    // The sermon has to play first, or the wait for false below would pass before it had ever
    // started.
    await waitUntilPlaying(true);
    const moduleCommand = { route: '/live/sunday-gathering' };
    await dispatch({ handler: 'nativeShell', presentationStyle: 'modal', moduleCommand });
    await waitUntilPlaying(false);
    const streams = page.getByRole('dialog').locator('video');
    // The pause alone could have other causes, so a video in the modal has to be running as well.
    // evaluateAll looks once and does not wait.
    assert.ok(
      await streams.evaluateAll(videos =>
        videos.some(video => !(video as HTMLVideoElement).paused),
      ),
    );
  },
);

test('the real SDK takes the same handlers as its stand-in, and asks no other host if it is online', () => {
  // The address is resolved against this test, so the child process finds the module whatever its
  // working directory is.
  const sdk = new URL('../packages/chatClient/sendbird.ts', import.meta.url);
  // a process of its own, because the SDK never lets one end
  const script = `
    const { createChatClient } = await import('${sdk}');
    const client = createChatClient('app');
    client.setSessionHandler({ onSessionRefreshed() {} });
    client.addConnectionHandler('chat', { onReconnectSucceeded() {} });
    client.openChannel.addOpenChannelHandler('chat', { onMessageReceived() {} });
    client.groupChannel.addGroupChannelHandler('chat', { onMessageReceived() {} });
    const detector = client._onlineDetector;
    if (!Object.getPrototypeOf(detector).isOnline) throw new Error('The SDK has renamed isOnline.');
    globalThis.fetch = async () => { throw new Error('There is no network.'); };
    if (!(await detector.isOnline())) throw new Error('The SDK has sent a request.');
    await client.disconnect();
    process.exit();`;
  // An error thrown in the script ends the process with a code other than 0, and execFileSync then
  // throws and fails the test. The script looks for isOnline on the prototype, where a method set
  // on the object itself does not count. It then makes fetch throw, so a true answer shows that
  // none was needed.
  execFileSync(process.execPath, ['--no-warnings', '--input-type=module', '--eval', script]);
});

journey(
  'a stream that people open without a connection starts by itself when it is back',
  { path: 'about:blank', viewport: wide, expectedErrors },
  async ({ page, services }) => {
    // The stream has been running for a minute, so nothing but the connection keeps it from
    // playing.
    const begun = [{ id: 'sunday-gathering', start_at: 'now-60s' }];
    await control(services, 'PATCH', 'data', { broadcasts: begun });
    await control(services, 'POST', 'faults', { path: '*', drop: true });
    // The clock comes before the load, so the waiting times of the page's own attempts can be
    // skipped below.
    await page.clock.install();
    await page.goto(website);
    await page.getByRole('button', { name: 'Retry' }).waitFor();
    await control(services, 'DELETE', 'faults');
    // Nobody clicks "Retry": the jump of ten seconds has to be enough for the page to try again by
    // itself.
    await page.clock.fastForward(10_000);
    // As long as there is no video the result is undefined, and at the start it is 0. Both keep
    // the wait going.
    await page.waitForFunction(() => document.querySelector('video')?.currentTime);
  },
);
