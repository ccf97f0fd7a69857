import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { base64EncodeURLSafe } from '~/kit/utilities/links';
import { getCustomProfileHeader, getUserProfile } from '~/service/FeedsService';

import { AuthService } from './AuthService';
import { fetchUserInfo } from './fetchUserInfo';

jest.mock('~/kit/dispatch', () => ({ dispatch: jest.fn() }));
jest.mock('~/service/FeedsService');

const targetProviders = [
  { authproviderid: main },
  { authproviderid: 'church', content_domain: ['church.test'] },
];
const expired = `h.${base64EncodeURLSafe(JSON.stringify({ exp: 1 }))}.s`;

/** What becomes of a request to the church for another token. */
type Renewal = () => Promise<boolean | undefined>;
const renewed: Renewal = async () => {
  AuthService.setAccessToken('church', 'new');
  return true;
};

test.each<[string, string | undefined, Renewal, number, string, string | undefined, boolean]>([
  ['a token', 'held', renewed, 200, 'Ann, member', 'held', false],
  ['no token yet', undefined, renewed, 200, 'Ann, member', 'new', false],
  ['an old token', expired, renewed, 200, 'Ann, member', 'new', false],
  [
    'an old token, and no connection',
    expired,
    () => Promise.reject(),
    200,
    'Ann',
    undefined,
    false,
  ],
  ['an account that has ended', expired, async () => false, 200, 'Ann', undefined, true],
  ['a token that is refused', 'held', renewed, 403, 'Ann', 'held', true],
  ['a site that fails', 'held', renewed, 500, 'Ann', 'held', false],
])('a member of a church with accounts of its own, with %s', async (...row) => {
  const [, token, renewal, status, fullName, sent, isSignedOut] = row;
  jest.clearAllMocks();
  jest.spyOn(AuthService, 'refreshAccessToken').mockImplementation(renewal);
  const customProfileHeaderUrl = 'https://church.test/header';
  const info = { userID: 'ann', fullName: 'Ann', customProfileHeaderUrl };
  jest.mocked(getUserProfile).mockResolvedValue({ body: info });
  const header = status === 200 ? { title: 'Ann, member', subtitle: '' } : undefined;
  jest.mocked(getCustomProfileHeader).mockResolvedValue({ status, body: header });

  const accessTokens = { [main]: 'ours', ...(token && { church: token }) };
  const user = await fetchUserInfo({ appKey: 'CHURCH', targetProviders, accessTokens });
  expect(user?.fullName).toBe(fullName);
  expect(jest.mocked(getCustomProfileHeader).mock.calls.map(([{ token }]) => token)).toEqual(
    sent ? [sent] : [],
  );
  expect(jest.mocked(dispatch).mock.calls.length > 0).toBe(isSignedOut);
});
