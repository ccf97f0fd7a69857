import { randomUUID } from 'node:crypto';

import type { App } from '../accounts.ts';
import { findProvider, platformProviderId } from '../feeds/auth-providers.ts';
import type { Fixtures } from '../fixtures.ts';
import { Refusal } from '../http/refusal.ts';
import type { Answer, Call, Service } from '../http/service.ts';
import type { Person } from '../people.ts';
import { type Claims, makeToken, readToken } from '../token.ts';
import { forgetWrongCodes } from './wrong-codes.ts';

/** One sign-in of one person, on one device. */
interface Session {
  id: string;
  person: string;
  /** The one that was given last. It is taken once, for the next one. */
  refresh_token: string;
}

interface TokenLives {
  access_life_seconds: number;
  refresh_life_seconds: number;
}

const secret = { 'cache-control': 'no-store' };

/** Renews the tokens of people who have signed in, until they sign out. */
export const sessions: Service = {
  token: 'optional',
  cookies: true,
  routes: {
    'POST /end-user-auth/v1/auth-providers/:id/token': ({ params, query, headers, body, data }) => {
      const isInCookie = query.get('use_refresh_cookie') === 'true';
      const refreshToken = isInCookie
        ? readCookie(headers.cookie)
        : new URLSearchParams(String(body)).get('tov_token');
      const session = data
        .list<Session>('sessions')
        .find(({ refresh_token }) => refresh_token === refreshToken);
      if (!session || !readToken(session.refresh_token))
        throw new Refusal(401, 'The refresh token has expired, or it was used before.');

      const tokens = renewTokens(data, session, findProvider(data, params.id).authproviderid);
      return {
        headers: { ...secret, ...(isInCookie && keepInCookie(data, tokens.tov_token)) },
        body: { ...tokens, token_type: 'Bearer' },
      };
    },

    'POST /end-user-auth/v1/logout': ({ headers, caller, data }) => {
      const cookie = readCookie(headers.cookie);
      const all = data.list<Session>('sessions');
      const index = all.findIndex(
        ({ id, refresh_token }) => id === caller?.session || refresh_token === cookie,
      );
      if (index >= 0) all.splice(index, 1);
      return { status: 204, headers: cookie ? setCookie('', 0) : {} };
    },

    'GET /end-user-auth/v1/signed-in': () => ({ headers: secret, body: 'You are signed in.' }),
  },
};

/**
 * Answers somebody who has proved who they are with the way to the address that waits for their
 * tokens. Without one, the tokens are in the address at which the answer ends.
 */
export function signIn(
  { data, origin }: Call,
  person: Person,
  { returnUrl, useCookie }: { returnUrl?: string | null; useCookie: boolean },
): Answer {
  const address = URL.parse(returnUrl ?? '/end-user-auth/v1/signed-in', origin);
  if (!address) throw new Refusal(400, 'The return_url is no address.');

  forgetWrongCodes(data, person.phone); // another way in opens a locked phone number again
  const session: Session = { id: randomUUID(), person: person.id, refresh_token: '' };
  data.list<Session>('sessions').push(session);
  const tokens = renewTokens(data, session, platformProviderId);
  for (const [name, token] of Object.entries(tokens)) address.searchParams.set(name, token);
  return {
    status: 303,
    headers: {
      ...secret,
      location: address.href,
      ...(useCookie && keepInCookie(data, tokens.tov_token)),
    },
  };
}

/** Every person may use every app. What they may do there is up to their roles. */
function renewTokens(data: Fixtures, session: Session, authprovider_id: string) {
  const lives = data.one<TokenLives>('sign-in');
  const { id, roles } = data.find<Person>('people', session.person);
  const apps = data.list<App>('apps');
  const claims: Claims = {
    sub: id,
    authprovider_id,
    session: session.id,
    apps: Object.fromEntries(apps.map(app => [app.id, { roles: roles?.[app.id] ?? [] }])),
    orgs: Object.fromEntries(apps.map(app => [app.org_key, { roles: [] }])),
  };
  session.refresh_token = makeToken({}, lives.refresh_life_seconds);
  return {
    access_token: makeToken(claims, lives.access_life_seconds),
    tov_token: session.refresh_token,
  };
}

const cookieName = 'tov_token';

const readCookie = (cookies = '') =>
  new URLSearchParams(cookies.replaceAll('; ', '&')).get(cookieName);

const setCookie = (value: string, lifeSeconds: number) => ({
  'set-cookie': `${cookieName}=${value}; Path=/end-user-auth; Max-Age=${lifeSeconds}; HttpOnly; SameSite=Lax`,
});

const keepInCookie = (data: Fixtures, refreshToken: string) =>
  setCookie(refreshToken, data.one<TokenLives>('sign-in').refresh_life_seconds);
