import assert from 'node:assert/strict';
import { availableParallelism } from 'node:os';
import { suite } from 'node:test';

import type { Page, Request } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { type RootRow, rootTable } from '../standins/shell/rootTable.ts';
import { journey, type Setup } from './journey.ts';
import { actions, command, control, handOverTokens } from './steps.ts';
import { type Walk, walks } from './walk.ts';

/**
 * Tests what people see while the services are slow or fail. No screen may stay empty or load for
 * ever, and when the services work again, every screen shows its content after at most one press on
 * "Retry". All roots start together in one page, because they also share one process on a phone, and
 * because each start of a page takes seconds.
 */

interface Root extends RootRow {
  /** For a second row of the same root. Default: the name of the row. */
  root?: string;
}

const opened = (route: string) => ({ root: 'NativeShell', props: { moduleCommand: { route } } });

const ofStandIns = ['Specimens', 'WebApp'];

/** All registered roots, and important screens of theirs. */
const roots: Record<string, Root> = {
  ...Object.fromEntries(Object.entries(rootTable).filter(([name]) => !ofStandIns.includes(name))),
  NotFound: { ...opened('/nowhere'), text: "We can't find that..." },
  Speakers: {
    root: 'Search',
    props: { moduleCommand: { name: 'navigate_browse', tagType: 'speaker' } },
    text: 'Priya Nair',
  },
  LiveChat: { ...opened('/live/sunday-gathering'), text: 'Be a part of the conversation' },
  Pledges: { ...opened('/account/giving/pledges'), text: 'Log in to your giving account' },
  MediaSeries: { ...opened('/media/l/waters5'), text: 'Through the Valley' },
  AuthRedirect: { props: { redirectUrl: '#' }, text: 'Redirecting..' },
};

const slowServices = 'every response takes 10 seconds';
const signOut = 'the user signs out while the screens load';
const refusal = 'every response is a 401';

/** Whoever is refused even a new token is signed out. */
const endsSession = [signOut, refusal];

/** The fault for all requests in each outage. The slowest test comes first, to save time. */
const outages: Record<string, object> = {
  [slowServices]: { delayMs: 10_000 },
  'the services are down': { drop: true },
  'every response is a 500': { status: 500 },
  [refusal]: { status: 401 },
  'every response is cut off': { status: 200, body: '{"id":' },
  'every response is empty': { status: 200, body: '' },
  [signOut]: { delayMs: 500 },
};

/** Starts these roots in one page. Each has a view of a phone's size, one below the other. */
async function start(page: Page, { port }: RunningServices, roots: Record<string, Root>) {
  const feeds = `http://localhost:${port}/feeds/api/v1`;
  const launchProps = {
    appKey: 'CHURCH',
    rootAppKey: 'CHURCH',
    loginWithPhoneSupportedCountriesUrl: `${feeds}/login-with-phone-supported-countries`,
    captchaConfig: { end_user_auth: { site_key: 'stand-in' } },
  };
  const rootsWithUrls = JSON.parse(JSON.stringify(roots).replaceAll('{feeds}', feeds));
  await page.evaluate(
    ([launchProps, roots]) => {
      for (const [name, { root = name, props, example }] of Object.entries<Root>(roots)) {
        const isForPhones = name === 'CarPlay' && document.documentElement.dataset.phone !== 'ios';
        if (isForPhones) continue;
        const rootTag = document.body.appendChild(document.createElement('div'));
        rootTag.id = name;
        // `contain` keeps the overlays of a root inside its view
        rootTag.style = 'display: flex; height: 100%; contain: strict';
        const initialProps = { ...launchProps, ...props, ...example };
        window.shell.registry.runApplication(root, { rootTag, initialProps });
      }
    },
    [launchProps, rootsWithUrls],
  );
}

interface Expectations {
  /** By the ids of their views. */
  screens: Record<string, Root>;
  /** Allows screens that are still loading. */
  mayLoad?: boolean;
  /** Requires the loaded content, without any error message. */
  mustBeLoaded?: boolean;
}

/** Returns one line for each root whose screen doesn't meet the expectations. */
async function findProblems(page: Page, expectations: Expectations): Promise<string[]> {
  try {
    return await checkScreens(page, expectations);
  } catch (error) {
    // the pages for donors load anew after a sign-out
    if (!String(error).includes('Execution context was destroyed')) throw error;
    await page.waitForLoadState('domcontentloaded');
    return findProblems(page, expectations);
  }
}

const checkScreens = (page: Page, { screens, ...expectations }: Expectations) =>
  page.evaluate(
    ({ screens, expectations }) =>
      Object.entries(screens).flatMap(([name, { text }]) => {
        if (!text) return [];
        const view = document.getElementById(name)!;
        const { bottom } = view.getBoundingClientRect();
        const isLoading = Array.from(
          view.querySelectorAll('[role=progressbar]:not([aria-valuenow])'),
        ).some(
          loader =>
            loader.checkVisibility({ opacityProperty: true }) &&
            loader.getBoundingClientRect().top < bottom, // below are the next pages of a list
        );
        const visibleText = view.innerText.trim();
        if (isLoading && !expectations.mayLoad) return `${name} is still loading`;
        if (!visibleText) return `${name} is empty`;
        if (!expectations.mustBeLoaded) return [];
        if (!visibleText.includes(text)) return `${name} doesn't show “${text}”`;
        const error = /.*(went wrong|could not|error).*/i.exec(visibleText);
        return error ? `${name} still shows “${error[0]}”` : [];
      }),
    { screens, expectations },
  );

/** The requests of each page that have no response yet. */
const openRequests = new WeakMap<Page, Set<Request>>();

function watchRequests(page: Page) {
  const requests = new Set<Request>();
  openRequests.set(page, requests);
  page.on('request', request => requests.add(request));
  page.on('requestfinished', request => requests.delete(request));
  page.on('requestfailed', request => requests.delete(request));
}

const isLoading = (page: Page, ...types: string[]) =>
  [...openRequests.get(page)!].some(request => types.includes(request.resourceType()));

/**
 * Waits until the requests of an outage have ended, but at most ten seconds. If one of them failed
 * later, its screen would need another press on "Retry".
 */
async function waitForResponses(page: Page) {
  let idleChecks = 0;
  for (let check = 0; check < 100 && idleChecks < 3; check++) {
    await page.waitForTimeout(100);
    idleChecks = isLoading(page, 'fetch', 'xhr') ? 0 : idleChecks + 1;
  }
}

/**
 * Lets a page wait, and returns how many seconds have passed for it. While it only waits for its own
 * timers, its clock runs ahead. On a busy machine responses and scripts take longer: scripts don't
 * count at all.
 */
async function passTime(page: Page) {
  await page.waitForTimeout(100);
  if (isLoading(page, 'script')) return 0;
  if (isLoading(page, 'fetch', 'xhr')) return 0.1;
  await page.clock.runFor(400);
  return 0.5;
}

/** Lets a little more than a minute pass, in which many screens load anew. */
async function passMinute(page: Page) {
  for (let seconds = 0; seconds < 65; seconds += 5) {
    await page.waitForTimeout(200); // responses arrive
    await page.clock.runFor(5000);
  }
}

/** Waits until all screens meet the expectations. */
async function waitForScreens(
  page: Page,
  { seconds, screens, ...expectations }: Expectations & { seconds: number },
) {
  let secondsLeft = seconds;
  let problems = await findProblems(page, { screens, ...expectations });
  while (problems.length && secondsLeft > 0) {
    secondsLeft -= await passTime(page);
    // a slow screen can be empty again while its next part loads: it must show something only once
    if (expectations.mayLoad) screens = pick(screens, problems.map(rootOf));
    problems = await findProblems(page, { screens, ...expectations });
  }
  if (!problems.length) return;
  // shows the first root with a problem in the screenshot
  await page.locator(`#${rootOf(problems[0])}`).scrollIntoViewIfNeeded();
  assert.deepEqual(problems, []);
}

const rootOf = (problem: string) => problem.split(' ')[0];

const pick = (screens: Record<string, Root>, names: string[]) =>
  Object.fromEntries(names.map(name => [name, screens[name]]));

/** Presses all "Retry" buttons. */
const retry = (page: Page) =>
  page.evaluate(() => {
    for (const button of Array.from(document.querySelectorAll('button'))) {
      if (/^(Retry|Try Again)$/.test(button.innerText.trim())) button.click();
    }
  });

/** Waits until the page in which the roots will start is ready. */
const waitForStart = (page: Page) => page.getByText('Module Commands').waitFor();

async function testOutage(
  outage: string,
  { page, services }: Setup,
  screens: Record<string, Root>,
  open: () => Promise<unknown>,
) {
  await control(services, 'POST', 'faults', { path: '*', ...outages[outage] });
  if (outage === signOut) await handOverTokens(page, 'evelyn-hart');
  await open();
  if (outage === signOut) {
    await page.waitForTimeout(700);
    await command(page, { name: 'logout' });
  }
  await waitForScreens(page, { screens, seconds: 10, mayLoad: outage === slowServices });
  if (outage !== slowServices) await waitForResponses(page);

  await control(services, 'DELETE', 'faults');
  await retry(page);
  await waitForScreens(page, { screens, seconds: 20, mustBeLoaded: true });
  if (outage === signOut) assert.equal(await page.getByText('Evelyn').count(), 0);
}

interface WebPage {
  /** A text that the loaded page contains. */
  text: string;
  /** The text for guests, if the page is only for members. */
  guestText?: string;
}

const guestText = 'Log in to your giving account';

/** Pages of the web app. */
const webPages: Record<string, WebPage> = {
  '/grace/account': { text: 'Evelyn Hart • 3/', guestText },
  '/grace/account/giving/pledges/evelyn-roof': { text: 'Given • $400.00', guestText },
  '/grace/give': { text: 'Give to Grace Church' },
  '/grace/give/c/new-roof': { text: 'Make a pledge' },
};

const expectedErrors = /Failed to load resource|Unleash/;

/** Tests an outage with a clock that can run ahead. The journey opens its pages itself. */
function outageJourney(name: string, steps: (setup: Setup) => Promise<void>, walk?: Walk) {
  journey(name, { path: 'about:blank', expectedErrors, walk }, async setup => {
    watchRequests(setup.page);
    await setup.page.clock.install();
    await steps(setup);
  });
}

/** What a filter or a gateway answers in the place of a service. */
const networkAnswers = [
  ...[401, 403, 404].map(status => ({ status, body: '<html>Blocked by your school</html>' })),
  { status: 403, body: 'Access denied' },
  { status: 404, body: '404 page not found' },
];

/** A text that members read in place of that for guests. */
const memberTexts: Record<string, string> = {
  Account: 'Evelyn Hart',
  Auth: 'Evelyn Hart',
  Chat: 'Young Families',
  LiveChat: 'people',
  Pledges: 'A new roof',
  Schedule: 'Evening prayer',
};

/** These also show what the device has stored when the app starts anew. */
const storedPages = ['BlockPage', 'DynamicMedia', 'Bible', 'MediaSeries', 'Events'];

/** What only a service may say. */
const verdicts =
  /log in|sign in|exist|not found|can't find|no longer|deleted|invalid|expired|unavailable(?! right now)/i;

/** All that is visible, in lines. */
const readLines = async (page: Page) =>
  (await page.locator('body').innerText()).split('\n').map(line => line.trim());

/** The sign-in service knows the session, so that it can renew the tokens. */
async function signInWithSession({ page, services }: Pick<Setup, 'page' | 'services'>) {
  await handOverTokens(page, 'evelyn-hart');
  const stored = await page.waitForFunction(() => localStorage['protected:refresh_token']);
  const session = { id: 'hers', person: 'evelyn-hart', refresh_token: await stored.jsonValue() };
  await control(services, 'PATCH', 'data', { sessions: [session] });
}

/** Comes back to the app after another one. */
const returnToApp = (page: Page) =>
  page.evaluate(() => {
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

/** Lets people use their pages while a network answers in place of one service, or of all. */
async function testNetwork({ page, services }: Setup, walk: Walk) {
  const isMember = walk.seed % 2 === 1;
  const screens = Object.fromEntries(
    Object.entries(roots).map(([name, root]) => [
      name,
      isMember && memberTexts[name] ? { ...root, text: memberTexts[name] } : root,
    ]),
  );
  await page.goto('/?device=ios&root=Dev');
  await waitForStart(page);
  if (isMember) await signInWithSession({ page, services });
  await start(page, services, roots);
  await waitForScreens(page, { screens, seconds: 20, mustBeLoaded: true });
  await waitForResponses(page);
  const requests: { path: string }[] = await control(services, 'GET', 'requests');
  const paths = new Set(requests.map(({ path }) => `/${path.split('/')[1]}/*`));
  const known = new Set(await readLines(page));

  const fault = { path: walk.pick(['*', '*', ...[...paths].sort()]), ...walk.pick(networkAnswers) };
  walk.log(`${isMember ? 'a member' : 'a guest'}, ${JSON.stringify(fault)}`);
  await control(services, 'POST', 'faults', fault);
  let { length } = await actions(page);
  let kept = Object.keys(screens);
  for (let minute = 0; minute < 4; minute++) {
    const step = walk.pick(['wait', 'return', 'retry', 'restart']);
    walk.log(step);
    if (step === 'return') await returnToApp(page);
    if (step === 'retry') await retry(page);
    if (step === 'restart') {
      await page.reload();
      await waitForStart(page);
      await start(page, services, roots);
      kept = storedPages;
      length = 0;
    }
    await passMinute(page);
    const problems = await findProblems(page, { screens: pick(screens, kept), mustBeLoaded: true });
    assert.deepEqual(
      problems.filter(problem => problem.includes("doesn't show")),
      [],
    );
    const lines = await readLines(page);
    const news = lines.filter(line => verdicts.test(line) && !known.has(line));
    assert.deepEqual(news, []);
    const commands = (await actions(page)).slice(length);
    assert.deepEqual(
      commands.filter(({ handler }) => handler === 'appUser'),
      [],
    );
  }

  await control(services, 'DELETE', 'faults');
  await retry(page);
  await waitForScreens(page, { screens, seconds: 70, mustBeLoaded: true });
}

const setUpKiosk = { name: 'setup', app_key: 'CHURCH', long_code: 'grace-7c1f0d52-setup' };

/** The same for a kiosk with a passcode, between its visitors and its staff. */
async function testKioskNetwork({ page, services }: Setup, { pick, log }: Walk) {
  const props = JSON.stringify({ moduleCommand: setUpKiosk });
  await page.goto(`/?device=ios&root=CheckInKiosk&props=${props}`);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click();
  await press('Start check-in mode');
  await page.getByText('Touch to check in').waitFor();
  await page.goto('/?device=ios&root=CheckInKiosk');
  const passcode = page.getByText('Enter your kiosk passcode');
  await passcode.waitFor();
  const readSetUp = () =>
    page.evaluate(() =>
      ['check_in_app_key', 'assigned-kiosk', 'kiosk-is-locked'].map(key => localStorage[key]),
    );
  const setUp = await readSetUp();

  // some networks have JSON of their own
  const answer = pick([...networkAnswers, { status: 200, body: { blocked: true } }]);
  const path = pick(['*', '/check-in/*', '/check-in/v1/unlock-codes', '/events/*']);
  const fault = { path, ...answer };
  log(JSON.stringify(fault));
  await control(services, 'POST', 'faults', fault);
  for (let minute = 0; minute < 4; minute++) {
    const step = pick(['wait', 'restart', 'end the token', 'enter the passcode', 'go to the hub']);
    log(step);
    if (step === 'restart') await page.reload();
    if (step === 'go to the hub') await page.goto('/kiosk-manager');
    if (step === 'enter the passcode') await page.keyboard.type('1111');
    if (step === 'end the token')
      await page.evaluate(() => {
        localStorage.check_in_access_token_expires_at = new Date().toISOString();
      });
    await passMinute(page);
    assert.deepEqual(await readSetUp(), setUp);
    assert.equal(await page.getByText(/Start check-in mode|Invalid/).count(), 0);
  }

  await control(services, 'DELETE', 'faults');
  await passMinute(page);
  await page.goto('/kiosk-manager');
  await passcode.waitFor();
  await page.keyboard.type('2468');
  await page.getByText('Start check-in mode').waitFor();
}

suite('during an outage', { concurrency: availableParallelism() }, () => {
  for (const outage of Object.keys(outages)) {
    outageJourney(`${outage}, on a phone`, async setup => {
      const { page, services } = setup;
      const open = () => start(page, services, roots);
      await page.goto('/?device=ios&root=Dev');
      await waitForStart(page);
      await testOutage(outage, setup, roots, open);

      // the phone isn't new any more: it has the data that loaded after the outage
      await page.waitForLoadState('networkidle');
      await page.reload();
      await waitForStart(page);
      await testOutage(outage, setup, roots, open);
    });

    outageJourney(`${outage}, in a browser`, async setup => {
      const { page, services } = setup;
      await page.goto('/?device=web&root=Dev');
      await waitForStart(page);
      await testOutage(outage, setup, roots, () => start(page, services, roots));
    });

    for (const [path, { text, guestText }] of Object.entries(webPages)) {
      outageJourney(`${outage}, at ${path}`, async setup => {
        const { page } = setup;
        if (guestText || outage === signOut) {
          await page.goto(path);
          await page
            .getByText(guestText ?? text)
            .first()
            .waitFor();
        }
        if (guestText) {
          await handOverTokens(page, 'evelyn-hart');
          await page.getByText(text).first().waitFor();
        }
        const root = { text: (endsSession.includes(outage) && guestText) || text };
        await testOutage(outage, setup, { root }, () => page.goto(path));
      });
    }
  }

  const answers = 'a network answers in the place of services';
  for (const walk of walks(2))
    outageJourney(`${answers}, walk ${walk.seed}`, setup => testNetwork(setup, walk), walk);
  for (const walk of walks(4))
    outageJourney(
      `${answers} of a kiosk, walk ${walk.seed}`,
      setup => testKioskNetwork(setup, walk),
      walk,
    );
});

journey('every root is part of these tests', { path: '/?device=web&root=Dev' }, async setup => {
  await waitForStart(setup.page);
  const registered: string[] = await setup.page.evaluate(() => window.shell.registry.getAppKeys());
  const missing = registered.filter(name => !ofStandIns.includes(name) && !roots[name]);
  assert.deepEqual(missing, [], 'add each new root to `standins/shell/rootTable.ts`');
});
