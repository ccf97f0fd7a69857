import type { CheckInStation } from '~/service/ZedozProxyService';

import { getStationAddress } from '../station/getStationAddress';

/**
 * Asks the station itself, which is no service of the platform: it gets neither our headers nor a
 * token. Undefined without an answer.
 */
export async function checkStationPin({ domain }: CheckInStation, pin: string) {
  try {
    const { status } = await fetch(`${getStationAddress(domain)}/auth/pin`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', 'X-Tov-Service': 'keld-app' },
      body: JSON.stringify({ pin }),
    });
    return status === 200;
  } catch {
    return undefined;
  }
}
