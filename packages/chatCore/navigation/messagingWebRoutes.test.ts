/*
 * Checks both uses of the routes: as patterns for a router and as paths with encoded values. Paths
 * start with a slash only on the web, hence `base`.
 */
import { hostPlatform } from '~/kit/host';

import { messagingWebRoutes } from './messagingWebRoutes';

const base = hostPlatform === 'web' ? '/' : '';

test('without values a route is the pattern for a router', () => {
  expect(messagingWebRoutes.appKey).toBe(`${base}:appKey`);
  expect(messagingWebRoutes.channels()).toBe(`${base}:appKey/channels`);
  expect(messagingWebRoutes.channelScreen('CHURCH')).toBe(`${base}CHURCH/channels/:channelId`);
});

test('no part of a path can lead to another site', () => {
  // An empty value counts as missing. Left unencoded, "/host" would give "//host/channels", which
  // browsers take for an address on another host.
  expect(messagingWebRoutes.channels('')).toBe(`${base}:appKey/channels`);
  expect(messagingWebRoutes.channels('/host')).toBe(`${base}%2Fhost/channels`);
  expect(messagingWebRoutes.threadScreen('CHURCH', 'a/b?c', 42)).toBe(
    `${base}CHURCH/channels/a%2Fb%3Fc/threads/42`,
  );
});
