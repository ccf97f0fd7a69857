import { useEffect, useEffectEvent } from 'react';

import { useLoad } from '~/kit/hooks/useLoad';
import { getGuestToken } from '~/service/guestToken';

const guestTokenCheckMs = 60_000;

/** The token for reading public content: at first the last one, then always one that lives. */
export function useGuestToken(appKey: string) {
  const load = useLoad(
    appKey,
    async ({ getFromCache }) => {
      const token = await getGuestToken({ getFromCache });
      return { ok: Boolean(token), body: token || undefined };
    },
    { storedFirst: true },
  );
  const renew = useEffectEvent(load.reload);
  useEffect(() => {
    const timer = setInterval(renew, guestTokenCheckMs);
    return () => clearInterval(timer);
  }, []);
  return load;
}
