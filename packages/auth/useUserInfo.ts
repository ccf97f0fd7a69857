/*
 * Loads the user's data for an app and follows later changes through UserInfoService. Both paths
 * use one setter, and a timer ends the loading state if neither has delivered in time; a later
 * result is still taken over.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { useAuth } from './AuthContext';
import type { UserInfo } from './fetchUserInfo';
import { UserInfoService } from './UserInfoService';

/** How long the screens of a root wait for the user's data. */
const timeoutMs = 3000;

/** The signed-in user of an app. */
export function useUserInfo(appKey: string) {
  const { accessTokens, isAuthenticated, tokenProviders: targetProviders } = useAuth();
  const [userInfo, setUserInfo] = useState<UserInfo>();
  const [isKnown, setKnown] = useState(false);

  // Reads the latest access tokens without making them a dependency, so a renewed token alone does
  // not restart the effect.
  const load = useEffectEvent(() =>
    UserInfoService.loadUserInfo({ appKey, targetProviders, accessTokens }),
  );

  useEffect(() => {
    // The load can not be cancelled, so this makes a result for an earlier app or provider list go
    // unused.
    let isCurrent = true;
    const setResult = (info?: UserInfo) => {
      if (!isCurrent) return;
      setUserInfo(info);
      setKnown(true);
    };
    const stopListening = UserInfoService.addListener(
      appKey,
      'UserInfoChanged',
      change => setResult(change.userInfo),
      'useUserInfo',
    );
    const timer = setTimeout(setKnown, timeoutMs, true);
    void load().then(setResult);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
      stopListening();
    };
  }, [appKey, targetProviders]);

  // The state keeps the last user's data after a sign-out, so it is hidden here.
  return { userInfo: isAuthenticated ? userInfo : undefined, userInfoLoading: !isKnown };
}
