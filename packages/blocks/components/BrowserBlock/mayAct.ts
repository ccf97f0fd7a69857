import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

function originOf(url = '') {
  try {
    const { protocol, host } = new URL(url);
    return /^https?:$/.test(protocol) ? `${protocol}//${host}` : undefined;
  } catch {
    return undefined;
  }
}

/** Only pages of the platform and of the embedded sites may dispatch actions. */
export function mayAct(sender: string, embeddedUrls: (string | undefined)[]) {
  const origin = originOf(sender);
  if (!origin) return false;
  return isUrlAuthorizedForQuenterraDomains(sender) || embeddedUrls.map(originOf).includes(origin);
}
