/*
 * Plays videos in the running app and checks what surrounds them: prompts to guests, the notice
 * for a withdrawn stream and the saved position. A journey starts a video by dispatching an action
 * to the app's bridge, then follows the video element and the texts on the page. Some steps change
 * the data of the services while the page stays open, so their order matters.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey, type Setup } from './journey.ts';
import { control, signIn, waitForText, waitForVideo } from './steps.ts';

const expectedErrors = /Failed to load resource/;

/**
 * The void keeps the action's result out of evaluate, so this resolves when the action is
 * dispatched, not when the video plays. Callers have to wait for the video themselves.
 */
const watch = ({ page, services }: Setup, id: string, positionMsec = 0) =>
  page.evaluate(action => void window.shell.bridge.dispatchAction(action), {
    handler: 'video',
    url: `http://localhost:${services.port}/feeds/api/v1/media-playlist/${id}`,
    positionMsec,
  });

/**
 * An unpaused video may still be loading, hence readyState above 2 and a position past one second.
 * That position proves playback only for a video that starts near zero.
 */
const waitUntilPlaying = (page: Page) =>
  page.waitForFunction(() => {
    const video = document.querySelector('video');
    return video && !video.paused && video.readyState > 2 && video.currentTime > 1;
  });

journey(
  'a guest is asked once to sign in, and learns that the player can play the audio alone',
  { path: '/?device=ios', expectedErrors },
  async setup => {
    const { page } = setup;
    await waitForText(page, 'Grace Church');
    await watch(setup, 'a-table-prepared');
    await waitForText(page, 'Keep track of what you play');
    await page.keyboard.press('Escape');
    await waitForText(page, 'Just listening?');
    await page.getByRole('button', { name: 'More', exact: true }).last().click();
    await page.getByRole('button', { name: 'Audio only' }).click();
    await page.getByText('Just listening?').waitFor({ state: 'detached' });
    await waitForVideo(page, video => video.src.endsWith('.mp3'));

    await page.getByRole('button', { name: 'Make the player small' }).click();
    await watch(setup, 'a-table-prepared');
    await waitUntilPlaying(page);
    // Nothing signals that a prompt stays away, and count() doesn't wait, so prompts get half a
    // second to appear.
    await page.waitForTimeout(500);
    assert.equal(await page.getByText('Keep track of what you play').count(), 0);
    assert.equal(await page.getByText('Just listening?').count(), 0);
  },
);

journey(
  'a stream that the church has withdrawn stops, also when people press play again',
  { path: '/?device=android', expectedErrors },
  async setup => {
    const { page, services } = setup;
    await waitForText(page, 'Grace Church');
    await signIn(page, 'evelyn-hart');
    await watch(setup, 'city-choir');
    await waitUntilPlaying(page);
    const withdrawn = [{ id: 'city-choir', status: 'unpublished' }];
    await control(services, 'PATCH', 'data', { 'media-items': withdrawn });
    await waitForText(page, 'This stream is no longer available');
    const waitForPause = () => waitForVideo(page, video => video.paused);
    await waitForPause();
    const pressPlay = () => page.evaluate(() => void window.shell.bridge.togglePlayPause());
    await pressPlay();
    await waitForPause();

    const published = [{ id: 'city-choir', status: 'published' }];
    await control(services, 'PATCH', 'data', { 'media-items': published });
    // the first press may be answered with a pause: until then the app doesn't know that the stream is back
    const start = await page.evaluate(() => document.querySelector('video')!.currentTime);
    // Toggles only while the video is paused, as a press during playback would stop it. From 1.4
    // seconds, the position has to pass 2.4.
    await page.waitForFunction(
      start => {
        const video = document.querySelector('video')!;
        if (video.paused) window.shell.bridge.togglePlayPause();
        return video.currentTime > start + 1;
      },
      start,
      { polling: 500 },
    );
    await page.getByText('This stream is no longer available').waitFor({ state: 'detached' });
  },
);

journey(
  'closing the player while it plays saves the position, also for the home page',
  { path: '/?device=ios', expectedErrors },
  async setup => {
    const { page } = setup;
    await waitForText(page, 'Grace Church');
    await signIn(page, 'evelyn-hart');
    await waitForText(page, '20 min left');
    await watch(setup, 'a-table-prepared', 1_200_000);
    // 1_200_000 ms is second 1200, so at least four seconds have played. The request below must
    // carry more than 1_203_000 ms, which rules out a save from the start of playback.
    await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 1204);
    const saved = page.waitForResponse(response => {
      const request = response.request();
      return request.method() === 'PATCH' && request.postDataJSON().progress_ms > 1_203_000;
    });
    // The wait for the response is already set up, because the click may send the request at once.
    await page.getByRole('button', { name: 'Make the player small' }).click();
    await saved;
    await waitForText(page, '15 min left');
  },
);
