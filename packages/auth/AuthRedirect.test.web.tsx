import { show, waitFor } from '#test';

import { fakeToken } from '#test/fakeToken';

import { openAddress } from '~/kit/openAddress';

import { AuthRedirect } from './AuthRedirect';
import { AuthService } from './AuthService';

jest.mock('~/kit/openAddress', () => ({ openAddress: jest.fn() }));

const tokenOf = (name: string, seconds = 3600) => {
  const exp = Math.floor(Date.now() / 1000) + seconds;
  return fakeToken({ exp, sub: name });
};
const [stored, inUrl, inProps] = ['stored', 'inUrl', 'inProps'].map(name => tokenOf(name));
const expired = tokenOf('expired', -1);

test.each([
  ['both tokens', { access_token: `Bearer ${inUrl}`, tov_token: inUrl }, {}, [inUrl, inUrl]],
  ['another token in its props', { access_token: inUrl }, { token: inProps }, [inProps, stored]],
  ['only a refresh token', { tov_token: inUrl }, {}, [null, inUrl]],
  ['no tokens', {}, {}, [stored, stored]],
  ['expired tokens', { access_token: expired, tov_token: expired }, {}, [stored, stored]],
  ['invalid tokens', { access_token: 'x', tov_token: 'x' }, {}, [stored, stored]],
])('stores the right tokens after a redirect with %s', async (_, query, props, expected) => {
  AuthService.setAccessToken('church', stored);
  AuthService.refreshToken = stored;
  history.replaceState(null, '', `/GRACE/auth?${new URLSearchParams(query)}&next=1`);
  jest.mocked(openAddress).mockClear();

  await show(<AuthRedirect authProviderId="church" redirectUrl="/GRACE/channel" {...props} />);
  await waitFor(() =>
    expect(openAddress).toHaveBeenCalledWith('/GRACE/channel', { replacePage: true }),
  );
  expect([AuthService.getAccessToken('church'), AuthService.refreshToken]).toEqual(expected);
  expect(location.search).toMatch(/^\??&?next=1$/);
});

test.each([
  ['gets the tokens', { access_token: inUrl }, {}, 'given'],
  ['reloads with `reloadPage`', { access_token: inUrl }, { reloadPage: true }, 'reloaded'],
  ['reloads if there is no access token', { tov_token: inUrl }, {}, 'reloaded'],
  ['stays as it is if there are no tokens', {}, {}, undefined],
])('the window that opened the popup %s', async (_, query, props, expected) => {
  let result: string | undefined;
  window.close = jest.fn();
  window.opener = {
    reloadAuth: () => (result = 'given'),
    location: { reload: () => (result = 'reloaded') },
  };
  history.replaceState(null, '', `/GRACE/auth?${new URLSearchParams(query)}`);
  await show(<AuthRedirect authProviderId="church" redirectUrl="/" {...props} />);
  await waitFor(() => expect(window.close).toHaveBeenCalled());
  expect(result).toBe(expected);
});
