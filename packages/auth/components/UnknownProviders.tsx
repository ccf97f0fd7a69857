import { useEffect, useState } from 'react';

import { KitErrorView, KitLoader } from '~/kit/KitComponents';
import { GATEWAY_TIMEOUT } from '~/service/Downloader';

import { useAuth } from '../AuthContext';

const patienceMs = 8000;

/** Stands in place of the ways to sign in as long as nobody knows them. */
export function UnknownProviders({ onRetry }: { onRetry(): void }) {
  const { isFetchingAuthProviders } = useAuth();
  const [isPatient, setPatient] = useState(true);

  useEffect(() => {
    if (!isPatient) return;
    const timer = setTimeout(setPatient, patienceMs, false);
    return () => clearTimeout(timer);
  }, [isPatient]);

  if (isFetchingAuthProviders && isPatient) return <KitLoader />;
  const retry = () => {
    setPatient(true);
    onRetry();
  };
  return <KitErrorView errorCode={GATEWAY_TIMEOUT} onRetry={retry} />;
}
