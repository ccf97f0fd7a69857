/** Steps that several journeys share. */
import assert from 'node:assert/strict';
import { isDeepStrictEqual } from 'node:util';

import type { FrameLocator, Locator, Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { makeToken } from '../standins/services/token.ts';

declare global {
  interface Window {
    /** The test API of the stand-in shell. */
    shell: any;
  }
}

/**
 * Sends a request to the control API of the stand-in services, for example to change their data or
 * to simulate faults. See `standins/services/control/control.ts`.
 */
export async function control(
  { origin }: RunningServices,
  method: string,
  path: string,
  body?: object,
): Promise<any> {
  const response = await fetch(`${origin}/_control/${path}`, {
    method,
    body: JSON.stringify(body),
  });
  return response.status === 204 ? undefined : response.json();
}

/** Opens a tab of the phone, also one behind "More". */
export async function openTab(page: Page | FrameLocator, name: string) {
  const tabs = page.getByRole('navigation', { name: 'Tabs' });
  await tabs.waitFor();
  const tab = tabs.getByRole('button', { name });
  if (!(await tab.isVisible())) await tabs.getByRole('button', { name: 'More' }).click();
  await tab.click();
}

/** Opens another page of the web app as its links do, without a reload. */
export const openInWebApp = (page: Page, path: string) =>
  page.evaluate(path => {
    history.pushState(null, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);

/** Simulates that another browser tab covers the page, or no longer does. Headless browsers show all tabs. */
export const setVisible = (page: Page, isVisible: boolean) =>
  page.evaluate(
    value => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isVisible ? 'visible' : 'hidden',
  );

/** Presses the Tab key until the control has the focus. It may appear on the way. */
export async function tabTo(page: Page, control: Locator, most = 40) {
  for (let presses = 0; presses <= most; presses++) {
    const hasFocus = (element: Element) => element === document.activeElement;
    if ((await control.isVisible()) && (await control.evaluate(hasFocus))) return;
    await page.keyboard.press('Tab');
  }
  assert.fail(`The Tab key never reaches ${control}.`);
}

/**
 * A published page renews the token when it opens. A sign-in within the next seconds waits, in case the
 * response is late. Call this before a sign-in that needn't.
 */
export const forgetRenewal = (page: Page) =>
  page.evaluate(() => localStorage.removeItem('token_renewal'));

const authProviderId = '19bc7532-7e56-440c-bd2e-171026dd5195';

function tokensOf(person: string, roles: string[] = [], appKey = 'CHURCH') {
  const claims = { sub: person, apps: { [appKey]: { roles } }, orgs: {} };
  return { token: `Bearer ${makeToken(claims, 3600)}`, refreshToken: makeToken({}, 3600) };
}

/** Fills in the payment processor's fields for a new card, and presses "Add". */
export async function fillInCard(page: Page, number: string) {
  const fields = page.frameLocator('[title="Secure payment input frame"]');
  for (const [label, value] of [
    ['Card number', number],
    ['Expiration date', '1230'],
    ['Security code', '123'],
    ['ZIP code', '80302'],
  ])
    await fields.getByLabel(label).fill(value);
  await page.getByRole('button', { name: 'Add', exact: true }).click();
}

/** Waits until an element with exactly this text is visible. Fails if several elements have it. */
export const waitForText = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).waitFor();

/** Waits until the page has a video, and the video is in this state. */
export const waitForVideo = (page: Page, isReached: (video: HTMLVideoElement) => boolean) =>
  page.waitForFunction(`Array.from(document.querySelectorAll('video')).some(${isReached})`);

/** The payload of `AuthorizationChanged`, with which the shell signs a person in. */
export const signInEvent = (person: string, appKey = 'CHURCH') => ({
  ...tokensOf(person, [], appKey),
  appKey,
  authProviderId,
  source: 'app',
});

export const signIn = (page: Page, person: string, appKey?: string) =>
  page.evaluate(
    event => window.shell.emit('AuthorizationChanged', event),
    signInEvent(person, appKey),
  );

/** Runs a module command as the shell does: it starts the root `Common`, which has no screen. */
export const command = (page: Page, moduleCommand: object) =>
  page.evaluate(moduleCommand => {
    const rootTag = document.body.appendChild(document.createElement('div'));
    const initialProps = { appKey: 'CHURCH', moduleCommand };
    window.shell.registry.runApplication('Common', { rootTag, initialProps });
  }, moduleCommand);

/** Signs a person in: the shell passes the tokens to the app with module commands. */
export async function handOverTokens(page: Page, person: string, roles?: string[]) {
  const { token, refreshToken } = tokensOf(person, roles);
  const setToken = { name: 'set_token', authProviderId };
  // first, because without it the app renews the tokens, and the service doesn't know this refresh token
  await command(page, { ...setToken, resource: 'access_token', value: token });
  await command(page, { ...setToken, resource: 'tov_token', value: refreshToken });
}

/** Signs a person in, and waits until this is stored. A reload before that would undo it. */
export async function signInForGood(page: Page, person: string) {
  const readStored = () =>
    ['refresh_token', 'user_info_CHURCH'].map(name => localStorage.getItem(`protected:${name}`));
  const before = await page.evaluate(readStored);
  await handOverTokens(page, person);
  while (
    (await page.evaluate(readStored)).some((value, index) => !value || value === before[index])
  )
    await page.waitForTimeout(50);
}

/** All actions that the app has dispatched to the shell, oldest first. Waits until there are `count`. */
export async function actions(page: Page, count = 0): Promise<any[]> {
  const found = await page.waitForFunction(count => {
    const calls = window.shell.calls.filter(({ name }: any) => name === 'dispatchAction');
    return calls.length >= count && calls.map(({ args }: any) => args[0]);
  }, count);
  return found.jsonValue();
}

/**
 * Turns the mouse wheel until the condition is met. A long list renders more rows while people scroll,
 * and on a busy machine that takes more turns.
 */
export async function scrollUntil(page: Page, distance: number, isMet: () => Promise<boolean>) {
  while (!(await isMet())) {
    await page.mouse.wheel(0, distance);
    await page.waitForTimeout(100);
  }
}

/** The place of an element, once it has stopped moving. */
export async function restingPlace(element: Locator) {
  for (let last; ;) {
    const place = await element.boundingBox();
    if (place && isDeepStrictEqual(place, last)) return place;
    last = place;
    await element.page().waitForTimeout(500);
  }
}

/** Pulls the content down with a finger, from this distance to the top of the page. */
export async function pullDown(page: Page, start: number) {
  const fingers = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
    fingers.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: heights.map(y => ({ x: 200, y })),
    });
  await touch('touchStart', start);
  for (let y = start + 10; y < start + 200; y += 10) await touch('touchMove', y);
  await touch('touchEnd');
}
