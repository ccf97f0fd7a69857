/*
 * Loads the staff passcode for a kiosk and asks again every minute, so a changed code arrives
 * without a restart. The request depends on the token, the app and the kind of kiosk, and the
 * result is reduced to a code and a status.
 */
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { CheckInService } from '~/service/CheckInService';
import { ITokenStatus } from '~/service/kioskToken';

import { DEFAULT_APP_KEY, type KioskSettings } from './kioskSettings';
import { type KioskToken, withKioskToken } from './withKioskToken';

const everyMs = 60_000;

/** The passcode of the staff pages. Churches can change it, and a request for it can fail. */
export function useUnlockCode(kiosk: KioskToken, settings?: KioskSettings) {
  const appKey = settings?.appKey ?? DEFAULT_APP_KEY;
  // All three must hold: a valid token, a chosen app instead of the default, and a kiosk of the
  // type "kiosk-config".
  const hasPasscode =
    kiosk.tokenStatus === ITokenStatus.Valid &&
    appKey !== DEFAULT_APP_KEY &&
    settings?.selectedKiosk?.kiosk_type === 'kiosk-config';

  const { status, data, failure } = useLoad(
    hasPasscode && ['kiosk-unlock-code', appKey],
    ({ signal }, appKey) =>
      withKioskToken(kiosk, signal, async read => {
        const filters = [['app_key', appKey]] as const;
        const body = bodyOf(await CheckInService.GetUnlockCodes({ ...read, filters }));
        return body?._embedded?.['unlock-codes']?.[0]?.unlock_code ?? '';
      }),
    { every: everyMs, keepsLast: false },
  );
  // An answer without a code still gives 200, with `unlockCode` undefined, so callers can tell it
  // from a failed request.
  return {
    unlockCode: data || undefined,
    unlockCodeStatus: status === 'ready' ? 200 : failure?.status,
  };
}
