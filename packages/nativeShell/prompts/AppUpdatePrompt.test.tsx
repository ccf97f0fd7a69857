/*
 * Covers three things about the update prompt: which store its button names, what it stores when
 * dismissed, and which links may open it. The network is offline unless a test sets an answer, so
 * the first two groups also show that a known store address needs no request.
 */
import { act, press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { GetAppHeaders } from '~/kit/appHeaders';
import { version } from '~/kit/appVersion';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { getStoredItem } from '~/kit/storage';

import { AppUpdatePrompt } from './AppUpdatePrompt';

// A plain object, so that the table test below can change `hostPlatform` for each row.
jest.mock('~/kit/host', () => ({ hostPlatform: 'android' }));
jest.mock('~/kit/appHeaders', () => ({ GetAppHeaders: jest.fn(async () => ({})) }));
jest.mock('~/kit/NativeHelpers', () => ({ dismissHostedModal: jest.fn() }));

const open = (appStoreUrl?: string) =>
  act(() => show(<AppUpdatePrompt appKey="CHURCH" appStoreUrl={appStoreUrl} />));

const appStore = 'https://play.google.com/store/apps/details?id=church';

beforeEach(() => {
  network.answer = network.offline;
  jest.mocked(dismissHostedModal).mockClear();
});

/**
 * The system's installer together with a model that starts with "KF" counts as a Kindle; the same
 * installer on a "Pixel" doesn't.
 */
const kindle = { 'tov-package-source': 'com.android.packageinstaller', 'tov-device-model': 'KFTT' };

// On iOS and the web the headers make no difference. Amazon's own installer is enough on any
// model.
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
  await open(appStore);
  await waitFor(() => screen.getByText(button));
});

test('dismissing the prompt stores the date and the version', async () => {
  await open(appStore);
  await press(await waitFor(() => screen.getByText('Dismiss')));
  await waitFor(() => expect(dismissHostedModal).toHaveBeenCalledTimes(1));
  expect(await getStoredItem('last_app_update_prompt_date')).toMatch(/^\d{4}-\d\d-\d\dT/);
  expect(await getStoredItem('last_app_update_prompt_version')).toBe(version);
});

/**
 * The setup reply names this address, so a link equal to it is accepted even though it is no app
 * store.
 */
const ownPage = 'https://church.test/app';
const setup = { body: { constants: { app_store_url: ownPage } } };

// The first row is percent-encoded and has to be decoded before it is compared. The look-alike
// fails because a slash must follow directly after "apple.com".
test.each([
  ['an app store', encodeURIComponent(appStore), true],
  ['the page that the church has set', ownPage, true],
  ['another site', 'https://elsewhere.test/app', false],
  ['a site that looks like an app store', 'https://apps.apple.com.elsewhere.test/', false],
  ['nowhere', undefined, false],
])('a link to %s opens the prompt: %s', async (_, url, isOpened) => {
  network.answer = ({ url }) => (url.includes('/v3/setup/CHURCH') ? setup : { body: {} });
  await open(url);
  // Nothing is drawn while the link is being checked, so each case waits for its own sign before
  // the final comparison.
  if (isOpened) await waitFor(() => screen.getByText('Get the latest app version'));
  else await waitFor(() => expect(dismissHostedModal).toHaveBeenCalledTimes(1));
  expect(Boolean(screen.queryByText('Get the latest app version'))).toBe(isOpened);
});
