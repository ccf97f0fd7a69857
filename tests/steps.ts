/** Steps that many journeys have in common. */
import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { makeToken } from '../standins/services/token.ts';

declare global {
  interface Window {
    /** what the stand-in shell offers to tests */
    shell: any;
  }
}

/** Arranges what the services do, or asks what they did. */
export async function control(
  { origin }: RunningServices,
  method: string,
  what: string,
  body?: object,
): Promise<any> {
  const answer = await fetch(`${origin}/_control/${what}`, { method, body: JSON.stringify(body) });
  return answer.status === 204 ? undefined : answer.json();
}

const authProviderId = '19bc7532-7e56-440c-bd2e-171026dd5195';

function tokensOf(person: string) {
  const claims = { sub: person, apps: { CHURCH: { roles: [] } }, orgs: {} };
  return { token: `Bearer ${makeToken(claims, 3600)}`, refreshToken: makeToken({}, 3600) };
}

/** The phone tells the app that somebody has signed in. */
export const signIn = (page: Page, person: string) =>
  page.evaluate(event => window.shell.emit('AuthorizationChanged', event), {
    ...tokensOf(person),
    ...{ appKey: 'CHURCH', authProviderId, source: 'app' },
  });

/** Has something done in the background, as the phone does: by a root that has no screen. */
export const command = (page: Page, moduleCommand: object) =>
  page.evaluate(moduleCommand => {
    const rootTag = document.body.appendChild(document.createElement('div'));
    const initialProps = { appKey: 'CHURCH', moduleCommand };
    window.shell.registry.runApplication('Common', { rootTag, initialProps });
  }, moduleCommand);

/** Hands the app the tokens of somebody in the background. */
export async function handOverTokens(page: Page, person: string) {
  const { token, refreshToken } = tokensOf(person);
  const setToken = { name: 'set_token', authProviderId };
  await command(page, { ...setToken, resource: 'tov_token', value: refreshToken });
  await command(page, { ...setToken, resource: 'access_token', value: token });
}

/** What the app asked the phone to do so far. */
export const actions = (page: Page): Promise<any[]> =>
  page.evaluate(() =>
    window.shell.calls
      .filter(({ name }: any) => name === 'dispatchAction')
      .map(({ args }: any) => args[0]),
  );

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
