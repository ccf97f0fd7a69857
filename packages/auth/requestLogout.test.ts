/*
 * Checks how long `waitForLastUser` holds back a sign-in: it gives up on a request that keeps the
 * token lock, and works out the rest of its wait from stored times.
 */
import { network } from '#test/fakeNetwork';

import { setStoredItem } from '~/kit/storage';

import { waitForLastUser } from './requestLogout';
import { withTokenLock } from './withTokenLock';

jest.mock('./cookieMode', () => ({ isCookieMode: true, credentials: {} }));

test('a request that hangs delays a sign-in only shortly if nobody has signed out before', async () => {
  let hasEnded = false;
  let end = () => {};
  const request = () => new Promise<void>(resolve => (end = resolve));
  const hanging = withTokenLock(request).then(() => (hasEnded = true));
  await waitForLastUser();
  expect(hasEnded).toBe(false);
  end();
  await hanging;
});

test('a sign-in doesn’t wait for hours after the clock was set back', async () => {
  // An hour ahead counts as an hour ago, which is past the limit of 5000 ms, so there is no wait.
  await setStoredItem('unheard_sign_out', String(Date.now() + 3_600_000));
  await waitForLastUser();
  expect(network.sent).toHaveLength(1);
});

test('a sign-in waits for the cookie of a page that was left while it renewed the token', async () => {
  const pressedAt = Date.now();
  // Of the 5000 ms, 500 remain; the check for 400 leaves some slack.
  await setStoredItem('token_renewal', String(pressedAt - 4500));
  await waitForLastUser();
  expect(Date.now() - pressedAt).toBeGreaterThan(400);
});
