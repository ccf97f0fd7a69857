import { useState } from 'react';

import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { PaymentsService } from '../services/PaymentsService';
import { useDonorToken } from './useDonorToken';

interface Options {
  /** Default: the donor's default payment method. */
  preselectedId?: string;
  /** False if the payment methods needn't be loaded yet. */
  isNeeded?: boolean;
}

/** The saved cards and bank accounts of the signed-in donor, and the selected one. */
export function usePaymentMethods({ preselectedId, isNeeded = true }: Options = {}) {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  const [selectedId, setSelectedId] = useState(preselectedId);
  /** The ids before a payment method was added. The new one is not among them. */
  const [earlierIds, setEarlierIds] = useState<string[]>();

  const load = useLoad(isNeeded && ['payment-methods', app.orgKey], async ({ signal }, orgKey) => {
    const body = bodyOf(
      await PaymentsService.GetInstruments({
        token: await getToken(),
        filters: [['org_key', orgKey]],
        sort: '-created_at',
        includes: ['end-user'],
        signal,
      }),
    );
    return body?._embedded?.instruments;
  });

  const all = load.data ?? [];
  const added = earlierIds && all.find(({ id }) => !earlierIds.includes(id));
  // a bank account that waits for its verification can't be charged
  const methods = all.filter(({ disabled }) => !disabled);
  const selected =
    (added && methods.find(method => method === added)) ??
    methods.find(({ id }) => id === selectedId) ??
    methods.find(method => method.default) ??
    methods[0];

  const isUpToDate = load.status === 'ready' && !load.isLoading && !load.failure;

  return {
    load,
    methods,
    /** A bank account that was just added, but must be verified before it can pay. */
    unverified: added?.disabled ? added : undefined,
    /** False while the list loads and after a failure. Don't show the old list then. */
    isUpToDate,
    selected: isUpToDate ? selected : undefined,
    select(id: string) {
      setSelectedId(id);
      setEarlierIds(undefined);
    },
    /** Call this after a payment method was added. */
    showNew() {
      setSelectedId(selected?.id);
      setEarlierIds(all.map(({ id }) => id));
      load.reload();
    },
  };
}
