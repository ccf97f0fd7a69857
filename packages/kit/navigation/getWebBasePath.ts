import { hostPlatform } from '../host';

/** A page can be served under a revision of the web app, which stays in the address while people move around. */
export function getWebBasePath() {
  if (hostPlatform !== 'web' || !globalThis.location) return '';
  const [, revision] = /^\/(rev:[\w+%:=-]+)\b/.exec(globalThis.location.pathname) ?? [];
  return revision ? `/${revision}/` : '/';
}
