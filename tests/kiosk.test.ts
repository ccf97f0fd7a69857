/*
 * Drives the check-in kiosk in a browser: visitors at the start screen, a tablet that falls asleep
 * and wakes, commands from the shell, and setup by camera. Most journeys open an address that
 * already carries the setup command. The camera journey gets the same key and code from a QR code
 * instead. Tests of timeouts install a page clock first and then move it, with runFor while the
 * screen is on and with sleep while it is off. Where a journey depends on the services, it changes
 * their answers or reads their request log through control.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, waitForText } from './steps.ts';

/** Small tablets are no larger than this. */
const viewport = { width: 960, height: 600 };

/**
 * The JSON goes into the address without encoding, so neither value may contain "&" or "#", which
 * would cut the props short.
 */
const setup = (app_key: string, long_code: string) =>
  `/?device=ios&root=CheckInKiosk&props=${JSON.stringify({
    moduleCommand: { name: 'setup', app_key, long_code },
  })}`;

/**
 * Without exact, Playwright matches part of a name, and a press on "1" could hit other buttons
 * that have a 1 in their name.
 */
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

    // a visitor tries the address of the hub, then a wrong passcode, then "Back"
    await page.clock.install();
    // The clock is installed before this load, so the timers of the new page run on it from the
    // start.
    await page.goto('/kiosk-manager');
    await enterPasscode(page, '1111');
    await waitForText(page, 'Wrong passcode');
    await press(page, 'Close');
    await page.getByText('Touch to check in').click();
    await page.waitForURL('**/search-profile');
    // runFor fires the timers that fall due on the way. After 46 seconds without a touch the
    // question has to be there, and 16 seconds later, at 62 in all, the kiosk has to be back at
    // its start.
    await page.clock.runFor(46_000);
    await waitForText(page, 'Still there?');
    await page.clock.runFor(16_000);
    await page.waitForURL('**/check-in-start');

    // the next family leaves, and whoever wakes the tablet finds nothing of them
    await page.getByText('Touch to check in').click();
    await page.waitForURL('**/search-profile');
    // Two minutes are longer than the 62 seconds above, but here they pass with the screen off, so
    // the return has to happen on waking.
    await sleep(page, 120);
    await page.waitForURL('**/check-in-start', { timeout: 10_000 });

    await press(page, 'Settings');
    await enterPasscode(page, '2468');
    await press(page, 'Start check-in mode');
    await waitForText(page, 'Touch to check in');
    // The staff page with "Start check-in mode" is the previous entry in the history, so going
    // back has to lead to the passcode.
    await page.goBack();
    await waitForText(page, 'Enter your kiosk passcode');
    // count() does not wait. The wait before it makes sure that the page has been drawn, as an
    // empty page would pass too.
    assert.equal(await page.getByText('Start check-in mode').count(), 0);
  },
);

/** Turns the screen off for a while, in which the timers of the page stand still. */
async function sleep(page: Page, seconds: number) {
  // The property on the document itself hides the getter of its prototype. It is configurable
  // because each sleep defines it twice, and a second definition would otherwise throw.
  const show = (state: string) =>
    page.evaluate(value => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value });
      // Defining the property tells nobody, so the event that a browser would send is sent by
      // hand.
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await show('hidden');
  // A jump fires a due timer at most once, unlike runFor, which goes through every repetition. It
  // has to lie between the two changes of state, so that the page finds the time gone when it
  // becomes visible.
  await page.clock.fastForward(seconds * 1000);
  await show('visible');
}

journey(
  'whoever wakes a tablet has to know the passcode, and then finds the same room',
  { path: setup('CHURCH', 'grace-7c1f0d52-setup'), viewport },
  async ({ page }) => {
    await page.getByRole('button', { name: /^Nursery/ }).click();
    await page.getByText('Ngozi Okafor').click();
    await page.clock.install();
    await sleep(page, 50);
    await page.getByRole('dialog').getByText('Milk').waitFor();

    // The sleep of 50 seconds left the dialog open, and this one of 65 has to bring up the
    // passcode.
    await sleep(page, 65);
    await waitForText(page, 'Enter your kiosk passcode');
    // Five more seconds let late timers draw what they may, before the count looks once for names,
    // notes and the question.
    await page.clock.runFor(5000);
    assert.equal(await page.getByText(/Ngozi Okafor|Milk|Still there/).count(), 0);
    await enterPasscode(page, '2468');
    await waitForText(page, 'Checked in (2)');

    await press(page, 'Go back');
    await page.getByRole('button', { name: /Kiosk Device Name/ }).press('Enter');
    await page.getByRole('textbox', { name: 'Device name' }).waitFor();
    // On the device settings even five seconds are enough for the passcode, and the text field has
    // to leave the page, not just be covered.
    await sleep(page, 5);
    await waitForText(page, 'Enter your kiosk passcode');
    await page.getByRole('textbox', { name: 'Device name' }).waitFor({ state: 'detached' });
  },
);

journey(
  'whoever wakes a tablet finds nothing of the last family, whatever was open',
  { path: setup('CHURCH', 'grace-7c1f0d52-setup'), viewport },
  async ({ page }) => {
    await press(page, 'Start check-in mode');
    await page.clock.install();
    // Every round ends at the start screen, where the next one begins. An hour of sleep follows
    // each of the three things a visitor can leave open.
    for (const button of ['Edit, Theo Hart', 'Add a person', 'Settings']) {
      await page.getByText('Touch to check in').click();
      await waitForText(page, 'Search by phone number');
      // The keys go to whatever has the focus, so the search has to take them without a click on a
      // field first.
      await page.keyboard.type('3035550142');
      await page.getByRole('button', { name: button }).click();
      await page.getByRole('dialog').or(page.getByText('Enter your kiosk passcode')).waitFor();
      await sleep(page, 3600);
      await waitForText(page, 'Touch to check in');
      for (const left of [page.getByText('Theo Hart'), page.getByRole('dialog')])
        await left.waitFor({ state: 'detached' });
    }
  },
);

journey(
  'visitors choose between the events that are open',
  { path: setup('NORTH1', 'north-1b9e44a0-setup'), viewport },
  async ({ page, services }) => {
    await press(page, 'Start check-in mode');
    await page.getByRole('button', { name: 'Touch to check in' }).press('Enter');
    await waitForText(page, 'Choose an event to check in');
    await page.getByRole('button', { name: /^Robotics Club/ }).click();
    await press(page, 'Go back');
    await waitForText(page, 'Choose an event to check in');

    // the last event closes while nobody is there
    await page.clock.install();
    await press(page, 'Start over');
    // The answer is a success with an empty list, so the kiosk has to treat "no sessions" as
    // closed and not as an error of the service.
    await control(services, 'POST', 'faults', {
      path: '/events/v2/sessions',
      status: 200,
      body: { _embedded: { sessions: [] } },
    });
    await page.clock.runFor(61_000);
    await page.getByText('Touch to check in').click();
    await waitForText(page, 'Check-in is currently unavailable');
  },
);

journey(
  'the shell steers a kiosk with commands',
  { path: setup('CHURCH', 'grace-7c1f0d52-setup'), viewport, expectedErrors: /status of 404/ },
  async ({ page, services }) => {
    const send = (moduleCommand: object) =>
      page.evaluate(event => window.shell.emit('ModuleCommand', event), { moduleCommand });
    await press(page, 'Start check-in mode');
    await waitForText(page, 'Touch to check in');

    // closed for visitors, but not for the shell
    await send({ name: 'navigate', screen: 'find_and_scan' });
    await waitForText(page, 'Find and scan your QR setup code');
    await send({ name: 'setup', app_key: 'CHURCH', long_code: 'made-up' });
    await waitForText(page, 'Enter your kiosk passcode');

    await send({ name: 'test_rapid_refresh_token' });
    await waitForText(page, 'Token refresh succeeded');
    const requests: { path: string }[] = await control(services, 'GET', 'requests');
    // The whole log is searched, so a token request by an earlier step would break the count of
    // one as well.
    assert.equal(requests.filter(({ path }) => path === '/check-in/v1/token').length, 1);

    await send({ name: 'navigate', screen: 'find_and_scan' });
    await waitForText(page, 'Find and scan your QR setup code');
    await page.clock.install();
    await sleep(page, 65);
    await waitForText(page, 'Enter your kiosk passcode');

    // there is no printer
    await send({ name: 'print_label', label_content_url: 'https://labels.example/1' });
    await waitForText(page, 'An error occurred');

    await send({ name: 'reset' });
    await waitForText(page, 'Get started');
  },
);

journey(
  'the camera of a browser reads the QR code that sets up the kiosk',
  { path: '/get-started', viewport },
  async ({ page, services }) => {
    await page.getByText('Get started').click();
    // The picture has to replace the camera before "Scan my code" is clicked. The link is encoded
    // because its own "&" would otherwise end the parameter u.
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
    // Object.assign sets the properties in order, so crossOrigin is in place when src starts the
    // download. Without it, a picture from another origin would taint the canvas, and
    // captureStream would throw.
    const image = Object.assign(new Image(), { crossOrigin: '', src });
    await image.decode();
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
    const context = canvas.getContext('2d')!;
    // A captured canvas gives new frames only when it is painted, hence the repetition. The square
    // of 480 is centred in the width of 640: (640 - 480) / 2 = 80.
    setInterval(() => context.drawImage(image, 80, 0, 480, 480), 100);
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream();
  }, picture);
