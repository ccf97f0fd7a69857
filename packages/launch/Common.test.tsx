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
    getHeaders: (answer: (headers: string) => void) => answer('{"tov-app-version":"9.1"}'),
    dispatchAction: jest.fn(),
    dispatchPushNotificationPromptIfNeeded: jest.fn(),
    emitEnvData: jest.fn(),
    setRefreshToken: jest.fn(),
  },
}));
jest.mock('~/kit/nativeEvents', () => ({ addNativeListener: () => () => {} }));
const shell = jest.mocked(PlatformBridge!);

/** What the services answer, by a part of the address. */
let answers: Record<string, object>;
let asked: { url: string; headers: Record<string, string> }[];

beforeEach(async () => {
  jest.clearAllMocks();
  asked = [];
  answers = {
    '/token': { access_token: 'guest', expires_in: 3600 },
    '/v3/setup/CHURCH': {
      constants: { prompts_url: 'https://feeds.test/prompts', app_store_url: 'https://store.test' },
    },
    '/prompts': { prompts: [{ name: 'app_update', metadata: { hard_prompt: true } }] },
  };
  globalThis.fetch = (async (url: string, { headers }: { headers: Record<string, string> }) => {
    asked.push({ url, headers });
    const found = Object.keys(answers).find(part => url.includes(part));
    return new Response(JSON.stringify(found ? answers[found] : {}), { status: found ? 200 : 404 });
  }) as typeof fetch;
  await setStoredItem('account-avatar-callout', 'true');
  await setStoredItem('last_app_update_prompt_version', '6.0.0');
});

const run = (moduleCommand: ModuleCommand, props = {}) =>
  show(<Common appKey="CHURCH" moduleCommand={moduleCommand} {...props} />);
const settle = () => act(() => new Promise(resolve => setTimeout(resolve, 100)));
const opened = () => shell.dispatchAction.mock.calls.map(([action]) => action.moduleCommand?.name);

if (hostPlatform !== 'web') {
  test('a launch offers the prompt that the server chooses, and no other', async () => {
    await run({ name: 'app_launch' });
    await waitFor(() => expect(opened()).toEqual(['appUpdatePrompt']));
    const prompts = asked.find(({ url }) => url.includes('/prompts'))!;
    expect(prompts.headers).toMatchObject({ 'tov-last-app-update-prompt-version': '6.0.0' });
    expect(shell.dispatchPushNotificationPromptIfNeeded).not.toHaveBeenCalled();
  });

  test('without one from the server, the phone may ask for notifications', async () => {
    answers['/prompts'] = { prompts: [] };
    await run({ name: 'app_launch' });
    await waitFor(() => expect(shell.dispatchPushNotificationPromptIfNeeded).toHaveBeenCalled());
  });

  test.each([
    ['while pictures are taken', { screenshotAppKey: 'CHURCH' }, 'true'],
    ['before people know their account menu', {}, ''],
  ])('nothing comes up %s', async (_, props, callout) => {
    await setStoredItem('account-avatar-callout', callout);
    await run({ name: 'app_launch' }, props);
    await settle();
    expect(opened()).toEqual([]);
    expect(shell.dispatchPushNotificationPromptIfNeeded).not.toHaveBeenCalled();
  });
}

test('tokens that the shell hands over are taken, and taken back', async () => {
  const command = { name: 'set_token', resource: 'access_token' };
  await run({ ...command, authProviderId: QUENTERRA_AUTH_PROVIDER_ID, value: 'Bearer abc' });
  expect(AuthService.quenterraAccessToken).toBe('abc');
  await run({ ...command, authProviderId: QUENTERRA_AUTH_PROVIDER_ID });
  expect(AuthService.quenterraAccessToken).toBeNull();
  await run({ name: 'set_token', resource: 'tov_token', value: 'xyz' });
  expect(shell.setRefreshToken).toHaveBeenCalledWith('xyz');
});

test('a command runs once, however often its root is drawn', async () => {
  function Root() {
    const [isDrawnAgain, setDrawnAgain] = useState(false);
    useEffect(() => setDrawnAgain(true), []);
    return <Common appKey={isDrawnAgain ? 'CHURCH' : ''} moduleCommand={{ name: 'logout' }} />;
  }
  const logout = jest.spyOn(AuthService, 'logout').mockResolvedValue();
  await show(<Root />);
  expect(logout).toHaveBeenCalledTimes(1);
});

test('another environment starts with an empty device', async () => {
  await setStoredItem('environment', 'stage');
  await setStoredItem('emoji:history', 'of stage');
  AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, 'of stage');
  await run({ name: 'emit_env_data' });
  await waitFor(() => expect(shell.emitEnvData).toHaveBeenCalled());
  expect(shell.emitEnvData.mock.calls[0][0].setupUrlTemplate).toMatch('/v3/setup/{app_key}');
  expect(await getStoredItem('emoji:history')).toBeNull();
  expect(AuthService.quenterraAccessToken).toBeNull();
  expect(await getStoredItem('environment')).toBe('dev');
});
