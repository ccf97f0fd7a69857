/*
 * Operates the player as people do, by mouse, keyboard and turned phone, and checks the state of
 * the video element after each step. The player stands alone on a specimen page, while the
 * services move the start of a broadcast or drop connections. Two journeys also take over the
 * page's clock, so that delays in the page pass on command while the services keep real time.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { control, tabTo, waitForText, waitForVideo } from './steps.ts';

/**
 * The journey on a phone swaps the first "web" in this address for "android", so the device has to
 * stay ahead of any other "web".
 */
const path = '/?device=web&root=Specimens&props={"page":"player"}';
const desktop = { width: 1280, height: 800 };

/**
 * Without exact, "Play" would also match a name like "Playback speed", and "Live" would match
 * "Skip ahead to Live".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const press = (page: Page, name: string) => button(page, name).click();

/** Opens the settings and chooses from one of their lists. */
async function choose(page: Page, setting: RegExp, choice?: string) {
  await press(page, 'Settings');
  await page.getByRole('menuitem', { name: setting }).click();
  // An entry that acts by itself, such as the switch to audio, has no list and needs no choice.
  if (choice) await page.getByRole('menuitem', { name: choice, exact: true }).click();
}

/** The subtitles of the video in Spanish. */
const spanish = /^(Antes de que despierte|No les pide nada|Nuevas son sus)/;

/**
 * The start is relative to the present: 'now-40s' makes the broadcast 40 seconds old.
 */
const startBroadcast = (services: RunningServices, start_at: string) =>
  control(services, 'PATCH', 'data', { broadcasts: [{ id: 'sunday-gathering', start_at }] });

journey(
  'people watch with subtitles, slower, from the middle, and go on listening there',
  { path, viewport: desktop },
  async ({ page }) => {
    // Installed before playback, so that the timers the player sets from here on obey the clock.
    // Time runs normally until pauseAt.
    await page.clock.install();
    await press(page, 'Play');
    await waitForVideo(page, video => video.currentTime > 0.5);
    await press(page, 'Settings');
    await page.mouse.click(300, 300); // closes the menu, but doesn't pause the video
    await page.getByRole('menuitem').first().waitFor({ state: 'detached' });

    // the slider comes only if the mouse stays, not on its way from the button to the menu
    const volume = page.getByRole('slider', { name: 'Volume' });
    await press(page, 'Settings');
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 10_000); // the mouse is quick
    await button(page, 'Mute').hover();
    await page.getByRole('menuitem', { name: /Subtitles/ }).hover();
    // Both hovers happened while the page's time stood still. This second lets a delayed slider
    // appear if leaving the button didn't cancel it.
    await page.clock.runFor(1000);
    assert.equal(await volume.count(), 0);
    await page.clock.resume();
    await button(page, 'Mute').hover();
    await volume.waitFor();
    await page.getByRole('menuitem').first().waitFor({ state: 'detached' });
    assert.equal(await page.evaluate(() => document.querySelector('video')!.paused), false);
    await choose(page, /Subtitles/, 'Español');
    await choose(page, /Playback speed/, '0.75x');
    await waitForText(page, spanish);

    // Half the width of the timeline is 15:51, which is 15 × 60 + 51 = 951 seconds. The label
    // shows it during the drag, and the checks after the release and after the switch to audio
    // expect a position beyond it.
    const { x, y, width } = (await page.getByRole('slider', { name: 'Timeline' }).boundingBox())!;
    await page.mouse.move(x, y + 12);
    await page.mouse.down();
    await page.mouse.move(x + width / 2, y + 12, { steps: 3 });
    await waitForText(page, '15:51');
    await page.mouse.up();
    await waitForVideo(page, video => video.currentTime > 951 && !video.paused);

    await choose(page, /Switch to audio/);
    await waitForVideo(page, video => {
      // A height of zero tells that the source has no picture. The duration makes sure that the
      // metadata is there, since the height is zero before it loads too.
      const isSong = video.videoHeight === 0 && video.duration > 1900;
      return isSong && video.currentTime > 951 && video.playbackRate === 0.75 && !video.paused;
    });

    // the next visit remembers the language, and that the sound was off
    await page.keyboard.press('m');
    await page.reload();
    await press(page, 'Play');
    await waitForText(page, spanish);
    await waitForVideo(page, video => video.muted);
  },
);

journey(
  'the keyboard alone plays, seeks and fills the screen, but leaves the browser its shortcuts',
  { path, viewport: desktop },
  async ({ page }) => {
    await button(page, 'Play').focus();
    await page.keyboard.press('Enter');
    await waitForVideo(page, video => !video.paused && video.currentTime > 0);
    // The controls have to hide first, so that the keyboard must reach a button that isn't in
    // sight.
    await button(page, 'Pause').waitFor({ state: 'hidden' });
    await tabTo(page, button(page, 'Pause'), 9);
    // If the button and a shortcut both reacted, the two toggles would cancel each other and the
    // video would play on.
    await page.keyboard.press('Space'); // presses the focused button, once
    await waitForVideo(page, video => video.paused);
    await page.keyboard.press('l');
    await waitForVideo(page, video => video.currentTime > 10);
    await press(page, 'Forward 10s');
    await page.keyboard.press('Space'); // after a click, it doesn't press the same button again
    await waitForVideo(page, video => !video.paused);
    await page.keyboard.press('Space');
    await waitForVideo(page, video => video.paused);
    // The video is paused here. If Control+k counted as a plain shortcut for playing, the check
    // after entering fullscreen would find it running.
    await page.keyboard.press('Control+k');
    await page.keyboard.press('f');
    await page.waitForFunction(() => document.fullscreenElement);
    assert.equal(await page.evaluate(() => document.querySelector('video')!.paused), true);

    // a popup is part of the fullscreen player
    await press(page, 'Share');
    await button(page, 'Copy link').waitFor();
    // Escape may close only the popup. Had it left fullscreen too, the next f would enter it again
    // and the last wait would fail.
    await page.keyboard.press('Escape');
    await page.keyboard.press('f');
    await page.waitForFunction(() => !document.fullscreenElement);
  },
);

journey(
  'people wait for a broadcast that is late, watch it, go back and return to the live edge',
  { path, viewport: desktop, expectedErrors: /404/ },
  async ({ page, services }) => {
    await press(page, 'Countdown');
    await waitForText(page, /^Live on /);
    await page.getByText('This live stream will begin shortly').waitFor();
    await startBroadcast(services, 'now-40s');
    await press(page, 'Play');
    // The broadcast is about 40 seconds old, so a position beyond 30 means joining near the live
    // edge instead of at zero.
    await waitForVideo(page, video => !video.paused && video.currentTime > 30);
    await waitForText(page, 'Your gifts feed forty families this week.');

    await press(page, 'Live');
    await press(page, 'Play');
    await waitForVideo(page, video => !video.paused && video.currentTime > 30);
    // Going back leaves the live edge, which brings the button to skip ahead. It disappears once
    // the player is there again.
    await page.keyboard.press('j');
    await press(page, 'Skip ahead to Live');
    await button(page, 'Skip ahead to Live').waitFor({ state: 'detached' });
  },
);

journey(
  'the video continues after a lost connection, and a missing video can be tried again',
  { path, viewport: desktop, expectedErrors: /404|INTERNET_DISCONNECTED/ },
  async ({ page, services }) => {
    await press(page, 'Play');
    await waitForVideo(page, video => video.currentTime > 0.5);
    // Listens before the connection goes, or the first failure could be missed.
    const failed = page.waitForEvent('requestfailed');
    await page.context().setOffline(true);
    // Nine steps of 10 seconds lead from about 0.5 to 90.5, beyond what is loaded. Passing 92
    // later takes real playback after the connection returns.
    for (let count = 0; count < 9; count++) await page.keyboard.press('l');
    await failed;
    // Below 3, the video has no data to play on with, so the connection returns only after
    // playback has really stalled.
    await waitForVideo(page, video => video.readyState < 3);
    await page.context().setOffline(false);
    await waitForVideo(page, video => video.currentTime > 92);

    await press(page, 'Live'); // the broadcast has not begun
    await waitForText(page, 'There was an issue loading this content.');
    await startBroadcast(services, 'now-60s');
    await press(page, 'Play');
    await waitForVideo(page, video => !video.paused && video.currentTime > 50);
  },
);

journey(
  'a live stream survives a long tunnel, and goes on at its live edge',
  { path, viewport: desktop, expectedErrors: /404|ERR_/ },
  async ({ page, services }) => {
    await page.clock.install();
    await startBroadcast(services, 'now-60s');
    await press(page, 'Live');
    await press(page, 'Play');
    await waitForVideo(page, video => !video.paused && video.currentTime > 50);

    await control(services, 'POST', 'faults', { path: '/cdn/*', drop: true });
    await page.evaluate(() => {
      const video = document.querySelector('video')!;
      // Jumps to half a second before the end of the last loaded range, so that the player runs
      // dry at once instead of playing its buffer.
      video.currentTime = video.buffered.end(video.buffered.length - 1) - 0.5;
    });
    // Each round skips 10 seconds of the page's time and waits for one more failed request, which
    // shows that the player hasn't given up. The listener comes before the skip, as the retry may
    // fail immediately.
    for (let attempts = 0; attempts < 8; attempts++) {
      const isAskedAgain = page.waitForEvent('requestfailed');
      await page.clock.fastForward(10_000);
      await isAskedAgain;
    }
    await waitForVideo(page, video => video.readyState < 3);
    // The page has skipped 8 × 10 = 80 seconds that the services didn't see. Moving the start from
    // 60 to 140 seconds ago makes up for them, and has to happen before the connection returns. A
    // position beyond 130 is then close to the live edge.
    await startBroadcast(services, 'now-140s');
    await control(services, 'DELETE', 'faults');
    await page.clock.fastForward(10_000);
    await waitForVideo(page, video => !video.paused && video.currentTime > 130);
  },
);

journey(
  'turning a phone fills the screen, and a player that closes frees the screen again',
  { path: path.replace('web', 'android'), expectedErrors: /404/ },
  async ({ page }) => {
    // The latest call decides. Before the first one the value is undefined, which equals neither
    // true nor false, so the wait goes on.
    const waitForStatusBar = (isVisible: boolean) =>
      page.waitForFunction(isVisible => {
        const isCall = ({ name }: any) => name === 'setStatusBarVisibility';
        return window.shell.calls.findLast(isCall)?.args[0] === isVisible;
      }, isVisible);
    const turn = (to: string) => page.evaluate(to => window.shell.turn(to), to);
    const orientation = () => page.evaluate(() => window.shell.getScreenOrientation());

    await press(page, 'Play');
    await turn('landscape');
    // The controls may be hidden during playback, so it is enough that the button exists. For the
    // same reason, the clicks below are dispatched to the element without waiting for it to be
    // visible.
    await button(page, 'Exit fullscreen').waitFor({ state: 'attached' });
    await waitForStatusBar(false);
    await turn('portrait');
    await waitForStatusBar(true);
    await button(page, 'Fullscreen').waitFor({ state: 'attached' });
    assert.equal(await orientation(), 'portrait');

    await button(page, 'Fullscreen').dispatchEvent('click');
    await page.waitForFunction(() => window.shell.getScreenOrientation() === 'landscape');
    await waitForStatusBar(false);
    // Fullscreen is still on here, so the status bar and the portrait orientation have to come
    // back without a press on its exit button.
    await button(page, 'Gone').dispatchEvent('click');
    await waitForStatusBar(true);
    await page.waitForFunction(() => window.shell.getScreenOrientation() === 'portrait');
  },
);

journey('pages that play nothing load no player', { path: '/?device=ios' }, async ({ page }) => {
  await waitForText(page, 'Last Sunday');
  await page.waitForTimeout(1000); // for scripts that load later
  const scripts: string[] = await page.evaluate(() =>
    performance.getEntriesByType('resource').map(({ name }) => name),
  );
  // Without this check, an empty list of scripts would satisfy the next one.
  assert.ok(scripts.some(name => name.endsWith('.js')));
  assert.deepEqual(
    scripts.filter(name => /\/(hls|Player)-/.test(name)),
    [],
  );
});
