/*
 * Runs the app in a simulated phone and checks both directions between app and shell: calls and
 * actions that go through `window.shell.bridge`, and events that the shell sends back. Journeys
 * with a `device` in the address have the phone as the page itself, while the first one finds it
 * in an iframe beside the developer's controls. `recordEvents` fills `window.events` inside the
 * page, so it has to run after the page has loaded and before the action whose events count.
 * Results are read from what people see, from these events, or from the callbacks of the bridge.
 */
import assert from 'node:assert/strict';

import type { FrameLocator, Locator, Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, handOverTokens, openTab, waitForText } from './steps.ts';

/**
 * Makes `window.events` known to the type checker inside the functions that run in the page. The
 * payloads differ by event type, hence `any`.
 */
declare global {
  interface Window {
    /** The payloads that `recordEvents` has collected. */
    events: any[];
  }
}

/**
 * Accepts a frame as well, because the phone is an iframe in the developer's view and the whole
 * page elsewhere.
 */
const menu = (page: Page | FrameLocator) => page.getByRole('button', { name: 'Module Commands' });

/** Opens the developer menu. The phone starts with the church's home page. */
async function openMenu(page: Page | FrameLocator) {
  await openTab(page, 'Dev');
  await menu(page).waitFor();
}

/**
 * The function runs in the browser and can't see variables of the test, so the action is passed as
 * an argument. `void` drops the result, so nothing is sent back or waited for.
 */
const dispatch = (page: Page, action: object) =>
  page.evaluate(action => void window.shell.bridge.dispatchAction(action), action);

/** From now on, collects all events of this type that the shell sends to the app. */
const recordEvents = (page: Page, event: string) =>
  page.evaluate(event => {
    // The list belongs to the loaded document. After a navigation it is gone, and recording has to
    // start again.
    window.events = [];
    window.shell.listen(event, (payload: unknown) => window.events.push(payload));
  }, event);

journey(
  'a developer chooses a phone, starts a root and sees the log of the shell',
  { viewport: { width: 1440, height: 900 } },
  async ({ page }) => {
    const phone = page.frameLocator('iframe');
    await openMenu(phone);

    await page.getByRole('combobox', { name: 'Root' }).selectOption('Specimens');
    await page.getByRole('button', { name: 'Start', exact: true }).click();
    const startedRoot = phone.getByRole('heading', { name: 'Specimens' });
    await startedRoot.waitFor();
    // After each choice the attribute shows that the phone has changed, and the heading shows that
    // the started root is there again instead of the home page.
    for (const [choice, selector] of [
      ['Android', '[data-phone=android]'],
      ['Dark', '[data-theme=dark]'],
    ]) {
      await page.getByText(choice).click();
      await phone.locator(selector).waitFor();
      await startedRoot.waitFor();
    }
    // The root was started on top of the developer menu, so "Back" leads there and not to the home
    // page.
    await phone.getByRole('button', { name: 'Back' }).click();
    await menu(phone).waitFor();
    await page.getByRole('button', { name: 'Restart the app' }).click();
    await phone.getByRole('heading', { name: 'Grace Church' }).waitFor();

    // The call is made outside the iframe and has to show up twice: as the title in the phone, and
    // in the log with its argument in quotes.
    await page.evaluate(() => void window.shell.bridge.setTopBarTitle('Good morning'));
    await phone.getByRole('heading', { name: 'Good morning' }).waitFor();
    await page.getByText('setTopBarTitle("Good morning")').waitFor();
    await page.getByRole('button', { name: 'Clear' }).click();
    await page.getByText('No calls yet.').waitFor();
  },
);

journey(
  'the shell calls back from every getter, and a test can override the result',
  { path: '/?device=android' },
  async ({ page }) => {
    await openMenu(page);
    const { pending, count } = await page.evaluate(async () => {
      const { bridge } = window.shell;
      const getters = Object.keys(bridge).filter(name => /^(get|is|search|check)/.test(name));
      const pending = new Set(getters);
      // The getters get the same two texts and then the callback, whatever parameters they have. A
      // name leaves the set when its callback runs, so the rest are the getters that stay silent.
      for (const name of getters) bridge[name]('wifi', 'address', () => pending.delete(name));
      // Looks up to 100 times at intervals of 100 ms, about ten seconds, and stops as soon as the
      // set is empty.
      for (let check = 0; pending.size && check < 100; check++) {
        await new Promise(resolve => setTimeout(resolve, 100));
      }
      return { pending: [...pending], count: getters.length };
    });
    assert.deepEqual(pending, []);
    // If the pattern matched no names, the empty `pending` above would prove nothing.
    assert.ok(count > 20);

    const theme = await page.evaluate(() => {
      // The answer is stored under the name of the getter and has to be there before the call.
      window.shell.answers.getTheme = 'dark';
      return new Promise(resolve => window.shell.bridge.getTheme(resolve));
    });
    assert.equal(theme, 'dark');
  },
);

journey(
  'an action opens a page on top, and "Back" returns to the unchanged screen',
  { path: '/?device=ios' },
  async ({ page }) => {
    await openMenu(page);
    await page.getByRole('button', { name: 'LiveChat' }).click();
    await page.getByRole('alert').getByText('LiveChat').waitFor();
    // Recording starts after LiveChat has opened, so the focus events of its own start don't get
    // into the list.
    await recordEvents(page, 'Focus');

    await dispatch(page, { handler: 'nonsense', url: 'somewhere' });
    await page.getByText('The shell knows no action “nonsense”.').waitFor();
    assert.equal(await menu(page).isVisible(), false);
    await page.getByRole('button', { name: 'Back' }).click();
    await page.getByRole('alert').getByText('LiveChat').waitFor();
    // The new page takes the focus from LiveChat, which gives false and true, and "Back" returns
    // it, which gives false and true again.
    assert.deepEqual(await page.evaluate(() => window.events.map(({ focused }) => focused)), [
      false,
      true,
      false,
      true,
    ]);

    // The scheme isn't one of the web, so the shell has to answer with a message instead of
    // opening the address.
    await dispatch(page, { handler: 'internalBrowser', url: 'javascript:alert(1)' });
    await page.getByText('Only web addresses open in a browser.').waitFor();
  },
);

journey(
  'two presses on a busy phone open two pages, and people can leave both',
  { path: '/?device=ios' },
  async ({ page }) => {
    const account = page.getByRole('button', { name: 'Account' });
    const newcomers = page.getByRole('button', { name: 'New here?' });
    // The elements are fetched beforehand, so that both clicks can happen in one go. A second
    // `click` of Playwright would wait for a button that the first page already covers.
    const buttons = [await account.elementHandle(), await newcomers.elementHandle()];
    await page.evaluate(
      buttons => buttons.forEach(button => (button as HTMLElement).click()),
      buttons,
    );
    // The page of the second press lies in front. After "Back" the page of the first press must
    // still be there, with its own way out.
    const front = page.getByRole('dialog', { name: 'New here?' });
    await front.getByText('We were all new once').waitFor();
    await front.getByRole('button', { name: 'Back' }).click();
    await page.getByText('Access your downloads').waitFor();
    await page.getByRole('button', { name: 'Close' }).click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  },
);

journey(
  'a page that comes after people have left its tab asks them to sign in when they return',
  { path: '/?device=android', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    // The delay makes the answer for the account page arrive after people have moved on to Media.
    await control(services, 'POST', 'faults', { path: '*/profile/CHURCH/user', delayMs: 1000 });
    await openTab(page, 'Account');
    await openTab(page, 'Media');
    const refusal = page.getByText('You must be logged in to access this.');
    // The refusal is in a tab that isn't shown, so the wait asks for its presence and not its
    // visibility.
    await refusal.waitFor({ state: 'attached' });
    await waitForText(page, 'For hard days');
    await page.getByRole('heading', { name: 'Media', exact: true }).waitFor();
    const signIn = page.getByRole('dialog', { name: 'Log in or sign up' });
    // `count` doesn't wait. It means something because the refusal has been rendered by now and
    // could already have opened the dialog.
    assert.equal(await signIn.count(), 0);
    await openTab(page, 'Account');
    await signIn.waitFor();
  },
);

journey('a curious newcomer reads the terms', { path: '/?device=ios' }, async ({ page }) => {
  await openTab(page, 'Personal menu');
  // The wait starts before the press, so that a fast window isn't missed, and is awaited after it,
  // because without the press no window comes.
  const website = page.waitForEvent('popup');
  await page.getByRole('button', { name: /^Terms of use/ }).click();
  await (await website).getByRole('heading', { name: 'Terms of use' }).waitFor();
});

journey(
  'the phone shows the text message with the code, and the home page in its dark theme',
  { path: '/?device=ios&theme=dark' },
  async ({ page }) => {
    const text = page.getByText('Sunday Gathering').first();
    await text.waitFor();
    const color = await text.evaluate(element => getComputedStyle(element).color);
    assert.equal(color, 'rgb(255, 255, 255)');

    await page.evaluate(() => window.shell.start('Auth', { presentationStyle: 'modal' }));
    await page.getByLabel('Mobile phone number').fill('3035550142');
    await page.getByRole('button', { name: 'Continue', exact: true }).click();
    const message = page.getByRole('button', { name: '+13035550142 Your code is' });
    // Takes the six digits after "is" from the message on the screen, so the sign-in works with
    // the code that a person would read there.
    const [, code] = /is (\d{6})/.exec((await message.textContent())!)!;
    await page.getByRole('textbox', { name: 'Verify code' }).fill(code);
    await page.getByRole('dialog', { name: 'Auth' }).waitFor({ state: 'detached' });
    await message.waitFor({ state: 'detached' }); // it would cover the top bar
  },
);

journey(
  "people sign in on a provider's page, and the shell sends the tokens to the app",
  { path: '/?device=ios' },
  async ({ page, services }) => {
    await openMenu(page);
    await recordEvents(page, 'AuthorizationChanged');
    const platform = '19bc7532-7e56-440c-bd2e-171026dd5195';
    await dispatch(page, {
      handler: 'appUser',
      command: 'authenticate',
      appKey: 'HARBOR',
      authProviderId: platform,
      filteredLoginAuthProviderIds: ['ab98af8c-4811-4e9f-bb81-a6fda1fcda2a'],
    });
    await page.frameLocator('iframe').getByRole('button', { name: 'Marcus Bell' }).click();
    // The event is read once, without waiting for it, so the provider's page has to be gone first.
    await page.locator('iframe').waitFor({ state: 'detached' });

    const [event] = await page.evaluate(() => window.events);
    assert.equal(event.authProviderId, platform);
    // The token goes into the header just as the event brings it. The name in the answer then
    // proves that it belongs to the chosen person.
    const profile = await fetch(`${services.origin}/feeds/api/v1/profile/HARBOR/user-info`, {
      headers: { authorization: event.token },
    });
    assert.equal(((await profile.json()) as any).fullName, 'Marcus Bell');
  },
);

journey(
  'a root in the address fills the whole window',
  { path: '/?device=ios&root=Dev' },
  async ({ page }) => {
    await menu(page).waitFor();
    // Checked after the menu has appeared, because an empty page has no navigation either.
    assert.equal(await page.getByRole('navigation').count(), 0);
    for (const [address, text] of [
      ['/?device=ios&root=Nobody', '“Nobody” can’t start: no root'],
      ['/?device=web&root=Nobody', '“Nobody” can’t start: no root'],
      ['/?device=ios&root=Dev&props={', 'The “props” in the address are not valid JSON.'],
    ]) {
      await page.goto(address);
      await page.getByText(text).waitFor();
    }
  },
);

journey(
  'a root that starts in the view of another root replaces it',
  { path: '/?device=ios' },
  async ({ page }) => {
    await openMenu(page);
    await page.getByRole('button', { name: 'LiveChat' }).click();
    await page.getByRole('alert').waitFor();
    await page.evaluate(() => {
      // This is the view in which the LiveChat root runs. Starting `Dev` in it must remove the
      // alert, not add a second root beside it.
      const rootTag = document.getElementById('screen-2');
      window.shell.registry.runApplication('Dev', { rootTag });
    });
    await page.getByRole('alert').waitFor({ state: 'detached' });
    await menu(page).waitFor();
  },
);

journey(
  'the player reports its position every second, and stores it',
  { path: '/?device=ios' },
  async ({ page, services }) => {
    const url = `http://localhost:${services.port}/feeds/api/v1/media-playlist/my-shepherd`;
    await openMenu(page);
    await recordEvents(page, 'MediaPlaybackStateChanged');
    await dispatch(page, { handler: 'audio', url, positionMsec: 5000 });
    // Playback starts at 5000 ms, so a position above 7000 means that about two seconds have been
    // played and several reports are there.
    await page.waitForFunction(() => window.events.at(-1)?.positionMsec > 7000);
    await page.getByRole('button', { name: 'Pause' }).click();
    // "Play" comes back once the player has paused, so the last event below is the one of the
    // pause.
    await page.getByRole('button', { name: 'Play' }).waitFor();

    const { events, stored } = await page.evaluate(async () => {
      // The key under which the position is stored comes from the event itself, so event and
      // storage are compared for the same item.
      const key = window.events.at(-1).savedStateKey;
      const stored = new Promise(resolve =>
        window.shell.bridge.getMediaPlayPositionForKey(key, resolve),
      );
      return { events: window.events, stored: await stored };
    });
    const positions = events.filter(state => state.isPlaying).map(state => state.positionMsec);
    // `slice(1)` shifts the list by one, so each position meets the one before it: 5000, 6000,
    // 7000 gives the gaps 1000 and 1000.
    const gaps = positions.slice(1).map((position, index) => position - positions[index]);
    // More than two positions guarantee two gaps. Without them `Math.max` would return -Infinity
    // and the comparison would pass.
    assert.ok(
      positions.length > 2 && Math.max(...gaps.slice(-2)) < 2000,
      `reported at ${positions}`,
    );
    const last = events.at(-1);
    assert.equal(last.mediaItemShortCode, 'shephrd');
    assert.equal(last.isPlaying, false);
    assert.equal(stored, last.positionMsec);
  },
);

journey(
  'while a sermon plays, the last row of a page lies above the small player',
  { path: '/?device=ios' },
  async ({ page, services }) => {
    await waitForText(page, 'Soup for the street');
    await handOverTokens(page, 'evelyn-hart');
    const url = `${services.origin}/feeds/api/v1/media-playlist/my-shepherd`;
    await dispatch(page, { handler: 'audio', url });
    const player = page.getByText('The Lord Is My Shepherd', { exact: true }).last();
    await player.waitFor();
    // Scrolls to the end and waits until the lower edge of the row is above the upper edge of the
    // player. With the player at 700, a row that ends at 690 passes and one that ends at 710
    // doesn't.
    async function reach(lastRow: Locator) {
      await lastRow.waitFor();
      // The wheel scrolls what lies under the pointer, so the pointer has to be over the page
      // first.
      await page.mouse.move(200, 400);
      await page.mouse.wheel(0, 5000);
      const { y } = (await player.boundingBox())!;
      // The condition is tested repeatedly, since the page may still scroll or load rows after the
      // turn of the wheel.
      await page.waitForFunction(
        ([row, top]) => (row as Element).getBoundingClientRect().bottom < (top as number),
        [await lastRow.elementHandle(), y] as const,
      );
    }
    const open = (route: string) =>
      dispatch(page, { handler: 'nativeShell', moduleCommand: { route } });
    await open('/account/giving/pledges');
    await page.getByRole('button', { name: /roof/ }).click();
    await reach(page.getByText(/• New roof$/).last());
    await open('/media/d/table23');
    await reach(page.getByText('Right Paths').last());
    await dispatch(page, { handler: 'search' });
    await page.getByRole('button', { name: 'Topic' }).click();
    await page.getByText('Service', { exact: true }).hover(); // loads the rest
    await reach(page.getByText('Worship'));

    await openTab(page, 'Chat');
    await page.getByText('Youth Leaders', { exact: true }).click();
    await page.getByRole('button', { name: /Youth Leaders.*5 members/ }).click();
    await page.getByRole('button', { name: 'Edit Group' }).click();
    await reach(page.getByText('Visibility and enrollment'));
  },
);

journey('a download reports its status', { path: '/?device=ios' }, async ({ page, services }) => {
  const url = `http://localhost:${services.port}/feeds/api/v1/media-playlist/my-shepherd`;
  await openMenu(page);
  // Recording has to start before the download, or its first status could be missed.
  await recordEvents(page, 'DownloadStatusChanged');
  await dispatch(page, { handler: 'playlist', command: 'download', url });
  await page.waitForFunction(() => window.events.length === 2);
  const events = await page.evaluate(() => window.events);
  assert.deepEqual(
    events.map(({ status }) => status),
    ['in_progress', 'completed'],
  );
  // The downloads page below shows the same key, which ties the event to the entry in the list.
  assert.match(events[0].key, /\.mp3$/);

  await dispatch(page, { handler: 'mediaDownloads' });
  await page.getByText(events[0].key).waitFor();
});
