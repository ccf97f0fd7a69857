import { hostPlatform } from '../host';

/** The prefix of all paths: "/", or "/rev:abc/" for a page of a certain revision of the web app. */
export function getWebBasePath() {
  if (hostPlatform !== 'web' || !globalThis.location) return '';
  const [, revision] = /^\/(rev:[\w+%:=-]+)\b/.exec(globalThis.location.pathname) ?? [];
  return revision ? `/${revision}/` : '/';
}
