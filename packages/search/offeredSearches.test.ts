/*
 * Tests which searches are offered for an app and the requested domains, seen from a plain church,
 * the container app and a member of it.
 */
import type { AppRecord } from '~/service/AccountsService';

import { getOfferedSearches } from './offeredSearches';

test.each([
  ['a church', 'library,apps', 'Media'],
  ['a church', 'groups', 'Groups'],
  ['the container', 'library,apps', 'Apps'],
  ['the container', 'library', 'Apps'], // the search button of the top bar
  ['the container', 'groups', 'Groups'],
  ['a member', 'library,apps', 'Media Apps'],
  ['a member', 'library', 'Media'],
  ['a member', 'apps', 'Apps'],
])('%s with the domains %s offers: %s', (app, domains, offered) => {
  // The container is the app whose key equals the root's id; a member has the same root but
  // another key.
  const rootApp = { id: 'NETWORK', is_container: app !== 'a church' } as AppRecord;
  const appKey = app === 'the container' ? 'NETWORK' : 'NORTH1';
  const searches = Object.entries(getOfferedSearches(appKey, rootApp, domains.split(',')));
  // Cuts "has" from the names that are true, so hasMedia and hasApps read "Media Apps".
  expect(searches.flatMap(([name, has]) => (has ? name.slice(3) : [])).join(' ')).toBe(offered);
});
