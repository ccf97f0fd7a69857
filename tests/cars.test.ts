/*
 * Connects a simulated car to the phone and uses its screen to browse, search and play, once with
 * iOS and once with Android. Both journeys plug in the car while the media and search services are
 * cut off, then restore them and expect the list to recover. Later they sign in as Evelyn and
 * share the steps that resume a half-heard sermon. The sign-in has to come before these steps,
 * because the position belongs to her account.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey, type Setup } from './journey.ts';
import { control, signIn } from './steps.ts';

const viewport = { width: 1440, height: 900 };
/**
 * The dropped requests make the browser report errors, which would otherwise fail the journey.
 */
const expectedErrors = /Failed to load resource|Unleash/;

const carOf = (page: Page) => page.getByRole('region', { name: 'Car' });

async function plugIn(page: Page, device: string) {
  await page.getByText(device, { exact: true }).click();
  // Waits for the content of the phone, so that the car meets an app that has started.
  await page.frameLocator('iframe').getByText('Sunday Gathering').first().waitFor();
  await page.getByRole('button', { name: 'Plug in the car' }).click();
}

const waitUntilPlaying = (page: Page) =>
  page.waitForFunction(() => window.shell.nowPlaying().isPlaying);

/** Evelyn has heard 15 minutes of "A Table Prepared" on another device. This phone has never played it. */
async function goOnWithSermon({ page, services }: Setup) {
  await carOf(page).getByRole('button', { name: 'A Table Prepared' }).click();
  await page.waitForFunction(async () => {
    const { positionMsec } = await window.shell.bridge.getMediaPlaybackStateInfo();
    // 15 minutes are 900,000 milliseconds. One second more shows that the sermon really plays on
    // from there.
    return positionMsec > 901_000;
  });
  // Looks every 100 milliseconds until a position of this sermon has been sent. If none is sent,
  // the time limit of the journey ends the loop.
  for (let saved: number[] = []; !saved.length; await page.waitForTimeout(100)) {
    const requests = await control(services, 'GET', 'requests');
    saved = requests.flatMap(({ method, body }: any) =>
      method === 'PATCH' && body._embedded['media-item'].id === 'a-table-prepared'
        ? [body.progress_ms]
        : [],
    );
    // A position near zero would overwrite what Evelyn heard elsewhere. While nothing is saved,
    // `Math.min()` gives Infinity and the check passes.
    assert.ok(Math.min(...saved) >= 900_000, `saved: ${saved}`);
  }
}

journey(
  'a driver leaves a garage without reception, browses and plays a sermon (CarPlay)',
  { viewport, expectedErrors },
  async setup => {
    const { page, services } = setup;
    const car = carOf(page);
    const press = (name: string) => car.getByRole('button', { name }).click();
    await page.frameLocator('iframe').getByText('Sunday Gathering').first().waitFor();
    // The faults have to be set before the car is plugged in, so that its first requests fail.
    for (const path of ['/media/*', '/search/*']) {
      await control(services, 'POST', 'faults', { path, drop: true });
    }
    await plugIn(page, 'iOS');
    await car.getByText('Content unavailable').waitFor();
    await control(services, 'DELETE', 'faults');
    // Nothing is pressed after the services return, so the list has to load again by itself.
    await car.getByRole('button', { name: 'A Table Prepared' }).waitFor();

    await press('Browse');
    await press('Scripture');
    await press('Psalms');
    await press('The Lord Is My Shepherd Psalm 23:1');
    await car.getByRole('heading', { name: 'Now playing' }).waitFor();
    await waitUntilPlaying(page);
    await car.getByRole('button', { name: 'Pause' }).click();
    await press('Back');
    // Back in the list, the item that was played has to be marked as the current one.
    await car.locator('[aria-current]', { hasText: 'The Lord Is My Shepherd' }).waitFor();

    await signIn(page, 'evelyn-hart');
    // Two steps lead from Psalms through Scripture back to the level of Browse.
    await press('Back');
    await press('Back');
    await press('Recently added');
    await goOnWithSermon(setup);
    await page.getByRole('button', { name: 'Unplug the car' }).click();
    await car.waitFor({ state: 'detached' });
  },
);

journey(
  'a driver leaves the garage, browses, searches and plays by keyboard (Android Auto)',
  { viewport, expectedErrors },
  async setup => {
    const { page, services } = setup;
    const car = carOf(page);
    await page.clock.install();
    await page.frameLocator('iframe').getByText('Sunday Gathering').first().waitFor();
    for (const path of ['/media/*', '/search/*']) {
      await control(services, 'POST', 'faults', { path, drop: true });
    }
    await plugIn(page, 'Android');
    await car.getByRole('button', { name: 'Recently added' }).press('Enter');
    await car.getByText('No items').waitFor();
    await control(services, 'DELETE', 'faults');
    // Timers of the page that are due within ten seconds fire now, which spares the journey the
    // real wait.
    await page.clock.fastForward(10_000);
    await car.getByRole('button', { name: 'A Table Prepared' }).waitFor();
    await car.getByRole('button', { name: 'Back' }).click();

    for (const name of ['Browse', 'Speaker', 'Ruth Castellano']) {
      await car.getByRole('button', { name }).press('Enter');
    }
    await car.getByRole('button', { name: 'Through the Valley' }).waitFor();
    // Typed in lower case and only in part, while the result carries the full title.
    await car.getByRole('searchbox').fill('tabitha');
    await page.keyboard.press('Enter');
    await car.getByRole('button', { name: 'Tabitha and Her Needle' }).press('Enter');
    await car.getByText('Tabitha and Her Needle').waitFor();
    await waitUntilPlaying(page);

    await signIn(page, 'evelyn-hart');
    await car.getByRole('searchbox').fill('table prepared');
    await page.keyboard.press('Enter');
    await goOnWithSermon(setup);
  },
);
