/*
 * Follows people into a group in a real browser: by link, by invitation, from the chat, from a
 * phone's home page and from another website, and also the managers who answer them. The journeys
 * arrange faults and the acts of others through control, press buttons by their exact names, and
 * compare the page with the log of the services that requests returns. loseAnswer sets up the
 * hardest case, a request that worked but looks failed, after which the page must neither ask
 * twice nor report an error. Faults without times last until they are deleted, so a Retry is
 * pressed only after that.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { control, handOverTokens, openTab, signInForGood, waitForText } from './steps.ts';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** The requests to the groups and the chat, such as "GET /groups/v1/groups/7". */
async function requests(services: RunningServices): Promise<string[]> {
  // The order of the log is kept, so callers can compare whole lists. OPTIONS requests are left
  // out because the browser sends them by itself before some requests to another origin.
  const all: Record<'method' | 'path', string>[] = await control(services, 'GET', 'requests');
  return all
    .map(({ method, path }) => `${method} ${path}`)
    .filter(request => /^[A-Z]+ \/(groups|chat)/.test(request) && !request.startsWith('OPTIONS'));
}

/** The service does what the next request asks for, but nobody hears of it. */
const loseAnswer = (services: RunningServices, path: string) =>
  control(services, 'POST', 'faults', {
    method: 'POST',
    path,
    status: 503,
    times: 1,
    actsFirst: true,
  });

journey(
  'a newcomer with a link asks to join, signs in halfway, and is let in',
  { path: '/CHURCH/groups/new-parents', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    // Nobody is signed in yet. The list below is compared as a whole, so one more request for a
    // guest, or another order, fails the journey.
    await waitForText(page, 'North Campus, upstairs • Longmont, CO');
    assert.deepEqual(await requests(services), [
      'GET /groups/v1/groups/new-parents',
      'GET /groups/v1/locations/place-campus',
    ]);

    await press(page, 'Request to join');
    // The dialog has a button of the same name as the page behind it, so the search is limited to
    // it. The double click must not lead to two requests to join.
    await page.getByRole('dialog').getByRole('button', { name: 'Request to join' }).dblclick();
    // This is early enough even after the click, because the request to join can't be sent before
    // she has signed in.
    await loseAnswer(services, '/groups/v1/join-requests');
    // the sign-in has ended, but who she is comes later
    await control(services, 'POST', 'faults', { path: '*/user-info', status: 500, times: 1 });
    await page.getByLabel('Mobile phone number').fill('3035550163');
    await press(page, 'Continue');
    await page.getByRole('textbox', { name: 'Verify code' }).fill('123456');
    await waitForText(page, 'Your request to join was sent.');
    await waitForText(page, 'Pending approval');

    // A manager approves from elsewhere. The open page has to notice it without a reload.
    await control(services, 'POST', 'chat', { group: 'new-parents', do: 'approve' });
    await page.getByRole('alert').getByText('You joined New Parents').waitFor();
    await page.getByRole('button', { name: 'View in Messaging' }).waitFor();
    let sent: string[];
    // Repeats until a whole second passes without a new request. If the log grows from 12 to 13
    // within that second, it goes round again; 13 and still 13 ends it.
    do {
      sent = await requests(services);
      await page.waitForTimeout(1000);
    } while ((await requests(services)).length > sent.length);
    // The double click, the lost answer and the late user data are all behind her now, and each
    // could have caused a second request.
    assert.equal(sent.filter(one => one === 'POST /groups/v1/join-requests').length, 1);
    await page.waitForTimeout(4000);
    // Four more seconds must add nothing: once she has joined, the page has to stop asking.
    assert.deepEqual(await requests(services), sent, 'the page asks no more');

    await press(page, 'View in Messaging');
    await page.waitForURL(/\/CHURCH\/channels\/new-parents$/);
    await page.getByRole('textbox', { name: /^Message/ }).waitFor();
  },
);

journey(
  'a man accepts his own among several invitations, and a woman comes too late',
  { path: '/CHURCH/groups/prayer-team', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    await waitForText(page, 'Closed');
    await handOverTokens(page, 'marcus-bell');
    const invite = '/chat/v1/channel-invites/*';
    await control(services, 'POST', 'faults', { path: invite, status: 500, times: 1 });
    await press(page, 'Accept invite');
    await waitForText(page, 'An error occurred');
    await press(page, 'Accept invite');
    await page.getByRole('button', { name: 'View in Messaging' }).waitFor();
    // Both the refused press and the repeated one must name the invitation of Marcus, and no other
    // invitation may be touched.
    assert.deepEqual(
      (await requests(services)).filter(one => one.startsWith('PATCH')),
      Array(2).fill('PATCH /chat/v1/channel-invites/invite-marcus'),
    );

    await page.goto('/CHURCH/groups/songs-badly');
    await handOverTokens(page, 'sofia-reyes');
    // The button is still offered here. Only the answer to the press tells her that she is too
    // late, after which the group is shown as closed.
    await press(page, 'Accept invite');
    await waitForText(page, 'Your invite has expired.');
    await waitForText(page, 'Closed');
  },
);

journey(
  'the page of a group stays while a gateway answers, and closes once the group is gone',
  { path: '/CHURCH/groups/tuesday-soup', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    const title = page.getByRole('heading', { name: 'Tuesday Soup' });
    await title.waitFor();
    const group = '/groups/v1/groups/*';
    const gateway = { status: 404, body: '404 page not found' };
    // A 404 with the plain text of a gateway says nothing about the group, so the page must not
    // take it for a deleted one.
    await control(services, 'POST', 'faults', { path: group, ...gateway });
    await signInForGood(page, 'sofia-reyes');
    await title.waitFor();
    // The reload throws away the group that the page had already loaded. With nothing left to
    // show, it has to offer Retry.
    await page.reload();
    await waitForText(page, 'Something went wrong.');
    await control(services, 'DELETE', 'faults');
    await press(page, 'Retry');
    await waitForText(page, 'Pending approval');

    await control(services, 'POST', 'chat', { group: 'tuesday-soup', do: 'deny' });
    await waitForText(page, 'Your request to join was not approved.');
    await press(page, 'Request to join');
    await press(page, 'Cancel');
    // The same status without the gateway's text. This time the page has to believe it, say so and
    // go back to the list of groups.
    await control(services, 'POST', 'faults', { path: group, status: 404 });
    await page.reload();
    await waitForText(page, 'Group not found');
    await page.waitForURL(/\/CHURCH\/groups$/);
  },
);

journey(
  'the conversations come together with the requests to join, but don’t wait long for them',
  { path: '/CHURCH/channels' },
  async ({ page, services }) => {
    const conversation = page.getByTestId('channel-list-row-Youth Leaders');
    const requests = page.getByText('Join requests (30)');
    const slow = { method: 'GET', path: '/groups/v1/join-requests', times: 1 };
    // 700 ms is short enough for the list to wait, so that both parts appear together.
    await control(services, 'POST', 'faults', { ...slow, delayMs: 700 });
    await signInForGood(page, 'evelyn-hart');
    await conversation.waitFor();
    // isVisible answers at once without waiting, which is the point: the requests must be there at
    // the moment the conversation is.
    assert.ok(await requests.isVisible());

    await control(services, 'POST', 'faults', { ...slow, delayMs: 5000 });
    // With a delay of 5 seconds the conversations have to come first, and the requests are added
    // when their answer arrives.
    await page.reload();
    await conversation.waitFor();
    assert.ok(!(await requests.isVisible()));
    await requests.waitFor();

    // who manages nothing doesn't wait: the conversations come though no second passes
    await signInForGood(page, 'sofia-reyes');
    // An hour, far beyond any step. Ordered after the sign-in, so that no request of the sign-in
    // uses it up.
    await control(services, 'POST', 'faults', { ...slow, delayMs: 3_600_000 });
    await page.clock.install();
    // From here on the timers of the page stand still, so a time limit in the page can't run out.
    // The conversations appear only if the page doesn't wait for the requests at all.
    await page.clock.pauseAt(Date.now() + 1000);
    await page.reload();
    await page
      .getByTestId(/^channel-list-row/)
      .first()
      .waitFor();
  },
);

journey(
  'two managers answer the same requests, one on a slow day of the service',
  {
    path: '/CHURCH/channels/join-requests',
    viewport: { width: 1280, height: 800 },
    expectedErrors: /Failed to load resource/,
  },
  async ({ page, services }) => {
    const list = { method: 'GET', path: '/groups/v1/join-requests' };
    await control(services, 'POST', 'faults', { ...list, status: 500 });
    await handOverTokens(page, 'evelyn-hart');
    await waitForText(page, 'Something went wrong.');
    await control(services, 'DELETE', 'faults');
    await press(page, 'Retry');
    await waitForText(page, 'Join requests (30)');

    // Another manager is faster, while Evelyn's list still shows Sofia. Her own approval then
    // fails, and the entry has to go all the same.
    await control(services, 'POST', 'chat', { group: 'tuesday-soup', do: 'approve' });
    await press(page, 'Approve Sofia Reyes');
    await press(page, 'Yes, approve');
    await waitForText(page, 'An error occurred');
    await waitForText(page, 'Join requests (29)');
    assert.equal(await page.getByRole('button', { name: 'Approve Sofia Reyes' }).count(), 0);

    await press(page, 'Deny Daniel Reyes');
    await press(page, 'Yes, deny');
    await waitForText(page, "Daniel's request was denied");
    await press(page, 'Approve Margaret Oduya');
    await page.getByRole('button', { name: 'Yes, approve' }).dblclick();
    await waitForText(page, "Margaret's request was approved");
    // 30 at first, less Sofia, Daniel and Margaret.
    await waitForText(page, 'Join requests (27)');
    const answers = (await requests(services)).filter(one => one.startsWith('PATCH'));
    // One for each person: the late one for Sofia counts too, and the double click for Margaret
    // adds none.
    assert.equal(answers.length, 3);
  },
);

journey(
  'a guest finds a group in the chat, signs in there, and is a member of it',
  { path: '/CHURCH/channels', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    await page.getByPlaceholder('Search groups').fill('walkers');
    await page.getByText('Early Walkers').click();
    // The guest becomes a member although the answer is an error. The page has to find that out
    // and still report that the group was joined.
    await loseAnswer(services, '/groups/v1/group-members');
    await press(page, 'Join group');
    await page.getByLabel('Mobile phone number').fill('3035550163');
    await press(page, 'Continue');
    await page.getByRole('textbox', { name: 'Verify code' }).fill('123456');
    await waitForText(page, 'You joined Early Walkers');
    await page.getByRole('button', { name: 'View in Messaging' }).waitFor();
    let sent: string[];
    do {
      sent = await requests(services);
      await page.waitForTimeout(1000);
    } while ((await requests(services)).length > sent.length);
    assert.equal(sent.filter(one => one === 'POST /groups/v1/group-members').length, 1);
    // Signing in and joining took place inside the chat, so the address must not have changed.
    assert.equal(new URL(page.url()).pathname, '/CHURCH/channels');

    await press(page, 'Back to all groups');
    // The way back has to lead to the same search, not to an empty one.
    assert.equal(await page.getByPlaceholder('Search groups').inputValue(), 'walkers');
    await page.getByRole('tab', { name: 'Conversations' }).click();
    await page.getByTestId('channel-list-row-Early Walkers').waitFor();
  },
);

journey(
  'a man joins a group from the home page of his phone, and the open chat shows its conversation',
  { path: '/?device=ios' },
  async ({ page }) => {
    await handOverTokens(page, 'daniel-reyes');
    await openTab(page, 'Chat');
    // The chat has to be loaded before the group is joined. Otherwise it would fetch the new
    // conversation with its first list, and nothing would be proved about an open chat.
    await page.getByTestId('channel-list-row-Sofia Reyes').waitFor();
    await openTab(page, 'Home');
    await page.getByText('All groups').click();
    // A plain string in getByText ignores case, so this also finds "Early Walkers".
    await page.getByText('Early walkers').click();
    await press(page, 'Join group');
    await press(page, 'View in Messaging');
    await page.getByPlaceholder('Message Early Walkers').waitFor();
    await press(page, 'Back');
    await page.getByTestId('channel-list-row-Early Walkers').waitFor();
  },
);

journey(
  'a neighbour finds a group on the website of somebody else, which keeps its address',
  { path: '/elements/qn-groups?app-key=CHURCH', viewport: { width: 1000, height: 800 } },
  async ({ page }) => {
    const address = page.url();
    await page.getByText('Early Walkers').click();
    await page.getByRole('button', { name: 'Join group' }).waitFor();
    // The page belongs to another website, so opening a group must not touch its address, not even
    // the query.
    assert.equal(page.url(), address);
    await press(page, 'Back to all groups');
    await page.getByText('Saturday Hikers').click();
    await page.getByRole('heading', { name: 'Saturday Hikers' }).waitFor();
  },
);
