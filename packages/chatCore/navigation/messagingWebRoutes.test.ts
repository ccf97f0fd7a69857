import { hostPlatform } from '~/kit/host';

import { messagingWebRoutes } from './messagingWebRoutes';

test('no part of a path can lead to another site', () => {
  const base = hostPlatform === 'web' ? '/' : '';
  expect(messagingWebRoutes.channels('/host')).toBe(`${base}%2Fhost/channels`);
  expect(messagingWebRoutes.threadScreen('CHURCH', 'a/b?c', 42)).toBe(
    `${base}CHURCH/channels/a%2Fb%3Fc/threads/42`,
  );
});
