/*
 * Runs `useCaptcha` under a real `GoogleCaptchaProvider` with a mocked reCAPTCHA client, to check
 * that tokens arrive even if the client is late and that failures end in undefined. `captchaWith`
 * puts a site key into the shell data, where the provider looks for it for the feature
 * `endUserAuth`, and returns what the hook gives to a screen.
 */
import type { ReactNode } from 'react';

import { renderHook } from '#test';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { GoogleCaptchaProvider, useCaptcha } from './GoogleCaptchaProvider';
import { getRecaptchaClient } from './recaptcha';

jest.mock('./recaptcha');

const client = { execute: async (action: string) => `token for ${action}` };

const captchaWith = async (site_key?: string) => {
  const shellData = { ...defaultShellData, captchaConfig: { end_user_auth: { site_key } } };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <ShellContextProvider shellData={shellData}>
      <GoogleCaptchaProvider feature="endUserAuth">{children}</GoogleCaptchaProvider>
    </ShellContextProvider>
  );
  return (await renderHook(useCaptcha, { wrapper })).result.current;
};

test('fetchCaptcha() waits for the client, which is created once', async () => {
  let ready = (_: typeof client) => {};
  // The promise's executor runs at once and assigns `ready`, so the test decides when the client
  // arrives.
  jest.mocked(getRecaptchaClient).mockReturnValue(new Promise(resolve => (ready = resolve)));
  const { siteKey, fetchCaptcha } = await captchaWith('key');
  // Both calls start while the client is still pending.
  const tokens = Promise.all([fetchCaptcha('a'), fetchCaptcha('b')]);
  ready(client);
  expect(await tokens).toEqual(['token for a', 'token for b']);
  expect(siteKey).toBe('key');
  expect(getRecaptchaClient).toHaveBeenCalledTimes(1);
});

// Without a key, the provider asks for no client. The other two cases reject, one before `execute`
// and one in it, and `fetchCaptcha` catches both.
test.each([
  ['there is no key', undefined, async () => client],
  ['there is no client', 'key', () => Promise.reject(new Error('blocked'))],
  ['the client fails', 'key', async () => ({ execute: () => Promise.reject(new Error('busy')) })],
])('fetchCaptcha() returns undefined if %s', async (_, key, getClient) => {
  jest.mocked(getRecaptchaClient).mockImplementation(getClient);
  const { fetchCaptcha } = await captchaWith(key);
  expect(await fetchCaptcha('a')).toBeUndefined();
});
