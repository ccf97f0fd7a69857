/*
 * Checks how fetchUserInfo combines the user's record with the name from a second provider. The
 * feeds service and dispatch are mocked, while AuthService is real except for refreshAccessToken,
 * which each table row replaces. Each row checks the resulting name, the token sent with the
 * header request and whether the user was signed out.
 */
import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { getCustomProfileHeader, getUserProfile } from '~/service/FeedsService';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { AuthService } from './AuthService';
import { fetchUserInfo } from './fetchUserInfo';

jest.mock('~/kit/dispatch', () => ({ dispatch: jest.fn() }));
jest.mock('~/service/FeedsService');

const targetProviders = [
  { authproviderid: main },
  { authproviderid: 'church', content_domain: ['church.test'] },
];
/**
 * The exp claim is in seconds since 1970, so 1 is long past.
 */
const expired = fakeToken({ exp: 1 });

/** The result of renewing the token of the church's provider. */
type Renewal = () => Promise<boolean | undefined>;
/**
 * Stores the token as well as returning true, because tokenOf reads it back from AuthService after
 * the renewal.
 */
const renewed: Renewal = async () => {
  AuthService.setAccessToken('church', 'new');
  return true;
};

const named = { status: 200, body: { title: 'Ann, member', subtitle: '' } };

// The columns are the case, held token, renewal, header response, expected name, token sent and
// whether the user is signed out. A renewal that rejects leaves the user signed in, with the name
// from the record; one that resolves to false signs the user out.
test.each<
  [string, string | undefined, Renewal, ServiceResponse, string, string | undefined, boolean]
>([
  ['a valid token', 'valid', renewed, named, 'Ann, member', 'valid', false],
  ['no token', undefined, renewed, named, 'Ann, member', 'new', false],
  ['an expired token', expired, renewed, named, 'Ann, member', 'new', false],
  [
    'an expired token, and no connection',
    expired,
    () => Promise.reject(),
    named,
    'Ann',
    undefined,
    false,
  ],
  [
    'an expired token that is not renewed',
    expired,
    async () => false,
    named,
    'Ann',
    undefined,
    true,
  ],
  ['a token that the church refuses', 'valid', renewed, { status: 403 }, 'Ann', 'valid', true],
  ['a server error', 'valid', renewed, { status: 500 }, 'Ann', 'valid', false],
  [
    "a network's own page",
    'valid',
    renewed,
    { status: 403, isFromNetwork: true },
    'Ann',
    'valid',
    false,
  ],
])("loads the user's name from the church's own provider, with %s", async (...row) => {
  const [, token, renewal, header, fullName, sent, isSignedOut] = row;
  // Calls recorded in an earlier row would otherwise count in the checks on the mocks below.
  jest.clearAllMocks();
  jest.spyOn(AuthService, 'refreshAccessToken').mockImplementation(renewal);
  const customProfileHeaderUrl = 'https://church.test/header';
  const info = { userID: 'ann', fullName: 'Ann', customProfileHeaderUrl };
  jest.mocked(getUserProfile).mockResolvedValue({ body: info });
  jest.mocked(getCustomProfileHeader).mockResolvedValue(header);

  const accessTokens = { [main]: 'ours', ...(token && { church: token }) };
  const user = await fetchUserInfo({ appKey: 'CHURCH', targetProviders, accessTokens });
  expect(user?.fullName).toBe(fullName);
  expect(jest.mocked(getCustomProfileHeader).mock.calls.map(([{ token }]) => token)).toEqual(
    sent ? [sent] : [],
  );
  expect(jest.mocked(dispatch).mock.calls.length > 0).toBe(isSignedOut);
});

test('a response that names no user is a failure', async () => {
  // A string has no userID, so the status 200 doesn't count as success.
  jest.mocked(getUserProfile).mockResolvedValue({ status: 200, body: '<h1>Hotel wifi</h1>' });
  const accessTokens = { [main]: 'ours' };
  expect(await fetchUserInfo({ appKey: 'CHURCH', targetProviders, accessTokens })).toBeUndefined();
});
