/*
 * Drives a block page in a browser: each journey opens it through the URL with its props as JSON,
 * waits for what a user would see and then checks what the page did. The journeys start at
 * `about:blank`, so that listeners and faults can be in place before a page loads. Waits for
 * visible text or requests set the order of the steps. Checks with `count()` don't wait, so a
 * check that something is absent has to follow a wait which proves that the page has caught up.
 */
import assert from 'node:assert/strict';

import type { RunningServices } from '../standins/services/server.ts';
import { journey, type Setup } from './journey.ts';
import { actions, control, signIn, waitForText } from './steps.ts';

/**
 * Loads the page anew each time, so nothing in the memory of the old page survives, only what the
 * browser has stored. The props are encoded because texts contain `%`, quotes and spaces, which
 * would break the query. `appKey` comes first, so a test can replace it.
 */
const open = ({ page }: Setup, props: object, device = 'ios') =>
  page.goto(
    `/?device=${device}&root=BlockPage&props=${encodeURIComponent(
      JSON.stringify({ appKey: 'CHURCH', ...props }),
    )}`,
  );

const text = (props: object) => ({ type: 'text', props });

const home = ({ port }: RunningServices) => ({
  url: `http://localhost:${port}/feeds/api/v1/list/home`,
});

journey(
  'a volunteer sees when she serves, even while the service fails or the phone is offline',
  { path: 'about:blank', expectedErrors: /500|ERR_CONNECTION_REFUSED|Failed to fetch/ },
  async setup => {
    const { page, services } = setup;
    await open(setup, home(services));
    await waitForText(page, 'No upcoming events');
    await signIn(page, 'evelyn-hart');
    await waitForText(page, 'Sunday service');
    await waitForText(page, '1 request');
    // Has to come after the two waits above. Before the schedule is shown, the count would be 0 in
    // any case.
    assert.equal(await page.getByText('Evening prayer').count(), 0, 'she has declined that one');

    await page.getByRole('button', { name: 'View schedule' }).click();
    assert.deepEqual(await actions(page), [{ handler: 'schedule', theme: 'light' }]);
    await page.evaluate(() => window.shell.bridge.dismiss());

    // Without `times` the fault stays for the rest of the journey. As `open` then loads a new
    // page, the service can't be the source of the text that is awaited next.
    await control(services, 'POST', 'faults', { path: '/zedoz-proxy/*', status: 500 });
    await open(setup, home(services));
    await waitForText(page, 'Sunday service');
    // From here on nothing answers at the port, so requests end with a refused connection instead
    // of status 500. `expectedErrors` covers both.
    await services.close();
    await open(setup, home(services));
    await waitForText(page, 'Sunday service');
  },
);

journey(
  '"No upcoming events" never appears while the schedule of a user is unknown',
  { path: 'about:blank', expectedErrors: /500/ },
  async setup => {
    const { page, services } = setup;
    const requests = '/zedoz-proxy/*';
    await open(setup, home(services));
    await waitForText(page, 'No upcoming events');

    // her schedule loads slowly, and another user signs in meanwhile
    await control(services, 'POST', 'faults', { path: requests, delayMs: 2000, times: 1 });
    // Starts to listen before the sign-in, because a request that is sent earlier would be missed.
    // Awaiting it afterwards ensures that Evelyn's request has used up the one delay, so the
    // requests of Marcus are answered at once.
    const request = page.waitForRequest(/assignments/);
    await signIn(page, 'evelyn-hart');
    await request;
    await signIn(page, 'marcus-bell');
    await waitForText(page, '3 requests');
    // The wait of 2500 ms is longer than the delay of 2000 ms, so the late response has arrived by
    // now and would have replaced the schedule of Marcus if the page had accepted it.
    await page.waitForTimeout(2500);
    assert.equal(await page.getByText(/^Soup supper/).count(), 0);

    await control(services, 'POST', 'faults', { path: requests, status: 500 });
    await signIn(page, 'sofia-reyes');
    // The text of the previous user has to go first. The button then shows that the page has
    // settled for Sofia, whose schedule failed to load, and only then does the count of 0 mean
    // something.
    await page.getByText('Sunday service, North Campus').waitFor({ state: 'detached' });
    await page.getByRole('button', { name: 'View schedule' }).waitFor();
    assert.equal(await page.getByText('No upcoming events').count(), 0);
  },
);

// `as const` keeps each pair a tuple. Otherwise `viewport` could also be a string for the
// compiler.
for (const [screen, viewport] of [
  ['phone', { width: 390, height: 844 }],
  ['desktop', { width: 1280, height: 900 }],
] as const) {
  journey(
    `a Bible reference opens its verses in a sheet, which leads on to the chapter (${screen})`,
    { path: 'about:blank', viewport },
    async setup => {
      const { page } = setup;
      // Each `%{…}%` holds JSON that `format` turns into readable text: the date becomes "April
      // 19, 2020", both passages become one link, and the speakers are split at the comma. The
      // space after "Brandt" is there on purpose: the action below must carry the name without it.
      const content =
        '%{"date":{"value":"2020-04-19T14:00:00Z"}}% • %{"scriptures":{"value":"Ps 23:1; 1 Cor 13:4-7"}}% • %{"speaker":{"value":"Ruth, Samuel Brandt "}}%';
      await open(setup, { data: { blocks: [text({ content, format: true })] } });
      await waitForText(page, 'April 19, 2020');

      await page.getByRole('link', { name: 'Ps 23:1; 1 Cor 13:4-7' }).click();
      const sheet = page.getByRole('dialog');
      await sheet.getByRole('heading', { name: '1 Corinthians 13:4–7' }).waitFor();
      await sheet.getByRole('link', { name: 'Read full chapter' }).last().click();
      await sheet.getByText(/^When I was a child/).waitFor();
      await sheet.getByRole('link', { name: 'Back to 1 Corinthians 13:4–7' }).first().click();
      await sheet.getByRole('heading', { name: 'Psalm 23:1' }).waitFor();
      await sheet.getByRole('button', { name: 'Close' }).click();
      await sheet.waitFor({ state: 'detached' });

      // Uses the keyboard, so the speaker has to be a link that can take the focus.
      await page.getByRole('link', { name: 'Samuel Brandt' }).press('Enter');
      const [search] = await actions(page, 1);
      assert.deepEqual(search.moduleCommand, {
        name: 'navigate_result',
        data: { title: 'Samuel Brandt', type: 'speaker', value: 'Samuel Brandt' },
      });
    },
  );
}

/** Large parts of the app, each with a text that only its script contains. */
const largeParts = {
  html: /TRenderEngineProvider/,
  parser: /match_passages/,
  bible: /umo:kit:component:KitScripture/,
};

journey('large scripts load when they are first needed', { path: 'about:blank' }, async setup => {
  const { page } = setup;
  // Collects promises, since the listener can't wait for the bodies. The list grows over both page
  // loads, so the second check also sees the scripts of the first.
  const scripts: Promise<string>[] = [];
  page.on('response', response => {
    if (response.url().endsWith('.js')) scripts.push(response.text());
  });
  const findLoadedParts = async () => {
    const code = (await Promise.all(scripts)).join();
    // Keeps the order of `largeParts`, whatever order the scripts arrived in, so the result can be
    // compared with its keys.
    return Object.entries(largeParts).flatMap(([name, pattern]) =>
      pattern.test(code) ? [name] : [],
    );
  };

  await open(setup, { data: { blocks: [text({ content: 'Good morning' })] } }, 'web');
  await waitForText(page, 'Good morning');
  assert.deepEqual(await findLoadedParts(), []);

  const content = '%{"scriptures":{"value":"Psalm 133"}}%';
  await open(setup, { data: { blocks: [text({ content, format: true })] } }, 'web');
  await page.getByRole('link', { name: 'Psalm 133' }).click();
  await page.getByText(/^Behold, how good/).waitFor();
  assert.deepEqual(await findLoadedParts(), Object.keys(largeParts));
});

journey(
  'links in HTML texts open web pages, but never run scripts',
  { path: 'about:blank' },
  async setup => {
    const { page } = setup;
    // Browsers drop leading spaces and line breaks inside an address before they read its scheme,
    // so the second one is a `javascript:` address too.
    const attacks = [
      'javascript:document.title="Taken"',
      ' java\nscript:alert(1)',
      'data:text/html,x',
    ]
      .map((href, index) => `<a href='${href}'>Prize ${index}</a>`)
      .join(' ');
    const content = `<p>${attacks}</p><p>See <a href="https://church.example">our page</a></p><p>3</p><p>4</p>`;
    await open(setup, { data: { blocks: [text({ content, html: true })] } }, 'web');

    await page.getByRole('link', { name: 'our page' }).waitFor();
    await page.getByText('Prize 0').click();
    await page.getByText('Prize 2').click({ modifiers: ['Control'] });
    // An `a` without `href` doesn't have the role of a link. One entry in this list therefore
    // means that the three others have lost their addresses, though their texts are still shown.
    const links = await page
      .getByRole('link')
      .evaluateAll(all => all.map(a => a.getAttribute('href')));
    assert.deepEqual(links, ['https://church.example']);
    assert.notEqual(await page.title(), 'Taken');

    await page.getByRole('button', { name: 'More' }).click();
    await page.getByRole('button', { name: 'Less' }).click();
  },
);

journey(
  'an embedded page sets its height and dispatches actions, but a hostile one can’t do harm',
  { path: 'about:blank', expectedErrors: /attempt to initiate navigation/ },
  async setup => {
    const { page, services } = setup;
    // Both pages get the same props, so any difference in what they achieve comes from how the app
    // treats their messages.
    const embed = (name: string) => {
      const url = `${services.origin}/embedded/${name}`;
      return { type: 'browser', props: { url, fitContent: true, actionDispatch: true } };
    };
    await open(setup, { data: { blocks: [embed('expired-domain'), embed('prayer-wall')] } });
    // These locators search again at each use. That is why `hostile` still works after the second
    // `open`, where its frame is the only one.
    const [hostile, friendly] = [0, 1].map(index => page.frameLocator('iframe').nth(index));
    const heights = () =>
      page.locator('iframe').evaluateAll(all => all.map(frame => frame.clientHeight));

    await friendly.getByText('For rain').waitFor();
    await hostile.getByRole('button', { name: 'Claim your prize' }).click();
    const [, before] = await heights();
    await friendly.getByRole('button', { name: /^Add/ }).click();
    // The function runs in the page and can't see variables of the test, so the old height is
    // passed as an argument.
    await page.waitForFunction(
      before => document.querySelectorAll('iframe')[1].clientHeight > before,
      before,
    );
    assert.equal((await heights())[0], 140);

    await friendly.getByRole('button', { name: 'Watch the service' }).click();
    await page.waitForFunction(() =>
      window.shell.calls.some(({ name }: any) => name === 'dispatchAction'),
    );
    // Compares the whole list: the earlier press in the hostile page must not have added an
    // action.
    assert.deepEqual(await actions(page), [
      { handler: 'nativeShell', moduleCommand: { route: '/live/sunday' } },
    ]);

    // in a browser, the actions of the hostile page would open another address
    await open(setup, { data: { blocks: [embed('expired-domain')] } }, 'web');
    await hostile.getByRole('button', { name: 'Claim your prize' }).click();
    // Nothing visible tells that a navigation did not happen, so the page gets half a second to go
    // wrong.
    await page.waitForTimeout(500);
    assert.match(page.url(), /root=BlockPage/);
    assert.notEqual(await page.title(), 'Taken over');
  },
);
