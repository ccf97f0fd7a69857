import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './bench.ts';
import { control } from './steps.ts';

/** A screen that says who is signed in, with the ways in and out. */
const screen = (device: 'ios' | 'android' | 'web') =>
  `/?device=${device}&root=Specimens&props={"page":"signIn"}`;

/** The browser notes every refusal and lost connection itself. */
const expectedErrors = /Failed to load resource/;

const countRequests = async (services: RunningServices, path: string) => {
  const all: { path: string }[] = await control(services, 'GET', 'requests');
  return all.filter(request => request.path.endsWith(path)).length;
};

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const says = (page: Page, text: string | RegExp) => page.getByText(text).waitFor();

const askForCode = async (page: Page, phoneNumber: string) => {
  await page.getByLabel('Mobile phone number').fill(phoneNumber);
  await press(page, 'Continue');
  await says(page, 'Enter the code that was sent to your phone');
};

const enterCode = (page: Page, code = '123456') =>
  page.getByRole('textbox', { name: 'Verify code' }).fill(code);

const signIn = async (page: Page, phoneNumber: string) => {
  await press(page, 'Sign in');
  await askForCode(page, phoneNumber);
  await enterCode(page);
};

const evelyn = '3035550142';
const marcus = '3035550117';
const nobody = '3035550199';

for (const device of ['ios', 'android', 'web'] as const) {
  journey(
    `a grandmother signs in by text message and stays signed in (${device})`,
    { path: screen(device) },
    async ({ page }) => {
      await signIn(page, evelyn);
      await says(page, 'Evelyn Hart');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      if (device !== 'web') {
        const { calls } = await page.evaluate(() => ({ calls: window.shell.calls }));
        const told = calls.filter(({ name }: any) => name === 'setTokenData');
        assert.equal(told.length, 1, 'the shell has her tokens too');
      }
      await page.reload();
      await says(page, 'Evelyn Hart');
    },
  );
}

journey(
  'the sign-in that the shell opens closes itself when it is done, and by its button',
  { path: screen('ios') },
  async ({ page }) => {
    const open = () =>
      page.evaluate(() => window.shell.start('Auth', { presentationStyle: 'modal' }));
    const title = page.getByRole('heading', { name: 'Log in or sign up' });
    await says(page, 'Nobody is signed in');
    await open();
    await title.waitFor();
    await press(page, 'Close');
    await title.waitFor({ state: 'detached' });

    await open();
    await askForCode(page, evelyn);
    await enterCode(page);
    await page.getByRole('button', { name: 'Sign out' }).waitFor();
  },
);

journey(
  'two people share a tablet, and neither sees anything of the other',
  { path: screen('ios') },
  async ({ page, services }) => {
    await signIn(page, evelyn);
    await says(page, 'Evelyn Hart');
    await press(page, 'Sign out');
    await says(page, 'Nobody is signed in');
    await page.waitForFunction(() => !JSON.stringify(localStorage).includes('Evelyn'));
    assert.equal(await countRequests(services, '/logout'), 1);

    // what the next person could still see of her would be seen while the service is slow
    await control(services, 'POST', 'faults', { path: '*/user-info', delayMs: 1000 });
    await signIn(page, marcus);
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    assert.equal(await page.getByText('Evelyn').count(), 0);
    await says(page, 'Marcus Bell');
    await page.reload();
    await says(page, 'Marcus Bell');
  },
);

journey(
  'a volunteer goes from one campus to another without signing in again, or hears why not',
  { path: screen('ios'), expectedErrors },
  async ({ page, services }) => {
    await press(page, 'NORTH1');
    await says(page, 'North Campus');
    await signIn(page, marcus);
    await says(page, 'Marcus Bell');
    await control(services, 'POST', 'faults', { path: '*', drop: true });
    await press(page, 'SOUTH1');
    await says(page, 'Something went wrong.');
    assert.equal(await page.getByText('North Campus').count(), 0);
    await control(services, 'DELETE', 'faults');
    await press(page, 'Retry');
    await says(page, 'South Campus');
    await says(page, 'Marcus Bell');
  },
);

journey(
  'a church with accounts of its own knows whoever signs in by text message',
  { path: screen('ios') },
  async ({ page }) => {
    await press(page, 'HARBOR');
    await says(page, 'Harbor Church');
    await signIn(page, marcus);
    await says(page, 'Marcus Bell, member');
  },
);

journey(
  'a wrong code counts once, and a new one is asked for and taken',
  { path: screen('ios'), expectedErrors },
  async ({ page, services }) => {
    await press(page, 'Sign in');
    await askForCode(page, evelyn);
    await enterCode(page, '111111');
    await page.keyboard.press('Enter');
    await says(page, 'Invalid code. You have 4 attempts left.');
    await page.keyboard.press('Enter');

    await control(services, 'PATCH', 'data', { 'sign-in': { code: '777777' } });
    await press(page, "I didn't get a code");
    await says(page, /Code sent. Request new code in 0:(30|29)/);
    await enterCode(page, '777777');
    await says(page, 'Evelyn Hart');
    assert.equal(await countRequests(services, '/codes/phone'), 2);
  },
);

for (const [whose, phoneNumber, notice, wayBack] of [
  ['an account', evelyn, 'Phone is disabled for login', 'Log in another way'],
  ['a new number', nobody, 'You can try again in 2 minutes', 'Back to log in'],
]) {
  journey(
    `too many wrong codes lock ${whose} out, and the sign-in offers another way`,
    { path: screen('ios'), expectedErrors },
    async ({ page, services }) => {
      const data = { 'sign-in': { attempts: 1, blocked_seconds: 90 } };
      await control(services, 'PATCH', 'data', data);
      await press(page, 'Sign in');
      await askForCode(page, phoneNumber);
      await enterCode(page, '111111');
      await says(page, new RegExp(notice));
      await press(page, wayBack);
      await page.getByRole('button', { name: 'Continue with email' }).waitFor();
    },
  );
}

journey(
  'somebody without an account makes one with their name and e-mail address',
  { path: screen('web'), expectedErrors },
  async ({ page }) => {
    await signIn(page, nobody);
    await page.getByPlaceholder('First').fill('Ada');
    await page.getByPlaceholder('Last').fill('Stone');
    await page.getByLabel('Email').fill('ada@people.example');
    await press(page, 'Continue');
    await says(page, 'We sent a code to ada@people.example');
    await enterCode(page);
    await says(page, 'Ada Stone');

    await press(page, 'Sign out');
    await signIn(page, nobody);
    await says(page, 'Ada Stone');
  },
);

journey(
  "a provider's page opens in a window of its own, and the page behind it knows who signed in",
  { path: screen('web'), expectedErrors },
  async ({ page }) => {
    await press(page, 'Sign in');
    const opening = page.waitForEvent('popup');
    await press(page, 'Continue with email');
    const popup = await opening;
    await popup.getByRole('button', { name: 'Sofia Reyes' }).click();
    await says(page, 'Sofia Reyes');
    if (!popup.isClosed()) await popup.waitForEvent('close');
  },
);

journey(
  "on a phone the shell shows the provider's page",
  { path: screen('android'), expectedErrors },
  async ({ page }) => {
    await press(page, 'Sign in');
    await press(page, 'Continue with email');
    await page.frameLocator('iframe').getByRole('button', { name: 'Daniel Reyes' }).click();
    await says(page, 'Daniel Reyes');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  },
);

journey(
  'a published page leaves the refresh token to a cookie, which brings nobody back who has signed out',
  { path: screen('web'), expectedErrors },
  async ({ page, services }) => {
    await page.goto(page.url().replace('localhost', '127.0.0.1'));
    await signIn(page, evelyn);
    await says(page, 'Evelyn Hart');
    const kept = await page.evaluate(() => Object.keys(localStorage));
    assert.ok(!kept.includes('protected:refresh_token'));
    // only the cookie can renew what has gone
    await page.evaluate(() => {
      for (const name of Object.keys(localStorage)) {
        if (/_token(_|$)/.test(name) && !name.includes('guest')) localStorage.removeItem(name);
      }
    });
    await page.reload();
    await says(page, 'Evelyn Hart');

    await control(services, 'POST', 'faults', { path: '*/logout', drop: true });
    await press(page, 'Sign out');
    await says(page, 'Nobody is signed in');
    await control(services, 'DELETE', 'faults');
    const isRefused = page.waitForResponse(answer => answer.status() === 401);
    await page.reload();
    await isRefused;
    await says(page, 'Nobody is signed in');
  },
);

journey(
  'a landing page without a usable token signs nobody out, and keeps no token in its address',
  { path: screen('web') },
  async ({ page }) => {
    await signIn(page, evelyn);
    await says(page, 'Evelyn Hart');
    const visited: string[] = [];
    page.on('framenavigated', frame => visited.push(frame.url()));
    await page.goto('/CHURCH/auth?access_token=unreadable&tov_token=h.e30.s&next=1');
    await page.waitForURL(/device=web/);
    assert.match(visited.join(' '), /auth\?next=1/);

    await page.goBack();
    assert.match(page.url(), /Specimens/, 'the landing page is no place to come back to');
    await says(page, 'Evelyn Hart');
  },
);

journey(
  'while a service is down the sign-in says so, and goes on when it is back',
  { path: screen('ios'), expectedErrors },
  async ({ page, services }) => {
    const oops = 'Oops, something went wrong. Please try again later.';
    const breakDown = (path: string, fault: object = { drop: true }) =>
      control(services, 'POST', 'faults', { path, ...fault });
    const comeBack = () => control(services, 'DELETE', 'faults');

    await says(page, 'Nobody is signed in');
    await page.evaluate(() => localStorage.clear());
    await breakDown('*/auth-providers');
    await page.reload();
    await press(page, 'Sign in');
    await says(page, 'Something went wrong.');
    await comeBack();
    await press(page, 'Retry');

    await page.getByLabel('Mobile phone number').fill(evelyn);
    for (const fault of [{ drop: true }, { status: 500 }]) {
      await breakDown('*/authorize', fault);
      await press(page, 'Continue');
      await says(page, oops);
      await page.getByText(oops).waitFor({ state: 'detached' });
      await comeBack();
    }
    await press(page, 'Continue');
    await says(page, 'Enter the code');

    await breakDown('*/authorize');
    await press(page, "I didn't get a code");
    await says(page, 'Unable to send new code. Please try again.');
    await breakDown('*/codes/phone');
    await enterCode(page);
    await says(page, oops);
    await comeBack();
    await press(page, 'Verify code');
    await says(page, 'Evelyn Hart');
  },
);
