import debug from 'debug';

import { platformDomains } from '~/kit/environment';

const log = debug('umo:auth:utilities');

/** Whose token may go to which domains. An auth provider is one. */
export interface TokenTarget {
  content_domain?: string[] | null;
}

/** The host, with its port when that is not the scheme's own. */
function hostOf(url: string) {
  // in "https://ours\@theirs" we would read the one host, and an iPhone's network layer the other
  if (/^[^?#]*\\/.test(url)) return null;
  try {
    return new URL(url).host;
  } catch (error) {
    log(`Unable to resolve domain: ${error}`);
    return null;
  }
}

/** Whether the address lies on one of the domains or below it. */
export function isUrlAuthorizedForContentDomain(url: string, domains?: readonly string[] | null) {
  const host = hostOf(url);
  if (!host || !Array.isArray(domains)) return false;
  return domains.some(domain => domain && (host === domain || host.endsWith(`.${domain}`)));
}

export const isUrlAuthorizedForQuenterraDomains = (url: string) =>
  isUrlAuthorizedForContentDomain(url, platformDomains);

export const getAuthorizedProvider = <Target extends TokenTarget>({
  providers,
  url,
}: {
  providers?: readonly Target[] | null;
  url: string;
}) => providers?.find(({ content_domain }) => isUrlAuthorizedForContentDomain(url, content_domain));

/** Whether a token may go to this address: the one rule for every request that carries one. */
export const isUrlAuthorizedForProviders = (request: {
  providers?: readonly TokenTarget[] | null;
  url: string;
}) =>
  isUrlAuthorizedForQuenterraDomains(request.url) || getAuthorizedProvider(request) !== undefined;

/** The auth provider that a token address names. */
export function parseTokenUrlForAuthProviderId(tokenUrl: string) {
  const [, rest] = tokenUrl.split('auth-providers/');
  if (rest === undefined) throw new Error(`No auth provider in ${tokenUrl}`);
  return rest.split('/token')[0];
}
