import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { waitForText } from './steps.ts';

/** Small tablets are no larger than this. */
const viewport = { width: 960, height: 600 };

const setup = (app_key: string, long_code: string) =>
  `/?device=ios&root=CheckInKiosk&props=${JSON.stringify({
    moduleCommand: { name: 'setup', app_key, long_code },
  })}`;

const pathOf = (page: Page) => new URL(page.url()).pathname;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function enterPasscode(page: Page, code: string) {
  for (const digit of code) await press(page, digit);
}

journey(
  'a kiosk serves visitors, resets itself, and shows them no page of the staff',
  { path: setup('CHURCH', 'grace-7c1f0d52-setup'), viewport },
  async ({ page }) => {
    await press(page, 'Start check-in mode');
    await waitForText(page, 'Touch to check in');

    // the tablet restarts in a browser, at the address of the hub
    await page.clock.install();
    await page.goto('/kiosk-manager');
    await waitForText(page, 'Enter your kiosk passcode');
    await page.goto('/check-in-start');
    await press(page, 'Settings');
    await enterPasscode(page, '1111');
    await waitForText(page, 'Wrong passcode');
    await press(page, 'Close');

    await page.getByText('Touch to check in').click();
    await page.waitForURL('**/search-profile');
    await page.clock.runFor(46_000);
    await waitForText(page, 'Still there?');
    await page.clock.runFor(16_000);
    await page.waitForURL('**/check-in-start');

    // staff know the passcode
    await press(page, 'Settings');
    await page.clock.runFor(1000);
    await enterPasscode(page, '2468');
    await page.clock.runFor(1000);
    await waitForText(page, 'Start check-in mode');
    assert.equal(pathOf(page), '/kiosk-manager');
  },
);

journey(
  'the camera of a browser reads the QR code that sets up the kiosk',
  { path: '/get-started', viewport },
  async ({ page, services }) => {
    await page.getByText('Get started').click();
    await showToCamera(page, `${services.origin}/images/qr.png?u=${encodeURIComponent(setupLink)}`);
    await page.getByText('Scan my code').click();
    await waitForText(page, 'Start check-in mode');
  },
);

const setupLink =
  'https://setup.example.org/link/check-in-setup?app_key=CHURCH&long_code=grace-7c1f0d52-setup';

/** Replaces what the camera of the browser sees. */
const showToCamera = (page: Page, picture: string) =>
  page.evaluate(async src => {
    const image = Object.assign(new Image(), { crossOrigin: '', src });
    await image.decode();
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
    const context = canvas.getContext('2d')!;
    setInterval(() => context.drawImage(image, 80, 0, 480, 480), 100);
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream();
  }, picture);
