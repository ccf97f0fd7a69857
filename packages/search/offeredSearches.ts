import type { AppRecord } from '~/service/AccountsService';
import { DOMAIN_APPS, DOMAIN_GROUPS, DOMAIN_LIBRARY } from '~/service/searchDomains';

/**
 * Which searches an app has, for the domains that the shell asks for. The container app has no media of
 * its own: whoever looks for media there first finds a campus.
 */
export function getOfferedSearches(
  appKey: string,
  rootApp: AppRecord | undefined,
  domains: readonly string[] = [DOMAIN_LIBRARY, DOMAIN_APPS],
) {
  const isContainer = Boolean(rootApp?.is_container);
  const isInContainer = isContainer && rootApp?.id === appKey;
  const wantsMedia = domains.includes(DOMAIN_LIBRARY);
  const hasMedia = wantsMedia && !isInContainer;
  const hasApps = (isContainer && domains.includes(DOMAIN_APPS)) || (isInContainer && wantsMedia);
  return { hasMedia, hasApps, hasGroups: domains.includes(DOMAIN_GROUPS) && !hasMedia && !hasApps };
}
