/*
 * Plays leaders and a guest who work with the events of a group, and checks both the page and the
 * requests that the services recorded. Faults and data changes go in through `control` right
 * before the step that should meet them, which stands for a failing service or for another leader
 * at work. Requests other than GET are then read back to show what was sent, how often and in
 * which order. Checks that something is absent come after a wait for something that is present, or
 * after a fixed pause, because counting doesn't wait.
 */
import assert from 'node:assert/strict';

import type { Locator, Page } from 'playwright-core';

import { journey } from './journey.ts';
import { pressLikeSafari } from './likeSafari.ts';
import { control, handOverTokens, signInForGood, waitForText } from './steps.ts';

/**
 * A string has to match the whole name, so "Create" doesn't also find "Create event". Patterns
 * match any part.
 */
const press = (page: Page | Locator, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).click();

journey(
  'a leader plans weekly evenings, changes them, and deletes them all',
  { path: '/CHURCH/channels/youth-leaders/events', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    // The fault is used up after one request, so the same step can be tried again and succeed.
    // With `actsFirst` the service does the work and then reports an error; without it, nothing is
    // changed.
    const fail = (method: string, path: string, actsFirst = false) =>
      control(services, 'POST', 'faults', { method, path, status: 500, times: 1, actsFirst });
    const written = async () => {
      const requests = await control(services, 'GET', 'requests');
      return requests.filter(
        ({ method, path }: any) => method !== 'GET' && /groups.*events/.test(path),
      );
    };

    await fail('GET', '*/user-info'); // who signs in is known a moment later
    await handOverTokens(page, 'evelyn-hart');
    await press(page, 'Create event');
    const title = page.getByRole('textbox', { name: 'Untitled Event' });
    await title.fill('Board Games');
    const end = page.locator('input[type="time"]').last();
    await end.fill('23:59');
    // Switching to a whole day removes the time fields. The wait for that makes sure the first
    // press has worked before the second one undoes it.
    await page.getByRole('switch', { name: 'All day' }).click();
    await end.waitFor({ state: 'detached' });
    await page.getByRole('switch', { name: 'All day' }).click();
    assert.equal(await end.inputValue(), '23:59'); // whoever pressed by mistake has lost nothing
    await page.mouse.click(5, 5); // beside the form, which keeps what was entered
    await press(page, /Repeats/);
    await page.getByRole('combobox', { name: 'Frequency' }).selectOption({ index: 2 });
    await page.getByRole('button', { name: 'Save' }).dblclick(); // the second press mustn't create the event
    await fail('POST', '/groups/v1/repeating-events', true); // the second press mustn't create it again
    await press(page, 'Create');
    await waitForText(page, 'An error occurred');
    await press(page, 'Create');
    await waitForText(page, 'Group event created');

    // the second date
    await page
      .getByRole('button', { name: /Board Games/ })
      .nth(1)
      .click();
    await page.getByRole('heading', { name: 'Board Games' }).waitFor();
    // The address of the second date is kept to show that saving a new title leaves the leader on
    // the same date.
    const address = page.url();
    await press(page, 'More');
    await press(page, 'Edit Event');
    await title.fill('Board and Card Games');
    await press(page, 'Save');
    await waitForText(page, 'Group event updated');
    await page.getByRole('heading', { name: 'Board and Card Games' }).waitFor();
    assert.equal(page.url(), address);
    const [created, changed] = await written();
    assert.deepEqual(changed.body.repetition_rules, created.body.repetition_rules);
    // The form was opened from the second date, but the start has to stay that of the created
    // series. With the start of the second date, the whole series would begin later.
    assert.equal(changed.body.start_at, created.body.start_at);

    await press(page, 'More');
    await press(page, 'Delete Event');
    await page.getByRole('radio', { name: 'All Events' }).click();
    // This refusal deletes nothing, so the leader goes through the menu again and has to choose
    // "All Events" once more.
    await fail('DELETE', '/groups/v1/repeating-events/*');
    await press(page, 'Yes, delete');
    await waitForText(page, 'An error occurred');
    await press(page, 'More');
    await press(page, 'Delete Event');
    await page.getByRole('radio', { name: 'All Events' }).click();
    await press(page, 'Yes, delete');
    // The other event shows that the list has loaded. Without this wait, the count below could be
    // zero just because the page is still empty.
    await page
      .getByRole('button', { name: /Sunday Review/ })
      .first()
      .waitFor();
    assert.equal(await page.getByText('Board and Card Games').count(), 0);
  },
);

journey(
  'the card in the conversation follows an event that another manager has changed',
  { path: '/CHURCH/channels/youth-leaders/events', expectedErrors: /status of 403/ },
  async ({ page, services }) => {
    const title = page.getByRole('textbox', { name: 'Untitled Event' });
    // Slow messages make it show if the notice about the update comes before the card in the
    // conversation has been changed.
    await control(services, 'POST', 'faults', { path: '*/messages*', delayMs: 500 });
    await handOverTokens(page, 'evelyn-hart');
    await press(page, 'Create event');
    await title.fill('Board Games');
    await press(page, 'Create');
    await waitForText(page, 'Group event created');

    await signInForGood(page, 'marcus-bell');
    await page.goto('/CHURCH/channels/youth-leaders/events');
    await press(page, /Board Games/);
    await press(page, 'More');
    await press(page, 'Edit Event');
    await title.fill('Card Games');
    await press(page, 'Save');
    await waitForText(page, 'Group event updated'); // from here on, he may leave
    // Loading another page cuts off requests that are still running, so the card has to be up to
    // date by the time the notice appears.
    await page.goto('/CHURCH/channels/youth-leaders');
    await page.getByRole('log').getByText('Card Games').waitFor();
    // The new title is already shown, so a count is enough. Zero means that the card was changed
    // and no second one was posted.
    assert.equal(await page.getByRole('log').getByText('Board Games').count(), 0);
  },
);

journey(
  'a leader mends a title while another moves the event, and later deletes it',
  {
    path: '/CHURCH/groups/youth-leaders/events/youth-game-night',
    expectedErrors: /Failed to load resource/,
  },
  async ({ page, services }) => {
    // Changes the data behind the open page, as another leader would, without the page being told.
    const changeEvents = (events: object[]) =>
      control(services, 'PATCH', 'data', { 'group-events': events });
    const written = async (paths: RegExp) => {
      const requests = await control(services, 'GET', 'requests');
      return requests.filter(({ method, path }: any) => method !== 'GET' && paths.test(path));
    };
    const open = async (action: string) => {
      await press(page, 'More');
      await press(page, action);
    };
    const title = page.getByRole('textbox', { name: 'Untitled Event' });

    // who signs in is known a moment later
    await control(services, 'POST', 'faults', { path: '*/user-info', status: 500, times: 1 });
    await handOverTokens(page, 'evelyn-hart');
    await open('Edit Event');
    await title.fill('Game Night');
    const times = { start_at: '2030-02-01T18:00:00Z', end_at: '2030-02-01T21:00:00Z' };
    const change = { description: 'Bring the map', image: 'kitchen-table', ...times };
    // The form is already open with the old times when the event moves. Saving must send the new
    // title together with the moved times, not the times that the form was opened with.
    await changeEvents([{ id: 'youth-game-night', ...change }]);
    await press(page, 'Save');
    await waitForText(page, 'Group event updated');
    await waitForText(page, 'Bring the map');
    const [{ body }] = await written(/events/);
    assert.deepEqual(
      [body.title, body.start_at, body.end_at],
      ['Game Night', ...Object.values(times)],
    );

    // whoever cancels while the service is slow changes nothing
    await open('Edit Event');
    await title.fill('Quiz Night');
    // Saving reads the event again before it writes. The delay of 1.5 seconds leaves time to
    // cancel in between, and the pause of 2.5 seconds outlasts it, so a late write would be
    // counted. The one write expected is that of the first save.
    const slow = { method: 'GET', path: '/groups/v1/events/*', delayMs: 1500, times: 1 };
    await control(services, 'POST', 'faults', slow);
    await press(page, 'Save');
    await press(page, 'Cancel');
    await page.waitForTimeout(2500);
    assert.equal((await written(/events/)).length, 1);
    assert.equal(await page.getByText('An error occurred').count(), 0);

    // a new name for the place, which the group keeps if the form is cancelled
    await open('Edit Event');
    await press(page, /Youth hall/);
    await page.getByRole('textbox', { name: /Location name/ }).fill('Barn');
    // The form for the place lies over the form for the event, and both have such a button; the
    // last one belongs to the place.
    await page.getByRole('button', { name: 'Save' }).last().click();
    await press(page, /Barn/);
    await page.getByRole('button', { name: 'Cancel' }).last().click();
    const asked = page.waitForEvent('dialog');
    // The timer lets `evaluate` return before the page reloads. Otherwise the call would be caught
    // up in the question that the reload brings up.
    await page.evaluate(() => setTimeout(() => location.reload()));
    const question = await asked;
    assert.equal(question.type(), 'beforeunload');
    // Dismissing the question keeps the page open, so the form can still be cancelled in the
    // ordinary way.
    await question.dismiss();
    await press(page, 'Cancel');
    await page
      .getByText(/^Youth hall/)
      .first()
      .waitFor();
    // The place is removed in the background after the form has closed, so the requests are polled
    // until both the creation and the removal are recorded.
    while ((await written(/locations/)).length < 2) await page.waitForTimeout(50);
    const files = await written(/locations|images/); // the picture of the other leader stays, too
    assert.deepEqual(
      files.map(({ method }: any) => method),
      ['POST', 'DELETE'],
    );

    // The event disappears while its page is still open. Sharing it must report an error and then
    // lead to the page for things that can't be found.
    await changeEvents([]);
    await open('Share to chat');
    await press(page, 'Yes, share');
    await waitForText(page, 'An error occurred');
    await waitForText(page, "We can't find that...");
  },
);

journey(
  'a leader chooses a suggested place in Safari, also on a wide page',
  { path: '/CHURCH/channels/youth-leaders/events', viewport: { width: 1280, height: 800 } },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    await press(page, 'Create event');
    await press(page, /Add location/);
    // Set after the location form has opened and before the suggestion is pressed. Safari doesn't
    // focus a button when it is clicked, which matters for lists that close when the focus leaves
    // them.
    await pressLikeSafari(page);
    await page.getByPlaceholder('Address').fill('210 Prin');
    const place = page.getByText(/^210 Princess/);
    const cancel = page.getByRole('button', { name: 'Cancel' }).last();
    await place.waitFor();
    // A smaller `y` is higher on the page, so the suggestion has to start above the "Cancel"
    // button. It must be visible first, because a hidden element has no box.
    assert.ok((await place.boundingBox())!.y < (await cancel.boundingBox())!.y);
    await place.click();
    await page.getByRole('textbox', { name: /Location name/ }).waitFor();
  },
);

journey(
  'a guest can leave the page of an event that asks her to sign in',
  { path: '/?device=ios' },
  async ({ page }) => {
    await waitForText(page, 'Soup for the street');
    const ids = { group_id: 'youth-leaders', event_id: 'youth-game-night' };
    const moduleCommand = { name: 'navigate_group_event', ...ids };
    // The function runs in the page and can't see the test's variables, so the action is passed as
    // an argument. `void` drops the result, so the test doesn't wait for the command to finish.
    await page.evaluate(action => void window.shell.bridge.dispatchAction(action), {
      handler: 'groups',
      moduleCommand,
    });
    const signIn = page.getByRole('heading', { name: 'Log in or sign up' });
    await signIn.waitFor();
    await press(page, 'Close');
    await signIn.waitFor({ state: 'detached' });
  },
);

journey(
  'a leader corrects who came, also when a service refuses halfway',
  {
    path: '/CHURCH/groups/youth-leaders/events/youth-game-night?take_attendance=true',
    expectedErrors: /Failed to load resource/,
  },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    const elias = page.getByRole('checkbox', { name: 'Elias Moreno' });
    await elias.click();
    await page.getByRole('textbox', { name: /Notes/ }).fill('Elias came late');
    const path = '/groups/v1/attendances-multiple';
    // Only the request for the attendances is refused, and only once, so other parts of the same
    // save can already have gone through.
    await control(services, 'POST', 'faults', { path, status: 500, times: 1 });
    await press(page, 'Save');
    await waitForText(page, 'An error occurred');
    // The tick must survive the error, so that the second press on "Save" sends the same
    // correction.
    assert.ok(await elias.isChecked());
    await press(page, 'Save');
    await waitForText(page, 'Attendance saved');
    await page.getByRole('tab', { name: 'Attended (12)' }).waitFor();
    await page.getByText('Elias came late').first().waitFor();
    assert.ok(!page.url().includes('take_attendance'));

    const requests = await control(services, 'GET', 'requests');
    const headcounts = requests.filter(
      ({ method, path }: any) => method === 'POST' && path === '/groups/v1/headcounts',
    );
    assert.equal(headcounts.length, 0); // the one that exists was changed
  },
);
