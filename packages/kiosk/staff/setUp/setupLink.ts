import settings from '#settings';

import type { KioskSetupCode } from '~/service/CheckInService';

const origins = ['', 'stage.', 'dev.'].map(name => `https://${name}${settings.setupLinkHost}`);

/** The code in a link that sets up a kiosk. Undefined for any other text. */
export function readSetupLink(text: string): KioskSetupCode | undefined {
  const [address, query = ''] = text.split('?');
  if (!origins.some(origin => address === `${origin}/link/check-in-setup`)) return undefined;
  const parameters = new URLSearchParams(query.split('#')[0]);
  const read = (name: string) => parameters.get(name) || undefined;
  return { app_key: read('app_key'), org_key: read('org_key'), long_code: read('long_code') };
}
