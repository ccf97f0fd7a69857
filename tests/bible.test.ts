/*
 * Drives the Bible page in a browser: turning pages by touch and by key, changing the translation,
 * listening to a plan and hiding the bars. Most journeys dismiss the guide first, then press
 * buttons by their accessible name and wait for the text or state that should follow. Several
 * change how the services answer, with a delay, an error status or a dropped connection. Such a
 * fault has to be in place before the step whose request it should hit, so the order of the steps
 * matters.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey, type Setup } from './journey.ts';
import { actions, control, waitForText } from './steps.ts';

const path = '/?device=ios&root=Bible';

/**
 * A string has to match the whole name, so "Ruth" doesn't also find "Ruth 2". Playwright ignores
 * `exact` for a regular expression, which may match a part of the name.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

/**
 * Waits until the dialog has left the document, so that later searches for a dialog can't find the
 * guide.
 */
async function closeGuide({ page }: Setup) {
  await button(page, 'Ok, got it!').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

/** Turns to the next page with a finger. */
async function turnPage(page: Page) {
  // Playwright's own touchscreen offers taps but no drags, so the touches are sent through the
  // DevTools protocol of Chromium.
  const fingers = await page.context().newCDPSession(page);
  // Each place is an x coordinate. The protocol wants an empty list of points for `touchEnd`, so
  // that call passes no place.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    fingers.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: places.map(x => ({ x, y: 400 })),
    });
  await touch('touchStart', 350);
  // Ten moves of 30 take the finger from 350 to 50, a drag of 300 to the left.
  for (let x = 320; x >= 50; x -= 30) await touch('touchMove', x);
  await touch('touchEnd');
}

journey(
  'people turn the pages without waiting, and come back to the same place',
  { path, expectedErrors: /^Failed to load resource/ },
  async setup => {
    const { page, services } = setup;
    await closeGuide(setup);
    await button(page, 'Genesis 1').click();
    await button(page, 'Ruth').click();
    await button(page, 'Ruth 2').click();
    await page.getByText(/^Then Naomi her mother in law/).waitFor(); // chapter 3, beside this page

    // From here on, requests to the Bible service fail. Chapter 3 was awaited before this, so the
    // turn has to work with the text that is already loaded.
    await control(services, 'POST', 'faults', { path: '/bible/*', drop: true });
    await turnPage(page);
    await button(page, 'Ruth 3').waitFor();
    // `isVisible` doesn't wait. The text has to be there as soon as the bar names Ruth 3.
    assert.ok(await page.getByText(/^Then Naomi her mother in law/).isVisible());

    await page.reload(); // the chapter is stored, so it opens while the service is down
    await button(page, 'Ruth 3').waitFor();
    await page.getByText(/^Then Naomi her mother in law/).waitFor();

    // on a small phone, the bar still shows which chapter is open
    await page.setViewportSize({ width: 320, height: 568 });
    await button(page, 'Ruth 3').click();
    await button(page, 'Revelation').click();
    await button(page, 'Revelation 22').click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    for (const text of ['Rev', '22']) {
      // Text that is cut off has a `scrollWidth` larger than its `clientWidth`. "Rev" and "22" are
      // measured separately, so neither may be shortened.
      const shown = button(page, 'Rev 22, Revelation').getByText(text, { exact: true });
      assert.ok(await shown.evaluate(element => element.scrollWidth <= element.clientWidth), text);
    }
  },
);

journey('a chapter waits for its text alone, not for more scripts', { path: '/' }, async setup => {
  const { page, services } = setup;
  // Set before the Bible page opens, because that page asks for the passage as it starts. The two
  // seconds leave time for scripts that load alongside the text to be requested before the answer.
  await control(services, 'POST', 'faults', { path: '/bible/v1/passages', delayMs: 2000 });
  const isPassage = (url: string) => url.includes('/bible/v1/passages');
  const late: string[] = [];
  // Registers itself again after each other response. Once the passage has answered, it notes the
  // scripts that are requested from then on; one of these would mean that the chapter waited for
  // more than its text.
  page.once('response', function watch(response) {
    if (!isPassage(response.url())) return void page.once('response', watch);
    page.on('request', request => request.resourceType() === 'script' && late.push(request.url()));
  });
  await page.goto(path);
  await page.getByText(/^In the beginning/).waitFor();
  assert.deepEqual(late, []);
});

journey('the arrow keys turn one page after another', { path }, async setup => {
  const { page } = setup;
  await closeGuide(setup);
  await page.getByText(/^In the beginning/).click();
  for (const place of ['Genesis 2', 'Genesis 3']) {
    await page.keyboard.press('ArrowRight');
    await button(page, place).waitFor();
    // A key press goes to the element that has the focus, so the next one has to wait until the
    // focus is on the new chapter.
    await page.locator('[tabindex="0"]:focus', { hasText: place }).waitFor();
  }
});

journey(
  'the last choice of a translation counts, everywhere',
  { path, expectedErrors: /^Failed to load/ },
  async setup => {
    const { page, services } = setup;
    await closeGuide(setup);

    // the store has had NIV from the start, although the pages show the default translation
    await button(page, 'KJV').click();
    await page.getByRole('radio', { name: /^NIV/ }).click();
    await page.getByText('New International Version (NIV)').first().waitFor();

    // The choice of NLT now runs into an error. The message has to appear and the bar has to name
    // NIV, the last choice that worked.
    await control(services, 'POST', 'faults', { path: '/bible/v1/translations', status: 500 });
    await button(page, 'NIV').click();
    await page.getByRole('radio', { name: /^NLT/ }).click();
    await waitForText(page, 'There was an issue loading this content.');
    await button(page, 'NIV').waitFor();

    await button(page, 'Plan').click();
    await button(page, /Today/).click();
    // The reading of the plan has to use the translation that was chosen on the Bible page.
    await page.getByRole('dialog').getByText('New International Version (NIV)').waitFor();
  },
);

journey(
  'a translation keeps its recordings although the service fails once',
  { path, expectedErrors: /503/ },
  async setup => {
    const { page, services } = setup;
    await closeGuide(setup);
    await button(page, 'KJV').click();
    await page.getByRole('radio', { name: /^NLT/ }).click();
    await page.getByText('New Living Translation (NLT)').first().waitFor();
    assert.equal(await button(page, 'Play').count(), 0);
    // The fault below counts for a single request. A late request for NLT would use it up before
    // ESV is chosen.
    await page.waitForLoadState('networkidle');

    const passages = '/bible/v1/passages';
    await control(services, 'POST', 'faults', { path: passages, status: 503, times: 1 });
    await button(page, 'NLT').click();
    await page.getByRole('radio', { name: /^ESV/ }).click();
    await button(page, 'ESV').waitFor();
    // NLT had no Play button, so this one belongs to ESV and has to appear although a request for
    // its passage was answered with 503.
    await button(page, 'Play').waitFor();
  },
);

journey(
  'people listen to the day of a plan, and complete it',
  { path, expectedErrors: /ERR_/ },
  async setup => {
    const { page, services } = setup;
    await closeGuide(setup);
    const openPlan = () => button(page, 'Plan').click();
    await openPlan();
    await button(page, /John 7, Psalm 119:105–112/).click();

    // Takes the dialog that comes last in the document, in case several are open.
    const day = page.getByRole('dialog').last();
    const play = day.getByRole('button', { name: 'Play' });
    // The clock has to be installed before `fastForward` can move it.
    await page.clock.install();
    await control(services, 'POST', 'faults', { path: '/bible/audio', drop: true });
    await play.click();
    await page.waitForFunction(() => window.shell.nowPlaying().hasFailed);
    await control(services, 'DELETE', 'faults');
    await page.clock.fastForward(1000); // two quick presses would be a double tap
    await play.click();
    await day.getByText('Reading plan is playing in ESV').waitFor();
    await day.getByRole('button', { name: 'Pause' }).waitFor();
    const [{ playlist }] = await actions(page, 1);
    // The two readings become two items, in the order of the plan. The title of a range repeats
    // the chapter at its end: 105–112 becomes "119:105-119:112".
    assert.deepEqual(
      playlist.map((item: any) => item.title),
      ['John 7', 'Psalm 119:105-119:112'],
    );
    await page.evaluate(() => window.shell.bridge.togglePlayPause()); // on the lock screen
    // The pause came through the bridge and not from this button, so the button has to follow the
    // player.
    await day.getByRole('button', { name: 'Play' }).waitFor();

    await day.getByRole('button', { name: /^Complete/ }).click();
    await page.getByRole('img', { name: 'Completed' }).waitFor();

    // the next day, in another time zone
    const device = await page.context().newCDPSession(page);
    // Auckland is 12 or 13 hours ahead of UTC, so its date is often a day ahead. The reload lets
    // the page start in that zone.
    await device.send('Emulation.setTimezoneOverride', { timezoneId: 'Pacific/Auckland' });
    await page.reload();
    await openPlan();
    const row = button(page, /John 7, Psalm 119/);
    await row.getByRole('img', { name: 'Completed' }).waitFor();
    // A second mark would mean that the change of date had completed another day too.
    assert.equal(await page.getByRole('img', { name: 'Completed' }).count(), 1);
  },
);

journey(
  'the bars hide while people read, and come back when they leave',
  { path: '/?device=ios' },
  async setup => {
    const { page } = setup;
    // Opened on top of the shell's first page, so that `dismiss` can close it at the end.
    await page.evaluate(() => window.shell.start('Bible'));
    await closeGuide(setup);
    /** Waits until the shell was last told to show, or to hide, all its bars. */
    const waitForBars = (areVisible: boolean) =>
      page.waitForFunction(
        areVisible =>
          ['setStatusBarVisibility', 'setNavigationBarVisibility', 'setTabBarVisibility'].every(
            name =>
              window.shell.calls.findLast((call: any) => call.name === name)?.args[0] ===
              areVisible,
          ),
        areVisible,
      );
    const readOn = async () => {
      await page.mouse.wheel(0, 600);
      await button(page, 'Plan').waitFor({ state: 'detached' });
      await waitForBars(false);
    };

    await page.getByText(/^In the beginning/).waitFor();
    // The wheel scrolls what is under the pointer, so the pointer has to be over the text first.
    await page.mouse.move(200, 400);
    await readOn();
    await page.mouse.click(200, 400);
    await button(page, 'Plan').waitFor();
    await waitForBars(true);

    // Hides the bars again before leaving. Otherwise the last check would be met by the calls that
    // the click caused.
    await readOn();
    await page.evaluate(() => window.shell.bridge.dismiss());
    await waitForBars(true);
  },
);
