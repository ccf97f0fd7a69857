import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { setStoredItem } from '~/kit/storage';
import { setProtectedItem } from '~/kit/storage/protectedStorage';
import { attemptRequest, REQUEST_ERROR } from '~/service/attemptRequest';
import { CheckInService } from '~/service/CheckInService';
import { getCachedTokenData, getTokenStatus, ITokenStatus } from '~/service/kioskToken';

const checkMs = 60_000;

/**
 * The kiosk's own token. It is checked at the start and then every minute, and renewed before it
 * ends. If the service refuses to renew it, the kiosk waits for a new set-up code: `onFailure` is still
 * called every minute then, but only the first time with the error.
 */
export function useKioskToken(onFailure: (error?: Error) => void) {
  const [{ token, tokenStatus }, setCurrent] = useState({
    token: '',
    tokenStatus: ITokenStatus.Missing,
  });
  const [tokenLoading, setTokenLoading] = useState(true);
  const running = useRef<Promise<string>>(undefined);
  /** The refresh token that the service has refused. Only a new one is worth another request. */
  const refused = useRef<string>(undefined);

  const setToken = (token: string, tokenStatus: ITokenStatus) => setCurrent({ token, tokenStatus });

  async function check() {
    const stored = await getCachedTokenData();
    const { access_token: token = '', access_token_expires_at, refresh_token } = stored ?? {};
    const status = getTokenStatus(token, access_token_expires_at);
    setToken(token, status);
    if (status !== ITokenStatus.Expired) return token;
    try {
      const renewed = await attemptRequest(CheckInService.GetTokenData);
      const isValid = renewed.token_status === ITokenStatus.Valid;
      const current = isValid ? renewed.access_token : token;
      setToken(current, renewed.token_status);
      if (isValid) EventService.dispatch(EVENT_SERVICE_EVENTS.CHECK_IN_AUTHORIZATION_CHANGED);
      return current;
    } catch (error) {
      if (!(await getCachedTokenData())) return ''; // the kiosk was reset meanwhile
      const { message } = error as Error;
      if (message === REQUEST_ERROR.NOT_FOUND)
        EventService.dispatch(EVENT_SERVICE_EVENTS.CHECK_IN_DEVICE_DELETED);
      if (message === REQUEST_ERROR.AUTHORIZATION) refused.current = refresh_token;
      throw error;
    }
  }

  /** Renews the token if it ends soon. Resolves with the current one. Calls share one request. */
  function checkRefreshToken() {
    running.current ??= check().finally(() => {
      running.current = undefined;
      setTokenLoading(false);
    });
    return running.current;
  }

  const checkByItself = useEffectEvent(async () => {
    const stored = await getCachedTokenData();
    if (stored && stored.refresh_token === refused.current) onFailure();
    else checkRefreshToken().catch(onFailure);
  });
  useEffect(() => {
    void checkByItself();
    const timer = setInterval(checkByItself, checkMs);
    return () => clearInterval(timer);
  }, []);

  /** Makes the next check renew the token. */
  async function invalidateToken() {
    await setProtectedItem('check_in_access_token', 'invalidated');
    await setStoredItem('check_in_access_token_expires_at', new Date(0).toISOString());
    setToken('invalidated', ITokenStatus.Expired);
  }

  async function resetToken() {
    await setProtectedItem('check_in_access_token', '');
    setToken('', ITokenStatus.Missing);
  }

  return {
    token,
    tokenStatus,
    tokenLoading,
    checkRefreshToken,
    setToken,
    invalidateToken,
    resetToken,
  };
}
