/*
 * Follows sermons and series in a browser and in the app: playing and resuming, links and "Back",
 * saved progress, and failures of the services. Pages of the web app get their user through
 * `handOverTokens`, those of the app through `signIn`. Videos really play during the steps, so
 * positions are compared with ranges or patterns, not with exact seconds. A fault set through
 * `control` lasts until it is deleted, unless `times` limits it, and the log of requests shows
 * what was saved.
 */
import assert from 'node:assert/strict';

import type { Locator, Page } from 'playwright-core';

import { journey } from './journey.ts';
import {
  actions,
  command,
  control,
  handOverTokens,
  scrollUntil,
  signIn,
  waitForText,
} from './steps.ts';

const onPhone = (route: string) =>
  `/?device=ios&root=NativeShell&props=${JSON.stringify({ moduleCommand: { route } })}`;

/**
 * `exact` affects plain strings, so "Play" doesn't match "Play: Through the Valley". Playwright
 * ignores it for patterns, which therefore need their own `^` and `$`.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

/** Waits until the page plays a video at this second or a little later. */
const waitForPosition = (page: Page, second: number) =>
  page.waitForFunction(second => {
    const position = document.querySelector('video')?.currentTime ?? 0;
    return position > second && position < second + 10;
  }, second);

/** Opens a sermon from the rows below another one. */
async function openRelated(page: Page, title: string) {
  await page.getByRole('link', { name: title }).first().click();
  // The title of the document shows that the new page is in place. Without this wait, the next
  // step could still act on the old one.
  await page.waitForFunction(title => document.title.startsWith(title), title);
}

journey(
  'a nurse watches a part of a sermon in a browser, and the rest in the app',
  { path: 'about:blank' },
  async ({ page }) => {
    await page.goto('/grace/media/d/table23-a-table-prepared');
    await handOverTokens(page, 'evelyn-hart');
    await press(page, 'Resume from 15:00');
    await waitForPosition(page, 901);

    // she closes the page without a pause, and goes on in the app
    await page.goto(onPhone('/media/d/table23'));
    await signIn(page, 'evelyn-hart');
    // The exact second depends on how long the video ran in the browser, so 15:00 to 15:09 are
    // accepted.
    await press(page, /^Resume from 15:0\d$/);
    const [resumed] = await actions(page, 1);
    assert.equal(resumed.handler, 'video');
    // The lower limit excludes exactly 15:00, the place before this journey. So the seconds played
    // in the browser must have been saved, although she never paused.
    assert.ok(resumed.positionMsec > 900_000 && resumed.positionMsec < 960_000);
  },
);

journey(
  'a friend’s link leads to the sermon, its series and the next sermon',
  {
    path: '/grace/media/d/pathway-right-paths?autoplay&t=61',
    viewport: { width: 1280, height: 900 },
  },
  async ({ page }) => {
    await waitForPosition(page, 61);

    await page.getByText('More from Still Waters').click();
    await waitForText(page, 'Five mornings with Psalm 23');
    await press(page, /^Play: Through the Valley/);
    // The next sermon has to start at its own beginning, not at the minute that the last one had
    // reached.
    await waitForPosition(page, 0);

    // two sermons that link to each other: "Back" leads through all pages in turn
    await openRelated(page, 'Right Paths');
    await openRelated(page, 'Through the Valley');
    // The visits were Right Paths, Still Waters, Through the Valley, Right Paths, Through the
    // Valley. From the last one, "Back" meets the other four in reverse, including both visits to
    // Right Paths.
    const titles = ['Right Paths', 'Through the Valley', 'Still Waters', 'Right Paths'];
    for (const title of titles) {
      await page.goBack();
      await page.waitForFunction(title => document.title.startsWith(title), title);
    }
  },
);

journey(
  'a member’s place survives a friend’s link, a reload and a sign-out',
  { path: '/grace/media/d/table23-a-table-prepared' },
  async ({ page, services }) => {
    // Returns the saved positions in whole minutes, oldest first: 1,214,000 ms become 20.
    const saved = async () => {
      const requests = await control(services, 'GET', 'requests');
      const writes = requests.filter(({ method, path }: any) =>
        /PATCH.*media-plays/.test(method + path),
      );
      return writes.map(({ body }: any) => Math.floor(body.progress_ms / 60_000));
    };
    const seek = (second: number) =>
      page.evaluate(second => void (document.querySelector('video')!.currentTime = second), second);

    await handOverTokens(page, 'evelyn-hart');
    await page.getByRole('button', { name: 'Resume from 15:00' }).waitFor();
    // the browser refuses to play before the first press, and each script of a test counts as one
    const loaded = page.waitForResponse(response => /\.(ts|m4s|mp4)$/.test(response.url()));
    await page.goto(`${page.url()}?autoplay&t=61`);
    await loaded;
    await page.waitForTimeout(2000);
    // Opening the friend's link must not replace her place at 15:00 by 1:01. The two seconds
    // before give a wrong save time to show up.
    assert.deepEqual(await saved(), []);

    await press(page, 'Play');
    await waitForPosition(page, 61);
    await seek(1214);
    await waitForPosition(page, 1214);
    // The reload has to wait until `autoplay` and `t` have left the address. Otherwise the
    // friend's position would still be in it, and the button below wouldn't prove that her own was
    // kept.
    await page.waitForURL(({ search }) => !search);
    await page.reload();
    // Second 1214 is 20:14, and the pattern leaves room for a few seconds of playing.
    await press(page, /^Resume from 20:1\d$/);
    await waitForPosition(page, 1214);

    // without a pause or a seek, the last save is up to five minutes old
    await page.waitForTimeout(2000);
    // The count is taken right before the sign-out, so the loop below ends with a write that came
    // after it.
    const before = (await saved()).length;
    await command(page, { name: 'logout' });
    while ((await saved()).length === before) await page.waitForTimeout(100);
    assert.equal((await saved()).at(-1), 20);
  },
);

journey(
  'a sermon that would not load is silent behind the next page, and keeps its place',
  { path: 'about:blank', expectedErrors: /503/ },
  async ({ page, services }) => {
    await control(services, 'POST', 'faults', { path: '/cdn/*', status: 503 });
    const props = { appKey: 'CHURCH', moduleCommand: { route: '/media/d/table23' } };
    // The page's timers can then be moved ahead by half a minute below, after the video files have
    // become available again.
    await page.clock.install();
    await page.goto(`/?device=web&root=NativeShell&props=${JSON.stringify(props)}`);
    await handOverTokens(page, 'evelyn-hart');
    await page.getByRole('button', { name: 'Resume from 15:00' }).waitFor();
    await openRelated(page, 'Through the Valley');
    await page.getByRole('button', { name: 'Back' }).last().click();

    await press(page, 'Resume from 15:00');
    await waitForText(page, 'There was an issue loading this content.');
    await openRelated(page, 'Through the Valley');
    await control(services, 'DELETE', 'faults');
    await page.clock.fastForward(30_000);
    // A `readyState` above 0 means that at least the metadata of the video has arrived.
    const readVideos = () =>
      page.evaluate(() =>
        [...document.querySelectorAll('video')].map(({ readyState, paused }) => ({
          isLoaded: readyState > 0,
          paused,
        })),
      );
    // A video that hasn't loaded is silent anyway, so the check of `paused` has a meaning only
    // after both have loaded.
    while (!(await readVideos()).every(({ isLoaded }) => isLoaded)) await page.waitForTimeout(100);
    // Gives a video that has just loaded the time to start by mistake. The list below also
    // requires exactly two videos, one for each page.
    await page.waitForTimeout(500);
    assert.deepEqual(
      (await readVideos()).map(({ paused }) => paused),
      [true, true],
    );
  },
);

journey(
  'a link tells whether its page is gone, can’t be loaded, or is for members',
  { path: '/grace/media/d/nothere', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    // An unknown sermon gets a definite answer. The 503 below gets another text and a "Retry"
    // button, as the sermon may well exist.
    await waitForText(page, "We can't find that...");

    await control(services, 'POST', 'faults', { path: '/media/*', status: 503 });
    await page.goto('/grace/media/d/tabitha');
    await waitForText(page, 'Something went wrong.');
    await control(services, 'DELETE', 'faults');
    await press(page, 'Retry');
    await waitForText(page, 'Tabitha and Her Needle');

    // now the device has a copy
    await control(services, 'POST', 'faults', { path: '/media/*', status: 503 });
    // The same fault led to an error before. This time the earlier visit has left the sermon on
    // the device, and the page shows it in spite of the 503.
    await page.reload();
    await waitForText(page, 'Tabitha and Her Needle');
    await control(services, 'DELETE', 'faults');

    await page.goto('/grace/media/l/members');
    await page.getByRole('heading', { name: 'Log in or sign up' }).waitFor();
    // The page that asked for a login shows its content after the handover, without another
    // navigation.
    await handOverTokens(page, 'evelyn-hart', ['member']);
    await waitForText(page, 'The New Roof');
  },
);

journey(
  'two people on one tablet have their own progress',
  { path: '/grace/media/d/table23', viewport: { width: 820, height: 1180 } },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await page.getByRole('button', { name: 'Resume from 15:00' }).waitFor();
    await command(page, { name: 'logout' });
    // The button says "Play" and no longer "Resume from 15:00", so the sign-out has removed her
    // place. The position from here on belongs to nobody yet.
    await press(page, 'Play');
    await waitForPosition(page, 1);

    const saved = page.waitForResponse(
      response => response.request().method() === 'POST' && response.url().includes('media-plays'),
    );
    await handOverTokens(page, 'marcus-bell');
    await saved;
    const requests = await control(services, 'GET', 'requests');
    // Reads of her progress are expected and left out. A single write in her name would add a
    // second id to the set below.
    const writes = requests.filter(
      ({ method, path }: any) => method !== 'GET' && path.includes('media-plays'),
    );
    const users = new Set(writes.map(({ body }: any) => body._embedded['end-user'].id));
    assert.deepEqual([...users], ['marcus-bell']);
  },
);

journey(
  'a long series loads further pages after one has failed',
  { path: onPhone('/media/l/psalms1'), expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    await waitForText(page, 'Psalm 43: Send out your light');
    // The fault is set after the first part of the list has loaded, so it hits a later part. It
    // holds for one request, and "Retry" can succeed.
    await control(services, 'POST', 'faults', {
      path: '/media/v1/media-items',
      status: 500,
      times: 1,
    });
    await page.getByRole('link', { name: 'Psalm 43' }).hover(); // waits until no loader covers it
    const scrollTo = (element: Locator) => scrollUntil(page, 20_000, () => element.isVisible());
    await scrollTo(page.getByRole('button', { name: 'Retry' }));
    await press(page, 'Retry');
    await waitForText(page, 'Psalm 23: Green pastures');
    await scrollTo(page.getByText('Psalm 1: Like a tree by the water'));
    // Psalm 43 down to Psalm 1 make 43 links. A part that was loaded twice or skipped after the
    // failure would change the count.
    assert.equal(await page.getByRole('link').count(), 43);
  },
);

journey(
  'on the phone, the buttons of a sermon reach the shell, and a television plays it',
  { path: onPhone('/media/d/table23') },
  async ({ page }) => {
    await press(page, 'Cast to the television');
    await press(page, 'Play');
    await page.getByRole('button', { name: 'Make the player small' }).click();
    await page.getByRole('button', { name: 'Now playing' }).waitFor();
    await press(page, 'Download');
    await press(page, 'Downloaded');
    const calls = await page.evaluate(() => window.shell.calls);
    // Casting is a call of its own to the shell, so it is looked up among all calls and not among
    // the actions.
    const cast = calls.find(({ name }: any) => name === 'castToTelevision');
    assert.match(cast.args[0], /a-table-prepared.*m3u8/);
    const [play, download, list] = await actions(page, 3);
    // Nobody has signed in, so there is no place to resume, and the sermon starts at 0.
    assert.deepEqual([play.handler, play.positionMsec], ['video', 0]);
    assert.deepEqual([download.command, list.handler], ['download', 'mediaDownloads']);
  },
);

journey(
  'on a slow line, a loader stays until the sermon is there',
  { path: 'about:blank' },
  async ({ page, services }) => {
    // The delay applies to all paths, so steps that wait for each other add up, and a gap between
    // two loaders would become visible.
    await control(services, 'POST', 'faults', { path: '/*', delayMs: 1500 });
    await page.goto('/grace/media/d/table23');
    const loader = page.getByRole('progressbar').first();
    await loader.waitFor();
    const sermon = page.getByText('A Table Prepared', { exact: true });
    while (!(await sermon.isVisible())) {
      // The sermon may replace the loader between the check of the loop and this one, so it is
      // looked up once more before the page counts as empty.
      assert.ok((await loader.isVisible()) || (await sermon.isVisible()), 'The page is empty.');
      await page.waitForTimeout(50);
    }
  },
);
