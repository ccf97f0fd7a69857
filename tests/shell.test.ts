import assert from 'node:assert/strict';

import type { FrameLocator, Page } from 'playwright-core';

import { journey } from './bench.ts';

declare global {
  interface Window {
    heard: any[];
  }
}

const menu = (page: Page | FrameLocator) => page.getByRole('button', { name: 'Module Commands' });

/** The phone starts with the church's home page, and has the developers' menu in another tab. */
async function openMenu(page: Page | FrameLocator) {
  await page.getByRole('button', { name: 'Dev', exact: true }).click();
  await menu(page).waitFor();
}

const dispatch = (page: Page, action: object) =>
  page.evaluate(action => void window.shell.bridge.dispatchAction(action), action);

/** Keeps what the phone tells the app from now on. */
const hear = (page: Page, event: string) =>
  page.evaluate(event => {
    window.heard = [];
    window.shell.listen(event, (payload: unknown) => window.heard.push(payload));
  }, event);

journey(
  'on the bench a developer picks a phone, starts a root and reads what the shell was asked',
  { viewport: { width: 1440, height: 900 } },
  async ({ page }) => {
    const phone = page.frameLocator('iframe');
    await openMenu(phone);

    await page.getByText('Android').click();
    await phone.getByRole('heading', { name: 'Grace Church' }).waitFor();
    await page.getByRole('combobox', { name: 'Root' }).selectOption('Dev');
    await page.getByRole('button', { name: 'Start' }).click();
    await phone.getByRole('button', { name: 'Back' }).click();

    await page.evaluate(() => void window.shell.bridge.setTopBarTitle('Good morning'));
    await phone.getByRole('heading', { name: 'Good morning' }).waitFor();
    await page.getByText('setTopBarTitle("Good morning")').waitFor();
    await page.getByRole('button', { name: 'Clear' }).click();
    await page.getByText('Nothing was asked yet.').waitFor();
  },
);

journey(
  'the shell answers every question, and a test can answer in its place',
  { path: '/?device=android' },
  async ({ page }) => {
    await openMenu(page);
    const { silent, count } = await page.evaluate(async () => {
      const { bridge } = window.shell;
      const questions = Object.keys(bridge).filter(name => /^(get|is|search|check)/.test(name));
      const silent = new Set(questions);
      for (const name of questions) bridge[name]('wifi', 'address', () => silent.delete(name));
      await new Promise(resolve => setTimeout(resolve, 500));
      return { silent: [...silent], count: questions.length };
    });
    assert.deepEqual(silent, []);
    assert.ok(count > 20);

    const theme = await page.evaluate(() => {
      window.shell.answers.getTheme = 'dark';
      return new Promise(resolve => window.shell.bridge.getTheme(resolve));
    });
    assert.equal(theme, 'dark');
  },
);

journey(
  'an action opens a page on top, and the way back finds the screen as it was left',
  { path: '/?device=ios' },
  async ({ page }) => {
    await openMenu(page);
    await page.getByRole('button', { name: 'LiveChat' }).click();
    await page.getByRole('alert').getByText('LiveChat').waitFor();
    await hear(page, 'Focus');

    await dispatch(page, { handler: 'nonsense', url: 'somewhere' });
    await page.getByText('The shell knows no action “nonsense”.').waitFor();
    assert.equal(await menu(page).isVisible(), false);
    await page.getByRole('button', { name: 'Back' }).click();
    await page.getByRole('alert').getByText('LiveChat').waitFor();
    assert.deepEqual(await page.evaluate(() => window.heard.map(({ focused }) => focused)), [
      false,
      true,
      false,
      true,
    ]);

    await dispatch(page, { handler: 'internalBrowser', url: 'javascript:alert(1)' });
    await page.getByText('Only web addresses open in a browser.').waitFor();
  },
);

journey(
  "somebody signs in on a provider's page, and the phone tells the app of the tokens",
  { path: '/?device=ios' },
  async ({ page, services }) => {
    await openMenu(page);
    await hear(page, 'AuthorizationChanged');
    const platform = '19bc7532-7e56-440c-bd2e-171026dd5195';
    await dispatch(page, {
      handler: 'appUser',
      command: 'authenticate',
      appKey: 'HARBOR',
      authProviderId: platform,
      filteredLoginAuthProviderIds: ['ab98af8c-4811-4e9f-bb81-a6fda1fcda2a'],
    });
    await page.frameLocator('iframe').getByRole('button', { name: 'Marcus Bell' }).click();
    await page.locator('iframe').waitFor({ state: 'detached' });

    const [event] = await page.evaluate(() => window.heard);
    assert.equal(event.authProviderId, platform);
    const profile = await fetch(`${services.origin}/feeds/api/v1/profile/HARBOR/user-info`, {
      headers: { authorization: event.token },
    });
    assert.equal(((await profile.json()) as any).fullName, 'Marcus Bell');
  },
);

journey(
  'one root fills the window when the address names it',
  { path: '/?device=ios&root=Dev' },
  async ({ page }) => {
    await menu(page).waitFor();
    assert.equal(await page.getByRole('navigation').count(), 0);
    for (const [address, text] of [
      ['/?device=ios&root=Nobody', '“Nobody” is not part of this build yet'],
      ['/?device=web&root=Nobody', '“Nobody” is not part of this build yet'],
      ['/?device=ios&root=Dev&props={', 'The “props” in the address are no JSON.'],
    ]) {
      await page.goto(address);
      await page.getByText(text).waitFor();
    }
  },
);

journey(
  'a root that is run in the view of another takes its place',
  { path: '/?device=ios' },
  async ({ page }) => {
    await openMenu(page);
    await page.getByRole('button', { name: 'LiveChat' }).click();
    await page.getByRole('alert').waitFor();
    await page.evaluate(() => {
      const rootTag = document.getElementById('screen-2');
      window.shell.registry.runApplication('Dev', { rootTag });
    });
    await page.getByRole('alert').waitFor({ state: 'detached' });
    await menu(page).waitFor();
  },
);

journey(
  'the player says each second where it is, and remembers it',
  { path: '/?device=ios' },
  async ({ page, services }) => {
    const url = `http://localhost:${services.port}/feeds/api/v1/media-playlist/my-shepherd`;
    await openMenu(page);
    await hear(page, 'MediaPlaybackStateChanged');
    await dispatch(page, { handler: 'audio', url, positionMsec: 5000 });
    await page.waitForFunction(() => window.heard.at(-1)?.positionMsec > 7000);
    await page.getByRole('button', { name: 'Pause' }).click();
    await page.getByRole('button', { name: 'Play' }).waitFor();

    const { heard, stored } = await page.evaluate(async () => {
      const key = window.heard.at(-1).savedStateKey;
      const stored = new Promise(resolve =>
        window.shell.bridge.getMediaPlayPositionForKey(key, resolve),
      );
      return { heard: window.heard, stored: await stored };
    });
    const positions = heard.filter(state => state.isPlaying).map(state => state.positionMsec);
    const gaps = positions.slice(1).map((position, index) => position - positions[index]);
    assert.ok(
      positions.length > 2 && Math.max(...gaps.slice(-2)) < 2000,
      `reported at ${positions}`,
    );
    const last = heard.at(-1);
    assert.equal(last.mediaItemShortCode, 'shepherd');
    assert.equal(last.isPlaying, false);
    assert.equal(stored, last.positionMsec);
  },
);

journey('a download tells how it goes', { path: '/?device=ios' }, async ({ page, services }) => {
  const url = `http://localhost:${services.port}/feeds/api/v1/media-playlist/my-shepherd`;
  await openMenu(page);
  await hear(page, 'DownloadStatusChanged');
  await dispatch(page, { handler: 'playlist', command: 'download', url });
  await page.waitForFunction(() => window.heard.length === 2);
  const heard = await page.evaluate(() => window.heard);
  assert.deepEqual(
    heard.map(({ status }) => status),
    ['in_progress', 'completed'],
  );
  assert.match(heard[0].key, /\.mp3$/);

  await dispatch(page, { handler: 'mediaDownloads' });
  await page.getByText(heard[0].key).waitFor();
});
