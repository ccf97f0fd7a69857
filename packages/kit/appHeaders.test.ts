import { GetAppHeaders } from './appHeaders';
import { version } from './appVersion';
import { hostPlatform } from './host';

let mockGetHeaders: ((answer: (headers: string) => void) => void) | undefined;
jest.mock('./PlatformBridge', () => ({
  PlatformBridge: { getHeaders: (answer: (headers: string) => void) => mockGetHeaders!(answer) },
}));

const ownHeaders = {
  'tov-keld-version': version,
  'X-Tov-Service': 'keld-app',
  ...(hostPlatform === 'web' && { 'tov-platform': 'web' }),
};
const fallback = {
  ...ownHeaders,
  'tov-active-appkey': 'NORTH1',
  'tov-app-version': version,
  'tov-device-os': hostPlatform,
};

test('the headers of the shell keep their app key and get our version', async () => {
  const shellHeaders = { 'tov-active-appkey': 'CHURCH', 'tov-app-version': '9.1' };
  mockGetHeaders = answer =>
    answer(JSON.stringify({ ...shellHeaders, 'tov-keld-version': 'of the shell' }));

  await expect(GetAppHeaders('NORTH1')).resolves.toEqual({ ...shellHeaders, ...ownHeaders });
});

test.each([
  [
    'fails',
    () => {
      throw new Error('no such operation');
    },
  ],
  ['answers with nonsense', (answer: (headers: string) => void) => answer('{')],
])('a shell that %s leaves our own headers', async (_, shell) => {
  mockGetHeaders = shell;
  await expect(GetAppHeaders('NORTH1')).resolves.toEqual(fallback);
});

test('a silent shell holds a request up for a few seconds only', async () => {
  jest.useFakeTimers();
  mockGetHeaders = () => {};
  const headers = GetAppHeaders('NORTH1');
  await jest.advanceTimersByTimeAsync(5000);
  jest.useRealTimers();
  await expect(headers).resolves.toEqual(fallback);
});
