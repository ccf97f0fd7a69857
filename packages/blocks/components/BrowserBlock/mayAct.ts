import { originOf } from '~/kit/webPage/originOf';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

/** Only pages of the platform and of the embedded sites may dispatch actions. */
export function mayAct(sender: string, embeddedUrls: (string | undefined)[]) {
  const origin = originOf(sender);
  if (!origin) return false;
  return isUrlAuthorizedForQuenterraDomains(sender) || embeddedUrls.map(originOf).includes(origin);
}
