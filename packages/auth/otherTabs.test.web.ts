/*
 * Checks that AuthService follows what other tabs do to the shared localStorage. Each test signs a
 * user in, waits until something is stored, changes localStorage without going through the
 * service, and fires the event by which a page notices: a storage event, or pageshow when the page
 * returns from the back/forward cache.
 */
import { waitFor } from '#test';

import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';

import { AuthService } from './AuthService';

/**
 * The exp claim counts seconds, so a value in milliseconds lies far in the future and the token
 * stays usable.
 */
const tokenOf = (sub: string) => fakeToken({ sub, exp: Date.now() });

/** Changes the storage as another tab would: the browser then notifies this one. */
function changeInOtherTab(token?: string) {
  const key = `protected:access_token_${main}`;
  if (token) localStorage.setItem(key, token);
  else localStorage.clear();
  // Browsers don't send this event to the tab that made the change, so it is fired by hand. A null
  // key is what they send after clear().
  window.dispatchEvent(new StorageEvent('storage', { key: token ? key : null }));
}

test('a sign-out or sign-in in another tab counts in this one too', async () => {
  const ann = tokenOf('ann');
  AuthService.setAccessToken(main, ann);
  const annsNumber = AuthService.getPersonNumber();
  const changes: (string | null)[] = [];
  AuthService.addListener('AuthorizationChanged', () =>
    changes.push(AuthService.quenterraAccessToken),
  );
  // The token is stored asynchronously. Without this wait, the write could land after the clear()
  // below and undo the sign-out.
  await waitFor(() => expect(localStorage.length).toBeGreaterThan(0));

  changeInOtherTab();
  await waitFor(() => expect(changes).toEqual([null]));
  expect(AuthService.getAccessTokens()).toEqual({});

  const ben = tokenOf('ben');
  changeInOtherTab(ben);
  await waitFor(() => expect(changes).toEqual([null, ben]));
  expect([0, annsNumber]).not.toContain(AuthService.getPersonNumber());
  expect(localStorage.getItem(`protected:access_token_${main}`)).toBe(ben);
});

test('after a sign-out in another tab, this one stores nothing more of the user', async () => {
  AuthService.setAccessToken(main, tokenOf('ann'));
  await waitFor(() => expect(localStorage.length).toBeGreaterThan(0));
  localStorage.clear();
  await setProtectedItem('user_info_GRACE', 'Ann'); // the response came a moment later
  window.dispatchEvent(new StorageEvent('storage', { key: null }));
  await waitFor(() => expect(AuthService.quenterraAccessToken).toBeNull());
  expect(await getProtectedItem('user_info_GRACE')).toBeNull();
});

test('after a sign-out on the next page, the Back button brings back a page without the user', async () => {
  AuthService.setAccessToken(main, tokenOf('ann'));
  await waitFor(() => expect(localStorage.length).toBeGreaterThan(0));
  localStorage.clear();
  // No storage event is fired here, so the restored page has to notice the missing token by
  // itself.
  window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }));
  await waitFor(() => expect(AuthService.quenterraAccessToken).toBeNull());
});
