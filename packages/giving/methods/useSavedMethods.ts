import { useEffect, useEffectEvent, useState } from 'react';

import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { useDonorToken } from '../hooks/useDonorToken';
import { accountLoads } from '../hooks/useWrite';
import { PaymentsService } from '../services/PaymentsService';

const retryMs = 1000;

/** The donor's saved cards and bank accounts, also those that can't be charged, newest first. */
export function useSavedMethods() {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  const load = useLoad([accountLoads, 'methods', app.orgKey], async ({ signal }, _, orgKey) => {
    const body = jsonOf(
      await PaymentsService.GetInstruments({
        token: await getToken(),
        filters: [['org_key', orgKey]],
        sort: '-created_at',
        includes: ['end-user'],
        signal,
      }),
    );
    return body._embedded?.instruments ?? [];
  });
  const count = load.data?.length;
  /** How many there were before the donor added one. */
  const [earlierCount, setEarlierCount] = useState<number>();

  const loadIfMissing = useEffectEvent(() => {
    if (count === earlierCount) load.reload();
    setEarlierCount(undefined);
  });
  useEffect(() => {
    if (earlierCount === undefined) return;
    const timer = setTimeout(() => loadIfMissing(), retryMs);
    return () => clearTimeout(timer);
  }, [earlierCount]);

  return {
    load,
    /** Call this after a payment method was added. The service may list it only a moment later. */
    showNew() {
      setEarlierCount(count);
      load.reload();
    },
  };
}
