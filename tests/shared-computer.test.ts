/*
 * Lets several people use one browser in turn and checks that a sign-out or an abandoned sign-in
 * leaves nothing behind, and that a late response doesn't end the next person's session. The first
 * three journeys each stage one race with a delayed response, while the random walks mix visits,
 * drafts, faults and sign-outs. Faults are set through `control` before the action that they
 * should hit. A walk remembers who is signed in, since when, and what has been typed, and its
 * `check` compares the screen, the storage and the requests with that.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { readToken } from '../standins/services/token.ts';
import { journey } from './journey.ts';
import { control, forgetRenewal, waitForText } from './steps.ts';
import { walks } from './walk.ts';

/** Tests that people who share a computer see nothing of each other, and that nobody signs them out. */

const people = [
  { id: 'evelyn-hart', phone: '3035550142', shownPhone: '+1 (303) 555-0142' },
  { id: 'marcus-bell', phone: '3035550117', shownPhone: '+1 (303) 555-0117' },
  { id: 'sofia-reyes', phone: '3035550163', shownPhone: '+1 (303) 555-0163' },
];
type Person = (typeof people)[number];
const [evelyn, marcus] = people;

/** Pages for which people sign in, each with a text that only they see. */
const pages = {
  account: { path: '/elements/qn-account?app-key=CHURCH', text: 'Personal details' },
  conversations: { path: '/CHURCH/channels', text: 'Conversations' },
  gifts: { path: '/grace/account', text: 'Make a gift' },
};
type PageName = keyof typeof pages;
/**
 * `signIn` takes three names from this list and waits for their texts, so a fourth page would need
 * a change there too.
 */
const pageNames = Object.keys(pages) as PageName[];

const expectedErrors = /Failed to load resource|WebSocket|CORS policy/;

/** A published page keeps the refresh token in a cookie, and one on "localhost" doesn't. */
const published = (page: Page) => new URL(page.url()).origin.replace('localhost', '127.0.0.1');

const loginButton = (page: Page) => page.getByRole('button', { name: 'Log in or sign up' });
const phoneField = (page: Page) => page.getByRole('textbox', { name: 'Mobile phone number' });
/**
 * A page can show the button or the form at once. `first` keeps the wait valid if both are there.
 */
const waitForLogin = (page: Page) => loginButton(page).or(phoneField(page)).first().waitFor();

/** Opens a page on which a guest can sign in at once. */
async function openAsGuest(page: Page, address: string) {
  await page.goto(address);
  await waitForLogin(page);
  await forgetRenewal(page);
}

async function enterCode(page: Page, { phone }: Person) {
  await waitForLogin(page);
  // `isVisible` answers at once, so the wait above has to come first. Otherwise a form that is
  // still loading would count as missing.
  if (!(await phoneField(page).isVisible())) await loginButton(page).click();
  await phoneField(page).fill(phone);
  await page.getByRole('button', { name: 'Continue', exact: true }).click();
  await page.getByRole('textbox', { name: 'Verify code' }).fill('123456');
}

async function signIn(page: Page, person: Person) {
  await enterCode(page, person);
  // It isn't known here from which page the person signs in, so the text of whichever page appears
  // ends the wait.
  const [one, two, three] = pageNames.map(name => page.getByText(pages[name].text));
  await one.or(two).or(three).first().waitFor();
}

const logOut = (page: Page) => page.getByRole('button', { name: 'Log out' }).click();

/** Each load of a published page renews the token, with the cookie that the browser has now. */
async function checkCookie(page: Page) {
  const waitForRenewal = () =>
    page.waitForResponse(response => /auth-providers.*\/token/.test(response.url()));
  // The wait starts before the reload, because a response that arrives earlier than the wait would
  // be missed.
  const renewal = waitForRenewal();
  await page.reload();
  if ((await renewal).ok()) return;
  // the reload can interrupt a renewal, whose cookie arrives a moment later. Then the page tries again.
  assert.equal(
    (await waitForRenewal()).status(),
    200,
    'the cookie of the signed-in person is gone',
  );
}

journey(
  'who logs out on a slow line and closes the page is signed out',
  { path: pages.account.path, expectedErrors },
  async ({ page, services }) => {
    // The first address is on the published origin, the second is relative and stays on the origin
    // of the journey, so both ways to keep a session are covered.
    for (const address of [published(page) + pages.account.path, '/CHURCH/account']) {
      // Tabs of one context share cookies and localStorage, so a session that outlives this tab
      // would show up in `next`.
      const visit = await page.context().newPage();
      await openAsGuest(visit, address);
      await signIn(visit, evelyn);
      await waitForText(visit, 'Personal details');
      // the page still renews the token, and the response with the next cookie comes late
      const slow = { path: '*/auth-providers/*/token', actsFirst: true, delayMs: 2000, times: 1 };
      await control(services, 'POST', 'faults', slow);
      await visit.reload();
      await waitForText(visit, 'Personal details');
      // From here on an answer takes a second, so the sign-out can't be answered before the tab
      // closes 100 ms after the click.
      await control(services, 'POST', 'faults', { path: '*', delayMs: 1000 });
      // The handler neither continues nor aborts a request, so it hangs. A sign-out that first had
      // to load a script would get nowhere.
      await visit.route(/\.js$/, () => {}); // scripts that never arrive
      await logOut(visit);
      await visit.waitForTimeout(100);
      await visit.close();

      const next = await page.context().newPage();
      await next.goto(address);
      await waitForLogin(next);
      // The delayed answers get time to arrive. A cookie that one of them brings back would sign
      // the person in at the reload below.
      await next.waitForTimeout(2000);
      await control(services, 'DELETE', 'faults');
      await next.reload();
      await next.waitForLoadState('networkidle');
      await waitForLogin(next);
    }
  },
);

journey(
  'who signs in while the last sign-out is still on its way stays signed in',
  { path: pages.account.path, expectedErrors },
  async ({ page, services }) => {
    await openAsGuest(page, published(page) + pages.account.path);
    await signIn(page, evelyn);
    const slow = { path: '*/logout', actsFirst: true, delayMs: 4000 };
    await control(services, 'POST', 'faults', slow);
    await logOut(page);
    await signIn(page, marcus);
    // The sign-out started before the second sign-in, so after another full delay its answer has
    // arrived and could have done its harm to the new session.
    await page.waitForTimeout(slow.delayMs);
    await checkCookie(page);
    await page.getByText(marcus.shownPhone).first().waitFor();
  },
);

journey(
  'who signs in right after somebody has given up a sign-in stays signed in',
  { path: pages.account.path, expectedErrors },
  async ({ page, services }) => {
    await openAsGuest(page, published(page) + pages.account.path);
    const slow = { path: '*/codes/phone', actsFirst: true, delayMs: 4000, times: 1 };
    await control(services, 'POST', 'faults', slow);
    const request = page.waitForRequest(sent => sent.url().endsWith('/codes/phone'));
    await enterCode(page, evelyn);
    // The person leaves after the code is on its way. With `times: 1` that request uses up the
    // fault, and the sign-in of `marcus` isn't slowed down.
    await request;
    await page.getByText('Log in another way').click();
    await signIn(page, marcus);
    await page.waitForTimeout(slow.delayMs);
    await checkCookie(page);
    await page.getByText(marcus.shownPhone).first().waitFor();
  },
);

/** What can happen to the next request of a kind. */
const faults = [
  { path: '*/logout', delayMs: 1000 },
  { path: '*/logout', delayMs: 4000 },
  { path: '*/logout', delayMs: 4000, actsFirst: true },
  { path: '*/logout', status: 503 },
  { path: '*/logout', drop: true },
  { path: '*/token', delayMs: 2000 },
  { path: '*/token', delayMs: 2000, actsFirst: true },
  { path: '*/token', status: 503 },
  { path: '*/token', drop: true },
  { path: '*/user-info', delayMs: 3000 },
  { path: '*/codes/phone', delayMs: 1000 },
  { path: '*/codes/phone', delayMs: 3000, actsFirst: true },
  { path: '*/signed-in', delayMs: 3000 },
];

/** From so long after each change on, nothing of the last person may be left. */
const maxChangeMs = 2000;

/** Everything that is on the screen, or that the browser has stored. */
const readAll = (page: Page) =>
  page.evaluate(() => {
    // `innerText` doesn't contain what people have typed into fields, so the values are read
    // separately. Otherwise a leftover draft would go unnoticed.
    const fields = Array.from(document.querySelectorAll('input, textarea')) as HTMLInputElement[];
    return [
      document.body.innerText,
      ...fields.map(({ value }) => value),
      JSON.stringify({ ...localStorage, ...sessionStorage }),
    ].join('\n');
  });

for (const walk of walks(2)) {
  journey(
    `people use a computer in turn, at random, walk ${walk.seed}`,
    { path: '/favicon.ico', expectedErrors, viewport: { width: 1100, height: 900 }, walk },
    async ({ page: firstPage, services }) => {
      const { pick, log } = walk;
      // The published origin is listed twice, so an even choice takes it two times out of three.
      const origin = pick([
        published(firstPage),
        published(firstPage),
        new URL(firstPage.url()).origin,
      ]);
      log(`on ${origin}`);
      const context = firstPage.context();
      let page = firstPage;
      let user: Person | undefined;
      // The time of the last sign-in or sign-out. 0 means that there has been none, which `giveUp`
      // relies on.
      let changedAt = 0;
      const drafts: { by: Person; text: string }[] = [];

      function changeUser(next?: Person) {
        user = next;
        changedAt = Date.now();
      }

      // Opening a page is a check in itself: a signed-in person must get the page's own text, and
      // a guest the login.
      async function open(name: PageName) {
        log(`${user?.id ?? 'a guest'} opens the ${name}`);
        await page.goto(origin + pages[name].path);
        if (user) await page.getByText(pages[name].text).first().waitFor();
        else await waitForLogin(page);
      }

      async function openTab() {
        page = await context.newPage();
      }

      // The new tab comes first, so `page` already points to an open tab when the old one goes.
      async function closeTab() {
        const last = page;
        await openTab();
        await last.close();
      }

      async function disturb() {
        const fault = { ...pick(faults), times: 1 };
        log(`next: ${JSON.stringify(fault)}`);
        await control(services, 'POST', 'faults', fault);
      }

      /** Somebody enters a code, and leaves while the service checks it. */
      async function giveUp() {
        const [person, ms] = [pick(people), pick([0, 100, 500, 1000])];
        const exit = pick(['another way', 'reload', 'another page', 'close']);
        log(`${person.id} gives up a sign-in after ${ms} ms: ${exit}`);
        const slow = pick([{ path: '*/codes/phone', actsFirst: true }, { path: '*/signed-in' }]);
        await control(services, 'POST', 'faults', { ...slow, delayMs: 3000, times: 1 });
        // nobody has used the computer yet, so no renewal can be late
        if (!changedAt) await forgetRenewal(page);
        const request = page.waitForRequest(sent => sent.url().includes(slow.path.slice(1)));
        await enterCode(page, person);
        await request;
        // The longest pause is 1000 ms and the fault lasts 3000 ms, so the person leaves before
        // the answer.
        await page.waitForTimeout(ms);
        if (exit === 'another way') await page.getByText('Log in another way').click();
        else if (exit === 'reload') await page.reload();
        else if (exit === 'close') await closeTab();
        // After "close" the new tab is still blank, and the next step needs a page with a login.
        if (exit === 'close' || exit === 'another page') await open(pick(pageNames));
      }

      // Types a message without sending it. The number of the draft makes each text unique, such
      // as "Secret 0 of evelyn-hart".
      async function write(by: Person) {
        await open('conversations');
        const text = `Secret ${drafts.length} of ${by.id}`;
        log(`${by.id} writes “${text}”`);
        drafts.push({ by, text });
        await page.getByRole('textbox', { name: /^Message/ }).fill(text);
      }

      async function check() {
        // Leftovers are tolerated for 2000 ms after a change. If it was 500 ms ago, the wait is
        // 1500 ms; if it was long ago, 100 ms.
        const since = changedAt + maxChangeMs;
        await page.waitForTimeout(Math.max(100, since - Date.now()));
        for (const tab of context.pages()) {
          // A blank tab has no storage to read, and pages of another origin don't belong to this
          // walk.
          if (!tab.url().startsWith(origin)) continue;
          const found = await readAll(tab);
          // Matches two parts and a dot that no letter or digit follows, thus tokens with an empty
          // signature: "a.b." before a quote, but not "a.b.c".
          const tokens = Array.from(found.matchAll(/[\w-]+\.[\w-]+\.(?=\W)/g), ([token]) => token);
          // Tokens without a `sub` name nobody and are dropped. For a guest `user` is undefined,
          // so a single remaining holder fails the check.
          const holders = tokens.map(token => readToken(token)?.sub).filter(Boolean);
          assert.ok(
            holders.every(id => id === user?.id),
            `there is a token of ${holders.join()}`,
          );
          const secrets = [
            ...people.map(person => ({ by: person, text: person.shownPhone })),
            ...drafts,
          ];
          // `by` and `user` are both objects from `people`, so comparing them by identity works.
          // For a guest no secret is exempt.
          for (const { by, text } of secrets)
            assert.ok(by === user || !found.includes(text), `“${text}” is still there`);
        }
        const requests: any[] = await control(services, 'GET', 'requests');
        for (const { at, path, headers } of requests) {
          // Requests from before the deadline may still carry the last person's token, and so may
          // a sign-out at whatever time it arrives.
          if (Date.parse(at) < since || path.endsWith('/logout')) continue;
          const sender = readToken((headers.authorization ?? '').replace('Bearer ', ''))?.sub;
          assert.ok(!sender || sender === user?.id, `${sender} sends a request to ${path}`);
        }
      }

      await open(pick(pageNames));
      for (let turn = 0; turn < 3; turn++) {
        // After "makes room" the heir is still signed in and carries on in the next turn without a
        // new sign-in.
        const person = user ?? pick(people);
        if (!user) {
          if (pick([true, false])) await giveUp();
          if (pick([true, false])) await check();
          if (pick([true, false])) await disturb();
          log(`${person.id} signs in`);
          await signIn(page, person);
          changeUser(person);
        }
        if (pick([true, false])) await check();

        const errand = pick(['nothing', 'write', 'close', 'another tab', ...pageNames]);
        if (errand === 'write') await write(person);
        else if (errand === 'close') await closeTab();
        else if (errand === 'another tab') await openTab();
        else if (errand !== 'nothing') await open(errand as PageName);

        // The errand may have left a blank tab or another page, and the sign-out needs the account
        // page.
        await open('account');
        for (let count = pick([0, 1, 2]); count > 0; count--) await disturb();
        if (pick([true, false, false])) await open('account');
        const next = pick(['waits', 'closes the page', 'goes away', 'makes room', 'makes room']);
        log(`${person.id} logs out and ${next}`);
        await logOut(page);
        // The clock starts right after the click, not when the service has confirmed the sign-out.
        changeUser();
        if (next === 'waits') await check();
        else if (next !== 'makes room') await page.waitForTimeout(pick([100, 1000]));
        if (next === 'closes the page') await closeTab();
        if (next === 'closes the page' || next === 'goes away') await open(pick(pageNames));
        if (next === 'makes room') {
          // The choice can fall on the person who has just left, who must then be signed in as
          // well.
          const heir = pick(people);
          log(`${heir.id} signs in`);
          await signIn(page, heir);
          changeUser(heir);
          await check();
          // Unused faults go first, so that a failed renewal in `checkCookie` can be blamed on the
          // cookie.
          await control(services, 'DELETE', 'faults');
          // 4000 ms is the longest delay in `faults`, so the checks run both before and after late
          // answers.
          await page.waitForTimeout(pick([0, 4000]));
          if (origin === published(page)) await checkCookie(page);
          await check();
        }
      }
    },
  );
}
