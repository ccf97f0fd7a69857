/*
 * Checks that only a revision at the start of the address becomes part of the base path.
 */
import { hostPlatform } from '../host';
import { getWebBasePath } from './getWebBasePath';

test.each([
  ['/rev:abc123/-GRACE/groups', '/rev:abc123/'],
  ['/search/rev:abc123', '/'],
])('for a page at %s, paths begin with %s', (path, base) => {
  globalThis.history?.replaceState(null, '', path);
  expect(getWebBasePath()).toBe(hostPlatform === 'web' ? base : '');
});
