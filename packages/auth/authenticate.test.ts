/*
 * Checks which call `authenticate` makes to open a provider's sign-in page, and with which address
 * or message. The expected value is picked by `hostPlatform`, so the same test body serves a run
 * on iOS, Android or the web. Both ways of opening are mocked, and the tests look only at the one
 * that the current platform uses.
 */
import { waitFor } from '#test';

import { dispatch } from '~/kit/dispatch';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { openAddress } from '~/kit/openAddress';

import { authenticate } from './authenticate';

jest.mock('~/kit/dispatch', () => ({ dispatch: jest.fn() }));
jest.mock('~/kit/openAddress', () => ({ openAddress: jest.fn() }));
// `authenticate` calls `dispatchAction` on Android but `dispatch` on iOS. Both lead to the same
// mock here, so `open` sees either.
jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  dispatchAction: jest.requireMock('~/kit/dispatch').dispatch,
  getRootAppKey: async () => 'NETWORK',
}));

const google = {
  authproviderid: 'google',
  service_name: 'google',
  auth_handler: 'browser',
  auth_url: 'https://a.test/google?x=1',
};
const signIn = { appKey: 'GRACE', provider: google, source: 'messaging', openInNewTab: true };
const targetProvider = { authproviderid: 'ours' };

const inShell = {
  handler: 'appUser',
  command: 'authenticate',
  authProviderId: 'ours',
  filteredLoginAuthProviderIds: ['google'],
  source: 'messaging',
};
const returnUrl = encodeURIComponent(`${getEnvironment().host}/GRACE/auth`);
const expected = {
  ios: inShell,
  // on Android this provider doesn't allow its page inside an app
  android: {
    handler: 'externalBrowser',
    url: 'https://a.test/google?x=1&root_app_key=NETWORK&source=messaging',
  },
  web: `https://a.test/google?x=1&branding_app_key=GRACE&source=messaging&return_url=${returnUrl}&skip_deep_link=true`,
}[hostPlatform];

const open = jest.mocked(hostPlatform === 'web' ? openAddress : dispatch);

test("opens the provider's sign-in page in the right way for the platform", async () => {
  authenticate({ ...signIn, targetProvider });
  // The page opens only after awaited steps, such as `getRootAppKey` on Android, so the call has
  // to be waited for.
  await waitFor(() => expect(open.mock.calls[0]?.[0]).toEqual(expected));
});

test('opens nothing without a target provider', () => {
  // The mock is shared with the test above, whose call must not count here.
  open.mockClear();
  authenticate(signIn);
  // No waiting is needed: without a target, `authenticate` returns before it starts anything
  // asynchronous.
  expect(open).not.toHaveBeenCalled();
});
