/*
 * Tests the whole sign-in over HTTP against running services: codes, blocks, new accounts,
 * reCAPTCHA, renewal, cookies and provider pages. The helpers carry out the usual first steps,
 * `tokensAt` takes the tokens from the URL where a sign-in ends, and `nameOf` shows whose access
 * token it is. The tests share one server, so its data is reset before each of them, and a test
 * that needs other settings changes them with `changeData`.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';

import { startTestServices } from '../test-client.ts';
import { readToken } from '../token.ts';

/**
 * Started once for all tests. They change the same data and therefore have to run one after
 * another.
 */
const { origin, send, fetchJson } = await startTestServices();
const service = '/end-user-auth/v1';
/**
 * The ids in these two paths must equal `platformProviderId` and `phoneProviderId`, from which the
 * code routes are built.
 */
const platform = `${service}/auth-providers/19bc7532-7e56-440c-bd2e-171026dd5195`;
const phoneSignIn = `${service}/auth-providers/509d98e3-04ab-49b3-b58a-f6b468550f4d`;

/**
 * This number belongs to an account in the initial data and the next one to nobody. That decides
 * between a session and a 404, and between 423 and 429.
 */
const evelyn = { significant: '3035550142', country: { region_code: 'US', calling_code: '+1' } };
const withoutAccount = { ...evelyn, significant: '3035550199' };

// Otherwise wrong-code counts, linked numbers and changed settings would leak into the next test.
beforeEach(() => send('POST /_control/reset'));

/**
 * Settings that aren't named keep their values: after a change of `attempts` alone, the code is
 * still 123456.
 */
const changeData = (data: object) => send('PATCH /_control/data', { body: data });

/** The tokens in the query of the URL that a sign-in redirects to. */
function tokensAt(address: string) {
  const query = new URL(address).searchParams;
  return { access: query.get('access_token') ?? '', refresh: query.get('tov_token') ?? '' };
}

const requestCode = (phone_number: object, more?: object) =>
  fetchJson(`POST ${phoneSignIn}/authorize`, { body: { phone_number, ...more } });

/**
 * Each call requests a new code, yet wrong attempts add up over several calls because they are
 * counted per phone number and not per `state`.
 */
async function confirmPhone({ significant }: typeof evelyn, code = '123456') {
  const { confirm_url, state } = await requestCode({ ...evelyn, significant });
  const body = { code, grant_type: 'otp', phone: `+1${significant}`, state };
  return send(`POST ${confirm_url.slice(origin.length)}`, { body });
}

/** Signs in on the page of a provider. */
const chooseAccount = (person: string, query: string) =>
  fetch(`${origin}${platform}/sign-in?${query}`, {
    method: 'POST',
    body: new URLSearchParams({ person }),
    redirect: 'manual',
  });

/**
 * The provider in the path needn't be the one used for signing in, since the session is found by
 * its refresh token alone.
 */
const renew = (refresh: string) =>
  send(`POST ${platform}/token?source=app`, {
    token: null,
    body: new URLSearchParams({ tov_token: refresh }),
  });

const nameOf = async (token: string, app = 'CHURCH') =>
  (await fetchJson(`GET /feeds/api/v1/profile/${app}/user-info`, { token })).fullName;

test('a user signs in with a code from a text message, in all apps at once', async () => {
  const response = await confirmPhone(evelyn);
  // The status is 200 and not 303 because `send` has followed the redirect; `response.url` is then
  // the address with the tokens.
  assert.equal(response.status, 200);
  const { access } = tokensAt(response.url);
  assert.equal(await nameOf(access), 'Evelyn Hart');
  assert.equal(await nameOf(access, 'HARBOR'), 'Evelyn Hart');
  // The token has an entry for each app, with an empty list where the user has no roles.
  assert.deepEqual(readToken(access)?.apps.NORTH1, { roles: [] });
});

test('tests can change the code', async () => {
  await changeData({ 'sign-in': { code: '777777' } });
  assert.equal((await confirmPhone(evelyn)).status, 401);
  assert.equal((await confirmPhone(evelyn, '777777')).status, 200);
});

test('connected phones receive each code that is sent', async () => {
  const { body } = await send('GET /_control/messages');
  const messages = body!.pipeThrough(new TextDecoderStream()).getReader();
  await requestCode(evelyn);
  assert.match((await messages.read()).value!, /"phone","to":"\+13035550142".*123456/);
  await fetchJson(`POST ${platform}/otp`, { token: null, body: { email: 'ada@people.example' } });
  assert.match((await messages.read()).value!, /"email","to":"ada@people.example".*123456/);
  // Closes the stream, which would otherwise keep its connection open.
  await messages.cancel();
});

test('too many wrong codes lock the phone sign-in until the user signs in another way', async () => {
  await changeData({ 'sign-in': { attempts: 3 } });
  // With 3 attempts, the first two wrong codes leave 2 and 1.
  for (const left of [2, 1]) {
    const response = await confirmPhone(evelyn, '000000');
    assert.equal(response.status, 401);
    const { error, remaining_attempts } = (await response.json()) as any;
    assert.deepEqual([error.detail, remaining_attempts], ['invalid code', left]);
  }
  // The third wrong code starts the block. After that even the right code fails, because
  // `checkCode` looks at the block before it compares.
  for (const code of ['000000', '123456']) {
    const response = await confirmPhone(evelyn, code);
    assert.equal(response.status, 423);
    assert.match(((await response.json()) as any).error.detail, /too many failed attempts/);
  }
  // `signIn` forgets the wrong codes of the person's phone number whichever provider is used, and
  // the block goes with them.
  assert.equal((await chooseAccount('evelyn-hart', '')).status, 303);
  assert.equal((await confirmPhone(evelyn)).status, 200);
});

test('too many wrong codes block a number without an account for some time', async () => {
  // With a single attempt the first wrong code blocks at once: the count of 1 is not below 1.
  await changeData({ 'sign-in': { attempts: 1, blocked_seconds: 1 } });
  const blocked = await confirmPhone(withoutAccount, '000000');
  assert.equal(blocked.status, 429);
  assert.equal(blocked.headers.get('retry-after'), '1');
  assert.match(((await blocked.json()) as any).error.detail, /request temporarily blocked/);
  // The remaining time is rounded up, so 0.4 seconds still count as 1 and block the right code.
  assert.equal((await confirmPhone(withoutAccount)).status, 429);

  // Moves the end of the block into the past instead of waiting for it. The 404 then means that
  // the code was accepted and only the account is missing.
  await changeData({ 'wrong-codes': [{ id: '+13035550199', blocked_until: 'now-1s' }] });
  assert.equal((await confirmPhone(withoutAccount)).status, 404);
});

test('a user with an unknown phone number creates an account with an e-mail address', async () => {
  const notFound = await confirmPhone(withoutAccount);
  assert.equal(notFound.status, 404);
  const { error, connect_authenticator_url, identity_tokens } = (await notFound.json()) as any;
  assert.equal(error.code, 'resource_not_found');

  const email = 'ada@people.example';
  // What remains in `identity` is the pair of tokens that later proves ownership of the phone
  // number.
  const { phone_authenticator_id, ...identity } = identity_tokens;
  const { confirm_url, state } = await fetchJson(`POST ${platform}/otp`, {
    token: null,
    body: { branding_app_key: 'CHURCH', email, phone_authenticator_id },
  });
  const names = { first_name: 'Ada', last_name: 'Stone' };
  const confirm = (code: string) =>
    send(`POST ${confirm_url.slice(origin.length)}`, {
      token: null,
      body: { email, code, ...names, state },
    });
  // The initial data allows 5 attempts, so one wrong code leaves 4. The same `state` works again
  // for the right code.
  assert.equal(((await (await confirm('000000')).json()) as any).remaining_attempts, 4);
  const { access } = tokensAt((await confirm('123456')).url);
  assert.equal(await nameOf(access), 'Ada Stone');

  // Two proofs meet here: the access token tells which account is calling, and the body tells
  // which phone number it may add.
  const connect = (token: string) =>
    send(`POST ${connect_authenticator_url.slice(origin.length)}`, { token, body: identity });
  assert.equal((await connect(access)).status, 204);
  // The number that got a 404 at the start now leads to the new account.
  assert.equal(
    await nameOf(tokensAt((await confirmPhone(withoutAccount)).url).access),
    'Ada Stone',
  );
});

for (const [name, request] of [
  ['an invalid number', { phone_number: { ...evelyn, significant: '0035550142' } }],
  ['a number without a country code', { phone_number: { significant: '3035550142' } }],
  ['a missing number', {}],
] as const) {
  // The number is read before `sendCode` runs, so a failure here sends nothing. The details come
  // in an `errors` list, unlike the single `error` of a wrong code.
  test(`${name} gets an error instead of a text message`, async () => {
    const response = await send(`POST ${phoneSignIn}/authorize`, { body: request });
    assert.equal(response.status, 400);
    assert.match(((await response.json()) as any).errors[0].detail, /invalid phone number/);
  });
}

test('a request that names a reCAPTCHA site key needs a token for it and for the action', async () => {
  const window: any = {};
  // The script only assigns to `window.grecaptcha`, so a function with a parameter called `window`
  // can run it without a browser.
  new Function('window', await (await send('GET /recaptcha/enterprise.js')).text())(window);
  const execute = (action: string) => window.grecaptcha.enterprise.execute('site', { action });

  for (const [verification_site_key, action, isAccepted] of [
    ['site', 'authorize_phone', true],
    ['always-fails', 'authorize_phone', false],
    ['site', 'submit_guest_gift', false],
  ] as const) {
    // The token looks like `site|authorize_phone|` and a random id. The second case fails because
    // the request names another key, the third because the token was made for another action.
    const verification_token = await execute(action);
    const response = await requestCode(evelyn, { verification_site_key, verification_token });
    assert.equal(Boolean(response.state), isAccepted, `${verification_site_key} ${action}`);
  }
  // A key without a token is refused, whereas a request with neither, as in the other tests,
  // passes.
  assert.equal((await requestCode(evelyn, { verification_site_key: 'site' })).state, undefined);
});

test('a refresh token is valid once, and not after the sign-out', async () => {
  // Two sign-ins of the same user create two separate sessions, as on two devices.
  const first = tokensAt((await confirmPhone(evelyn)).url);
  const other = tokensAt((await confirmPhone(evelyn)).url);
  const renewed = (await (await renew(first.refresh)).json()) as any;
  assert.equal(renewed.token_type, 'Bearer');
  assert.equal(await nameOf(renewed.access_token), 'Evelyn Hart');
  // The renewal has replaced the token in the session, so no session matches the old one.
  assert.equal((await renew(first.refresh)).status, 401);

  // No cookie is sent, so the session to end is found through the `session` claim of the access
  // token.
  const signOut = { token: renewed.access_token, body: { app_install_id: 'tablet' } };
  assert.equal((await send(`POST ${service}/logout`, signOut)).status, 204);
  assert.equal((await renew(renewed.tov_token)).status, 401);
  assert.equal((await renew(other.refresh)).status, 200, 'her other device stays signed in');
});

test('tests can change the lifetime of tokens, and services reject refresh tokens', async () => {
  // A lifetime of -1 makes the access token expired from the start. The refresh token is still
  // valid for 60 seconds, so its 401 isn't about age: it was made from an empty object and names
  // no user.
  await changeData({ 'sign-in': { access_life_seconds: -1, refresh_life_seconds: 60 } });
  const { access, refresh } = tokensAt((await confirmPhone(evelyn)).url);
  for (const token of [access, refresh]) {
    const response = await send('GET /feeds/api/v1/profile/CHURCH/user-info', { token });
    assert.equal(response.status, 401);
  }
  // Lifetimes are fixed when a token is made, so the older refresh token still renews, but the one
  // it yields has already expired.
  await changeData({ 'sign-in': { refresh_life_seconds: -1 } });
  const { tov_token } = (await (await renew(refresh)).json()) as any;
  assert.equal((await renew(tov_token)).status, 401);
});

test('a page on the host of the services can keep the refresh token in a cookie', async () => {
  // The page below has the same host but another port. That is the same site, which `SameSite=Lax`
  // permits, but another origin, so the CORS headers are needed.
  const host = origin.replace('localhost', '127.0.0.1');
  const page = 'http://127.0.0.1:8081';
  const fromPage = (path: string, cookie: string, origin = page) =>
    fetch(`${host}${path}`, { method: 'POST', headers: { origin, cookie } });
  // Keeps only `name=value`, the part that a browser sends back.
  const cookieOf = (response: Response) => response.headers.get('set-cookie')?.split(';')[0] ?? '';
  const renewal = `${platform}/token?use_refresh_cookie=true&source=app`;

  const signedIn = await chooseAccount('sofia-reyes', 'use_refresh_cookie=true');
  assert.match(signedIn.headers.get('set-cookie') ?? '', /; HttpOnly; SameSite=Lax$/);
  const renewed = await fromPage(renewal, cookieOf(signedIn));
  assert.equal(renewed.status, 200);
  // A browser accepts a response to a request with cookies only if the exact origin is named; `*`
  // isn't enough. This holds for the preflight and for the request itself.
  const preflight = await fetch(host + renewal, { method: 'OPTIONS', headers: { origin: page } });
  for (const { headers } of [preflight, renewed]) {
    assert.equal(headers.get('access-control-allow-origin'), page);
    assert.equal(headers.get('access-control-allow-credentials'), 'true');
  }

  const signedOut = await fromPage(`${service}/logout`, cookieOf(renewed));
  // The logout sends an empty value with `Max-Age=0`, which makes a browser delete the cookie.
  assert.equal(cookieOf(signedOut), 'tov_token=');
  // The logout has removed the session, hence the 401. The missing header shows that a page on a
  // foreign origin isn't allowed to use credentials.
  const refused = await fromPage(renewal, cookieOf(renewed), 'https://elsewhere.example');
  assert.equal(refused.status, 401);
  assert.equal(refused.headers.get('access-control-allow-credentials'), null);
});

test("a provider's page redirects to the app with the tokens of the chosen user", async () => {
  // The address already has a query, so the test also shows that the tokens are added after
  // `next=1` and don't replace it.
  const returnUrl = 'http://localhost:8081/HARBOR/auth?next=1';
  const query = `branding_app_key=HARBOR&source=app&return_url=${encodeURIComponent(returnUrl)}`;
  const providers = await fetchJson('GET /feeds/api/v1/auth-providers?app_key=HARBOR');
  for (const { auth_url, title } of providers) {
    const page = await (await fetch(`${auth_url}?${query}`)).text();
    assert.match(page, new RegExp(`Sign in with ${title}`));
    // The page writes `&` as `&#38;`. A browser decodes this by itself, but the test has to do it
    // before it resolves the relative action.
    const action = /action="([^"]+)"/.exec(page)?.[1].replaceAll('&#38;', '&') ?? '';
    const response = await fetch(new URL(action, auth_url), {
      method: 'POST',
      body: new URLSearchParams({ person: 'daniel-reyes' }),
      redirect: 'manual',
    });
    const address = response.headers.get('location') ?? '';
    assert.ok(address.startsWith(`${returnUrl}&access_token=`), title);
    assert.equal(await nameOf(tokensAt(address).access, 'HARBOR'), 'Daniel Reyes');
  }
});
