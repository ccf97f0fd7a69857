/*
 * Drives the pages of a group in a real browser and checks both what they show and what the
 * services were asked. A journey signs somebody in, presses its way through by accessible names
 * with press and button, and waits for a text before it goes on. Failures, delays and the acts of
 * other people are ordered through control, and where the screen can't prove a result, the list of
 * requests is read back at the end. Order matters: a fault with times: 1 is spent by the first
 * request that fits, so it is set just before the press it is meant for.
 */
import assert from 'node:assert/strict';

import type { Locator, Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, handOverTokens, signInForGood, waitForText } from './steps.ts';

/**
 * A string must be the whole name, while a pattern may match a part of it. So 'Change' doesn't
 * find "Change role to Manager", and /5 members/ finds a button with more text around the number.
 * A locator instead of the page limits the search, for example to one dialog.
 */
const button = (page: Page | Locator, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
/**
 * Resolves once the click is done, not when the services have answered. A step that depends on the
 * answer has to wait for a text or an element first.
 */
const press = (page: Page | Locator, name: string | RegExp) => button(page, name).click();

/** A picture of one red pixel. */
const redDot =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==';

// The browser itself logs "Failed to load resource" for an answer with an error status. Without
// expectedErrors, the failures ordered below would end the journey as logged errors.
journey(
  'a leader invites people, makes one a manager and removes another',
  { path: '/CHURCH/channels/youth-leaders/details', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await press(page, /5 members/);
    await press(page, /Add people/);
    const field = page.getByRole('textbox', { name: /Type a name/ });
    await field.fill('reyes');
    await press(page, /^Sofia Reyes/);
    await field.fill('ann@people.example');

    // Two people are picked but only one request fails, so the message has to tell the two results
    // apart.
    await control(services, 'POST', 'faults', {
      path: '/chat/v1/channel-invites',
      status: 500,
      times: 1,
    });
    await press(page, 'Invite');
    await waitForText(page, /Sofia Reyes invited\s+ann@people.example failed to be added./);
    // Nothing is typed again: the form must still hold the address that failed, and the fault is
    // used up by now.
    await press(page, 'Invite');
    await waitForText(page, 'ann@people.example invited');
    await waitForText(page, 'Invited people');

    // a slow invitation doesn't close the next one
    await control(services, 'POST', 'faults', {
      path: '/chat/v1/channel-invites',
      delayMs: 2000,
      times: 1,
    });
    await press(page, /Add people/);
    await field.fill('ben@people.example');
    await press(page, 'Invite');
    await press(page.getByRole('dialog'), 'Back');
    await press(page, /Add people/);
    // Typed while the invitation for Ben is still on its way, in a form that was closed and opened
    // again since.
    await field.fill('cara@people.example');
    await waitForText(page, 'ben@people.example invited');
    // That something does not happen can't be waited for, so the late answer gets half a second to
    // do its damage. A form it had closed or emptied would fail the next check.
    await page.waitForTimeout(500);
    assert.equal(await field.inputValue(), 'cara@people.example');
    await press(page.getByRole('dialog'), 'Back');

    // Limits the search to the list of members, so that the same name elsewhere on the page
    // neither takes a press nor counts in the check at the end.
    const members = page.getByRole('dialog', { name: 'Members' });
    await press(members, /Amara Lindqvist/);
    await press(page, 'Change role to Manager');
    await press(page, 'Change');
    await waitForText(page, 'Amara Lindqvist changed to Manager');

    await press(members, /Elias Moreno/);
    // Ordered only after the change of role is confirmed, so that no request of that step can use
    // up the one failure.
    await control(services, 'POST', 'faults', {
      path: '/chat/v1/channel-members/*',
      status: 500,
      times: 1,
    });
    await press(page, 'Remove from group');
    await press(page, 'Remove');
    await waitForText(page, 'An error occurred');
    // Elias is not picked from the list again: his page has to stay open after the failure.
    await press(page, 'Remove from group');
    await press(page, 'Remove');
    await waitForText(page, 'Elias Moreno removed.');
    // count() doesn't wait, so this is right only after the message that he was removed.
    assert.equal(await button(members, /Elias Moreno/).count(), 0);
  },
);

journey(
  'the address for invitations works for a manager, and for nobody else in a closed group',
  { path: '/CHURCH/channels/youth-leaders/invite' },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    await page.getByPlaceholder(/Type a name/).fill('reyes');
    await press(page, /^Sofia Reyes/);
    await press(page, 'Invite');
    await waitForText(page, 'Sofia Reyes invited');
    // The five members of the initial data and Sofia.
    await waitForText(page, '6 members');

    await signInForGood(page, 'sofia-reyes');
    // Sofia was invited to this very group a moment ago, yet the same address has to hide the form
    // from her.
    await page.goto('/CHURCH/channels/youth-leaders/invite');
    await waitForText(page, "We can't find that...");
  },
);

journey(
  'a leader changes her group, also when the services refuse at first',
  { path: '/CHURCH/channels/youth-leaders/details', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await press(page, 'Edit Group');
    const name = page.getByRole('textbox', { name: 'Name' });
    await name.fill('Youth Team');

    // the meeting place and the schedule keep what was typed here
    await press(page, /Add meeting location/);
    // Types key by key, as a person does, where fill would set the whole text at once. The
    // suggestions have to follow the typing.
    await page.getByRole('textbox', { name: 'Address' }).pressSequentially('pearl');
    await press(page, /1301 Pearl Street/);
    await page.getByRole('textbox', { name: /Location name/ }).fill('Youth room');
    await control(services, 'POST', 'faults', {
      path: '/groups/v1/locations',
      status: 500,
      times: 1,
    });
    await press(page, 'Save');
    await waitForText(page, 'An error occurred');
    await press(page, 'Save');
    await waitForText(page, 'Meeting location updated');
    await waitForText(page, /Youth room • 1301 Pearl Street/);
    // The new name is not saved yet. It has to outlast the visit to the page of the meeting place,
    // including the failed attempt there.
    assert.equal(await name.inputValue(), 'Youth Team');

    await press(page, /Add meeting schedule/);
    await page.getByRole('combobox', { name: 'Frequency' }).selectOption('Weekly');
    await page.getByRole('checkbox', { name: 'Thursday' }).click();
    await press(page, 'Add meeting time');
    await page.getByLabel(/^Time/).fill('19:30');
    await press(page, 'Save');
    // 19:30 is shown as 7:30 PM. The zone reads MST or MDT depending on the season in which the
    // test runs.
    await waitForText(page, /Weekly • Thursday • 7:30 PM M[SD]T/);

    // she goes back before the service has answered, which closes no other page
    await press(page, /Visibility and enrollment/);
    await page.getByRole('radio', { name: /Request to join/ }).click();
    const slow = { method: 'PATCH', path: '/groups/v1/groups/*', delayMs: 500, times: 1 };
    await control(services, 'POST', 'faults', slow);
    await press(page, 'Save');
    await press(page, 'Back');
    await waitForText(page, 'Private • Request to join');
    // If the late answer had gone back once more, the form would be closed and its field not
    // found.
    assert.equal(await name.inputValue(), 'Youth Team');

    const picture = {
      name: 'cover.png',
      mimeType: 'image/png',
      buffer: Buffer.from(redDot, 'base64'),
    };
    // The wait starts before the press. The other way round, the chooser could open before anybody
    // listens, and the event would be lost.
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser'),
      press(page, 'Photo Library'),
    ]);
    await chooser.setFiles(picture);
    // Only the upload of the picture fails. The second press of Save has to finish with the same
    // picture, which isn't chosen again.
    await control(services, 'POST', 'faults', { path: '/object-store/*', status: 500, times: 1 });
    await press(page, 'Save');
    await waitForText(page, 'Unable to save');
    await press(page, 'Save');
    await page.getByRole('heading', { name: 'Youth Team' }).waitFor();

    const requests = await control(services, 'GET', 'requests');
    const saved = requests.findLast(
      ({ method, path }: any) => method === 'PATCH' && /channels/.test(path),
    );
    // Place, schedule and visibility were saved on their own pages, so the last request may carry
    // only what is left. The comparison includes the order of the keys.
    assert.deepEqual(Object.keys(saved.body), ['name', 'cover_url']);
  },
);

journey(
  'a meeting place whose answer was lost is saved once',
  {
    path: '/CHURCH/channels/youth-leaders/edit/location',
    expectedErrors: /Failed to load resource/,
  },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await page.getByRole('textbox', { name: 'Address' }).pressSequentially('pearl');
    await press(page, /1301 Pearl Street/);
    const fail = (fault: object) => control(services, 'POST', 'faults', { ...fault, times: 1 });
    const creation = { method: 'POST', path: '/groups/v1/locations' };
    // The place is created although the answer says 504. With the next fault, the first request
    // about a group fails too, so a single press of Save runs into both.
    await fail({ ...creation, status: 504, actsFirst: true });
    await fail({ path: '/groups/v1/groups/*', status: 504 });
    await press(page, 'Save');
    await waitForText(page, 'An error occurred');
    await press(page, 'Save');
    await waitForText(page, 'Meeting location updated');

    const requests = await control(services, 'GET', 'requests');
    const sent = requests.filter(
      ({ method, path }: any) => method === creation.method && path === creation.path,
    );
    // Save was pressed twice. A second press that created the place anew would make this 2.
    assert.equal(sent.length, 1);
  },
);

journey(
  'a meeting day without a frequency stays when a leader adds the time',
  { path: '/CHURCH/channels/youth-leaders/edit/schedule' },
  async ({ page, services }) => {
    const groups = [{ id: 'youth-leaders', day_of_week: 'TH' }];
    // Gives the group a day but no frequency before Evelyn signs in, so that her page starts from
    // this state.
    await control(services, 'PATCH', 'data', { groups });
    await handOverTokens(page, 'evelyn-hart');
    const addTime = button(page, 'Add meeting time');
    await addTime.waitFor();
    await press(page, 'Close'); // nothing was changed, so this asks nothing
    await press(page, 'Edit Group');
    await press(page, /Meeting schedule/);
    const frequency = page.getByRole('combobox', { name: 'Frequency' });
    await frequency.selectOption('Weekly');
    await page.getByRole('checkbox', { name: 'Friday' }).click();
    // Friday was picked while the frequency was Weekly. Going back to Unset has to drop that
    // choice and leave the day the group had before, 'TH', which the saved request must show.
    await frequency.selectOption('Unset');
    await addTime.click();
    await press(page, 'Save');
    await waitForText(page, 'Meeting schedule updated');

    const requests = await control(services, 'GET', 'requests');
    const saved = requests.findLast(({ method }: any) => method === 'PATCH');
    assert.equal(saved.body.day_of_week, 'TH');
  },
);

journey(
  'a member cannot change a group, even with the address of the page',
  { path: '/CHURCH/channels/young-families/edit' },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    await waitForText(page, "We can't find that...");
    await page.goto('/CHURCH/channels/young-families/edit/visibility');
    await waitForText(page, "We can't find that...");
    await press(page, 'Back');
    // Waits until the page of the group is there. The count below doesn't wait and would also be 0
    // on a page that is still empty.
    await button(page, /^9 members/).waitFor();
    assert.equal(await button(page, 'Edit Group').count(), 0);
  },
);

journey(
  'somebody starts a group and a conversation',
  { path: '/CHURCH/channels', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart', ['member']);
    // Looks for the kind inside the dialog, because one of the kinds, "New message", has the same
    // name as the button that opens it.
    const create = async (kind: string) => {
      await press(page, 'New message');
      await page.getByRole('dialog').getByText(kind).click();
    };
    const creation = { method: 'POST', path: '/chat/v1/channels' };
    // Leaves through the history of the browser instead of a button of the app, then decides to
    // stay. Callers check afterwards that what they typed is still there.
    const goBackAndStay = async () => {
      await page.evaluate(() => history.back());
      await waitForText(page, 'Unsaved changes');
      await press(page, 'Cancel');
    };

    await create('New group');
    await page.getByRole('textbox', { name: 'Name' }).fill('Youth Leaders');
    await goBackAndStay();
    await control(services, 'POST', 'faults', { ...creation, status: 500, times: 1 });
    await press(page, 'Create group');
    await waitForText(page, 'An error occurred');
    // Two quick clicks must create one group. The failure before has used up its fault, so either
    // click could succeed.
    await button(page, 'Create group').dblclick();
    // Evelyn already has a group of this name with 5 members. "1 member" tells the new one from
    // it.
    await press(page, /Youth Leaders.*1 member/);
    const requests = await control(services, 'GET', 'requests');
    // The refused attempt is in the list as well, with status 500. Only what was really created,
    // status 201, counts.
    const created = requests.filter(
      ({ method, path, status }: any) =>
        method === creation.method && path === creation.path && status === 201,
    );
    assert.equal(created.length, 1);

    await press(page, /back/i);
    await press(page, /back/i);
    await create('New message');
    await page.getByRole('textbox', { name: 'Type a name' }).fill('grace');
    await press(page, /Grace Mbeki/);
    const message = page.getByRole('textbox', { name: /^Message/ });
    await message.fill('Good morning, Grace!');
    await goBackAndStay();
    assert.equal(await message.inputValue(), 'Good morning, Grace!');
    await press(page, /send/i);
    await page.getByRole('log').getByText('Good morning, Grace!').waitFor();

    // a blocked person can be unblocked again
    await press(page, /Grace Mbeki.*2 members/);
    await press(page, /Grace Mbeki/);
    await press(page, 'Block');
    await press(page, 'Yes, block');
    await waitForText(page, 'Grace Mbeki blocked');
    // Opening the settings before this has happened could let the app's own step back replace
    // them.
    await page.waitForURL(/channels$/); // the app still goes back to the list
    await page.goto('/CHURCH/settings');
    await press(page, 'Blocked people');
    await press(page, /Grace Mbeki/);
    await press(page, 'Unblock user');
    await press(page, 'Unblock');
    await waitForText(page, 'Grace Mbeki unblocked');
    await waitForText(page, "You haven't blocked anyone.");
  },
);

journey(
  'two managers change a group at the same time, and one deletes it',
  { path: '/CHURCH/channels/youth-leaders/details', viewport: { width: 1280, height: 800 } },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    // The action is spread last, so its own user wins: { do: 'add', user: 'gary-stone' } acts on
    // Gary, while an action without a user is done as Marcus.
    const other = (action: object) =>
      control(services, 'POST', 'chat', { group: 'youth-leaders', user: 'marcus-bell', ...action });

    // The old number has to be seen first. Otherwise the page might load with 6 members at once,
    // which wouldn't prove that it follows changes while open.
    await button(page, /^5 members/).waitFor();
    await other({ do: 'add', user: 'gary-stone' });
    await button(page, /^6 members/).waitFor();

    await press(page, 'Edit Group');
    await page.getByRole('textbox', { name: 'Description' }).fill('Fridays at eight');
    // a phone that is turned round keeps what was typed
    await page.setViewportSize({ width: 390, height: 844 });
    // The list is hidden once the narrow layout is in place. Without this wait, the size could
    // change back before the page had reacted.
    await page.getByText('Conversations').waitFor({ state: 'hidden' });
    await page.setViewportSize({ width: 1280, height: 800 });
    await other({ do: 'change', changes: { name: 'Youth Team' } });
    await press(page, 'Save');
    // Marcus renamed the group while Evelyn's form was open with the old name. Her Save must bring
    // the description and leave his name alone.
    await page.getByRole('heading', { name: 'Youth Team' }).waitFor();
    await waitForText(page, 'Fridays at eight');

    await press(page, 'More');
    await press(page, 'Delete group');
    await press(page, 'Yes, delete');
    // first() is looked up anew at each try, so this ends only when the name is gone everywhere.
    await page.getByText('Youth Team').first().waitFor({ state: 'detached' });
    await press(page, /^Marcus Bell/);
  },
);

journey(
  'a man mutes a group on his phone, invites a contact, and leaves',
  { path: '/?device=ios&root=Chat' },
  async ({ page }) => {
    await handOverTokens(page, 'evelyn-hart');
    await waitForText(page, 'Youth Leaders');
    await page.getByText('Youth Leaders', { exact: true }).click();
    await press(page, /Youth Leaders.*5 members/);
    await press(page, 'More');
    await press(page, 'Mute notifications');
    await waitForText(page, 'Group muted');

    await press(page, /^5 members/);
    await press(page, /Add people/);
    await page.getByRole('textbox', { name: /Type a name/ }).fill('osei');
    await press(page, /Hannah Osei/);
    await press(page, 'Invite');
    await waitForText(page, 'Hannah Osei invited');
    await press(page, 'Close');

    await press(page, 'Edit Group');
    await page.getByRole('textbox', { name: 'Name' }).fill('Youth');
    await press(page, 'Back');
    await waitForText(page, 'Unsaved changes');
    await press(page, 'Discard');

    await press(page, 'More');
    // The menu was closed in between, so this shows that the group itself is still muted.
    await button(page, 'Unmute notifications').waitFor();
    await press(page, 'Leave group');
    await press(page, 'Yes, leave');
    await waitForText(page, 'You left Youth Leaders');
    // The name has to match exactly, because the message "You left Youth Leaders" contains it too.
    // It also shows that the discarded name "Youth" was not saved.
    assert.equal(await page.getByText('Youth Leaders', { exact: true }).count(), 0);
  },
);
