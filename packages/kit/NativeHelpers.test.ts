/*
 * Loads `NativeHelpers` anew in each test with a made-up shell, or with none, and checks what
 * callers get back: values, fallbacks, errors or silence. Some expectations depend on the platform
 * that the tests run for.
 */
import { hostPlatform } from './host';

const mockReported = jest.fn();
jest.mock('./crashReporter', () => ({ logError: mockReported }));

/** Loads the helpers with a shell that has only the given operations, or without a shell. */
function withShell(shell?: Record<string, unknown>) {
  // A fresh registry makes the helpers read the new `PlatformBridge` mock. It also resets their
  // memory of the last action, so no test sees another's double tap.
  jest.resetModules();
  jest.doMock('./PlatformBridge', () => ({ PlatformBridge: shell }));
  // Must come after `doMock`, which is not hoisted and affects only modules that are loaded later.
  return require('./NativeHelpers') as typeof import('./NativeHelpers');
}

test('without a shell, getters reject with a fallback value and setters do nothing', async () => {
  const helpers = withShell();

  await expect(helpers.getDeviceType()).rejects.toBe('');
  await expect(helpers.getSafeAreaInsets()).rejects.toEqual({});
  await expect(helpers.isOnMainScreen()).rejects.toBe(false);
  await expect(helpers.getAppTheme()).rejects.toBe(0);
  await expect(helpers.searchForBrotherPrinters()).rejects.toBeUndefined();
  // Unlike the getters above, this one catches the failure itself and resolves with undefined.
  await expect(helpers.getRootAppKey()).resolves.toBeUndefined();
  // These two calls have no `expect`: the test fails if either throws.
  helpers.setTopBarTitle('Sermons');
  helpers.dismissHostedModal();
});

test('getters resolve with the value of the shell, or with undefined for broken headers', async () => {
  const helpers = withShell({
    getMediaPlayPositionForKey: (key: string, callback: (position: number) => void) =>
      callback(key === 'sermon' ? 900_000 : 0),
    // Text that can't be parsed stands for broken headers, and `getActiveAppKey` must not pass the
    // parse error on.
    getHeaders: (callback: (headers: string) => void) => callback('not JSON'),
  });

  await expect(helpers.getMediaPlayPositionForKey('sermon')).resolves.toBe(900_000);
  await expect(helpers.getActiveAppKey()).resolves.toBeUndefined();
});

test('dispatchAction calls the shell, or on the web reports and throws an error', () => {
  const dispatchAction = jest.fn();
  const helpers = withShell({ dispatchAction });
  const action = { handler: 'video', url: 'https://media.test/1' };

  if (hostPlatform === 'web') {
    const message = 'web attempted to use native dispatchAction';
    expect(() => helpers.dispatchAction(action)).toThrow(message);
    expect(mockReported).toHaveBeenCalledWith(new Error(message), {
      tags: { label: 'web: attempted to use native dispatchAction' },
    });
  } else {
    // Differs from `action` only in its URL, which is enough to make it another action although it
    // follows at once.
    const other = { ...action, url: 'https://media.test/2' };
    // the second press of a double tap is ignored
    [action, { ...action }, other].forEach(helpers.dispatchAction);
    // The copy is a different object with the same content, so it is dropped. The first action and
    // `other` get through.
    expect(dispatchAction.mock.calls).toEqual([[action], [other]]);
  }
});

test('opens the settings of a push topic, unless its id is empty', () => {
  const dispatchAction = jest.fn();
  const helpers = withShell({ dispatchAction });

  helpers.openInAppPushNotificationSettings('');
  helpers.openInAppPushNotificationSettings('42');

  // Only the call with 42 may arrive, with the id at the end of the URL.
  expect(dispatchAction.mock.calls).toEqual([
    [
      {
        handler: 'settings',
        url: expect.stringMatching(/\/api\/v1\/menu\/settings\/topics\/42$/),
        enableCache: false,
      },
    ],
  ]);
});

test('printing rejects when the printer reports an error together with a result', async () => {
  type Done = (result: unknown, error?: unknown) => void;
  const helpers = withShell({
    printToPrinter: (
      file: string,
      _connection: string,
      _address: string,
      _id: string,
      done: Done,
    ) => done('printed', file === 'broken.pdf' ? 'out of paper' : undefined),
  });
  // For `broken.pdf` the shell reports both a result and an error, and the error must win.
  const print = (file: string) =>
    helpers.printToBrotherPrinter(file, 'wifi', '10.0.0.5', 'DK-1201');

  await expect(print('label.pdf')).resolves.toBe('printed');
  await expect(print('broken.pdf')).rejects.toBe('out of paper');
});
