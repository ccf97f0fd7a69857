import { act, press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { GetAppHeaders } from '~/kit/appHeaders';
import { version } from '~/kit/appVersion';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { getStoredItem } from '~/kit/storage';

import { AppUpdatePrompt } from './AppUpdatePrompt';

jest.mock('~/kit/host', () => ({ hostPlatform: 'android' }));
jest.mock('~/kit/appHeaders', () => ({ GetAppHeaders: jest.fn(async () => ({})) }));
jest.mock('~/kit/NativeHelpers', () => ({ dismissHostedModal: jest.fn() }));

const open = async () => {
  network.answer = network.offline;
  const prompt = <AppUpdatePrompt appKey="CHURCH" appStoreUrl="https://store.example" />;
  await act(() => show(prompt));
  await waitFor(() => screen.getByText('Get the latest app version'));
};

const kindle = { 'tov-package-source': 'com.android.packageinstaller', 'tov-device-model': 'KFTT' };

test.each([
  ['ios', kindle, 'Open App Store'],
  ['web', kindle, 'Open Google Play Store'],
  ['android', {}, 'Open Google Play Store'],
  ['android', kindle, 'Open Amazon Appstore'],
  ['android', { ...kindle, 'tov-device-model': 'Pixel' }, 'Open Google Play Store'],
  [
    'android',
    { 'tov-package-source': 'com.amazon.venezia', 'tov-device-model': 'Pixel' },
    'Open Amazon Appstore',
  ],
])('on %s with the headers %j it shows “%s”', async (hostPlatform, headers, button) => {
  jest.requireMock('~/kit/host').hostPlatform = hostPlatform;
  jest.mocked(GetAppHeaders).mockResolvedValue(headers);
  await open();
  screen.getByText(button);
});

test('dismissing the prompt stores the date and the version', async () => {
  await open();
  await press(screen.getByText('Dismiss'));
  await waitFor(() => expect(dismissHostedModal).toHaveBeenCalledTimes(1));
  expect(await getStoredItem('last_app_update_prompt_date')).toMatch(/^\d{4}-\d\d-\d\dT/);
  expect(await getStoredItem('last_app_update_prompt_version')).toBe(version);
});
