/*
 * Plays the part of the phone around the app: it hands over tokens, sends commands and opens
 * further screens, then checks what people see. Where the screen alone proves too little, the
 * tests also read the request log of the services, the calls the shell has recorded, and
 * localStorage. The journeys cover the prompts at launch, a switch of environment, modals over
 * failing services, and signing in and out on several screens.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { actions, command, control, handOverTokens, waitForText } from './steps.ts';

/** The properties of a screen that shows the name of the signed-in user. */
const userScreen = { page: 'signIn' };
const path = `/?device=ios&root=Specimens&props=${JSON.stringify(userScreen)}`;

journey('at app launch people are asked to add their phone number', { path }, async setup => {
  const { page, services } = setup;
  await waitForText(page, 'Nobody is signed in');
  await handOverTokens(page, 'daniel-reyes');
  await waitForText(page, 'Daniel Reyes');

  // Two prompts are on offer. The journey answers the one for the phone number, and the recorded
  // shell calls then tell whether a push prompt was requested on top.
  const prompts = [{ name: 'add_phone' }, { name: 'app_update' }];
  await control(services, 'PATCH', 'data', { prompts });
  await page.evaluate(() => localStorage.setItem('account-avatar-callout', 'true'));
  await command(page, { name: 'app_launch' });

  await page.getByLabel('Mobile phone number').fill('3035550188');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('textbox', { name: 'Verify code' }).fill('123456');
  await waitForText(page, 'Phone number verified');
  // The logs are read only after the dialog has gone, so that calls made while it closes are in
  // them.
  await page.getByRole('dialog', { name: 'NativeShell' }).waitFor({ state: 'detached' });

  const requests: any[] = await control(services, 'GET', 'requests');
  const checks = requests.filter(({ path }) => path.endsWith('/phone-verification-code'));
  // Comparing the whole list fails for a wrong status, for no request at all, and for a code that
  // was sent twice.
  assert.deepEqual(
    checks.map(({ status }) => status),
    [200],
  );
  const shellCalls: string[] = await page.evaluate(() =>
    window.shell.calls.map(({ name }: any) => name),
  );
  assert.ok(
    !shellCalls.includes('dispatchPushNotificationPromptIfNeeded'),
    'the app shows only one prompt at a launch',
  );
});

journey(
  'after a switch of environment the device is cleared, and the app reloads at most once',
  { path: '/?device=ios' },
  async ({ page }) => {
    await waitForText(page, 'Last Sunday');
    await page.evaluate(() => {
      localStorage.setItem('environment', 'stage');
      localStorage.setItem('old-key', 'of the other environment');
    });
    await page.reload();
    await waitForText(page, 'Last Sunday');
    const reloads = (await actions(page)).filter(({ command }) => command === 'reload');
    // No reload passes too, since the rule is an upper limit. The missing old key below is what
    // proves the clearing.
    assert.ok(reloads.length <= 1, `${reloads.length} reloads`);
    assert.equal(await page.evaluate(() => localStorage.getItem('old-key')), null);
  },
);

/** Waits until all three open screens show this text. */
const waitOnAllScreens = (page: Page, text: string) =>
  page.waitForFunction(text => {
    const texts = Array.from(
      document.querySelectorAll('[role=status]'),
      ({ textContent }) => textContent,
    );
    // The length matters because every() is true for an empty list: a page whose screens have not
    // been drawn yet would pass.
    return texts.length === 3 && texts.every(one => one === text);
  }, text);

journey(
  'a modal can be closed while the services hang, and when they fail',
  { path: '/?device=ios&root=ModuleCommandGallery', expectedErrors: /status of 500/ },
  async ({ page, services }) => {
    // The first fault holds back one answer for a minute, so the modal is closed while it still
    // loads. The second has no limit and fails each matching request.
    for (const [fault, text] of [
      [{ delayMs: 60_000, times: 1 }, 'Loading...'],
      [{ status: 500 }, 'Something went wrong.'],
    ] as const) {
      await control(services, 'POST', 'faults', { path: '/accounts/*', ...fault });
      // The reload follows the fault, so the app starts anew under it.
      await page.reload();
      await waitForText(page, 'Open Chat');
      await page.evaluate(() => window.shell.start('Groups', { presentationStyle: 'modal' }));
      const modal = page.locator('.modal');
      await modal.getByText(text).waitFor();
      await modal.getByRole('button', { name: 'Close' }).click();
      await modal.waitFor({ state: 'detached' });
    }

    // behind a kiosk is the app of the staff
    await page.evaluate(() =>
      window.shell.start('CheckInKiosk', {
        presentationStyle: 'modal',
        moduleCommand: { name: 'setup', app_key: 'CHURCH', long_code: 'grace-7c1f0d52-setup' },
      }),
    );
    await page.locator('.modal').getByRole('button', { name: 'Retry' }).waitFor();
    // count() looks only once, so a "Close" button that comes late gets half a second to appear.
    await page.waitForTimeout(500);
    assert.equal(await page.getByRole('button', { name: 'Close' }).count(), 0);
  },
);

journey('the phone signs people in and out on all screens at once', { path }, async setup => {
  const { page } = setup;
  // Two more screens, for counts 1 and 2, join the one from the address and make the three that
  // waitOnAllScreens requires.
  for (let count = 1; count < 3; count++) {
    await page.evaluate(props => window.shell.start('Specimens', props), userScreen);
  }
  await waitOnAllScreens(page, 'Nobody is signed in');
  await handOverTokens(page, 'evelyn-hart');
  await waitOnAllScreens(page, 'Evelyn Hart');
  await handOverTokens(page, 'marcus-bell');
  await waitOnAllScreens(page, 'Marcus Bell');
  await command(page, { name: 'logout' });
  await waitOnAllScreens(page, 'Nobody is signed in');

  await handOverTokens(page, 'sofia-reyes');
  await waitOnAllScreens(page, 'Sofia Reyes');
  await page.evaluate(() => localStorage.setItem('old-key', 'of a previous version'));
  await command(page, { name: 'clear_cache' });
  await waitOnAllScreens(page, 'Nobody is signed in');
  // A missing old key alone could be the middle of the clearing. Once the environment is stored
  // again, the snapshot below shows what stays.
  await page.waitForFunction(
    () => !localStorage.getItem('old-key') && localStorage.getItem('environment'),
  );
  const stored = await page.evaluate(() => JSON.stringify(localStorage));
  assert.doesNotMatch(stored, /old-key|Sofia|access_token|refresh_token/);

  // A new load starts without the memory of the page, so somebody still signed in would have to
  // come from storage.
  await page.reload();
  await waitForText(page, 'Nobody is signed in');
});
