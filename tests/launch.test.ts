import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { makeToken } from '../standins/services/token.ts';
import { journey } from './bench.ts';

/** A screen that says who is signed in. */
const whoIsHere = { page: 'signIn' };
const path = `/?device=ios&root=Specimens&props=${JSON.stringify(whoIsHere)}`;

const platform = '19bc7532-7e56-440c-bd2e-171026dd5195';

const control = async (
  { origin }: RunningServices,
  method: string,
  what: string,
  body?: object,
): Promise<any> => {
  const answer = await fetch(`${origin}/_control/${what}`, { method, body: JSON.stringify(body) });
  return answer.status === 204 ? undefined : answer.json();
};

/** Has something done in the background, as the phone does: by a root that has no screen. */
const command = (page: Page, moduleCommand: object) =>
  page.evaluate(moduleCommand => {
    const rootTag = document.body.appendChild(document.createElement('div'));
    const initialProps = { appKey: 'CHURCH', rootAppKey: 'CHURCH', moduleCommand };
    window.shell.registry.runApplication('Common', { rootTag, initialProps });
  }, moduleCommand);

/** The phone hands over the tokens of somebody who has signed in. */
async function signIn(page: Page, person: string) {
  const claims = { sub: person, apps: { CHURCH: { roles: [] } }, orgs: {} };
  const setToken = (resource: string, value: string) =>
    command(page, { name: 'set_token', resource, authProviderId: platform, value });
  await setToken('tov_token', makeToken({}, 3600));
  await setToken('access_token', `Bearer ${makeToken(claims, 3600)}`);
}

const says = (page: Page, text: string | RegExp) => page.getByText(text).waitFor();

/** What the screens say, also those that lie below others. */
const statuses = (page: Page) =>
  page.evaluate(() =>
    Array.from(document.querySelectorAll('[role=status]'), status => status.textContent),
  );

const allSay = (page: Page, text: string) =>
  page.waitForFunction(text => {
    const statuses = Array.from(document.querySelectorAll('[role=status]'));
    return statuses.length === 3 && statuses.every(status => status.textContent === text);
  }, text);

journey('at a launch people are offered to add their phone', { path }, async bench => {
  const { page, services } = bench;
  await says(page, 'Nobody is signed in');
  await signIn(page, 'daniel-reyes');
  await says(page, 'Daniel Reyes');

  await control(services, 'PATCH', 'data', {
    prompts: [{ name: 'add_phone' }, { name: 'app_update' }],
  });
  await page.evaluate(() => localStorage.setItem('account-avatar-callout', 'true'));
  await command(page, { name: 'app_launch' });

  const prompt = page.getByRole('dialog', { name: 'Use your phone next time' });
  await prompt.getByLabel('Mobile phone number').fill('3035550188');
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
  const asked = await page.evaluate(() => window.shell.calls.map(({ name }: any) => name));
  assert.ok(!asked.includes('dispatchPushNotificationPromptIfNeeded'));
});

journey('the phone signs people in and out of all screens at once', { path }, async bench => {
  const { page } = bench;
  for (let count = 0; count < 2; count++) {
    await page.evaluate(props => window.shell.start('Specimens', props), whoIsHere);
  }
  await allSay(page, 'Nobody is signed in');
  await signIn(page, 'evelyn-hart');
  await allSay(page, 'Evelyn Hart');
  await signIn(page, 'marcus-bell');
  await allSay(page, 'Marcus Bell');
  await command(page, { name: 'logout' });
  await allSay(page, 'Nobody is signed in');

  await signIn(page, 'sofia-reyes');
  await allSay(page, 'Sofia Reyes');
  await page.evaluate(() => localStorage.setItem('left behind', 'by the last app'));
  await command(page, { name: 'clear_cache' });
  await allSay(page, 'Nobody is signed in');
  await page.waitForFunction(() => localStorage.getItem('environment'));
  const kept = await page.evaluate(() => JSON.stringify(localStorage));
  assert.doesNotMatch(kept, /left behind|Sofia|access_token|refresh_token/);

  await page.reload();
  await says(page, 'Nobody is signed in');
  assert.equal((await statuses(page)).length, 1);
});
