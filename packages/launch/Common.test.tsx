/*
 * Mounts `Common` with one command of the shell at a time and checks the effects on a mocked
 * bridge, a replaced `fetch` and the stored values. The setup before each test renews the recorded
 * requests and the canned responses, so a test may change them freely. `Common` doesn't wait for
 * its commands, so tests of asynchronous ones wait for a visible effect, or for a fixed time when
 * nothing should happen. The prompt tests are registered only when the host is not the web.
 */
import { useEffect, useState } from 'react';

import { act, show, waitFor } from '#test';

import { AuthService } from '~/auth/AuthService';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { PlatformBridge } from '~/kit/PlatformBridge';
import { getStoredItem, setStoredItem } from '~/kit/storage';

import { Common } from './Common';

jest.mock('~/kit/PlatformBridge', () => ({
  PlatformBridge: {
    // Calls back synchronously with JSON text, so a launch never waits here for a native answer.
    getHeaders: (callback: (headers: string) => void) => callback('{"tov-app-version":"9.1"}'),
    dispatchAction: jest.fn(),
    dispatchPushNotificationPromptIfNeeded: jest.fn(),
    emitEnvData: jest.fn(),
    setRefreshToken: jest.fn(),
  },
}));
jest.mock('~/kit/nativeEvents', () => ({ addNativeListener: () => () => {} }));
const shell = jest.mocked(PlatformBridge!);

/** Responses of the services, by a part of the URL. */
let responses: Record<string, object>;
/**
 * Each call of the replaced `fetch`, in order, so that tests can check the headers that were sent.
 */
let requests: { url: string; headers: Record<string, string> }[];

beforeEach(async () => {
  // Clears the recorded calls but keeps mock implementations, so a spy with its own implementation
  // has to be restored by its test.
  jest.clearAllMocks();
  requests = [];
  responses = {
    '/token': { access_token: 'guest', expires_in: 3600 },
    '/v3/setup/CHURCH': {
      constants: { prompts_url: 'https://feeds.test/prompts', app_store_url: 'https://store.test' },
    },
    '/prompts': { prompts: [{ name: 'app_update', metadata: { hard_prompt: true } }] },
  };
  globalThis.fetch = (async (url: string, { headers }: { headers: Record<string, string> }) => {
    requests.push({ url, headers });
    const match = Object.keys(responses).find(part => url.includes(part));
    return new Response(JSON.stringify(match ? responses[match] : {}), {
      status: match ? 200 : 404,
    });
  }) as typeof fetch;
  // Marks the callout as dismissed. Otherwise a launch would stop before it asks the server for a
  // prompt.
  await setStoredItem('account-avatar-callout', 'true');
  await setStoredItem('last_app_update_prompt_version', '6.0.0');
});

const run = (moduleCommand: ModuleCommand, props = {}) =>
  show(<Common appKey="CHURCH" moduleCommand={moduleCommand} {...props} />);
/**
 * Gives background work 100 ms to go wrong. `waitFor` can't prove that something doesn't happen,
 * because it would succeed at once.
 */
const settle = () => act(() => new Promise(resolve => setTimeout(resolve, 100)));
const opened = () => shell.dispatchAction.mock.calls.map(([action]) => action.moduleCommand?.name);

if (hostPlatform !== 'web') {
  test('a launch shows only the prompt that the server has chosen', async () => {
    await run({ name: 'app_launch' });
    await waitFor(() => expect(opened()).toEqual(['appUpdatePrompt']));
    const prompts = requests.find(({ url }) => url.includes('/prompts'))!;
    expect(prompts.headers).toMatchObject({ 'tov-last-app-update-prompt-version': '6.0.0' });
    // A prompt of the server ends the launch tasks, so the question about notifications is never
    // reached.
    expect(shell.dispatchPushNotificationPromptIfNeeded).not.toHaveBeenCalled();
  });

  test('a required update is announced even if the accounts service never answers', async () => {
    const { fetch } = globalThis;
    // Only this request hangs; the others go to the `fetch` of the setup. The next setup replaces
    // this function, so it needs no cleanup.
    globalThis.fetch = ((url: string, init: RequestInit) =>
      url.includes('auth-providers') ? new Promise(() => {}) : fetch(url, init)) as typeof fetch;
    // not the same action as in the last test, which would be a double tap
    const constants = {
      prompts_url: 'https://feeds.test/prompts',
      app_store_url: 'https://b.test',
    };
    responses['/v3/setup/CHURCH'] = { constants };
    jest.useFakeTimers();
    await run({ name: 'app_launch' });
    // The launch has two waits of at most 5 seconds, one for the media progress and one for the
    // user token. The second starts only after the first has ended, so together they take up to 10
    // seconds, and 11 steps leave one to spare.
    for (let seconds = 0; seconds < 11; seconds++)
      await act(() => jest.advanceTimersByTimeAsync(1000));
    jest.useRealTimers();
    expect(opened()).toEqual(['appUpdatePrompt']);
  });

  test('without a prompt from the server, the shell may ask to allow notifications', async () => {
    responses['/prompts'] = { prompts: [] };
    await run({ name: 'app_launch' });
    await waitFor(() => expect(shell.dispatchPushNotificationPromptIfNeeded).toHaveBeenCalled());
  });

  test.each([
    ['while the shell takes screenshots', { screenshotAppKey: 'CHURCH' }, 'true'],
    ['before the user has dismissed the callout of the account menu', {}, ''],
  ])('shows no prompt %s', async (_, props, callout) => {
    // The screenshot case keeps the callout dismissed, so only `screenshotAppKey` can hold the
    // prompt back there.
    await setStoredItem('account-avatar-callout', callout);
    await run({ name: 'app_launch' }, props);
    await settle();
    expect(opened()).toEqual([]);
    expect(shell.dispatchPushNotificationPromptIfNeeded).not.toHaveBeenCalled();
  });
}

test('set_token stores a token, or removes it when there is no value', async () => {
  const command = { name: 'set_token', resource: 'access_token' };
  await run({ ...command, authProviderId: QUENTERRA_AUTH_PROVIDER_ID, value: 'Bearer abc' });
  // `setToken` is synchronous, so the token can be read as soon as the component is shown. The
  // prefix "Bearer" is not part of what is read back.
  expect(AuthService.quenterraAccessToken).toBe('abc');
  await run({ ...command, authProviderId: QUENTERRA_AUTH_PROVIDER_ID });
  expect(AuthService.quenterraAccessToken).toBeNull();
  await run({ name: 'set_token', resource: 'tov_token', value: 'xyz' });
  expect(shell.setRefreshToken).toHaveBeenCalledWith('xyz');
});

test('runs a command only once when the root re-renders', async () => {
  // Each render passes a new command object, and the second one also another `appKey`. An effect
  // that depended on the props would log out twice.
  function Root() {
    const [hasRerendered, setRerendered] = useState(false);
    useEffect(() => setRerendered(true), []);
    return <Common appKey={hasRerendered ? 'CHURCH' : ''} moduleCommand={{ name: 'logout' }} />;
  }
  const logout = jest.spyOn(AuthService, 'logout').mockResolvedValue();
  await show(<Root />);
  expect(logout).toHaveBeenCalledTimes(1);
  logout.mockRestore();
});

test('clears the device when the environment has changed', async () => {
  // The tests run in the environment `dev`, so this value makes `initEnvironment` clear the device
  // first.
  await setStoredItem('environment', 'stage');
  await setStoredItem('emoji:history', 'of stage');
  AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, 'of stage');
  await run({ name: 'emit_env_data' });
  // The shell gets its data last, after the clearing and the storing, so everything below can be
  // checked without more waiting.
  await waitFor(() => expect(shell.emitEnvData).toHaveBeenCalled());
  expect(shell.emitEnvData.mock.calls[0][0].setupUrlTemplate).toMatch('/v3/setup/{app_key}');
  expect(await getStoredItem('emoji:history')).toBeNull();
  expect(AuthService.quenterraAccessToken).toBeNull();
  expect(await getStoredItem('environment')).toBe('dev');
});
