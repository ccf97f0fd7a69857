import { useEffect, useEffectEvent } from 'react';

import { useShellContext } from '~/kit/ShellContext';

import { useAuth } from './AuthContext';
import { UserInfoService } from './UserInfoService';

const retryMs = 5000;

/**
 * The id of the signed-in user. It comes after the token, and can fail to come: then this asks for it
 * again, for screens that can do nothing without it.
 */
export function useUserId() {
  const { app, tokens, user } = useShellContext();
  const { accessTokens, tokenProviders: targetProviders } = useAuth();
  const isMissing = Boolean(tokens.user) && !user?.id;
  const retry = useEffectEvent(() => {
    void UserInfoService.refreshUserInfo({ appKey: app.appKey, targetProviders, accessTokens });
  });
  useEffect(() => {
    if (!isMissing) return;
    const timer = setInterval(() => retry(), retryMs);
    return () => clearInterval(timer);
  }, [isMissing]);
  return user?.id;
}
