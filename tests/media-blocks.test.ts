/*
 * Drives block pages of the feeds service in a browser, and checks what they show and which
 * actions they send to the shell. The journeys start on a blank page, so that the clock and the
 * data can be prepared before `open` loads a page. `control` then changes the services behind the
 * running page, and `actions` tells what the page has dispatched. The steps build on each other's
 * state, so their order matters.
 */
import assert from 'node:assert/strict';

import { journey, type Setup } from './journey.ts';
import { actions, control, signIn, waitForText } from './steps.ts';

/** Opens a page of the feeds service, such as "list/home". */
const open = ({ page, services }: Setup, name: string) => {
  const props = { url: `http://localhost:${services.port}/feeds/api/v1/${name}` };
  return page.goto(`/?device=ios&root=BlockPage&props=${JSON.stringify(props)}`);
};

journey(
  'a live stream shows a countdown, opens the player once, and ends',
  { path: 'about:blank' },
  async setup => {
    const { page, services } = setup;
    const change = (broadcast: object) =>
      control(services, 'PATCH', 'data', {
        broadcasts: [{ id: 'sunday-gathering', ...broadcast }],
      });
    // The clock has to be replaced before the page loads, so that the timers of the page obey
    // `fastForward` from the start.
    await page.clock.install();
    await change({ start_at: 'now+9m' });
    // `waitForRequest` misses requests that were sent before the call, so the promise is made
    // ahead of the step that causes the request.
    const waitForPoll = () => page.waitForRequest(/\/live\/v1\/broadcasts\//);
    const firstPoll = waitForPoll();
    await open(setup, 'list/home');
    await waitForText(page, 'Secs.');
    assert.deepEqual(await actions(page), []);

    // the second request shows that the page knows the first answer: the stream has not begun
    await (await firstPoll).response();
    const secondPoll = waitForPoll();
    await page.clock.fastForward('00:10');
    await secondPoll;

    await change({ status: 'live' });
    // With the ten seconds above, 9:10 minutes have passed for the page, just beyond the start at
    // nine minutes.
    await page.clock.fastForward('09:00');
    await page.getByRole('dialog').waitFor();
    await page.evaluate(() => window.shell.bridge.dismiss());
    await waitForText(page, 'LIVE');
    await page.getByRole('button', { name: 'Play' }).waitFor();

    await change({ status: 'ended' });
    await page.clock.fastForward('00:10');
    await waitForText(page, 'This live stream has ended.');
    // `more` must be empty: neither the polls after the dismissal nor the end of the stream opened
    // the player again.
    const [started, ...more] = await actions(page, 1);
    assert.equal(started.handler, 'nativeShell');
    assert.equal(started.moduleCommand.route, '/live/sunday-gathering');
    assert.deepEqual(more, []);
  },
);

journey(
  'a member continues the last sermon where she stopped',
  { path: 'about:blank', viewport: { width: 1280, height: 900 } },
  async setup => {
    const { page } = setup;
    await open(setup, 'list/home');
    await waitForText(page, /^Live on/);
    assert.equal(await page.getByText('Continue playing').count(), 0);
    await signIn(page, 'evelyn-hart');
    await page.getByRole('button', { name: /A Table Prepared.*20 min left/ }).click();
    const [opened] = await actions(page, 1);
    assert.equal(opened.moduleCommand.route, '/media/d/table23');

    await open(setup, 'media-detail/a-table-prepared');
    await page.getByRole('button', { name: 'Resume from 15:00' }).click();
    await page.getByRole('region', { name: 'Player' }).waitFor();
    const [resumed] = await actions(page, 1);
    assert.equal(resumed.handler, 'video');
    assert.equal(resumed.positionMsec, 900_000);
  },
);

journey(
  'people see their own play history after the sign-in, and never that of the previous user',
  { path: 'about:blank', expectedErrors: /500/ },
  async setup => {
    const { page, services } = setup;
    const plays = '/media-personalization/*';
    const blocks = [{ type: 'continuePlaying' }];
    await control(services, 'PATCH', 'data', { pages: [{ id: 'plays', title: 'Plays', blocks }] });
    await open(setup, 'list/plays');
    await page.waitForFunction(() =>
      window.shell.calls.some(({ args }: any) => args[0] === 'Plays'),
    );

    // her history loads slowly, and another user signs in meanwhile
    await control(services, 'POST', 'faults', { path: plays, delayMs: 2000, times: 1 });
    const request = page.waitForRequest(/media-plays/);
    await signIn(page, 'evelyn-hart');
    await request;
    await signIn(page, 'marcus-bell');
    await waitForText(page, 'Tabitha and Her Needle');
    // This outlasts the delay of 2000 ms, so her late answer has had time to arrive before the
    // check that it isn't shown.
    await page.waitForTimeout(2500);
    assert.equal(await page.getByText('A Table Prepared').count(), 0);

    await control(services, 'POST', 'faults', { path: plays, status: 500, times: 1 });
    const failure = page.waitForResponse(response => response.status() === 500);
    await signIn(page, 'sofia-reyes');
    await failure;
    // A failed request must remove the block. "No play history" would be a false statement about a
    // user whose history is unknown.
    await page.getByText('Continue playing').waitFor({ state: 'detached' });
    assert.equal(await page.getByText('No play history').count(), 0);
  },
);
