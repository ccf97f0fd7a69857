import { useEffect, useEffectEvent } from 'react';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

import { AuthService } from './AuthService';
import { isUsable } from './tokenValidation';

const checkMs = 60_000;

/** Renews the user's token before it expires, for as long as the screen is open. */
export function useTokenRenewal(appKey: string | undefined, providerIds: string[]) {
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
