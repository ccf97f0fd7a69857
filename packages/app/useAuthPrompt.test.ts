import { act, renderHook } from '#test';

import { authenticate } from '~/auth/authenticate';

import { useAuthPrompt } from './useAuthPrompt';

jest.mock('~/auth/authenticate', () => ({ authenticate: jest.fn() }));

let mockAuth: object;
jest.mock('~/auth/AuthContext', () => ({ useAuth: () => mockAuth }));

/** The ways to sign in to an app: those in capitals are for choosing. */
const offer = (...ids: string[]) => {
  const providers = ids.map(id => ({ authproviderid: id.toLowerCase() }));
  const loginEnabledProviders = providers.filter(
    (_, index) => ids[index] !== ids[index].toLowerCase(),
  );
  mockAuth = { providers, loginEnabledProviders };
};

const request = { appKey: 'GRACE', orgKey: 'grace', source: 'app', targetAuthProviderId: 'ours' };

test.each([
  ['opens at once where there is one way', ['ours', 'PHONE'], 1, 0],
  ['shows the ways there are', ['OURS', 'PHONE'], 0, 1],
  ['waits for a provider that the app lacks', ['PHONE'], 0, 0],
])('a sign-in %s', async (_, ids, opened, shown) => {
  jest.mocked(authenticate).mockClear();
  const showLoginOptions = jest.fn();
  offer();
  const { result, rerender } = await renderHook(() => useAuthPrompt({ showLoginOptions }));
  await act(async () => result.current.dispatchAuthPrompt(request));
  // the list comes later, and may come again
  for (let count = 0; count < 2; count++) {
    offer(...ids);
    await rerender(undefined);
  }
  expect(authenticate).toHaveBeenCalledTimes(opened);
  expect(showLoginOptions).toHaveBeenCalledTimes(shown);
});

test('a press before the list of providers fails shows that the ways are unknown', async () => {
  const showLoginOptions = jest.fn();
  offer();
  const { result, rerender } = await renderHook(() => useAuthPrompt({ showLoginOptions }));
  await act(async () => result.current.dispatchAuthPrompt(request));
  expect(showLoginOptions).not.toHaveBeenCalled();
  mockAuth = { ...mockAuth, retryAuthProviders: () => {} };
  await rerender(undefined);
  expect(showLoginOptions).toHaveBeenCalledTimes(1);
});
