/*
 * Tests when a sign-in request opens a provider's page, shows the options or waits. The hook reads
 * its providers, person and visibility from mocks, so a test changes a variable and renders again
 * to imitate a change in the app. What counts is how often `authenticate` and `showLoginOptions`
 * were called.
 */
import { act, renderHook } from '#test';

import { authenticate } from '~/auth/authenticate';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

import { useAuthPrompt } from './useAuthPrompt';

jest.mock('~/auth/authenticate', () => ({ authenticate: jest.fn() }));

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with "mock". The inner function reads the variable at each render, so later changes
 * take effect.
 */
let mockAuth: object;
jest.mock('~/auth/AuthContext', () => ({ useAuth: () => mockAuth }));

let mockIsVisible = true;
jest.mock('~/kit/ScreenVisibility', () => ({ useScreenVisibility: () => mockIsVisible }));

/** Sets the auth providers of the app. Users can sign in with those in capitals. */
const setProviders = (...ids: string[]) => {
  // "OURS" becomes the id "ours" and also counts as enabled for sign-in, while "ours" is only in
  // the full list.
  const providers = ids.map(id => ({ authproviderid: id.toLowerCase() }));
  const loginEnabledProviders = providers.filter(
    (_, index) => ids[index] !== ids[index].toLowerCase(),
  );
  mockAuth = { providers, loginEnabledProviders };
};

const request = { appKey: 'GRACE', orgKey: 'grace', source: 'app', targetAuthProviderId: 'ours' };

// The request is for "ours". In the first case it is known and only "phone" is enabled, so that
// page opens. In the second, two are enabled. In the third, "ours" is unknown, so nothing happens
// yet.
test.each([
  ['opens the only provider at once', ['ours', 'PHONE'], 1, 0],
  ['shows the options if there are several', ['OURS', 'PHONE'], 0, 1],
  ['waits while the requested provider is not in the list', ['PHONE'], 0, 0],
])('a sign-in %s', async (_, ids, opened, shown) => {
  jest.mocked(authenticate).mockClear();
  const showLoginOptions = jest.fn();
  setProviders();
  const { result, rerender } = await renderHook(() => useAuthPrompt({ showLoginOptions }));
  await act(async () => result.current.dispatchAuthPrompt(request));
  // the list loads later, and may load again
  for (let count = 0; count < 2; count++) {
    // Each call makes new arrays, which runs the hook's effect again. The second round shows that
    // a handled request isn't handled twice.
    setProviders(...ids);
    await rerender(undefined);
  }
  expect(authenticate).toHaveBeenCalledTimes(opened);
  expect(showLoginOptions).toHaveBeenCalledTimes(shown);
});

test('shows the options if the list of providers fails to load after the press', async () => {
  const showLoginOptions = jest.fn();
  setProviders();
  const { result, rerender } = await renderHook(() => useAuthPrompt({ showLoginOptions }));
  await act(async () => result.current.dispatchAuthPrompt(request));
  expect(showLoginOptions).not.toHaveBeenCalled();
  // The function marks the providers as unknown. The list is still empty, and as its length isn't
  // 1, the options appear.
  mockAuth = { ...mockAuth, retryAuthProviders: () => {} };
  await rerender(undefined);
  expect(showLoginOptions).toHaveBeenCalledTimes(1);
});

test.each([
  ['when they return', 0, 1],
  ['not at all if they have signed in meanwhile', 1, 0],
])(
  'people who leave while the providers load are asked to sign in %s',
  async (_, person, shown) => {
    const showLoginOptions = jest.fn();
    setProviders('OURS', 'PHONE');
    mockIsVisible = false;
    const { result, rerender } = await renderHook(() => useAuthPrompt({ showLoginOptions }));
    await act(async () => result.current.dispatchAuthPrompt(request));
    expect(showLoginOptions).not.toHaveBeenCalled();
    // Person 0 is falsy and keeps the request, while 1 drops it before the screen is visible
    // again.
    mockAuth = { ...mockAuth, person };
    await rerender(undefined);
    // This also resets the shared variable for the next test, which needs a visible screen.
    mockIsVisible = true;
    await rerender(undefined);
    expect(showLoginOptions).toHaveBeenCalledTimes(shown);
  },
);

test('a container app ignores a request for the token of another provider', async () => {
  const showLoginOptions = jest.fn();
  setProviders(QUENTERRA_AUTH_PROVIDER_ID, 'CHURCH', 'PHONE');
  const { result } = await renderHook(() => useAuthPrompt({ showLoginOptions, isContainer: true }));
  const requestFor = (targetAuthProviderId: string) =>
    act(async () => result.current.dispatchAuthPrompt({ ...request, targetAuthProviderId }));
  // "church" is in the list and two providers are enabled, so only the container rule can hold
  // this request back.
  await requestFor('church');
  expect(showLoginOptions).not.toHaveBeenCalled();
  await requestFor(QUENTERRA_AUTH_PROVIDER_ID);
  expect(showLoginOptions).toHaveBeenCalledTimes(1);
});
