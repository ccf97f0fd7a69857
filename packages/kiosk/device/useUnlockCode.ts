import { useState } from 'react';

import { useLoad } from '~/kit/loading/useLoad';
import { CheckInService } from '~/service/CheckInService';
import { listOf } from '~/service/listOf';

import { type KioskToken, withKioskToken } from '../withKioskToken';
import { DEFAULT_APP_KEY, type KioskSettings } from './kioskSettings';

const everyMs = 60_000;

/**
 * The passcode of the staff pages, which the church can change. Once it is known, it stays until there
 * is another one: without it, everybody could open these pages.
 */
export function useUnlockCode(kiosk: KioskToken, settings?: KioskSettings) {
  const appKey = settings?.appKey ?? DEFAULT_APP_KEY;
  const hasPasscode =
    appKey !== DEFAULT_APP_KEY && settings?.selectedKiosk?.kiosk_type === 'kiosk-config';

  /** By the churches' app keys. An empty code means that the church has none. */
  const [codes, setCodes] = useState<Partial<Record<string, string>>>({});

  const load = (kiosk: KioskToken, signal: AbortSignal, appKey: string) =>
    withKioskToken(kiosk, signal, async read => {
      const filters = [['app_key', appKey]] as const;
      const response = await CheckInService.GetUnlockCodes({ ...read, filters });
      const [record] = listOf('unlock-codes', response);
      const code = record?.unlock_code ?? '';
      setCodes(known => ({ ...known, [appKey]: code || known[appKey] || '' }));
      return code;
    });

  const { failure } = useLoad(
    hasPasscode && Boolean(kiosk.token) && ['kiosk-unlock-code', appKey],
    ({ signal }, appKey) => load(kiosk, signal, appKey),
    { every: everyMs, keepsLast: false },
  );

  async function loadUnlockCode() {
    const token = await kiosk.checkRefreshToken();
    return load({ ...kiosk, token }, new AbortController().signal, appKey);
  }

  const code = hasPasscode ? codes[appKey] : undefined;
  return {
    unlockCode: code || undefined,
    unlockCodeStatus: code === undefined ? failure?.status : 200,
    loadUnlockCode,
  };
}
