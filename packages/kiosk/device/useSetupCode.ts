import { useRef } from 'react';

import { setTag } from '~/kit/crashReporter';
import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { attemptRequest } from '~/service/attemptRequest';
import { CheckInService, type KioskSetupCode } from '~/service/CheckInService';
import { ITokenStatus, storeTokenData } from '~/service/kioskToken';

import type { KioskSettings, useKioskSettings } from './kioskSettings';
import type { useKioskToken } from './useKioskToken';

interface Kiosk extends Pick<ReturnType<typeof useKioskSettings>, 'save'> {
  settings?: KioskSettings;
  setToken: ReturnType<typeof useKioskToken>['setToken'];
}

/**
 * Returns a function that sets the kiosk up. Nothing changes until the service has accepted the code:
 * anybody can write a code, and the kiosk may be at work.
 */
export function useSetupCode({ settings, save, setToken }: Kiosk) {
  const attempts = useRef(0);

  return async (code: KioskSetupCode) => {
    const attempt = ++attempts.current;
    const data = await attemptRequest(() => CheckInService.VerifySetupCode(code));
    // staff may have used another code since
    if (!data || attempt !== attempts.current) return undefined;
    const { app_key, org_key } = code;
    await storeTokenData({ ...data, app_key, org_key });
    if (org_key) setTag('tov-active-orgkey', org_key);

    await save('selectedKiosk');
    await save('isLocked');
    if (app_key && app_key !== settings?.appKey) {
      // print stations belong to a church
      await save('directPrintStationId');
      await save('selectedPrintStationId');
    }
    await save('kioskDeviceId', data.device_id);
    setToken(data.access_token, ITokenStatus.Valid);
    EventService.dispatch(EVENT_SERVICE_EVENTS.CHECK_IN_AUTHORIZATION_CHANGED);

    // last, because the screens start anew with another app key
    if (app_key) {
      setTag('tov-active-appkey', app_key);
      await save('appKey', app_key);
    }
    return data.access_token;
  };
}
