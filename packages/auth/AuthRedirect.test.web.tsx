import { show, waitFor } from '#test';

import { openAddress } from '~/kit/openAddress';
import { base64EncodeURLSafe } from '~/kit/utilities/links';

import { AuthRedirect } from './AuthRedirect';
import { AuthService } from './AuthService';

jest.mock('~/kit/openAddress', () => ({ openAddress: jest.fn() }));

const tokenOf = (name: string, seconds = 3600) => {
  const exp = Math.floor(Date.now() / 1000) + seconds;
  return `h.${base64EncodeURLSafe(JSON.stringify({ exp, sub: name }))}.s`;
};
const [held, next, given] = ['held', 'next', 'given'].map(name => tokenOf(name));
const old = tokenOf('old', -1);

test.each([
  ['both tokens', { access_token: `Bearer ${next}`, tov_token: next }, {}, [next, next]],
  ['a token from its host', { access_token: next }, { token: given }, [given, held]],
  ['only a refresh token', { tov_token: next }, {}, [null, next]],
  ['nothing', {}, {}, [held, held]],
  ['what has expired', { access_token: old, tov_token: old }, {}, [held, held]],
  ['what is no token', { access_token: 'x', tov_token: 'x' }, {}, [held, held]],
])('a page that gets %s', async (_, query, props, kept) => {
  AuthService.setAccessToken('church', held);
  AuthService.refreshToken = held;
  history.replaceState(null, '', `/GRACE/auth?${new URLSearchParams(query)}&next=1`);
  jest.mocked(openAddress).mockClear();

  await show(<AuthRedirect authProviderId="church" redirectUrl="/GRACE/channel" {...props} />);
  await waitFor(() =>
    expect(openAddress).toHaveBeenCalledWith('/GRACE/channel', { replacePage: true }),
  );
  expect([AuthService.getAccessToken('church'), AuthService.refreshToken]).toEqual(kept);
  expect(location.search).toMatch(/^\??&?next=1$/);
});

test.each([
  ['takes the tokens', { access_token: next }, {}, 'given'],
  ['loads anew when asked to', { access_token: next }, { reloadPage: true }, 'reloaded'],
  ['loads anew for want of a token', { tov_token: next }, {}, 'reloaded'],
  ['is left alone without any', {}, {}, undefined],
])('the window in which the sign-in began %s', async (_, query, props, outcome) => {
  let heard: string | undefined;
  window.close = jest.fn();
  window.opener = {
    reloadAuth: () => (heard = 'given'),
    location: { reload: () => (heard = 'reloaded') },
  };
  history.replaceState(null, '', `/GRACE/auth?${new URLSearchParams(query)}`);
  await show(<AuthRedirect authProviderId="church" redirectUrl="/" {...props} />);
  await waitFor(() => expect(window.close).toHaveBeenCalled());
  expect(heard).toBe(outcome);
});
