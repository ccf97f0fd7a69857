import assert from 'node:assert/strict';
import { suite } from 'node:test';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './bench.ts';
import { command, control, handOverTokens } from './steps.ts';

/**
 * Whatever happens to the services, people soon have something to read, nothing turns for ever, and
 * one tap or the end of the trouble brings what they came for. Each journey starts all roots side by
 * side in one page, as they run in one phone.
 */

interface Row {
  /** What the shell starts the root with, besides the app. `{feeds}` is the address of the feeds. */
  props?: object;
  /** What people read once all is there. Roots without it have no screen. */
  reads?: string;
}

/** Every registered root has its row. */
const roots: Record<string, Row> = {
  Auth: { reads: 'Mobile phone number' },
  Blocks: { reads: 'Hosted Media Detail' },
  BlockPageEditor: { reads: 'Image Block Title' },
  Dev: { reads: 'Module Commands' },
  Gallery: { reads: 'KitAvatar' },
  BlockPage: { props: { url: '{feeds}/list/home' }, reads: 'Sunday Gathering' },
  Common: { props: { moduleCommand: { name: 'app_launch' } } },
  NativeShell: { props: { moduleCommand: { route: '/nowhere' } }, reads: "We can't find that..." },
  AuthRedirect: { props: { redirectUrl: '#' }, reads: 'Redirecting..' },
};

const slowness = 'every answer takes 10 seconds';
const signOut = 'somebody signs out midway';

/** What becomes of every request. The one that takes longest comes first. */
const troubles: Record<string, object> = {
  [slowness]: { delayMs: 10_000 },
  'the services are down': { drop: true },
  'the services fail': { status: 500 },
  'the services refuse everybody': { status: 401 },
  'answers break off': { status: 200, body: '{"id":' },
  'answers are empty': { status: 200, body: '' },
  [signOut]: { delayMs: 500 },
};

/** Starts all roots anew, in views of a phone's size one below the other. */
async function start(page: Page, { port }: RunningServices) {
  const feeds = `http://localhost:${port}/feeds/api/v1`;
  const launchProps = {
    appKey: 'CHURCH',
    rootAppKey: 'CHURCH',
    loginWithPhoneSupportedCountriesUrl: `${feeds}/login-with-phone-supported-countries`,
    captchaConfig: { end_user_auth: { site_key: 'stand-in' } },
  };
  const rows = JSON.parse(JSON.stringify(roots).replaceAll('{feeds}', feeds));
  await page.evaluate(
    ([launchProps, rows]) => {
      for (const [root, { props }] of Object.entries<Row>(rows)) {
        const rootTag = document.body.appendChild(document.createElement('div'));
        rootTag.id = root;
        // what a root lays over itself stays in its view
        rootTag.style = 'display: flex; height: 100%; contain: strict';
        const initialProps = { ...launchProps, ...props };
        window.shell.registry.runApplication(root, { rootTag, initialProps });
      }
    },
    [launchProps, rows],
  );
}

interface Look {
  /** Answers are still on their way. */
  mayLoad?: boolean;
  /** The trouble is over, so all has to be there. */
  isOver?: boolean;
}

/** What people would complain of, a line for each root. */
const findProblems = (page: Page, look: Look) =>
  page.evaluate(
    ({ roots, look }) =>
      Object.entries(roots).flatMap(([root, { reads }]) => {
        if (!reads) return [];
        const view = document.getElementById(root)!;
        const isLoading = Array.from(view.querySelectorAll('[role=progressbar]')).some(loader =>
          loader.checkVisibility({ opacityProperty: true }),
        );
        const text = view.innerText.trim();
        if (isLoading && !look.mayLoad) return `${root} still loads`;
        if (!text) return `${root} shows nothing`;
        if (!look.isOver) return [];
        if (!text.includes(reads)) return `${root} lacks “${reads}”`;
        const complaint = /.*(went wrong|could not|error).*/i.exec(text);
        return complaint ? `${root} still says “${complaint[0]}”` : [];
      }),
    { roots, look },
  );

async function allIsWell(page: Page, look: Look & { within: number }) {
  const end = Date.now() + look.within;
  let problems = await findProblems(page, look);
  while (problems.length && Date.now() < end) {
    await page.waitForTimeout(100);
    problems = await findProblems(page, look);
  }
  if (!problems.length) return;
  await page.locator(`#${problems[0].split(' ')[0]}`).scrollIntoViewIfNeeded(); // for the picture
  assert.deepEqual(problems, []);
}

/** One tap in each root that offers it. */
const tryAgain = (page: Page) =>
  page.evaluate(() => {
    for (const button of Array.from(document.querySelectorAll('button'))) {
      if (/^(Retry|Try Again)$/.test(button.innerText.trim())) button.click();
    }
  });

const isReady = (page: Page) => page.getByText('Module Commands').waitFor();

async function goThrough(trouble: string, page: Page, services: RunningServices) {
  await control(services, 'POST', 'faults', { path: '*', ...troubles[trouble] });
  if (trouble === signOut) await handOverTokens(page, 'evelyn-hart');
  await start(page, services);
  if (trouble === signOut) {
    await page.waitForTimeout(700);
    await command(page, { name: 'logout' });
  }
  await allIsWell(page, { within: 10_000, mayLoad: trouble === slowness });

  await control(services, 'DELETE', 'faults');
  await tryAgain(page);
  await allIsWell(page, { within: 20_000, isOver: true });
  assert.equal(await page.getByText('Evelyn').count(), 0);
}

const visits = [
  { device: 'ios', isKnown: false, who: 'somebody with a new phone' },
  { device: 'ios', isKnown: true, who: 'somebody who was here before' },
  { device: 'web', isKnown: false, who: 'somebody in a browser' },
];

suite('in a storm', { concurrency: 8 }, () => {
  for (const trouble of Object.keys(troubles)) {
    for (const { device, isKnown, who } of visits) {
      journey(
        `${trouble}, for ${who}`,
        {
          path: `/?device=${device}&root=Dev`,
          expectedErrors: /Failed to load resource|Unleash/,
        },
        async ({ page, services }) => {
          await isReady(page);
          if (isKnown) {
            await start(page, services);
            await allIsWell(page, { within: 20_000, isOver: true });
            await page.waitForLoadState('networkidle'); // by then all is stored
            await page.reload();
            await isReady(page);
          }
          await goThrough(trouble, page, services);
        },
      );
    }
  }
});

journey('every root goes through the storm', { path: '/?device=web&root=Dev' }, async bench => {
  await isReady(bench.page);
  const registered: string[] = await bench.page.evaluate(() => window.shell.registry.getAppKeys());
  const withoutRow = registered.filter(root => root !== 'Specimens' && !roots[root]);
  assert.deepEqual(withoutRow, [], 'each root needs a row in the table above');
});
