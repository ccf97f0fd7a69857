/*
 * Tests the life of a sign-in in a browser: starting it through a popup, a modal or the same
 * window, renewing it, sharing it between tabs, and ending it. The helpers sign a person in and
 * return once the page shows the name, so a journey can go on from there. `letTokensExpire` moves
 * the clock of the page instead of waiting, and `renewals` shows from the recorded requests
 * whether a new token was fetched. Some journeys sign a second person in, or hand over a token of
 * one, to see that nothing is mixed up.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { makeToken } from '../standins/services/token.ts';
import { journey } from './journey.ts';
import { control, handOverTokens, waitForText } from './steps.ts';

/** Tests that people stay signed in, and that nobody else can act as them. */

const userScreen = (device: 'ios' | 'web', appKey = 'CHURCH') =>
  `/?device=${device}&root=Specimens&props=${JSON.stringify({ page: 'signIn', appKey })}`;

const expectedErrors = /Failed to load resource/;

/**
 * `exact` keeps 'Continue' apart from 'Continue with email'.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** Signs in on the page that a provider opens in a popup. */
async function signInWithPopup(page: Page, person: string) {
  await press(page, 'Sign in');
  // Listening starts before the press that opens the popup, or the event could be missed.
  const opening = page.waitForEvent('popup');
  await press(page, 'Continue with email');
  const popup = await opening;
  await popup.getByRole('button', { name: person }).click();
  // The name has to appear on the page that opened the popup, so the tokens have arrived there.
  await waitForText(page, person);
}

/** Signs in on the page that the shell opens in a modal. */
async function signInWithShell(page: Page, person: string) {
  await press(page, 'Sign in');
  await press(page, 'Continue with email');
  await page.frameLocator('iframe').getByRole('button', { name: person }).click();
  await waitForText(page, person);
}

/** Moves the clock of the page forward, so that its tokens expire. New tokens are valid for longer. */
async function letTokensExpire(page: Page, services: RunningServices) {
  // The page will be 3600 seconds ahead, so a new token needs a longer life to be accepted. With
  // 7200 seconds, about an hour is left by the clock of the page.
  await control(services, 'PATCH', 'data', { 'sign-in': { access_life_seconds: 7200 } });
  const moveClock = () => {
    // Keeps the original function. If the replacement called `Date.now`, it would call itself
    // without end.
    const { now } = Date;
    Date.now = () => now() + 3_600_000;
  };
  // The init script covers documents that are loaded later, and the call after it covers the one
  // that is open now.
  await page.addInitScript(moveClock);
  await page.evaluate(moveClock);
}

const renewals = async (services: RunningServices) => {
  const requests: any[] = await control(services, 'GET', 'requests');
  // The second condition leaves out the guest token, whose path also ends in /token.
  return requests.filter(({ path }) => path.endsWith('/token') && path.includes('auth-providers'));
};

journey(
  'a token from a sign-in through the phone is renewed after it has expired',
  { path: userScreen('ios'), expectedErrors },
  async ({ page, services }) => {
    await signInWithShell(page, 'Daniel Reyes');
    // Makes sure that the renewal found later was caused by the expiry, and not by the sign-in.
    assert.equal((await renewals(services)).length, 0);

    await letTokensExpire(page, services);
    const url = `${services.origin}/feeds/api/v1/list/home`;
    // Starts another screen in the same document, which then needs the expired token to load its
    // content.
    await page.evaluate(props => window.shell.start('BlockPage', props), { url });
    await waitForText(page, 'Last Sunday');
    // Exactly one renewal, and a successful one.
    assert.deepEqual(
      (await renewals(services)).map(({ status }) => status),
      [200],
    );
  },
);

journey(
  'a container app keeps people signed in after a restart and after their token has expired',
  { path: userScreen('ios'), expectedErrors },
  async ({ page, services }) => {
    await signInWithShell(page, 'Daniel Reyes');
    await letTokensExpire(page, services);
    // Loading a new document is the restart: only what was stored remains of the sign-in.
    await page.goto(userScreen('ios', 'NETWORK'));
    await waitForText(page, 'Grace Network');
    await waitForText(page, 'Daniel Reyes');
    // The name may come from stored data, so the test waits until the tokens have been handed to
    // the shell, and then looks whether the person is still signed in.
    await page.waitForFunction(() =>
      window.shell.calls.some(({ name }: any) => name === 'setTokenData'),
    );
    await waitForText(page, 'Daniel Reyes');
  },
);

journey(
  'a sign-out in one tab signs the other one out, and a sign-in signs it in',
  { path: userScreen('web'), expectedErrors },
  async ({ page }) => {
    // Both tabs belong to one browser context and so share their storage. The first half acts in
    // one tab and the second half in the other, to cover both directions.
    const otherTab = await page.context().newPage();
    await otherTab.goto(userScreen('web'));
    await signInWithPopup(page, 'Sofia Reyes');
    await waitForText(otherTab, 'Sofia Reyes');
    await press(page, 'Sign out');
    await waitForText(otherTab, 'Nobody is signed in');
    await signInWithPopup(otherTab, 'Marcus Bell');
    await waitForText(page, 'Marcus Bell');
  },
);

journey(
  'commands that the shell sends right after its start begin in their order',
  { path: 'about:blank' },
  async ({ page }) => {
    // the scripts of the commands arrive while the first of them are waiting
    await page.route(/Common.*\.js/, async route => {
      // Holds the scripts back for 50 ms, so that several commands are waiting when they arrive.
      await new Promise(resolve => setTimeout(resolve, 50));
      await route.continue();
    });
    // Returns as soon as the response has begun. Waiting for the load event would send the
    // commands too late for this test.
    await page.goto('/?device=ios', { waitUntil: 'commit' });
    const values = Array.from('0123456789');
    const received = await page.evaluate(async values => {
      const later = () => new Promise(resolve => setTimeout(resolve));
      // Asks again in each turn of the event loop, to send the commands as soon as 'Common' is
      // registered.
      while (!window.shell?.registry?.getAppKeys().includes('Common')) await later();
      const { calls, registry } = window.shell;
      // Nothing is awaited in this loop, so all ten commands start in the same turn, each with a
      // root element of its own.
      for (const value of values) {
        const rootTag = document.body.appendChild(document.createElement('div'));
        const moduleCommand = { name: 'set_token', resource: 'tov_token', value };
        registry.runApplication('Common', { rootTag, initialProps: { moduleCommand } });
      }
      const tokens = () => calls.filter(({ name }: any) => name === 'setRefreshToken');
      while (tokens().length < values.length) await later();
      return tokens().map(({ args }: any) => args[0]);
    }, values);
    // The shell has to receive 0 to 9 in this order. A command that overtook another would swap
    // two values.
    assert.deepEqual(received, values);
  },
);

journey(
  'the next user of a tablet never sees the serving times of the last one',
  { path: userScreen('ios'), expectedErrors },
  async ({ page, services }) => {
    await waitForText(page, 'Nobody is signed in');
    const url = `${services.origin}/feeds/api/v1/list/home`;
    await page.evaluate(props => window.shell.start('BlockPage', props), { url });
    await control(services, 'POST', 'faults', { path: '*/user-info', status: 500 });
    await handOverTokens(page, 'evelyn-hart');
    const hers = page.getByText(/^Soup supper/);
    await hers.waitFor();
    // Set after her times are on the page and before the change of user. His own times can't
    // arrive to replace hers, so hers have to be removed for another reason: the user is a
    // different one.
    await control(services, 'POST', 'faults', { path: '/zedoz-proxy/*', drop: true });
    await handOverTokens(page, 'marcus-bell');
    await hers.waitFor({ state: 'detached' });
  },
);

journey(
  'the chat opens on a phone whose clock is an hour fast',
  { path: 'about:blank', expectedErrors },
  async ({ page }) => {
    // Installed before the page is opened, so that its scripts see the fast clock from the start.
    await page.clock.install({ time: Date.now() + 3_600_000 });
    await page.goto('/?device=ios&root=Chat&props={"appKey":"CHURCH"}');
    await page.getByText('Conversations').click();
    await page.getByLabel('Mobile phone number').fill('3035550142');
    await press(page, 'Continue');
    await page.getByRole('textbox', { name: 'Verify code' }).fill('123456');
    await page.getByText('Youth Leaders').waitFor();
  },
);

const landingPage = '/CHURCH/auth';
const strangersToken = makeToken({ sub: 'marcus-bell', apps: { CHURCH: {} }, orgs: {} }, 3600);

journey(
  'a link with the tokens of a stranger signs nobody in or out',
  { path: userScreen('web'), expectedErrors },
  async ({ page }) => {
    await signInWithPopup(page, 'Sofia Reyes');
    // The name is passed as an argument, because the inner function runs in the browser.
    const token = (name: string) => page.evaluate(name => localStorage.getItem(name), name);
    const key = 'protected:access_token_19bc7532-7e56-440c-bd2e-171026dd5195';
    const sofias = await token(key);
    const query = new URLSearchParams({ access_token: strangersToken, tov_token: strangersToken });
    // The first address has both tokens and the second has only one, as an incomplete set must not
    // change anything either.
    for (const forged of [
      `${landingPage}?${query}`,
      `${landingPage}?tov_token=${strangersToken}`,
    ]) {
      await page.goto(forged);
      // The landing page leads back to the app, so its script has dealt with the address before
      // the stored token is compared.
      await page.waitForURL(/device=web/);
      assert.equal(await token(key), sofias);
    }
    await page.goto(userScreen('web'));
    await waitForText(page, 'Sofia Reyes');
  },
);

journey(
  'people sign in in the same window if the browser refuses popups',
  { path: userScreen('web'), expectedErrors },
  async ({ page }) => {
    // A blocked popup makes `window.open` return null, which is imitated here after the page has
    // loaded.
    await page.evaluate(() => (window.open = () => null));
    await press(page, 'Sign in');
    await press(page, 'Continue with email');
    // The button is on `page` itself this time, so the window has gone to the provider's page and
    // has to come back from there.
    await page.getByRole('button', { name: 'Sofia Reyes' }).click();
    await page.waitForURL(/device=web/);
    await page.goto(userScreen('web'));
    await waitForText(page, 'Sofia Reyes');
  },
);

journey(
  '“Log in” works again after the connection was lost, and the page stays',
  { path: userScreen('web'), expectedErrors },
  async ({ page }) => {
    await waitForText(page, 'Nobody is signed in');
    // The page is loaded already, so only what 'Sign in' still has to fetch is missing.
    await page.context().setOffline(true);
    await press(page, 'Sign in');
    await waitForText(page, 'Oops, something went wrong. Please try again later.');
    // The screen has to remain beneath the message, or there would be nothing to try again with.
    await waitForText(page, 'Nobody is signed in');
    await page.context().setOffline(false);
    await press(page, 'Sign in');
    await page.getByRole('button', { name: 'Continue with email' }).waitFor();
  },
);

journey(
  '“Log in” reloads the page once if a new release has removed its scripts',
  { path: userScreen('web'), expectedErrors },
  async ({ page }) => {
    await waitForText(page, 'Nobody is signed in');
    // Lists what the page has loaded so far. The remaining scripts are those that 'Sign in' asks
    // for, and just these get a 404.
    const loaded = await page.evaluate(() =>
      performance.getEntriesByType('resource').map(({ name }) => name),
    );
    const isNew = ({ href }: URL) => href.endsWith('.js') && !loaded.includes(href);
    await page.route(isNew, route => route.fulfill({ status: 404, body: 'Not found' }));
    // Listens before the press, as the reload follows from it.
    const reload = page.waitForEvent('load');
    await press(page, 'Sign in');
    await reload;
    await waitForText(page, 'Nobody is signed in');
    // The scripts are still missing after the reload, so this press has to end in a message.
    // Another reload could go on forever.
    await press(page, 'Sign in');
    await waitForText(page, 'Oops, something went wrong. Please try again later.');
    // 'wait' lets running handlers finish before the scripts are available again.
    await page.unrouteAll({ behavior: 'wait' }); // other scripts are still being refused
    await press(page, 'Sign in');
    await page.getByRole('button', { name: 'Continue with email' }).waitFor();
  },
);
