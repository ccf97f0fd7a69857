import { useState } from 'react';

import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { wait } from '~/kit/utilities/wait';

import { accountLoads } from '../accountLoads';
import { type PaymentInstrument, PaymentsService } from '../services/PaymentsService';
import { useDonorToken } from './useDonorToken';

const retryMs = 1000;

interface Addition {
  at: number;
  /** The ids before it. The new payment method is not among them. */
  earlierIds: string[];
}

const findNew = (methods: PaymentInstrument[], addition?: Addition) =>
  addition && methods.find(({ id }) => !addition.earlierIds.includes(id));

/** The donor's saved cards and bank accounts, also those that can't be charged, newest first. */
export function useSavedMethods({ isNeeded = true } = {}) {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  /** The last payment method that was added on this page. */
  const [addition, setAddition] = useState<Addition>();

  async function read(orgKey: string, signal: AbortSignal) {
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
  }

  const load = useLoad(
    isNeeded && [accountLoads, 'methods', app.orgKey, addition],
    async ({ signal }, _, orgKey, added) => {
      const methods = await read(orgKey, signal);
      if (!added || findNew(methods, added)) return methods;
      // the service may list a new payment method only a moment later
      await wait(retryMs);
      return read(orgKey, signal);
    },
  );
  const all = load.data ?? [];

  return {
    load,
    added: findNew(all, addition),
    /** Call this after a payment method was added. */
    showNew: () => setAddition({ at: Date.now(), earlierIds: all.map(({ id }) => id) }),
  };
}
