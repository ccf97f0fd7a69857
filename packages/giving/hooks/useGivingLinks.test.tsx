/*
 * Checks the addresses that the hook opens, with the opening itself mocked. The first test covers
 * links given from outside in a browser, the second a gift that moves from the app to the browser
 * of the device.
 */
import { act, renderHook } from '#test';

import { openAddress } from '~/kit/openAddress';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { base64Decode } from '~/kit/utilities/links';

import { useGivingLinks } from './useGivingLinks';

jest.mock('~/kit/openAddress');
jest.mock('~/kit/environment', () => ({
  ...jest.requireActual('~/kit/environment'),
  getEnvironment: () => ({ newGivingHost: 'https://give.test' }),
}));

/**
 * The plus in the user token is deliberate: unless encoded, it would be read as a space in a
 * query.
 */
async function linksIn(headers: Record<string, string>) {
  const shellData = {
    ...defaultShellData,
    url: { ...defaultShellData.url, headers },
    app: { ...defaultShellData.app, appKey: 'CHURCH' },
    tokens: { ...defaultShellData.tokens, user: 'a+b' },
  };
  const { result } = await renderHook(useGivingLinks, {
    wrapper: ({ children }) => ShellContextProvider({ shellData, children }),
  });
  return result.current;
}

const opened = () => jest.mocked(openAddress).mock.lastCall?.[0] ?? '';

// Only a scheme at the very start counts, in upper or lower case. Anything else gets https in
// front, so a script link becomes a web address and doesn't run.
test.each([
  ['https://stock.test/a', 'https://stock.test/a'],
  ['HTTP://stock.test', 'HTTP://stock.test'],
  ['stock.test/?u=http', 'https://stock.test/?u=http'],
  ['javascript:alert(1)', 'https://javascript:alert(1)'],
])('opens %s as %s, never as a page of our own site', async (link, url) => {
  const { openLink } = await linksIn({});
  await act(async () => openLink(link));
  expect(opened()).toBe(url);
});

test('the app opens the gift in the browser of the device, signed in', async () => {
  // This header is what makes the hook treat the page as part of the app.
  const { continueElsewhere } = await linksIn({ 'tov-app-version': '6.12.9' });
  await act(async () => continueElsewhere({ amount: '25', move_to_confirm: 'true' }));
  const action = JSON.parse(base64Decode(opened().replace('quenterra://tov/', '')));
  // Encoded as a whole below, or its own ampersand would end the returnUrl parameter and lose
  // move_to_confirm.
  const page = 'https://give.test/u/-CHURCH/give?amount=25&move_to_confirm=true';
  expect(action).toEqual({
    handler: 'externalBrowser',
    url: `https://give.test/u/-CHURCH/auth-redirect?access_token=a%2Bb&returnUrl=${encodeURIComponent(page)}`,
  });
});
