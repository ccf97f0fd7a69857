import debug from 'debug';

import { platformDomains } from '~/kit/environment';

const log = debug('umo:auth:utilities');

/** An auth provider, reduced to the domains that may receive its token. */
export interface TokenTarget {
  content_domain?: string[] | null;
}

/** This machine, where the services of a developer have no certificate. */
export const isThisMachine = (hostname: string) =>
  /^(127\.0\.0\.1|(.+\.)?localhost)$/.test(hostname);

/**
 * The host of a URL, with the port if it isn't the default. Null if the URL is invalid or not
 * encrypted: everybody in a public network could read a token on its way.
 */
function hostOf(url: string) {
  // `URL` finds the host "ours" in "https://ours\@theirs", but iPhones send the request to "theirs"
  if (/^[^?#]*\\/.test(url)) return null;
  try {
    const { protocol, host, hostname } = new URL(url);
    const isSafe = protocol === 'https:' || (protocol === 'http:' && isThisMachine(hostname));
    return isSafe ? host : null;
  } catch (error) {
    log(`Unable to resolve domain: ${error}`);
    return null;
  }
}

/** Whether the host of the URL is one of the domains or a subdomain. */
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

/** Whether a token may be sent to this URL. Check it for every request with a token. */
export const isUrlAuthorizedForProviders = (request: {
  providers?: readonly TokenTarget[] | null;
  url: string;
}) =>
  isUrlAuthorizedForQuenterraDomains(request.url) || getAuthorizedProvider(request) !== undefined;

/** The id of the auth provider in a token URL: ".../auth-providers/ID/token". */
export function parseTokenUrlForAuthProviderId(tokenUrl: string) {
  const [, rest] = tokenUrl.split('auth-providers/');
  if (rest === undefined) throw new Error(`No auth provider in ${tokenUrl}`);
  return rest.split('/token')[0];
}
