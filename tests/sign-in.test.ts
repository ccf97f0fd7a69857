import assert from 'node:assert/strict';

import type { Page, Request } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { control, forgetRenewal, openInWebApp, openTab, waitForText } from './steps.ts';

/** A screen that shows the signed-in user, with buttons to sign in and out. */
const screen = (device: 'ios' | 'android' | 'web') =>
  `/?device=${device}&root=Specimens&props={"page":"signIn"}`;

/** The browser logs this for every response with an error status and every lost connection. */
const expectedErrors = /Failed to load resource/;

/**
 * Compares the end of the path, so "/logout" counts the sign-outs of whichever church or provider
 * the request is for.
 */
const countRequests = async (services: RunningServices, path: string) => {
  const all: { path: string }[] = await control(services, 'GET', 'requests');
  return all.filter(request => request.path.endsWith(path)).length;
};

/**
 * The exact name matters: "Continue" would otherwise also match "Continue with email" on the same
 * form.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const requestCode = async (page: Page, phoneNumber: string) => {
  await page.getByLabel('Mobile phone number').fill(phoneNumber);
  await press(page, 'Continue');
  // The code field belongs to the next step, so callers may enter a code as soon as this function
  // returns.
  await waitForText(page, 'Enter the code that was sent to your phone');
  await forgetRenewal(page);
};

/**
 * No press follows, because the form sends a complete code by itself. Journeys that press Enter or
 * "Verify code" do so to send it once more.
 */
const enterCode = (page: Page, code = '123456') =>
  page.getByRole('textbox', { name: 'Verify code' }).fill(code);

/**
 * Returns when the code is typed, not when the person is signed in. Callers have to wait for a
 * name or for the next form.
 */
const signIn = async (page: Page, phoneNumber: string) => {
  await press(page, 'Sign in');
  await requestCode(page, phoneNumber);
  await enterCode(page);
};

async function createAccount(page: Page, email: string) {
  await page.getByPlaceholder('First').fill('Ada');
  await page.getByPlaceholder('Last').fill('Stone');
  await page.getByLabel('Email').fill(email);
  await press(page, 'Continue');
  // The address in the text marks the form for the second code. Without this wait the code could
  // be typed before that form is there.
  await page.getByText(`We sent a code to ${email}`).waitFor();
  await enterCode(page);
}

// phone numbers
const evelyn = '3035550142';
const marcus = '3035550117';
/**
 * The services know no account for this number, so its first sign-in leads to the form for a name
 * and an e-mail address.
 */
const withoutAccount = '3035550199';

for (const device of ['ios', 'android', 'web'] as const) {
  journey(
    `people sign in with a code from a text message and stay signed in (${device})`,
    { path: screen(device) },
    async ({ page }) => {
      await signIn(page, evelyn);
      await waitForText(page, 'Evelyn Hart');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      // On the web no tokens are expected to go to a shell. On a phone exactly one call is, so
      // handing them over twice fails as well.
      if (device !== 'web') {
        const { calls } = await page.evaluate(() => ({ calls: window.shell.calls }));
        const tokenCalls = calls.filter(({ name }: any) => name === 'setTokenData');
        assert.equal(tokenCalls.length, 1, 'the app passes the tokens to the shell');
      }
      // The reload drops what the app holds in memory, so the name can come back solely from a
      // kept session.
      await page.reload();
      await waitForText(page, 'Evelyn Hart');
    },
  );
}

journey(
  'the sign-in that the shell opens closes after the sign-in, or with its button',
  { path: screen('ios') },
  async ({ page }) => {
    const open = () =>
      page.evaluate(() => window.shell.start('Auth', { presentationStyle: 'modal' }));
    const title = page.getByRole('heading', { name: 'Log in or sign up' });
    // The shell can open the sign-in once the app runs, which this text shows.
    await waitForText(page, 'Nobody is signed in');
    await open();
    await title.waitFor();
    await press(page, 'Close');
    await title.waitFor({ state: 'detached' });

    await open();
    await requestCode(page, evelyn);
    await enterCode(page);
    await page.getByRole('button', { name: 'Sign out' }).waitFor();
  },
);

journey(
  '“Back” leaves the sign-in together with the page that has asked for it, also before it opens',
  { path: '/favicon.ico' },
  async ({ page, services }) => {
    const slow = { path: '*/auth-providers', delayMs: 2500 };
    // The journey starts on the icon, where no app runs, so the fault is in place before the app
    // asks for the providers.
    await control(services, 'POST', 'faults', slow);
    const providers = page.waitForResponse(response => response.url().includes('/auth-providers'));
    await page.goto('/grace/give');
    const giving = page.getByRole('heading', { name: 'Give to Grace Church' });
    await giving.waitFor();
    await openInWebApp(page, '/grace/account');
    await waitForText(page, 'Log in to your giving account');
    // The person goes back while the list of providers is still on its way, so the sign-in hasn't
    // opened yet.
    await page.goBack();
    await giving.waitFor();
    await providers;
    // The list has arrived by now. Half a second gives a dialog that opens too late the time to
    // appear, because `count` itself doesn't wait.
    await page.waitForTimeout(500);
    assert.equal(await page.getByRole('dialog').count(), 0);

    // Now the providers are known and the sign-in does open. A single step back has to remove both
    // the dialog and the page below it.
    await page.goForward();
    await page.getByLabel('Mobile phone number').waitFor();
    await page.goBack();
    await giving.waitFor();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  },
);

journey(
  'two people share a tablet, and neither sees data of the other',
  { path: screen('ios') },
  async ({ page, services }) => {
    await signIn(page, evelyn);
    await waitForText(page, 'Evelyn Hart');
    await press(page, 'Sign out');
    await waitForText(page, 'Nobody is signed in');
    // The stored data may go a little later than the text on the screen, so the storage is polled.
    await page.waitForFunction(() => !JSON.stringify(localStorage).includes('Evelyn'));
    assert.equal(await countRequests(services, '/logout'), 1);

    // while his profile loads slowly, her data must not appear
    await control(services, 'POST', 'faults', { path: '*/user-info', delayMs: 1000 });
    await signIn(page, marcus);
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    // Looks during the second in which the profile is delayed, when leftover data would still be
    // on the screen.
    assert.equal(await page.getByText('Evelyn').count(), 0);
    await waitForText(page, 'Marcus Bell');
    await page.reload();
    await waitForText(page, 'Marcus Bell');
  },
);

journey(
  'a volunteer opens another campus without a new sign-in, and sees an error while offline',
  { path: screen('ios'), expectedErrors },
  async ({ page, services }) => {
    await press(page, 'NORTH1');
    await waitForText(page, 'North Campus');
    await signIn(page, marcus);
    await waitForText(page, 'Marcus Bell');
    // With each request dropped, the app is offline. The campus opened next can't be loaded, and
    // its error has to replace the previous campus.
    await control(services, 'POST', 'faults', { path: '*', drop: true });
    await press(page, 'SOUTH1');
    await waitForText(page, 'Something went wrong.');
    assert.equal(await page.getByText('North Campus').count(), 0);
    await control(services, 'DELETE', 'faults');
    await press(page, 'Retry');
    await waitForText(page, 'South Campus');
    // No code has been entered since NORTH1, so the name shows that the sign-in holds for the
    // other campus too.
    await waitForText(page, 'Marcus Bell');
  },
);

journey(
  'a guest of a church with campuses signs in before they choose one, and is signed in there',
  { path: '/?device=ios&app=NETWORK', expectedErrors },
  async ({ page }) => {
    await openTab(page, 'Account');
    await requestCode(page, evelyn);
    await enterCode(page);
    await waitForText(page, 'Evelyn Hart');
    await openTab(page, 'Schedule');
    await waitForText(page, 'Manage availability');

    const openApp = { handler: 'app', appkey: 'SOUTH1' };
    // The action opens a campus as if it had been chosen. The sign-in took place in NETWORK, and
    // no second one follows here.
    await page.evaluate(action => window.shell.bridge.dispatchAction(action), openApp);
    await openTab(page, 'Account');
    await waitForText(page, 'Evelyn Hart');
    await page.reload();
    await openTab(page, 'Personal menu');
    await waitForText(page, 'Create a gift');
  },
);

journey(
  'a church with its own accounts shows its own profile header after a sign-in by text message',
  { path: screen('ios') },
  async ({ page }) => {
    await press(page, 'HARBOR');
    await waitForText(page, 'Harbor Church');
    await signIn(page, marcus);
    // Other churches show the bare name. The addition "member" proves that the profile comes from
    // the church's own accounts.
    await waitForText(page, 'Marcus Bell, member');
  },
);

journey(
  'a wrong code counts as one attempt, and people can request and use a new code',
  { path: screen('ios'), expectedErrors },
  async ({ page, services }) => {
    await press(page, 'Sign in');
    await requestCode(page, evelyn);
    await enterCode(page, '111111');
    // The complete code has already been sent, so Enter would send it again. Two counted attempts
    // would leave 3, and the message has to say 4.
    await page.keyboard.press('Enter');
    await waitForText(page, 'Invalid code. You have 4 attempts left.');
    await page.keyboard.press('Enter');

    // The new code is set before it is requested, so the sign-in below succeeds with 777777 and
    // not with the usual code.
    await control(services, 'PATCH', 'data', { 'sign-in': { code: '777777' } });
    await press(page, "I didn't get a code");
    // The countdown runs while the test reads it, so the pattern leaves the seconds open.
    await waitForText(page, /Code sent. Request new code in 0:\d+/);
    await enterCode(page, '777777');
    await waitForText(page, 'Evelyn Hart');
    // One request for the wrong code and one for the new code. The two presses of Enter have added
    // none.
    assert.equal(await countRequests(services, '/codes/phone'), 2);
  },
);

for (const [name, phoneNumber, message, button] of [
  ['an account', evelyn, 'Phone is disabled for login', 'Log in another way'],
  ['a new number', withoutAccount, 'You can try again in 2 minutes', 'Back to log in'],
]) {
  journey(
    `too many wrong codes block ${name}, and people can sign in another way`,
    { path: screen('ios'), expectedErrors },
    async ({ page, services }) => {
      // With one attempt, the first wrong code already blocks the number. The 90 seconds appear as
      // "2 minutes" in the message for a new number, thus rounded up.
      const data = { 'sign-in': { attempts: 1, blocked_seconds: 90 } };
      await control(services, 'PATCH', 'data', data);
      await press(page, 'Sign in');
      await requestCode(page, phoneNumber);
      await enterCode(page, '111111');
      await waitForText(page, new RegExp(message));
      await press(page, button);
      await page.getByRole('button', { name: 'Continue with email' }).waitFor();
    },
  );
}

journey(
  'people without an account create one with their name and e-mail address',
  { path: screen('web'), expectedErrors },
  async ({ page }) => {
    await signIn(page, withoutAccount);
    await createAccount(page, 'ada@people.example');
    await waitForText(page, 'Ada Stone');

    await press(page, 'Sign out');
    // The number now belongs to the account, so the same sign-in leads to the name without the
    // form.
    await signIn(page, withoutAccount);
    await waitForText(page, 'Ada Stone');
  },
);

journey(
  'a British number keeps all digits that are typed before the supported countries are there',
  { path: screen('web') },
  async ({ page, services }) => {
    // The fault itself supplies the answer, with two countries, and holds it back for three
    // seconds, during which the number is typed.
    await control(services, 'POST', 'faults', {
      path: '*/login-with-phone-supported-countries',
      delayMs: 3000,
      status: 200,
      body: {
        login_with_phone_supported_countries: { other_supported_countries: { GB: 1, IE: 1 } },
      },
    });
    await press(page, 'Sign in');
    const field = page.getByLabel('Mobile phone number');
    // Types key by key as a person does, whereas `fill` would set the whole number at once.
    await field.pressSequentially('07911123456');
    assert.equal(await field.inputValue(), '07911123456');
    await page.getByText('+44').waitFor();
    // When the countries arrive, "+44" takes the place of the leading 0: 07911123456 becomes 7911
    // 123456, with no later digit lost.
    assert.equal(await field.inputValue(), '7911 123456');
  },
);

journey(
  "people sign in on a provider's page in a new window, and the first page shows their name",
  { path: screen('web'), expectedErrors },
  async ({ page }) => {
    await press(page, 'Sign in');
    const opening = page.waitForEvent('popup');
    await press(page, 'Continue with email');
    const popup = await opening;
    await popup.getByRole('button', { name: 'Sofia Reyes' }).click();
    await waitForText(page, 'Sofia Reyes');
    // The window may have closed already, and then its close event would never come.
    if (!popup.isClosed()) await popup.waitForEvent('close');
  },
);

journey(
  "on a phone the shell opens the provider's page",
  { path: screen('android'), expectedErrors },
  async ({ page }) => {
    await press(page, 'Sign in');
    await press(page, 'Continue with email');
    // The provider's page is a frame inside the phone here, whereas the web opens a new window for
    // it.
    await page.frameLocator('iframe').getByRole('button', { name: 'Daniel Reyes' }).click();
    await waitForText(page, 'Daniel Reyes');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  },
);

journey(
  'a published page keeps the refresh token in a cookie, which stops working at the sign-out',
  { path: screen('web'), expectedErrors },
  async ({ page, services }) => {
    // For the browser this is another origin, so the page starts with an empty storage of its own.
    await page.goto(page.url().replace('localhost', '127.0.0.1'));
    await signIn(page, evelyn);
    await waitForText(page, 'Evelyn Hart');
    const storedKeys = await page.evaluate(() => Object.keys(localStorage));
    assert.ok(!storedKeys.includes('protected:refresh_token'));
    // without the stored tokens, only the cookie can bring back the session
    await page.evaluate(() => {
      for (const name of Object.keys(localStorage)) {
        // Matches names that end in "_token" or go on with "_" after it, but not "_tokens". The
        // guest's tokens stay, since they don't identify a person.
        if (/_token(_|$)/.test(name) && !name.includes('guest')) localStorage.removeItem(name);
      }
    });
    await page.reload();
    await waitForText(page, 'Evelyn Hart');

    // the network answers in place of the service, which hears of the sign-out later
    const hotelPage = { status: 200, body: '<html>Hotel Wi-Fi</html>' };
    await control(services, 'POST', 'faults', { path: '*/logout', ...hotelPage });
    await press(page, 'Sign out');
    await waitForText(page, 'Nobody is signed in');
    // The fault has to go before the reload, or the repeated sign-out would get the same false
    // answer.
    await control(services, 'DELETE', 'faults');
    // The refusal with 401 shows that the service no longer accepts the cookie. The wait starts
    // first, as the response comes during the reload.
    const rejection = page.waitForResponse(response => response.status() === 401);
    await page.reload();
    await rejection;
    await waitForText(page, 'Nobody is signed in');
  },
);

/** How people give up a sign-in. */
const exits = {
  // `satisfies` gives the `page` parameters their type and keeps the four names, so that `waits`
  // can refer to no other exit.
  another: page => page.getByText('Log in another way').click(),
  close: page => press(page, 'Close'),
  back: page => page.goBack(),
  reload: page => page.reload(),
} satisfies Record<string, (page: Page) => Promise<unknown>>;

/** What a sign-in by code waits for on a slow line. */
const waits: {
  /**
   * Completes the title of the journey. The words "new account" in it also decide that the journey
   * creates an account.
   */
  name: string;
  /**
   * The request that is held up. With `actsFirst` the service handles it before the delay, so just
   * the answer is late. The delay itself is added in the journey.
   */
  fault: { path: string; actsFirst?: boolean; status?: number };
  /**
   * These are tried one after another in the same browser, each with a fresh fault.
   */
  exits: (keyof typeof exits)[];
  appKey?: string;
}[] = [
  {
    name: 'the response to the code',
    fault: { path: '*/codes/phone', actsFirst: true },
    exits: ['another'],
  },
  { name: 'the redirect', fault: { path: '*/signed-in' }, exits: ['close', 'reload'] },
  {
    name: 'an error',
    fault: { path: '*/signed-in', status: 503 },
    exits: ['close'],
  },
  {
    name: 'the new account',
    fault: { path: '*/codes/email', actsFirst: true },
    exits: ['another'],
  },
  {
    name: 'the phone number of the new account',
    fault: { path: '*/connect-authenticator' },
    exits: ['close'],
  },
  {
    name: 'the token of the church’s own accounts',
    fault: { path: '*/ab98af8c-4811-4e9f-bb81-a6fda1fcda2a/token' },
    exits: ['another', 'back'],
    appKey: 'HARBOR',
  },
];

for (const { name, fault, exits: chosen, appKey = 'CHURCH' } of waits) {
  journey(
    `who gives up a sign-in on a published page isn’t signed in later: before ${name}`,
    { path: '/favicon.ico', expectedErrors, viewport: { width: 1100, height: 900 } },
    async ({ page, services }) => {
      // Adds the church to the props by replacing their closing brace: {"page":"signIn"} becomes
      // {"page":"signIn","appKey":"HARBOR"}.
      const address = screen('web').replace('}', `,"appKey":"${appKey}"}`);
      const published = page
        .url()
        .replace('localhost', '127.0.0.1')
        .replace('/favicon.ico', address);
      const isNew = name.includes('new account');
      for (const exit of chosen) {
        await page.goto(published);
        await press(page, 'Sign in');
        await requestCode(page, isNew ? withoutAccount : evelyn);
        // Set after the code has been requested, so that the steps before it run at normal speed.
        // It applies once and doesn't slow down the next exit.
        await control(services, 'POST', 'faults', { ...fault, delayMs: 1500, times: 1 });
        // Without the leading wildcard the path can be looked for in the address. The wait starts
        // before the code, which may trigger the request at once.
        const request = page.waitForRequest(sent => sent.url().includes(fault.path.slice(1)));
        await enterCode(page);
        if (isNew) await createAccount(page, 'ada@people.example');
        await request;
        const answeredAt = Date.now() + 1500;
        // Here the person leaves after the failure, so the error has to be on the screen before
        // the exit.
        if (fault.status) await waitForText(page, /^Oops, something went wrong/);
        await exits[exit](page);
        // Waits until the held answer has arrived, and 300 ms more for its effects. If the exit
        // took 400 ms, that is 1100 + 300 ms; if the answer is overdue, just 300 ms.
        await page.waitForTimeout(Math.max(0, answeredAt - Date.now()) + 300);
        await page.goto(published);
        // The text can show before the page has tried to renew a session. Once the network is
        // quiet, a session that came back would have replaced it.
        await page.waitForLoadState('networkidle');
        await waitForText(page, 'Nobody is signed in');
      }
    },
  );
}

journey(
  'people stay signed in if they leave a published page while it renews their token',
  { path: screen('web'), expectedErrors },
  async ({ page, services }) => {
    await page.goto(page.url().replace('localhost', '127.0.0.1'));
    await signIn(page, evelyn);
    await waitForText(page, 'Evelyn Hart');

    const isRenewal = (request: Request) => /auth-providers.*\/token/.test(request.url());
    // The service renews the token at once and answers a second later, so the page can be left
    // after the renewal has taken effect but before its answer.
    const slow = { path: '*/auth-providers/*/token', actsFirst: true, delayMs: 1000, times: 1 };
    await control(services, 'POST', 'faults', slow);
    const renewal = page.waitForRequest(isRenewal);
    // Returns as soon as the new document starts to load. Waiting for the full load could outlast
    // the renewal that is to be interrupted.
    await page.reload({ waitUntil: 'commit' });
    await renewal;
    // Skips refused renewals, since the app may need more than one try after the interruption. One
    // has to succeed.
    const nextRenewal = page.waitForResponse(
      response => response.ok() && isRenewal(response.request()),
    );
    await page.reload();
    await nextRenewal;
    await waitForText(page, 'Evelyn Hart');
  },
);

journey(
  'a sign-in redirect with invalid tokens signs nobody out, and the tokens leave the address',
  { path: screen('web') },
  async ({ page }) => {
    await signIn(page, evelyn);
    await waitForText(page, 'Evelyn Hart');
    // The redirect passes quickly, so the addresses are collected as they come instead of being
    // read afterwards.
    const visitedUrls: string[] = [];
    page.on('framenavigated', frame => visitedUrls.push(frame.url()));
    await page.goto('/CHURCH/auth?access_token=unreadable&tov_token=h.e30.s&next=1');
    await page.waitForURL(/device=web/);
    // "next=1" follows directly after the question mark, so the tokens before it are gone while
    // the other parameter is kept.
    assert.match(visitedUrls.join(' '), /auth\?next=1/);

    // One step back has to reach the screen from before the redirect. If the redirect had its own
    // entry, this would land there.
    await page.goBack();
    assert.match(page.url(), /Specimens/, 'the redirect page is not in the browser history');
    await waitForText(page, 'Evelyn Hart');
  },
);

journey(
  'the sign-in shows an error while a service is down, and continues when it is back',
  { path: screen('ios'), expectedErrors },
  async ({ page, services }) => {
    const errorMessage = 'Oops, something went wrong. Please try again later.';
    const stopService = (path: string, fault: object = { drop: true }) =>
      control(services, 'POST', 'faults', { path, ...fault });
    const restoreServices = () => control(services, 'DELETE', 'faults');

    await waitForText(page, 'Nobody is signed in');
    // Empties the storage before the reload, so the app can't fall back on anything that the first
    // load has kept there.
    await page.evaluate(() => localStorage.clear());
    await stopService('*/auth-providers');
    await page.reload();
    await press(page, 'Sign in');
    await waitForText(page, /^Something went wrong\./);
    await restoreServices();
    await press(page, 'Retry');

    await page.getByLabel('Mobile phone number').fill(evelyn);
    // A lost connection and an error status have to lead to the same message, and the form must
    // stay usable after both.
    for (const fault of [{ drop: true }, { status: 500 }]) {
      await stopService('*/authorize', fault);
      await press(page, 'Continue');
      await waitForText(page, errorMessage);
      // The message has to vanish before the next round, whose wait would otherwise be satisfied
      // by the old one.
      await page.getByText(errorMessage).waitFor({ state: 'detached' });
      await restoreServices();
    }
    await press(page, 'Continue');
    await waitForText(page, 'Enter the code that was sent to your phone');

    // A failed request for another code has its own message, and the form for the code that was
    // already sent stays open.
    await stopService('*/authorize');
    await press(page, "I didn't get a code");
    await waitForText(page, 'Unable to send new code. Please try again.');
    await stopService('*/codes/phone');
    await enterCode(page);
    await waitForText(page, errorMessage);
    await restoreServices();
    // The code is still in the field, so after the failure one press sends it again without new
    // typing.
    await press(page, 'Verify code');
    await waitForText(page, 'Evelyn Hart');
  },
);
