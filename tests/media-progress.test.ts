/*
 * Tests that a position in a sermon follows its user to other devices, and through outages, a
 * switch to other media and a late sign-in. Steps act on the real video element, and the services'
 * log of requests tells what has been saved. `playAt` leaves the video paused at a known minute,
 * and `waitForSavedMinute` then holds the journey until that minute has arrived. That order
 * matters when a second device goes on: it can find only what the service already has.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey, type Setup, usedPhone } from './journey.ts';
import { control, handOverTokens, signIn, waitForText, waitForVideo } from './steps.ts';

const expectedErrors = /Failed to load resource/;

/** Another device of the same family, with its own storage. */
async function openOtherDevice({ page, services }: Setup, path: string) {
  // The origin comes from the first page, which must have loaded already. As `baseURL` it lets
  // callers pass a mere path.
  const { origin } = new URL(page.url());
  const context = await page
    .context()
    .browser()!
    .newContext({ baseURL: origin, storageState: usedPhone(origin) });
  // The script has to be added before the page opens, so that it runs ahead of the page's own
  // scripts. The port leads both devices to the same services, and so to the same progress.
  await context.addInitScript(`window.standinsPort = ${services.port}`);
  const other = await context.newPage();
  await other.goto(path);
  return other;
}

const openSermon = (page: Page) =>
  page.evaluate(() =>
    window.shell.bridge.dispatchAction({
      handler: 'nativeShell',
      moduleCommand: { route: '/media/d/table23' },
    }),
  );

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

/** Plays from this minute for a moment, then pauses. */
async function playAt(page: Page, minute: number) {
  // Seeks only after playback has begun, so that the player's own start position can't override
  // the new one.
  await waitForVideo(page, video => video.currentTime > 0);
  await page.evaluate(minute => {
    document.querySelector('video')!.currentTime = minute * 60;
  }, minute);
  // For minute 20 this waits until the video has passed second 1201, which shows that it really
  // plays on after the seek.
  await page.waitForFunction(
    second => document.querySelector('video')!.currentTime > second,
    minute * 60 + 1,
  );
  await page.evaluate(() => document.querySelector('video')!.pause());
}

/** The minute that the service has saved last. */
async function savedMinute({ services }: Setup) {
  const requests = await control(services, 'GET', 'requests');
  // Takes the newest write that succeeded. Refused and dropped ones don't count, so during an
  // outage the result stays at the last minute that arrived.
  const write = requests.findLast(
    ({ method, path, status }: any) =>
      method === 'PATCH' && path.includes('/media-plays/') && status === 200,
  );
  // Without any write the result is undefined. Otherwise it is rounded down: 1,201,500 ms are
  // minute 20.
  return write && Math.floor(write.body.progress_ms / 60_000);
}

async function waitForSavedMinute(setup: Setup, minute: number) {
  // The minute must match exactly, so the video should be paused: one that plays on could save a
  // later minute.
  while ((await savedMinute(setup)) !== minute) await setup.page.waitForTimeout(100);
}

journey(
  'a father stops a sermon on one device and goes on with the other, in both directions',
  { path: '/?device=ios', expectedErrors },
  async setup => {
    const { page: phone, services } = setup;
    await waitForText(phone, 'Grace Church');
    await signIn(phone, 'evelyn-hart');
    await openSermon(phone);
    await press(phone, 'Resume from 15:00');
    await playAt(phone, 20);
    await waitForSavedMinute(setup, 20);

    const tablet = await openOtherDevice(setup, '/?device=android');
    await waitForText(tablet, 'Grace Church');
    await signIn(tablet, 'evelyn-hart');
    await openSermon(tablet);
    await press(tablet, /^Resume from 20:0\d$/);
    await playAt(tablet, 25);
    await waitForSavedMinute(setup, 25);

    // the phone still has its old position, which must not replace the newer one
    await phone.reload();
    await press(phone, /^Resume from 25:0\d$/);

    // without a connection, it sends the position at its next start
    await control(services, 'POST', 'faults', { path: '/media-personalization/*', drop: true });
    await playAt(phone, 30);
    await phone.waitForTimeout(1000);
    // The attempt during the outage must not have reached the service. Only then does minute 30
    // below prove that the phone kept the position and sent it after the reload.
    assert.equal(await savedMinute(setup), 25);
    // The fault must be gone before the reload, because the position is sent at the start.
    await control(services, 'DELETE', 'faults');
    await phone.reload();
    await waitForSavedMinute(setup, 30);
    await tablet.context().close();
  },
);

journey(
  'who starts another sermon without a pause finds the first one where they left it',
  { path: '/?device=android', expectedErrors },
  async ({ page, services }) => {
    await waitForText(page, 'Grace Church');
    await signIn(page, 'evelyn-hart');
    await openSermon(page);
    await press(page, 'Resume from 15:00');
    await waitForVideo(page, video => video.currentTime > 904); // the start has saved 15:00
    const url = `${services.origin}/feeds/api/v1/media-playlist/my-shepherd`;
    await page.evaluate(
      url => void window.shell.bridge.dispatchAction({ handler: 'audio', url }),
      url,
    );
    // Accepts 15:03 to 15:59. The 15:00 from the start doesn't match, so the switch to the other
    // media must itself have saved the place.
    await press(page, /^Resume from 15:(0[3-9]|[1-5]\d)$/);
  },
);

journey(
  'a sermon goes on where it was, although the service has refused once to tell where',
  { path: '/?device=ios', expectedErrors },
  async ({ page, services }) => {
    await waitForText(page, 'Grace Church');
    await signIn(page, 'evelyn-hart');
    // Her history has to be there before the fault is set, or its request could use up the single
    // refusal meant for the opening of the sermon.
    await waitForText(page, '20 min left');
    const refusal = { path: '/media-personalization/*', status: 503, times: 1 };
    await control(services, 'POST', 'faults', refusal);
    await openSermon(page);
    // The button says "Play", as the page doesn't know her place yet. The video must still get
    // beyond 15:01.
    await press(page, 'Play');
    await waitForVideo(page, video => video.currentTime > 901);
  },
);

journey(
  'who signs in after pressing Play goes on where they had stopped, in the app and in a browser',
  { path: '/?device=android', expectedErrors },
  async setup => {
    const { page: phone, services } = setup;
    const waitForSecond = (page: Page, second: number) =>
      page.waitForFunction(
        second => (document.querySelector('video')?.currentTime ?? 0) > second,
        second,
      );
    await waitForText(phone, 'Grace Church');
    await openSermon(phone);
    await press(phone, 'Play');
    await waitForText(phone, 'Keep track of what you play');
    await waitForSecond(phone, 1);
    await signIn(phone, 'evelyn-hart');
    // The video has to jump from its first seconds to beyond 15:00 by itself: there is no further
    // press after the sign-in.
    await waitForSecond(phone, 901);

    const browser = await openOtherDevice(setup, '/grace/media/d/table23');
    await press(browser, 'Play');
    await waitForSecond(browser, 1);
    await handOverTokens(browser, 'evelyn-hart');
    await waitForSecond(browser, 901);
    await browser.context().close();

    const requests = await control(services, 'GET', 'requests');
    const saved = requests.flatMap(({ method, body }: any) =>
      method === 'PATCH' ? [body.progress_ms] : [],
    );
    // The log covers both devices. The seconds played before the sign-in, about 1000 ms, must not
    // appear as her progress. The length matters, since `Math.min` of an empty list is Infinity
    // and would pass.
    assert.ok(saved.length > 1 && Math.min(...saved) > 899_000, `saved: ${saved}`);
  },
);
