import { randomUUID } from 'node:crypto';

import type { App } from '../accounts.ts';
import { findProvider, platformProviderId } from '../feeds/auth-providers.ts';
import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import type { Service, ServiceRequest, ServiceResponse } from '../http/service.ts';
import type { Person } from '../people.ts';
import { type Claims, makeToken, readToken } from '../token.ts';
import { forgetWrongCodes } from './wrong-codes.ts';

/** A signed-in user on one device. */
export interface Session {
  id: string;
  person: string;
  /** The id of the auth provider that the user has signed in with. */
  provider: string;
  /** The latest refresh token. It is valid once: each renewal replaces it. */
  refresh_token: string;
}

interface TokenLifetimes {
  access_life_seconds: number;
  refresh_life_seconds: number;
}

const noStore = { 'cache-control': 'no-store' };

/** Renews the tokens of signed-in users, and signs them out. */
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
        throw new HttpError(401, 'The refresh token has expired, or it was used before.');

      const tokens = renewTokens(data, session, findProvider(data, params.id).authproviderid);
      return {
        headers: { ...noStore, ...(isInCookie && setRefreshCookie(data, tokens.tov_token)) },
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

    'GET /end-user-auth/v1/signed-in': () => ({ headers: noStore, body: 'You are signed in.' }),
  },
};

interface SignInOptions {
  /** The id of the auth provider. */
  provider: string;
  returnUrl?: string | null;
  useCookie: boolean;
}

/**
 * Starts a session for a user who has proved their identity. The response redirects to `returnUrl`
 * with the tokens in the query. Without a `returnUrl` it redirects to `/signed-in`, and the app
 * reads the tokens from the URL of the final response.
 */
export function signIn(
  { data, origin }: ServiceRequest,
  person: Person,
  { provider, returnUrl, useCookie }: SignInOptions,
): ServiceResponse {
  const address = URL.parse(returnUrl ?? '/end-user-auth/v1/signed-in', origin);
  if (!address) throw new HttpError(400, 'The return_url is not a valid URL.');

  forgetWrongCodes(data, person.phone); // signing in another way unblocks the phone number
  const session: Session = { id: randomUUID(), person: person.id, provider, refresh_token: '' };
  data.list<Session>('sessions').push(session);
  const tokens = renewTokens(data, session, platformProviderId);
  for (const [name, token] of Object.entries(tokens)) address.searchParams.set(name, token);
  return {
    status: 303,
    headers: {
      ...noStore,
      location: address.href,
      ...(useCookie && setRefreshCookie(data, tokens.tov_token)),
    },
  };
}

/** The access token is valid for every app, with the user's roles there. */
function renewTokens(data: Fixtures, session: Session, authprovider_id: string) {
  const lifetimes = data.one<TokenLifetimes>('sign-in');
  const { id, roles } = data.find<Person>('people', session.person);
  const apps = data.list<App>('apps');
  const claims: Claims = {
    sub: id,
    authprovider_id,
    session: session.id,
    apps: Object.fromEntries(apps.map(app => [app.id, { roles: roles?.[app.id] ?? [] }])),
    orgs: Object.fromEntries(apps.map(app => [app.org_key, { roles: [] }])),
  };
  session.refresh_token = makeToken({}, lifetimes.refresh_life_seconds);
  return {
    access_token: makeToken(claims, lifetimes.access_life_seconds),
    tov_token: session.refresh_token,
  };
}

const cookieName = 'tov_token';

const readCookie = (cookies = '') =>
  new URLSearchParams(cookies.replaceAll('; ', '&')).get(cookieName);

const setCookie = (value: string, lifeSeconds: number) => ({
  'set-cookie': `${cookieName}=${value}; Path=/end-user-auth; Max-Age=${lifeSeconds}; HttpOnly; SameSite=Lax`,
});

const setRefreshCookie = (data: Fixtures, refreshToken: string) =>
  setCookie(refreshToken, data.one<TokenLifetimes>('sign-in').refresh_life_seconds);
