import { useEffect, useEffectEvent } from 'react';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

import { AuthService } from './AuthService';
import { isUsable } from './tokenValidation';

const checkMs = 60_000;

/** Has the user's token renewed before it expires, however long people stay on a screen. */
export function useLivingToken(appKey: string | undefined, providerIds: string[]) {
  const check = useEffectEvent(() => {
    const token = AuthService.quenterraAccessToken;
    if (!token || isUsable(token) || !providerIds.includes(QUENTERRA_AUTH_PROVIDER_ID)) return;
    void AuthService.refreshAccessTokens(appKey, providerIds);
  });
  useEffect(() => {
    const timer = setInterval(check, checkMs);
    return () => clearInterval(timer);
  }, []);
}
