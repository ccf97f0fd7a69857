import { useEffect, useState } from 'react';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { KitErrorView } from '~/kit/KitComponents';
import { StartLoader } from '~/kit/loader/StartStates';

import { useAuth } from '../AuthContext';

/** How long the loader shows before the error. */
const timeoutMs = 8000;

/** Replaces the sign-in form until the auth providers are loaded: a loader, then an error. */
export function UnknownProviders() {
  const { isFetchingAuthProviders, retryAuthProviders } = useAuth();
  const [isWaiting, setWaiting] = useState(true);

  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(setWaiting, timeoutMs, false);
    return () => clearTimeout(timer);
  }, [isWaiting]);

  if (!retryAuthProviders || (isFetchingAuthProviders && isWaiting)) return <StartLoader />;
  const retry = () => {
    setWaiting(true);
    retryAuthProviders();
  };
  return <KitErrorView errorCode={GATEWAY_TIMEOUT} onRetry={retry} />;
}
