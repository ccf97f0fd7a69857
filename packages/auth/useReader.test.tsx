/*
 * Runs useReader in a small shell that holds one token in state, and checks which bearer tokens
 * are sent, how often a renewal is requested and which status comes back. A dispatched event puts
 * the fresh token into state; the context then changes, which ends the hook's wait for new tokens.
 */
import { type ReactNode, useState } from 'react';

import { act, renderHook, waitFor } from '#test';

import { network } from '#test/fakeNetwork';
import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as platform } from '~/kit/authProviders';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { useReader } from './useReader';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

/**
 * Jest lets a hoisted mock factory use an outside variable only if its name starts with `mock`.
 */
const mockProviders = [{ authproviderid: 'grace', content_domain: ['grace.example'] }];
jest.mock('./AuthContext', () => ({
  useAuthProvidersFromContext: () => ({ targetProviders: mockProviders }),
}));

const tokenFor = (seconds: number) => {
  // The platform's token must name the app, or validateToken() would reject even the fresh one.
  const claims = { exp: Math.floor(Date.now() / 1000) + seconds, apps: { CHURCH: {} } };
  return fakeToken(claims);
};
const expired = tokenFor(-60);
const fresh = tokenFor(3600);

let renewals: number;
beforeEach(() => (renewals = 0));

/** A shell that provides a new token on request. */
function Shell({ token, children }: { token: string; children: ReactNode }) {
  const [held, setHeld] = useState(token);
  const accessTokens = { [platform]: held, grace: held };
  return (
    <ShellContextProvider
      shellData={{
        ...defaultShellData,
        app: { ...defaultShellData.app, appKey: 'CHURCH' },
        tokens: { guest: '', user: held, accessTokens },
        dispatchEvent() {
          renewals++;
          setHeld(fresh);
        },
      }}>
      {children}
    </ShellContextProvider>
  );
}

const feeds = 'http://localhost:4000/feeds/mine';
const grace = 'https://pages.grace.example/mine';

// `sent` lists the token of each expected request, so two entries mean one renewal. In the last
// row the platform's token may not go to the other host, and a 401 to a request without a token is
// final.
test.each([
  ['renews an expired token', platform, feeds, expired, [expired, fresh], 200],
  ['renews an expired token of another provider', 'grace', grace, expired, [expired, fresh], 200],
  ['does not renew a valid token', platform, feeds, fresh, [fresh], 401],
  ['does not renew a token that was not sent', platform, grace, expired, [undefined], 401],
])('after a 401 it %s', async (_, provider, url, token, sent, status) => {
  // Only the fresh token in a case that began with the expired one is accepted. A case that begins
  // with the fresh token still gets a 401, which shows that a refused but valid token is not
  // renewed.
  network.answer = ({ headers }) => ({
    status: token === expired && headers.Authorization === `Bearer ${fresh}` ? 200 : 401,
  });
  const { result } = await renderHook(() => useReader(provider), {
    wrapper: props => <Shell {...props} token={token} />,
  });
  let found: number | undefined;
  // The read is not awaited inside act(): after a 401 it waits for a render with the new token,
  // which act() can hold back until its callback ends.
  await act(async () => void result.current.read({ url }).then(({ status }) => (found = status)));
  await waitFor(() => expect(found).toBe(status));
  expect(network.sent.map(({ headers }) => headers.Authorization)).toEqual(
    sent.map(token => token && `Bearer ${token}`),
  );
  expect(renewals).toBe(sent.length - 1);
});

test('reads as a guest when the user’s token has expired', async () => {
  const { result } = await renderHook(() => useReader(platform, { isOpenToGuests: true }), {
    wrapper: props => <Shell {...props} token={expired} />,
  });
  await act(async () => void (await result.current.read({ url: feeds })));
  // The first request already carries the guest token, so the expired one is not tried before it.
  expect(network.sent[0].headers.Authorization).toBe('Bearer guest');
});
