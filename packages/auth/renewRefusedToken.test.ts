/*
 * Checks what follows when a service refuses a token that has not expired: whether the token is
 * renewed, and whether the request is sent again. Two sides are faked: network.answer plays the
 * services, and mockRenew the provider that issues tokens. A test signs in first, as signIn also
 * sets the network's answer, and sets mockRenew before a request that leads to a renewal. Date.now
 * is mocked and moves only when `now` is changed.
 */
import { network } from '#test/fakeNetwork';
import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import BaseService from '~/service/BaseService';

import { AuthService } from './AuthService';

const mockReplaced = jest.fn();
jest.mock('~/service/guestToken', () => ({
  getGuestToken: async () => 'guest',
  replaceGuestToken: async (refused: string) => void mockReplaced(refused),
}));

/** The answer of the provider: new tokens, or only a status. */
let mockRenew: () => { status: number; tokens?: object };
const mockRenewals = jest.fn();
// Only the request to the provider is replaced, so the checks and the storing around it in
// refreshAccessToken run for real. That code reads json() after an ok response and text() after
// another, so the fake offers both.
jest.mock('./requestAccessToken', () => ({
  async requestAccessToken() {
    mockRenewals();
    const { status, tokens } = mockRenew();
    return { status, ok: status === 200, json: async () => tokens, text: async () => '' };
  },
}));

const url = 'http://localhost:4000/feeds/mine';
const minuteMs = 60_000;
let now = Date.now();

/**
 * The note makes two tokens of one person differ. They expire two hours (7200 seconds) after the
 * mocked time.
 */
const tokenOf = (sub: string, note = '') =>
  fakeToken({ sub, note, exp: now / 1000 + 7200, apps: { GRACE: {} } });

/** Signs Ann in. The services accept only the tokens that `accepted` names. */
async function signIn(...accepted: string[]) {
  // The record of renewals in renewRefusedToken outlives a test. The time as a note gives each
  // test a token that is not in it yet.
  const old = tokenOf('ann', `${now}`);
  AuthService.clearAllTokens();
  AuthService.refreshToken = old;
  AuthService.setAccessToken(main, old);
  // A provider without a token URL is skipped by a renewal.
  const targetProviders = [
    { authproviderid: main, token_url: `http://localhost:4000/auth-providers/${main}/token` },
  ];
  await AuthService.loadCredentials({ appKey: 'GRACE', targetProviders });
  network.answer = ({ headers }) => ({
    status: accepted.some(token => headers.Authorization === `Bearer ${token}`) ? 200 : 401,
  });
  return old;
}

const renewTo = (token: string) => () => ({
  status: 200,
  tokens: { access_token: token, tov_token: token },
});

beforeEach(() => {
  // An hour is well past the minute in which renewRefusedToken declines to renew again, so the
  // renewals of the last test have no effect on this one.
  now += 60 * minuteMs;
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  mockRenewals.mockClear();
});

test('a token that a service refuses is renewed once, for all requests', async () => {
  const renewed = tokenOf('ann', 'new');
  const token = await signIn(renewed);
  mockRenew = renewTo(renewed);
  const answers = await Promise.all([
    BaseService.Get({ url, token }),
    BaseService.Post({ url, token, data: {} }),
  ]);
  expect(answers).toMatchObject([
    { status: 200, renewal: 'renewed' },
    { status: 200, renewal: 'renewed' },
  ]);
  expect((await BaseService.Get({ url, token })).status).toBe(200); // a late request with the old token
  // The late request finds its provider through the recorded refusal and takes the token that is
  // already held.
  expect(mockRenewals).toHaveBeenCalledTimes(1);
});

test('a brand-new token is not renewed, but an older one is', async () => {
  const token = await signIn();
  mockRenew = renewTo(tokenOf('ann', 'first'));
  expect((await BaseService.Get({ url, token })).status).toBe(401);
  // On the mocked clock, 0 ms have passed since the renewal. That is less than 60,000, so this
  // refusal leads to no other one.
  await BaseService.Get({ url, token: AuthService.getAccessToken(main) });
  expect(mockRenewals).toHaveBeenCalledTimes(1);

  // Now 120,000 ms have passed, and the token no longer counts as new.
  now += 2 * minuteMs;
  mockRenew = renewTo(tokenOf('ann', 'second'));
  await BaseService.Get({ url, token: AuthService.getAccessToken(main) });
  expect(mockRenewals).toHaveBeenCalledTimes(2);
});

test.each([
  ['refused, and signs the user out', 401, 'refused', false],
  ['unanswered, and keeps the user', 503, 'unanswered', true],
])('the renewal is %s', async (_, status, renewal, isSignedIn) => {
  const token = await signIn();
  mockRenew = () => ({ status });
  // The caller gets the service's own 401 in both cases, not the provider's status.
  expect(await BaseService.Post({ url, token, data: {} })).toMatchObject({ status: 401, renewal });
  expect(AuthService.getAccessToken(main)).toBe(isSignedIn ? token : null);
  expect(network.sent).toHaveLength(1);
});

test('a change is not sent again for another person', async () => {
  const bens = tokenOf('ben');
  // The service would accept Ben's token, so a second attempt would end with 200. The 401 below
  // shows that there was none.
  const token = await signIn(bens);
  mockRenew = renewTo(bens);
  expect((await BaseService.Post({ url, token, data: {} })).status).toBe(401);
  expect(network.sent).toHaveLength(1);
});

test('a refused guest token is replaced for the next press, and the gift is not sent again', async () => {
  await signIn();
  expect((await BaseService.Post({ url, token: 'guest', data: {} })).status).toBe(401);
  expect(mockReplaced.mock.calls).toEqual([['guest']]);
  expect(network.sent).toHaveLength(1);
});

test('new roles need a new token, and a refused code does not', async () => {
  const token = await signIn();
  mockRenew = renewTo(tokenOf('ann', 'new'));
  // With isCode, a 401 is about the code that was entered, and a new token wouldn't change the
  // answer.
  await BaseService.Post({ url, token, data: {}, isCode: true });
  network.answer = () => ({ status: 403 });
  await BaseService.Get({ url, token });
  expect(mockRenewals).not.toHaveBeenCalled();
  // The same 403 leads to a renewal only with this option, since a new token may carry roles that
  // the old one lacks.
  await BaseService.Get({ url, token, dependsOnRoles: true });
  expect(mockRenewals).toHaveBeenCalledTimes(1);
});
