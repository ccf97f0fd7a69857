import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

function originOf(address = '') {
  try {
    const { protocol, host } = new URL(address);
    return /^https?:$/.test(protocol) ? `${protocol}//${host}` : undefined;
  } catch {
    return undefined;
  }
}

/** Whether a page speaks for who embedded it: it lies where it was embedded from, or on the platform. */
export function mayAct(sender: string, embedded: (string | undefined)[]) {
  const origin = originOf(sender);
  if (!origin) return false;
  return isUrlAuthorizedForQuenterraDomains(sender) || embedded.map(originOf).includes(origin);
}
