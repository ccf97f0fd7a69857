import { useRef } from 'react';

import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { CheckInService } from '~/service/CheckInService';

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
    Boolean(kiosk.token) &&
    appKey !== DEFAULT_APP_KEY &&
    settings?.selectedKiosk?.kiosk_type === 'kiosk-config';

  const known = useRef({ appKey: '', code: '' });
  const { status, data, failure } = useLoad(
    hasPasscode && ['kiosk-unlock-code', appKey],
    ({ signal }, appKey) =>
      withKioskToken(kiosk, signal, async read => {
        const filters = [['app_key', appKey]] as const;
        const { _embedded } = jsonOf(await CheckInService.GetUnlockCodes({ ...read, filters }));
        const code = _embedded?.['unlock-codes']?.[0]?.unlock_code ?? '';
        if (code || known.current.appKey !== appKey) known.current = { appKey, code };
        return known.current.code;
      }),
    { every: everyMs, keepsLast: false },
  );
  return {
    unlockCode: data || undefined,
    unlockCodeStatus: status === 'ready' ? 200 : failure?.status,
  };
}
