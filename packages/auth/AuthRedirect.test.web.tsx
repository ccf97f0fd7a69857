/*
 * Drives the redirect page with tokens in the URL, in its props or in neither, and checks what
 * ends up in the real `AuthService`, in the address and in the window that opened a popup. The
 * mark of a started sign-in decides whether tokens from the URL count. It is set before each test
 * and used up by the first redirect, so a test that needs its absence takes it away first.
 */
import { show, waitFor } from '#test';

import { fakeToken } from '#test/fakeToken';

import { openAddress } from '~/kit/openAddress';

import { AuthRedirect } from './AuthRedirect';
import { AuthService } from './AuthService';
import { takeSignInMark, setSignInMark } from './signInMark';

// The redirect ends with this call, so the tests can wait for it without leaving the page.
jest.mock('~/kit/openAddress', () => ({ openAddress: jest.fn() }));

/**
 * `exp` is in whole seconds since 1970, so -1 gives a token that has already expired.
 */
const tokenOf = (name: string, seconds = 3600) => {
  const exp = Math.floor(Date.now() / 1000) + seconds;
  return fakeToken({ exp, sub: name });
};
const [stored, inUrl, inProps] = ['stored', 'inUrl', 'inProps'].map(name => tokenOf(name));
const expired = tokenOf('expired', -1);

beforeEach(setSignInMark);

// Each row has the query, the props, and the expected access and refresh token. With only a
// refresh token the access token becomes null, because the old one may belong to somebody else.
// Expired or unreadable tokens change nothing.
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
  // Other parameters survive. The pattern allows a leading `&`, which the address has if the query
  // was empty.
  expect(location.search).toMatch(/^\??&?next=1$/);
});

test('accepts the tokens if the window that opened the popup has the mark', async () => {
  // a frame on another website has its own `sessionStorage`
  takeSignInMark();
  window.close = jest.fn();
  const marks = new Map([['keld:sign-in', 'true']]);
  window.opener = {
    sessionStorage: {
      // Stands in for the storage of the opener, the only place that still has the mark.
      getItem: (name: string) => marks.get(name) ?? null,
      removeItem: (name: string) => marks.delete(name),
    },
  };
  history.replaceState(null, '', `/GRACE/auth?access_token=${inUrl}`);
  await show(<AuthRedirect authProviderId="church" redirectUrl="/" />);
  await waitFor(() => expect(AuthService.getAccessToken('church')).toBe(inUrl));
  // The mark is gone after one use.
  expect(marks.size).toBe(0);
  // Otherwise the next test would run as a popup.
  window.opener = null;
});

test('a link from a stranger signs nobody in or out', async () => {
  AuthService.setAccessToken('church', stored);
  AuthService.refreshToken = stored;
  const open = async (props: { token?: string } = {}) => {
    history.replaceState(null, '', `/GRACE/auth?access_token=${inUrl}&tov_token=${inUrl}`);
    jest.mocked(openAddress).mockClear();
    await show(<AuthRedirect authProviderId="church" redirectUrl="/" {...props} />);
    await waitFor(() => expect(openAddress).toHaveBeenCalled());
    return [AuthService.getAccessToken('church'), AuthService.refreshToken];
  };
  // The first redirect uses up the mark, so the same link is ignored the second time.
  expect(await open()).toEqual([inUrl, inUrl]); // this person has started the sign-in
  AuthService.setAccessToken('church', stored);
  AuthService.refreshToken = stored;
  expect(await open()).toEqual([stored, stored]);
  // Tokens leave the address even when they are ignored.
  expect(location.search).toBe('');
  // a token in the props comes from the website itself, so it needs no mark
  expect(await open({ token: inProps })).toEqual([inProps, stored]);
});

test.each([
  ['another page', '/GRACE', false],
  ['the landing page', `/GRACE/auth?tov_token=${inUrl}`, true],
])('back on %s, the mark of a sign-in stays only where it is needed', (_, address, isKept) => {
  history.replaceState(null, '', address);
  // `persisted` means that the browser has restored the page from its back/forward cache, where
  // modules don't run again.
  window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }));
  expect(takeSignInMark()).toBe(isKept);

  setSignInMark();
  jest.isolateModules(() => void require('./signInMark')); // as when the page loads
  expect(takeSignInMark()).toBe(isKept);
});

interface Popup {
  reloadPage?: boolean;
  isForged?: boolean;
}

test.each<[string, object, Popup, string | undefined]>([
  ['gets the tokens', { access_token: inUrl }, {}, 'given'],
  ['reloads with `reloadPage`', { access_token: inUrl }, { reloadPage: true }, 'reloaded'],
  ['reloads if there is no access token', { tov_token: inUrl }, {}, 'reloaded'],
  ['reloads without a mark', { access_token: inUrl }, { isForged: true }, 'reloaded'],
  ['stays as it is if there are no tokens', {}, {}, undefined],
])('the window that opened the popup %s', async (_, query, { isForged, ...props }, expected) => {
  // Without the mark the popup drops its tokens, but it still knows that the URL had some, and so
  // reloads the opener.
  if (isForged) takeSignInMark();
  let result: string | undefined;
  window.close = jest.fn();
  window.opener = {
    reloadAuth: () => (result = 'given'),
    location: { reload: () => (result = 'reloaded') },
  };
  history.replaceState(null, '', `/GRACE/auth?${new URLSearchParams({ ...query })}`);
  await show(<AuthRedirect authProviderId="church" redirectUrl="/" {...props} />);
  // The popup closes after it has notified the opener, so `result` is final by then.
  await waitFor(() => expect(window.close).toHaveBeenCalled());
  expect(result).toBe(expected);
});
