/*
 * Checks that `NativeShell` can draw the update prompt without a network, and that the phone
 * prompt, which waits for the application context, is dismissed at its time limit.
 */
import { act, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { dismissHostedModal } from '~/kit/NativeHelpers';

import { NativeShell } from './NativeShell';

jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  dismissHostedModal: jest.fn(),
}));

const appStoreUrl = 'https://apps.apple.com/app/id1';
/** An empty route counts as none. */
const open = (name: string) =>
  act(() => show(<NativeShell appKey="CHURCH" moduleCommand={{ name, route: '', appStoreUrl }} />));

afterEach(() => jest.useRealTimers());

test('offline it shows the update prompt and closes one that needs the services', async () => {
  network.answer = network.offline;
  await open('appUpdatePrompt');
  await waitFor(() => screen.getByText('Get the latest app version'));

  // The wait above ran on real timers; from here the test moves the clock to the five seconds of
  // `UnaskedPrompt`.
  jest.useFakeTimers();
  await open('addPhonePrompt');
  expect(dismissHostedModal).not.toHaveBeenCalled();
  await act(async () => jest.advanceTimersByTime(5000));
  expect(dismissHostedModal).toHaveBeenCalledTimes(1);
});
