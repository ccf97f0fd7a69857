/*
 * Signs users in and out through AuthService, and checks that the number from the hook changes
 * with the user and that queries cached under the old number disappear. The second test does the
 * same for a user known only by another provider's token.
 */
import { act, renderHook } from '#test';

import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { queryClient } from '~/kit/loading/queryClient';

import { AuthService } from './AuthService';
import { usePerson } from './usePerson';

/**
 * Another `exp` makes a different token for the same `sub`, as a renewal does.
 */
const tokenOf = (sub: string, exp = 0) => fakeToken({ sub, exp });

test('gives every person who signs in another number, and removes the data of the last one', async () => {
  const { result } = await renderHook(usePerson);
  const become = async (token: string | null) => {
    await act(async () => {
      AuthService.setAccessToken(main, token);
      AuthService.notifyAuthorizationChanged();
    });
    return result.current;
  };
  const keyOf = (person?: number) => [['letters'], { appKey: 'GRACE', person }];
  const letters = (person?: number) => queryClient.getQueryData(keyOf(person));

  expect(result.current).toBe(0);
  const ann = await become(tokenOf('ann'));
  expect(await become(tokenOf('ann', 1))).toBe(ann);
  for (const person of [ann, 0, undefined]) queryClient.setQueryData(keyOf(person), ['letter']);

  const ben = await become(tokenOf('ben'));
  // Only entries under the number of the user who left are removed; those with 0 or no person
  // stay.
  expect([letters(ann), letters(0), letters()]).toEqual([undefined, ['letter'], ['letter']]);
  expect(await become(null)).toBe(0);
  // The number comes from a count of departures, not from the user id: Ann has 1, Ben 2, and Ann 3
  // on her return.
  const annAgain = await become(tokenOf('ann'));
  expect(new Set([0, ann, ben, annAgain]).size).toBe(4);
});

test.each([
  ['signs out', () => AuthService.clearAllTokens()],
  ['is followed by another user', () => AuthService.setAccessToken(main, tokenOf('ben'))],
])('removes the data of a user without a main token who %s', async (_, leave) => {
  const { result } = await renderHook(usePerson);
  await act(async () => {
    // The token store outlives a test, so this removes whoever is still signed in.
    AuthService.clearAllTokens();
    AuthService.setAccessToken('church', tokenOf('ann'));
    AuthService.notifyAuthorizationChanged();
  });
  const ann = result.current;
  const key = [['private page'], { appKey: 'GRACE', person: ann }];
  queryClient.setQueryData(key, 'for Ann');

  // No notification is needed here, because the departure itself emits `UserLeft`, to which the
  // hook listens.
  await act(async () => leave());
  expect(result.current).not.toBe(ann);
  expect(queryClient.getQueryData(key)).toBeUndefined();
});
