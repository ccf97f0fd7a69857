import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './bench.ts';
import { command, control, handOverTokens } from './steps.ts';

/** A screen that says who is signed in. */
const whoIsHere = { page: 'signIn' };
const path = `/?device=ios&root=Specimens&props=${JSON.stringify(whoIsHere)}`;

const says = (page: Page, text: string) => page.getByText(text).waitFor();

journey('at a launch people are offered to add their phone', { path }, async bench => {
  const { page, services } = bench;
  await says(page, 'Nobody is signed in');
  await handOverTokens(page, 'daniel-reyes');
  await says(page, 'Daniel Reyes');

  const prompts = [{ name: 'add_phone' }, { name: 'app_update' }];
  await control(services, 'PATCH', 'data', { prompts });
  await page.evaluate(() => localStorage.setItem('account-avatar-callout', 'true'));
  await command(page, { name: 'app_launch' });

  await page.getByLabel('Mobile phone number').fill('3035550188');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('textbox', { name: 'Verify code' }).fill('123456');
  await says(page, 'Phone number verified');
  await page.getByRole('dialog', { name: 'NativeShell' }).waitFor({ state: 'detached' });

  const requests: any[] = await control(services, 'GET', 'requests');
  const checks = requests.filter(({ path }) => path.endsWith('/phone-verification-code'));
  assert.deepEqual(
    checks.map(({ status }) => status),
    [200],
  );
  const asked: string[] = await page.evaluate(() =>
    window.shell.calls.map(({ name }: any) => name),
  );
  assert.ok(!asked.includes('dispatchPushNotificationPromptIfNeeded'), 'one prompt is enough');
});

/** Three screens lie one above the other, and every one of them says this. */
const allSay = (page: Page, text: string) =>
  page.waitForFunction(text => {
    const said = Array.from(
      document.querySelectorAll('[role=status]'),
      ({ textContent }) => textContent,
    );
    return said.length === 3 && said.every(one => one === text);
  }, text);

journey('the phone signs people in and out of all screens at once', { path }, async bench => {
  const { page } = bench;
  for (let more = 2; more; more--) {
    await page.evaluate(props => window.shell.start('Specimens', props), whoIsHere);
  }
  await allSay(page, 'Nobody is signed in');
  await handOverTokens(page, 'evelyn-hart');
  await allSay(page, 'Evelyn Hart');
  await handOverTokens(page, 'marcus-bell');
  await allSay(page, 'Marcus Bell');
  await command(page, { name: 'logout' });
  await allSay(page, 'Nobody is signed in');

  await handOverTokens(page, 'sofia-reyes');
  await allSay(page, 'Sofia Reyes');
  await page.evaluate(() => localStorage.setItem('left behind', 'by the last app'));
  await command(page, { name: 'clear_cache' });
  await allSay(page, 'Nobody is signed in');
  await page.waitForFunction(() => localStorage.getItem('environment'));
  const kept = await page.evaluate(() => JSON.stringify(localStorage));
  assert.doesNotMatch(kept, /left behind|Sofia|access_token|refresh_token/);

  await page.reload();
  await says(page, 'Nobody is signed in');
});
